#include "cad/files/dxf_reader.h"

#include <QtCore/QFile>

#include "cad/files/dxf_context.h"
#include "cad/files/layer_purge.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/text.h"
#include "platform/translate.h"

ContestoDxf::ContestoDxf(QByteArrayView file, DisegnoLetto& esito, const ModoLettura& modo,
                         Interlocutore& voce)
    : Coppie(file),
      Modo(modo),
      Esito(esito),
      Voce(voce),
      Tab(esito.disegno.ModificaTabelle()),
      Lunghezza(file.size()) {}

void ContestoDxf::MostraAvanzamento() {
    constexpr qint64 Passo = 1 << 18;
    if (Coppie.Posizione() < Mostrato) return;
    Mostrato = Coppie.Posizione() + Passo;
    if (!Modo.PerCalcoli)
        Voce.Avanzamento(Coppie.Posizione(), Lunghezza);
    else if (!Voce.Prosegui(Coppie.Posizione(), Lunghezza))
        throw InterruzioneDxf();
}

namespace {

QByteArray LeggiFile(const QString& nomeFile) {
    QFile file(PercorsoReale(nomeFile));
    if (!file.open(QIODevice::ReadOnly)) throw ErroreDxf{file.errorString()};
    const qint64 lunghezza = file.size();
    QByteArray byte = file.readAll();
    if (file.error() != QFileDevice::NoError || byte.size() < lunghezza) throw ErroreDxf{file.errorString()};
    if (byte.startsWith("AutoCAD Binary DXF")) throw ErroreDxf{Traduci("il file è un DXF binario")};
    if (byte.startsWith("AC10")) throw ErroreDxf{Traduci("il file è un DWG")};
    if (byte.startsWith("\xEF\xBB\xBF")) byte.remove(0, 3);
    return byte;
}

// What is drawn on a frozen layer would be invisible.
void ScegliLayerCorrente(ContestoDxf& c) {
    std::vector<InfoLayer>& layer = c.Tab.ListaLayer;
    int& corrente = c.Esito.disegno.Valori.IndiceLayerCorrente;
    if (size_t(corrente) >= layer.size() || !layer[corrente].Congelato) return;
    if (const int primo = PrimoLayerVisibile(c.Tab); primo >= 0) {
        corrente = primo;
    } else {
        layer[corrente].Congelato = false;
        c.Voce.ScriviMessaggio(
            Componi(Traduci("Tutti i layer erano congelati: il layer %s è stato scongelato"),
                    {layer[corrente].Nome}));
    }
}

void LeggiSezioni(ContestoDxf& c) {
    std::vector<InfoEntita> entita;
    // Few entities have less than 100 bytes; room that stays unused costs no memory.
    entita.reserve(size_t(c.Lunghezza / 100));
    bool trovate = false;
    c.Coppie.Avanti();
    while (!c.Coppie.Finito() && !c.Coppie.Record("EOF")) {
        const bool sezione = c.Coppie.Record("SECTION") && c.Coppie.Avanti() && c.Coppie.Codice == 2;
        const QByteArrayView nome = sezione ? c.Coppie.Valore.trimmed() : QByteArrayView();
        if (nome == "HEADER") {
            LeggiHeaderDxf(c);
        } else if (nome == "TABLES") {
            LeggiTabelleDxf(c);
        } else if (nome == "BLOCKS") {
            LeggiBlocchiDxf(c);
        } else if (nome == "ENTITIES") {
            trovate = true;
            c.Coppie.SaltaRecord();
            LeggiEntitaDxf(c, entita);
        } else if (c.Coppie.Codice != 0 || !sezione) {
            c.Coppie.SaltaRecord();
        }
    }
    const auto [diritti, inclinati] = c.SuPiani.Sistema(entita, c.Esito.disegno);
    c.Tralascia(PianoInclinato, inclinati);
    c.Tralascia(TESTO("troppi blocchi inclinati, rimasti diritti"), diritti);
    if (!c.FontiMancanti.isEmpty())
        c.Voce.ScriviMessaggio(Componi(Traduci("Font sostituiti: %s"), {c.FontiMancanti.join(", ")}));
    c.Esito.Completo = c.Coppie.Record("EOF");
    if (!trovate && c.Esito.Completo) throw ErroreDxf{Traduci("il file non è un disegno DXF")};
    if (!c.Modo.Importa && !c.Modo.PerCalcoli) ScegliLayerCorrente(c);
    c.Esito.disegno.Carica(std::move(entita));
}

}  // namespace

DisegnoLetto LeggiDxf(const QString& nomeFile, Disegno iniziale, Interlocutore& voce,
                      const ModoLettura& modo) {
    DisegnoLetto esito;
    esito.disegno = std::move(iniziale);
    try {
        const QByteArray file = LeggiFile(nomeFile);
        ContestoDxf contesto(file, esito, modo, voce);
        LeggiSezioni(contesto);
        esito.disegno.SegnaModificato(false);
    } catch (const ErroreDxf& errore) {
        esito.Errore = errore.Motivo;
    } catch (const InterruzioneDxf&) {
        esito.Interrotto = true;
    } catch (const std::bad_alloc&) {
        esito.Errore = Traduci("memoria insufficiente");
    }
    voce.Avanzamento(-1, 0);
    return esito;
}
