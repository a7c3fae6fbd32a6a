#include "design/bands/data_table.h"

#include <algorithm>

#include "jobs/job_drawing.h"
#include "platform/numbers.h"
#include "platform/translate.h"

namespace {

constexpr Colore Ciano = ColoreRgb(0, 255, 255);
constexpr double Dritto = PiGreco / 2;
constexpr double Interlinea = 1.6;

}  // namespace

QString RigaFincatura::TitoloTradotto() const {
    const QString nome = ' ' + NomeStrato.toLower();
    return Strato != 0 && Titolo.endsWith(nome) ? Traduci(Titolo.chopped(nome.size())) + nome
                                                : Traduci(Titolo);
}

std::vector<double> Interruzioni(const std::vector<std::optional<double>>& quote,
                                 const std::vector<double>& minime, double riferimento, double passo) {
    std::vector<double> spostamenti(quote.size());
    if (passo <= 0) return spostamenti;
    double spostamento = 0;
    std::optional<double> ultima;  // the elevation of the last break
    for (size_t i = 0; i < quote.size(); ++i) {
        const bool sale = quote[i] && *quote[i] - ultima.value_or(-HUGE_VAL) > passo;
        if (minime[i] != HUGE_VAL && (sale || minime[i] + spostamento < riferimento)) {
            const double nuovo = -passo * std::floor((minime[i] - riferimento) / passo);
            if (nuovo != spostamento || !ultima) ultima = quote[i];
            spostamento = nuovo;
        }
        spostamenti[i] = spostamento;
    }
    return spostamenti;
}

Fincatura::Fincatura(const Penna& penna, std::vector<RigaFincatura> righe, double scala,
                     Sovrapposizioni sovrapposte)
    : Penna_(penna), Righe(std::move(righe)), Scala(scala), Sovrapposte(sovrapposte), Fasce(Righe.size()) {
    double piuAlta = 0;
    for (size_t i = 0; i < Righe.size(); ++i) {
        const RigaFincatura& riga = Righe[i];
        if (!riga.Presente()) continue;
        Ordine.push_back(int(i));
        Titoli = std::max(Titoli, Penna_.LarghezzaTesto(riga.TitoloTradotto(), Misura(riga.AltezzaTitolo)));
        PassoScritte = std::max(PassoScritte, Misura(riga.AltezzaScritta));
        piuAlta = std::max(piuAlta, Misura(riga.Altezza));
        (riga.Posizione < 0 ? Sopra : Sotto) += Misura(riga.Altezza);
    }
    Titoli = Titoli * PiuLarghe + PassoScritte;
    if (Sopra > 0) Sopra += piuAlta;
    std::stable_sort(Ordine.begin(), Ordine.end(),
                     [this](int a, int b) { return Righe[a].Posizione < Righe[b].Posizione; });
}

std::vector<double> Fincatura::Posti(const std::vector<double>& punti) const {
    std::vector<double> posti = punti;
    if (Sovrapposte == Sovrapposizioni::Sposta)
        for (size_t i = 1; i < posti.size(); ++i) posti[i] = std::max(posti[i], posti[i - 1] + Passo());
    return posti;
}

void Fincatura::Colloca(double sinistra, double destra, double base, double altezza) {
    Sinistra = sinistra, Destra = destra, Base = base, Altezza = altezza, IlBordo = sinistra - Titoli;
    double sopra = base + altezza + Sopra, sotto = base;
    for (const int i : Ordine) {
        double& alto = Righe[i].Posizione < 0 ? sopra : sotto;
        Fasce[i] = {alto - Misura(Righe[i].Altezza), alto};
        alto = Fasce[i].Basso;
    }
}

void Fincatura::Richiamo(double punto, std::optional<double> y, double piuBasso, double posto,
                         double dritto) {
    // A flat bend could not be told from the base line.
    const double libero = piuBasso - dritto;
    const double gomito =
        dritto + std::clamp(libero / 3, std::min(Misura(3), std::max(libero, 0.0)), HUGE_VAL);
    Penna_.Layer("PROIEZ");
    if (y) Linea({punto, *y}, {punto, Base + gomito});
    Linea({punto, Base + gomito}, {posto, Base + dritto});
    if (dritto > 0) Linea({posto, Base + dritto}, {posto, Base});
}

void Fincatura::Valori(int riga, const std::vector<Valore>& valori) {
    const RigaFincatura& r = Righe[riga];
    if (!r.Presente() || r.Modo == ModoFascia::Vuota) return;
    r.Modo == ModoFascia::FraPunti ? ScriviFraPunti(r, Fasce[riga], valori)
                                   : ScriviAiPunti(r, Fasce[riga], valori);
}

std::vector<Fincatura::Scrittura> Fincatura::Misurate(const RigaFincatura& riga, double altezza,
                                                      const std::vector<const Valore*>& scritti) const {
    const double h = Misura(riga.AltezzaScritta);
    // With as much room on both sides no neighbour is touched, however it is written: a part of what it
    // needs.
    const auto stanza = [&](size_t i) {
        const double prima = i > 0 ? scritti[i]->Posto - scritti[i - 1]->Posto : HUGE_VAL,
                     dopo = i + 1 < scritti.size() ? scritti[i + 1]->Posto - scritti[i]->Posto : HUGE_VAL;
        return std::min(prima, dopo) / (Penna_.LarghezzaTesto(scritti[i]->Testo, h) + h / 3);
    };
    // What has to lie is written smaller where it is moved; a whole row of one size reads best.
    constexpr double Leggibile = 0.6;
    double stretta = 1;
    if (Sovrapposte == Sovrapposizioni::Sposta && riga.Modo == ModoFascia::Orizzontale)
        for (size_t i = 0; i < scritti.size(); ++i) stretta = std::min(stretta, stanza(i));
    std::vector<Scrittura> misurate;
    for (size_t i = 0; i < scritti.size(); ++i) {
        const double larghezza = Penna_.LarghezzaTesto(scritti[i]->Testo, h);
        if (riga.Modo == ModoFascia::Verticale ||
            (riga.Modo == ModoFascia::Adatta && Sovrapposte != Sovrapposizioni::Nessuna && stanza(i) < 1)) {
            // A long one becomes smaller rather than run into the next band.
            const double entra = std::min(1.0, altezza / larghezza);
            misurate.push_back({h * entra, h / 2, true});
        } else {
            const double entra = stretta < Leggibile ? std::min(1.0, stanza(i)) : stretta;
            misurate.push_back({h * entra, larghezza * entra / 2, false});
        }
    }
    return misurate;
}

void Fincatura::ScriviAiPunti(const RigaFincatura& riga, Fascia fascia, const std::vector<Valore>& valori) {
    const double h = Misura(riga.AltezzaScritta), libero = std::max(0.0, Misura(riga.Altezza) - h);
    const double tacca = libero / (riga.Modo == ModoFascia::Verticale ? 12 : 3);
    Penna_.Layer("BARBETTE");
    for (const Valore& v : valori) {
        Linea({v.Posto, fascia.Basso}, {v.Posto, fascia.Basso + tacca});
        Linea({v.Posto, fascia.Alto}, {v.Posto, fascia.Alto - tacca});
    }

    std::vector<const Valore*> scritti;
    for (const Valore& v : valori)
        if (!v.Testo.trimmed().isEmpty()) scritti.push_back(&v);
    const double sopraTacca = tacca + h / 4;  // or a minus would look like a part of it
    const std::vector<Scrittura> misurate = Misurate(riga, Misura(riga.Altezza) - sopraTacca, scritti);
    // The others make room for one that always stays.
    std::vector<double> riservato(scritti.size(), HUGE_VAL);  // by the next one of these
    for (size_t i = scritti.size(); i-- > 1;)
        riservato[i - 1] = scritti[i]->Sempre ? scritti[i]->Posto - misurate[i].Meta : riservato[i];

    Penna_.Layer(riga.Layer);
    double fine = -HUGE_VAL;  // of the last text
    for (size_t i = 0; i < scritti.size(); ++i) {
        const auto& [posto, testo, sempre] = *scritti[i];
        const auto [altezza, meta, dritta] = misurate[i];
        // The first one stays out of the titles.
        double inizio = dritta ? posto - meta : std::max(posto - meta, Sinistra - h / 2);
        if (Sovrapposte == Sovrapposizioni::Elimina && !sempre &&
            (inizio < fine || inizio + 2 * meta > riservato[i]))
            continue;
        if ((Sovrapposte == Sovrapposizioni::Sposta || (sempre && inizio < fine)) && !dritta)
            inizio = std::max(inizio, fine + altezza / 4);
        fine = inizio + 2 * meta;
        if (dritta) {
            Penna_.Testo(testo, {posto + Maiuscole * altezza / 2, fascia.Basso + sopraTacca}, altezza,
                         Dritto);
        } else {
            Penna_.Testo(testo, {inizio, (fascia.Basso + fascia.Alto - Maiuscole * altezza) / 2}, altezza);
        }
    }
}

// Clear of the lines around it: as it is, upright, or smaller; half as high it can hardly be read on paper.
Fincatura::FraDueLinee Fincatura::FraLinee(const QString& testo, double intera, double largo,
                                           double alto) const {
    const double lunga = Penna_.LarghezzaTesto(testo, 1) + 0.5;
    for (const double parte : {1., 0.75, 0.5})
        for (const bool dritta : {false, true}) {
            if (dritta && Sovrapposte == Sovrapposizioni::Elimina) continue;
            const double h = intera * parte;
            if (lunga * h <= (dritta ? alto : largo) && h <= (dritta ? largo : alto)) return {h, dritta};
        }
    if (Sovrapposte == Sovrapposizioni::Elimina) return {0, false};
    return {std::min({intera / 2, alto / lunga, largo}), true};
}

void Fincatura::ScriviFraPunti(const RigaFincatura& riga, Fascia fascia, const std::vector<Valore>& valori) {
    Penna_.Layer("LINEETTE");
    for (const Valore& v : valori) Linea({v.Posto, fascia.Basso}, {v.Posto, fascia.Alto});

    Penna_.Layer(riga.Layer);
    const double mezzo = (fascia.Basso + fascia.Alto) / 2;
    for (size_t i = 1; i < valori.size(); ++i) {
        const double da = valori[i - 1].Posto, largo = valori[i].Posto - da;
        if (largo < Tolleranza) continue;
        const auto [h, dritta] =
            FraLinee(valori[i].Testo, Misura(riga.AltezzaScritta), largo, fascia.Alto - fascia.Basso);
        Penna_.Testo(valori[i].Testo, {da + largo / 2, mezzo}, h, dritta ? Dritto : 0, {0.5, Maiuscole / 2});
    }
}

void Fincatura::Ettometriche(int riga, double daProgressiva, double aProgressiva) {
    if (!Righe[riga].Presente()) return;
    const auto [basso, alto] = Fasce[riga];
    const double altezza = alto - basso, y1 = basso + altezza / 8, y2 = basso + altezza / 3,
                 y3 = basso + altezza / 2;
    const double h = Misura(Righe[riga].AltezzaScritta);
    const auto x = [&](double progressiva) { return Sinistra + progressiva - daProgressiva; };
    constexpr double Ettometro = 100, Vicino = 0.1, MassimaLunghezza = 1e6;
    if (!(aProgressiva - daProgressiva < MassimaLunghezza)) return;  // no stretch, but a slip of the keyboard
    Penna_.Layer("ETTOMETRIC");
    for (double da = daProgressiva; aProgressiva - da >= 1;) {
        const int numero = int(std::floor((da + Vicino) / Ettometro));
        const double a = std::min(Ettometro * (numero + 1), aProgressiva);
        if (std::abs(da - Ettometro * numero) <= Vicino) {
            Penna_.Testo(QString::number(numero), {x(da), y3}, h, 0, AlCentro);
            Linea({x(da), y1}, {x(da), y3 - altezza / 20});
        }
        // Every second one is filled.
        const int linee = numero % 2 == 0 ? 21 : 1;
        for (int i = 0; i <= linee; ++i) {
            const double y = y1 + (y2 - y1) * i / linee;
            Linea({x(da), y}, {x(a), y});
        }
        da = a;
    }
}

void Fincatura::Cornice(double asse) {
    const double bordo = Sinistra - Titoli;
    for (const int i : Ordine) {
        const RigaFincatura& riga = Righe[i];
        const auto [basso, alto] = Fasce[i];
        Penna_.Layer("TAVOLA");
        Linea({bordo, basso}, {Destra, basso});
        Linea({bordo, basso}, {bordo, alto});
        Linea({Destra, basso}, {Destra, alto});
        Penna_.Testo(riga.TitoloTradotto(), {bordo + PassoScritte / 2, (basso + alto) / 2},
                     Misura(riga.AltezzaTitolo), 0, {0, Maiuscole / 2});
    }
    Penna_.Layer("TAVOLA");
    Linea({bordo, Base}, {Destra, Base});
    Linea({asse, Base}, {asse, Base + Altezza});
    if (Sopra > 0) Linea({bordo, Base + Altezza + Sopra}, {Destra, Base + Altezza + Sopra});
}

void Fincatura::QuotaRiferimento(const RigaFincatura& riga, const QString& testo, double x, bool aSinistra) {
    const double g = Misura(riga.Altezza), h = Misura(riga.AltezzaTitolo);
    const double larghezza = Penna_.LarghezzaTesto(testo, h) * PiuLarghe,
                 inizio = aSinistra ? x - larghezza : x;
    const double punta = aSinistra ? x - g : x + g;
    IlBordo = std::min(IlBordo, inizio);
    Penna_.Layer(LayerQuotaRiferimento, Ciano);
    Penna_.Testo(testo, {inizio, Base + g + h / 3}, h);
    Linea({inizio, Base + g}, {inizio + larghezza, Base + g});
    Linea({punta - g, Base + g}, {punta, Base});
    Linea({punta + g, Base + g}, {punta, Base});
}

QStringList Fincatura::TestiScale(int scalaAltezze) const {
    return {Traduci("Scala altezze 1:") + QString::number(scalaAltezze),
            Traduci("Scala distanze 1:") + TestoReale(Scala)};
}

Punto Fincatura::IngombroScale(const RigaFincatura& riga, int scalaAltezze) const {
    const double g = Misura(riga.Altezza), h = Misura(riga.AltezzaTitolo);
    const QStringList testi = TestiScale(scalaAltezze);
    double larghezza = 0;
    for (const QString& testo : testi) larghezza = std::max(larghezza, Penna_.LarghezzaTesto(testo, h));
    return {2 * g + larghezza * PiuLarghe, 5 * g + Interlinea * double(testi.size()) * h};
}

void Fincatura::Scale(const RigaFincatura& riga, int scalaAltezze) {
    const Punto ingombro = IngombroScale(riga, scalaAltezze);
    const double h = Misura(riga.AltezzaTitolo), inizio = Sinistra - ingombro.Est;
    IlBordo = std::min(IlBordo, inizio);
    Penna_.Layer(LayerQuotaRiferimento, Ciano);
    double y = Base + ingombro.Nord;
    for (const QString& testo : TestiScale(scalaAltezze))
        Penna_.Testo(testo, {inizio, y -= h * Interlinea}, h);
}
