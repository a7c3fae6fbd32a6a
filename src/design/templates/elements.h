#pragma once
#include <QtCore/QMap>
#include <map>

#include "jobs/archives/sections.h"
#include "jobs/layers.h"

// What a design section is put together from: a platform around the axis, and on each side elements that hang
// at its edge and then at each other: slopes, ditches, banks, walls.

struct CategoriaElemento {
    const char *Codice, *Nome;
};
extern const std::vector<CategoriaElemento> CategorieElemento;  // of the edges, as they are offered
inline constexpr const char *CategoriaPiattaforma = "P", *CategoriaMuro = "B1", *CategoriaScarpata = "A1";
// Of typical sections: what begins and what ends a side, and walls between them.
inline constexpr const char *CategoriaInizioCiglio = "I", *CategoriaFineCiglio = "F", *CategoriaOpera = "M";
QString NomeCategoria(const QString& codice);

// As it can be stored among other fields: without what separates them.
QString TestoDiCampo(QString);
// What a stored field says, if anything. A text that is no number counts as 0, as it always did.
std::optional<double> NumeroDiCampo(const QString&);

// A point of an element as the user gives it. What is left empty follows from its neighbours.
struct RigaElemento {
    std::optional<double> Distanza;  // outwards; of a platform from the axis, negative on the left
    std::optional<double> Quota;
    std::optional<double> Pendenza;  // on to the next
    QString Nota;
    QString Codice;  // "***": carried on to another layer, whose code may follow

    bool Vuota() const { return !Distanza && !Quota && !Pendenza; }
    bool DaProiettare() const { return Codice.contains("***"); }
    bool operator==(const RigaElemento&) const = default;
};
using RigheElemento = std::vector<RigaElemento>;

RigheElemento LeggiRighe(const QString&);  // "DIST§QUOTA§PENDENZA§NOTA§CODICE§" for each
QString ScriviRighe(const RigheElemento&);
// Fills what follows from the neighbours: the slope between two elevations, an elevation along a slope.
void CompletaRighe(RigheElemento&);

struct ElementoProgetto {
    QString Categoria, Nome, Nota;
    std::map<int, RigheElemento> Strati = {};  // by the code of their layer
    QMap<int, QString> Nomi = {};              // of these layers

    bool operator==(const ElementoProgetto&) const = default;
};

// Its points on the layers of the job, from the place where it hangs outwards; of a platform from left to
// right, whichever way they were typed.
PuntiSezione PuntiElemento(const ElementoProgetto&, const ListaStrati&);
PuntiSezione PuntiComeScritti(const ElementoProgetto&, const ListaStrati&);  // in the order of their rows
void DisponiPiattaforma(PuntiSezione&, const ListaStrati&);                  // from left to right
