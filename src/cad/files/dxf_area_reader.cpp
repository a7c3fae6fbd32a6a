#include "cad/entities/hatch_lines.h"
#include "cad/files/dxf_entities.h"
#include "cad/files/dxf_own_data.h"

// Areas and filled faces, put together again from what other programs see of them. What these have changed
// since counts: a fill that no longer matches its border is a hatch of its own.

namespace {

using Genere = PezzoArea::Genere;

std::vector<Lato> LatiDi(const InfoEntita& polilinea) {
    std::vector<Lato> lati;
    const std::vector<Vertice>& vertici = polilinea.Vertici();
    for (size_t i = 0; i + 1 < vertici.size(); ++i)
        lati.push_back({vertici[i], vertici[i + 1], vertici[i].Colore});
    return lati;
}

void DiventaArea(InfoEntita& polilinea) {
    std::vector<Lato> lati = LatiDi(polilinea);
    polilinea.Tipo = 'R', polilinea.Chiusa = false;
    polilinea.ModificaParti().Lati = std::move(lati);
    polilinea.ModificaParti().Vertici.clear();
}

// A further piece of the border, or of the last one within it.
void Aggiungi(InfoEntita& area, const InfoEntita& polilinea, Genere genere) {
    PartiEntita& parti = area.ModificaParti();
    if (genere == Genere::BordoInterno)
        parti.BordiInterni.push_back({{}, polilinea.TipoLinea, polilinea.Colore});
    std::vector<Lato>& lati = parti.BordiInterni.empty() ? parti.Lati : parti.BordiInterni.back().Lati;
    for (const Lato& lato : LatiDi(polilinea)) lati.push_back(lato);
}

bool StessoContorno(const PartiEntita& a, const PartiEntita& b) {
    const std::vector<Anello> primi = ContorniRiempimento(a), altri = ContorniRiempimento(b);
    const auto stesso = [](const Anello& x, const Anello& y) {
        return std::equal(x.begin(), x.end(), y.begin(), y.end(),
                          [](Punto p, Punto q) { return Distanza2D(p, q) < 1e-6; });
    };
    return std::equal(primi.begin(), primi.end(), altri.begin(), altri.end(), stesso);
}

bool Riempi(InfoEntita& e, const InfoEntita& campitura) {
    if ((e.Tipo != 'R' && e.Tipo != 'F') || campitura.Layer != e.Layer ||
        !StessoContorno(e.Parti(), campitura.Parti()))
        return false;
    const PartiEntita& da = campitura.Parti();
    PartiEntita& parti = e.ModificaParti();
    parti.Tratteggio = da.Tratteggio, parti.ColoreRiempimento = campitura.Colore;
    parti.ScalaTratteggio = da.ScalaTratteggio, parti.AngoloTratteggio = da.AngoloTratteggio;
    parti.OrigineTratteggio = da.OrigineTratteggio;
    return true;
}

}  // namespace

std::optional<Genere> GenerePezzo(const GruppiDxf& g) {
    constexpr std::pair<const char*, Genere> Generi[] = {{ProprioDxf::Riempimento, Genere::Riempimento},
                                                         {ProprioDxf::Area, Genere::Bordo},
                                                         {ProprioDxf::BordoInterno, Genere::BordoInterno},
                                                         {ProprioDxf::Lati, Genere::Lati}};
    for (const auto& [chiave, genere] : Generi)
        if (g.Proprio(chiave)) return genere;
    return std::nullopt;
}

void RicomponiAree(std::vector<InfoEntita>& lista, const std::vector<PezzoArea>& pezzi) {
    if (pezzi.empty()) return;
    std::vector<bool> inAltre(lista.size());
    size_t area = lista.size(),
           precedente = area;  // the one to which the piece before belongs; where it stood
    for (const auto& [genere, posto] : pezzi) {
        const bool continua = area < lista.size() && posto == precedente + 1;
        precedente = posto;
        if (genere == Genere::Bordo) {
            DiventaArea(lista[area = posto]);
        } else if (genere == Genere::Riempimento || !continua) {
            area = lista.size();
        } else {
            Aggiungi(lista[area], lista[posto], genere);
            inAltre[posto] = true;
        }
    }
    for (const auto& [genere, posto] : pezzi)
        if (genere == Genere::Riempimento && posto + 1 < lista.size())
            inAltre[posto] = Riempi(lista[posto + 1], lista[posto]);

    size_t scritte = 0;
    for (size_t i = 0; i < lista.size(); ++i)
        if (!inAltre[i]) std::swap(lista[scritte++], lista[i]);
    lista.resize(scritte);
}
