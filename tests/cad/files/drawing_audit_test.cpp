#include <gtest/gtest.h>

#include "cad/files/drawing_audit.h"
#include "cad/files/every_kind.h"
#include "cad/files/layer_purge.h"

namespace {

constexpr Correzioni Tutte{true, true, true, true, true, true, true, false};

InfoEntita Entita(char tipo) {
    InfoEntita e;
    e.Tipo = tipo;
    e.Punto2 = {1, 1, 1};
    e.Misura = 1, e.Angolo2 = 1;
    e.ModificaParti().Testo = "x";
    return e;
}

}  // namespace

TEST(ControlloDisegno, FindsNothingInAGoodDrawing) {
    Disegno disegno = DisegnoCompleto();
    disegno.SegnaModificato(false);
    const EsitoControllo esito = ControllaEntita(disegno, Tutte);
    EXPECT_TRUE(esito.Riscontri.isEmpty()) << esito.Riscontri.join('\n').toStdString();
    EXPECT_FALSE(disegno.DisegnoModificato());
}

TEST(ControlloDisegno, MendsReferencesAndTakesAwayWhatHasNoShape) {
    const struct {
        char Tipo;
        void (*Guasta)(InfoEntita&);
        const char* Riscontro;
        bool Sparisce;
    } casi[] = {
        {'P', [](InfoEntita& e) { e.Layer = 99; },
         "Errore: Punto con layer non valido alla posizione 0  ->  CORRETTO!", false},
        {'L', [](InfoEntita& e) { e.TipoLinea = 99; },
         "Errore: Linea con tipolinea non valido alla posizione 0  ->  CORRETTO!", false},
        {'T', [](InfoEntita& e) { e.ModificaParti().StileTesto = 2; },
         "Errore: Testo con tipolinea non valido alla posizione 0  ->  CORRETTO!", false},
        {'L', [](InfoEntita& e) { e.Punto1 = e.Punto2; },
         "Imperfezione: Linea con vertici coincidenti alla posizione 0  ->  CORRETTO!", true},
        {'A', [](InfoEntita& e) { e.Angolo2 = e.Angolo1; },
         "Imperfezione: Arco con ampiezza uguale a zero o angolo giro alla posizione 0  ->  CORRETTO!", true},
        {'T', [](InfoEntita& e) { e.ModificaParti().Testo = " "; },
         "Imperfezione: Testo vuoto alla posizione 0  ->  CORRETTO!", true},
        {'O', [](InfoEntita& e) { e.ModificaParti().Vertici.resize(1); },
         "Errore: Polilinea con meno di 2 vertici alla posizione 0  ->  CORRETTO!", true},
        {'K', [](InfoEntita& e) { e.Punto2.Nord = 0; },
         "Imperfezione: Blocco con fattore di scala nullo alla posizione 0  ->  CORRETTO!", false},
    };
    for (const auto& [tipo, guasta, riscontro, sparisce] : casi) {
        Disegno disegno = DisegnoIniziale();
        InfoEntita guasto = Entita(tipo);
        guasta(guasto);
        disegno.Aggiungi(guasto);
        disegno.Aggiungi(Entita('L'));
        const EsitoControllo esito = ControllaEntita(disegno, Tutte);
        EXPECT_EQ(esito.Riscontri, QStringList(QString::fromUtf8(riscontro)));
        EXPECT_EQ(disegno.NumeroOggetti(), sparisce ? 1 : 2) << riscontro;
        EXPECT_EQ(esito.Eliminate, sparisce);
        EXPECT_TRUE(ControllaEntita(disegno, Tutte).Riscontri.isEmpty()) << riscontro;

        disegno.AnnullaUltima();
        EXPECT_EQ(disegno.NumeroOggetti(), 2) << "one step takes the audit back";
        EXPECT_EQ(ControllaEntita(disegno, {}).Riscontri.size(), 1);
    }
}

TEST(ControlloDisegno, GivesNewHandlesThatUndoTakesBack) {
    Disegno disegno = DisegnoIniziale();
    InfoEntita e = Entita('L');
    for (const Handle handle : {50, 7}) {
        e.Handle = handle;
        disegno.Aggiungi(e);
    }
    Correzioni correzioni;
    correzioni.RigeneraGestori = true;
    ControllaEntita(disegno, correzioni);
    EXPECT_EQ(disegno.Indice(1), 0);
    EXPECT_EQ(disegno.Indice(2), 1);
    disegno.AnnullaUltima();
    EXPECT_EQ(disegno.Indice(50), 0);
    EXPECT_EQ(disegno.Indice(7), 1);
    e.Handle = 0;
    EXPECT_GT(disegno.Aggiungi(e), 50);
}

TEST(PuliziaLayer, RemovesWhatNothingUsesAndKeepsAllReferences) {
    Disegno disegno = DisegnoIniziale();
    disegno.ModificaTabelle().ListaLayer = {{"VUOTO"},   {"LINEE"},  {"CORRENTE"},
                                            {"VERTICI"}, {"BLOCCO"}, {"VUOTO 2"}};
    disegno.Valori.IndiceLayerCorrente = 2;
    InfoEntita polilinea = Entita('O');
    polilinea.Layer = 1;
    polilinea.ModificaParti().Vertici = {{{0, 0}, 0, 3}, {{1, 1}, 0, 1}};
    disegno.Aggiungi(polilinea);
    InfoEntita membro = Entita('L');
    membro.Layer = 4;
    disegno.ModificaBlocchi() = {{"B", {}, {}, 1, ColoreDaLayer, {membro}}};

    ASSERT_EQ(LayerVuoti(disegno), (std::vector{0, 2, 5}));
    EliminaLayer(disegno, {0, 5});
    const auto nome = [&](int layer) { return disegno.Tab().ListaLayer[layer].Nome; };
    EXPECT_EQ(disegno.Tab().ListaLayer.size(), 4u);
    EXPECT_EQ(nome(disegno.ListaEntita()[0].Layer), "LINEE");
    EXPECT_EQ(nome(disegno.ListaEntita()[0].Vertici()[0].Layer), "VERTICI");
    EXPECT_EQ(nome(disegno.ListaBlocchi()[0].Entita[0].Layer), "BLOCCO");
    EXPECT_EQ(nome(disegno.Valori.IndiceLayerCorrente), "CORRENTE");

    EliminaLayer(disegno, LayerVuoti(disegno));
    EXPECT_EQ(nome(disegno.Valori.IndiceLayerCorrente), "LINEE") << "the first one that shows";
    disegno.AnnullaUltima();
    disegno.AnnullaUltima();
    EXPECT_EQ(nome(disegno.ListaEntita()[0].Vertici()[0].Layer), "VERTICI");
    EXPECT_EQ(nome(disegno.ListaBlocchi()[0].Entita[0].Layer), "BLOCCO");
    EXPECT_EQ(disegno.Valori.IndiceLayerCorrente, 2);

    Disegno vuoto = DisegnoIniziale();
    EliminaLayer(vuoto, LayerVuoti(vuoto));
    EXPECT_EQ(vuoto.Tab().ListaLayer.size(), 1u) << "a drawing always has a layer";
}
