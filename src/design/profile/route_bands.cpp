#include "design/profile/route_bands.h"

#include <algorithm>

#include "design/route/axis.h"
#include "design/route/polygonal_edits.h"
#include "platform/numbers.h"
#include "platform/translate.h"

void FasciaDiagramma::Linea(double daProgressiva, double daY, double aProgressiva, double aY) {
    Penna_.Linea({X + daProgressiva, daY, 0}, {X + aProgressiva, aY, 0});
}

QString FasciaDiagramma::TestoPendenza(double pendenza) const {
    return TestoReale(pendenza * FattorePendenze, Dati.DecimaliPendenze) + UnitaPendenze(FattorePendenze);
}

bool FasciaDiagramma::Etichetta(const QStringList& parti, double da, double a, double basso, double alto) {
    constexpr double Interlinea = 1.3, PiuPiccola = 0.8;
    for (double h = Scritta; h >= Scritta * PiuPiccola; h *= 0.85) {
        for (qsizetype perRiga = parti.size(); perRiga > 0; perRiga = perRiga / 2) {
            QStringList righe;
            double larghezza = 0;
            for (qsizetype i = 0; i < parti.size(); i += perRiga) {
                righe << parti.mid(i, perRiga).join("  ");
                larghezza = std::max(larghezza, Penna_.LarghezzaTesto(righe.last(), h));
            }
            const double alte = h * (Interlinea * double(righe.size() - 1) + Maiuscole);
            for (const bool dritte : {false, true}) {
                const double lungo = dritte ? alto - basso : a - da, largo = dritte ? a - da : alto - basso;
                if (larghezza + h / 2 > lungo || alte + h / 3 > largo) continue;
                const Punto centro{X + (da + a) / 2, (basso + alto) / 2};
                double y = alte / 2 - Maiuscole * h;  // from the middle, across the text
                for (const QString& riga : righe) {
                    const Punto posto = centro + (dritte ? Punto{-y, 0} : Punto{0, y});
                    Penna_.Testo(riga, {posto, 0}, h, dritte ? PiGreco / 2 : 0, AlCentro);
                    y -= h * Interlinea;
                }
                return true;
            }
        }
    }
    return false;
}

void DisegnaRettifiliCurve(FasciaDiagramma f, const Percorso& percorso, int tratto) {
    const double quarto = f.Altezza() / 4, tacca = f.Altezza() / 8;
    constexpr double Dritta = 1e-9;  // the curvature that computed ends of transitions are left with
    const auto livello = [&](double curvatura) {
        return f.Mezzo() + (curvatura < -Dritta ? quarto : curvatura > Dritta ? -quarto : 0);
    };
    const auto distanza = [&](const char* nome, double valore) {
        return nome + TestoReale(valore, f.Dati.DecimaliDistanze) + " m";
    };
    f.Penna_.Layer("RETCUR", ColoreRgb(255, 0, 0));
    std::vector<Vertice> linea;
    const Asse asse(percorso, tratto);
    const auto dritto = [&](size_t i) {  // also where the road ends
        return i >= asse.Pezzi().size() || asse.Pezzi()[i].Piano.Rettilineo();
    };
    for (size_t i = 0; i < asse.Pezzi().size(); ++i) {
        const Asse::Pezzo& pezzo = asse.Pezzi()[i];
        const double da = std::max(pezzo.Progressiva, f.Da), a = std::min(pezzo.Fine(), f.A);
        if (a - da < Tolleranza) continue;
        const ElementoPiano& piano = pezzo.Piano;
        const ElementoPercorso& e = percorso[pezzo.Riga];
        const double inizio = piano.CurvaturaIn(da - pezzo.Progressiva),
                     fine = piano.CurvaturaIn(a - pezzo.Progressiva), media = inizio + fine;
        // A transition leads from one level to the next; alone between two straights it is a curve.
        const bool sola = !piano.Rettilineo() && dritto(i - 1) && dritto(i + 1);
        linea.push_back({{f.X + da, livello(sola ? media : inizio), 0}});
        linea.push_back({{f.X + a, livello(sola ? media : fine), 0}});
        f.Linea(da, f.Fascia.Basso, da, f.Fascia.Basso + tacca);
        f.Linea(a, f.Fascia.Alto, a, f.Fascia.Alto - tacca);

        QStringList parti;
        if (!piano.Rettilineo()) {
            const double angolo =
                std::abs(piano.DirezioneIn(piano.Lunghezza()) - piano.DirezioneIn(0)) * 200 / PiGreco;
            const QString capo = sola                                         ? ""
                                 : std::abs(piano.CurvaturaInizio()) < Dritta ? "i"
                                 : std::abs(piano.CurvaturaFine()) < Dritta   ? "u"
                                                                              : "";
            parti << "Ac" + capo + '=' + TestoReale(angolo, f.Dati.DecimaliQuote) + ' ' + Traduci("g");
            if (e.Tipo == Elemento::Clotoide) {
                parti << "A=" + TestoReale(e.Val1, f.Dati.DecimaliQuote);
            } else {
                parti << distanza("R=", e.Raggio) << 'T' + capo + distanza("=", e.Tangente);
            }
        }
        parti << distanza("L=", piano.Lunghezza());
        // In the half that the line leaves free.
        const bool sotto = media < 0;
        const double basso = sotto ? f.Fascia.Basso : f.Mezzo(), alto = sotto ? f.Mezzo() : f.Fascia.Alto;
        // A short piece says at least what it is and how long; the units can be seen at the others.
        QStringList corte;
        for (const QString& parte : parti) corte << parte.section(' ', 0, 0);
        if (f.Etichetta(parti, da, a, basso, alto) || f.Etichetta(corte, da, a, basso, alto)) continue;
        if (corte.size() > 2 && !f.Etichetta({corte[1], corte.last()}, da, a, basso, alto))
            f.Etichetta({corte[1]}, da, a, basso, alto);
    }
    f.Penna_.Polilinea(linea);
}

namespace {

struct PostoCigli {
    double Progressiva, Pendenza;
};

// What lies between two chainages.
std::vector<PostoCigli> Ritaglia(const std::vector<PostoCigli>& posti, double da, double a) {
    std::vector<PostoCigli> dentro;
    for (size_t i = 1; i < posti.size(); ++i) {
        const PostoCigli &p = posti[i - 1], &q = posti[i];
        if (q.Progressiva < da || p.Progressiva > a) continue;
        const auto fra = [&](double dove) -> PostoCigli {
            const double parte = (dove - p.Progressiva) / (q.Progressiva - p.Progressiva);
            return {dove, std::lerp(p.Pendenza, q.Pendenza, parte)};
        };
        dentro.push_back(p.Progressiva < da ? fra(da) : p);
        dentro.push_back(q.Progressiva > a ? fra(a) : q);
    }
    return dentro;
}

QStringList DatiCiglio(const FasciaDiagramma& f, const QString& nome, double pendenza, double carreggiata) {
    const QString segno = pendenza > 0 ? "+" : "";
    QStringList parti(nome + segno + f.TestoPendenza(pendenza));
    if (carreggiata > 0) parti += segno + TestoReale(pendenza * carreggiata / 2, 2) + " m";
    return parti;
}

}  // namespace

void DisegnaCigli(FasciaDiagramma f, const std::vector<RCiglio>& cigli, int tratto) {
    double massima = 0, carreggiata = 0;
    std::vector<PostoCigli> posti;
    for (const RCiglio& c : cigli) {
        massima = std::max(massima, std::abs(c.Pendenza));
        if (c.Pendenza != 0) carreggiata = 2 * c.DisDx / c.Pendenza;
        if (c.Tratto == tratto) posti.push_back({c.Piana.value_or(c.Prog), c.Pendenza});
    }
    // Before the first curve and behind the last the edges are level with the axis.
    posti.insert(posti.begin(), {posti.empty() ? f.Da : std::min(f.Da, posti.front().Progressiva), 0});
    posti.push_back({std::max(f.A, posti.back().Progressiva), 0});
    posti = Ritaglia(posti, f.Da, f.A);
    const double scala = massima > 0 ? f.Altezza() * 5 / 12 / massima : 0;

    f.Penna_.Layer("CIGLI", ColoreRgb(255, 0, 0));
    const struct {
        const char *Nome, *Titolo;
        double Verso;
        ::Colore Colore;
    } lati[] = {{TESTO("Sx"), TESTO("Ciglio Sx"), -1, ColoreRgb(0, 255, 0)},
                {TESTO("Dx"), TESTO("Ciglio Dx"), 1, ColoreRgb(255, 0, 0)}};
    for (const auto& lato : lati) {
        f.Penna_.Colore = lato.Colore;
        const auto altezza = [&](double pendenza) { return f.Mezzo() + lato.Verso * pendenza * scala; };
        std::vector<Vertice> linea;
        for (const PostoCigli& p : posti) linea.push_back({{f.X + p.Progressiva, altezza(p.Pendenza), 0}});
        f.Penna_.Polilinea(linea);
        for (size_t i = 1; i < posti.size(); ++i) {
            const PostoCigli &p = posti[i - 1], &q = posti[i];
            if (p.Pendenza != q.Pendenza) continue;
            if (p.Pendenza == 0) {
                if (i == 1)
                    f.Etichetta({Traduci(lato.Titolo)}, p.Progressiva, q.Progressiva,
                                lato.Verso < 0 ? f.Mezzo() : f.Fascia.Basso,
                                lato.Verso < 0 ? f.Fascia.Alto : f.Mezzo());
                continue;
            }
            const double y = altezza(p.Pendenza);
            f.Etichetta(DatiCiglio(f, Traduci(lato.Nome) + ' ', lato.Verso * p.Pendenza, carreggiata),
                        p.Progressiva, q.Progressiva, std::min(y, f.Mezzo()), std::max(y, f.Mezzo()));
        }
    }
    f.Penna_.Colore = Bianco;
    f.Linea(f.Da, f.Mezzo(), f.A, f.Mezzo());
    const double tacca = f.Altezza() / 20;
    for (const PostoCigli& p : posti)
        f.Linea(p.Progressiva, f.Mezzo() - tacca, p.Progressiva, f.Mezzo() + tacca);
    f.Penna_.Colore = ColoreDaLayer;
}

void DisegnaLivellette(FasciaDiagramma f, const Percorso& percorso, int tratto, const Livelletta& livelletta,
                       double scalaBlocchi) {
    const Asse::Tratta asse = EstremiAsse(percorso).Di(tratto).value_or(Asse::Tratta{-HUGE_VAL, HUGE_VAL});
    f.Penna_.Layer("LIV", ColoreRgb(255, 0, 0));
    const Livelletta::Vertice* prima = nullptr;
    for (const Livelletta::Vertice& v : livelletta.Vertici()) {
        if (scalaBlocchi > 0 && f.Mostra(v.Progressiva))
            f.Penna_.Blocco({"BLLIV", {scalaBlocchi, scalaBlocchi, 1}}, {f.X + v.Progressiva, f.Mezzo(), 0});
        const Livelletta::Vertice* inizio = std::exchange(prima, &v);
        if (!inizio) continue;
        const double da = std::max(inizio->Progressiva, f.Da), a = std::min(v.Progressiva, f.A);
        if (a - da < Tolleranza) continue;
        f.Linea(da, f.Mezzo(), a, f.Mezzo());
        // As long as there is a road, whatever part of it is drawn.
        const double lunghezza = std::min(v.Progressiva, asse.A) - std::max(inizio->Progressiva, asse.Da),
                     pendenza = (v.Quota - inizio->Quota) / (v.Progressiva - inizio->Progressiva);
        f.Etichetta(
            {"L=" + TestoReale(lunghezza, f.Dati.DecimaliDistanze),
             "D=" + TestoReale(pendenza * lunghezza, f.Dati.DecimaliQuote), "p=" + f.TestoPendenza(pendenza)},
            da + scalaBlocchi / 2, a - scalaBlocchi / 2, f.Mezzo(), f.Fascia.Alto);
    }
}

void DisegnaRaccordiVerticali(FasciaDiagramma f, const Percorso& percorso, const Livelletta& livelletta) {
    for (const RaccordoVerticale& r : livelletta.Raccordi()) {
        const ElementoPercorso& e = percorso[size_t(r.Riga)];
        const double da = r.Inizio(), a = r.Fine();
        // Between equal grades there is nothing to round.
        if (a - da < StessoPosto || a < f.Da + Tolleranza || da > f.A - Tolleranza) continue;
        f.Penna_.Layer("LINEETTE");
        for (const double progressiva : {da, a})
            if (f.Mostra(progressiva)) f.Linea(progressiva, f.Fascia.Basso, progressiva, f.Fascia.Alto);
        const auto distanza = [&](const char* nome, double valore) {
            return nome + TestoReale(valore, f.Dati.DecimaliDistanze);
        };
        const auto quota = [&](const char* nome, double valore) {
            return nome + TestoReale(valore, f.Dati.DecimaliQuote);
        };
        QStringList parti;
        if (e.Tipo == Elemento::Curva) {
            parti << distanza("R=", e.Raggio)
                  << quota("f=", e.Raggio > 0 ? r.Tangente1 * r.Tangente1 / (2 * e.Raggio) : 0)
                  << distanza("T=", r.Tangente1) << quota("QL=", r.Quota);
        } else {
            parti << distanza("Ti=", r.Tangente1) << distanza("Tu=", r.Tangente2);
        }
        f.Penna_.Layer("TAVOLA");
        f.Etichetta(parti, std::max(da, f.Da), std::min(a, f.A), f.Fascia.Basso, f.Fascia.Alto);
    }
}
