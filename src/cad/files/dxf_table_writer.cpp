#include "cad/files/dxf_table_writer.h"

#include "cad/entities/operation.h"
#include "cad/files/dxf_fonts.h"
#include "cad/files/dxf_units.h"

namespace {

constexpr const char* Versioni[] = {"",       "AC1006", "AC1009", "AC1012", "AC1014", "AC1015", "AC1017",
                                    "AC1018", "AC1019", "AC1020", "AC1021", "AC1021", "AC1021"};
// The first with hatches, exact colours and names of any length that still writes texts in a code page; and
// one that every program reads.
constexpr const char *VersioneNostra = "AC1018", *VersioneDiTutti = "AC1009";

void ScriviTipoLinea(UscitaDxf& u, const InfoTipoLinea& tipo, const QByteArray& nome) {
    const std::vector<ElementoTipoLinea> elementi =
        tipo.Continua() ? std::vector<ElementoTipoLinea>() : tipo.Elementi;
    double totale = 0;
    for (const ElementoTipoLinea& e : elementi) totale += e.Lunghezza;
    u.Riga("LTYPE", "AcDbLinetypeTableRecord");
    u.Coppia(2, nome);
    u.Coppia(70, 0);
    u.Nome(3, tipo.Descrizione);
    u.Coppia(72, 65);
    u.Coppia(73, qint64(elementi.size()));
    u.Rapporto(40, totale);
    QString generi;
    for (const ElementoTipoLinea& e : elementi) {
        u.Rapporto(49, e.Tipo == Tratto::Spazio ? -e.Lunghezza : e.Lunghezza);
        if (u.Moderna) u.Coppia(74, 0);
        generi += QString::number(int(e.Tipo));
    }
    if (generi.contains(QString::number(int(Tratto::Croce)))) u.Proprio(ProprioDxf::Elementi, generi);
}

void ScriviTipiLinea(UscitaDxf& u) {
    const std::vector<InfoTipoLinea>& lista = u.DalDisegno.Tab().ListaTipiLinea;
    const std::vector<bool> usati = VociUsate(u.DalDisegno, Operazione::Tabella::TipiLinea);
    u.Tabella("LTYPE", lista.size());
    for (size_t i = u.Moderna ? 0 : PrimoTipoLinea; i < lista.size(); ++i) {
        // Texts and shapes of a line type don't come into the file: it is there only for those who use it.
        const auto& elementi = lista[i].Elementi;
        const bool complesso = std::any_of(elementi.begin(), elementi.end(),
                                           [](const auto& e) { return e.Tipo == Tratto::Complesso; });
        if (complesso && !usati[i]) continue;
        ScriviTipoLinea(u, lista[i], u.NomeTipoLinea(int(i)));
        if (i > PrimoTipoLinea) u.NomeProprio(lista[i].Nome, u.NomeTipoLinea(int(i)));
    }
    u.Coppia(0, "ENDTAB");
}

void ScriviLayer(UscitaDxf& u) {
    const std::vector<InfoLayer>& lista = u.DalDisegno.Tab().ListaLayer;
    u.Tabella("LAYER", lista.size());
    for (size_t i = 0; i < lista.size(); ++i) {
        u.Riga("LAYER", "AcDbLayerTableRecord");
        u.Coppia(2, u.NomeLayer(int(i)));
        u.Coppia(70, lista[i].Congelato);
        u.Colore(lista[i].Colore);
        if (u.Opzioni.Tipolinea < 2) u.Coppia(6, u.NomeTipoLinea(lista[i].TipoLinea));
        u.NomeProprio(lista[i].Nome, u.NomeLayer(int(i)));
    }
    u.Coppia(0, "ENDTAB");
}

void ScriviStili(UscitaDxf& u) {
    const std::vector<InfoStile>& lista = u.DalDisegno.Tab().ListaStiliTesto;
    u.Tabella("STYLE", lista.size());
    for (size_t i = 0; i < lista.size(); ++i) {
        u.Riga("STYLE", "AcDbTextStyleTableRecord");
        u.Coppia(2, u.NomeStile(int(i)));
        u.Coppia(70, 0);
        u.Lunghezza(40, lista[i].Altezza);
        u.Rapporto(41, lista[i].Larghezza);
        u.Coppia(50, 0);
        u.Coppia(71, 0);
        u.Coppia(42, 0);
        u.Nome(3, NomeFontDxf(lista[i], u.DalDisegno.Tab()));
        u.NomeProprio(lista[i].Nome, u.NomeStile(int(i)));
    }
    u.Coppia(0, "ENDTAB");
}

// What newer programs ask for in every file.
void ScriviTabelleObbligate(UscitaDxf& u) {
    for (const char* vuota : {"VPORT", "VIEW", "UCS"}) {
        u.Tabella(vuota, 0);
        u.Coppia(0, "ENDTAB");
    }
    constexpr const char* Programmi[] = {"ACAD", ProprioDxf::Programma};
    u.Tabella("APPID", std::size(Programmi));
    for (const char* programma : Programmi) {
        u.Riga("APPID", "AcDbRegAppTableRecord");
        u.Coppia(2, programma);
        u.Coppia(70, 0);
    }
    u.Coppia(0, "ENDTAB");
    u.Tabella("DIMSTYLE", 1);
    u.Classe("AcDbDimStyleTable");
    u.Riga("DIMSTYLE", "AcDbDimStyleTableRecord");
    u.Coppia(2, "STANDARD");
    u.Coppia(70, 0);
    u.Coppia(0, "ENDTAB");
    u.Tabella("BLOCK_RECORD", u.DalDisegno.ListaBlocchi().size() + 2);
    const auto blocco = [&](const QByteArray& nome) {
        u.Riga("BLOCK_RECORD", "AcDbBlockTableRecord");
        u.Coppia(2, nome);
    };
    for (const char* foglio : FogliDxf) blocco(foglio);
    if (u.Opzioni.Blocchi)
        for (const InfoBlocco& b : u.DalDisegno.ListaBlocchi()) blocco(u.NomeBlocco(b.Nome));
    u.Coppia(0, "ENDTAB");
}

}  // namespace

void ScriviHeaderDxf(UscitaDxf& u, Handle prossimo) {
    const ValoriCorrenti& valori = u.DalDisegno.Valori;
    const auto intero = [&](const char* nome, int codice, qint64 valore) {
        u.Coppia(9, nome);
        u.Coppia(codice, valore);
    };
    u.Coppia(0, "SECTION");
    u.Coppia(2, "HEADER");
    // Without them other programs guess how texts are coded.
    u.Coppia(9, "$ACADVER");
    u.Coppia(1, u.NostraForma            ? VersioneNostra
                : u.Opzioni.AcadVer == 0 ? VersioneDiTutti
                                         : Versioni[std::min(u.Opzioni.AcadVer, 12)]);
    u.Coppia(9, "$DWGCODEPAGE");
    u.Coppia(3, "ANSI_1252");
    intero("$ANGBASE", 50, valori.Angoli.DirezioneAngoli * 90);
    intero("$ANGDIR", 70, valori.Angoli.SensoAngoli);
    intero("$AUNITS", 70, UnitaDxfDaFattore(valori.Angoli.FattoreAngoli));
    intero("$AUPREC", 70, valori.DecimaliAngoli);
    const Estremi estremi = u.DalDisegno.EstremiDisegno();
    const bool vuoto = estremi.Vuoto();
    u.Coppia(9, "$EXTMAX");
    u.Punto(0, vuoto ? Punto3() : Punto3(estremi.MaxEst, estremi.MaxNord, estremi.MaxQuota));
    u.Coppia(9, "$EXTMIN");
    u.Punto(0, vuoto ? Punto3() : Punto3(estremi.MinEst, estremi.MinNord, estremi.MinQuota));
    u.Coppia(9, "$LTSCALE");
    u.Rapporto(40, valori.ScalaTipoLinea);
    if (u.Moderna && valori.UnitaAltrui >= 0) intero("$INSUNITS", 70, valori.UnitaAltrui);
    if (u.Moderna && valori.MetricoAltrui >= 0) intero("$MEASUREMENT", 70, valori.MetricoAltrui);
    intero("$PDMODE", 70, valori.StilePuntoCorrente);
    u.Coppia(9, "$PDSIZE");
    u.Rapporto(40, DimensioneDxfDaPunto(valori.DimensionePunto));
    u.Coppia(9, "$THICKNESS");  // for other programs the height of new lines
    u.Lunghezza(40, 0);
    if (u.Opzioni.Gestori) {
        u.Coppia(9, "$HANDSEED");
        u.Coppia(5, QByteArray::number(prossimo, 16).toUpper());
    }
    u.Coppia(0, "ENDSEC");
}

void ScriviTabelleDxf(UscitaDxf& u) {
    u.Coppia(0, "SECTION");
    u.Coppia(2, "TABLES");
    if (u.Opzioni.Tipolinea < 2) ScriviTipiLinea(u);
    ScriviLayer(u);
    if (u.Opzioni.Fonti) ScriviStili(u);
    if (u.Moderna) ScriviTabelleObbligate(u);
    u.Coppia(0, "ENDSEC");
}

void ScriviOggettiDxf(UscitaDxf& u) {
    const QByteArray radice = u.Prenota(), gruppi = u.Prenota();
    u.Coppia(0, "SECTION");
    u.Coppia(2, "OBJECTS");
    const auto dizionario = [&u](const QByteArray& handle, const QByteArray& di) {
        u.Coppia(0, "DICTIONARY");
        u.Coppia(5, handle);
        u.Coppia(330, di);
        u.Classe("AcDbDictionary");
    };
    dizionario(radice, "0");
    u.Coppia(3, "ACAD_GROUP");
    u.Coppia(350, gruppi);
    dizionario(gruppi, radice);
    u.Coppia(0, "ENDSEC");
}
