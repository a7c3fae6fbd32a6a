#include "cad/tables/settings.h"

#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>

#include "cad/files/new_drawing.h"
#include "cad/tables/names.h"
#include "cad/tables/new_drawing.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/safe_file.h"

namespace {

class Settings : public testing::Test {
 protected:
    QTemporaryDir temporanea;
    QString cartella = temporanea.path() + '/';
    InterlocutoreMuto voce;

    Impostazioni leggi(const QByteArray& cadIni, const ValoriCorrenti& attuali = {}) {
        QFile file(cartella + "CAD.INI");
        EXPECT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(cadIni);
        file.close();
        return LeggiImpostazioni(FileIni(cartella + "CAD.INI"), "tipi/", voce, attuali);
    }
};

TEST_F(Settings, DefaultsWithoutAFile) {
    const Impostazioni i = LeggiImpostazioni(FileIni(cartella + "CAD.INI"), "tipi/", voce);
    EXPECT_EQ(i.FormatoCoordinate.Scrivi(1.5, -2), "1.5000 , -2.0000");
    EXPECT_EQ(i.FileTipiLinea, "tipi/LINEE.LIN");
    EXPECT_EQ(i.LimiteTipoLinea, 50000);
    EXPECT_EQ(i.IncrementoZoom, 2);
    EXPECT_EQ(i.ValoriIniziali.DimensionePunto, -1);
    EXPECT_EQ(i.ValoriIniziali.Angoli.FattoreAngoli, 1);
    EXPECT_TRUE(voce.Righe.empty());
}

TEST_F(Settings, ValuesAreReadWithinTheirBounds) {
    const Impostazioni i = leggi(
        "[tipolinea]\nLimite=2000\nScala=0\nNome=\n[Tratteggio]\nScala=-1\nLimite=-5\n[CERCHIO]\nPrecisione="
        "250\n"
        "[ZOOM]\nIncremento=1\n[AUTOSAVE]\nIntervallo=0\nAbilitato=1\n[VARIE]\nRigenera=2\n[ARROTONDAPOLY]\n"
        "PolyPrecis=255\nPolyArrotond= 0.1 "
        "\n[PUNTO]\nTipo=66\nScala=12\n[UNITAMISURA]\nFormatoAngoli=0\nSensoAngoli=1\n"
        "[UCS]\nAttivata=1\nRotazione=50\nxScala=-3\nyScala=2\n[COORDINATE]\nPrecisione=2\n[GRIGLIA]\nPasso="
        "5\n");
    EXPECT_EQ(i.LimiteTipoLinea, 2000);
    EXPECT_EQ(i.LimiteTratteggio, 1);
    EXPECT_EQ(i.FileTipiLinea, "");
    EXPECT_EQ(i.ValoriIniziali.ScalaTipoLinea, 1);
    EXPECT_EQ(i.ValoriIniziali.ScalaTratteggio, -1);
    EXPECT_EQ(i.PrecisioneCerchio, 100);
    EXPECT_EQ(i.IncrementoZoom, 2);
    EXPECT_TRUE(i.AutoSalvataggio.Abilitato);
    EXPECT_EQ(i.AutoSalvataggio.Intervallo, 1);
    EXPECT_EQ(i.ModoRigen, 1);
    EXPECT_EQ(i.ValoriIniziali.PrecisioneArrotondamento, 9);
    EXPECT_EQ(i.ValoriIniziali.ValoreArrotondamento, 0.5);
    EXPECT_EQ(i.ValoriIniziali.StilePuntoCorrente, 66);
    EXPECT_EQ(i.ValoriIniziali.DimensionePunto, 12);
    EXPECT_DOUBLE_EQ(i.ValoriIniziali.Angoli.FattoreAngoli, PiGreco / 200);
    EXPECT_EQ(i.ValoriIniziali.Angoli.SensoAngoli, 1);
    EXPECT_TRUE(i.ModoUcs);
    EXPECT_NEAR(i.ParametriUcs.Rotazione, 2 * PiGreco - PiGreco / 4, 1e-12) << "in radians, whatever unit";
    EXPECT_EQ(i.ParametriUcs.xScala, 1);
    EXPECT_EQ(i.ParametriUcs.yScala, 2);
    EXPECT_EQ(i.ParametriGriglia.Passo, 5);
    EXPECT_EQ(i.FormatoCoordinate.Scrivi(1, 2), "1.00 , 2.00");
    EXPECT_TRUE(voce.Righe.empty());
}

TEST_F(Settings, UnreadableTextIsTheDefaultAndIsTold) {
    ValoriCorrenti attuali;
    attuali.ModiOsnap = 19;
    attuali.Angoli.FattoreAngoli = 0.5;
    const Impostazioni i = leggi(
        "[PUNTO]\nScala=1,5\n[ZOOM]\nIncremento=nan\n[ORTO]\nAttivata=s\xEC\n[COORDINATE]\n"
        "Formato=%s %s\n[UNITAMISURA]\nFormatoAngoli=7\n[TIPOLINEA]\nScala=3\n",
        attuali);
    EXPECT_EQ(i.ValoriIniziali.DimensionePunto, -1);
    EXPECT_EQ(i.IncrementoZoom, 2);
    EXPECT_FALSE(i.ModoOrto);
    EXPECT_EQ(i.FormatoCoordinate.Scrivi(1, 2), "1.0000 , 2.0000");
    EXPECT_EQ(i.ValoriIniziali.ScalaTipoLinea, 3);
    EXPECT_EQ(i.ValoriIniziali.ModiOsnap, 19);
    EXPECT_EQ(i.ValoriIniziali.Angoli.FattoreAngoli, 0.5);
    ASSERT_EQ(voce.Righe.size(), 2u);
    for (const char* chiave : {"[PUNTO] Scala", "[ZOOM] Incremento", "[ORTO] Attivata"})
        EXPECT_TRUE(voce.Righe[0].contains(chiave)) << chiave;
    EXPECT_TRUE(voce.Righe[1].endsWith("%s %s"));
}

TEST(CoordinateFormat, OnlyTwoNumbersAreFilledIn) {
    FormatoCoppia formato;
    ASSERT_TRUE(formato.Leggi("%s E=%.3f; N=%.1f %.2f %n"));
    EXPECT_EQ(formato.Scrivi(1650000.1256, -0.04), "%s E=1650000.126; N=0.0 %.2f %n");
    EXPECT_EQ(formato.Testo(), "%s E=%.3f; N=%.1f %.2f %n");
    for (const char* errato : {"", "%.3f", "%f %f", "%d %.2f"}) EXPECT_FALSE(formato.Leggi(errato)) << errato;
    EXPECT_EQ(formato.Decimali[0], 3);
}

TEST_F(Settings, FilesAreFoundInAProgramFolderThatWasMoved) {
    ImpostaCartelle(cartella, {});
    QDir().mkpath(cartella + "Tipi");
    ScriviFile(cartella + "MIEI.PAT", "");
    ScriviFile(cartella + "Tipi/LINEE.LIN", "");
    ScriviFile(cartella + "Base.rif", "");
    leggi(
        "[TIPOLINEA]\nNome=/altrove/Tipi/Linee.lin\n[TRATTEGGIO]\nNome=C:\\altrove\\miei.pat\n[FONTE]\nNome=/"
        "mia.fnt\n"
        "[PROTOTIPI]\nCad=/altrove/BASE.rif\n");
    const Impostazioni i = LeggiImpostazioni(IniCad(), CartellaTipi(), voce);
    EXPECT_EQ(PercorsoReale(i.FileTipiLinea), cartella + "Tipi/LINEE.LIN");
    EXPECT_EQ(PercorsoReale(i.FileStiliTratteggio), cartella + "MIEI.PAT");
    EXPECT_EQ(i.FileFonti, "/mia.fnt") << "named in the message that it is missing";
    EXPECT_EQ(PercorsoReale(FilePrototipo(Prototipo::Cad)), cartella + "Base.rif");
    ImpostaCartelle({}, {});
}

TEST_F(Settings, OwnLineTypesAndPatternsComeOnTopOfTheShippedOnes) {
    const QString dati = TRELVO_DATA "/Tipi/";
    Impostazioni i = LeggiImpostazioni(FileIni(cartella + "CAD.INI"), dati, voce);
    const size_t tipi = TabelleNuovoDisegno(i, voce).ListaTipiLinea.size();
    i.FileTipiLinea = cartella + "MIEI.LIN";
    i.FileStiliTratteggio = cartella + "MIEI.PAT";
    ASSERT_TRUE(ScriviFile(i.FileTipiLinea, "*RECINTO,mio\r\nA,2,-1\r\n*ASSE_500,mio\r\nA,7,-1\r\n"));
    ASSERT_TRUE(ScriviFile(i.FileStiliTratteggio, "*PRATO,mio\r\n45,0,0,0,1\r\n"));
    const Tabelle t = TabelleNuovoDisegno(i, voce);
    EXPECT_EQ(t.ListaTipiLinea.size(), tipi + 1);
    EXPECT_EQ(t.ListaTipiLinea[CercaNome(u"ASSE_500", t.ListaTipiLinea)].Descrizione, "mio");
    EXPECT_EQ(t.ListaStiliTratteggio.size(), 11u);
}

TEST(NewDrawing, ShippedFilesLoadWhole) {
    InterlocutoreMuto voce;
    const QString dati = TRELVO_DATA "/";
    const Impostazioni i = LeggiImpostazioni(FileIni(dati + "CAD.INI"), dati + "Tipi/", voce);
    const Tabelle t = TabelleNuovoDisegno(i, voce);
    ASSERT_EQ(voce.Righe.size(), 3u);
    for (const QString& riga : voce.Righe)
        EXPECT_TRUE(riga.endsWith("ok", Qt::CaseInsensitive)) << riga.toStdString();

    EXPECT_EQ(t.ListaLayer.size(), 1u);
    for (const char* nome : {"TRATTEGGIATA", "TRATTO_PUNTO", "PUNTEGGIATA", "ASSE", "NASCOSTA", "CROCI"})
        for (const char* scala : {"_500", "_2000"}) {
            const int voceTipo = CercaNome(QString(nome) + scala, t.ListaTipiLinea);
            ASSERT_GE(voceTipo, 3) << nome;
            EXPECT_FALSE(t.ListaTipiLinea[voceTipo].Continua()) << nome;
        }
    EXPECT_EQ(t.ListaStiliTratteggio.size(), 10u);

    // Every character can be typed, moves to the next one on the same line, and digits are equally wide.
    ASSERT_EQ(t.ListaFonti.size(), 1u);
    const auto fine = [&](int carattere) {
        const std::vector<TrattoGlifo>& glifo = t.ListaFonti[0].Glifi[carattere];
        return glifo.empty() ? Punto() : Punto{glifo.back().X, glifo.back().Y};
    };
    std::vector<int> caratteri{0x80, 0xB0, 0xB2, 0xB3, 0xC0, 0xC8, 0xC9, 0xCC,
                               0xD2, 0xD9, 0xE0, 0xE8, 0xE9, 0xEC, 0xF2, 0xF9};
    for (int c = 32; c < 127; ++c) caratteri.push_back(c);
    for (const int c : caratteri) {
        EXPECT_GT(fine(c).Est, 10) << c;
        EXPECT_NEAR(fine(c).Nord, 0, 1e-6) << c;
    }
    for (int c = '0'; c <= '9'; ++c) EXPECT_NEAR(fine(c).Est, fine('0').Est, 1e-6) << char(c);
    EXPECT_NEAR(fine('\n').Est, 0, 1e-6);
    EXPECT_NEAR(fine('\n').Nord, -100, 1e-6);
}

}  // namespace
