#include "design/templates/reclamation.h"

#include "design/sections/processing.h"
#include "platform/text.h"
#include "platform/translate.h"

const std::vector<TipoBonifica> TipiBonifica = {{"C1", TESTO("Scotico")},
                                                {"C2", TESTO("Bonifica semplice")},
                                                {"C3", TESTO("Bonifica a gradoni (per numero)")},
                                                {"C5", TESTO("Bonifica a gradoni (per dislivello)")}};

namespace {

// From left to right. Upright pieces stand between two points at one distance.
using Linea = std::vector<Punto>;

struct Larghezza {
    double Da, Fino;
};

// What lies between two distances. Of a wall at its ends only the inner end counts.
Linea Fra(const Linea& linea, double da, double fino) {
    Linea parte;
    for (size_t i = 1; i < linea.size(); ++i) {
        const Punto a = linea[i - 1], b = linea[i];
        if (b.Est < da + StessoPosto || a.Est > fino - StessoPosto) continue;
        const auto in = [&](double x) {
            return Punto{x, std::lerp(a.Nord, b.Nord, (x - a.Est) / (b.Est - a.Est))};
        };
        if (parte.empty()) parte.push_back(a.Est < da ? in(da) : a);
        parte.push_back(b.Est > fino ? in(fino) : b);
    }
    if (parte.empty()) return parte;
    if (parte.front().Est < da + StessoPosto) parte.front().Est = da;
    if (parte.back().Est > fino - StessoPosto) parte.back().Est = fino;
    return parte;
}

// As many level steps of one width, each as deep as its lowest ground asks for.
Linea Gradoni(const Linea& terreno, double franco, int numero) {
    const double inizio = terreno.front().Est, larghezza = terreno.back().Est - inizio;
    Linea fondo;
    for (int i = 0; i < numero; ++i) {
        Linea gradone = Fra(terreno, inizio + larghezza * i / numero, inizio + larghezza * (i + 1) / numero);
        double minima = std::numeric_limits<double>::infinity();
        for (const Punto p : gradone) minima = std::min(minima, p.Nord);
        for (const Punto p : gradone) fondo.push_back({p.Est, minima - franco});
    }
    return fondo;
}

// Level steps of one height: a new one begins where the bottom would come nearer to the ground than the
// least depth, or further from it than the greatest.
Linea GradoniPerDislivello(const Linea& terreno, double minimo, double massimo) {
    const double altezza = massimo - minimo, sotto = minimo + altezza / 2;
    double livello = terreno.front().Nord;  // of the ground that the step is made for
    Linea fondo{{terreno.front().Est, livello - sotto}};
    const auto passa = [&](double distanza, double nuovo) {
        fondo.push_back({distanza, livello - sotto});
        livello = nuovo;
        fondo.push_back({distanza, livello - sotto});
    };
    for (size_t i = 1; i < terreno.size(); ++i) {
        const Punto a = terreno[i - 1], b = terreno[i];
        if (std::abs(a.Est - b.Est) < StessoPosto && std::abs(b.Nord - livello) > altezza * 1.5)
            passa(b.Est, b.Nord);
        while (std::abs(b.Nord - livello) > altezza / 2 + Tolleranza) {
            const double passo = std::copysign(altezza, b.Nord - livello),
                         dove = (livello + passo / 2 - a.Nord) / (b.Nord - a.Nord);
            passa(std::lerp(a.Est, b.Est, std::clamp(dove, 0.0, 1.0)), livello + passo);
        }
    }
    fondo.push_back({terreno.back().Est, livello - sotto});
    return fondo;
}

Linea Contorno(const VoceBonifica& voce, const Linea& terreno) {
    Linea contorno{terreno.front()}, fondo;
    if (voce.Tipo == "C1") {
        for (const Punto p : terreno) fondo.push_back({p.Est, p.Nord - voce.Franco});
    } else if (voce.Tipo == "C5") {
        fondo = GradoniPerDislivello(terreno, voce.Franco, voce.Gradoni);
    } else {
        fondo =
            Gradoni(terreno, voce.Franco, voce.Tipo == "C3" ? int(std::clamp(voce.Gradoni, 1.0, 1000.0)) : 1);
    }
    fondo.push_back(terreno.back());
    for (const Punto p : fondo)
        if (Lunghezza(p - contorno.back()) > Tolleranza) contorno.push_back(p);
    return contorno;
}

// The lower of two lines of one width.
Linea PiuBassa(const Linea& a, const Linea& b) {
    std::vector<double> distanze;
    for (const Linea* linea : {&a, &b})
        for (const Punto p : *linea) distanze.push_back(p.Est);
    std::sort(distanze.begin(), distanze.end());
    distanze.erase(std::unique(distanze.begin(), distanze.end(), StessaDistanza), distanze.end());

    Linea bassa{a.front()};
    const auto aggiungi = [&bassa](Punto p) {
        if (Lunghezza(p - bassa.back()) > Tolleranza) bassa.push_back(p);
    };
    for (size_t i = 1; i < distanze.size(); ++i) {
        const Linea pa = Fra(a, distanze[i - 1], distanze[i]), pb = Fra(b, distanze[i - 1], distanze[i]);
        if (pa.empty() || pb.empty()) continue;
        const double sx = pa.front().Nord - pb.front().Nord, dx = pa.back().Nord - pb.back().Nord;
        aggiungi(sx < 0 ? pa.front() : pb.front());
        if (sx * dx < 0) aggiungi(pa.front() + (pa.back() - pa.front()) * (sx / (sx - dx)));
        aggiungi(dx < 0 ? pa.back() : pb.back());
    }
    aggiungi(a.back());
    return bassa;
}

// Beside its own width it follows the ground.
Linea ConTerreno(const Linea& contorno, const Linea& terreno, double da, double fino) {
    Linea largo = Fra(terreno, da, contorno.front().Est);
    const Linea resto = Fra(terreno, contorno.back().Est, fino);
    largo.insert(largo.end(), contorno.begin(), contorno.end());
    largo.insert(largo.end(), resto.begin(), resto.end());
    return largo;
}

void AggiungiPunti(PuntiSezione& punti, int strato, const Linea& contorno) {
    for (size_t i = 0; i < contorno.size(); ++i) {
        const auto accanto = [&](size_t j) {
            return j < contorno.size() && StessaDistanza(contorno[i].Est, contorno[j].Est);
        };
        RPSez& p = punti.emplace_back();
        p.Strato = strato, p.Origin = DelProgetto, p.DAsse = contorno[i].Est, p.Quota = contorno[i].Nord;
        p.Nota = (accanto(i - 1) || accanto(i + 1) ? NotaEstremoBonifica : NotaBonifica).toString();
    }
}

}  // namespace

QString DifettoBonifica(const VoceBonifica& voce, const ListaStrati& strati) {
    if (std::none_of(TipiBonifica.begin(), TipiBonifica.end(),
                     [&](const TipoBonifica& t) { return voce.Tipo == t.Codice; }))
        return Componi(Traduci("Tipo di bonifica sconosciuto: %s"), {voce.Tipo});
    if (voce.Strato <= StratoProgetto || IndiceStrato(strati, voce.Strato) < 0)
        return Traduci("La bonifica non ha uno strato suo fra gli strati del lavoro");
    if (voce.Franco < 0) return Traduci("Il franco non può essere negativo");
    if (voce.Tipo == "C1" && voce.Franco < 0.001)
        return Traduci("Con franco 0 lo scotico non toglie terreno");
    if (voce.Tipo == "C5" && voce.Gradoni < voce.Franco + 0.001)
        return Traduci("Il franco massimo deve essere maggiore del franco minimo");
    return {};
}

PuntiSezione PuntiBonifica(const std::vector<VoceBonifica>& voci, PuntiSezione sezione,
                           const Segmento& piattaforma, const ListaStrati& strati) {
    // The design ends where its slopes meet the ground.
    std::erase_if(sezione,
                  [](const RPSez& p) { return p.Strato != StratoTerreno && p.Strato != StratoProgetto; });
    ElaboraSezione(sezione, strati, {.Intersezioni = OpzioniSezioni::Mai, .Proiezioni = OpzioniSezioni::Mai});
    Linea terreno = LineaStrato(sezione, StratoTerreno);
    const Linea progetto = LineaStrato(sezione, StratoProgetto);
    if (terreno.empty() || progetto.empty()) return {};
    const auto [primo, ultimo] = std::ranges::minmax(progetto, {}, &Punto::Est);
    const Larghezza tutto{primo.Est, ultimo.Est};
    Larghezza solo{piattaforma.P1.Est, piattaforma.P2.Est};
    for (const RPSez& p : sezione) {
        if (p.CColleg.compare("BSX", Qt::CaseInsensitive) == 0) solo.Da = p.DAsse;
        if (p.CColleg.compare("BDX", Qt::CaseInsensitive) == 0) solo.Fino = p.DAsse;
    }

    const auto larghezza = [&](const VoceBonifica& voce) {
        const Larghezza& l = voce.SoloPiattaforma ? solo : tutto;
        return Larghezza{l.Da - voce.Sinistra, l.Fino + voce.Destra};
    };
    Larghezza massima{terreno.front().Est, terreno.back().Est};
    for (const VoceBonifica& voce : voci) {
        const auto [da, fino] = larghezza(voce);
        massima = {std::min(massima.Da, da), std::max(massima.Fino, fino)};
    }
    const auto estremo = [&](double distanza) {
        return Punto{distanza, *QuotaStratoADistanza(sezione, StratoTerreno, distanza)};
    };
    if (massima.Da < terreno.front().Est) terreno.insert(terreno.begin(), estremo(massima.Da));
    if (massima.Fino > terreno.back().Est) terreno.push_back(estremo(massima.Fino));

    std::map<int, Linea> contorni;  // by layer
    for (const VoceBonifica& voce : voci) {
        const auto [da, fino] = larghezza(voce);
        const Linea sopra = Fra(terreno, da, fino);
        if (sopra.empty() || !DifettoBonifica(voce, strati).isEmpty()) continue;
        Linea nuovo = Contorno(voce, sopra);
        Linea& contorno = contorni[voce.Strato];
        if (!contorno.empty()) {
            const double inizio = std::min(da, contorno.front().Est),
                         fine = std::max(fino, contorno.back().Est);
            nuovo = PiuBassa(ConTerreno(contorno, terreno, inizio, fine),
                             ConTerreno(nuovo, terreno, inizio, fine));
        }
        contorno = std::move(nuovo);
    }

    PuntiSezione punti;
    for (const auto& [strato, contorno] : contorni) AggiungiPunti(punti, strato, contorno);
    return punti;
}
