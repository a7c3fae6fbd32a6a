#include "design/route/route_commands.h"

#include <algorithm>
#include <set>

#include "design/route/axis.h"
#include "design/route/polygonal_edits.h"
#include "design/route/route_edits.h"
#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

bool Chiedi(Interlocutore& voce, const QString& domanda) {
    return voce.Messaggio(domanda, SiNo | IconaDomanda) == RispostaSi;
}

// A field of the rows of one kind, in the order of the archive.
template <class F>
void PerOgni(Tabella& percorso, char genere, QStringView campo, F cambia) {
    const int tipo = percorso.Campo(u"TIPO"), suo = percorso.Campo(campo);
    if (tipo < 0 || suo < 0) return;
    for (int riga = 0; riga < percorso.Righe(); ++riga)
        if (percorso.Testo(riga, tipo).toUpper() == QLatin1Char(genere)) cambia(riga, suo);
}

}  // namespace

void ImportaProfiloDaPoligonale(const Lavoro& lavoro, Interlocutore& voce) {
    std::optional<Tabella> archivio = ApriTabella(lavoro.File(ArchivioPercorso), voce);
    const std::optional<Tabella> vertici = ApriTabella(lavoro.File(ArchivioPoligonale), voce);
    if (!archivio || !vertici) return;
    if (vertici->Righe() == 0) {
        voce.Messaggio(Traduci("La poligonale d'asse è vuota: il profilo resta com'era."), IconaAvviso);
        return;
    }
    if (archivio->Righe() > 0) {
        const Risposta risposta = voce.Messaggio(Traduci("Attenzione esistono gia' dei dati nel profilo!\n"
                                                         "Mantenere i dati presenti?\n"
                                                         "SI = Aggiungi i nuovi dati a quelli esistenti\n"
                                                         "NO = Elimina tutti i dati del profilo\n"
                                                         "ANNULA = Sospende l'operazione"),
                                                 SiNoAnnulla | IconaDomanda);
        if (risposta == RispostaAnnulla) return;
        if (risposta == RispostaNo) archivio->Svuota();
    }
    Percorso percorso = LeggiRecord<ElementoPercorso>(*archivio);
    // Two axes in one stretch would be none: one that is there stays.
    std::set<int> presenti, tenuti;
    for (const ElementoPercorso& e : percorso)
        if (e.DelPiano()) presenti.insert(e.Tratto);
    int nuovi = 0;
    for (const ElementoPercorso& e :
         PercorsoDaPoligonale(LeggiRecord<VerticePoligonale>(*vertici), CaricaTronchi(lavoro))) {
        if (presenti.contains(e.Tratto)) {
            tenuti.insert(e.Tratto);
        } else {
            percorso.push_back(e);
            ++nuovi;
        }
    }
    OrdinaProfilo(percorso);
    CorreggiOrdineElementi(percorso);
    RiscriviRecord(*archivio, percorso);
    if (!SalvaTabella(*archivio, lavoro.File(ArchivioPercorso), voce)) return;
    voce.ScriviMessaggio(Componi(Traduci("Elementi aggiunti al profilo: %d"), {nuovi}));
    if (tenuti.empty()) return;
    QStringList codici;
    for (const int tratto : tenuti) codici << QString::number(tratto);
    voce.Messaggio(Componi(Traduci("Il profilo aveva già l'asse di questi tronchi, che resta com'era: %s"),
                           {codici.join(", ")}),
                   IconaInformazione);
}

bool AggiornamentoProgressiva(const Lavoro& lavoro, Interlocutore& voce) {
    if (!Chiedi(voce, Traduci("Aggiornare delle distanze progressive degli elementi del profilo?")))
        return false;
    std::optional<Tabella> archivio = ApriTabella(lavoro.File(ArchivioPercorso), voce);
    if (!archivio) return false;
    const Percorso prima = LeggiRecord<ElementoPercorso>(*archivio);
    const ListaTronchi tronchi = CaricaTronchi(lavoro);
    Percorso percorso = prima;
    if (AggiornaProgressive(percorso, tronchi) > 0 &&
        Chiedi(voce, Traduci("Esistono dei punti molto lontani dal profilo.\n"
                             "Si desidera aggiornare le progressive a questi punti?"))) {
        percorso = prima;
        AggiornaProgressive(percorso, tronchi, true);
    }
    const bool ordina = Chiedi(voce, Traduci("Aggiornamento delle distanze progressive terminato.\n"
                                             "Ordinare gli elementi del profilo base alla progressiva?"));
    if (!ordina) std::ranges::sort(percorso, {}, [](const ElementoPercorso& e) { return e.Origine.Riga; });
    RiscriviRecord(*archivio, percorso);
    if (!SalvaTabella(*archivio, lavoro.File(ArchivioPercorso), voce)) return false;
    if (ordina)
        voce.Messaggio(Traduci("Ordinamento degli elementi del profilo terminato"), IconaInformazione);
    return true;
}

void ConvertiVerticiAltimetrici(const Lavoro& lavoro, Interlocutore& voce) {
    if (!Chiedi(voce, Traduci("Convertire i vertici di costruzione in vertici altimetrici?"))) return;
    std::optional<Tabella> archivio = ApriTabella(lavoro.File(ArchivioPercorso), voce);
    if (!archivio) return;
    int convertiti = 0;
    PerOgni(*archivio, Elemento::Vertice, u"SUBTIPO", [&](int riga, int campo) {
        if (archivio->Testo(riga, campo) == "A") return;
        archivio->Scrivi(riga, campo, QString("A"));
        ++convertiti;
    });
    AggiornaProgressiveTotali(*archivio, CaricaTronchi(lavoro));
    if (SalvaTabella(*archivio, lavoro.File(ArchivioPercorso), voce))
        voce.Messaggio(Componi(Traduci("Operazione terminata: %d vertici convertiti"), {convertiti}),
                       IconaInformazione);
}

void RinumeraSezioni(const Lavoro& lavoro, Interlocutore& voce) {
    if (!Chiedi(voce, Traduci("Rinumerare tutte le sezioni del lavoro?"))) return;
    std::optional<Tabella> archivio = ApriTabella(lavoro.File(ArchivioPercorso), voce);
    if (!archivio) return;
    int numero = 0;
    PerOgni(*archivio, Elemento::Sezione, u"NOME_SEZ",
            [&](int riga, int campo) { archivio->Scrivi(riga, campo, QString::number(++numero)); });
    if (SalvaTabella(*archivio, lavoro.File(ArchivioPercorso), voce))
        voce.Messaggio(Traduci("Rinumerazione terminata."), IconaInformazione);
}
