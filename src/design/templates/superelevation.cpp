#include "design/templates/superelevation.h"

#include <algorithm>
#include <map>
#include <set>

#include "design/route/axis.h"
#include "design/route/curve_rules.h"
#include "design/route/joined_stretches.h"
#include "design/templates/cross_slope.h"
#include "platform/text.h"
#include "platform/values.h"

namespace {

// Along the route: what changes for a curve begins to at Inizio, is as the curve wants it from Pieno to
// FinePieno, and is gone at Fine.
struct Sviluppo {
    double Inizio, Pieno, FinePieno, Fine;

    bool Contiene(double progressiva) const {
        return progressiva > Inizio - Tolleranza && progressiva < Fine + Tolleranza;
    }
    double Parte(double progressiva) const {  // how much of it there is, 0 to 1
        if (!Contiene(progressiva)) return 0;
        if (progressiva < Pieno - Tolleranza) return std::max(0.0, progressiva - Inizio) / (Pieno - Inizio);
        if (progressiva > FinePieno + Tolleranza)
            return std::max(0.0, Fine - progressiva) / (Fine - FinePieno);
        return 1;
    }
};

struct CurvaStrada {
    const ElementoPercorso& Dati;
    double Falda;  // the slope of a straight road that is farthest from its own
    // The elements that join it, or no letter.
    char Entrata, Uscita;
    Sviluppo Pendenza, Larghezza;

    bool Oraria() const { return Dati.Senso == 'O'; }
};

bool Transizione(char tipo) {
    return tipo == Elemento::Clotoide || tipo == Elemento::Parabola;
}

// What happens in a length before a curve and behind it, or with centrato half of it in the curve. A
// transition takes it all; other curves are not touched.
Sviluppo Disponi(const Asse::Pezzo& curva, const Asse::Pezzo* prima, const Asse::Pezzo* dopo, char entrata,
                 char uscita, double lunghezza, bool centrato) {
    const double inizio = curva.Progressiva, fine = curva.Fine(), mezzo = (inizio + fine) / 2,
                 dentro = centrato ? lunghezza / 2 : 0, fuori = lunghezza - dentro;
    Sviluppo s{inizio - fuori, std::min(inizio + dentro, mezzo), std::max(fine - dentro, mezzo),
               fine + fuori};
    if (entrata != ' ') s.Pieno = inizio;
    if (Transizione(entrata))
        s.Inizio = prima->Progressiva;
    else if (prima && prima->Fine() > s.Inizio)
        s.Inizio = inizio;
    if (uscita != ' ') s.FinePieno = fine;
    if (Transizione(uscita))
        s.Fine = dopo->Fine();
    else if (dopo && dopo->Progressiva < s.Fine)
        s.Fine = fine;
    return s;
}

double FaldaContraria(const PuntiSezione& piattaforma, const ElementoPercorso& curva) {
    std::optional<double> falda;
    const RPSez* prima = nullptr;
    for (const RPSez& p : piattaforma) {
        if (p.Strato != StratoProgetto || !p.Quota) continue;
        if (prima && DiCarreggiata(*prima, p)) {
            const double sua = (*p.Quota - *prima->Quota) / (p.DAsse - prima->DAsse),
                         finora = falda.value_or(curva.PendC);
            falda = curva.Senso == 'O' ? std::max(finora, sua) : std::min(finora, sua);
        }
        prima = &p;
    }
    return falda.value_or(0);
}

// The platforms of the sections, to look up the one from which the road turns for a curve.
class PiattaformeStrada {
 public:
    PiattaformeStrada(const Percorso& percorso, const PiattaformaDi& piattaforma) : Piattaforma(piattaforma) {
        if (!piattaforma) return;
        for (const ElementoPercorso& e : percorso)
            if (e.Tipo == Elemento::Sezione && HaPiattaforma(piattaforma(e))) Sezioni.push_back(&e);
    }

    // That of the first section in the arc, or else of the nearest one on this road.
    PuntiSezione Per(const Asse::Pezzo& curva) const {
        const ElementoPercorso* vicina = nullptr;
        double minima = HUGE_VAL;
        for (const ElementoPercorso* e : Sezioni) {
            if (e->Tratto != curva.Tratto) continue;
            const double inizio = curva.Progressiva + 0.001 - e->Progres, fine = e->Progres - curva.Fine();
            const double fuori = inizio >= 0 ? inizio + Tolleranza : fine >= Tolleranza ? fine : 0;
            if (fuori < minima) vicina = e, minima = fuori;
        }
        return vicina ? Piattaforma(*vicina) : PuntiSezione();
    }

 private:
    static bool HaPiattaforma(const PuntiSezione& punti) {
        return std::ranges::find(punti, StratoProgetto, &RPSez::Strato) != punti.end();
    }

    const PiattaformaDi& Piattaforma;
    std::vector<const ElementoPercorso*> Sezioni;
};

// A curve knows nothing of stretches: those that go on from each other are one road here.
struct StradaUnita {
    Percorso Righe;  // their Origine is the row from which they come
    struct Parte {
        double Da = 0, A = 0;  // where a stretch lies
        int Unito = 0;         // in which one
    };
    std::map<int, Parte> Parti;  // by stretch
};

// The halves of a transition in which two stretches meet. In an S the other side begins another one.
bool FondiClotoide(Percorso& righe, int riga, int seguente) {
    ElementoPercorso& e = righe[size_t(riga)];
    if (e.Tipo != Elemento::Clotoide || righe[size_t(seguente)].Tipo != Elemento::Clotoide) return false;
    const ElementoPiano prima = *GeometriaElemento(e), dopo = *GeometriaElemento(righe[size_t(seguente)]);
    const auto alMetro = [](const ElementoPiano& p) {
        return DividiSicuro(p.CurvaturaFine() - p.CurvaturaInizio(), p.Lunghezza(), 0);
    };
    const double salto = std::abs(dopo.CurvaturaInizio() - prima.CurvaturaFine());
    if (alMetro(prima) * alMetro(dopo) <= 0 || salto > std::abs(alMetro(prima)) * Congiunti ||
        prima.CurvaturaInizio() * dopo.CurvaturaFine() < 0)
        return false;
    ElementoPercorso intera = ElementoDaGeometria(
        ElementoPiano::Clotoide(prima.Inizio(), prima.DirezioneIn(0), prima.Lunghezza() + dopo.Lunghezza(),
                                prima.CurvaturaInizio(), dopo.CurvaturaFine()),
        e.Tratto);
    intera.Progres = e.Progres, intera.ProgTot = e.ProgTot, intera.Origine = e.Origine;
    e = intera;
    righe.erase(righe.begin() + seguente);
    return true;
}

StradaUnita Unisci(const Percorso& percorso) {
    StradaUnita unita{percorso, {}};
    for (size_t i = 0; i < percorso.size(); ++i) unita.Righe[i].Origine.Riga = int(i);
    const std::map<int, int> dopo = Proseguimenti(percorso);
    std::set<int> proseguono;
    for (const auto& [codice, seguente] : dopo) proseguono.insert(seguente);
    for (const auto& [codice, seguente] : dopo) {
        if (proseguono.contains(codice)) continue;  // of a ring there is no first one
        for (auto suo = dopo.find(codice); suo != dopo.end(); suo = dopo.find(suo->second))
            SommaTronchi(unita.Righe, {}, codice, suo->second);
    }
    for (int riga = 0; riga < int(unita.Righe.size()); ++riga) {
        const ElementoPercorso &e = unita.Righe[size_t(riga)], &era = percorso[size_t(e.Origine.Riga)];
        const double da = e.Progres - era.Progres;
        StradaUnita::Parte& parte =
            unita.Parti.try_emplace(era.Tratto, StradaUnita::Parte{da, da, e.Tratto}).first->second;
        if (e.DelPiano()) parte.A = std::max(parte.A, e.Progres + LunghezzaElemento(e));
    }
    // From behind, so that a curve may go on over a whole stretch.
    for (int riga = int(unita.Righe.size()) - 1; riga >= 0; --riga) {
        const auto tratto = [&](int r) {
            return percorso[size_t(unita.Righe[size_t(r)].Origine.Riga)].Tratto;
        };
        const int seguente = unita.Righe[size_t(riga)].DelPiano() ? PezzoVicino(unita.Righe, riga, 1) : -1;
        if (seguente < 0 || tratto(riga) == tratto(seguente)) continue;
        const ElementoPercorso &a = unita.Righe[size_t(riga)], &b = unita.Righe[size_t(seguente)];
        const auto regole = [](const ElementoPercorso& e) {
            return std::tuple(e.Senso, e.Soprap, e.PendC, e.AllargC1, e.AllargC2, e.Allum, e.Alldir);
        };
        if (FondiClotoide(unita.Righe, riga, seguente)) continue;
        if (b.Tipo == Elemento::Curva && regole(a) == regole(b)) FondiCurva(unita.Righe, riga);
    }
    return unita;
}

std::vector<CurvaStrada> CurveStrada(const Percorso& percorso, const Specifiche& specifiche,
                                     const PiattaformaDi& piattaforma) {
    std::vector<CurvaStrada> curve;
    if (specifiche.Sopraelevazione == Specifiche::Nessuna && specifiche.Allargamento == Specifiche::Nessuna)
        return curve;
    const std::vector<Asse::Pezzo> pezzi = Asse(percorso).Pezzi();
    const PiattaformeStrada piattaforme(percorso, piattaforma);
    for (const Asse::Pezzo& pezzo : pezzi) {
        const ElementoPercorso& dati = percorso[pezzo.Riga];
        if (dati.Tipo != Elemento::Curva) continue;
        const auto vicino = [&](int passo) -> const Asse::Pezzo* {
            int riga = pezzo.Riga;
            do riga = PezzoVicino(percorso, riga, passo);
            while (riga >= 0 && percorso[riga].Tipo == Elemento::Rettifilo);
            const auto suo = std::ranges::find(pezzi, riga, &Asse::Pezzo::Riga);
            return suo == pezzi.end() ? nullptr : &*suo;
        };
        const auto tipo = [&](const Asse::Pezzo* altro, double distanza) {
            return altro && std::abs(distanza) < Congiunti ? percorso[altro->Riga].Tipo : ' ';
        };
        const Asse::Pezzo *prima = vicino(-1), *dopo = vicino(1);
        const char entrata = tipo(prima, prima ? prima->Fine() - pezzo.Progressiva : 0),
                   uscita = tipo(dopo, dopo ? dopo->Progressiva - pezzo.Fine() : 0);

        const double falda = FaldaContraria(piattaforme.Per(pezzo), dati);
        const double rotazione = std::abs(DividiSicuro(dati.PendC - falda, dati.Soprap / 100, 0));
        // Where the axis begins or ends in the curve, nobody knows what comes before it or behind.
        const bool inizia = PezzoVicino(percorso, pezzo.Riga, -1) < 0,
                   finisce = PezzoVicino(percorso, pezzo.Riga, 1) < 0;
        const auto disponi = [&](double lunghezza, bool centrato) {
            Sviluppo s = Disponi(pezzo, prima, dopo, entrata, uscita, lunghezza, centrato);
            if (inizia) s.Inizio = s.Pieno = pezzo.Progressiva;
            if (finisce) s.FinePieno = s.Fine = pezzo.Fine();
            return s;
        };
        curve.push_back({dati, falda, entrata, uscita, disponi(rotazione, specifiche.PendenzaCentrata),
                         disponi(pezzo.Piano.Lunghezza(), specifiche.AllargamentoCentrato)});
    }
    return curve;
}

double ParteAllargamento(const CurvaStrada& c, double progressiva) {
    const double parte = c.Larghezza.Parte(progressiva);
    return Transizione(progressiva < c.Larghezza.Pieno ? c.Entrata : c.Uscita)
               ? DistribuzioneAllargamento(parte)
               : parte;
}

using CurveVicine = std::vector<const CurvaStrada*>;

CurveVicine CurveIn(const std::vector<CurvaStrada>& curve, int tratto, double progressiva,
                    Sviluppo CurvaStrada::*quale) {
    CurveVicine vicine;
    for (const CurvaStrada& c : curve) {
        // Where a curve needs no bank the road stays as it is on a straight.
        if (quale == &CurvaStrada::Pendenza && std::abs(c.Dati.PendC) < Tolleranza) continue;
        if (c.Dati.Tratto == tratto && (c.*quale).Contiene(progressiva)) vicine.push_back(&c);
    }
    return vicine;
}

// The one that has changed the road most.
const CurvaStrada& Prevalente(const CurveVicine& vicine, double progressiva, Sviluppo CurvaStrada::*quale) {
    return **std::max_element(vicine.begin(), vicine.end(), [&](const CurvaStrada* a, const CurvaStrada* b) {
        return (a->*quale).Parte(progressiva) < (b->*quale).Parte(progressiva);
    });
}

// Between two curves to the same side the road goes over from one slope to the other.
double PendenzaFra(const CurveVicine& vicine, const CurvaStrada& prevalente, double progressiva) {
    double parti = 0, piena = 0, falda = 0;
    for (const CurvaStrada* c : vicine) {
        if (c->Oraria() != prevalente.Oraria()) continue;
        const double parte = std::max(c->Pendenza.Parte(progressiva), 1e-9);  // something from the start on
        parti += parte, piena += parte * c->Dati.PendC, falda += parte * c->Falda;
    }
    const double quanto = std::min(parti, 1.0);
    const double pendenza = (quanto * piena + (1 - quanto) * falda) / parti;
    constexpr double Piana = 1e-6;  // a slope of 0 would leave the section as it is on a straight
    return std::abs(pendenza) < Piana ? std::copysign(Piana, prevalente.Dati.PendC) : pendenza;
}

void Allarga(ElementoPercorso& sezione, const CurveVicine& vicine, const Larghezze& larga,
             const Specifiche& s) {
    Larghezze oltre;
    double parti = 0;
    for (const CurvaStrada* c : vicine) {
        const Larghezze pieno = AllargamentoPieno(c->Dati, larga, s.Corsie);
        const double parte = ParteAllargamento(*c, sezione.Progres);
        parti += parte;
        if (pieno.Sinistra + pieno.Destra < s.AllargamentoMinimo) continue;
        oltre.Sinistra += parte * pieno.Sinistra, oltre.Destra += parte * pieno.Destra;
    }
    parti = std::max(parti, 1.0);
    sezione.AllargC1 = DividiSicuro(oltre.Sinistra / parti, larga.Sinistra, 0);
    sezione.AllargC2 = DividiSicuro(oltre.Destra / parti, larga.Destra, 0);
}

void ImpostaSezione(ElementoPercorso& sezione, const std::vector<CurvaStrada>& curve, const Specifiche& s,
                    const PiattaformaDi& piattaforma) {
    const auto calcolato = [](char origine) { return origine == 'C' || origine == 'c' || origine == ' '; };
    const bool pendenza = calcolato(sezione.Tpc), allargamento = calcolato(sezione.Tac);
    if (pendenza) sezione.PendC = 0, sezione.Soprap = 1;
    const ElementoPercorso nessuna;  // what a section has that no curve reaches any more
    if (allargamento) {
        sezione.AllargC1 = sezione.AllargC2 = 0, sezione.Raggio = 0;
        sezione.Allum = nessuna.Allum, sezione.Alldir = nessuna.Alldir;
    }
    sezione.Senso = nessuna.Senso;
    const double dove = sezione.Progres;
    if (const CurveVicine vicine = CurveIn(curve, sezione.Tratto, dove, &CurvaStrada::Larghezza);
        !vicine.empty()) {
        const ElementoPercorso& curva = Prevalente(vicine, dove, &CurvaStrada::Larghezza).Dati;
        sezione.Senso = curva.Senso;
        if (allargamento) {
            Allarga(sezione, vicine,
                    LarghezzePiattaforma(piattaforma ? piattaforma(sezione) : PuntiSezione()), s);
            sezione.Allum = curva.Allum, sezione.Alldir = curva.Alldir, sezione.Raggio = curva.Raggio;
        }
    }
    if (const CurveVicine vicine = CurveIn(curve, sezione.Tratto, dove, &CurvaStrada::Pendenza);
        !vicine.empty()) {
        const CurvaStrada& curva = Prevalente(vicine, dove, &CurvaStrada::Pendenza);
        sezione.Senso = curva.Dati.Senso;
        if (pendenza) sezione.PendC = PendenzaFra(vicine, curva, dove);
    }
    // Who types a slope says by its sign to which side the road falls.
    if (std::toupper(sezione.Tpc) == 'M' && sezione.PendC != 0) sezione.Senso = sezione.PendC < 0 ? 'O' : 'A';
}

std::vector<RCiglio> Cigli(const std::vector<CurvaStrada>& curve,
                           const std::map<int, StradaUnita::Parte>& parti, double carreggiata) {
    std::vector<RCiglio> cigli;
    for (const CurvaStrada& c : curve) {
        const int solo = c.Dati.Tratto;
        const bool unito = std::ranges::count(parti, solo, [](const auto& p) { return p.second.Unito; }) > 1;
        // Each stretch has all edges of a curve that turns the road in it, be they beyond its own ends.
        const auto aggiungi = [&](const char* tipo, double progressiva, double pendenza,
                                  std::optional<double> piana = {}) {
            const double dislivello = pendenza * carreggiata / 2;
            for (const auto& [tratto, parte] : parti)
                if (parte.Unito == solo &&
                    (!unito || (c.Pendenza.Inizio < parte.A && parte.Da < c.Pendenza.Fine)))
                    cigli.push_back({tratto, 'P', tipo, progressiva - parte.Da, 0 - dislivello, dislivello,
                                     pendenza, piana ? std::optional(*piana - parte.Da) : piana});
        };
        // What other curves have made of the road where this one begins and ends to turn it.
        const auto altre = [&](double progressiva) {
            double pendenza = 0;
            for (const CurvaStrada* altra :
                 CurveIn(curve, c.Dati.Tratto, progressiva, &CurvaStrada::Pendenza))
                if (altra != &c) pendenza += altra->Pendenza.Parte(progressiva) * altra->Dati.PendC;
            return pendenza;
        };
        // On a straight one half of the road falls to the other side.
        const auto piana = [&](double inizio, double pieno) -> std::optional<double> {
            if (altre(inizio) != 0 || c.Falda * c.Dati.PendC >= 0) return {};
            return std::lerp(inizio, pieno, c.Falda / (c.Falda - c.Dati.PendC));
        };
        const Sviluppo& s = c.Pendenza;
        aggiungi("IR", s.Inizio, altre(s.Inizio), piana(s.Inizio, s.Pieno));
        aggiungi("IE", s.Pieno, c.Dati.PendC);
        aggiungi("FE", s.FinePieno, c.Dati.PendC);
        aggiungi("FR", s.Fine, altre(s.Fine), piana(s.Fine, s.FinePieno));
    }
    std::stable_sort(cigli.begin(), cigli.end(), [](const RCiglio& a, const RCiglio& b) {
        return std::pair(a.Tratto, a.Prog) < std::pair(b.Tratto, b.Prog);
    });
    return cigli;
}

// Where on a curve a section lies.
QString Posto(const CurvaStrada& curva, const Sviluppo& s, double progressiva) {
    const bool entrata = progressiva < s.Pieno - Tolleranza;
    if (!entrata && progressiva < s.FinePieno + Tolleranza)
        return Traduci("parte centrale della curva circolare");
    const char tipo = entrata ? curva.Entrata : curva.Uscita;
    const QString raccordo = tipo == Elemento::Clotoide   ? Traduci("raccordo clotoidale")
                             : tipo == Elemento::Parabola ? Traduci("raccordo parabolico")
                                                          : Traduci("raccordo lineare");
    return Componi(entrata ? Traduci("%s in entrata a %.3f m. dall'inizio raccordo")
                           : Traduci("%s in uscita a %.3f m. dall'inizio raccordo"),
                   {raccordo, progressiva - (entrata ? s.Inizio : s.FinePieno)});
}

QStringList Intestazione(const TestiSpecifiche& t, RelazioneSezioni quale, const QString& lavoro) {
    const auto voce = [](const char* testo, const QString& valore) {
        return Componi(Traduci(testo), {Traduci(valore)});
    };
    const bool pendenze = quale == RelazioneSezioni::Pendenze;
    QStringList righe = {
        QString(),
        Spazi(12) + Componi(pendenze ? Traduci("PENDENZE TRASVERSALI SULLE SEZIONI  -  LAVORO %s")
                                     : Traduci("ALLARGAMENTI IN CURVA SULLE SEZIONI  -  LAVORO %s"),
                            {lavoro}),
        QString(), voce(TESTO("Normative impostate: %s"), t.Norme)};
    if (pendenze)
        righe += {voce(TESTO("Velocità di progetto: %s"), t.Velocita),
                  voce(TESTO("Soprapendenza in raccordo curva carreggiata: %s"), t.SopraPendRC),
                  voce(TESTO("Posizione del raccordo rettifilo curva circolare: %s"), t.PendInizRacc)};
    else
        righe += {voce(TESTO("Numero di corsie: %s"), t.Corsie),
                  voce(TESTO("Percentuale traffico industriale: %s"), t.PercTI),
                  voce(TESTO("Formula per il calcolo allargamento: %s"), t.AllFormula),
                  voce(TESTO("Parti da allargare rispetto all'asse: %s"), t.AllTipo),
                  voce(TESTO("Dimensione minima dell'allargamento: %s"), t.AllMinDim),
                  voce(TESTO("Allargamenti in raccordo rettifilo-curva circolare: %s"), t.AllRaccRC)};
    return righe;
}

}  // namespace

double DistribuzioneAllargamento(double parte) {
    constexpr double Decimi[] = {0, 0.004, 0.03, 0.102, 0.24, 0.4, 0.56, 0.72, 0.872, 0.968, 1, 1};
    const double decimi = std::clamp(parte, 0.0, 1.0) * 10;
    const int da = int(decimi);
    return Decimi[da] + (decimi - da) * (Decimi[da + 1] - Decimi[da]);
}

std::vector<RCiglio> CalcolaPendenzeAllargamenti(Percorso& percorso, const Specifiche& specifiche,
                                                 const PiattaformaDi& piattaforma) {
    CalcolaPendenzeCurve(percorso, specifiche);
    CalcolaAllargamentiCurve(percorso, specifiche);
    StradaUnita unita = Unisci(percorso);
    const PiattaformaDi sua =
        piattaforma ? [&](const ElementoPercorso& e) { return piattaforma(percorso[size_t(e.Origine.Riga)]); }
                    : PiattaformaDi();
    const std::vector<CurvaStrada> curve = CurveStrada(unita.Righe, specifiche, sua);
    for (ElementoPercorso& e : unita.Righe) {
        if (e.Tipo != Elemento::Sezione) continue;
        ImpostaSezione(e, curve, specifiche, sua);
        ElementoPercorso& sezione = percorso[size_t(e.Origine.Riga)];
        sezione.Senso = e.Senso, sezione.PendC = e.PendC, sezione.Soprap = e.Soprap;
        sezione.AllargC1 = e.AllargC1, sezione.AllargC2 = e.AllargC2, sezione.Raggio = e.Raggio;
        sezione.Allum = e.Allum, sezione.Alldir = e.Alldir;
    }
    return Cigli(curve, unita.Parti, specifiche.Carreggiata);
}

QStringList RelazionePendenzeAllargamenti(const Percorso& percorso, const Specifiche& specifiche,
                                          const PuntiSezione& piattaforma, RelazioneSezioni quale,
                                          const QString& lavoro) {
    QStringList righe = Intestazione(specifiche.Testi, quale, lavoro);
    const auto riga = [&righe](const char* formato, std::initializer_list<Argomento> valori) {
        righe += Spazi(8) + Componi(Traduci(formato), valori);
    };
    const Larghezze larga = LarghezzePiattaforma(piattaforma);
    const StradaUnita unita = Unisci(percorso);
    const auto progressiva = [&](const ElementoPercorso& e) {
        return percorso[size_t(e.Origine.Riga)].ProgTot;
    };
    for (const CurvaStrada& curva :
         CurveStrada(unita.Righe, specifiche, [&](const ElementoPercorso&) { return piattaforma; })) {
        const Sviluppo& s = quale == RelazioneSezioni::Pendenze ? curva.Pendenza : curva.Larghezza;
        for (const ElementoPercorso& e : unita.Righe) {
            if (e.Tipo != Elemento::Sezione || e.Tratto != curva.Dati.Tratto || !s.Contiene(e.Progres))
                continue;
            righe += {QString(), Componi(Traduci("Sezione %s distanza progressiva: m. %.3f"),
                                         {e.NomeSez, progressiva(e)})};
            riga(TESTO("Sezione collegata alla curva circolare di progressiva %.3f"),
                 {progressiva(curva.Dati)});
            if (quale == RelazioneSezioni::Pendenze) {
                riga(TESTO("Pendenza in curva (SopraElevazione) %.3f"), {curva.Dati.PendC});
                riga(TESTO("Sopraelevazione sulla sezione %.3f"), {PendenzaSezione(e)});
            } else {
                const Larghezze oltre = AllargamentoSezione(e, larga),
                                pieno = AllargamentoPieno(curva.Dati, larga, specifiche.Corsie);
                const double totale = pieno.Sinistra + pieno.Destra;
                riga(TESTO("Allargamento parte negativa m. %.3f distanza asse m. %.3f"),
                     {oltre.Sinistra, -larga.Sinistra - oltre.Sinistra});
                riga(TESTO("Allargamento parte positiva m. %.3f distanza asse m. %.3f"),
                     {oltre.Destra, larga.Destra + oltre.Destra});
                if (totale < specifiche.AllargamentoMinimo)
                    riga(TESTO("** Allargamento totale sezione di m %.2f inferiore al limite %.2f"),
                         {totale, specifiche.AllargamentoMinimo});
                else
                    riga(TESTO("Totale allargamento m. %.3f"), {oltre.Sinistra + oltre.Destra});
            }
            riga(TESTO("Sezione su %s"), {Posto(curva, s, e.Progres)});
        }
    }
    return righe;
}
