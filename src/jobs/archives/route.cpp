#include "jobs/archives/route.h"

#include <algorithm>

#include "platform/numbers.h"

namespace {

template <CapoElemento ElementoPercorso::*Capo>
void AggiungiCapo(std::vector<CampoDi<ElementoPercorso>>& campi, const QString& nome) {
    campi.push_back({nome + "_POLIG", +[](ElementoPercorso& e) -> QString& { return (e.*Capo).Polig; }});
    campi.push_back({nome + "_PUNTO", +[](ElementoPercorso& e) -> QString& { return (e.*Capo).Punto; }});
    campi.push_back({nome + "_EST", +[](ElementoPercorso& e) -> double& { return (e.*Capo).Est; }});
    campi.push_back({nome + "_NORD", +[](ElementoPercorso& e) -> double& { return (e.*Capo).Nord; }});
    campi.push_back(
        {nome + "_QUOTA", +[](ElementoPercorso& e) -> std::optional<double>& { return (e.*Capo).Quota; }});
}

}  // namespace

const std::vector<CampoDi<ElementoPercorso>>& ElementoPercorso::Campi() {
    using E = ElementoPercorso;
    static const std::vector<CampoDi<E>> campi = [] {
        std::vector<CampoDi<E>> c = {
            {"TRATTO", &E::Tratto},     {"TIPO", &E::Tipo},         {"ALTIM", &E::Altim},
            {"SUBTIPO", &E::Sottotipo}, {"GENER", &E::Gener},       {"PROGRES", &E::Progres},
            {"PROG_TOT", &E::ProgTot},  {"PARZIALE", &E::Parziale}, {"VI_ANG", &E::ViAng},
            {"VF_ANG", &E::VfAng},      {"ORIENT", &E::Orient},     {"DIRVPREC", &E::DirPrec},
            {"DIRVSUCC", &E::DirSucc},  {"ALFA", &E::Alfa},         {"RAGGIO", &E::Raggio},
            {"TANGENTE", &E::Tangente}, {"VAL1", &E::Val1},         {"VAL2", &E::Val2},
            {"VAL3", &E::Val3},         {"VAL4", &E::Val4},         {"VAL5", &E::Val5},
            {"LIV", &E::Liv},           {"QPROG", &E::QProg},       {"DISLIV", &E::Disliv},
            {"PENDENZA", &E::Pendenza}, {"NOME_SEZ", &E::NomeSez},  {"COD_SEZ", &E::CodSez},
            {"NOTA", &E::Nota},         {"ORIGIN", &E::Origin},     {"SENSO", &E::Senso},
            {"SOPRAP", &E::Soprap},     {"PENDC", &E::PendC},       {"TPC", &E::Tpc},
            {"ALLARGC1", &E::AllargC1}, {"ALLARGC2", &E::AllargC2}, {"TAC", &E::Tac},
            {"ALLUM", &E::Allum},       {"ALLDIR", &E::Alldir},     {"ANCORAG", &E::Ancorag},
        };
        AggiungiCapo<&E::VI>(c, "VI");
        AggiungiCapo<&E::VF>(c, "VF");
        AggiungiCapo<&E::VC>(c, "VC");
        AggiungiCapo<&E::CC>(c, "CC");
        return c;
    }();
    return campi;
}

void OrdinaProfilo(Percorso& percorso) {
    const auto prima = [](const ElementoPercorso& a, const ElementoPercorso& b) {
        return a.Tratto != b.Tratto ? a.Tratto < b.Tratto : a.Progres < b.Progres;
    };
    // Mostly in order already; sorting would copy all the large records.
    if (!std::is_sorted(percorso.begin(), percorso.end(), prima))
        std::stable_sort(percorso.begin(), percorso.end(), prima);
}

void NomiSezioni::Conta(const ElementoPercorso& sezione) {
    ++Quante;
    Ultimo = std::max(Ultimo, LeggiIntero(sezione.NomeSez.trimmed()).value_or(0));
}

QString NomiSezioni::Nuovo() const {
    return QString::number(qint64(std::max(Ultimo, Quante)) + 1);
}

QString NuovoNomeSezione(const Percorso& percorso) {
    NomiSezioni nomi;
    for (const ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Sezione) nomi.Conta(e);
    return nomi.Nuovo();
}

int NuovoCodiceSezione(const Percorso& percorso, const std::vector<int>& usati) {
    std::vector<bool> presi(percorso.size() + usati.size() + 2);  // one of these is free
    const auto prendi = [&presi](int codice) {
        if (codice > 0 && size_t(codice) < presi.size()) presi[codice] = true;
    };
    for (const ElementoPercorso& e : percorso) prendi(e.CodSez);
    for (const int codice : usati) prendi(codice);
    return int(std::find(presi.begin() + 1, presi.end(), false) - presi.begin());
}
