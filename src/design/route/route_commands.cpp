#include "design/route/route_commands.h"

#include <algorithm>
#include <set>
#include <utility>

#include "design/route/axis.h"
#include "design/route/polygonal_edits.h"
#include "design/route/road.h"
#include "design/route/route_edits.h"
#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

bool Chiedi(Interlocutore& voce, const QString& domanda) {
    return voce.Messaggio(domanda, SiNo | IconaDomanda) == RispostaSi;
}

}  // namespace

void ImportaProfiloDaPoligonale(const Lavoro& lavoro, Interlocutore& voce) {
    const std::optional<Tabella> vertici = ApriTabella(lavoro.File(ArchivioPoligonale), voce);
    StradaInModifica strada;
    if (!vertici || !strada.Apri(lavoro, "poligonale", voce)) return;
    if (vertici->Righe() == 0) {
        voce.Messaggio(Traduci("La poligonale d'asse è vuota: il profilo resta com'era."), IconaAvviso);
        return;
    }
    if (!strada.Ora.Percorso.empty()) {
        const Risposta risposta = voce.Messaggio(Traduci("Attenzione esistono già dei dati nel profilo!\n"
                                                         "Mantenere i dati presenti?\n"
                                                         "SI = Aggiungi i nuovi dati a quelli esistenti\n"
                                                         "NO = Elimina tutti i dati del profilo\n"
                                                         "ANNULLA = Sospende l'operazione"),
                                                 SiNoAnnulla | IconaDomanda);
        if (risposta == RispostaAnnulla) return;
        if (risposta == RispostaNo) strada.Ora.Svuota();
    }
    Percorso& percorso = strada.Ora.Percorso;
    // Two axes in one stretch would be none: one that is there stays.
    std::set<int> presenti, tenuti;
    for (const ElementoPercorso& e : percorso)
        if (e.DelPiano()) presenti.insert(e.Tratto);
    int nuovi = 0;
    for (const ElementoPercorso& e :
         PercorsoDaPoligonale(LeggiRecord<VerticePoligonale>(*vertici), strada.Ora.Tronchi)) {
        if (presenti.contains(e.Tratto)) {
            tenuti.insert(e.Tratto);
        } else {
            percorso.push_back(e);
            ++nuovi;
        }
    }
    OrdinaProfilo(percorso);
    CorreggiOrdineElementi(percorso);
    if (!strada.Salva(voce)) return;
    voce.ScriviMessaggio(Componi(Traduci("Elementi aggiunti al profilo: %d"), {nuovi}));
    if (tenuti.empty()) return;
    QStringList codici;
    for (const int tratto : tenuti) codici << QString::number(tratto);
    voce.Messaggio(Componi(Traduci("Il profilo aveva già l'asse di questi tronchi, che resta com'era: %s"),
                           {codici.join(", ")}),
                   IconaInformazione);
}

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
