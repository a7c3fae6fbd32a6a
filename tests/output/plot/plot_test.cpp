#include "output/plot/plot.h"

#include "output/reports/read_page.h"
#include "support/test_drawing.h"

namespace {

struct Plot : ConDisegno {
    Plot() { Opzioni.DimLinee = 1; }
    void Linea(Punto da, Punto a) {
        InfoEntita e = NuovaEntita(disegno, 'L');
        e.Punto1 = {da, 0}, e.Punto2 = {a, 0};
        disegno.Aggiungi(std::move(e));
    }
    PaginaLetta Stampa() {
        return LeggiPagina(PaginaDisegno(editor, Opzioni, Foglio, EstensioneStampa(editor)), 0);
    }

    OpzioniStampa Opzioni;
    FoglioStampa Foglio{{297, 210}, {10, 5, 10, 15}};
};

void ELinea(const QLineF& linea, QPointF da, QPointF a) {
    EXPECT_LT(QLineF(linea.p1(), da).length() + QLineF(linea.p2(), a).length(), 0.001)
        << linea.x1() << ' ' << linea.y1() << ' ' << linea.x2() << ' ' << linea.y2();
}

}  // namespace

TEST_F(Plot, has_the_right_lengths_at_its_place) {
    Linea({1234567.1, 4876543.2}, {1234667.1, 4876593.2});
    // The corner stands 12 mm from the left and 18 mm from the bottom.
    Opzioni.OrigineX = 20, Opzioni.OrigineY = 30;
    for (const double scala : {500, 1000, -1440}) {
        Opzioni.Scala = scala;
        const double n = std::abs(scala) / 1000;
        for (const QSizeF misure : {QSizeF(297, 210), QSizeF(210.06, 296.97)}) {
            Foglio.Misure = misure;
            const double basso = misure.height() - 18;
            ELinea(Stampa().Lati.at(0), {12, basso}, {12 + 100 / n, basso - 50 / n});
        }
    }
    // A printer that draws too short is given more, and the corner stays.
    Opzioni.Scala = 1000, Opzioni.CorrezioneX = 102;
    const double basso = Foglio.Misure.height() - 18;
    ELinea(Stampa().Lati.at(0), {12, basso}, {12 + 102, basso - 50});
    Opzioni.CorrezioneX = 100, Opzioni.CorrezioneY = 50;
    ELinea(Stampa().Lati.at(0), {12, basso}, {12 + 100, basso - 25});
}
