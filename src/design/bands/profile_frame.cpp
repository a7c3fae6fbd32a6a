#include "design/bands/profile_frame.h"

#include <algorithm>

#include "jobs/section_names.h"
#include "platform/numbers.h"

std::optional<double> QuotaMinima(const std::vector<LineaProfilo>& linee) {
    std::optional<double> minima;
    for (const LineaProfilo& linea : linee)
        for (const PuntoQuotato& p : linea.Punti)
            if (p.Quota) minima = std::min(minima.value_or(*p.Quota), *p.Quota);
    return minima;
}

double QuotaRiferimentoProposta(const DatiProfilo& dati, std::optional<double> minima) {
    return minima ? std::floor(*minima - dati.SottoIlPunto - 0.5) : 0;
}

namespace {

double RiferimentoDi(const DatiProfilo& dati, int tronco, const std::vector<LineaProfilo>& linee) {
    const auto scritta = dati.QuoteRiferimento.find(tronco);
    return scritta != dati.QuoteRiferimento.end() ? scritta->second
                                                  : QuotaRiferimentoProposta(dati, QuotaMinima(linee));
}

// Of all lines, from each of these chainages to the next.
std::vector<double> MinimeFra(const std::vector<double>& progressive,
                              const std::vector<LineaProfilo>& linee) {
    std::vector<double> minime(progressive.size(), HUGE_VAL);
    for (const LineaProfilo& linea : linee) {
        const PuntoQuotato* prima = nullptr;
        for (const PuntoQuotato& p : linea.Punti) {
            if (!p.Quota) continue;
            const PuntoQuotato& da = prima ? *prima : p;
            const auto quotaIn = [&](double dove) {
                const double lunga = p.Progressiva - da.Progressiva;
                return lunga > 0 ? std::lerp(*da.Quota, *p.Quota, (dove - da.Progressiva) / lunga) : *p.Quota;
            };
            const auto oltre = std::upper_bound(progressive.begin(), progressive.end(), da.Progressiva);
            for (size_t i = size_t(std::max<ptrdiff_t>(oltre - progressive.begin() - 1, 0));
                 i < progressive.size() && progressive[i] <= p.Progressiva; ++i) {
                const double fine = i + 1 < progressive.size() ? progressive[i + 1] : HUGE_VAL;
                minime[i] = std::min({minime[i], quotaIn(std::max(da.Progressiva, progressive[i])),
                                      quotaIn(std::min(p.Progressiva, fine))});
            }
            prima = &p;
        }
    }
    return minime;
}

}  // namespace

ProfiloTratto::ProfiloTratto(const Penna& penna, const DatiProfilo& dati, Segni righe,
                             const std::vector<LineaProfilo>& linee, const LineaQuote& colonne, int tronco)
    : Penna_(penna),
      Tavola(penna, dati.Righe, dati.ScalaDistanze, Sovrapposizioni(dati.Sovrapposte)),
      Dati(dati),
      Righe(righe),
      Tronco(tronco),
      Rapporto(double(dati.ScalaDistanze) / dati.ScalaAltezze),
      Riferimento(RiferimentoDi(dati, tronco, linee)),
      Terreno(linee.front().Punti),
      Colonne(colonne) {
    TrovaSalti(linee);
    if (dati.Righe[righe.Scale].Segnata())
        Alza(Tavola.IngombroScale(dati.Righe[righe.Scale], dati.ScalaAltezze).Nord);
    for (const LineaProfilo& linea : linee) Disponi(linea);
}

void ProfiloTratto::TrovaSalti(const std::vector<LineaProfilo>& linee) {
    std::vector<std::optional<double>> quote;
    std::vector<double> progressive;
    for (const PuntoQuotato& p : Terreno) quote.push_back(p.Quota), progressive.push_back(p.Progressiva);
    std::vector<double> colonne;
    for (const PuntoQuotato& p : Colonne) colonne.push_back(p.Progressiva);
    Posti = Tavola.Posti(colonne);
    for (size_t i = 1; i < Posti.size(); ++i)
        if (colonne[i] - colonne[i - 1] < Tolleranza)
            Posti[i] = std::max(Posti[i], Posti[i - 1] + Tavola.Passo());
    Affollati.assign(Posti.size(), false);
    if (Dati.Sovrapposte == int(Sovrapposizioni::Elimina))
        for (size_t i = 1, ultimo = 0; i < Posti.size(); ++i) {
            Affollati[i] = !Doppio(i) && Posti[i] - Posti[ultimo] < Tavola.AltezzaScritte();
            if (!Affollati[i]) ultimo = i;
        }
    const std::vector<double> spostamenti =
        Interruzioni(quote, MinimeFra(progressive, linee), Riferimento, Dati.Interruzione);
    PrimoSpostamento = spostamenti.front();
    for (size_t i = 1; i < spostamenti.size(); ++i)
        if (spostamenti[i] != spostamenti[i - 1])
            Salti.push_back({progressive[i], spostamenti[i - 1], spostamenti[i]});
}

double ProfiloTratto::Lunghezza() const {
    return std::max(Posti.back(), Terreno.back().Progressiva) + Tavola.Misura(10);
}

bool ProfiloTratto::Doppio(size_t i) const {
    const auto stesso = [this](size_t a, size_t b) {
        return Colonne[b].Progressiva - Colonne[a].Progressiva < Tolleranza;
    };
    return (i > 0 && stesso(i - 1, i)) || (i + 1 < Colonne.size() && stesso(i, i + 1));
}

double ProfiloTratto::Sopra() const {
    const RigaFincatura& titolo = Dati.Righe[Righe.Tronco];
    return Altezza + Tavola.AltezzaSopra() +
           (titolo.Segnata() ? Tavola.Misura(titolo.Altezza + titolo.AltezzaTitolo) : 0);
}

double ProfiloTratto::AltezzaDi(double progressiva, double quota) const {
    const auto dopo = std::upper_bound(Salti.begin(), Salti.end(), progressiva,
                                       [](double p, const Salto& salto) { return p < salto.Progressiva; });
    double spostamento = dopo == Salti.begin() ? PrimoSpostamento : dopo[-1].Dopo;
    if (dopo != Salti.begin() && dopo[-1].Progressiva == progressiva)
        spostamento = std::max(spostamento, dopo[-1].Prima);
    return (quota - Riferimento + spostamento) * Rapporto;
}

void ProfiloTratto::Disponi(const LineaProfilo& linea) {
    LineaDisegnata& disegnata = Linee.emplace_back(LineaDisegnata{linea.Layer, linea.Colore});
    std::vector<Vertice> parte;
    double spostamento = PrimoSpostamento;
    const auto aggiungi = [&](double progressiva, double quota) {
        const double altezza = (quota - Riferimento + spostamento) * Rapporto;
        if (!parte.empty() && parte.back().Est == progressiva &&
            std::abs(parte.back().Nord - altezza) < Tolleranza)
            return;
        Alza(altezza);
        PiuBasso = std::min(PiuBasso, altezza);
        parte.push_back({{progressiva, altezza, 0}});
    };
    const PuntoQuotato* prima = nullptr;
    auto salto = Salti.begin();
    for (const PuntoQuotato& p : linea.Punti) {
        if (!p.Quota) continue;
        for (; salto != Salti.end() && salto->Progressiva <= p.Progressiva; ++salto) {
            const double da = prima ? prima->Progressiva : p.Progressiva, lunghezza = p.Progressiva - da;
            const double fatta = lunghezza > 0 ? (salto->Progressiva - da) / lunghezza : 1;
            const double quota = prima ? *prima->Quota + (*p.Quota - *prima->Quota) * fatta : *p.Quota;
            if (prima) aggiungi(salto->Progressiva, quota);
            disegnata.Parti.push_back(std::exchange(parte, {}));
            spostamento = salto->Dopo;
            if (prima) aggiungi(salto->Progressiva, quota);
        }
        aggiungi(p.Progressiva, *p.Quota);
        prima = &p;
    }
    disegnata.Parti.push_back(std::move(parte));
}

void ProfiloTratto::Disegna(double x, double y) {
    X = x, Y = y;
    Tavola.Colloca(X + Terreno.front().Progressiva, X + Lunghezza(), Y, Altezza);
    for (LineaDisegnata& linea : Linee) {
        Penna_.Layer(linea.Layer, linea.Colore);
        for (std::vector<Vertice>& parte : linea.Parti) {
            for (Vertice& v : parte) v.Est += X, v.Nord += Y;
            Penna_.Polilinea(parte);
        }
    }
    for (size_t i = 0; i < Colonne.size(); ++i) {
        if (Affollato(i)) continue;
        const auto [progressiva, quota] = Colonne[i];
        Tavola.Richiamo(X + progressiva,
                        quota ? std::optional(Y + AltezzaDi(progressiva, *quota)) : std::nullopt,
                        std::min(PiuBasso, Altezza), X + Posti[i]);
    }
    DisegnaValori();
    Tavola.Cornice(X + Terreno.front().Progressiva);
    DisegnaSegni();
}

void ProfiloTratto::Valori(int riga, const std::function<QString(size_t)>& testo) {
    std::vector<Fincatura::Valore> valori;
    const bool alPunto = Dati.Righe[riga].Modo != ModoFascia::FraPunti;
    for (size_t i = 0; i < Posti.size(); ++i)
        valori.push_back({X + Posti[i], alPunto && Affollato(i) ? QString() : testo(i), Doppio(i)});
    Tavola.Valori(riga, valori);
}

void ProfiloTratto::DisegnaSegni() {
    const RigaFincatura &quota = Dati.Righe[Righe.QuotaRiferimento], &scale = Dati.Righe[Righe.Scale],
                        &tronco = Dati.Righe[Righe.Tronco];
    const double inizio = X + Terreno.front().Progressiva;
    if (quota.Segnata()) {
        const auto testo = [this](double spostamento) {
            return TestoReale(Riferimento - spostamento, Dati.DecimaliQuote);
        };
        Tavola.QuotaRiferimento(quota, quota.TitoloTradotto().trimmed() + ' ' + testo(PrimoSpostamento),
                                inizio, true);
        for (const Salto& salto : Salti)
            Tavola.QuotaRiferimento(quota, testo(salto.Dopo), X + salto.Progressiva, false);
    }
    if (scale.Segnata()) Tavola.Scale(scale, Dati.ScalaAltezze);
    if (!tronco.Segnata()) return;
    Penna_.Layer("TAVOLA");
    Penna_.Testo(tronco.TitoloTradotto().trimmed() + ' ' + NomeTronco(Dati.Tronchi, Tronco),
                 {inizio, Y + Altezza + Tavola.AltezzaSopra() + Tavola.Misura(tronco.Altezza)},
                 Tavola.Misura(tronco.AltezzaTitolo));
}

void DisegnaProfili(const std::vector<std::unique_ptr<ProfiloTratto>>& profili, const DatiProfilo& dati,
                    double distanza) {
    double x = 0, y = 0, larghezza = 0, bordo = 0;
    int nellaColonna = 0;
    for (const std::unique_ptr<ProfiloTratto>& profilo : profili) {
        if (nellaColonna == dati.TronchiPerColonna) {
            x += larghezza + distanza + bordo;
            nellaColonna = 0, larghezza = bordo = 0;
        }
        // Elevations can be read off the first one as they are.
        y = nellaColonna++ == 0 ? profili.front()->QuotaDiBase() : y - distanza - profilo->Sopra();
        profilo->Disegna(x, y);
        y -= profilo->Sotto();
        larghezza = std::max(larghezza, profilo->Lunghezza());
        bordo = std::max(bordo, x - profilo->Bordo());
    }
}
