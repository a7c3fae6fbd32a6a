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

ListaSezioni CaricaSezioni(const Percorso& percorso, const Tabella& punti) {
    ListaSezioni sezioni;
    std::unordered_map<int, size_t> posti;  // by code
    for (const ElementoPercorso& e : percorso) {
        if (e.Tipo != Elemento::Sezione) continue;
        posti.emplace(e.CodSez, sezioni.size());
        sezioni.push_back({e, {}});
    }
    for (RPSez& punto : LeggiRecord<RPSez>(punti))
        if (const auto posto = posti.find(punto.Sezione); posto != posti.end())
            sezioni[posto->second].Punti.push_back(std::move(punto));
    return sezioni;
}

void RileggiTestate(ListaSezioni& sezioni, const Percorso& percorso) {
    std::unordered_map<int, const ElementoPercorso*> testate;  // by code
    for (const ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Sezione) testate[e.CodSez] = &e;
    for (RSez& sezione : sezioni)
        if (const auto testata = testate.find(sezione.Testa.CodSez); testata != testate.end())
            sezione.Testa = *testata->second;
}

bool SalvaPuntiSezioni(Tabella& punti, const ListaSezioni& sezioni) {
    std::vector<int> codici;
    for (const RSez& sezione : sezioni) codici.push_back(sezione.Testa.CodSez);
    TogliPuntiSezioni(punti, codici);
    const Legame<RPSez> legame(punti);
    bool entra = true;
    for (const RSez& sezione : sezioni)
        for (RPSez punto : sezione.Punti) {
            punto.Sezione = sezione.Testa.CodSez, punto.Tratto = sezione.Testa.Tratto;
            entra &= legame.Scrivi(punti, punti.Aggiungi(), punto);
        }
    return entra;
}

void TogliPuntiSezioni(Tabella& sezioni, const std::vector<int>& codici) {
    const std::unordered_set<int> tolte(codici.begin(), codici.end());
    const int campo = sezioni.Campo(u"SEZIONE");
    std::vector<int> righe;
    for (int riga = 0; campo >= 0 && riga < sezioni.Righe(); ++riga)
        if (tolte.contains(sezioni.Intero(riga, campo))) righe.push_back(riga);
    if (!righe.empty()) sezioni.Elimina(righe);
}
