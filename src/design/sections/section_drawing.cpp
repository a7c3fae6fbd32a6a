#include "design/sections/section_drawing.h"

#include <map>
#include <set>

#include "design/sections/earthworks_listings.h"
#include "design/sections/layer_pairs.h"
#include "design/sections/placed_texts.h"
#include "design/sections/section_listings.h"
#include "platform/decimal_comma.h"
#include "platform/messages.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

constexpr double Dritto = PiGreco / 2;

// The areas between a layer and the one that it refers to.
struct AreaStrato {
    RCoppiaStrati Coppia;
    AreaTraStrati Area;
};

QString TestoAree(const AreaStrato& a, const ListaStrati& strati) {
    const std::vector<RTrapezio>& trapezi = a.Area.Trapezi;
    if (trapezi.empty()) return {};
    QStringList righe{TestoCoppia(strati, a.Coppia)};
    for (size_t i = 0; i < trapezi.size(); ++i)
        righe << Componi("A%d=", {i + 1}) + FormulaArea(trapezi[i]) + '=' +
                     TestoReale(Stampato(trapezi[i].Area()), 3);
    const ScavoRiporto totale = a.Area.TotaleStampato();
    righe << Componi(Traduci("Scavo mq. %s   Riporto mq. %s"),
                     {TestoReale(totale.Scavo, 3), TestoReale(totale.Riporto, 3)});
    return righe.join('\n');
}

// Measured first, then drawn where there is room for it. Its own origin lies on the base line, at the axis.
class SezioneDisegnata {
 public:
    SezioneDisegnata(const Penna& penna, const RSez& sezione, const ListaStrati& strati,
                     const DatiDisegnoSezioni& dati, const RiferimentoSezioni& riferimento,
                     const AreeSezioni& aree, size_t numero)
        : Penna_(penna),
          Tavola(penna, dati.Righe, dati.ScalaDistanze, Sovrapposizioni(dati.Sovrapposte)),
          Sezione(sezione),
          Strati(strati),
          Dati(dati),
          Riferimento(riferimento),
          Aree(aree),
          Numero(numero),
          Rapporto(double(dati.ScalaDistanze) / dati.ScalaAltezze),
          Punti(sezione.Punti),
          Scritte(penna, Sovrapposizioni(dati.Sovrapposte)) {
        OrdinaPerTabella(Punti);
        for (const RPSez& p : Punti) {
            Da = std::min(Da, p.DAsse), A = std::max(A, p.DAsse);
            if (p.Quota) PiuBassa = std::min(PiuBassa, *p.Quota), PiuAlta = std::max(PiuAlta, *p.Quota);
        }
        ConQuote = PiuBassa <= PiuAlta;
        if (!ConQuote) PiuBassa = PiuAlta = Riferimento.Valore;
        DisponiPosti();
        ScriviInBase();
        Appoggia();
        ScriviSullaSezione();
        Misura();
        ScriviLibere();
    }

    bool HaQuote() const { return ConQuote; }
    double QuotaDiBase() const { return Quota0; }
    const Riquadro& Ingombro() const { return Occupato; }

    void Disegna(double x, double y) {
        X = x, Y = y;
        Tavola.Colloca(X + Da, X + Destra, Y, Altezza);
        for (const RStrato& strato : Strati) DisegnaStrato(strato);
        for (size_t i = 0; i < Posti.size(); ++i)
            Tavola.Richiamo(X + Distanze[i], Cime[i] ? std::optional(Y + AltezzaDi(*Cime[i])) : std::nullopt,
                            AltezzaDi(PiuBassa), X + Posti[i], InBase);
        for (size_t i = 0; i < Dati.Righe.size(); ++i) DisegnaFascia(int(i));
        Tavola.Cornice(X);
        DisegnaSegni();
        Penna_.Layer("AREE");
        for (const RTrapezio& t : Trapezi)
            if (std::abs(t.AltezzaSx()) > Tolleranza)
                Penna_.Linea({X + t.DistSx, Y + AltezzaDi(t.Quota1Sx), 0},
                             {X + t.DistSx, Y + AltezzaDi(t.Quota2Sx), 0});
        Scritte.Disegna({X, Y});
    }

 private:
    // What a row says at a point.
    struct Valore {
        const RPSez *Punto, *Prima;  // the one before it in the row
        size_t Posto;
        QString Testo;
    };
    using enum ScritteCollocate::Via;

    double AltezzaDi(double quota) const { return (quota - Quota0) * Rapporto; }

    static bool InBaseAlDisegno(const RigaFincatura& riga) {
        return riga.Attiva && (riga.Disposizione == InBaseADestra || riga.Disposizione == InBaseASinistra);
    }

    // Every distance has a place in the table, and a vertical step as many as it has points in one layer. A
    // layer whose rows are all switched off has none, unless no other has any.
    void DisponiPosti() {
        std::set<int> strati;
        for (const RigaFincatura& riga : Dati.Righe)
            if (riga.Strato != 0 && (riga.Presente() || InBaseAlDisegno(riga))) strati.insert(riga.Strato);
        size_t inizio = 0;
        std::map<int, size_t> usati;
        for (const RPSez& p : Punti) {
            if (!strati.empty() && !strati.contains(p.Strato)) {
                PostoDi.push_back(SenzaPosto);
                continue;
            }
            if (!usati.empty() && p.DAsse > Distanze[inizio] + StessoPosto) {
                inizio = Distanze.size();
                usati.clear();
            }
            if (usati.empty()) ++NumeroDistanze;
            const size_t posto = inizio + usati[p.Strato]++;
            if (posto == Distanze.size()) {
                Distanze.push_back(p.DAsse);
                Cime.emplace_back();
                Numeri.push_back(NumeroDistanze);
            }
            if (p.Quota) Cime[posto] = std::max(Cime[posto].value_or(*p.Quota), *p.Quota);
            PostoDi.push_back(posto);
        }
        Posti = Tavola.Posti(Distanze);
    }

    std::vector<Valore> Valori(const RigaFincatura& riga) const {
        // What only depends on the distance is said once for all layers.
        static const QStringList DelleDistanze{"NPUN", "DPAR", "DPRO", "DASS"};
        const bool unaVolta = riga.Strato == 0 && DelleDistanze.contains(riga.Codice);
        // Between points a slope is that of the piece, at the points the one from the first of them.
        const bool dalPrimo =
            riga.Codice == "PEND" && riga.Modo != ModoFascia::FraPunti && riga.Disposizione != LungoLinea;
        std::vector<Valore> valori;
        const RPSez* prima = nullptr;
        for (size_t i = 0; i < Punti.size(); ++i) {
            const RPSez& p = Punti[i];
            if (riga.Strato != 0 &&
                (p.Strato != riga.Strato || (p.Autore() == AutorePunto::Calcolato && !Dati.PuntiCalcolati)))
                continue;
            if (PostoDi[i] == SenzaPosto && (unaVolta || (riga.Strato == 0 && riga.Presente()))) continue;
            if (unaVolta && prima && Numeri[PostoDi[i]] == Numeri[valori.back().Posto]) continue;
            if (riga.Codice == "PEND" && !p.Quota) continue;
            valori.push_back({&p, prima, PostoDi[i], Testo(riga, p, prima, PostoDi[i])});
            if (!prima || !dalPrimo) prima = &p;
        }
        return valori;
    }

    QString Testo(const RigaFincatura& riga, const RPSez& p, const RPSez* prima, size_t posto) const {
        const auto distanza = [this](double d) { return TestoReale(d, Dati.DecimaliDistanze); };
        if (riga.Codice == "NSEZ") return prima ? QString() : Titolo(riga);
        if (riga.Codice == "NPUN") return posto == SenzaPosto ? QString() : QString::number(Numeri[posto]);
        if (riga.Codice == "NVER") return p.Picchetto.trimmed();
        if (riga.Codice == "NOTA") return NotaTradotta(p.Nota.trimmed());
        if (riga.Codice == "DPRO") return distanza(p.DAsse - Da);
        if (riga.Codice == "DASS") return distanza(p.DAsse);
        if (riga.Codice == "DPAR") return prima ? distanza(p.DAsse - prima->DAsse) : QString();
        if (!p.Quota) return {};
        if (riga.Codice == "QUOT") return TestoReale(*p.Quota, Dati.DecimaliQuote);
        if (riga.Codice == "DISL") {
            const std::optional<double> riferita = QuotaRiferita(p);
            return riferita ? TestoReale(*p.Quota - *riferita, Dati.DecimaliQuote) : QString();
        }
        if (riga.Codice == "PEND" && prima && p.DAsse > prima->DAsse + StessoPosto)
            return TestoReale((*p.Quota - *prima->Quota) / (p.DAsse - prima->DAsse) * Dati.FattorePendenze,
                              Dati.DecimaliPendenze);
        return {};
    }

    // Of the layer that the point's layer refers to, where it has a point at the same place.
    std::optional<double> QuotaRiferita(const RPSez& p) const {
        const int strato = IndiceStrato(Strati, p.Strato);
        std::optional<double> quota;
        double vicino = StessoPosto;
        for (const RPSez& altro : Punti) {
            const double distanza = std::abs(altro.DAsse - p.DAsse);
            if (strato >= 0 && altro.Strato == Strati[strato].StratoRif && altro.Quota &&
                distanza < vicino - Tolleranza)
                quota = altro.Quota, vicino = distanza;
        }
        return quota;
    }

    QString Titolo(const RigaFincatura& riga) const {
        const ElementoPercorso& testa = Sezione.Testa;
        const auto progressiva = [this](double p) { return TestoReale(p, Dati.DecimaliDistanze); };
        QString titolo = riga.TitoloTradotto();
        titolo.replace('#', '\n');
        titolo.replace("&PR", progressiva(testa.ProgTot), Qt::CaseInsensitive);
        const auto prima = Dati.PrimeProgressive.find(testa.Tratto);
        titolo.replace("&PA",
                       progressiva(prima == Dati.PrimeProgressive.end() ? 0 : testa.ProgTot - prima->second),
                       Qt::CaseInsensitive);
        titolo.replace("&SC", QString::number(testa.CodSez), Qt::CaseInsensitive);
        return titolo.replace("&SN", testa.NomeSez.trimmed(), Qt::CaseInsensitive);
    }

    // The baseline of an upright text beside a line.
    static double ADestraDi(double x, double h) { return x + 1.25 * h; }
    static double ASinistraDi(double x, double h) { return x - h / 4; }

    template <class F>
    void PerRighe(F f) {
        for (const RigaFincatura& riga : Dati.Righe)
            if (riga.Attiva) f(riga, Tavola.Misura(riga.AltezzaScritta));
    }

    void ScriviSullaSezione() {
        PerRighe([this](const RigaFincatura& riga, double h) {
            if (riga.Disposizione < SopraPunto || riga.Libera()) return;
            for (const Valore& v : Valori(riga))
                if (v.Punto->Quota && !v.Testo.isEmpty()) ScriviAlPunto(riga, v, h);
        });
        PerRighe([this](const RigaFincatura& riga, double h) {
            if (riga.Codice == "AREA" && riga.Strato != 0) ScriviAree(riga, h);
        });
    }

    void ScriviAlPunto(const RigaFincatura& riga, const Valore& v, double h) {
        const double x = v.Punto->DAsse, y = AltezzaDi(*v.Punto->Quota);
        const double larghezza = Scritte.Larghezza(v.Testo, h);
        const auto dritta = [&](double est, double nord, ScritteCollocate::Via via) {
            Scritte.Scrivi({riga.Layer, v.Testo, {est, nord}, h, Dritto}, via);
        };
        // Beside the axis, not on it.
        if (riga.Disposizione == SopraPunto)
            dritta(std::abs(x) < h / 2 ? ADestraDi(0, h) : x + h / 2, y + h, Su);
        if (riga.Disposizione == SottoPuntoADestra) dritta(ADestraDi(x, h), y - larghezza - h, Giu);
        if (riga.Disposizione == SottoPuntoASinistra) dritta(ASinistraDi(x, h), y - larghezza - h, Giu);
        if (riga.Disposizione != LungoLinea || !v.Prima || !v.Prima->Quota) return;
        const Punto da{v.Prima->DAsse, AltezzaDi(*v.Prima->Quota)}, a{x, y};
        const double lunga = Lunghezza(a - da), stretta = larghezza > lunga ? 0.5 : 1;
        if (std::abs(da.Est - a.Est) < StessoPosto || larghezza * stretta > lunga) return;
        const Punto lungo = (a - da) * (1 / lunga);
        Scritte.Scrivi({riga.Layer, v.Testo,
                        (da + a) * 0.5 - lungo * (larghezza * stretta / 2) + Punto{0, h * stretta / 4},
                        h * stretta, std::atan2(lungo.Nord, lungo.Est)},
                       Su);
    }

    // The strips are numbered where they lie.
    void ScriviAree(const RigaFincatura& riga, double h) {
        const int indice = IndiceStrato(Strati, riga.Strato);
        const auto coppia = indice < 0 ? std::nullopt : CoppiaRiferita(Strati, Strati[indice]);
        // Both layers may ask for the same.
        const auto uguale = [&](RCoppiaStrati altra) {
            return altra.Strato1 == coppia->Strato1 && altra.Strato2 == coppia->Strato2;
        };
        if (!coppia || std::ranges::any_of(CoppieScritte, uguale)) return;
        CoppieScritte.push_back(*coppia);
        const auto sua = std::ranges::find_if(Aree.Coppie, uguale);
        if (sua == Aree.Coppie.end()) return;
        const AreaStrato area{*coppia, Aree.Aree[size_t(sua - Aree.Coppie.begin())][Numero]};
        for (size_t i = 0; i < area.Area.Trapezi.size(); ++i) {
            const RTrapezio& t = area.Area.Trapezi[i];
            const QString numero = 'A' + QString::number(i + 1);
            const double quota = (t.Quota1Sx + t.Quota2Sx + t.Quota1Dx + t.Quota2Dx) / 4;
            Scritte.Scrivi(
                {"AREE",
                 numero,
                 {(t.DistSx + t.DistDx - Scritte.Larghezza(numero, h, true)) / 2, AltezzaDi(quota) - h / 2},
                 h,
                 0,
                 true},
                Su);
            Trapezi.push_back(t);
        }
        TestiAree[&riga] = TestoAree(area, Strati);
    }

    void ScriviInBase() {
        PerRighe([this](const RigaFincatura& riga, double h) {
            if (!InBaseAlDisegno(riga)) return;
            for (const Valore& v : Valori(riga)) {
                if (v.Posto == SenzaPosto) continue;
                const double posto = Posti[v.Posto];
                const double x =
                    riga.Disposizione == InBaseADestra ? ADestraDi(posto, h) : ASinistraDi(posto, h);
                Scritte.Scrivi({riga.Layer, v.Testo, {x, h}, h, Dritto}, Su);
            }
        });
        for (const Scritta& s : Scritte.Tutte) InBase = std::max(InBase, s.Ingombro.MaxNord + s.Altezza);
    }

    // Finds the reference elevation. A relative one leaves room for the texts below the section.
    void Appoggia() {
        Quota0 = Riferimento.Valore;
        if (!Riferimento.Relativo) return;
        const std::vector<Scritta> inBase = std::exchange(Scritte.Tutte, {});
        Quota0 = PiuBassa, Scritte.Fondo = -HUGE_VAL;
        ScriviSullaSezione();
        double sotto = 0;
        for (const Scritta& s : Scritte.Tutte) sotto = std::max(sotto, s.Altezza - s.Ingombro.MinNord);
        Scritte.Tutte = inBase, Scritte.Fondo = 0;
        Trapezi.clear(), CoppieScritte.clear();
        Quota0 = std::floor(std::min(PiuBassa + Riferimento.Valore, PiuBassa - (sotto + InBase) / Rapporto));
    }

    const RigaFincatura* Segno(const QString& codice) const {
        const RigaFincatura* segno = nullptr;
        for (const RigaFincatura& riga : Dati.Righe)
            if (riga.Codice == codice) segno = &riga;
        return segno && segno->Segnata() ? segno : nullptr;
    }
    QString TestoRiferimento(const RigaFincatura& riga) const {
        return riga.TitoloTradotto().trimmed() + ' ' + TestoReale(Quota0, Dati.DecimaliQuote);
    }

    void Misura() {
        Sinistra = Da;
        Destra = A + std::min(0.1 * A, Dati.Distanza / 2);
        if (!Posti.empty()) Destra = std::max(Destra, Posti.back() + Tavola.Misura(5));
        Altezza = std::max(0.0, AltezzaDi(PiuAlta));
        for (const Scritta& s : Scritte.Tutte) {
            Altezza = std::max(Altezza, s.Ingombro.MaxNord);
            Sinistra = std::min(Sinistra, s.Ingombro.MinEst);
        }
        double bordo = Da - Tavola.LarghezzaTitoli();
        if (const RigaFincatura* scale = Segno("SCAL")) {
            const Punto ingombro = Tavola.IngombroScale(*scale, Dati.ScalaAltezze);
            Altezza = std::max(Altezza, ingombro.Nord), bordo = std::min(bordo, Da - ingombro.Est);
        }
        if (const RigaFincatura* quota = Segno("QRIF"))
            bordo = std::min(bordo, Sinistra - Scritte.Larghezza(TestoRiferimento(*quota),
                                                                 Tavola.Misura(quota->AltezzaTitolo)));
        Occupato = {bordo, std::min(-Tavola.AltezzaSotto(), AltezzaDi(PiuBassa)), Destra,
                    Altezza + Tavola.AltezzaSopra()};
    }

    void ScriviLibere() {
        Scritte.Fondo = -HUGE_VAL;
        const double sopra = Altezza + Tavola.AltezzaSopra(), aDestra = Destra + Dati.Distanza / 2;
        PerRighe([&](const RigaFincatura& riga, double h) {
            if (!riga.Libera()) return;
            const Punto spostamento{Tavola.Misura(riga.Altezza), Tavola.Misura(riga.AltezzaTitolo)};
            const bool inBase = riga.Disposizione == LiberoDestraBase;
            const double x = riga.Disposizione == LiberoCentro     ? 0
                             : riga.Disposizione == LiberoSinistra ? Da
                                                                   : aDestra;
            const bool sullaTavola = riga.Disposizione == LiberoCentro || riga.Disposizione == LiberoSinistra;
            const auto scrivi = [&](const QString& testo) {
                // Above the table the last line stands where a single one would.
                const double righe =
                    sullaTavola ? double(testo.count('\n')) * ScritteCollocate::Interlinea : 0;
                Scritte.Scrivi({riga.Layer, testo, Punto{x, inBase ? 0 : sopra + righe * h} + spostamento, h,
                                0, riga.Codice == "AREA", true},
                               inBase ? Giu : Su);
            };
            if (riga.Codice == "NSEZ") {
                scrivi(Titolo(riga));
            } else if (riga.Codice == "AREA") {
                scrivi(TestiAree[&riga]);
            } else {
                for (const Valore& v : Valori(riga)) scrivi(v.Testo);
            }
        });
        for (const Scritta& s : Scritte.Tutte) Occupato.Allarga(s.Ingombro);
    }

    void DisegnaStrato(const RStrato& strato) {
        const std::vector<Punto> linea = LineaStrato(Sezione.Punti, strato.Codice);
        std::vector<Anello> parti{linea};
        if (strato.Tipo == TipoStruttura) {
            parti = Contorni(linea);
            // Two points are no outline yet.
            if (const size_t resto = PuntiAperti(linea); resto == 2)
                parti.emplace_back(linea.end() - 2, linea.end());
        }
        Penna_.Layer(strato.Nome, strato.Colore);
        for (const Anello& parte : parti) {
            std::vector<Vertice> vertici;
            for (const Punto p : parte) vertici.push_back({{X + p.Est, Y + AltezzaDi(p.Nord), 0}});
            Penna_.Polilinea(std::move(vertici));
        }
    }

    void DisegnaFascia(int indice) {
        const RigaFincatura& riga = Dati.Righe[indice];
        if (!riga.Presente()) return;
        std::vector<Fincatura::Valore> valori;
        const Valore* ultimo = nullptr;
        const std::vector<Valore> tutti = Valori(riga);
        for (const Valore& v : tutti) {
            if (riga.Modo != ModoFascia::FraPunti && v.Testo.isEmpty()) continue;
            // In a row for all layers the first of them speaks.
            if (ultimo && ultimo->Posto == v.Posto) continue;
            valori.push_back({X + Posti[v.Posto], v.Testo, v.Punto->SullAsse()});
            ultimo = &v;
        }
        Tavola.Valori(indice, valori);
    }

    void DisegnaSegni() {
        if (const RigaFincatura* quota = Segno("QRIF"))
            Tavola.QuotaRiferimento(*quota, TestoRiferimento(*quota), X + Sinistra, true);
        if (const RigaFincatura* scale = Segno("SCAL")) Tavola.Scale(*scale, Dati.ScalaAltezze);
    }

    Penna Penna_;
    Fincatura Tavola;
    const RSez& Sezione;
    const ListaStrati& Strati;
    const DatiDisegnoSezioni& Dati;
    const RiferimentoSezioni Riferimento;
    const AreeSezioni& Aree;
    const size_t Numero;  // of the section, there
    const double Rapporto;

    PuntiSezione Punti;  // from left to right
    double Da = 0, A = 0, PiuBassa = HUGE_VAL, PiuAlta = -HUGE_VAL;
    bool ConQuote;
    double Quota0 = 0;  // of the base line
    // Of each place: its distance, where its values stand, the highest point there, its number.
    std::vector<double> Distanze, Posti;
    std::vector<std::optional<double>> Cime;
    std::vector<int> Numeri;
    static constexpr size_t SenzaPosto = SIZE_MAX;
    std::vector<size_t> PostoDi;  // of every point
    int NumeroDistanze = 0;

    ScritteCollocate Scritte;  // outside of the table
    std::vector<RTrapezio> Trapezi;
    std::vector<RCoppiaStrati> CoppieScritte;  // whose areas are told
    std::map<const RigaFincatura*, QString> TestiAree;
    double Altezza = 0, Sinistra = 0, Destra = 0;
    double InBase = 0;  // height of the texts on the base line
    Riquadro Occupato;
    double X = 0, Y = 0;
};

}  // namespace

ArchivioFincature FincatureSezioni(const ListaStrati& strati) {
    return {"SZ_", strati};
}

QList<Impostazione> VociLavoro(DatiDisegnoSezioni& d) {
    const QString sezione = "SEZIONE";
    const Proposte scale{"100", "200", "250", "500", "1000", "1500", "2000", "4000", "5000", "10000"};
    return {{d.ScalaDistanze, sezione, "Scala", TESTO("Scala delle distanze e testi : "), SopraDi{0}, scale,
             Avvisi{{}, TESTO("ATTENZIONE: E' necessario specificare una scala per i testi!")}},
            {d.ScalaAltezze, sezione, "ScalaAlt", TESTO("Scala delle altezze : "), SopraDi{0}, scale,
             Avvisi{{}, TESTO("ATTENZIONE: E' necessario specificare una scala per le altezze!")}},
            {d.QuotaRiferimento, sezione, "QRif", TESTO("Quota di riferimento iniziale : m."),
             Proposte{"0", "R", "R-1", "R-2", "R-5"}}};
}

QList<Impostazione> VociProgramma(DatiDisegnoSezioni& d) {
    const QString sezione = "DISSEZ";
    return {{d.SezioniPerColonna, sezione, "DisponiRig", TESTO("Sezioni per colonna :"), Limiti{1, 1000}},
            {d.Distanza, sezione, "DistanzaRig", TESTO("Distanza tra righe - colonne :m."), Limiti{0, 10'000},
             Proposte{"1", "10", "20", "50", "100"}},
            {d.Sovrapposte, sezione, "ScrSov", TESTO("Sovrapposizioni:"),
             Scelte{TESTO("0 - Nessuna"), TESTO("1 - Elimina scritte sovrapposte"),
                    TESTO("2 - Sposta le scritte sovrapposte")}},
            {d.DecimaliQuote, sezione, "DecQuote", TESTO("Numero decimali quote :"), Limiti{0, 9}},
            {d.DecimaliDistanze, sezione, "DecDist", TESTO("Numero decimali distanze :"), Limiti{0, 9}},
            {d.Calcola, sezione, "CalcolaSez", TESTO("Esegui il calcolo delle sezioni prima del disegno")},
            {d.PuntiCalcolati, sezione, "DataPointP", TESTO("Disegna anche i dati dei punti calcolati")},
            {d.DecimaliPendenze, "ParametriVari", "DecPendenze"}};
}

std::optional<RiferimentoSezioni> LeggiRiferimento(const QString& scritto) {
    const QString testo = scritto.trimmed().toUpper();
    const bool relativo = testo.startsWith('R');
    if (testo == "R") return RiferimentoSezioni{true, 0};
    const std::optional<double> valore = LeggiDecimale(QStringView(testo).sliced(relativo));
    if (!valore) return {};
    return RiferimentoSezioni{relativo, *valore};
}

AreeSezioni AreePerDisegno(const ListaSezioni& sezioni, const ListaStrati& strati,
                           const std::vector<RigaFincatura>& righe, const OpzioniSezioni& opzioni) {
    AreeSezioni aree;
    for (const RigaFincatura& riga : righe) {
        const int strato = IndiceStrato(strati, riga.Strato);
        if (!riga.Attiva || riga.Codice != "AREA" || strato < 0) continue;
        if (const auto coppia = CoppiaRiferita(strati, strati[strato])) aree.Coppie.push_back(*coppia);
    }
    if (!aree.Coppie.empty()) aree.Aree = CalcolaAree(sezioni, strati, aree.Coppie, opzioni, true);
    return aree;
}

std::set<int> StratiSenzaRighe(const ListaStrati& strati, const std::vector<RigaFincatura>& righe) {
    std::set<int> conRighe, senza;
    for (const RigaFincatura& riga : righe)
        if (riga.Attiva && riga.Disposizione != 0 && riga.Codice != "AREA" && riga.Strato != 0)
            conRighe.insert(riga.Strato);
    for (const RStrato& s : strati)
        if (!conRighe.empty() && !conRighe.contains(s.Codice)) senza.insert(s.Codice);
    return senza;
}

std::optional<QStringList> DisegnaSezioni(const Penna& penna, const ListaSezioni& sezioni,
                                          const ListaStrati& strati, const DatiDisegnoSezioni& dati,
                                          const AreeSezioni& aree, Interlocutore& voce) {
    const RiferimentoSezioni riferimento =
        LeggiRiferimento(dati.QuotaRiferimento).value_or(RiferimentoSezioni());
    std::vector<SezioneDisegnata> disegnate;
    disegnate.reserve(sezioni.size());
    Riquadro cella;  // with room for each of them
    QStringList vuote;
    auto prosegui = [&, fatte = 0]() mutable {  // measuring, then drawing
        return fatte++ % 16 || voce.Prosegui(fatte, 2 * std::ssize(sezioni));
    };
    for (const RSez& sezione : sezioni) {
        if (!prosegui()) return {};
        disegnate.emplace_back(penna, sezione, strati, dati, riferimento, aree, disegnate.size());
        cella.Allarga(disegnate.back().Ingombro());
        if (!disegnate.back().HaQuote()) vuote << sezione.Testa.NomeSez;
    }
    for (size_t i = 0; i < disegnate.size(); ++i) {
        if (!prosegui()) return {};
        const size_t colonna = i / dati.SezioniPerColonna, riga = i % dati.SezioniPerColonna;
        // Elevations can be read off the first one as they are, when all have the same reference.
        const double base = riferimento.Relativo ? 0 : disegnate[i].QuotaDiBase();
        disegnate[i].Disegna(double(colonna) * (cella.Larghezza() + dati.Distanza),
                             base - double(riga) * (cella.Altezza() + dati.Distanza));
    }
    voce.Avanzamento(-1, 0);
    return vuote;
}
