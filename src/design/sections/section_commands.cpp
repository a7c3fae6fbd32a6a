#include "design/sections/section_commands.h"

#include <set>

#include "design/route/road.h"
#include "design/sections/section_points.h"
#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

// Changes the road; cambia gives false when a value didn't fit. dette: the user knows what goes.
template <class F>
bool CambiaStrada(const Lavoro& lavoro, Interlocutore& voce, F cambia, bool dette = true) {
    StradaInModifica strada;
    if (!strada.Apri(lavoro, "comandi", voce)) return false;
    return cambia(strada.Ora) ? strada.Salva(voce, {.PerditeDette = dette}) : RifiutaValore(voce);
}

template <class F>
void EliminaPunti(const Lavoro& lavoro, Interlocutore& voce, F quali) {
    std::vector<int> righe;
    const auto togli = [&](Strada& strada) {
        const PuntiSezione punti = LeggiRecord<RPSez>(strada.Punti);
        for (int riga = 0; riga < int(punti.size()); ++riga)
            if (quali(punti[riga])) righe.push_back(riga);
        strada.Punti.Elimina(righe);
        return true;
    };
    if (CambiaStrada(lavoro, voce, togli))
        voce.Messaggio(Componi(Traduci("Sono stati eliminati %d punti"), {int(righe.size())}),
                       IconaInformazione);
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
    DomandaSulLavoro conferma(lavoro);
    const Risposta risposta =
        conferma.Chiedi(Traduci("Eliminare i punti sull'asse dello strato di progetto?\n\n"
                                "SI = Cancella tutto il progetto\n"
                                "NO = Mantieni solo stato attuale e i punti sull'asse di progetto\n"
                                "ANNULLA = Interrompi operazione"),
                        SiNoAnnulla | IconaDomanda | SecondoPredefinito, voce);
    if (risposta != RispostaSi && risposta != RispostaNo) return;
    EliminaPunti(lavoro, voce, [=](const RPSez& p) {
        return p.Strato != StratoTerreno && (risposta == RispostaSi || !SullAsseProgetto(p));
    });
}

void CancellaPuntiCalcolati(const Lavoro& lavoro, Interlocutore& voce) {
    const QString domanda = Traduci(
        "Eliminare i punti calcolati? (Si consiglia di fare un salvataggio del lavoro prima di proseguire)\n"
        "\nSI = Cancella punti\nNO = Interrompi operazione");
    DomandaSulLavoro conferma(lavoro);
    if (conferma.Chiedi(domanda, SiNo | IconaDomanda | SecondoPredefinito, voce) != RispostaSi) return;
    EliminaPunti(lavoro, voce, [](const RPSez& p) { return p.Origin.trimmed().toUpper() == "CC"; });
}

void CancellaNoteSezioni(const Lavoro& lavoro, Interlocutore& voce) {
    DomandaSulLavoro conferma(lavoro);
    if (conferma.Chiedi(Traduci("Togliere le note da tutti i punti delle sezioni?"),
                        OkAnnulla | IconaDomanda | SecondoPredefinito, voce) != RispostaOk)
        return;
    const auto togli = [](Strada& strada) {
        Tabella& punti = strada.Punti;
        const int nota = punti.Campo(u"NOTA");
        for (int riga = 0; riga < punti.Righe(); ++riga) punti.Scrivi(riga, nota, QString());
        return true;
    };
    if (CambiaStrada(lavoro, voce, togli))
        voce.Messaggio(Traduci("Elimina Note - Operazione terminata"), IconaInformazione);
}

void VerificaCoordinateSezioni(const Lavoro& lavoro, Interlocutore& voce) {
    const QString domanda = Traduci(
        "CONTROLLA COORDINATE PUNTI DELLE SEZIONI\n\nEseguire la verifica delle coordinate sui punti "
        "delle sezioni in base alla loro distanza sull'asse?");
    if (voce.Messaggio(domanda, SiNo | IconaDomanda) != RispostaSi) return;
    StradaInModifica strada;
    if (!strada.Apri(lavoro, "coordinate", voce)) return;

    ListaSezioni cambiate;
    int tolti = 0, saltate = 0;
    for (RSez& sezione : CaricaSezioni(strada.Ora.Percorso, strada.Ora.Punti)) {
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
        SalvaPuntiSezioni(strada.Ora.Punti, cambiate);
        if (!strada.Salva(voce)) return;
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

void CancellaSezioni(const Lavoro& lavoro, const std::vector<int>& codici, CheCosa cosa, Interlocutore& voce,
                     const std::optional<StatoTabelle>& viste) {
    DomandaSulLavoro conferma(lavoro, viste.value_or(TabelleOra(lavoro)));
    if (codici.empty() ||
        conferma.Chiedi(Traduci("Tutte le sezioni selezionate verranno cancellate. Continuare?"),
                        SiNo | IconaDomanda | SecondoPredefinito, voce,
                        Traduci("Cancella Sezioni")) != RispostaSi)
        return;
    CambiaStrada(lavoro, voce, [&](Strada& strada) {
        TogliPuntiSezioni(strada.Punti, codici);
        if (cosa == CheCosa::SoloPunti) return true;
        const std::set<int> tolte(codici.begin(), codici.end());
        std::erase_if(strada.Percorso, [&](const ElementoPercorso& e) {
            return e.Tipo == Elemento::Sezione && tolte.contains(e.CodSez);
        });
        return true;
    });
}

bool CambiaQuoteStrato(const Lavoro& lavoro, const QuoteStrato& c, Interlocutore& voce) {
    return CambiaStrada(lavoro, voce, [&](Strada& strada) {
        return ScalaQuoteStrato(strada.Punti, strada.Percorso, c.Strato, c.Sezioni,
                                {.Fattore = c.Fattore, .Aggiunta = c.Aggiunta});
    });
}

bool DuplicaStrato(const Lavoro& lavoro, int da, const QuoteStrato& c, Interlocutore& voce) {
    return CambiaStrada(lavoro, voce, [&](Strada& strada) {
        Tabella& punti = strada.Punti;
        const Tabella originale = punti;
        const int strato = punti.Campo(u"STRATO"), sezione = punti.Campo(u"SEZIONE"),
                  origine = punti.Campo(u"ORIGIN");
        std::vector<int> presenti;
        for (int riga = 0; riga < punti.Righe(); ++riga)
            if (punti.Intero(riga, strato) == c.Strato) presenti.push_back(riga);
        if (!presenti.empty()) {
            const QString domanda =
                Componi(Traduci("Nel progetto corrente esistono già dei punti appartenenti allo strato "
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
        return ScalaQuoteStrato(punti, strada.Percorso, c.Strato, c.Sezioni,
                                {c.Fattore, c.Aggiunta, da, prima});
    });
}

std::function<bool(const RStrato&)> TogliStrato(const Lavoro& lavoro, Interlocutore& voce) {
    return [lavoro, &voce](const RStrato& strato) {
        StradaInModifica strada;
        if (!strada.Apri(lavoro, "strati", voce)) return false;
        const auto righe = [&](const Tabella& tabella, const QStringList& campi) {
            std::vector<int> sue;
            for (int riga = 0; riga < tabella.Righe(); ++riga)
                if (std::ranges::any_of(campi, [&](const QString& campo) {
                        return tabella.Intero(riga, tabella.Campo(campo)) == strato.Codice;
                    }))
                    sue.push_back(riga);
            return sue;
        };
        std::optional<Tabella> elenco = LeggiTabella(lavoro.File(ArchivioCoppie));
        const std::vector<int> punti = righe(strada.Ora.Punti, {"STRATO"}),
                               coppie = elenco ? righe(*elenco, {"STRATO1", "STRATO2"}) : std::vector<int>();
        if (punti.empty() && coppie.empty()) return true;
        const QString domanda = Componi(
            Traduci("Con lo strato %s si eliminano i suoi punti nelle sezioni (%d) e le coppie di aree e "
                    "volumi che lo nominano (%d).\n\nNessun comando li riporta indietro. Continuare?"),
            {strato.Nome, int(punti.size()), int(coppie.size())});
        if (voce.Messaggio(domanda, SiNo | IconaAvviso | SecondoPredefinito) != RispostaSi) return false;
        strada.Ora.Punti.Elimina(punti);
        ModoSalva modo{.PerditeDette = true};
        if (!coppie.empty()) {
            elenco->Elimina(coppie);
            modo.File.push_back({lavoro.File(ArchivioCoppie), ByteTabella(*elenco)});
        }
        return strada.Salva(voce, modo);
    };
}
