#include <gtest/gtest.h>

#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>

#include "cad/entities/hatch_lines.h"
#include "cad/files/dxf_reader.h"
#include "cad/files/dxf_writer.h"
#include "cad/files/every_kind.h"
#include "platform/messages.h"
#include "platform/safe_file.h"

namespace {

struct GiroDxf : testing::Test {
    QTemporaryDir Cartella;
    InterlocutoreMuto Voce;

    QByteArray Salva(const Disegno& disegno, const ModoSalvataggio& modo = {}) {
        EXPECT_EQ(SalvaDxf(Cartella.filePath("a.dxf"), disegno, Voce, modo), "");
        QFile file(Cartella.filePath("a.dxf"));
        EXPECT_TRUE(file.open(QIODevice::ReadOnly));
        return file.readAll();
    }
    DisegnoLetto Leggi() { return LeggiDxf(Cartella.filePath("a.dxf"), DisegnoIniziale(), Voce); }
};

void Uguali(const InfoEntita& a, const InfoEntita& b, const std::string& dove);

template <class T>
void UguaPunti(const T& a, const T& b, const std::string& dove) {
    EXPECT_NEAR(a.Est, b.Est, 1e-4) << dove;
    EXPECT_NEAR(a.Nord, b.Nord, 1e-4) << dove;
    EXPECT_NEAR(a.Quota, b.Quota, 1e-4) << dove;
}

void Uguali(const std::vector<Lato>& a, const std::vector<Lato>& b, const std::string& dove) {
    ASSERT_EQ(a.size(), b.size()) << dove;
    for (size_t i = 0; i < a.size(); ++i) {
        UguaPunti(a[i].P1, b[i].P1, dove);
        UguaPunti(a[i].P2, b[i].P2, dove);
        EXPECT_EQ(a[i].Colore, b[i].Colore) << dove;
    }
}

void Uguali(const InfoEntita& a, const InfoEntita& b, const std::string& dove) {
    ASSERT_EQ(a.Tipo, b.Tipo) << dove;
    EXPECT_EQ(a.Layer, b.Layer) << dove;
    EXPECT_EQ(a.Colore, b.Colore) << dove;
    EXPECT_EQ(a.TipoLinea, b.TipoLinea) << dove;
    EXPECT_EQ(a.SottoTipo, b.SottoTipo) << dove;
    EXPECT_EQ(a.FlagAttributo, b.FlagAttributo) << dove;
    EXPECT_EQ(a.Chiusa, b.Chiusa) << dove;
    EXPECT_EQ(a.Arrotondata, b.Arrotondata) << dove;
    EXPECT_EQ(a.Congelata, b.Congelata) << dove;
    UguaPunti(a.Punto1, b.Punto1, dove);
    UguaPunti(a.Punto2, b.Punto2, dove);
    EXPECT_NEAR(a.Misura, b.Misura, 1e-9) << dove;
    EXPECT_NEAR(a.Angolo1, b.Angolo1, 1e-9) << dove;
    EXPECT_NEAR(a.Angolo2, b.Angolo2, 1e-9) << dove;

    const PartiEntita &p = a.Parti(), &q = b.Parti();
    EXPECT_EQ(p.Testo, q.Testo) << dove;
    EXPECT_EQ(p.Etichetta, q.Etichetta) << dove;
    EXPECT_EQ(p.Richiesta, q.Richiesta) << dove;
    EXPECT_EQ(p.StileTesto, q.StileTesto) << dove;
    EXPECT_EQ(p.FattoreLarghezza, q.FattoreLarghezza) << dove;
    EXPECT_EQ(p.Tratteggio, q.Tratteggio) << dove;
    EXPECT_EQ(p.ScalaTratteggio, q.ScalaTratteggio) << dove;
    EXPECT_EQ(p.AngoloTratteggio, q.AngoloTratteggio) << dove;
    EXPECT_EQ(p.OrigineTratteggio, q.OrigineTratteggio) << dove;
    EXPECT_EQ(p.ColoreRiempimento, q.ColoreRiempimento) << dove;
    Uguali(p.Lati, q.Lati, dove);
    ASSERT_EQ(p.BordiInterni.size(), q.BordiInterni.size()) << dove;
    for (size_t i = 0; i < p.BordiInterni.size(); ++i) {
        Uguali(p.BordiInterni[i].Lati, q.BordiInterni[i].Lati, dove + " border");
        EXPECT_EQ(p.BordiInterni[i].TipoLinea, q.BordiInterni[i].TipoLinea) << dove;
        EXPECT_EQ(p.BordiInterni[i].Colore, q.BordiInterni[i].Colore) << dove;
    }
    ASSERT_EQ(p.Vertici.size(), q.Vertici.size()) << dove;
    for (size_t i = 0; i < p.Vertici.size(); ++i) {
        UguaPunti(p.Vertici[i], q.Vertici[i], dove);
        EXPECT_NEAR(p.Vertici[i].Curvatura, q.Vertici[i].Curvatura, 1e-9) << dove;
        EXPECT_EQ(p.Vertici[i].Layer, q.Vertici[i].Layer) << dove;
        EXPECT_EQ(p.Vertici[i].TipoLinea, q.Vertici[i].TipoLinea) << dove;
        EXPECT_EQ(p.Vertici[i].Colore, q.Vertici[i].Colore) << dove;
    }
    ASSERT_EQ(p.Attributi.size(), q.Attributi.size()) << dove;
    for (size_t i = 0; i < p.Attributi.size(); ++i)
        Uguali(p.Attributi[i], q.Attributi[i], dove + " attribute");
}

}  // namespace

TEST_F(GiroDxf, EverythingComesBackAsItWas) {
    const Disegno disegno = DisegnoCompleto();
    const QByteArray primo = Salva(disegno);
    const DisegnoLetto letto = Leggi();
    ASSERT_EQ(letto.Errore, "");
    EXPECT_TRUE(letto.Completo);
    EXPECT_TRUE(letto.Tralasciate.empty());
    EXPECT_FALSE(letto.disegno.DisegnoModificato());

    const auto &prima = disegno.ListaEntita(), &dopo = letto.disegno.ListaEntita();
    ASSERT_EQ(prima.size(), dopo.size());
    for (size_t i = 0; i < prima.size(); ++i) {
        Uguali(prima[i], dopo[i], "entity " + std::to_string(i));
        EXPECT_EQ(prima[i].Handle, dopo[i].Handle);
    }
    ASSERT_EQ(letto.disegno.ListaBlocchi().size(), 1u);
    const InfoBlocco &blocco = disegno.ListaBlocchi()[0], &riletto = letto.disegno.ListaBlocchi()[0];
    EXPECT_EQ(blocco.Nome, riletto.Nome);
    EXPECT_EQ(blocco.Descrizione, riletto.Descrizione);
    ASSERT_EQ(blocco.Entita.size(), riletto.Entita.size());
    for (size_t i = 0; i < blocco.Entita.size(); ++i)
        Uguali(blocco.Entita[i], riletto.Entita[i], "member " + std::to_string(i));

    const Tabelle &tab = disegno.Tab(), &tabLette = letto.disegno.Tab();
    ASSERT_EQ(tab.ListaLayer.size(), tabLette.ListaLayer.size());
    for (size_t i = 0; i < tab.ListaLayer.size(); ++i) {
        EXPECT_EQ(tab.ListaLayer[i].Nome, tabLette.ListaLayer[i].Nome);
        EXPECT_EQ(tab.ListaLayer[i].Colore, tabLette.ListaLayer[i].Colore);
        EXPECT_EQ(tab.ListaLayer[i].TipoLinea, tabLette.ListaLayer[i].TipoLinea);
        EXPECT_EQ(tab.ListaLayer[i].Congelato, tabLette.ListaLayer[i].Congelato);
    }
    ASSERT_EQ(tab.ListaTipiLinea.size(), tabLette.ListaTipiLinea.size());
    for (size_t i = 0; i < tab.ListaTipiLinea.back().Elementi.size(); ++i) {
        EXPECT_EQ(tab.ListaTipiLinea.back().Elementi[i].Tipo,
                  tabLette.ListaTipiLinea.back().Elementi[i].Tipo);
        EXPECT_EQ(tab.ListaTipiLinea.back().Elementi[i].Lunghezza,
                  tabLette.ListaTipiLinea.back().Elementi[i].Lunghezza);
    }
    EXPECT_EQ(tab.ListaStiliTesto[1].Larghezza, tabLette.ListaStiliTesto[1].Larghezza);
    const ValoriCorrenti &valori = disegno.Valori, &valoriLetti = letto.disegno.Valori;
    EXPECT_NEAR(valori.Angoli.FattoreAngoli, valoriLetti.Angoli.FattoreAngoli, 1e-12);
    EXPECT_EQ(valori.Angoli.DirezioneAngoli, valoriLetti.Angoli.DirezioneAngoli);
    EXPECT_EQ(valori.Angoli.SensoAngoli, valoriLetti.Angoli.SensoAngoli);
    EXPECT_EQ(valori.ScalaTipoLinea, valoriLetti.ScalaTipoLinea);
    EXPECT_EQ(valori.StilePuntoCorrente, valoriLetti.StilePuntoCorrente);
    EXPECT_EQ(valori.DimensionePunto, valoriLetti.DimensionePunto);

    const QByteArray secondo = Salva(letto.disegno);
    const auto [uno, altro] = std::mismatch(primo.begin(), primo.end(), secondo.begin(), secondo.end());
    EXPECT_TRUE(primo == secondo) << "from here on: " << std::string(std::max(primo.begin(), uno - 60), uno)
                                  << " | " << std::string(uno, std::min(primo.end(), uno + 20)) << " | "
                                  << std::string(altro, std::min(secondo.end(), altro + 20));
}

TEST_F(GiroDxf, HatchPatternsComeWithTheirDrawing) {
    // Lines at 75 degrees, 6 apart, with dashes of 4 and gaps of 2; the hatch itself is turned and enlarged.
    ScriviFile(Cartella.filePath("a.dxf"),
               QByteArray("0|SECTION|2|ENTITIES|0|HATCH|2|ALVEOLI|70|0|91|1|92|3|"
                          "72|0|73|1|93|4|10|90|20|190|10|130|20|190|10|130|20|230|"
                          "10|90|20|230|97|0|75|0|76|1|52|30|41|2|77|0|78|1|53|75|"
                          "43|100|44|200|45|-5.79555495773|46|1.55291427062|79|2|"
                          "49|4|49|-2|0|ENDSEC|0|EOF|")
                   .replace('|', '\n'));
    const Punto lungo{std::cos(75 * PiGreco / 180), std::sin(75 * PiGreco / 180)};
    for (const char* volta : {"foreign", "ours"}) {
        const DisegnoLetto letto = Leggi();
        ASSERT_EQ(letto.disegno.NumeroOggetti(), 1) << volta;
        int interi = 0;
        RigheTratteggio(letto.disegno.ListaEntita()[0].Parti(), letto.disegno.Tab(), {},
                        [&](Punto da, Punto a) {
                            const Punto d = da - Punto{100, 200};
                            EXPECT_NEAR(std::remainder(Vettoriale(lungo, d), 6), 0, 1e-6) << volta;
                            if (std::abs(Distanza2D(da, a) - 4) > 1e-6) return;  // cut by the outline
                            EXPECT_NEAR(std::remainder(Scalare(lungo, d), 6), 0, 1e-6) << volta;
                            ++interi;
                        });
        EXPECT_GT(interi, 20) << volta;
        Salva(letto.disegno);
    }
}

TEST_F(GiroDxf, NamesThatOtherProgramsRefuseComeBack) {
    Disegno disegno = DisegnoIniziale();
    const QString nomi[] = {"***", "A/B", "A?B", QString(60, u'x')};
    for (const QString& nome : nomi) disegno.ModificaTabelle().ListaLayer.push_back({nome});
    disegno.ModificaTabelle().ListaStiliTesto.push_back({"C=1"});
    disegno.ModificaBlocchi() = {{"D:2"}};
    InfoEntita e;
    e.Tipo = 'K', e.Layer = 3, e.Punto2 = {1, 1, 1};
    e.ModificaParti().Testo = "D:2";
    disegno.Aggiungi(e);
    e = {};
    e.Tipo = 'T', e.Layer = 1, e.Misura = 1;
    e.ModificaParti().Testo = "x", e.ModificaParti().StileTesto = 1;
    disegno.Aggiungi(e);
    const QByteArray file = Salva(disegno);
    for (const QByteArray codice : {"2", "7", "8"})
        for (const QByteArray nome : {"***", "A/B", "A?B", "C=1", "D:2"})
            EXPECT_FALSE(file.contains("\r\n" + codice + "\r\n" + nome + "\r\n")) << nome.toStdString();

    const DisegnoLetto letto = Leggi();
    const auto& layer = letto.disegno.Tab().ListaLayer;
    ASSERT_EQ(layer.size(), 5u);
    for (size_t i = 0; i < 4; ++i) EXPECT_EQ(layer[i + 1].Nome, nomi[i]);
    const auto& entita = letto.disegno.ListaEntita();
    ASSERT_EQ(entita.size(), 2u);
    EXPECT_EQ(entita[0].Layer, 3);
    EXPECT_EQ(entita[0].Testo(), "D:2");
    EXPECT_TRUE(letto.disegno.CercaBlocco("D:2"));
    EXPECT_EQ(entita[1].Parti().StileTesto, 1);
}

// Others see an area as a hatch and a polyline, and may move one of them.
TEST_F(GiroDxf, AnAreaThatOthersHaveTornStaysTorn) {
    Disegno disegno = DisegnoIniziale();
    InfoEntita area;
    area.Tipo = 'R';
    area.ModificaParti().Lati = {{{0, 0}, {10, 0}}, {{10, 0}, {7, 7}}, {{7, 7}, {0, 0}}};
    area.ModificaParti().Tratteggio = TratteggioPieno;
    disegno.Aggiungi(area);
    const QByteArray intero = Salva(disegno);
    const auto tipi = [&](const QByteArray& file) {
        ScriviFile(Cartella.filePath("a.dxf"), file);
        const DisegnoLetto letto = Leggi();
        std::string lettere;
        for (const InfoEntita& e : letto.disegno.ListaEntita()) lettere += e.Tipo;
        return lettere;
    };
    EXPECT_EQ(tipi(intero), "R");
    const qsizetype campitura = intero.indexOf("\r\nHATCH\r\n"), bordo = intero.indexOf("\r\nPOLYLINE\r\n");
    QByteArray spostata = intero;
    spostata.replace(intero.indexOf("7.0000", campitura), 6, "8.0000");
    EXPECT_EQ(tipi(spostata), "HR");
    EXPECT_EQ(tipi(QByteArray(intero).remove(campitura, bordo - campitura)), "R") << "the fill was deleted";
}

// A kerb in space. Other programs would show a straight line, or a bend in the wrong place, for its arcs.
TEST_F(GiroDxf, ArcsInSpaceAreChordsForOthersAndArcsForUs) {
    Disegno disegno = DisegnoIniziale();
    InfoEntita ciglio;
    ciglio.Tipo = 'O', ciglio.Chiusa = true;
    const Punto o{1685250.1234, 4870000.9876};
    const double quarto = std::tan(PiGreco / 8);
    ciglio.ModificaParti().Vertici = {{{o, 118}, quarto},
                                      {{o + Punto{10, 10}, 119}, -quarto},
                                      {{o + Punto{500, 500}, 120}, 0},
                                      {{o + Punto{0, 20}, 118}, 1},
                                      {{o, 118}}};
    disegno.Aggiungi(ciglio);
    const QByteArray nostro = Salva(disegno);
    EXPECT_FALSE(nostro.contains("\r\n42\r\n" + QByteArray("0.41421")));
    const InfoEntita riletto = Leggi().disegno.ListaEntita()[0];
    Uguali(ciglio, riletto, "ours");

    ModoSalvataggio altrui;
    for (const auto& [forma, tipo] : {std::pair{2, 'O'}, {3, 'L'}}) {
        altrui.Opzioni.AcadVer = 5, altrui.Opzioni.PolilineaTipo = forma;
        Salva(disegno, altrui);
        const DisegnoLetto letto = Leggi();
        std::vector<Punto3> punti;
        for (const InfoEntita& e : letto.disegno.ListaEntita()) {
            EXPECT_EQ(e.Tipo, tipo);
            if (tipo == 'L') punti.push_back(e.Punto1);
            for (const Vertice& v : e.Vertici()) {
                EXPECT_EQ(v.Curvatura, 0);
                punti.push_back(v);
            }
        }
        const auto sulPrimo = [&](const Punto3& p) {
            return p.Est > o.Est + 0.1 && p.Est < o.Est + 9.9 && p.Nord > o.Nord + 0.1 &&
                   p.Nord < o.Nord + 9.9;
        };
        EXPECT_GT(std::count_if(punti.begin(), punti.end(), sulPrimo), 10);
        for (const Punto3& p : punti)
            if (sulPrimo(p)) {
                EXPECT_NEAR(Distanza2D(p, o + Punto{0, 10}), 10, 2e-4);
                EXPECT_NEAR(p.Quota, 118 + std::asin((p.Est - o.Est) / 10) / (PiGreco / 2), 2e-4);
            }
    }
    altrui.Opzioni.PolilineaTipo = 1;
    Salva(disegno, altrui);
    EXPECT_TRUE(Voce.Messaggi.back().contains("quote di polilinee 1"));

    // Somebody moves a point of the first arc: that one stays as it was left.
    QByteArray mosso = nostro;
    const qsizetype vertice = mosso.indexOf("VERTEX", mosso.indexOf("VERTEX") + 1);
    mosso[mosso.indexOf("1685250.", vertice) + 8] = '9';
    ScriviFile(Cartella.filePath("a.dxf"), mosso);
    const InfoEntita cambiato = Leggi().disegno.ListaEntita()[0];
    EXPECT_GT(cambiato.Vertici().size(), 10u);
    EXPECT_EQ(cambiato.Vertici()[0].Curvatura, 0);
    EXPECT_EQ(cambiato.Vertici()[cambiato.Vertici().size() - 2].Curvatura, 1);
}

TEST_F(GiroDxf, FontsKeepTheirNamesWhateverIsInstalled) {
    const char* const fonti[] = {"romans.shx", "Verdana.ttf", "txt", "GeoSimplex.TTF", "simplex"};
    QByteArray file = "0|SECTION|2|TABLES|0|TABLE|2|STYLE|";
    for (const char* fonte : fonti) file += "0|STYLE|2|S_" + QByteArray(fonte) + "|3|" + fonte + '|';
    file += "0|ENDTAB|0|ENDSEC|0|SECTION|2|ENTITIES|0|ENDSEC|0|EOF|";
    ScriviFile(Cartella.filePath("a.dxf"), file.replace('|', '\n'));
    const DisegnoLetto letto = Leggi();
    const QByteArray salvato = Salva(letto.disegno);
    for (const char* fonte : fonti)
        EXPECT_TRUE(salvato.contains("\r\n3\r\n" + QByteArray(fonte) + "\r\n")) << fonte;
    EXPECT_TRUE(Voce.Righe.back().contains("romans.shx")) << "what is drawn with another font is told";
    EXPECT_EQ(letto.disegno.Tab().ListaStiliTesto.back().Font, 1) << "strokes stand for strokes";
}

TEST_F(GiroDxf, NewHandlesNeverMeetOldOnes) {
    Salva(DisegnoCompleto());
    DisegnoLetto letto = Leggi();
    const Handle nuovo = letto.disegno.Aggiungi(letto.disegno.ListaEntita()[0]);
    EXPECT_GT(nuovo, letto.disegno.ListaEntita()[letto.disegno.NumeroOggetti() - 2].Handle);
    EXPECT_EQ(letto.disegno.Indice(nuovo), letto.disegno.NumeroOggetti() - 1);
}

TEST_F(GiroDxf, TextsAreAsWideAsInOtherPrograms) {
    // In a style of 0.8: a text says its whole width, and only a paragraph without its own takes the style's.
    const QByteArray stile =
                         "0|SECTION|2|TABLES|0|TABLE|2|STYLE|0|STYLE|2|STRETTO|3|txt|40|0|41|0.8|0|ENDTAB|",
                     entita =
                         "0|ENDSEC|0|SECTION|2|ENTITIES|0|TEXT|7|STRETTO|1|a|41|0.8|0|TEXT|7|STRETTO|1|a|"
                         "0|MTEXT|7|STRETTO|1|a|0|MTEXT|7|STRETTO|1|\\W0.4;a|0|ENDSEC|0|EOF|";
    for (const char* appid : {"", "0|TABLE|2|APPID|0|APPID|2|TRELVO|0|ENDTAB|"}) {
        QByteArray file = stile + appid + entita;
        ASSERT_TRUE(ScriviFile(Cartella.filePath("a.dxf"), file.replace('|', "\r\n")));
        for (int giro = 0; giro < 2; ++giro) {  // and when we have written it ourselves
            const DisegnoLetto letto = Leggi();
            ASSERT_EQ(letto.disegno.NumeroOggetti(), 4) << letto.Errore.toStdString();
            std::vector<double> fattori;
            for (const InfoEntita& e : letto.disegno.ListaEntita())
                fattori.push_back(e.Parti().FattoreLarghezza);
            EXPECT_EQ(fattori, (std::vector<double>{1, 1.25, 1, 0.5})) << appid;
            Salva(letto.disegno);
        }
    }
}
