#include "jobs/measured_layers.h"

namespace {

// What the points of a layer tell about it, in one section.
class Indizi {
 public:
    void Aggiungi(const RPSez& p) {
        Fatti |= p.Origin == CopiatoComeFatto;
        DelProgetto |= p.Proiezione != 0 || SegueIlProgetto(p);
        Propri |= p.Autore() != AutorePunto::Calcolato && p.Autore() != AutorePunto::Progetto;
    }
    bool Misurato() const { return Fatti || (Propri && !DelProgetto); }

 private:
    bool Fatti = false, Propri = false, DelProgetto = false;
};

std::set<int> Rilevabili(const ListaStrati& strati) {
    std::set<int> codici;
    for (const RStrato& s : strati)
        if (DaRilievo(s)) codici.insert(s.Codice);
    return codici;
}

}  // namespace

bool CostruitoNonBonifica(const RPSez& p) {
    return p.Autore() == AutorePunto::Progetto && !DiBonifica(p);
}

bool SegueIlProgetto(const RPSez& p) {
    return CostruitoNonBonifica(p) || (p.Origin == CopiatoDalProgetto && !DiBonifica(p));
}

bool DaRilievo(const RStrato& s) {
    return s.Codice != StratoTerreno && s.Codice != StratoProgetto &&
           (s.Tipo == TipoAttuale || s.Tipo == TipoDaOrdinare || s.Tipo == TipoDaNonOrdinare);
}

std::set<int> StratiMisurati(const PuntiSezione& punti, const ListaStrati& strati) {
    std::set<int> misurati{StratoTerreno};
    for (const RStrato& s : strati) {
        if (!DaRilievo(s)) continue;
        Indizi indizi;
        for (const RPSez& p : punti)
            if (p.Strato == s.Codice) indizi.Aggiungi(p);
        if (indizi.Misurato()) misurati.insert(s.Codice);
    }
    return misurati;
}

PuntiMisurati::PuntiMisurati(const PuntiSezione& punti, const ListaStrati& strati) {
    const std::set<int> rilevabili = Rilevabili(strati);
    std::map<std::pair<int, int>, Indizi> indizi;  // by section and layer
    for (const RPSez& p : punti)
        if (rilevabili.contains(p.Strato)) indizi[{p.Sezione, p.Strato}].Aggiungi(p);
    for (const auto& [dove, suoi] : indizi)
        if (suoi.Misurato()) Strati[dove.first].insert(dove.second);
}

bool PuntiMisurati::operator()(const RPSez& p) const {
    if (p.Strato == StratoTerreno) return true;
    const auto suoi = Strati.find(p.Sezione);
    return suoi != Strati.end() && suoi->second.contains(p.Strato) && p.Autore() != AutorePunto::Progetto;
}
