#include "cad/edit/chain.h"

#include "cad/geometry/angles.h"
#include "cad/geometry/box_tree.h"
#include "cad/geometry/curves.h"
#include "cad/geometry/ellipses.h"

namespace {

constexpr double GiroIntero = 2 * PiGreco;

// With the arc or ellipse of a piece that is no segment.
template <class F>
auto SuCurva(const Pezzo& pezzo, F f) {
    if (const auto* arco = std::get_if<PezzoArco>(&pezzo)) return f(static_cast<const Arco&>(*arco));
    return f(static_cast<const Ellisse&>(std::get<PezzoEllisse>(pezzo)));
}

double Angolo(Punto p, const Arco& arco) {
    return AngoloVettore(p - arco.Centro);
}
double Angolo(Punto p, const Ellisse& e) {
    return ParametroDaAngoloEllisse(AngoloVettore(p - e.Centro) - AngoloVettore(e.AsseMaggiore), e.Rapporto);
}

bool Coincidono(Punto a, Punto b) {
    return std::abs(a.Est - b.Est) <= Tolleranza && std::abs(a.Nord - b.Nord) <= Tolleranza;
}

// Where a circle or arc comes nearest to another piece, if it is as good as there.
std::optional<Punto> Contatto(const Pezzo& a, const Pezzo& b) {
    const auto *arcoA = std::get_if<PezzoArco>(&a), *arcoB = std::get_if<PezzoArco>(&b);
    if (arcoA && arcoB && Distanza2D(arcoA->Centro, arcoB->Centro) < StessoPosto) return {};
    const auto da = [](const PezzoArco* arco, const Pezzo& altro) -> std::optional<Punto> {
        if (!arco) return {};
        const Punto vicino = PuntoVicino(arco->Centro, altro);
        if (Distanza2D(vicino, PuntoVicino(vicino, *arco)) >= StessoPosto) return {};
        return vicino;
    };
    const std::optional<Punto> contatto = da(arcoA, b);
    return contatto ? contatto : da(arcoB, a);
}

}  // namespace

double QuotaFra(double inizio, double fine, double parte) {
    if (parte == 0) return inizio;
    if (parte == 1) return fine;
    return HaQuota(inizio) && HaQuota(fine) ? inizio + (fine - inizio) * parte : SenzaQuota;
}

double CurvaturaParte(double curvatura, double parte) {
    return parte == 1 ? curvatura : std::tan(std::atan(curvatura) * parte);
}

Tratta::Tratta(const Punto3& da, const Punto3& a, double curvatura)
    : Curva(PezzoSegmento{{da, a}}), Oraria(curvatura < 0), QuotaInizio(da.Quota), QuotaFine(a.Quota) {
    if (std::abs(curvatura) < Tolleranza || Coincidono(da, a))
        Oraria = false;
    else
        Curva = PezzoArco{ArcoDaCurvatura(da, a, curvatura)};
}

Tratta::Tratta(const Arco& arco, double quota)
    : Curva(PezzoArco{arco}), QuotaInizio(quota), QuotaFine(quota) {}

Tratta::Tratta(const Ellisse& ellisse, double quota)
    : Curva(PezzoEllisse{ellisse}), QuotaInizio(quota), QuotaFine(quota) {}

double Tratta::Giro() const {
    return GiroIntero / SuCurva(Curva, [](const auto& c) { return c.Ampiezza(); });
}

Punto3 Tratta::In(double parte) const {
    const double quota = QuotaFra(QuotaInizio, QuotaFine, parte);
    if (const auto* s = std::get_if<PezzoSegmento>(&Curva)) {
        // Counted from the nearer end, so that either end is met exactly.
        const Punto d = s->P2 - s->P1;
        return {parte < 0.5 ? s->P1 + d * parte : s->P2 - d * (1 - parte), quota};
    }
    const double daInizio = Oraria ? 1 - parte : parte;
    return {SuCurva(Curva, [&](const auto& c) { return c.In(c.Inizio + c.Ampiezza() * daInizio); }), quota};
}

double Tratta::Parte(Punto p) const {
    if (const auto* s = std::get_if<PezzoSegmento>(&Curva)) {
        const Punto d = s->P2 - s->P1;
        const double quadrato = Scalare(d, d);
        return quadrato == 0 ? 0 : Scalare(p - s->P1, d) / quadrato;
    }
    // Within half a turn of the middle: rounding can't make the start of a nearly full turn its end.
    const double parte = SuCurva(Curva, [&](const auto& c) {
        const double meta = c.Inizio + c.Ampiezza() / 2;
        return 0.5 + std::remainder(Angolo(p, c) - meta, GiroIntero) / c.Ampiezza();
    });
    return Oraria ? 1 - parte : parte;
}

double Tratta::Lunghezza() const {
    double piana;
    if (const auto* s = std::get_if<PezzoSegmento>(&Curva))
        piana = Distanza2D(s->P1, s->P2);
    else if (const auto* a = std::get_if<PezzoArco>(&Curva))
        piana = a->Raggio * a->Ampiezza();
    else
        piana = LunghezzaEllisse(std::get<PezzoEllisse>(Curva));
    return HaQuota(QuotaInizio) && HaQuota(QuotaFine) ? std::hypot(piana, QuotaFine - QuotaInizio) : piana;
}

Punto3 Tratta::ADistanza(double distanza) const {
    if (const auto* e = std::get_if<PezzoEllisse>(&Curva)) return {PuntoADistanza(*e, distanza), QuotaInizio};
    const double lunghezza = Lunghezza();
    return In(lunghezza > 0 ? distanza / lunghezza : 0);
}

std::optional<Pezzo> Tratta::Prolungamento(bool dopoFine, const Riquadro& zona) const {
    if (const auto* s = std::get_if<PezzoSegmento>(&Curva)) {
        const Punto da = dopoFine ? s->P2 : s->P1, altro = dopoFine ? s->P1 : s->P2;
        const double lunghezza = Distanza2D(da, altro);
        if (lunghezza < Tolleranza || zona.Vuoto()) return std::nullopt;
        const double oltre = Distanza2D(da, zona.Centro()) + zona.Larghezza() + zona.Altezza() + 1;
        return PezzoSegmento{{da, da + (da - altro) * (oltre / lunghezza)}};
    }
    if (Giro() < 1 + Tolleranza) return std::nullopt;
    return std::visit(
        [](auto c) -> Pezzo {
            if constexpr (!std::is_same_v<decltype(c), PezzoSegmento>) {
                const double inizio = c.Inizio;
                c.Inizio = c.Fine, c.Fine = inizio + GiroIntero;
            }
            return c;
        },
        Curva);
}

Catena::Catena(const InfoEntita& e) : Origine(e) {
    const double quota = e.Punto1.Quota;
    if (e.Tipo == 'L') LeTratte.emplace_back(e.Punto1, e.Punto2);
    if (e.Tipo == 'A') LeTratte.emplace_back(e.ComeArco(), quota);
    if (e.Tipo == 'C') LeTratte.emplace_back(Arco{e.Punto1, e.Misura}, quota);
    if (e.Tipo == 'E') LeTratte.emplace_back(e.ComeEllisse(), quota);
    const std::vector<Vertice>& vertici = e.Vertici();
    for (size_t i = 0; i + 1 < vertici.size(); ++i)
        LeTratte.emplace_back(vertici[i], vertici[i + 1], vertici[i].Curvatura);
    EAnello = e.Tipo == 'C' || (e.Tipo == 'E' && e.ComeEllisse().Ampiezza() > GiroIntero - Tolleranza) ||
              (e.Chiusa && vertici.size() > 2 && Coincidono(vertici.front(), vertici.back()));
}

// What lies on a vertex, as far as that was measured, is the vertex: cutting there must leave no side without
// length.
double Catena::Posto(size_t tratta, Punto p) const {
    const Tratta& t = LeTratte[tratta];
    double parte = std::clamp(t.Parte(p), 0.0, 1.0);
    const bool primaMeta = parte < 0.5;
    if (Distanza2D(p, t.In(primaMeta ? 0 : 1)) < StessoPosto) parte = primaMeta ? 0 : 1;
    const double posto = double(tratta) + parte;
    return EAnello && posto == Fine() ? 0 : posto;
}

double Catena::PostoVicino(Punto p) const {
    double posto = 0, minima = std::numeric_limits<double>::infinity();
    for (size_t i = 0; i < LeTratte.size(); ++i) {
        const Punto vicino = PuntoVicino(p, LeTratte[i].Curva);
        const double distanza = Distanza2D(p, vicino);
        if (distanza < minima) minima = distanza, posto = Posto(i, vicino);
    }
    return posto;
}

std::vector<double> Catena::Incroci(const std::vector<Pezzo>& altri) const {
    std::vector<Riquadro> zone;
    for (const Pezzo& altro : altri) zone.push_back(RiquadroPezzo(altro));
    const AlberoRiquadri albero(zone);
    std::vector<double> posti;
    for (size_t i = 0; i < LeTratte.size(); ++i)
        albero.Visita(RiquadroPezzo(LeTratte[i].Curva).ConMargine(StessoPosto), [&](size_t altro) {
            std::vector<Punto> punti = IntersezionePezzi(LeTratte[i].Curva, altri[altro]);
            if (punti.empty())
                if (const auto contatto = Contatto(LeTratte[i].Curva, altri[altro])) punti = {*contatto};
            for (const Punto p : punti) {
                const double posto = Posto(i, p);
                if (EAnello || (posto > 0 && posto < Fine())) posti.push_back(posto);
            }
        });
    std::sort(posti.begin(), posti.end());
    const auto stesso = [&](double a, double b) { return std::abs(a - b) < 1e-9; };
    posti.erase(std::unique(posti.begin(), posti.end(), stesso), posti.end());
    return posti;
}

std::optional<double> Catena::Prolunga(bool fine, const std::vector<Pezzo>& altri,
                                       const Riquadro& zona) const {
    if (LeTratte.empty()) return std::nullopt;
    const Tratta& tratta = fine ? LeTratte.back() : LeTratte.front();
    const std::optional<Pezzo> oltre = tratta.Prolungamento(fine, zona);
    if (!oltre) return std::nullopt;
    std::optional<double> vicino;
    for (const Pezzo& altro : altri)
        for (const Punto p : IntersezionePezzi(*oltre, altro)) {
            if (Coincidono(p, tratta.In(0)) || Coincidono(p, tratta.In(1))) continue;
            double parte = tratta.Parte(p);
            if (oltre->index() != 0 && fine && parte < 0) parte += tratta.Giro();
            if (oltre->index() != 0 && !fine && parte > 0) parte -= tratta.Giro();
            if (!vicino || (fine ? parte < *vicino : parte > *vicino)) vicino = parte;
        }
    if (vicino && fine) *vicino += Fine() - 1;
    return vicino;
}

InfoEntita Catena::Parte(double da, double a) const {
    InfoEntita e = Origine;
    if (e.Tipo == 'L') {
        e.Punto1 = LeTratte[0].In(da), e.Punto2 = LeTratte[0].In(a);
    } else if (e.Tipo == 'O') {
        if (da > 0 && a > Fine()) {  // round a ring: on through its first vertex
            e = Parte(da, Fine());
            const InfoEntita resto = Parte(0, a - Fine());
            std::vector<Vertice>& vertici = e.ModificaParti().Vertici;
            vertici.pop_back();
            vertici.insert(vertici.end(), resto.Vertici().begin(), resto.Vertici().end());
            return e;
        }
        const double ultima = Fine() - 1;
        const size_t primo = size_t(std::clamp(std::floor(da), 0., ultima));
        const size_t fine = size_t(std::clamp(std::ceil(a) - 1, 0., ultima));
        std::vector<Vertice> vertici;
        const auto aggiungi = [&](size_t vertice, size_t tratta, double parte) -> Vertice& {
            Vertice& v = vertici.emplace_back(Origine.Vertici()[vertice]);
            if (parte != double(vertice - tratta)) static_cast<Punto3&>(v) = LeTratte[tratta].In(parte);
            return v;
        };
        for (size_t i = primo; i <= fine; ++i) {
            const double inizio = i == primo ? da - double(i) : 0, termine = i == fine ? a - double(i) : 1;
            Vertice& v = aggiungi(i, i, inizio);
            v.Curvatura = CurvaturaParte(v.Curvatura, termine - inizio);
        }
        aggiungi(fine + 1, fine, a - double(fine)).Curvatura = 0;
        e.ModificaParti().Vertici = std::move(vertici);
        e.Chiusa = false;
    } else {
        const double inizio = e.Tipo == 'C' ? 0 : e.Angolo1,
                     ampiezza = e.Tipo == 'C' ? GiroIntero : e.Angolo2 - inizio;
        if (e.Tipo == 'C') e.Tipo = 'A', e.Punto2 = {};
        e.Angolo1 = NormalizzaAngolo(inizio + ampiezza * da);
        if (e.Angolo1 >= GiroIntero) e.Angolo1 = 0;
        e.Angolo2 = e.Angolo1 + ampiezza * (a - da);
    }
    return e;
}
