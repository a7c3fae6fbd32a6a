#pragma once
#include "cad/draw/draw_fixture.h"
#include "cad/edit/edit_commands.h"
#include "cad/edit/selected_entities.h"
#include "cad/entities/kinds.h"
#include "cad/files/every_kind.h"

// Everything that makes up an entity, as text; two entities are equal when these are.
inline void Descrivi(const InfoEntita& e, QString& testo) {
    const auto numeri = [&](std::initializer_list<double> valori) {
        for (double v : valori) testo += QString::number(v, 'g', 17) + ' ';
    };
    const auto punto = [&](const Punto3& p) { numeri({p.Est, p.Nord, p.Quota}); };
    const auto lati = [&](const std::vector<Lato>& elenco) {
        for (const Lato& l : elenco) punto(l.P1), punto(l.P2), numeri({double(l.Colore)});
        testo += '|';
    };
    testo += QChar(e.Tipo), testo += QChar(e.Provenienza);
    numeri({double(e.SottoTipo), double(e.FlagAttributo), double(e.Chiusa), double(e.Arrotondata),
            double(e.Layer), double(e.TipoLinea), double(e.Colore), double(e.Gruppo), double(e.Handle),
            e.Misura, e.Angolo1, e.Angolo2});
    punto(e.Punto1), punto(e.Punto2);
    const PartiEntita& parti = e.Parti();
    for (const Vertice& v : parti.Vertici)
        punto(v), numeri({v.Curvatura, double(v.Layer), double(v.TipoLinea), double(v.Colore)});
    lati(parti.Lati);
    for (const BordoInterno& bordo : parti.BordiInterni) lati(bordo.Lati);
    testo += parti.Testo + '|' + parti.Etichetta + '|' + parti.Richiesta;
    numeri({double(parti.StileTesto), parti.FattoreLarghezza, double(parti.Tratteggio),
            double(parti.ColoreRiempimento), parti.ScalaTratteggio, parti.AngoloTratteggio,
            parti.OrigineTratteggio.Est, parti.OrigineTratteggio.Nord});
    for (const InfoEntita& attributo : parti.Attributi) Descrivi(attributo, testo);
}

inline std::vector<QString> Descrivi(const Disegno& disegno) {
    std::vector<QString> testi;
    for (const InfoEntita& e : disegno.ListaEntita()) Descrivi(e, testi.emplace_back());
    return testi;
}

// A drawing at survey coordinates, one pixel for 0.1 m. Points are given from its origin.
struct Modifica : DisegnoDaRiga {
    static constexpr Punto Origine{1650000, 4870000};
    Disegno& disegno = editor.disegno;

    void SetUp() override {
        DisegnoDaRiga::SetUp();
        editor.vista.ImpostaVista(0.1, Origine);
    }

    static Punto3 Qui(double est, double nord, double quota = 0) {
        return {Origine + Punto{est, nord}, quota};
    }
    int Aggiungi(InfoEntita e) {
        disegno.Aggiungi(std::move(e));
        return disegno.NumeroOggetti() - 1;
    }
    int Linea(Punto3 a, Punto3 b) {
        InfoEntita e = NuovaEntita(disegno, 'L');
        e.Punto1 = Qui(a.Est, a.Nord, a.Quota), e.Punto2 = Qui(b.Est, b.Nord, b.Quota);
        return Aggiungi(std::move(e));
    }
    int Arco(Punto centro, double raggio, double da = 0, double a = 2 * PiGreco, double quota = 0) {
        const bool intero = a - da >= 2 * PiGreco;
        InfoEntita e = NuovaEntita(disegno, intero ? 'C' : 'A');
        e.Punto1 = Qui(centro.Est, centro.Nord, quota), e.Misura = raggio;
        if (intero) e.Punto2 = Qui(centro.Est + raggio, centro.Nord, quota);
        if (!intero) e.Angolo1 = da, e.Angolo2 = a;
        return Aggiungi(std::move(e));
    }
    int Ellisse(Punto centro, Punto asse, double rapporto, double da = 0, double a = 2 * PiGreco) {
        InfoEntita e = NuovaEntita(disegno, 'E');
        e.Punto1 = Qui(centro.Est, centro.Nord), e.Punto2 = {asse, 0}, e.Misura = rapporto;
        e.Angolo1 = da, e.Angolo2 = a;
        return Aggiungi(std::move(e));
    }
    int Polilinea(std::vector<Vertice> vertici, bool chiusa = false) {
        InfoEntita e = NuovaEntita(disegno, 'O');
        e.Chiusa = chiusa;
        for (Vertice& v : vertici) static_cast<Punto3&>(v) = Qui(v.Est, v.Nord, v.Quota);
        e.ModificaParti().Vertici = std::move(vertici);
        return Aggiungi(std::move(e));
    }
    int Testo(Punto p) {
        InfoEntita e = NuovaEntita(disegno, 'T');
        e.Punto1 = Qui(p.Est, p.Nord), e.Misura = 1;
        e.ModificaParti().Testo = "Prova";
        return Aggiungi(std::move(e));
    }

    void Seleziona(std::initializer_list<int> indici) {
        for (int indice : indici) disegno.Seleziona(indice);
    }
    void ClicQui(double est, double nord) { Clic(Qui(est, nord)); }
    void DigitaQui(double est, double nord, double quota = 0) {
        const Punto3 p = Qui(est, nord, quota);
        editor.Invio(QString("%1,%2,%3").arg(p.Est, 0, 'f', 6).arg(p.Nord, 0, 'f', 6).arg(p.Quota));
    }
};

inline void Vicini(const Punto3& atteso, const Punto3& p) {
    EXPECT_NEAR(atteso.Est, p.Est, 1e-6);
    EXPECT_NEAR(atteso.Nord, p.Nord, 1e-6);
    EXPECT_NEAR(atteso.Quota, p.Quota, 1e-6);
}
