#include "design/route/axis.h"

#include <algorithm>

#include "cad/geometry/angles.h"
#include "cad/geometry/bearings.h"
#include "design/route/axis_change.h"

namespace {

double Curvatura(double raggio) {
    return std::abs(raggio) < Tolleranza ? 0 : 1 / raggio;
}

// From its origin a clothoid can leave in two directions and turn to two sides. The stored end tells which.
ElementoPiano VersoFine(Punto origine, double direzione, double lunghezza, double curvatura, Punto fine) {
    ElementoPiano migliore;
    double distanza = HUGE_VAL;
    for (const double verso : {0.0, PiGreco}) {
        for (const double lato : {1.0, -1.0}) {
            const ElementoPiano prova =
                ElementoPiano::Clotoide(origine, direzione + verso, lunghezza, 0, lato * curvatura);
            const double d = Lunghezza(prova.Fine() - fine);
            if (d < distanza) distanza = d, migliore = prova;
        }
    }
    return migliore;
}

constexpr double MezzoGiro = 1e-6;  // arcs that differ less from half a turn

ElementoPiano GeometriaCurva(const ElementoPercorso& e) {
    const double inizio = AzimutARadianti(e.ViAng);
    double ampiezza = NormalizzaAngolo(AzimutARadianti(e.VfAng) - inizio);
    const bool maggiore = e.Sottotipo == "E";
    // From half a turn alone nobody could tell the side.
    if (std::abs(ampiezza - PiGreco) < MezzoGiro && (e.Senso == 'O' || e.Senso == 'A')) {
        if (e.Senso == 'O') ampiezza -= 2 * PiGreco;
    } else if (maggiore ? ampiezza <= PiGreco : ampiezza >= PiGreco)
        ampiezza -= 2 * PiGreco;
    const double verso = ampiezza < 0 ? -1 : 1;
    return ElementoPiano::Arco(Punto(e.CC) + Direzione(inizio) * e.Raggio, inizio + verso * PiGreco / 2,
                               e.Raggio * std::abs(ampiezza), verso * Curvatura(e.Raggio));
}

ElementoPiano GeometriaClotoide(const ElementoPercorso& e) {
    const double quadrato = e.Val1 * e.Val1;
    const double lunghezza = quadrato * Curvatura(e.Raggio);
    if (e.Sottotipo == "F" || e.Sottotipo == "G") {
        const ElementoPiano intera = VersoFine(e.CC, e.Val5, lunghezza, Curvatura(e.Raggio), e.VF);
        const double inizio = e.Val2 > 999990 ? 0 : quadrato * Curvatura(e.Val2);
        const ElementoPiano parte = intera.Parte(std::min(inizio, lunghezza), lunghezza);
        return e.Sottotipo == "F" ? parte.Rovescio() : parte;
    }
    const double direzione = AngoloVettore(Punto(e.VC) - Punto(e.VI));
    const ElementoPiano entrata = VersoFine(e.VI, direzione, lunghezza, Curvatura(e.Raggio), e.VF);
    return e.Sottotipo == "O" ? entrata.Rovescio() : entrata;
}

ElementoPiano GeometriaParabola(const ElementoPercorso& e) {
    double direzione = AngoloVettore(Punto(e.VC) - Punto(e.VI));
    const Punto fine = Punto(e.VF) - Punto(e.VI);
    if (Scalare(Direzione(direzione), fine) < 0) direzione += PiGreco;
    const ElementoPiano entrata = ElementoPiano::Parabola(
        e.VI, direzione, Scalare(Direzione(direzione), fine), Vettoriale(Direzione(direzione), fine));
    return e.Sottotipo == "O" ? entrata.Rovescio() : entrata;
}

}  // namespace

std::optional<ElementoPiano> GeometriaElemento(const ElementoPercorso& e) {
    if (!e.DelPiano()) return {};
    switch (e.Tipo) {
        case Elemento::Rettifilo:
            return ElementoPiano::Rettifilo(e.VI, e.VF);
        case Elemento::Curva:
            return GeometriaCurva(e);
        case Elemento::Clotoide:
            return GeometriaClotoide(e);
        default:
            return GeometriaParabola(e);
    }
}

namespace {

void ScriviCurva(ElementoPercorso& e, const ElementoPiano& piano) {
    const double curvatura = piano.CurvaturaInizio(), raggio = 1 / std::abs(curvatura);
    const Punto centro = piano.Inizio() + Direzione(piano.DirezioneIn(0) + PiGreco / 2) * (1 / curvatura);
    const double angolo = piano.Lunghezza() / raggio;
    e.Tipo = Elemento::Curva, e.Raggio = raggio, e.CC = Punto3(centro, SenzaQuota);
    e.Alfa = angolo / RadiantiPerGon;
    e.ViAng = Azimut(centro, e.VI), e.VfAng = Azimut(centro, e.VF);
    if (std::abs(angolo - PiGreco) < MezzoGiro) e.Senso = curvatura > 0 ? 'A' : 'O';
    if (angolo > PiGreco) e.Sottotipo = "E";
    e.Tangente = angolo < PiGreco ? raggio * std::tan(angolo / 2) : 0;
    // The corner that the arc rounds; of half a turn and more there is none.
    e.VC = Punto3(angolo < PiGreco ? Punto(e.VI) + Direzione(piano.DirezioneIn(0)) * e.Tangente : centro,
                  SenzaQuota);
}

// It begins at the origin, where it is straight, or ends there, or the origin lies beyond its wider end.
void ScriviClotoide(ElementoPercorso& e, const ElementoPiano& piano) {
    const double k0 = piano.CurvaturaInizio(), k1 = piano.CurvaturaFine();
    const bool stringe = std::abs(k1) > std::abs(k0);
    const ElementoPiano verso = stringe ? piano : piano.Rovescio();  // towards the tighter end
    const double stretta = verso.CurvaturaFine(), larga = verso.CurvaturaInizio();
    e.Tipo = Elemento::Clotoide, e.Raggio = 1 / std::abs(stretta);
    e.Val1 = std::sqrt(piano.Lunghezza() / std::abs(stretta - larga));
    e.VI = Punto3(verso.Inizio(), SenzaQuota), e.VF = Punto3(verso.Fine(), SenzaQuota);
    if (std::abs(larga) < 1e-12) {
        const double gamma = verso.Lunghezza() * std::abs(stretta) / 2;
        const Punto asse = Direzione(verso.DirezioneIn(0)), corda = verso.Fine() - verso.Inizio();
        e.Sottotipo = stringe ? "I" : "O";
        e.Val3 = Scalare(asse, corda), e.Val4 = std::abs(Vettoriale(asse, corda)),
        e.Val5 = gamma / RadiantiPerGon;
        e.VC = Punto3(verso.Inizio() + asse * e.Val3, SenzaQuota);
        e.CC = Punto3(
            verso.Fine() + Direzione(verso.DirezioneIn(verso.Lunghezza()) + PiGreco / 2) * (1 / stretta),
            SenzaQuota);
        return;
    }
    const double daOrigine = larga * verso.Lunghezza() / (stretta - larga);
    const bool destra = stretta < 0;
    e.Sottotipo = stringe ? "G" : "F";
    e.Val2 = 1 / std::abs(larga), e.Val3 = destra, e.Val4 = piano.Lunghezza();
    e.CC = Punto3(verso.In(-daOrigine), SenzaQuota);
    // The direction at the origin is stored the other way round for turns to the left.
    e.Val5 =
        NormalizzaAngolo(std::remainder(verso.DirezioneIn(-daOrigine) + (destra ? 0 : PiGreco), 2 * PiGreco));
}

}  // namespace

ElementoPercorso ElementoDaGeometria(const ElementoPiano& piano, int tratto) {
    ElementoPercorso e;
    e.Tratto = tratto;
    e.VI = Punto3(piano.Inizio(), SenzaQuota), e.VF = Punto3(piano.Fine(), SenzaQuota);
    if (piano.Rettilineo()) {
        e.Tipo = Elemento::Rettifilo;
    } else if (piano.Circolare()) {
        ScriviCurva(e, piano);
    } else {
        ScriviClotoide(e, piano);
    }
    // Back to where it came from, and on.
    e.DirPrec =
        RadiantiAAzimut(NormalizzaAngolo(std::remainder(piano.DirezioneIn(0) + PiGreco, 2 * PiGreco)));
    e.DirSucc =
        RadiantiAAzimut(NormalizzaAngolo(std::remainder(piano.DirezioneIn(piano.Lunghezza()), 2 * PiGreco)));
    return e;
}

double LunghezzaElemento(const ElementoPercorso& e) {
    if (const std::optional<ElementoPiano> piano = GeometriaElemento(e)) return piano->Lunghezza();
    if (!e.Altimetrico()) return 0;
    return e.Tipo == Elemento::Curva ? 2 * e.Tangente : e.Tangente + e.Val1;
}

int PezzoVicino(const Percorso& percorso, int riga, int passo) {
    const int tratto = percorso[riga].Tratto;
    for (riga += passo; riga >= 0 && riga < int(percorso.size()) && percorso[riga].Tratto == tratto;
         riga += passo)
        if (percorso[riga].DelPiano()) return riga;
    return -1;
}

static std::vector<Asse::Pezzo> PezziDi(const Percorso& percorso, int tratto) {
    std::vector<Asse::Pezzo> pezzi;
    for (size_t riga = 0; riga < percorso.size(); ++riga) {
        const ElementoPercorso& e = percorso[riga];
        if (tratto != Asse::Tutti && e.Tratto != tratto) continue;
        if (const std::optional<ElementoPiano> piano = GeometriaElemento(e))
            pezzi.push_back({int(riga), e.Tratto, e.Progres, *piano});
    }
    return pezzi;
}

static std::vector<Riquadro> RiquadriDi(const std::vector<Asse::Pezzo>& pezzi) {
    std::vector<Riquadro> riquadri;
    for (const Asse::Pezzo& pezzo : pezzi) riquadri.push_back(pezzo.Piano.Riquadro());
    return riquadri;
}

static std::vector<Asse::Capo> CapiDi(const std::vector<Asse::Pezzo>& pezzi) {
    std::vector<Asse::Capo> capi;
    std::optional<Asse::Capo> fine;  // of the piece before
    for (size_t i = 0; i < pezzi.size(); ++i) {
        const ElementoPiano& piano = pezzi[i].Piano;
        const Asse::Capo inizio{i, 0, piano.Inizio()};
        if (!fine || Lunghezza(inizio.Punto - fine->Punto) >= MinimoBuco) {
            if (fine) capi.push_back(*fine);
            capi.push_back(inizio);
        }
        fine = {i, piano.Lunghezza(), piano.Fine()};
    }
    if (fine) capi.push_back(*fine);
    return capi;
}

Asse::Asse(const Percorso& percorso, int tratto) : Asse(PezziDi(percorso, tratto)) {}
Asse::Asse(std::vector<Pezzo> pezzi)
    : IPezzi(std::move(pezzi)), ICapi(CapiDi(IPezzi)), Albero(RiquadriDi(IPezzi)) {}

Asse Asse::Fra(Tratta t) const {
    std::vector<Pezzo> pezzi;
    std::ranges::copy_if(IPezzi, std::back_inserter(pezzi), [=](const Pezzo& p) {
        return p.Progressiva < t.A - StessoPosto && p.Fine() > t.Da + StessoPosto;
    });
    return Asse(std::move(pezzi));
}

const Asse::Pezzo* Asse::Trova(double progressiva) const {
    constexpr double Arrotondamento = 0.001;  // of an end that was read from a table or a field
    // Chainages rise within a stretch; of several stretches the first that reaches so far counts.
    for (size_t da = 0, a = 0; da < IPezzi.size(); da = a) {
        for (a = da + 1; a < IPezzi.size() && IPezzi[a].Tratto == IPezzi[da].Tratto;) ++a;
        const auto primo = IPezzi.begin() + qsizetype(da), ultimo = IPezzi.begin() + qsizetype(a);
        if (progressiva > ultimo[-1].Fine() && progressiva <= ultimo[-1].Fine() + Arrotondamento)
            return &ultimo[-1];
        if (progressiva < primo->Progressiva && progressiva >= primo->Progressiva - Arrotondamento)
            return &*primo;
        const auto pezzo = std::lower_bound(
            primo, ultimo, progressiva, [](const Pezzo& p, double progr) { return p.Fine() < progr - 1e-6; });
        if (pezzo != ultimo && pezzo->Progressiva <= progressiva + 1e-6) return &*pezzo;
    }
    return nullptr;
}

std::optional<Asse::Posto> Asse::In(double progressiva) const {
    const Pezzo* pezzo = Trova(progressiva);
    if (!pezzo) return {};
    const double s = std::clamp(progressiva - pezzo->Progressiva, 0.0, pezzo->Piano.Lunghezza());
    return Posto{pezzo->Piano.In(s), pezzo->Piano.DirezioneIn(s)};
}

static Riquadro Intorno(Punto p, double entro) {
    return Riquadro{p.Est, p.Nord, p.Est, p.Nord}.ConMargine(entro);
}

std::optional<Asse::Proiezione> Asse::Proietta(::Punto p, double entro) const {
    std::optional<Proiezione> prima;
    Albero.Visita(Intorno(p, entro), [&](size_t i) {
        const Pezzo& pezzo = IPezzi[i];
        if (prima && prima->Dove < &pezzo) return;
        const auto piede = pezzo.Piano.Proietta(p);
        if (piede && std::abs(piede->Scarto) <= entro)
            prima = {pezzo.Progressiva + piede->Lunghezza, pezzo.Piano.In(piede->Lunghezza), piede->Scarto,
                     &pezzo};
    });
    return prima;
}

template <class F>
void Asse::Piedi(::Punto p, double entro, F f) const {
    Albero.Visita(Intorno(p, entro), [&](size_t i) {
        const Pezzo& pezzo = IPezzi[i];
        if (const auto piede = pezzo.Piano.Proietta(p)) {
            f(pezzo, piede->Lunghezza, piede->Scarto);
        } else if (i + 1 < IPezzi.size() && IPezzi[i + 1].Tratto == pezzo.Tratto) {
            const double s = pezzo.Piano.Lunghezza();
            const ::Punto da = p - pezzo.Piano.Fine();
            const double lato = Vettoriale(Direzione(pezzo.Piano.DirezioneIn(s)), da) < 0 ? -1 : 1;
            f(pezzo, s, lato * Lunghezza(da));
        }
    });
}

std::optional<Asse::Proiezione> Asse::ProiettaVicina(::Punto p, double entro) const {
    std::optional<Proiezione> migliore;
    double distanza = entro;
    const auto prova = [&](const Pezzo& pezzo, double s, double scarto) {
        const bool meglio = std::abs(scarto) < distanza ||
                            (std::abs(scarto) == distanza && (!migliore || &pezzo < migliore->Dove));
        if (!meglio) return;
        distanza = std::abs(scarto);
        migliore = {pezzo.Progressiva + s, pezzo.Piano.In(s), scarto, &pezzo};
    };
    // Wider and wider, until what was found is nearer than what was not yet looked at.
    constexpr double Primo = 20, Massimo = 1e8;
    for (double raggio = Primo;; raggio *= 8) {
        raggio = std::min({raggio, entro, Massimo});
        Piedi(p, raggio, prova);
        if ((migliore && distanza <= raggio) || raggio == entro || raggio == Massimo) return migliore;
    }
}

std::optional<Asse::Proiezione> Asse::ProiettaVicina(::Punto p, double entro, Tratta attesa) const {
    std::optional<Proiezione> migliore = ProiettaVicina(p, entro);
    if (!migliore || attesa.Distanza(migliore->Progressiva) == 0) return migliore;
    const double vicino = std::abs(migliore->Scarto) + StessoPosto;
    Piedi(p, vicino, [&](const Pezzo& pezzo, double s, double scarto) {
        const double progressiva = pezzo.Progressiva + s;
        if (std::abs(scarto) < vicino &&
            attesa.Distanza(progressiva) < attesa.Distanza(migliore->Progressiva))
            migliore = {progressiva, pezzo.Piano.In(s), scarto, &pezzo};
    });
    return migliore;
}

bool TerrenoFuoriAsse(const ElementoPercorso& e, const Asse& asse) {
    if (e.Tipo != Elemento::Vertice) return false;
    if (asse.Vuoto()) return SoloAngolo(e);
    // One of the grade line that has no coordinates stands where its chainage says.
    if (e.Liv != 0 && Punto(e.VC) == Punto()) return false;
    return !PiedeOCapo(asse, e.VC, CambioAsse::MezzaLarghezza);
}

bool AngoloFuoriAsse(const ElementoPercorso& e, const Asse& asse) {
    return e.Liv == 0 && TerrenoFuoriAsse(e, asse);
}

EstremiAsse::EstremiAsse(const Percorso& percorso) {
    for (const ElementoPercorso& e : percorso) {
        if (!e.DelPiano()) continue;
        const double fine = e.Progres + LunghezzaElemento(e);
        Asse::Tratta& sua = Tratti.try_emplace(e.Tratto, Asse::Tratta{e.Progres, fine}).first->second;
        sua = {std::min(sua.Da, e.Progres), std::max(sua.A, fine)};
    }
}

std::optional<Asse::Tratta> EstremiAsse::Di(int tratto) const {
    const auto suo = Tratti.find(tratto);
    return suo == Tratti.end() ? std::nullopt : std::optional(suo->second);
}

bool EstremiAsse::InAttesa(const ElementoPercorso& e) const {
    if (AspettaLaCurva(e)) return true;
    if (!e.Puntuale() && !e.Altimetrico()) return false;
    const auto tratta = Di(e.Tratto);
    // A vertical curve goes with its vertex.
    return tratta && tratta->Distanza(e.Progres + (e.Altimetrico() ? e.Tangente : 0)) > MinimoBuco;
}

std::set<int> SezioniInAttesa(const Percorso& percorso) {
    const EstremiAsse estremi(percorso);
    std::set<int> codici;
    for (const ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Sezione && estremi.InAttesa(e)) codici.insert(e.CodSez);
    return codici;
}

Percorso SenzaChiAspetta(Percorso percorso) {
    const EstremiAsse estremi(percorso);
    std::erase_if(percorso, [&](const ElementoPercorso& e) { return estremi.InAttesa(e); });
    return percorso;
}
