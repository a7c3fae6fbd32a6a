#include "design/templates/design_project.h"

#include "design/sections/section_points.h"
#include "design/templates/cross_slope.h"
#include "design/templates/height_conditions.h"
#include "design/templates/reclamation.h"
#include "jobs/measured_layers.h"
#include "platform/parallel.h"

static bool CostruitoOBonifica(const RPSez& p) {
    return p.Autore() == AutorePunto::Progetto;
}
static bool Calcolato(const RPSez& p) {
    return p.Autore() == AutorePunto::Calcolato;
}
// By the user, or imported. The axis is always made anew.
static bool Scritto(const RPSez& p) {
    return p.Strato == StratoProgetto && !p.SullAsse() && !CostruitoOBonifica(p) && !Calcolato(p);
}

PuntiSezione SenzaProgetto(const PuntiSezione& punti) {
    std::set<int> suoi;  // layers
    for (const RPSez& p : punti)
        if (CostruitoOBonifica(p)) suoi.insert(p.Strato);
    PuntiSezione altri;
    for (const RPSez& p : punti) {
        // What was computed between the layers goes with the points that it was computed from.
        if (!CostruitoOBonifica(p) && !(Calcolato(p) && suoi.contains(p.Strato))) altri.push_back(p);
    }
    return altri;
}

PiattaformaDi PiattaformeAssegnate(const Progetto& progetto, CercaElementi& elementi) {
    return [&](const ElementoPercorso& sezione) {
        const auto assegnazione = progetto.find(sezione.CodSez);
        if (assegnazione == progetto.end()) return PuntiSezione();
        const std::optional<PezzoSezione> sua = elementi.Pezzi(assegnazione->second).Piattaforma;
        return sua ? sua->Punti : PuntiSezione();
    };
}

const RPSez& QuoteProgetto::DellaStrada(const RSez& sezione) const {
    std::vector<const RPSez*> sullAsse;
    for (const RPSez& p : sezione.Punti)
        if (SullAsseProgetto(p) && CostruitoOBonifica(p)) sullAsse.push_back(&p);
    if (!Piattaforma || sullAsse.size() == 1) return *sullAsse.front();
    // The elements of the left side stand before it, those of the right side behind.
    const Larghezze larga = LarghezzePiattaforma(Piattaforma(sezione.Testa));
    const bool aSinistra = larga.Sinistra > 0, aDestra = larga.Destra > 0;
    return *(aSinistra == aDestra ? sullAsse[sullAsse.size() / 2]
             : aDestra            ? sullAsse.back()
                                  : sullAsse.front());
}

std::optional<double> QuoteProgetto::In(const RSez& sezione) {
    const int tratto = sezione.Testa.Tratto;
    const std::optional<double> linea =
        Livellette.try_emplace(tratto, Strada, tratto).first->second.QuotaDi(sezione.Testa);
    auto asse = std::ranges::find_if(sezione.Punti,
                                     [](const RPSez& p) { return SullAsseProgetto(p) && !Calcolato(p); });
    // What was computed between the layers may lie on a wall below the road.
    if (asse == sezione.Punti.end()) asse = std::ranges::find_if(sezione.Punti, SullAsseProgetto);
    if (asse == sezione.Punti.end() || !asse->Quota) return linea ? linea : sezione.Testa.QProg;
    // Former projections have put the grade line there too.
    if (const AutorePunto autore = asse->Autore();
        !CostruitoOBonifica(*asse) && autore != AutorePunto::Livelletta && autore != AutorePunto::Proiettato)
        return asse->Quota;
    if (linea || !CostruitoOBonifica(*asse)) return linea ? linea : *asse->Quota - asse->QRel;
    const RPSez& sua = DellaStrada(sezione);
    return *sua.Quota - sua.QRel;
}

std::vector<RRegione> SostituisciProgetto(RSez& sezione, const PezziSezione& pezzi, double quotaAsse,
                                          const ListaStrati& strati) {
    PuntiSezione punti = SenzaProgetto(sezione.Punti);
    // Also what was computed while the axis was all that there was of the design.
    std::erase_if(punti, [](const RPSez& p) { return p.Strato == StratoProgetto && !Scritto(p); });
    SezioneProgetto progetto = CostruisciSezioneProgetto(pezzi, quotaAsse, strati, &sezione.Testa, punti);
    punti.insert(punti.end(), progetto.Punti.begin(), progetto.Punti.end());
    sezione.Punti = std::move(punti);
    return std::move(progetto.Regioni);
}

EsitoProgetto CostruisciProgetto(ListaSezioni& sezioni, const Percorso& percorso, const Progetto& progetto,
                                 const ArchivioElementi& archivio, const ListaStrati& strati,
                                 const OpzioniSezioni& opzioni) {
    EsitoProgetto esito;
    CercaElementi elementi(archivio, strati);
    QuoteProgetto quote(percorso, PiattaformeAssegnate(progetto, elementi));
    struct Lavorata {
        RSez* Sezione;
        const Assegnazione* Assegnata;
        PezziSezione Pezzi;
        double QuotaAsse;
        bool Adatta = true, Sospesa = false, ConRilievo = false;
    };
    std::vector<Lavorata> lavorate;
    for (RSez& sezione : sezioni) {
        const auto assegnazione = progetto.find(sezione.Testa.CodSez);
        if (assegnazione == progetto.end()) continue;
        if (elementi.Manca(assegnazione->second) && std::ranges::any_of(sezione.Punti, CostruitoOBonifica)) {
            esito.Tenute.insert(sezione.Testa.CodSez);
            continue;
        }
        if (const std::optional<double> quota = quote.In(sezione))
            lavorate.push_back(
                {&sezione, &assegnazione->second, elementi.Pezzi(assegnazione->second), *quota});
        else
            esito.SenzaQuota.insert(sezione.Testa.CodSez);
        if (!assegnazione->second.SenzaElementi() && std::ranges::any_of(sezione.Punti, Scritto))
            esito.Doppie.insert(sezione.Testa.CodSez);
        for (const VoceBonifica& voce : assegnazione->second.Bonifiche)
            if (const QString difetto = DifettoBonifica(voce, strati); !difetto.isEmpty())
                esito.Bonifiche += difetto;
    }
    PerTutti(int(lavorate.size()), [&](int i) {
        Lavorata& l = lavorate[i];
        SostituisciProgetto(*l.Sezione, l.Pezzi, l.QuotaAsse, strati);
        l.Adatta =
            CondizioniValgono(*l.Assegnata, l.Pezzi, l.QuotaAsse, l.Sezione->Testa, l.Sezione->Punti, strati);
        const std::array<bool, 2> sospese = ScarpateSospese(l.Pezzi, l.Sezione->Punti, strati, opzioni);
        l.Sospesa = sospese[0] || sospese[1];
        const std::set<int> misurati = StratiMisurati(SenzaProgetto(l.Sezione->Punti), strati);
        l.ConRilievo = std::ranges::any_of(l.Sezione->Punti, [&](const RPSez& p) {
            return p.Strato != StratoTerreno && misurati.contains(p.Strato) && CostruitoNonBonifica(p);
        });
    });
    for (const Lavorata& l : lavorate) {
        if (!l.Adatta) esito.Inadatte.insert(l.Sezione->Testa.CodSez);
        if (l.Sospesa) esito.Sospese.insert(l.Sezione->Testa.CodSez);
        if (l.ConRilievo) esito.ConRilievo.insert(l.Sezione->Testa.CodSez);
    }
    esito.Mancanti = elementi.Mancanti(), esito.SenzaStrato = elementi.SenzaStrato();
    esito.SenzaAltezza = elementi.SenzaAltezza();
    esito.Bonifiche.removeDuplicates();
    return esito;
}

std::vector<RCiglio> CalcolaCurveProgetto(Percorso& percorso, ListaSezioni& sezioni,
                                          const Specifiche& specifiche, const Progetto& progetto,
                                          const ArchivioElementi& archivio, const ListaStrati& strati) {
    CercaElementi elementi(archivio, strati);
    const std::vector<RCiglio> cigli =
        CalcolaPendenzeAllargamenti(percorso, specifiche, PiattaformeAssegnate(progetto, elementi));
    RileggiTestate(sezioni, percorso);
    return cigli;
}
