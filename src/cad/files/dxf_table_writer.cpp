#include "cad/files/dxf_table_writer.h"

#include "cad/entities/operation.h"
#include "cad/files/dxf_fonts.h"
#include "cad/files/dxf_units.h"
#include "cad/tables/settings.h"
#include "platform/numbers.h"

namespace {

constexpr const char* Versioni[] = {"",       "AC1006", "AC1009", "AC1012", "AC1014", "AC1015", "AC1017",
                                    "AC1018", "AC1019", "AC1020", "AC1021", "AC1021", "AC1021"};

void IniziaTabella(UscitaDxf& u, const char* nome, size_t righe) {
    u.Coppia(0, "TABLE");
    u.Coppia(2, nome);
    u.Coppia(70, qint64(righe));
}

void ScriviTipiLinea(UscitaDxf& u) {
    const std::vector<InfoTipoLinea>& lista = u.DalDisegno.Tab().ListaTipiLinea;
    const std::vector<bool> usati = VociUsate(u.DalDisegno, Operazione::Tabella::TipiLinea);
    IniziaTabella(u, "LTYPE", lista.size());
    for (size_t i = PrimoTipoLinea; i < lista.size(); ++i) {
        // Other programs refuse a file with crosses: a drawing without them must not suffer for the table.
        const bool nostro =
            std::any_of(lista[i].Elementi.begin(), lista[i].Elementi.end(),
                        [](const auto& e) { return e.Tipo == Tratto::Croce || e.Tipo == Tratto::Complesso; });
        if (nostro && !usati[i]) continue;
        const bool continuo = u.Opzioni.Tipolinea == 1 && lista[i].Continua();
        const std::vector<ElementoTipoLinea> elementi =
            continuo ? std::vector<ElementoTipoLinea>() : lista[i].Elementi;
        double totale = 0;
        for (const ElementoTipoLinea& e : elementi) totale += e.Lunghezza;
        u.Coppia(0, "LTYPE");
        u.Coppia(2, u.NomeTipoLinea(int(i)));
        u.Coppia(70, 0);
        u.Nome(3, lista[i].Descrizione);
        u.Coppia(72, 65);
        u.Coppia(73, qint64(elementi.size()));
        u.Rapporto(40, totale);
        for (const ElementoTipoLinea& e : elementi) {
            const bool croce = e.Tipo == Tratto::Croce && u.Opzioni.Tipolinea == 0;
            if (croce)
                u.Coppia(49, "x" + TestoReale(e.Lunghezza).toLatin1());
            else
                u.Rapporto(49, e.Tipo == Tratto::Spazio ? -e.Lunghezza : e.Lunghezza);
        }
    }
    u.Coppia(0, "ENDTAB");
}

void ScriviLayer(UscitaDxf& u) {
    const std::vector<InfoLayer>& lista = u.DalDisegno.Tab().ListaLayer;
    IniziaTabella(u, "LAYER", lista.size());
    for (size_t i = 0; i < lista.size(); ++i) {
        u.Coppia(0, "LAYER");
        u.Coppia(2, u.NomeLayer(int(i)));
        u.Colore(lista[i].Colore);
        if (u.Opzioni.Tipolinea < 2) u.Coppia(6, u.NomeTipoLinea(lista[i].TipoLinea));
        u.Coppia(70, lista[i].Congelato);
    }
    u.Coppia(0, "ENDTAB");
}

void ScriviStili(UscitaDxf& u) {
    const std::vector<InfoStile>& lista = u.DalDisegno.Tab().ListaStiliTesto;
    IniziaTabella(u, "STYLE", lista.size());
    for (size_t i = 0; i < lista.size(); ++i) {
        u.Coppia(0, "STYLE");
        u.Coppia(2, u.NomeStile(int(i)));
        u.Coppia(70, 0);
        u.Lunghezza(40, lista[i].Altezza);
        u.Rapporto(41, lista[i].Larghezza);
        u.Coppia(50, 0);
        u.Coppia(71, 0);
        u.Coppia(42, 0);
        u.Nome(3, NomeFontDxf(lista[i], u.DalDisegno.Tab()));
    }
    u.Coppia(0, "ENDTAB");
}

}  // namespace

void ScriviHeaderDxf(UscitaDxf& u, const Impostazioni& impostazioni, Handle prossimo) {
    const ValoriCorrenti& valori = u.DalDisegno.Valori;
    const auto intero = [&](const char* nome, int codice, qint64 valore) {
        u.Coppia(9, nome);
        u.Coppia(codice, valore);
    };
    u.Coppia(0, "SECTION");
    u.Coppia(2, "HEADER");
    if (u.Opzioni.AcadVer > 0) {
        u.Coppia(9, "$ACADVER");
        u.Coppia(1, Versioni[std::min(u.Opzioni.AcadVer, 12)]);
        u.Coppia(9, "$DWGCODEPAGE");
        u.Coppia(3, "ANSI_1252");
    }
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
    intero("$PDMODE", 70, valori.StilePuntoCorrente);
    u.Coppia(9, "$PDSIZE");
    u.Rapporto(40, DimensioneDxfDaPunto(valori.DimensionePunto));
    u.Coppia(9, "$THICKNESS");
    u.Lunghezza(40, impostazioni.QuotaDefault);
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
    u.Coppia(0, "ENDSEC");
}
