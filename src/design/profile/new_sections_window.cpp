#include "design/profile/new_sections_window.h"

#include <QtWidgets/QAbstractItemView>
#include <QtWidgets/QCheckBox>
#include <QtWidgets/QComboBox>
#include <map>
#include <set>

#include "cad/editor/editor.h"
#include "design/profile/import_dialogs.h"
#include "design/profile/vertex_tools.h"
#include "design/route/axis_change.h"
#include "design/route/chainage.h"
#include "design/route/grade_line.h"
#include "design/route/new_sections.h"
#include "design/route/road_window.h"
#include "design/route/route_drawings.h"
#include "design/route/route_tree_widget.h"
#include "design/sections/section_marks.h"
#include "forms/form_dialog.h"
#include "forms/value_dialog.h"
#include "jobs/measured_layers.h"
#include "platform/text.h"

namespace {

enum Campo { Progressiva, Seconda, Larghezza, Quanto, NumeroCampi };

struct ModoInserimento {
    const char* Titolo;
    struct {
        const char *Etichetta, *Errore;  // null: the field isn't there; any text will do
    } Campi[NumeroCampi];
    bool DaSezione = false;  // begins with a section that is chosen in the grid
};

constexpr double StessaProgressiva = 0.0005;  // they are typed with three decimals

constexpr const char* ProgressivaErrata = TESTO("Il valore della progressiva non è corretto!");
constexpr const char* InizialeErrata = TESTO("Il valore della progressiva iniziale non è corretto!");
constexpr const char* FinaleErrata = TESTO("Il valore della progressiva finale non è corretto!");
constexpr const char* LarghezzaErrata = TESTO("Il valore della lunghezza non è corretto!");

constexpr ModoInserimento Modi[] = {
    {TESTO("Inserimento sezioni"),
     {{TESTO("Progressiva:"), ProgressivaErrata}, {TESTO("Nome:")}, {TESTO("Larghezza:"), LarghezzaErrata}}},
    {TESTO("Inserimento sezioni"),
     {{TESTO("Progressiva iniziale:"), InizialeErrata},
      {TESTO("Progressiva finale:"), FinaleErrata},
      {TESTO("Larghezza:"), LarghezzaErrata},
      {TESTO("Passo:"), TESTO("Il valore del passo non è corretto!")}}},
    {TESTO("Inserimento sezioni"),
     {{TESTO("Progressiva iniziale:"), InizialeErrata},
      {TESTO("Progressiva finale:"), FinaleErrata},
      {TESTO("Larghezza:"), LarghezzaErrata},
      {TESTO("Numero sezioni:"), TESTO("Il numero di sezioni non è corretto!")}}},
    {TESTO("Inserimento sezioni"), {{TESTO("Progressiva:"), ProgressivaErrata}, {TESTO("Nome:")}}, true},
    {TESTO("Modifica sezione"), {{}, {TESTO("Nome:")}, {TESTO("Larghezza:"), LarghezzaErrata}}, true},
    {TESTO("Inserimento vertici"), {{TESTO("Progressiva:"), ProgressivaErrata}, {TESTO("Nome vertice:")}}},
    {TESTO("Inserimento vertici"), {{TESTO("Progressiva:"), ProgressivaErrata}, {TESTO("Quota punto:")}}},
};

class TFinSezIns : public FinestraStrada {
 public:
    TFinSezIns(QWidget* genitore, Interlocutore& voce, const Lavoro& lavoro, Inserimento come)
        : FinestraStrada(genitore, voce, Traduci(Modi[int(come)].Titolo), lavoro, "sezins", SoloChiudi),
          Come(come),
          Tipo(Modi[int(come)]) {
        if (!AperturaRiuscita) return;
        ColonneGriglia altre = {{"NOME_SEZ", TESTO("Nome Sez.")}};
        if (DiPunti()) altre.insert(altre.begin(), {"VC_PUNTO", TESTO("Vertice")});
        MostraPercorso(*Griglia, *Modello, altre);
        DisponiCampi();
        connect(Griglia, &GrigliaTabella::CellaCorrente, this, [this] { AbilitaPrendi(); });
        connect(Griglia, &QAbstractItemView::doubleClicked, this, [this] { PulsantePrendi->click(); });
        AbilitaPrendi();
    }

    bool ConProiezione() const { return Proietta->isChecked(); }
    bool Cambiato = false;  // something was inserted

 private:
    bool Serie() const { return Come == Inserimento::ConPasso || Come == Inserimento::PartiUguali; }
    bool DiPunti() const { return Come == Inserimento::Vertice || Come == Inserimento::Punto; }

    void DisponiCampi() {
        QHBoxLayout* pannello = NuovoPannello();
        const auto campo = [&](const char* testo, QWidget* dove) {
            auto* etichetta = new QLabel(Traduci(testo), this);
            etichetta->setBuddy(dove);
            pannello->addWidget(etichetta);
            pannello->addWidget(dove);
        };
        for (const VoceTronco& tronco : ElencoTronchi(Tabelle[0], CaricaTronchi(IlLavoro), false))
            Tronco->addItem(tronco.Testo, tronco.Codice);
        // Where there is little room its names give way, not the figures.
        Tronco->view()->setMinimumWidth(Tronco->sizeHint().width());
        Tronco->setMinimumWidth(fontMetrics().averageCharWidth() * 12);
        campo(TESTO("Tronco:"), Tronco);
        for (int n = 0; n < NumeroCampi; ++n) {
            const bool nome = n == Seconda && !Tipo.Campi[n].Errore && Come != Inserimento::Punto;
            Campi[n] = nome ? new QLineEdit(this) : new CampoNumero(this);
            Campi[n]->setFixedWidth(fontMetrics().horizontalAdvance("0000000.00000"));
            Campi[n]->setVisible(Tipo.Campi[n].Etichetta);
            connect(Campi[n], &QLineEdit::returnPressed, this, [this] { PulsanteEsegui->click(); });
            if (Tipo.Campi[n].Etichetta) campo(Tipo.Campi[n].Etichetta, Campi[n]);
        }
        pannello->addStretch();
        connect(Tronco, &QComboBox::currentIndexChanged, this, [this] { MostraEstremi(); });
        MostraEstremi();

        pannello = NuovoPannello();
        PulsantePrendi = Pulsante(
            pannello, "--->", [this] { Prendi(); }, Traduci("Prende i valori della riga corrente"));
        pannello->addWidget(Proietta);
        Proietta->setVisible(!DiPunti());
        pannello->addStretch();
        PulsanteEsegui = Pulsante(pannello, Traduci("Esegui"), [this] { Esegui(); });
        if (Come == Inserimento::AllargaSezione) Tronco->setEnabled(false), Campi[Seconda]->setEnabled(false);
        PulsanteEsegui->setEnabled(!Tipo.DaSezione);
    }

    CampoNumero& Numero(int campo) const { return static_cast<CampoNumero&>(*Campi[campo]); }
    Percorso Leggi() const { return LeggiRecord<ElementoPercorso>(Tabelle[0]); }

    ElementoPercorso Riga(int riga) const {
        return Legame<ElementoPercorso>(Tabelle[0]).Leggi(Tabelle[0], riga);
    }

    // Of the stretch: a row of sections goes from one to the other.
    void MostraEstremi() {
        const int tratto = Tronco->currentData().toInt();
        double fine = ProgressiveStrada(Leggi()).SullaStrada(tratto, 0);
        Numero(Progressiva).Mostra(fine, -1);
        if (!Serie()) return;
        for (const ElementoPercorso& e : Leggi())
            if (e.Tratto == tratto) fine = std::max(fine, FineElemento(e));
        Numero(Seconda).Mostra(fine, 3);
    }

    void AbilitaPrendi() {
        const int riga = Griglia->RigaCorrente();
        PulsantePrendi->setEnabled(riga >= 0 && (!Tipo.DaSezione || Riga(riga).Tipo == Elemento::Sezione));
    }

    void Prendi() {
        const ElementoPercorso e = Riga(Griglia->RigaCorrente());
        Tronco->setCurrentIndex(Tronco->findData(e.Tratto));
        Numero(Progressiva).Mostra(e.ProgTot, -1);
        if (Serie()) Numero(Seconda).Mostra(FineElemento(e), 3);
        if (!Tipo.DaSezione) return;
        Sorgente = e;
        Scelte.clear();
        QStringList nomi;
        for (const int riga : Griglia->RigheScelte())
            if (const ElementoPercorso s = Riga(riga); s.Tipo == Elemento::Sezione)
                Scelte.insert(s.CodSez), nomi += s.NomeSez;
        if (Scelte.insert(e.CodSez).second) nomi = QStringList(e.NomeSez);
        Campi[Seconda]->setText(Come == Inserimento::Duplica ? NomeLibero(e.NomeSez + "-bis")
                                                             : nomi.join(", "));
        Campi[Seconda]->setCursorPosition(0);
        Numero(Larghezza).Mostra(Distanza2D(e.VI, e.VF), 3);
        PulsanteEsegui->setEnabled(true);
    }

    // The name, or with the first number behind it that makes it a new one.
    QString NomeLibero(const QString& nome) const {
        const Percorso percorso = Leggi();
        QString libero = nome;
        for (int n = 2; std::ranges::any_of(percorso,
                                            [&](const ElementoPercorso& e) {
                                                return e.Tipo == Elemento::Sezione &&
                                                       e.NomeSez.compare(libero, Qt::CaseInsensitive) == 0;
                                            });
             ++n)
            libero = nome + QString::number(n);
        return libero;
    }

    void Rifiuta(Campo campo, const QString& motivo) {
        Voce.Messaggio(motivo, IconaAvviso);
        Campi[campo]->setFocus();
        Campi[campo]->selectAll();
    }
    void Rifiuta(Campo campo) { Rifiuta(campo, Traduci(Tipo.Campi[campo].Errore)); }

    // Empty when a field was refused. quanto: the step, or how many.
    std::vector<double> ProgressiveSerie(double da, double a, double quanto) {
        constexpr double Massime = 10'000;
        const double passo = Come == Inserimento::ConPasso ? quanto : (a - da) / std::nearbyint(quanto - 1);
        std::vector<double> progressive;
        if (a < da) {
            Rifiuta(Seconda);
        } else if (!(passo > 0) || std::isinf(passo) || (a - da) / passo > Massime) {
            Rifiuta(Quanto);
        } else {
            for (int k = 0; da + k * passo <= a + Tolleranza; ++k) progressive.push_back(da + k * passo);
        }
        return progressive;
    }

    QString NonTrovata(double progressiva) const {
        if (DiPunti()) return Traduci("Attenzione: Soluzione non trovata");
        if (!Serie()) return Traduci("Problemi nella creazione della sezione");
        return Componi(Traduci("Problemi nella creazione della sezione alla progressiva %s"),
                       {TestoReale(progressiva)});
    }

    void Esegui() {
        std::array<double, NumeroCampi> valori{};
        for (int n = 0; n < NumeroCampi; ++n) {
            if (!Tipo.Campi[n].Errore) continue;
            const std::optional<double> valore = Numero(n).Valore();
            if (!valore || (n == Larghezza && *valore < 0)) return Rifiuta(Campo(n));
            valori[n] = *valore;
        }
        const QString testo = Campi[Seconda]->text().trimmed();
        const std::optional<double> quota =
            Come == Inserimento::Punto && !testo.isEmpty() ? Numero(Seconda).Valore() : std::nullopt;
        if (Come == Inserimento::Punto && !testo.isEmpty() && !quota)
            return Rifiuta(Seconda, Componi(Traduci("\"%s\" non è un numero valido"), {testo}));

        const std::vector<double> progressive =
            Serie() ? ProgressiveSerie(valori[Progressiva], valori[Seconda], valori[Quanto])
                    : std::vector{valori[Progressiva]};
        if (progressive.empty()) return;

        const ListaTronchi tronchi = CaricaTronchi(IlLavoro);
        const int tratto = Tronco->currentData().toInt();
        Percorso percorso = Leggi();
        const TracciaTronco traccia(percorso, tratto);
        const ProgressiveStrada conta(percorso);
        const std::vector<int> usati = CodiciUsati(IlLavoro);
        std::vector<RPSez> nuovi;
        NuoveSezioni sezioni(percorso, tronchi, usati);
        QStringList fuori;
        int presenti = 0, duplicata = 0;
        for (const double progressiva : progressive) {
            const double nelTronco = conta.NelTronco(tratto, progressiva);
            if (Serie() && sezioni.Presente(tratto, nelTronco)) {
                ++presenti;
                continue;
            }
            const std::optional<PostoTronco> posto =
                traccia.In(Come == Inserimento::AllargaSezione ? Sorgente.Progres : nelTronco);
            if (!posto) {
                fuori += NonTrovata(progressiva);
                continue;
            }
            switch (Come) {
                case Inserimento::Vertice:
                    CreaVertice(percorso, tronchi, *posto, testo);
                    break;
                case Inserimento::Punto:
                    CreaPunto(percorso, tronchi, *posto, quota);
                    break;
                case Inserimento::AllargaSezione:
                    Allarga(percorso, valori[Larghezza]);
                    break;
                case Inserimento::Duplica:
                    duplicata = Duplica(percorso, nuovi, tronchi, *posto, testo, usati);
                    break;
                default:
                    sezioni.Crea(*posto, valori[Larghezza], Serie() ? "" : testo, nuovi);
            }
        }
        sezioni.Inserisci();
        const bool fatto =
            fuori.size() + presenti < qsizetype(progressive.size()) && Registra(percorso, nuovi, duplicata);
        Modello->Ricarica();
        Cambiato |= fatto;
        if (fatto) MostraNuovi(percorso);
        constexpr int Nominate = 10;
        if (fuori.size() > Nominate) fuori = fuori.first(Nominate) << "...";
        if (presenti > 0) fuori += Componi(Traduci("Sezioni che c'erano già, non ripetute: %d"), {presenti});
        if (!fuori.isEmpty()) Voce.Messaggio(fuori.join('\n'), IconaAvviso);
    }

    void Allarga(Percorso& percorso, double larghezza) const {
        std::map<int, TracciaTronco> tracce;
        for (ElementoPercorso& e : percorso)
            if (e.Tipo == Elemento::Sezione && Scelte.contains(e.CodSez))
                if (const auto posto =
                        tracce.try_emplace(e.Tratto, percorso, e.Tratto).first->second.In(e.Progres))
                    AllargaSezione(e, *posto, larghezza);
    }

    // duplicata: the code of a section that is made as Sorgente is; 0 for none.
    bool Registra(const Percorso& percorso, const PuntiSezione& nuovi, int duplicata) {
        Strada strada = LeggiStrada(Tabelle, IlLavoro);
        MettiSezioni(strada, percorso, nuovi);
        if (const auto sue = strada.Assegnate.find(Sorgente.CodSez);
            duplicata && sue != strada.Assegnate.end())
            strada.Assegnate[duplicata] = sue->second;
        SegniProgetto corrette = SezioniCorrette(IlLavoro, strada.Punti);
        corrette.erase(duplicata);  // its code may have been that of another one
        if (duplicata && corrette.contains(Sorgente.CodSez)) corrette[duplicata] = corrette[Sorgente.CodSez];
        const auto dati = [&](auto&...) { return std::vector{VoceCorrette(corrette)}; };
        return SalvaStrada(Tabelle, IlLavoro, strada, Voce, {.Dati = dati});
    }

    // The next one has a name of its own.
    void MostraNuovi(const Percorso& percorso) {
        const auto nuovo = std::find_if(percorso.begin(), percorso.end(),
                                        [](const ElementoPercorso& e) { return e.Origine.Riga < 0; });
        if (nuovo != percorso.end()) Griglia->VaiARiga(int(nuovo - percorso.begin()));
        if (Come == Inserimento::Duplica) Campi[Seconda]->setText(NomeLibero(Sorgente.NomeSez + "-bis"));
        if (Serie() || Tipo.DaSezione) return;
        Campi[Seconda]->clear();
        Campi[Progressiva]->setFocus();
        Campi[Progressiva]->selectAll();
    }

    // Exactly where its original stands, and directly behind it: at a step of the road the next one has
    // another design.
    void MettiDietro(Percorso& percorso, int codice) const {
        const auto sua = [&](int quale) {
            return std::ranges::find(percorso, quale, &ElementoPercorso::CodSez);
        };
        ElementoPercorso copia = *sua(codice);
        copia.Progres = Sorgente.Progres, copia.ProgTot = Sorgente.ProgTot;
        copia.VI = Sorgente.VI, copia.VF = Sorgente.VF, copia.VC = Sorgente.VC;
        percorso.erase(sua(codice));
        percorso.insert(sua(Sorgente.CodSez) + 1, copia);
    }

    // What was measured keeps its elevations; the design stands as high over the grade line as where it comes
    // from. Gives the code of the new section.
    int Duplica(Percorso& percorso, std::vector<RPSez>& nuovi, const ListaTronchi& tronchi,
                const PostoTronco& posto, const QString& nome, const std::vector<int>& usati) const {
        const int codice =
            CreaSezione(percorso, nuovi, tronchi, posto, Distanza2D(Sorgente.VI, Sorgente.VF), nome, usati);
        const bool alSuoPosto = posto.Tratto == Sorgente.Tratto && !AspettaLaCurva(Sorgente) &&
                                std::abs(posto.Progressiva - Sorgente.Progres) < StessaProgressiva;
        if (alSuoPosto) MettiDietro(percorso, codice);
        std::vector<RPSez> punti = LeggiRecord<RPSez>(Tabelle[1]);
        std::erase_if(punti, [this](const RPSez& p) { return p.Sezione != Sorgente.CodSez; });
        if (punti.empty()) return codice;
        const std::optional<double> diTerreno = posto.Terreno;
        const Livelletta daDove(percorso, Sorgente.Tratto), doveVa(percorso, posto.Tratto);
        const std::optional<double> prima = daDove.QuotaIn(Sorgente.Progres),
                                    dopo = doveVa.QuotaIn(posto.Progressiva);
        const ListaStrati strati = CaricaStrati(IlLavoro);
        const PuntiMisurati misurato(punti, strati);
        QStringList copiati, rilievi;
        for (RPSez& p : punti) {
            if (p.Strato == StratoTerreno && p.SullAsse() && p.Quota && diTerreno &&
                std::abs(*p.Quota - *diTerreno) > 0.01)
                copiati += Componi(
                    Traduci("Il terreno copiato sta sull'asse a %.3f; qui il profilo lo dava a %.3f."),
                    {*p.Quota, *diTerreno});
            if (misurato.SuStratoProprio(p)) rilievi += NomeStrato(strati, p.Strato);
            if (!misurato(p) && p.Quota && prima && dopo) *p.Quota += *dopo - *prima;
        }
        rilievi.removeDuplicates();
        // As when a work is closed just beyond its last section.
        constexpr double Accanto = 0.1;
        if (!rilievi.isEmpty() && Lunghezza(posto.Asse - Punto(Sorgente.VC)) > Accanto)
            copiati += Componi(Traduci("Copiati anche i rilievi di questi strati, che qui nessuno ha "
                                       "misurato: %s"),
                               {rilievi.join(", ")});
        if (!copiati.isEmpty()) Voce.Messaggio(copiati.join('\n'), IconaInformazione);
        if (!alSuoPosto) punti = SpostaPunti(std::move(punti), codice, posto);
        for (RPSez& p : punti) p.Sezione = codice;
        nuovi = std::move(punti);
        return codice;
    }

    const Inserimento Come;
    const ModoInserimento& Tipo;
    QComboBox* const Tronco = new QComboBox(this);
    QLineEdit* Campi[NumeroCampi] = {};
    QCheckBox* const Proietta = new QCheckBox(Traduci("Proietta profilo su DTM alla chiusura"), this);
    QPushButton *PulsantePrendi = nullptr, *PulsanteEsegui = nullptr;
    ElementoPercorso Sorgente;  // the section that was taken from the grid
    std::set<int> Scelte;       // and those that were selected with it, by their codes
};

}  // namespace

void InserimentoSezioni(Editor& editor, const Lavoro& lavoro, QWidget* genitore, Inserimento come) {
    if (!HaPercorso(lavoro, editor.voce)) return;
    TFinSezIns finestra(genitore, editor.voce, lavoro, come);
    if (!finestra.Aperta()) return;
    finestra.exec();
    if (finestra.ConProiezione() && !ProiettaSuDtm(editor, lavoro, genitore)) return;
    if (finestra.Cambiato || finestra.ConProiezione()) DisegnoPlanimetriaProfilo(editor, lavoro, genitore);
}

void SezioniSuPuntiNotevoli(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    if (!HaPercorso(lavoro, editor.voce)) return;
    const double larghezza = ChiediValore(genitore, Traduci("Creazione sezioni per punti notevoli"),
                                          Traduci("Inserire la larghezza delle sezioni in metri:"), 0, 3)
                                 .value_or(0);
    if (larghezza <= 0) return;
    StradaInModifica strada;
    if (!strada.Apri(lavoro, "sezins", editor.voce)) return;
    const ListaTronchi& tronchi = strada.Ora.Tronchi;
    Percorso percorso = strada.Ora.Percorso;
    const std::vector<int> usati = CodiciUsati(lavoro);
    std::vector<RPSez> nuovi;
    constexpr double Vicino = 0.02;  // the last one stands just before the end
    int presenti = 0;
    std::set<int> tratti;
    for (const ElementoPercorso& e : percorso) tratti.insert(e.Tratto);
    NuoveSezioni sezioni(percorso, tronchi, usati);
    for (const int tratto : tratti) {
        const TracciaTronco traccia(percorso, tratto);
        for (const double progressiva : traccia.PuntiNotevoli()) {
            if (sezioni.Presente(tratto, progressiva, Vicino))
                ++presenti;
            else if (const auto posto = traccia.In(progressiva))
                sezioni.Crea(*posto, larghezza, {}, nuovi);
        }
    }
    sezioni.Inserisci();
    if (presenti > 0)
        editor.voce.Messaggio(Componi(Traduci("Sezioni che c'erano già, non ripetute: %d"), {presenti}),
                              IconaInformazione);
    if (nuovi.empty()) return;
    MettiSezioni(strada.Ora, percorso, nuovi);
    if (strada.Salva(editor.voce)) DisegnoPlanimetriaProfilo(editor, lavoro, genitore);
}
