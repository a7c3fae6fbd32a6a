#include "cad/aids/near_pieces.h"

#include "cad/aids/object_snap.h"
#include "cad/entities/hatch_lines.h"
#include "cad/entities/point_style.h"
#include "cad/entities/text_layout.h"

namespace {

// The lines and circles by which a point is shown; misura is its size in drawing units.
std::vector<Pezzo> PezziSimbolo(Punto p, const StilePunto& stile, double misura) {
    std::vector<Pezzo> pezzi;
    const auto linea = [&](double x1, double y1, double x2, double y2, double lato) {
        pezzi.push_back(PezzoSegmento{{p + Punto{x1, y1} * lato, p + Punto{x2, y2} * lato}});
    };
    const double diagonale = misura * std::sqrt(0.5), q = misura * stile.Quadrato;
    if (stile.Forma == StilePunto::Croce) linea(-1, 0, 1, 0, misura), linea(0, -1, 0, 1, misura);
    if (stile.Forma == StilePunto::CroceDiagonale)
        linea(-1, -1, 1, 1, diagonale), linea(-1, 1, 1, -1, diagonale);
    if (stile.Forma == StilePunto::Trattino) linea(0, 0, 0, 1, misura);
    if (q > 0) linea(-1, -1, 1, -1, q), linea(1, -1, 1, 1, q), linea(1, 1, -1, 1, q), linea(-1, 1, -1, -1, q);
    if (stile.Cerchietto > 0) pezzi.push_back(PezzoArco{{p, misura * stile.Cerchietto}});
    return pezzi;
}

double DimensioneSimbolo(const Editor& editor) {
    const double dimensione = editor.disegno.Valori.DimensionePunto;
    return dimensione > 0 ? dimensione * editor.vista.UnitaPerPixel : -dimensione;
}

bool Dentro(Punto p, const PartiEntita& parti) {
    bool dentro = false;
    for (Anello& anello : ContorniRiempimento(parti)) {
        const PosizionePunto posizione = CPolig{std::move(anello), {}}.ClassificaPunto(p);
        if (posizione == PosizionePunto::SulBordo) return true;
        if (posizione == PosizionePunto::Dentro) dentro = !dentro;
    }
    return dentro;
}

}  // namespace

std::vector<Anello> RiquadriRighe(const PezzoTesto& testo, const Tabelle& tabelle) {
    const Punto lungo = Direzione(testo.Rotazione);
    const Punto su = Punto{-lungo.Nord, lungo.Est} * (testo.Altezza * testo.FattoreAltezza);
    std::vector<Anello> riquadri;
    for (const RigaDiTesto& riga : DisponiTesto(testo, tabelle)) {
        const Punto fine = riga.Origine + lungo * riga.Larghezza;
        riquadri.push_back({riga.Origine, fine, fine + su, riga.Origine + su});
    }
    return riquadri;
}

PezziVicini::PezziVicini(const Editor& editor, Punto luogo, double apertura)
    : Editor_(editor), Luogo(luogo), Apertura(apertura) {
    LaZona.Allarga(luogo);
    // The boxes of points don't hold symbols whose size is in pixels.
    LaZona = LaZona.ConMargine(apertura + DimensioneSimbolo(editor));
}

bool PezziVicini::Visita(const InfoEntita& e) {
    IlMigliore = {};
    if (e.Tipo == 'K' && Vicino(e.Punto1)) Colpito({Colpo::Luogo, Distanza2D(e.Punto1, Luogo)});
    VisitaPezzi(e, Editor_.disegno, *this);
    if (IlMigliore.Modo == Colpo::Nessuno && Editor_.disegno.Valori.ModiOsnap & OsnapTratteggio &&
        !e.Lati().empty() && Dentro(Luogo, e.Parti()))
        Colpito({Colpo::Riempimento});
    return IlMigliore.Modo != Colpo::Nessuno;
}

void PezziVicini::Prova(const Pezzo& pezzo) {
    const Punto vicino = PuntoVicino(Luogo, pezzo);
    if (!Vicino(vicino)) return;
    Colpito({Colpo::Curva, Distanza2D(vicino, Luogo)});
    SuCurva(pezzo, vicino);
}

void PezziVicini::SuSegmento(const Punto3& p1, const Punto3& p2, const Aspetto&) {
    Prova(PezzoSegmento{{p1, p2}, p1.Quota, p2.Quota});
}

void PezziVicini::SuArco(const PezzoArco& arco, const Aspetto&) {
    Prova(arco);
}

void PezziVicini::SuEllisse(const PezzoEllisse& ellisse, const Aspetto&) {
    // The distance from an ellipse takes long to find.
    const double raggio = Lunghezza(ellisse.AsseMaggiore) + Apertura;
    if (Distanza2D(Luogo, ellisse.Centro) <= raggio) Prova(ellisse);
}

void PezziVicini::SuPunto(const Punto3& p, const Aspetto&) {
    const StilePunto stile = LeggiStilePunto(Editor_.disegno.Valori.StilePuntoCorrente);
    const auto simbolo = PezziSimbolo(p, stile, DimensioneSimbolo(Editor_));
    Colpo colpo;
    if (Vicino(p)) colpo = {Colpo::Luogo, Distanza2D(p, Luogo)};
    for (const Pezzo& pezzo : simbolo)
        if (const Punto vicino = PuntoVicino(Luogo, pezzo); Vicino(vicino))
            colpo = std::min(colpo, {Colpo::Curva, Distanza2D(vicino, Luogo)});
    if (colpo.Modo == Colpo::Nessuno) return;
    Colpito(colpo);
    SuNodo(p);
}

void PezziVicini::SuTesto(const PezzoTesto& testo, const Aspetto&) {
    if (Vicino(testo.Origine)) {
        Colpito({Colpo::Luogo, Distanza2D(testo.Origine, Luogo)});
        SuInizioTesto(testo.Origine);
    } else if (Editor_.disegno.Valori.ModiOsnap & OsnapTesto) {
        for (Anello& riga : RiquadriRighe(testo, Editor_.disegno.Tab()))
            if (CPolig{std::move(riga), {}}.ClassificaPunto(Luogo) != PosizionePunto::Fuori)
                Colpito({Colpo::Scritta});
    }
}
