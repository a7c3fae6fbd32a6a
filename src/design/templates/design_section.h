#pragma once
#include "cad/geometry/point.h"
#include "design/templates/element_archive.h"

// The design section of one assignment: a function of its elements, the terrain and the elevation on the
// axis.

// An element with its points, from the place where it hangs outwards; a platform from left to right, around
// the axis.
struct PezzoSezione {
    QString Categoria, Nome;
    PuntiSezione Punti;
};
struct PezziSezione {
    std::optional<PezzoSezione> Piattaforma;
    std::vector<PezzoSezione> Sinistra, Destra;
    std::vector<VoceBonifica> Bonifiche;
};

// Finds the elements of assignments, each only once.
class CercaElementi {
 public:
    CercaElementi(const ArchivioElementi& archivio, const ListaStrati& strati)
        : Archivio(archivio), Strati(strati) {}
    PezziSezione Pezzi(const Assegnazione&);
    const QStringList& Mancanti() const { return LeMancanti; }          // that no archive holds
    bool Manca(const Assegnazione&);                                    // one of its elements
    const QStringList& SenzaAltezza() const { return LeSenzaAltezza; }  // walls without a stem
    // With points on layers that the job lacks, and which layers.
    const QStringList& SenzaStrato() const { return LeSenzaStrato; }

 private:
    const PezzoSezione* Cerca(const QString& categoria, const QString& testo);

    const ArchivioElementi& Archivio;
    const ListaStrati& Strati;
    std::map<std::pair<QString, QString>, std::optional<PezzoSezione>> Trovati;
    QStringList LeMancanti, LeSenzaStrato, LeSenzaAltezza;
};

// Where an element came to stand, in the plane of the section.
struct RRegione {
    enum { Piattaforma, Sinistra, Destra } Parte;
    int Posto = 0;  // in its chain
    Riquadro Zona;
    Punto Inizio, Fine;  // where it hangs, and where the next one does
};

struct SezioneProgetto {
    PuntiSezione Punti;  // of the design alone
    std::vector<RRegione> Regioni;
};

// testa: the head of the section, from which a curve's slope and widening come; none: as on a straight.
// altri: what else the section has. Ground is taken away only where there is a terrain among it.
SezioneProgetto CostruisciSezioneProgetto(const PezziSezione&, double quotaAsse, const ListaStrati&,
                                          const ElementoPercorso* testa, const PuntiSezione& altri = {});
