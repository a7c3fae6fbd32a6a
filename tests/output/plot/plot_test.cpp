#include "output/plot/plot.h"

#include <QtCore/QTemporaryDir>

#include "output/images/image_list.h"
#include "output/reports/read_page.h"
#include "platform/blending.h"
#include "support/test_drawing.h"

namespace {

constexpr Colore Rosso = 0x0000FF, Giallo = 0x00FFFF;

struct Plot : ConDisegno {
    Plot() { Opzioni.DimLinee = 1; }
    void Linea(Punto da, Punto a, Colore colore = Rosso) {
        InfoEntita e = NuovaEntita(disegno, 'L');
        e.Punto1 = {da, 0}, e.Punto2 = {a, 0};
        e.Colore = colore;
        disegno.Aggiungi(std::move(e));
    }
    PaginaLetta Stampa() {
        return LeggiPagina(PaginaDisegno(editor, Opzioni, Foglio, EstensioneStampa(editor)), 0);
    }

    QImage Immagine() {  // a pixel is a tenth of a millimetre
        QImage foglio(2970, 2100, QImage::Format_RGB32);
        foglio.fill(Qt::white);
        QPainter pittore(&foglio);
        DisegnaPagina(pittore, PaginaDisegno(editor, Opzioni, Foglio, {0, 0, 100, 100}), 0, 254);
        return foglio;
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

TEST_F(Plot, fits_the_zone_into_what_can_be_printed) {
    Linea({0, 0}, {400, 100});
    ELinea(Stampa().Lati.at(0), {10, 195}, {287, 195 - 277 / 4.});
    Pulisci();
    Linea({5, 0}, {5, 50});
    ELinea(Stampa().Lati.at(0), {10, 195}, {10, 5});
    Pulisci();
    EXPECT_TRUE(Stampa().Lati.empty());
}

TEST_F(Plot, sets_texts_as_the_drawing_measures_them) {
    Linea({0, 0}, {100, 100});
    InfoEntita e = NuovaEntita(disegno, 'T');
    e.Punto1 = {20, 30, 0}, e.Misura = 1.25;
    e.ModificaParti().Testo = "Progressiva 1234.567";
    disegno.Aggiungi(e);
    Opzioni.Scala = 500;
    const PaginaLetta::Parola parola = Stampa().Trova(e.Testo());
    EXPECT_NEAR(parola.X, 10 + 40, 0.01);
    EXPECT_NEAR(parola.Y, 195 - 60, 0.01);
    EXPECT_NEAR(parola.Fine - parola.X, 2 * disegno.Riquadri().back().Larghezza(), 0.1);
}

TEST_F(Plot, shows_what_is_seen_in_the_colours_of_paper) {
    disegno.ModificaTabelle().ListaLayer.push_back({.Nome = "CONGELATO", .Congelato = true});
    Opzioni.Scala = 1000, Opzioni.DimLinee = 5;
    const Colore colori[] = {Bianco, Nero, Rosso, Giallo};
    for (int i = 0; i < 4; i++) Linea({0, 10. * i}, {50, 10. * i}, colori[i]);
    Linea({25, 0}, {25, 30});
    InfoEntita nascosta = disegno.ListaEntita().back();
    nascosta.Punto1.Est = nascosta.Punto2.Est = 35, nascosta.Layer = 1;
    disegno.Aggiungi(nascosta);

    for (const Colore sfondo : {Nero, Bianco, Rosso}) {
        editor.impostazioni.ColoreSfondo = sfondo;
        const QImage foglio = Immagine();
        const auto tinta = [&](int mm10x, int mm10y) {
            return QColor(foglio.pixel(100 + mm10x, 1950 - mm10y));
        };
        EXPECT_EQ(tinta(100, 0), Qt::black);
        EXPECT_EQ(tinta(100, 100), Qt::black);
        EXPECT_EQ(tinta(100, 200), Qt::red);
        EXPECT_EQ(tinta(100, 300), Qt::yellow);
        EXPECT_EQ(tinta(250, 50), Qt::red);
        EXPECT_EQ(tinta(350, 50), Qt::white) << "frozen";
        int spessore = 0;
        for (int y = -10; y < 10; y++) spessore += tinta(100, y) == Qt::black;
        EXPECT_NEAR(spessore, 5, 1);
    }
}

TEST_F(Plot, fills_and_hatches_are_those_of_the_drawing) {
    disegno.ModificaTabelle().ListaStiliTratteggio = {{"LINEE", {{0, 0, 0, 1, 0}}}};
    const auto campo = [&](int tratteggio, double da, double a) {
        InfoEntita e = NuovaEntita(disegno, 'H');
        PartiEntita& parti = e.ModificaParti();
        const Punto angoli[] = {{da, 0}, {a, 0}, {a, 1500}, {da, 1500}};
        for (int i = 0; i < 4; i++) parti.Lati.push_back({{angoli[i], 0}, {angoli[(i + 1) % 4], 0}});
        parti.Tratteggio = tratteggio, parti.ScalaTratteggio = 1;
        e.Colore = parti.ColoreRiempimento = Bianco;
        disegno.Aggiungi(e);
    };
    campo(0, 0, 10), campo(TratteggioPieno, 20, 30);
    Opzioni.Scala = 1000;
    Foglio.Misure = {297, 1600};
    const PaginaLetta pagina = Stampa();
    EXPECT_NEAR(double(pagina.Lati.size()), 1500, 10) << "none is left out on a large sheet";

    Foglio.Misure = {297, 210}, Opzioni.Scala = 1000;
    EXPECT_EQ(Immagine().pixelColor(100 + 250, 1950 - 500), Qt::black) << "white is black on paper";
}

TEST_F(Plot, keeps_curves_of_every_size_on_their_place) {
    Opzioni.Scala = 1000, Opzioni.DimLinee = 2;
    for (const double raggio : {0.3, 40., 3000., 500000.}) {
        Pulisci();
        InfoEntita e = NuovaEntita(disegno, 'C');
        e.Misura = raggio;
        e.Punto1 = {50 + raggio * 0.28, 50 + raggio * 0.96, 0};  // through (50, 50)
        e.Punto2 = {e.Punto1.Est + raggio, e.Punto1.Nord, 0};
        disegno.Aggiungi(e);
        const QImage foglio = Immagine();
        EXPECT_EQ(foglio.pixelColor(600, 1450), Qt::black) << raggio;
    }
}

TEST_F(Plot, lays_images_under_the_drawing_without_hiding_what_lies_beside_them) {
    const QTemporaryDir cartella;
    const auto mappa = [&](Qt::GlobalColor colore, Punto origine, double rotazione) {
        QImage pixel(40, 40, QImage::Format_RGB32);
        pixel.fill(colore);
        InfoImmagini immagine;
        immagine.NomeFile = cartella.filePath(QString::number(colore) + ".png");
        pixel.save(immagine.NomeFile);
        immagine.Immagine = CaricaImmagine(immagine.NomeFile, Voce);
        immagine.Origine = origine, immagine.Rotazione = rotazione;
        return immagine;
    };
    // A turned one, standing on its corner, lies over a straight one.
    InfoImmagini sopra = mappa(Qt::green, {40, 20}, PiGreco * 3 / 4);
    CambiaImmagini(editor, {mappa(Qt::blue, {20, 20}, PiGreco / 2), sopra});
    const double meta = 40 * std::sqrt(0.5);
    EXPECT_NEAR(EstensioneStampa(editor).MinEst, 40 - meta, 1e-6);
    EXPECT_NEAR(EstensioneStampa(editor).MaxNord, 20 + 2 * meta, 1e-6);
    Linea({0, 50}, {100, 50});
    Opzioni.Scala = 1000, Opzioni.DimLinee = 3;
    const auto tinta = [foglio = Immagine()](int x, int y) {
        return foglio.pixelColor(100 + 10 * x, 1950 - 10 * y);
    };
    EXPECT_EQ(tinta(40, 40), Qt::green);
    EXPECT_EQ(tinta(22, 22), Qt::blue) << "beside the turned one";
    EXPECT_EQ(tinta(65, 25), Qt::white);
    EXPECT_EQ(tinta(40, 50), Qt::red) << "the line is on top";

    // As on the screen, a map that one can see through shows those below and the lines around them.
    sopra.Rotazione = PiGreco / 2, sopra.Origine = {30, 30};
    InfoImmagini sotto = mappa(Qt::blue, {20, 20}, PiGreco / 2);
    sotto.Bordo = 1;
    const auto modo = std::ranges::find(ModiSovrapposizione, std::string_view("Lighten"), &ModoMescola::Nome);
    for (const bool mezza : {false, true}) {
        if (mezza)
            sopra.Trasparenza = 127;
        else
            sopra.Sovrapposizione = int(modo - ModiSovrapposizione.begin());
        CambiaImmagini(editor, {sotto, sopra});
        const QImage foglio = Immagine();
        const auto vista = [&](int x, int y) { return foglio.pixelColor(100 + 10 * x, 1950 - 10 * y); };
        EXPECT_EQ(vista(25, 25), Qt::blue);
        EXPECT_NEAR(vista(45, 45).blue(), mezza ? 127 : 255, 1);
        EXPECT_NEAR(vista(45, 45).green(), mezza ? 128 : 255, 1);
        int punti = 0;
        for (int y = 1950 - 550; y < 1950 - 350; ++y) punti += foglio.pixelColor(100 + 610, y) == Qt::black;
        EXPECT_GT(punti, 30) << "its border, a metre outside";
        sopra.Sovrapposizione = 0;
    }

    // Left from another drawing: neither would be seen.
    CambiaImmagini(editor, {mappa(Qt::blue, {1650000, 4870000}, PiGreco / 2)});
    EXPECT_EQ(EstensioneStampa(editor).MaxEst, 100);
}
