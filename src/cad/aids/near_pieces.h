#pragma once
#include "cad/aids/piece_geometry.h"
#include "cad/editor/editor.h"
#include "cad/geometry/angles.h"
#include "cad/geometry/polygon.h"

// Tells what of an entity lies within an aperture of a place: the one test behind clicks and object snap.
class PezziVicini : public RicevitorePezzi {
 public:
    PezziVicini(const Editor&, Punto luogo, double apertura);  // in drawing units

    // Entities whose box doesn't touch this one need no visit.
    const Riquadro& Zona() const { return LaZona; }
    // Whether anything is near. A text is there at its insertion point, a fill nowhere, unless the snap modes
    // for selecting say more.
    bool Visita(const InfoEntita&);

    // How the entity visited last was hit. A place of its own comes before the line that leads through it,
    // which is always as near; what only surrounds the cursor comes last.
    struct Colpo {
        enum : char { Luogo, Curva, Scritta, Riempimento, Nessuno } Modo = Nessuno;
        double Distanza = 0;

        friend auto operator<=>(const Colpo&, const Colpo&) = default;
    };
    const Colpo& Migliore() const { return IlMigliore; }

 protected:
    // For each near piece, a curve with its nearest point. Points count with their symbol.
    virtual void SuCurva(const Pezzo&, Punto /*vicino*/) {}
    virtual void SuNodo(const Punto3&) {}
    virtual void SuInizioTesto(const Punto3&) {}

    const Editor& Editor_;
    const Punto Luogo;
    const double Apertura;

 private:
    void SuSegmento(const Punto3& p1, const Punto3& p2, const Aspetto&) override;
    void SuArco(const PezzoArco&, const Aspetto&) override;
    void SuEllisse(const PezzoEllisse&, const Aspetto&) override;
    void SuPunto(const Punto3&, const Aspetto&) override;
    void SuTesto(const PezzoTesto&, const Aspetto&) override;
    void Prova(const Pezzo&);
    bool Vicino(Punto p) const { return Distanza2D(p, Luogo) <= Apertura; }
    void Colpito(const Colpo& colpo) { IlMigliore = std::min(IlMigliore, colpo); }

    Riquadro LaZona;
    Colpo IlMigliore;
};

// The drawn box of each line of a text, corner after corner.
std::vector<Anello> RiquadriRighe(const PezzoTesto&, const Tabelle&);
