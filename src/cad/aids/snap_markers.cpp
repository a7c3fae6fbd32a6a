#include "cad/aids/snap_markers.h"

namespace {

// Draws around a point in pixels, Y growing downwards.
class Segno {
 public:
    Segno(PittorePezzi& pittore, Punto punto) : Pittore(pittore), P(punto), Centro(pittore.Schermo(punto)) {
        const Impostazioni& i = pittore.DiImpostazioni();
        pittore.FissaPenna({RgbDaColore(i.ColoreContrassegno), StilePenna::Continua, 2});
    }
    void Linee(std::initializer_list<QPointF> punti) const {
        for (const QPointF* p = punti.begin() + 1; p != punti.end(); ++p)
            Pittore.SuTela().Linea(Centro + p[-1], Centro + *p);
    }
    void Cerchio(double raggio) const {
        Pittore.TracciaArco({P, raggio * Pittore.DiVista().UnitaPerPixel}, {});
    }

 private:
    PittorePezzi& Pittore;
    const Punto P;
    const QPointF Centro;
};

}  // namespace

void TracciaMarcatoreOsnap(PittorePezzi& pittore, Punto punto, ModoOsnap modo) {
    const Segno segno(pittore, punto);
    const int s = pittore.DiImpostazioni().DimensioneContrassegno / 2, q = s / 2;
    const QPointF altoSinistra(-s, -s), altoDestra(s, -s), bassoDestra(s, s), bassoSinistra(-s, s);
    switch (modo) {
        case OsnapNodo:
            segno.Cerchio(s);
            [[fallthrough]];
        case OsnapIntersezione:
            segno.Linee({altoSinistra, bassoDestra});
            segno.Linee({altoDestra, bassoSinistra});
            break;
        case OsnapFine:
            segno.Linee({altoSinistra, altoDestra, bassoDestra, bassoSinistra, altoSinistra});
            break;
        case OsnapMedio:
            segno.Linee({{0., double(-s)}, bassoDestra, bassoSinistra, {0., double(-s)}});
            break;
        case OsnapCentro:
            segno.Cerchio(s);
            break;
        case OsnapPerpendicolare:
            segno.Linee({altoSinistra, bassoSinistra, bassoDestra});
            segno.Linee({{double(-s), 0.}, {0., 0.}, {0., double(s)}});
            break;
        case OsnapVicino:
            segno.Linee({altoSinistra, altoDestra, bassoSinistra, bassoDestra, altoSinistra});
            break;
        case OsnapTesto:
            segno.Linee({bassoSinistra, {0., double(-s)}, bassoDestra});
            segno.Linee({QPointF(-q, q), QPointF(q, q)});
            break;
        case OsnapTratteggio:
            break;  // only for selecting
    }
}

void TracciaMarcatoreSnap(PittorePezzi& pittore, Punto punto) {
    const Segno segno(pittore, punto);
    const int s = pittore.DiImpostazioni().DimensioneContrassegno / 2, q = s / 2;
    segno.Linee({QPointF(-q, -q), QPointF(q, -q), QPointF(q, q), QPointF(-q, q), QPointF(-q, -q)});
    segno.Linee({QPointF(0, -s), QPointF(0, s)});
    segno.Linee({QPointF(-s, 0), QPointF(s, 0)});
}

const char* NomeOsnap(ModoOsnap modo) {
    switch (modo) {
        case OsnapNodo:
            return TESTO("Nodo");
        case OsnapFine:
            return TESTO("Fine");
        case OsnapMedio:
            return TESTO("Medio");
        case OsnapCentro:
            return TESTO("Centro");
        case OsnapIntersezione:
            return TESTO("Intersezione");
        case OsnapPerpendicolare:
            return TESTO("Perpendicolare");
        case OsnapVicino:
            return TESTO("Vicino");
        case OsnapTesto:
            return TESTO("Testo");
        case OsnapTratteggio:
            return TESTO("Tratteggio");
    }
    return "";
}
