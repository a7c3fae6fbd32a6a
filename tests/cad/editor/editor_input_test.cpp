#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>
#include <QtGui/QKeyEvent>

#include "cad/draw/draw_commands.h"
#include "cad/edit/edit_commands.h"
#include "cad/editor/editor.h"
#include "cad/editor/view_commands.h"
#include "platform/ini_file.h"
#include "platform/paths.h"

namespace {

class IngressoDiProva : public testing::Test {
 protected:
    InterlocutoreMuto voce;
    Editor editor{voce};
    QTemporaryDir cartella;
    QString riga;
    std::vector<int> avviati;
    int ripetuti = 0;

    void SetUp() override {
        ImpostaCartelle(cartella.path(), cartella.path());
        editor.disegno.ModificaTabelle().ListaLayer = {{"0"}};
        editor.vista.LarghezzaPixel = 200, editor.vista.AltezzaPixel = 101;
        ASSERT_TRUE(editor.vista.ImpostaVista(0.5, {1650000, 4870000}));
        editor.AvviaComando = [this](int codice) { avviati.push_back(codice); };
        editor.RipetiComando = [this] { ++ripetuti; };
    }
    void TearDown() override { ImpostaCartelle({}, {}); }

    void Premi(int tasto, Qt::KeyboardModifiers m = {}) {
        editor.Tasto(QKeyEvent(QEvent::KeyPress, tasto, m), riga);
    }
    void Lascia(int tasto) { editor.Tasto(QKeyEvent(QEvent::KeyRelease, tasto, Qt::NoModifier), riga); }
    Punto Origine() const { return {editor.vista.OrigineEst, editor.vista.OrigineNord}; }
};

}  // namespace

TEST_F(IngressoDiProva, DraggingMovesTheViewOnceAtItsEnd) {
    AvviaLinea(editor);
    editor.MouseDown(50, 50, 2);
    editor.MouseMove(90, 30);
    EXPECT_EQ(Origine(), Punto(1650000, 4870000));
    EXPECT_EQ(editor.FormaCursore(), CursoreArea::Sposta);
    editor.MouseUp(2);
    EXPECT_EQ(Origine(), Punto(1649980, 4869990)) << "20 to the right, 10 up";
    EXPECT_EQ(editor.CodiceComando(), Comandi::Linea);

    Premi(Qt::Key_Control);
    editor.MouseMove(50, 50, Qt::ControlModifier);
    Lascia(Qt::Key_Control);
    EXPECT_EQ(Origine(), Punto(1650000, 4870000));
    EXPECT_EQ(editor.disegno.ListaViste.size(), 2u);

    Premi(Qt::Key_Control);
    Lascia(Qt::Key_Control);
    EXPECT_EQ(editor.disegno.ListaViste.size(), 2u) << "nothing moved";

    Premi(Qt::Key_Control);
    editor.MouseMove(60, 60, Qt::ControlModifier);
    Premi(Qt::Key_Z, Qt::ControlModifier);
    Lascia(Qt::Key_Control);
    EXPECT_EQ(Origine(), Punto(1650000, 4870000)) << "a shortcut is no pan";

    Premi(Qt::Key_Control);
    editor.MouseMove(60, 60);
    editor.MouseMove(70, 70, Qt::ControlModifier);
    EXPECT_NE(editor.FormaCursore(), CursoreArea::Sposta) << "released where nobody told us";
}

TEST_F(IngressoDiProva, TheWheelKeepsThePointUnderTheCursor) {
    for (const double incremento : {2.0, 1.5}) {
        editor.impostazioni.IncrementoZoom = incremento;
        ASSERT_TRUE(editor.vista.ImpostaVista(0.5, {1650000, 4870000}));
        const Punto prima = editor.vista.DaSchermo(30, 20);
        for (const int delta : {120, 120, -240, -120}) {
            editor.Rotella(30, 20, delta);
            EXPECT_NEAR(editor.vista.EstDaSchermo(30), prima.Est, 1e-8);
            EXPECT_NEAR(editor.vista.NordDaSchermo(20), prima.Nord, 1e-8);
        }
        EXPECT_DOUBLE_EQ(editor.vista.UnitaPerPixel, 0.5 * incremento);
    }
    const Punto centro = editor.vista.DaSchermo(99.5, 50);
    editor.Rotella(30, 500, 120);
    EXPECT_NEAR(editor.vista.EstDaSchermo(99.5), centro.Est, 1e-8)
        << "outside the area it zooms about the centre";
}

// A touchpad sends many small turns for a notch.
TEST_F(IngressoDiProva, ZoomPreviousTakesBackNotchesOfTheWheel) {
    const struct {
        int Delta, Volte;
        size_t Viste;
    } casi[] = {{120, 3, 3}, {-120, 3, 3}, {3, 40, 1}, {3, 41, 2}, {-30, 16, 4}, {50, 4, 2}};
    for (const auto& caso : casi) {
        const Vista prima = editor.vista;
        for (int i = 0; i < caso.Volte; ++i) editor.Rotella(30, 20, caso.Delta);
        EXPECT_EQ(editor.disegno.ListaViste.size(), caso.Viste) << caso.Delta;
        while (!editor.disegno.ListaViste.empty()) ZoomPrecedente(editor);
        EXPECT_EQ(editor.vista, prima) << caso.Delta;
    }

    const Vista prima = editor.vista;
    for (const int delta : {60, -60, -60}) editor.Rotella(30, 20, delta);
    ZoomPrecedente(editor);
    EXPECT_EQ(editor.vista, prima) << "it was turned back";
    editor.Rotella(30, 20, 60);
    SpostaVista(editor, {0, 0}, {10, 0});
    const Vista spostata = editor.vista;
    editor.Rotella(30, 20, 30);
    ZoomPrecedente(editor);
    EXPECT_EQ(editor.vista, spostata) << "something else has changed the view within a notch";
}

TEST_F(IngressoDiProva, ACommandGoesOnAfterAnyChangeOfTheView) {
    AvviaLinea(editor);
    editor.Invio("1650000,4870000");
    AvviaZoomFinestra(editor);
    editor.Invio("1650010,4870010");
    editor.Rotella(10, 10, 120);
    editor.Rotella(10, 10, 120);
    EXPECT_EQ(std::count(voce.Righe.begin(), voce.Righe.end(), "Zoom Wheel"), 1);
    AvviaPan(editor);
    editor.MouseDown(0, 0, 1);
    EXPECT_EQ(editor.CodiceComando(), Comandi::ZoomFinestra);
    editor.Invio("1650020,4870020");
    EXPECT_EQ(voce.Righe[voce.Righe.size() - 2], "Ripreso comando LINEA");
    EXPECT_EQ(voce.Righe.back(), "Inserire il secondo punto (e,n,q)");
    EXPECT_DOUBLE_EQ(editor.vista.UnitaPerPixel, 10.0 / 101);

    editor.Invio("1650005,4870005");
    ASSERT_EQ(editor.disegno.NumeroOggetti(), 1);
    EXPECT_EQ(editor.disegno.ListaEntita()[0].Punto1, Punto3(1650000, 4870000));

    AvviaPan(editor);
    AvviaLinea(editor);
    EXPECT_EQ(editor.CodiceComando(), Comandi::Linea);
    Premi(Qt::Key_Escape);
    EXPECT_FALSE(editor.ComandoCorrente()) << "nothing was left suspended";
}

// Nothing brings back what "Annulla" has taken.
TEST_F(IngressoDiProva, AnnullaInTheMiddleOfACommandOnlyEndsIt) {
    const auto digita = [this](std::initializer_list<const char*> righe) {
        for (const char* riga : righe) editor.Invio(riga);
    };
    const struct {
        void (*Avvia)(Editor&);
        std::initializer_list<const char*> Righe;
        int Restano, Poi;  // objects after the first "Annulla", and after the next one
    } casi[] = {
        {AvviaLinea, {}, 0, 0},  // without a point it takes back the last work
        {AvviaLinea, {"1650000,4870000"}, 1, 0},
        {AvviaPolilinea, {"1650000,4870000", "1650010,4870000", "1650010,4870010"}, 2, 1},
        {AvviaCerchioCentroRaggio, {"1650000,4870000", "5", "1650009,4870000", "5", "1650001,4870000"}, 3, 1},
        {AvviaArea, {"1650000,4870000", "1650010,4870000"}, 1, 0},
        {AvviaOffset, {"3"}, 1, 0},
        {AvviaSposta, {"1650050,4870025"}, 1, 0},  // selects
        {AvviaTaglia, {"1650050,4870025", ""}, 1, 0},
        {AvviaZoomFinestra, {}, 1, 0},
    };
    for (const auto& caso : casi) {
        const auto numero = &caso - casi;
        editor.disegno = Disegno();
        editor.disegno.ModificaTabelle().ListaLayer = {{"0"}};
        ASSERT_TRUE(editor.vista.ImpostaVista(0.5, {1650000, 4870000}));
        AvviaPolilinea(editor);
        digita({"1650040,4870025", "1650060,4870025", ""});
        caso.Avvia(editor);
        digita(caso.Righe);
        EXPECT_EQ(editor.TestoAnnulla() == "Annulla", caso.Restano > 0) << numero;
        editor.AnnullaUltimaOperazione();
        EXPECT_FALSE(editor.ComandoCorrente()) << numero;
        EXPECT_EQ(editor.disegno.NumeroOggetti(), caso.Restano) << numero;
        editor.AnnullaUltimaOperazione();
        EXPECT_EQ(editor.disegno.NumeroOggetti(), caso.Poi) << numero;
    }

    AvviaLinea(editor);
    digita({"1650000,4870000"});
    AvviaZoomFinestra(editor);
    editor.MouseDown(10, 10, 0);
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(editor.CodiceComando(), Comandi::Linea) << "a zoom ends alone";
    editor.AnnullaUltimaOperazione();
    EXPECT_FALSE(editor.ComandoCorrente()) << "also with nothing drawn yet";
}

TEST_F(IngressoDiProva, ACommaIsADecimalSignWhereItPartsNoCoordinates) {
    const auto disegnate = [this](void (*avvia)(Editor&), std::initializer_list<const char*> righe) {
        avvia(editor);
        for (const char* riga : righe) editor.Invio(riga);
        return editor.disegno.ListaEntita().size();
    };
    const auto ultima = [this] { return editor.disegno.ListaEntita().back(); };
    ASSERT_EQ(disegnate(AvviaCerchioCentroRaggio, {"1650000,4870000", "12,5"}), 1u);
    EXPECT_EQ(ultima().Misura, 12.5);

    // Where a point may be typed too, one that lies far from everything was meant as a number.
    ASSERT_EQ(disegnate(AvviaEllisseCentroAsse, {"1650000,4870000", "1650010,4870000", "0,5"}), 1u);
    EXPECT_TRUE(voce.Righe.back().contains("per i decimali usare il punto"))
        << voce.Righe.back().toStdString();
    editor.Invio("0.5");
    EXPECT_EQ(ultima().Misura, 0.5);
    ASSERT_EQ(disegnate(AvviaEllisseCentroAsse, {"1650000,4870000", "1650010,4870000", "1650000,4870004"}),
              3u);
    EXPECT_DOUBLE_EQ(ultima().Misura, 0.4);

    AvviaOffset(editor);
    editor.Invio("3,75");
    EXPECT_TRUE(voce.Righe.back().contains("per i decimali usare il punto"));
    editor.Invio("1650000,4870000");
    editor.Invio("1650000,4870003");
    EXPECT_TRUE(std::find(voce.Righe.begin(), voce.Righe.end(), "3.0000 - Selezionare l'entità") !=
                voce.Righe.end())
        << voce.Righe.back().toStdString();
}

TEST_F(IngressoDiProva, KeysOfAnEmptyLineActAndOthersAreTyped) {
    Premi(Qt::Key_Space);
    EXPECT_EQ(ripetuti, 1);
    Premi(Qt::Key_Delete);
    EXPECT_EQ(avviati, std::vector{122});

    riga = "10,20";
    EXPECT_FALSE(editor.Tasto(QKeyEvent(QEvent::KeyPress, Qt::Key_Space, Qt::NoModifier), riga));
    EXPECT_FALSE(editor.Tasto(QKeyEvent(QEvent::KeyPress, Qt::Key_Delete, Qt::NoModifier), riga));
    EXPECT_EQ(ripetuti, 1);
    EXPECT_EQ(avviati.size(), 1u);

    AvviaLinea(editor);
    Premi(Qt::Key_Return);
    EXPECT_TRUE(riga.isEmpty());
    EXPECT_EQ(voce.Righe.back(), "(10.0000,20.0000,0.0000) - Inserire il secondo punto (e,n,q)");
    riga = "1,";
    Premi(Qt::Key_Escape);
    EXPECT_TRUE(riga.isEmpty());
    EXPECT_FALSE(editor.ComandoCorrente());
}

TEST_F(IngressoDiProva, AliasesStartCommandsAndWhileOneRunsThoseOfTheView) {
    FileIni file(cartella.filePath("CAD_KEY.INI"));
    file.Scrivi("Keys", "Tot", 3);
    file.Scrivi("Keys", "K1", "Qualcosa,ZF");
    file.Scrivi("Keys", "K2", "ZoomFinestra,ZF");
    file.Scrivi("Keys", "K3", "Apri,APRI");

    const auto digita = [this](const char* testo) { editor.RigaCambiata(riga = testo); };
    digita("zf");
    EXPECT_EQ(avviati, std::vector{101});
    EXPECT_TRUE(riga.isEmpty());
    digita("zz");
    EXPECT_EQ(riga, "zz");
    Premi(Qt::Key_Return);
    EXPECT_EQ(voce.Righe.back(), "Comando ZZ non definito!!");
    editor.Invio("1650000,5030040");
    EXPECT_EQ(voce.Righe.back(), "Nessun comando attivo");
    editor.Invio("apri");
    EXPECT_EQ(avviati.back(), 601);

    AvviaLinea(editor);
    editor.Invio("apri");
    EXPECT_EQ(voce.Righe.back(), "Punto non valido - Reinserirlo");
    digita("zf");
    EXPECT_EQ(avviati, std::vector({101, 601, 101}));
}

TEST_F(IngressoDiProva, ScrollBarsMoveTheViewAndFollowIt) {
    InfoEntita linea = NuovaEntita(editor.disegno, 'L');
    linea.Punto1 = {1650000, 4870000}, linea.Punto2 = {1651000, 4872000};
    editor.disegno.Aggiungi(linea);
    editor.Scorri(Qt::Vertical, Scorrimento::RigaIndietro);
    EXPECT_NEAR(editor.vista.OrigineNord, 4870005, 0.1);
    editor.Scorri(Qt::Horizontal, Scorrimento::PaginaAvanti);
    EXPECT_NEAR(editor.vista.OrigineEst, 1650040, 0.1);
    for (const int posizione : {0, 30, 100}) {
        for (const auto verso : {Qt::Horizontal, Qt::Vertical}) {
            editor.Scorri(verso, Scorrimento::Posizione, posizione);
            EXPECT_EQ(editor.PosizioneBarra(verso), posizione);
        }
    }
    EXPECT_NEAR(editor.vista.Finestra().Centro().Nord, 4870000, 1e-6) << "the lower end of the vertical bar";
}

TEST_F(IngressoDiProva, ATypedPointOutsideTheViewIsToldOnceWithTheWayToSeeIt) {
    FileIni(CartellaProgramma() + "CAD_KEY.INI")
        .Scrivi({{"Keys", "Tot", 1}, {"Keys", "K1", "ZoomEstensione,ZE"}});
    const auto dette = [&] {
        return std::count_if(voce.Righe.begin(), voce.Righe.end(),
                             [](const QString& r) { return r.contains("fuori dalla vista"); });
    };
    AvviaLinea(editor);
    editor.Invio("1650010,4870010");
    EXPECT_EQ(dette(), 0);
    editor.Invio("1660000,4880000");
    editor.Invio("1670000,4880000");
    EXPECT_EQ(dette(), 1);

    editor.AvviaComando = [&](int codice) {
        EXPECT_EQ(codice, 104);
        ZoomEstensione(editor);
    };
    riga = "ze";
    editor.RigaCambiata(riga);
    EXPECT_EQ(riga, "");
    Premi(Qt::Key_Return);
    EXPECT_EQ(editor.CodiceComando(), 1) << "this Enter belongs to the alias";
    EXPECT_TRUE(editor.vista.Finestra().Contiene(Punto(1670000, 4880000)));

    editor.AnnullaComando();
    AvviaLinea(editor);
    editor.Invio("1000,1000");
    ZoomEstensione(editor);
    EXPECT_TRUE(editor.vista.Finestra().Contiene(Punto(1000, 1000))) << "though it is no entity yet";

    AvviaZoomFinestra(editor);
    editor.Invio("8000000,1000");
    EXPECT_EQ(dette(), 2) << "the corner of a window is nothing to be shown";
}
