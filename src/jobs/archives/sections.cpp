#include "jobs/archives/sections.h"

#include <unordered_map>
#include <unordered_set>

const std::vector<CampoDi<RPSez>>& RPSez::Campi() {
    using P = RPSez;
    static const std::vector<CampoDi<P>> campi = {
        {"SEZIONE", &P::Sezione},   {"TRATTO", &P::Tratto}, {"STRATO", &P::Strato},
        {"PROIEZ", &P::Proiezione}, {"PUNTO", &P::Punto},   {"PICCH", &P::Picchetto},
        {"NOTA", &P::Nota},         {"ORIGIN", &P::Origin}, {"BLOCCO", &P::Blocco},
        {"CCOLLEG", &P::CColleg},   {"EST", &P::Est},       {"NORD", &P::Nord},
        {"D_ASSE", &P::DAsse},      {"D_PARZ", &P::DParz},  {"QUOTA", &P::Quota},
        {"Q_REL", &P::QRel},
    };
    return campi;
}

AutorePunto AutoreDi(QStringView origine) {
    static const std::pair<const char*, AutorePunto> autori[] = {
        {DellaLivelletta, AutorePunto::Livelletta},      {DelProgetto, AutorePunto::Progetto},
        {InterpolatoSullAsse, AutorePunto::Interpolato}, {TerrenoProiettato, AutorePunto::Proiettato},
        {CalcolatoFraStrati, AutorePunto::Calcolato},
    };
    origine = origine.trimmed();
    if (origine.size() == 2)
        for (const auto& [segno, autore] : autori)
            if (origine.compare(QLatin1String(segno), Qt::CaseInsensitive) == 0) return autore;
    return AutorePunto::Utente;
}

ListaSezioni CaricaSezioni(const Percorso& percorso, PuntiSezione punti) {
    ListaSezioni sezioni;
    std::unordered_map<int, size_t> posti;  // by code
    for (const ElementoPercorso& e : percorso) {
        if (e.Tipo != Elemento::Sezione) continue;
        posti.emplace(e.CodSez, sezioni.size());
        sezioni.push_back({e, {}});
    }
    for (RPSez& punto : punti)
        if (const auto posto = posti.find(punto.Sezione); posto != posti.end())
            sezioni[posto->second].Punti.push_back(std::move(punto));
    return sezioni;
}

ListaSezioni CaricaSezioni(const Percorso& percorso, const Tabella& punti) {
    return CaricaSezioni(percorso, LeggiRecord<RPSez>(punti));
}

void RileggiTestate(ListaSezioni& sezioni, const Percorso& percorso) {
    std::unordered_map<int, const ElementoPercorso*> testate;  // by code
    for (const ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Sezione) testate[e.CodSez] = &e;
    for (RSez& sezione : sezioni)
        if (const auto testata = testate.find(sezione.Testa.CodSez); testata != testate.end())
            sezione.Testa = *testata->second;
}

void MettiPuntiSezioni(PuntiSezione& punti, const ListaSezioni& sezioni) {
    std::vector<int> codici;
    for (const RSez& sezione : sezioni) codici.push_back(sezione.Testa.CodSez);
    TogliPuntiSezioni(punti, codici);
    for (const RSez& sezione : sezioni)
        for (const RPSez& punto : sezione.Punti) {
            punti.push_back(punto);
            punti.back().Sezione = sezione.Testa.CodSez, punti.back().Tratto = sezione.Testa.Tratto;
        }
}

void TogliPuntiSezioni(PuntiSezione& punti, const std::vector<int>& codici) {
    const std::unordered_set<int> tolte(codici.begin(), codici.end());
    std::erase_if(punti, [&](const RPSez& p) { return tolte.contains(p.Sezione); });
}

void TogliPuntiSezioni(Tabella& tabella, const std::vector<int>& codici) {
    PuntiSezione punti = LeggiRecord<RPSez>(tabella);
    TogliPuntiSezioni(punti, codici);
    if (int(punti.size()) < tabella.Righe()) RiscriviRecord(tabella, punti);
}

void AggiungiPunti(PuntiSezione& punti, const PuntiSezione& nuovi) {
    for (const RPSez& p : nuovi) {
        punti.push_back(p);
        punti.back().Origine = {};
    }
}

ListaSezioni DaAltraLettura(ListaSezioni sezioni) {
    for (RSez& sezione : sezioni)
        for (RPSez& p : sezione.Punti) p.Origine = {};
    return sezioni;
}
