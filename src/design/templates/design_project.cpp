#include "design/templates/design_project.h"

#include <set>

#include "design/sections/section_points.h"
#include "design/templates/reclamation.h"
#include "platform/parallel.h"

static bool DelProgetto(const RPSez& p) {
    return p.Origin.trimmed().compare("AA", Qt::CaseInsensitive) == 0;
}

PuntiSezione SenzaProgetto(const PuntiSezione& punti) {
    std::set<int> suoi;  // layers
    for (const RPSez& p : punti)
        if (DelProgetto(p)) suoi.insert(p.Strato);
    PuntiSezione altri;
    for (const RPSez& p : punti) {
        // What was computed between the layers goes with the points that it was computed from.
        const bool calcolato = p.Origin.startsWith('C', Qt::CaseInsensitive) && suoi.contains(p.Strato);
        if (!DelProgetto(p) && !calcolato) altri.push_back(p);
    }
    return altri;
}

std::optional<double> QuotaAsseProgetto(const RSez& sezione, const Livelletta& livelletta) {
    const std::optional<double> linea = livelletta.QuotaIn(sezione.Testa.Progres);
    const auto asse = std::find_if(sezione.Punti.begin(), sezione.Punti.end(),
                                   [](const RPSez& p) { return p.Strato == StratoProgetto && p.SullAsse(); });
    if (asse == sezione.Punti.end() || !asse->Quota) return linea ? linea : sezione.Testa.QProg;
    if (!DelProgetto(*asse) && asse->Origin != DellaLivelletta) return asse->Quota;
    return linea ? linea : *asse->Quota - asse->QRel;
}

std::vector<RRegione> SostituisciProgetto(RSez& sezione, const PezziSezione& pezzi, double quotaAsse,
                                          const ListaStrati& strati) {
    PuntiSezione punti = SenzaProgetto(sezione.Punti);
    // The axis is made anew, and what was computed while it was all that there was of the design.
    std::erase_if(punti, [](const RPSez& p) {
        return p.Strato == StratoProgetto && (p.SullAsse() || p.Origin.startsWith('C', Qt::CaseInsensitive));
    });
    const SezioneProgetto progetto =
        CostruisciSezioneProgetto(pezzi, quotaAsse, strati, &sezione.Testa, punti);
    punti.insert(punti.end(), progetto.Punti.begin(), progetto.Punti.end());
    sezione.Punti = std::move(punti);
    return progetto.Regioni;
}

EsitoProgetto CostruisciProgetto(ListaSezioni& sezioni, const Percorso& percorso, const Progetto& progetto,
                                 const ArchivioElementi& archivio, const ListaStrati& strati) {
    EsitoProgetto esito;
    CercaElementi elementi(archivio, strati);
    std::map<int, Livelletta> livellette;  // by stretch
    struct Lavorata {
        RSez* Sezione;
        PezziSezione Pezzi;
        double QuotaAsse;
    };
    std::vector<Lavorata> lavorate;
    for (RSez& sezione : sezioni) {
        const auto assegnazione = progetto.find(sezione.Testa.CodSez);
        if (assegnazione == progetto.end()) continue;
        const int tratto = sezione.Testa.Tratto;
        const Livelletta& livelletta = livellette.try_emplace(tratto, percorso, tratto).first->second;
        if (const std::optional<double> quota = QuotaAsseProgetto(sezione, livelletta))
            lavorate.push_back({&sezione, elementi.Pezzi(assegnazione->second), *quota});
        else
            esito.SenzaQuota += sezione.Testa.NomeSez;
        for (const VoceBonifica& voce : assegnazione->second.Bonifiche)
            if (const QString difetto = DifettoBonifica(voce, strati); !difetto.isEmpty())
                esito.Bonifiche += difetto;
    }
    PerTutti(int(lavorate.size()), [&](int i) {
        SostituisciProgetto(*lavorate[i].Sezione, lavorate[i].Pezzi, lavorate[i].QuotaAsse, strati);
    });
    esito.Mancanti = elementi.Mancanti();
    esito.Bonifiche.removeDuplicates();
    return esito;
}

std::vector<RCiglio> CalcolaCurveProgetto(Percorso& percorso, ListaSezioni& sezioni,
                                          const Specifiche& specifiche, const Progetto& progetto,
                                          const ArchivioElementi& archivio, const ListaStrati& strati) {
    CercaElementi elementi(archivio, strati);
    const auto piattaforma = [&](const ElementoPercorso& sezione) -> PuntiSezione {
        const auto assegnazione = progetto.find(sezione.CodSez);
        if (assegnazione == progetto.end()) return {};
        const std::optional<PezzoSezione> sua = elementi.Pezzi(assegnazione->second).Piattaforma;
        return sua ? sua->Punti : PuntiSezione();
    };
    const std::vector<RCiglio> cigli = CalcolaPendenzeAllargamenti(percorso, specifiche, piattaforma);
    std::map<int, const ElementoPercorso*> teste;
    for (const ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Sezione) teste[e.CodSez] = &e;
    for (RSez& sezione : sezioni)
        if (const auto testa = teste.find(sezione.Testa.CodSez); testa != teste.end())
            sezione.Testa = *testa->second;
    return cigli;
}
