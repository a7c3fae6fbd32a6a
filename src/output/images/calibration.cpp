#include "output/images/calibration.h"

#include "cad/geometry/angles.h"
#include "platform/translate.h"

namespace {

struct Coppia {
    Punto Immagine, Reale;
    double Peso = 1;
};

// Moves the pairs to their centre of gravity, which the best place brings to itself.
Coppia Centra(std::vector<Coppia>& coppie) {
    Coppia centro{{}, {}, 0};
    for (const Coppia& c : coppie) {
        centro.Immagine = centro.Immagine + c.Immagine * c.Peso;
        centro.Reale = centro.Reale + (c.Reale - coppie[0].Reale) * c.Peso;
        centro.Peso += c.Peso;
    }
    centro.Immagine = centro.Immagine * (1 / centro.Peso);
    centro.Reale = coppie[0].Reale + centro.Reale * (1 / centro.Peso);
    for (Coppia& c : coppie) c.Immagine = c.Immagine - centro.Immagine, c.Reale = c.Reale - centro.Reale;
    return centro;
}

// destra: where the rows of the picture run, from East.
CollocazioneImmagine Colloca(const Coppia& centro, double destra, double moltX, double moltY) {
    CollocazioneImmagine posto{{}, moltX, moltY, AngoloVettore(Direzione(destra + PiGreco / 2))};
    posto.Origine = centro.Reale - posto.NelDisegno(centro.Immagine);
    return posto;
}

}  // namespace

std::optional<Rototraslazione> CalcolaRototraslazione(const std::vector<PuntoCalibrazione>& punti,
                                                      bool conforme, bool ponderata, QString& motivo) {
    std::vector<Coppia> coppie;
    for (const PuntoCalibrazione& p : punti) {
        const double peso = ponderata ? p.Peso : 1;
        if (p.Immagine && p.Reale && peso > 0 && peso == std::floor(peso))
            coppie.push_back({*p.Immagine, *p.Reale, peso});
    }
    if (coppie.size() < 2) {
        motivo = Traduci("Attenzione: numero di punti insufficiente per l'elaborazione");
        if (ponderata)
            motivo += '\n' + Traduci("Contano i punti il cui peso è un numero intero maggiore di 0.");
        return {};
    }
    const Coppia centro = Centra(coppie);
    double ampiezza = 0;
    Punto giro;  // the turn from the image to the plan, as long as they are wide
    for (const auto& [immagine, reale, peso] : coppie) {
        ampiezza += peso * Scalare(immagine, immagine);
        giro = giro + Punto{Scalare(immagine, reale), Vettoriale(immagine, reale)} * peso;
    }
    const double scala = ampiezza > Tolleranza ? Lunghezza(giro) / ampiezza : 0;
    constexpr double Nessuna = 1e-9;  // what rounding leaves of points that are one
    if (scala < Nessuna) {
        motivo = Traduci(
            "Attenzione!! Impossibile effettuare il calcolo. Verificare che:\n- i punti noti siano almeno "
            "2;\n- i punti noti non coincidano;\n");
        if (ponderata) motivo += Traduci("- che il peso attribuito ai punti sia esatto.");
        return {};
    }
    const double applicata = conforme ? scala : 1;
    return Rototraslazione{Colloca(centro, AngoloVettore(giro), applicata, applicata), scala};
}

std::optional<CollocazioneImmagine> CalcolaCalibrazioneParametri(std::array<PuntoCalibrazione, 3> punti,
                                                                 QString& motivo) {
    const Punto p1 = punti[0].Reale.value_or(Punto()), p3 = punti[2].Reale.value_or(Punto());
    if (p1 == Punto() && p3 == Punto())
        motivo = Traduci("Attenzione: tutti i valori sono uguali a 0");
    else if (p1.Nord == p3.Nord)
        motivo = Traduci("Attenzione: coordinata Nord di P3 uguale a quella di P1");
    else if (p1.Est == p3.Est)
        motivo = Traduci("Attenzione: coordinata Est di P3 uguale a quella di P1");
    else
        motivo.clear();
    if (!motivo.isEmpty()) return {};

    motivo = Traduci("Selezionare i punti P1, P2, P3 in senso antiorario.");
    punti[1].Reale = {p3.Est, p1.Nord};
    std::vector<Coppia> coppie;
    for (const PuntoCalibrazione& p : punti) {
        if (!p.Immagine || p.Peso == 0) return {};
        coppie.push_back({*p.Immagine, *p.Reale});
    }
    const Coppia centro = Centra(coppie);
    double larga = 0, alta = 0;
    Punto x, y;  // how the columns and the rows of the picture go with East and North
    for (const auto& [immagine, reale, peso] : coppie) {
        larga += immagine.Est * immagine.Est, alta += immagine.Nord * immagine.Nord;
        x = x + reale * immagine.Est, y = y + reale * immagine.Nord;
    }
    if (larga < Tolleranza || alta < Tolleranza) return {};
    // With its scales free, a direction explains (x·u)² / larga + (y·v)² / alta of the plan, where u and v
    // are the sides of the image. In twice the angle this is a wave, and has one highest place.
    const double coseno =
                     (x.Est * x.Est - x.Nord * x.Nord) / larga + (y.Nord * y.Nord - y.Est * y.Est) / alta,
                 seno = 2 * (x.Est * x.Nord / larga - y.Est * y.Nord / alta);
    double destra = std::atan2(seno, coseno) / 2;
    if (Scalare(x, Direzione(destra)) < 0) destra += PiGreco;
    const double moltX = Scalare(x, Direzione(destra)) / larga,
                 moltY = Scalare(y, Direzione(destra + PiGreco / 2)) / alta;
    constexpr double Minima = 1e-9;
    if (moltX < Minima || moltY < Minima) return {};  // clockwise, or on one line
    motivo.clear();
    return Colloca(centro, destra, moltX, moltY);
}
