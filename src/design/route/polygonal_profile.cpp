#include "design/route/polygonal_profile.h"

#include <algorithm>

#include "design/route/polygonal_edits.h"

namespace {

constexpr Colore Ciano = ColoreRgb(0, 255, 255);

enum Riga {
    NomeVertice,
    NomePunto,
    DistanzaParziale,
    DistanzaProgressiva,
    QuotaTerreno,
    DistanzeEttometriche,
    Pendenza,
    Scala,
    QuotaRiferimento,
    TroncoNumero
};

struct VoceRiga {
    const char *Nome, *Chiave;
    ModoFascia Modo;
    double Altezza;
};
constexpr VoceRiga VociRighe[] = {{TESTO("Nome vertice"), "NVER", ModoFascia::Adatta, 5},
                                  {TESTO("Nome punto"), "NPUN", ModoFascia::Adatta, 8},
                                  {TESTO("Distanza parziale"), "DPAR", ModoFascia::FraPunti, 5},
                                  {TESTO("Distanza progressiva"), "DPRO", ModoFascia::Verticale, 14},
                                  {TESTO("Quota terreno"), "QTER", ModoFascia::Verticale, 14},
                                  {TESTO("Distanze ettometriche"), "DETT", ModoFascia::Vuota, 8},
                                  {TESTO("Pendenza"), "PEND", ModoFascia::FraPunti, 5},
                                  {TESTO("Scala"), "SCAL", ModoFascia::Fuori, 3},
                                  {TESTO("Quota riferimento"), "QRIF", ModoFascia::Fuori, 3},
                                  {TESTO("Tronco numero"), "NTRO", ModoFascia::Fuori, 5}};

// One stretch: measured first, then drawn where there is room for it.
class ProfiloTratto {
 public:
    ProfiloTratto(const Penna& penna, Poligonale vertici, const DatiProfiloPoligonale& dati)
        : Penna_(penna),
          Vertici(std::move(vertici)),
          Dati(dati),
          Tavola(penna, dati.Righe, dati.ScalaDistanze, Sovrapposizioni(dati.Sovrapposte)),
          Rapporto(double(dati.ScalaDistanze) / dati.ScalaAltezze) {
        std::vector<std::optional<double>> quote;
        std::vector<double> progressive;
        for (const VerticePoligonale& v : Vertici) quote.push_back(v.Quota), progressive.push_back(v.Progres);
        Posti = Tavola.Posti(progressive);
        Spostamenti = Interruzioni(quote, dati.QuotaRiferimento, dati.Interruzione);
        for (size_t i = 0; i < Vertici.size(); ++i)
            if (quote[i]) Altezza = std::max({Altezza, AltezzaDi(i, Spostamenti[i]), AltezzaDi(i, Prima(i))});
        if (Dati.Righe[Scala].Segnata())
            Altezza = std::max(Altezza, Tavola.AltezzaScale(Dati.Righe[Scala], 2));
    }

    double Sopra() const {
        const RigaFincatura& titolo = Dati.Righe[TroncoNumero];
        return Altezza + Tavola.AltezzaSopra() +
               (titolo.Segnata() ? Tavola.Misura(titolo.Altezza + titolo.AltezzaTitolo) : 0);
    }
    double Sotto() const { return Tavola.AltezzaSotto(); }
    double Lunghezza() const { return Posti.back() + Tavola.Misura(Dati.Distanza) / 2; }
    double Bordo() const { return Tavola.Bordo(); }

    void Disegna(double x, double y) {
        X = x, Y = y;
        Tavola.Colloca(X, X + Lunghezza(), Y, Altezza);
        DisegnaTerreno();
        DisegnaRichiami();
        DisegnaValori();
        Tavola.Cornice();
        DisegnaSegni();
    }

 private:
    // Above the base line.
    double AltezzaDi(size_t i, double spostamento) const {
        return (*Vertici[i].Quota - Dati.QuotaRiferimento + spostamento) * Rapporto;
    }
    double Prima(size_t i) const { return Spostamenti[i == 0 ? 0 : i - 1]; }  // the shift up to there

    void DisegnaTerreno() {
        std::vector<Vertice> linea;
        const auto aggiungi = [&](size_t i, double spostamento) {
            linea.push_back({{X + Vertici[i].Progres, Y + AltezzaDi(i, spostamento), 0}});
        };
        Penna_.Layer("TERRENO", Ciano);
        for (size_t i = 0; i < Vertici.size(); ++i) {
            if (!Vertici[i].Quota) continue;
            aggiungi(i, Prima(i));
            if (Spostamenti[i] == Prima(i)) continue;
            Penna_.Polilinea(std::exchange(linea, {}));
            aggiungi(i, Spostamenti[i]);
        }
        Penna_.Polilinea(linea);
    }

    void DisegnaRichiami() {
        double piuBasso = Altezza;
        for (size_t i = 0; i < Vertici.size(); ++i)
            if (Vertici[i].Quota) piuBasso = std::min(piuBasso, AltezzaDi(i, Spostamenti[i]));
        for (size_t i = 0; i < Vertici.size(); ++i) {
            std::optional<double> quota;
            if (Vertici[i].Quota) quota = Y + std::max(AltezzaDi(i, Spostamenti[i]), AltezzaDi(i, Prima(i)));
            Tavola.Richiamo(X + Vertici[i].Progres, quota, piuBasso, X + Posti[i]);
        }
    }

    void DisegnaValori() {
        const auto scrivi = [&](Riga riga, const auto& testo) {
            std::vector<Fincatura::Valore> valori;
            for (size_t i = 0; i < Vertici.size(); ++i)
                valori.push_back({X + Posti[i], testo(Vertici[i], Vertici[i == 0 ? 0 : i - 1])});
            Tavola.Valori(riga, valori);
        };
        using V = const VerticePoligonale&;
        scrivi(NomeVertice, [](V v, V) { return v.Numero.trimmed(); });
        scrivi(NomePunto, [](V v, V) { return v.Punto.trimmed(); });
        scrivi(DistanzaParziale,
               [this](V, V prima) { return TestoReale(prima.Parziale, Dati.DecimaliDistanze); });
        scrivi(DistanzaProgressiva, [this](V v, V) { return TestoReale(v.ProgTot, Dati.DecimaliDistanze); });
        scrivi(QuotaTerreno,
               [this](V v, V) { return v.Quota ? TestoReale(*v.Quota, Dati.DecimaliQuote) : QString(); });
        scrivi(Pendenza, [this](V v, V prima) {
            return v.Quota && prima.Quota ? TestoReale(prima.Pendenza, Dati.DecimaliPendenze) : QString();
        });
        Tavola.Ettometriche(DistanzeEttometriche, Vertici.front().ProgTot, Vertici.back().ProgTot);
    }

    void DisegnaSegni() {
        const RigaFincatura &quota = Dati.Righe[QuotaRiferimento], &scale = Dati.Righe[Scala],
                            &tronco = Dati.Righe[TroncoNumero];
        if (quota.Segnata()) {
            const auto testo = [this](double q) { return TestoReale(q, Dati.DecimaliQuote); };
            Tavola.QuotaRiferimento(
                quota, quota.Titolo.trimmed() + ' ' + testo(Dati.QuotaRiferimento - Spostamenti.front()), X,
                true);
            for (size_t i = 0; i < Vertici.size(); ++i)
                if (Spostamenti[i] != Prima(i))
                    Tavola.QuotaRiferimento(quota, testo(Dati.QuotaRiferimento - Spostamenti[i]),
                                            X + Vertici[i].Progres, false);
        }
        if (scale.Segnata())
            Tavola.Scale(scale, {Traduci("Scala altezze 1:") + QString::number(Dati.ScalaAltezze),
                                 Traduci("Scala distanze 1:") + QString::number(Dati.ScalaDistanze)});
        if (!tronco.Segnata()) return;
        Penna_.Layer("TAVOLA");
        Penna_.Testo(tronco.Titolo.trimmed() + ' ' + QString::number(Vertici.front().Tratto),
                     {X, Y + Altezza + Tavola.AltezzaSopra() + Tavola.Misura(tronco.Altezza)},
                     Tavola.Misura(tronco.AltezzaTitolo));
    }

    Penna Penna_;
    const Poligonale Vertici;
    const DatiProfiloPoligonale& Dati;
    Fincatura Tavola;
    const double Rapporto;
    std::vector<double> Posti, Spostamenti;
    double Altezza = 0, X = 0, Y = 0;
};

std::vector<Poligonale> PerTronco(const Poligonale& poligonale, int tronco) {
    std::vector<Poligonale> tronchi;
    for (const VerticePoligonale& v : poligonale) {
        if (tronco != TuttiITronchi && v.Tratto != tronco) continue;
        auto suo = std::find_if(tronchi.begin(), tronchi.end(),
                                [&v](const Poligonale& t) { return t.front().Tratto == v.Tratto; });
        if (suo == tronchi.end()) suo = tronchi.insert(suo, Poligonale());
        suo->push_back(v);
    }
    return tronchi;
}

}  // namespace

DatiProfiloPoligonale::DatiProfiloPoligonale() {
    for (const VoceRiga& voce : VociRighe) {
        const QString nome = Traduci(voce.Nome);
        const int posizione = int(Righe.size()) + 1;
        Righe.push_back({nome, voce.Chiave, nome, voce.Modo, true, posizione, voce.Altezza});
    }
    if (FattorePendenze() == 100) Righe[Pendenza].Titolo += " %";
}

QList<Impostazione> Voci(DatiProfiloPoligonale& d) {
    const QString sezione = "DISEGNAPOLPROF";
    const Proposte scale{"100",  "200",  "250",  "500",  "1000", "1440",
                         "1500", "2000", "2880", "4000", "5000", "10000"};
    QList<Impostazione> voci = {
        {d.ScalaDistanze, sezione, "ScalaTesti", TESTO("Scala testi e distanze 1 :"), SopraDi{0}, scale,
         Avvisi{{}, TESTO("ATTENZIONE: E' necessario specificare una scala per i testi!")}},
        {d.ScalaAltezze, sezione, "ScalaH", TESTO("Scala delle altezze 1 :"), SopraDi{0}, scale,
         Avvisi{{}, TESTO("ATTENZIONE: E' necessario specificare una scala per le altezze!")}},
        {d.Interruzione, sezione, "IntProf", TESTO("Interruzione del profilo m. :"), Limiti{0, 10'000},
         Proposte{"0", "5", "10", "15", "20", "25", "30", "40", "50"}},
        {d.Sovrapposte, sezione, "ScritteSov", TESTO("Gestione delle scritte sovrapposte :"),
         Scelte{TESTO("0 - Nessuna"), TESTO("1 - Elimina scritte sovrapposte"),
                TESTO("2 - Sposta le scritte sovrapposte")}},
        {d.DecimaliQuote, sezione, "DecQuote", TESTO("Numero decimali quote :"), Limiti{0, 9}},
        {d.DecimaliDistanze, sezione, "DecDist", TESTO("Numero decimali distanze :"), Limiti{0, 9}},
        {d.TronchiPerColonna, sezione, "DispRig", TESTO("Profili per colonna :"), Limiti{1, 1000}},
        {d.Distanza, sezione, "Distanza", TESTO("Distanza tra i profili (mm) :"), Limiti{0, 10'000},
         Proposte{"1", "10", "20", "50", "100"}},
        {d.DecimaliPendenze, "ParametriVari", "DecPendenze"}};
    for (RigaFincatura& riga : d.Righe) {
        const QString& chiave = riga.Layer;
        voci += {{riga.Attiva, sezione, chiave + "Attivo"},
                 {riga.Titolo, sezione, chiave + "Titolo"},
                 {riga.Altezza, sezione, chiave + "HFinc", {}, SopraDi{0}},
                 {riga.AltezzaTitolo, sezione, chiave + "HTitolo", {}, SopraDi{0}},
                 {riga.AltezzaScritta, sezione, chiave + "HScritta", {}, SopraDi{0}},
                 {riga.Posizione, sezione, chiave + "Pos", {}, Limiti{-10, 10}}};
    }
    return voci;
}

double QuotaRiferimentoProposta(const Poligonale& poligonale, double distanza) {
    std::optional<double> minima;
    for (const VerticePoligonale& v : poligonale)
        if (v.Quota) minima = std::min(minima.value_or(*v.Quota), *v.Quota);
    return minima ? std::floor(*minima - distanza - 0.5) : 0;
}

void DisegnaProfiloPoligonale(const Penna& penna, const Poligonale& poligonale,
                              const DatiProfiloPoligonale& dati) {
    const double distanza = dati.Distanza * dati.ScalaDistanze / 1000;
    double x = 0, y = 0, larghezza = 0, bordo = 0;
    int nellaColonna = 0;
    for (Poligonale& tronco : PerTronco(poligonale, dati.Tronco)) {
        if (nellaColonna == dati.TronchiPerColonna) {
            x += larghezza + distanza + bordo;
            nellaColonna = 0, larghezza = bordo = 0;
        }
        ProfiloTratto profilo(penna, std::move(tronco), dati);
        // Elevations can be read off the first one as they are.
        y = nellaColonna++ == 0 ? dati.QuotaRiferimento : y - distanza - profilo.Sopra();
        profilo.Disegna(x, y);
        y -= profilo.Sotto();
        larghezza = std::max(larghezza, profilo.Lunghezza());
        bordo = std::max(bordo, x - profilo.Bordo());
    }
}
