#include "design/route/route_commands.h"

#include <utility>

#include "design/route/road.h"
#include "design/route/route_edits.h"
#include "platform/messages.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

bool Chiedi(Interlocutore& voce, const QString& domanda) {
    return voce.Messaggio(domanda, SiNo | IconaDomanda) == RispostaSi;
}

}  // namespace

bool AggiornamentoProgressiva(const Lavoro& lavoro, Interlocutore& voce) {
    if (!Chiedi(voce, Traduci("Aggiornare le distanze progressive degli elementi del profilo?")))
        return false;
    StradaInModifica strada;
    if (!strada.Apri(lavoro, "progressive", voce)) return false;
    Percorso& percorso = strada.Ora.Percorso;
    if (AggiornaProgressive(percorso, strada.Ora.Tronchi) > 0 &&
        Chiedi(voce, Traduci("Esistono dei punti molto lontani dal profilo.\n"
                             "Si desidera aggiornare le progressive a questi punti?"))) {
        percorso = strada.Prima().Percorso;
        AggiornaProgressive(percorso, strada.Ora.Tronchi, true);
    }
    if (!strada.Salva(voce)) return false;
    voce.Messaggio(Traduci("Aggiornamento delle distanze progressive terminato."), IconaInformazione);
    return true;
}

// Changes a field of all elements of one kind; cambia gives whether it did.
template <class F>
static int CambiaElementi(const Lavoro& lavoro, char genere, F cambia, Interlocutore& voce) {
    StradaInModifica strada;
    if (!strada.Apri(lavoro, "elementi", voce)) return -1;
    int cambiati = 0;
    for (ElementoPercorso& e : strada.Ora.Percorso)
        if (e.Tipo == genere) cambiati += cambia(e);
    return strada.Salva(voce) ? cambiati : -1;
}

void ConvertiVerticiAltimetrici(const Lavoro& lavoro, Interlocutore& voce) {
    if (!Chiedi(voce, Traduci("Convertire i vertici di costruzione in vertici altimetrici?"))) return;
    const int convertiti = CambiaElementi(
        lavoro, Elemento::Vertice,
        [](ElementoPercorso& e) { return std::exchange(e.Sottotipo, QString("A")) != "A"; }, voce);
    if (convertiti >= 0)
        voce.Messaggio(Componi(Traduci("Operazione terminata: %d vertici convertiti"), {convertiti}),
                       IconaInformazione);
}

void RinumeraSezioni(const Lavoro& lavoro, Interlocutore& voce) {
    if (!Chiedi(voce, Traduci("Rinumerare tutte le sezioni del lavoro?"))) return;
    int numero = 0;
    const auto rinumera = [&numero](ElementoPercorso& e) {
        e.NomeSez = QString::number(++numero);
        return true;
    };
    if (CambiaElementi(lavoro, Elemento::Sezione, rinumera, voce) >= 0)
        voce.Messaggio(Traduci("Rinumerazione terminata."), IconaInformazione);
}
