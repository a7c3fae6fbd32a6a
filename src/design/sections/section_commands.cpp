#include "design/sections/section_commands.h"

#include <set>

#include "design/sections/section_points.h"
#include "jobs/tables/table_edits.h"
#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

template <class F>
void EliminaPunti(const Lavoro& lavoro, Interlocutore& voce, F quali) {
    const QString file = lavoro.File(ArchivioSezioni);
    std::optional<Tabella> tabella = ApriTabella(file, voce);
    if (!tabella) return;
    const PuntiSezione punti = LeggiRecord<RPSez>(*tabella);
    std::vector<int> righe;
    for (int riga = 0; riga < int(punti.size()); ++riga)
        if (quali(punti[riga])) righe.push_back(riga);
    if (!righe.empty()) {
        tabella->Elimina(righe);
        if (!SalvaTabella(*tabella, file, voce)) return;
    }
    voce.Messaggio(Componi(Traduci("Sono stati eliminati %d punti"), {int(righe.size())}), IconaInformazione);
}

// Changes the route and the points of the sections, both or none; cambia gives false when a value didn't fit.
template <class F>
bool CambiaSezioni(const Lavoro& lavoro, Interlocutore& voce, F cambia) {
    TabelleInModifica tabelle;
    if (!tabelle.Apri({lavoro.File(ArchivioPercorso), lavoro.File(ArchivioSezioni)}, "comandi", voce))
        return false;
    return cambia(tabelle.Modifica(0), tabelle.Modifica(1)) ? tabelle.Salva(voce) : RifiutaValore(voce);
}

// How many points lost their coordinates; nothing when there was nothing to compare them with.
std::optional<int> VerificaCoordinate(PuntiSezione& punti, QString& motivo) {
    constexpr double Ammessa = 0.002 + Tolleranza;
    bool presente = false;
    std::optional<Punto> asse;
    for (const RPSez& p : punti) {
        if (!p.SullAsse()) continue;
        presente = true;
        if (!asse && p.Rilevato()) asse = p.InPianta();
    }
    if (!asse) {
        motivo = presente ? Traduci("Il punto sull'asse nella sezione con codice %s non ha coordinate")
                          : Traduci("Impossibile trovare il punto sull'asse nella sezione con codice %s");
        return {};
    }
    int tolti = 0;
    for (RPSez& p : punti) {
        if (!p.Rilevato() || std::abs(Lunghezza(p.InPianta() - *asse) - std::abs(p.DAsse)) <= Ammessa)
            continue;
        p.Est = p.Nord = 0;
        ++tolti;
    }
    return tolti;
}

}  // namespace

void CancellaDatiProgetto(const Lavoro& lavoro, Interlocutore& voce) {
    const Risposta risposta =
        voce.Messaggio(Traduci("Eliminare i punti sull'asse dello strato di progetto?\n\n"
                               "SI = Cancella tutto il progetto\n"
                               "NO = Mantieni solo stato attuale e i punti sull'asse di progetto\n"
                               "ANNULLA = Interrompi operazione"),
                       SiNoAnnulla | IconaDomanda | SecondoPredefinito);
    if (risposta != RispostaSi && risposta != RispostaNo) return;
    EliminaPunti(lavoro, voce, [=](const RPSez& p) {
        return p.Strato != StratoTerreno && (risposta == RispostaSi || !SullAsseProgetto(p));
    });
}

void CancellaPuntiCalcolati(const Lavoro& lavoro, Interlocutore& voce) {
    const QString domanda = Traduci(
        "Eliminare i punti calcolati? (Si consiglia di fare un salvataggio del lavoro prima di proseguire)\n"
        "\nSI = Cancella punti\nNO = Interrompi operazione");
    if (voce.Messaggio(domanda, SiNo | IconaDomanda | SecondoPredefinito) != RispostaSi) return;
    EliminaPunti(lavoro, voce, [](const RPSez& p) { return p.Origin.trimmed().toUpper() == "CC"; });
}

void CancellaNoteSezioni(const Lavoro& lavoro, Interlocutore& voce) {
    if (voce.Messaggio(Traduci("Togliere le note da tutti i punti delle sezioni?"),
                       OkAnnulla | IconaDomanda | SecondoPredefinito) != RispostaOk)
        return;
    const QString file = lavoro.File(ArchivioSezioni);
    std::optional<Tabella> punti = ApriTabella(file, voce);
    if (!punti) return;
    const int nota = punti->Campo(u"NOTA");
    for (int riga = 0; nota >= 0 && riga < punti->Righe(); ++riga) punti->Scrivi(riga, nota, QString());
    if (SalvaTabella(*punti, file, voce))
        voce.Messaggio(Traduci("Elimina Note - Operazione terminata"), IconaInformazione);
}

void VerificaCoordinateSezioni(const Lavoro& lavoro, Interlocutore& voce) {
    const QString domanda = Traduci(
        "CONTROLLA COORDINATE PUNTI DELLE SEZIONI\n\nEseguire la verifica delle coordinate sui punti "
        "delle sezioni in base alla loro distanza sull'asse?");
    if (voce.Messaggio(domanda, SiNo | IconaDomanda) != RispostaSi) return;
    const QString file = lavoro.File(ArchivioSezioni);
    const std::optional<Tabella> percorso = ApriTabella(lavoro.File(ArchivioPercorso), voce);
    std::optional<Tabella> punti = percorso ? ApriTabella(file, voce) : std::nullopt;
    if (!punti) return;

    ListaSezioni cambiate;
    int tolti = 0, saltate = 0;
    for (RSez& sezione : CaricaSezioni(LeggiRecord<ElementoPercorso>(*percorso), *punti)) {
        QString motivo;
        const std::optional<int> suoi = VerificaCoordinate(sezione.Punti, motivo);
        if (!suoi) {
            voce.ScriviMessaggio(Componi(motivo, {sezione.Testa.CodSez}));
            ++saltate;
        } else if (*suoi > 0) {
            tolti += *suoi;
            cambiate.push_back(std::move(sezione));
        }
    }
    if (!cambiate.empty()) {
        SalvaPuntiSezioni(*punti, cambiate);
        if (!SalvaTabella(*punti, file, voce)) return;
    }
    QString esito = Componi(Traduci("VERIFICA COORDINATE PUNTI DELLE SEZIONI TERMINATA!\n\n"
                                    "Sono stati modificati %s punti su %s sezioni."),
                            {tolti, int(cambiate.size())});
    if (saltate > 0) {
        esito += "\n\n" + Componi(Traduci("Sezioni che non si potevano verificare: %d. La lista dei messaggi "
                                          "dice perché."),
                                  {saltate});
    }
    voce.Messaggio(esito, saltate > 0 ? IconaAvviso : IconaInformazione);
}

void CancellaSezioni(const Lavoro& lavoro, const std::vector<int>& codici, CheCosa cosa,
                     Interlocutore& voce) {
    if (codici.empty() ||
        voce.Messaggio(Traduci("Tutte le sezioni selezionate verranno cancellate. Continuare?"),
                       SiNo | IconaDomanda | SecondoPredefinito, Traduci("Cancella Sezioni")) != RispostaSi)
        return;
    CambiaSezioni(lavoro, voce, [&](Tabella& percorso, Tabella& punti) {
        TogliPuntiSezioni(punti, codici);
        if (cosa == CheCosa::SoloPunti) return true;
        const std::set<int> tolte(codici.begin(), codici.end());
        Percorso elementi = LeggiRecord<ElementoPercorso>(percorso);
        std::erase_if(elementi, [&](const ElementoPercorso& e) {
            return e.Tipo == Elemento::Sezione && tolte.contains(e.CodSez);
        });
        return RiscriviRecord(percorso, elementi);
    });
}

bool CambiaQuoteStrato(const Lavoro& lavoro, const QuoteStrato& c, Interlocutore& voce) {
    return CambiaSezioni(lavoro, voce, [&](Tabella& percorso, Tabella& punti) {
        return ScalaQuoteStrato(punti, percorso, c.Strato, c.Sezioni, c.Fattore, c.Aggiunta);
    });
}

bool DuplicaStrato(const Lavoro& lavoro, int da, const QuoteStrato& c, Interlocutore& voce) {
    return CambiaSezioni(lavoro, voce, [&](Tabella& percorso, Tabella& punti) {
        const Tabella originale = punti;
        const int strato = punti.Campo(u"STRATO"), sezione = punti.Campo(u"SEZIONE"),
                  origine = punti.Campo(u"ORIGIN");
        std::vector<int> presenti;
        for (int riga = 0; riga < punti.Righe(); ++riga)
            if (punti.Intero(riga, strato) == c.Strato) presenti.push_back(riga);
        if (!presenti.empty()) {
            const QString domanda =
                Componi(Traduci("Nel progetto corrente esistono già dei punti appartenenti alla strato "
                                "\"%s\". Eliminarli?"),
                        {NomeStrato(CaricaStrati(lavoro), c.Strato)}) +
                "\n\n" + Componi(Traduci("Sono %d, in tutte le sezioni del lavoro."), {int(presenti.size())});
            if (voce.Messaggio(domanda, SiNo | IconaDomanda | SecondoPredefinito) == RispostaSi)
                punti.Elimina(presenti);
        }
        const int prima = punti.Righe();
        const std::set<int> scelte(c.Sezioni.begin(), c.Sezioni.end());
        for (int riga = 0; riga < originale.Righe(); ++riga) {
            if (originale.Intero(riga, strato) != da || !scelte.contains(originale.Intero(riga, sezione)))
                continue;
            const int copia = punti.Aggiungi();
            punti.Copia(copia, originale, riga);
            punti.Scrivi(copia, strato, c.Strato);
            // Who made the original may make it anew; this one stays.
            punti.Scrivi(copia, origine, QString());
        }
        return ScalaQuoteStrato(punti, percorso, c.Strato, c.Sezioni, c.Fattore, c.Aggiunta, prima);
    });
}
