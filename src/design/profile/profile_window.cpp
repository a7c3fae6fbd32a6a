#include "design/profile/profile_window.h"

#include <QtCore/QTimer>
#include <QtGui/QShortcut>
#include <QtWidgets/QInputDialog>
#include <QtWidgets/QMenu>
#include <QtWidgets/QSplitter>
#include <QtWidgets/QTabBar>
#include <QtWidgets/QToolButton>

#include "cad/editor/editor.h"
#include "design/curves/corners.h"
#include "design/curves/curve_drawing.h"
#include "design/profile/element_changes.h"
#include "design/profile/element_properties_widget.h"
#include "design/profile/profile_edits.h"
#include "design/profile/profile_points_command.h"
#include "design/profile/profile_views.h"
#include "design/route/curve_rules.h"
#include "design/route/joined_stretches.h"
#include "design/route/new_sections.h"
#include "design/route/road_agreement.h"
#include "design/route/road_losses.h"
#include "design/route/road_window.h"
#include "design/route/route_drawings.h"
#include "design/route/route_edits.h"
#include "design/route/route_tree_widget.h"
#include "design/route/sections_on_axis.h"
#include "jobs/archives/points.h"
#include "jobs/archives/sections.h"
#include "jobs/browse_window.h"
#include "jobs/stretch_dialog.h"
#include "jobs/tables/column_titles.h"
#include "jobs/tables/table_file.h"
#include "output/reports/print_dialog.h"
#include "output/reports/text_window.h"
#include "platform/decimal_comma.h"
#include "platform/paths.h"
#include "platform/text.h"

namespace {

constexpr int Percorsi = 0, Sezioni = 1;  // the tables of the window

enum class Punti { Scritti, Cliccati };  // how they come in

// Where an element stands after others have changed their places: it is the one at the same place, nearest to
// its row.
int RigaDi(const Percorso& percorso, const ElementoPercorso& elemento, int era) {
    const auto posti = [](const ElementoPercorso& e) {
        return std::tuple(e.Tratto, e.Tipo, e.Altim, e.CodSez, Punto(e.VI), Punto(e.VF), Punto(e.VC),
                          Punto(e.CC));
    };
    int riga = std::min(era, int(percorso.size()) - 1), distanza = INT_MAX;
    for (int i = 0; i < int(percorso.size()); ++i)
        if (std::abs(i - era) < distanza && posti(percorso[i]) == posti(elemento))
            riga = i, distanza = std::abs(i - era);
    return riga;
}

class TFinEditaInputProfilo : public FinestraStrada {
 public:
    TFinEditaInputProfilo(QWidget* genitore, Editor& editor, const Lavoro& lavoro, const QString& titolo,
                          int vista, Punti punti)
        : FinestraStrada(genitore, editor.voce, titolo, lavoro, "profilo"),
          Editor_(editor),
          CodiciAllInizio(CodiciUsati(lavoro)),
          Schema(CaricaDatiProprieta(FileIni(CartellaProgramma() + "ProfData.Inf"))) {
        if (!AperturaRiuscita) return;
        ComeSalvare.AncheConBuchi = true;
        if (vista == VistaInserimento) {
            AccantoAlDisegno("EDITPROF", punti == Punti::Cliccati ? 300 : 420);
        } else {
            setWindowState(Qt::WindowMaximized);
        }
        DisponiViste();
        DisponiPulsanti(punti);
        DisponiGriglia();
        AggiungiImposta();
        connect(Modello, &ModelloTabella::Cambiato, this, [this] {
            if (VistaAttuale == VistaAlbero) RifaiAlbero();
        });
        connect(Pagine, &QTabBar::currentChanged, this, [this] { CambiaVista(); });
        Pagine->setCurrentIndex(vista);
        CambiaVista();
    }

 private:
    void DisponiViste() {
        for (int vista = 0; vista < VistaTotale; ++vista) Pagine->addTab(Traduci(VisteProfilo[vista].Titolo));
        Pagine->setAccessibleName(Traduci("Viste"));
        auto* tutte = new QShortcut(Qt::Key_F10, this);
        connect(tutte, &QShortcut::activated, this, [this] {
            if (Pagine->count() == VistaTotale) Pagine->addTab(Traduci(VisteProfilo[VistaTotale].Titolo));
        });

        connect(Albero, &QWidget::customContextMenuRequested, this,
                [this](QPoint dove) { ApriMenu(Albero->viewport()->mapToGlobal(dove)); });
        connect(Albero, &QTreeWidget::currentItemChanged, this, [this] { MostraProprieta(); });

        Proprieta_->Modificata = [this](int riga, const Proprieta& p, const QString& testo) {
            return ModificaProprieta(riga, p, testo);
        };

        Divisione->addWidget(Albero);
        Divisione->addWidget(Proprieta_);
        Divisione->setStretchFactor(0, 3);
        Divisione->setStretchFactor(1, 2);
        auto* disposizione = static_cast<QVBoxLayout*>(layout());
        disposizione->insertWidget(0, Pagine);
        disposizione->insertWidget(1, Divisione, 1);
    }

    void DisponiPulsanti(Punti punti) {
        AggiungiNavigatore(true);
        QHBoxLayout* pannello = NuovoPannello();
        const auto filtro = [&](const QString& testo) {
            QPushButton* pulsante = Pulsante(pannello, testo, [this] { Filtra(Griglia->RigaCorrente()); });
            pulsante->setCheckable(true);
            return pulsante;
        };
        FiltraTratto = filtro(Traduci("Filtra tronco"));
        FiltraElementi = filtro(Traduci("Filtra elementi"));
        EliminaTutto = Pulsante(pannello, Traduci("Elimina tutto"), [this] {
            if (Chiedi(Traduci("Eliminare tutti i dati del profilo?")))
                Modello->Cambia([](Tabella& percorso) { percorso.Svuota(); });
        });
        pannello->addSpacing(12);
        Pulsante(
            pannello, Traduci("Tronchi"), [this] { GestisciTronchi(); },
            Traduci("Gestione del tronco (creazione - modifica - eliminazione)"));
        Pulsante(
            pannello, Traduci("Somma tronchi"), [this] { Somma(); }, Traduci("Fusione-somma di due tronchi"));
        Pulsante(
            pannello, Traduci("Ordina tronchi"),
            [this] {
                Modello->Cambia(
                    [](Tabella& percorso) { OrdinaTabella(percorso, percorso.Campo(u"TRATTO")); });
            },
            Traduci("Ordinamento tronchi"));
        pannello->addSpacing(12);
        Pulsante(
            pannello, Traduci("Rinumera"), [this] { Rinumera(); }, Traduci("Rinumera punti e vertici"));
        Pulsante(
            pannello, Traduci("Cerca punto"), [this] { CercaPunto(); },
            Traduci("Ricerca di un punto\\vertice dall'archivio dei punti"));
        Pulsante(
            pannello, Traduci("Calcola"), [this] { Calcola(); },
            Traduci("Calcolo delle progressive assolute"));
        pannello->addSpacing(12);
        if (punti == Punti::Cliccati) {
            Pulsante(
                pannello, Traduci("Seleziona da grafica"), [this] { PrendiDalDisegno(); },
                Traduci("Selezione del punto\\vertice da disegno"));
        } else {
            Pulsante(
                pannello, Traduci("Aggiorna disegno"),
                [this] { AggiornaPlanimetriaProfilo(Editor_, IlLavoro, this, Leggi()); },
                Traduci("Aggiorna disegno della planimetria del profilo"));
        }
        // It prints what has the focus, so it must not take it.
        Pulsante(
            pannello, Traduci("Stampa"), [this] { StampaListato(this, Stampa()); },
            Traduci("Stampa dati del riquadro selezionato"))
            ->setFocusPolicy(Qt::NoFocus);
        pannello->addStretch();
    }

    void DisponiGriglia() {
        Modello->Figura = FiguraPercorso(*Modello);
        Modello->NuovaRiga = [this](Tabella& percorso, int riga) { RigaNuova(percorso, riga); };
        Modello->HaPosto = [](int) { return true; };
        Modello->Scelte = [this](int campo) {
            const QString& nome = Modello->Dati().Campi()[campo].Nome;
            QStringList scelte;
            if (nome == "TIPO")
                for (const auto& tipo : TipiElemento) scelte += Traduci(tipo.Testo);
            if (nome == "TRATTO")
                for (const VoceTronco& voce : ElencoTronchi(Modello->Dati(), Tronchi(), false))
                    scelte += voce.Testo;
            if (ModelloTabella::CampoQuota(nome)) scelte += TestoReale(SenzaQuota, 3);
            return scelte;
        };
        Modello->Intende = [this](int campo, const QString& testo) {
            const QString& nome = Modello->Dati().Campi()[campo].Nome;
            if (nome == "TRATTO") return testo.section(' ', 0, 0);
            if (nome != "TIPO" && nome != "ALTIM") return testo;
            TipoScelto = testo;
            const QString lettera = testo.left(1).toUpper();
            const bool nota =
                nome == "ALTIM" ||
                std::any_of(std::begin(TipiElemento), std::end(TipiElemento),
                            [&](const TipoElemento& tipo) { return lettera == QString(tipo.Testo).left(1); });
            return nota ? lettera : Modello->Dati().Testo(Griglia->RigaCorrente(), campo);
        };
        Modello->DopoModifica = [this](Tabella& percorso, int riga, int campo) {
            const QString& nome = percorso.Campi()[campo].Nome;
            for (const auto& tipo : TipiElemento)
                if (nome == "TIPO" && TipoScelto == Traduci(tipo.Testo))
                    percorso.Scrivi(riga, percorso.Campo(u"ALTIM"), QString(tipo.Altim));
            CellaScritta(percorso, Tronchi(), riga, campo);
            const bool posto = nome == "VC_EST" || nome == "VC_NORD";
            if (!posto || VistaAttuale == VistaInserimento ||
                percorso.Testo(riga, percorso.Campo(u"TIPO")).toUpper() != QChar(Elemento::Vertice))
                return;
            VerticeScritto = {riga, campo};
            QTimer::singleShot(0, this, [this] { SpostaScritto(); });
        };
        connect(Modello, &ModelloTabella::Cambiato, this, [this] { BloccaSeguenti(); });
        BloccaSeguenti();
        Modello->TogliRighe = [this](Tabella& tabella, const std::vector<int>& righe) {
            Percorso percorso = Leggi();
            std::vector<int> codici;
            for (const int riga : righe)
                if (percorso[riga].Tipo == Elemento::Sezione) codici.push_back(percorso[riga].CodSez);
            TogliPuntiSezioni(Tabelle.Modifica(Sezioni), codici);
            TogliElementi(percorso, {righe.begin(), righe.end()});
            RiscriviRecord(tabella, percorso);
        };
    }

    // The place of a point leads, and its chainage follows, unless the stretches have no axis. So do the
    // elevations at the ends of the pieces.
    void BloccaSeguenti() {
        Modello->SolaLettura = QStringList{"VI_QUOTA", "VF_QUOTA"} + ProgressiveBloccate(Modello->Dati());
    }

    void ImpostaFont(const QFont& font) override {
        FinestraTabella::ImpostaFont(font);
        Albero->setFont(font);
        Proprieta_->ImpostaFont(font);
    }

    // ---- the views

    void CambiaVista() {
        const int vista = Pagine->currentIndex(), riga = RigaAttuale();
        if (VistaAttuale == VistaInserimento && vista != VistaInserimento) CalcolaPerPunti(false);
        VistaAttuale = vista;
        if (vista == VistaInserimento) AllInizio = Modello->Dati();

        const bool tabella = vista != VistaAlbero;
        Griglia->setVisible(tabella);
        Divisione->setVisible(!tabella);
        for (QWidget* pulsante : std::initializer_list<QWidget*>{FiltraTratto, FiltraElementi, EliminaTutto})
            pulsante->setEnabled(tabella);
        for (QToolButton* pulsante :
             Griglia->parentWidget()->findChildren<QToolButton*>(QString(), Qt::FindDirectChildrenOnly))
            pulsante->setEnabled(tabella);
        if (tabella) {
            MostraColonne(VisteProfilo[vista].Campi);
            Filtra(riga);
            Griglia->setFocus();
        } else {
            Scelta = riga;
            RifaiAlbero();
            Albero->setFocus();
        }
        AggiornaStato();
    }

    void MostraColonne(const VistaProfilo::Colonne& colonne) {
        QStringList campi;
        Modello->Titoli.clear();
        for (const auto& [campo, titolo] : colonne) {
            campi += campo;
            Intitola(*Modello, campo, Traduci(titolo));
        }
        if (colonne.empty())
            for (const CampoTabella& campo : Modello->Dati().Campi()) campi += campo.Nome;
        Griglia->DisponiColonne(campi);
        Griglia->ImpostaFont(Griglia->font());  // widths follow the titles
    }

    void Filtra(int riga) {
        const QString tipi = FiltraElementi->isChecked() ? VisteProfilo[VistaAttuale].Tipi : "";
        const int tipo = Modello->Dati().Campo(u"TIPO"), tratto = Modello->Dati().Campo(u"TRATTO");
        const int tronco =
            FiltraTratto->isChecked() && riga >= 0 ? Modello->Dati().Intero(riga, tratto) : TuttiITronchi;
        FiltroRighe filtro;
        if (!tipi.isEmpty() || tronco != TuttiITronchi) {
            filtro = [=, this](int r) {
                const Tabella& percorso = Modello->Dati();
                return (tronco == TuttiITronchi || percorso.Intero(r, tratto) == tronco) &&
                       (tipi.isEmpty() ||
                        tipi.contains(percorso.Testo(r, tipo).leftJustified(1), Qt::CaseInsensitive));
            };
        }
        Modello->MostraSolo(filtro);
        Griglia->VaiARiga(riga);
    }

    QString Stato() const override {
        QString stato = Componi(Traduci("Lavoro : %s"), {IlLavoro.Nome});
        if (VistaAttuale != VistaAlbero)
            stato += " - " + Componi(Traduci("Linea : %s/%s"),
                                     {Griglia->RigaCorrente() + 1, Modello->Dati().Righe()});
        return stato;
    }

    // What a new row of a table starts with: much of the row above it.
    void RigaNuova(Tabella& percorso, int riga) {
        const Legame<ElementoPercorso> legame(percorso);
        const ElementoPercorso sopra = riga > 0 ? legame.Leggi(percorso, riga - 1) : ElementoPercorso();
        const char* tipi = VisteProfilo[VistaAttuale].Tipi;
        ElementoPercorso nuovo;
        nuovo.Tratto = riga > 0 ? sopra.Tratto : 1;
        nuovo.Tipo = *tipi ? *tipi : Elemento::Punto;
        if (VistaAttuale != VistaInserimento && VistaAttuale != VistaTotale) {
            nuovo.Progres = sopra.Progres, nuovo.ProgTot = sopra.ProgTot;
            if (const auto posto = Asse(Leggi(), nuovo.Tratto).In(nuovo.Progres); posto && nuovo.Puntuale())
                nuovo.VI = nuovo.VF = nuovo.VC = Punto3(posto->Punto, SenzaQuota), nuovo.Gener = "M";
        }
        if (nuovo.Tipo == Elemento::Sezione) {
            const Percorso finora = LeggiRecord<ElementoPercorso>(percorso);
            nuovo.CodSez = NuovoCodiceSezione(finora, CodiciAllInizio);
            nuovo.NomeSez = NuovoNomeSezione(finora);
            TogliPuntiSezioni(Tabelle.Modifica(Sezioni), {nuovo.CodSez});
        }
        legame.Scrivi(percorso, riga, nuovo);
    }

    // ---- the tree and the data of its elements

    using Livello = AlberoPercorso::Livello;

    void RifaiAlbero() {
        Albero->Mostra(Leggi(), Scelta);
        MostraProprieta();
    }

    void MostraProprieta() {
        Scelta = Albero->RigaScelta();
        std::vector<Proprieta> righe;
        switch (Albero->LivelloScelto()) {
            case Livello::Elemento:
                righe = ProprietaElemento(Schema, Modello->Dati(), Scelta, Editor_.disegno.Valori.Angoli);
                break;
            case Livello::Tratto:
                righe = {{.Etichetta = Traduci("Tronco numero"),
                          .Valore = QString::number(Leggi()[Scelta].Tratto)}};
                break;
            case Livello::Radice:
                righe = {{.Etichetta = Traduci("Profilo del lavoro")}};
                break;
            case Livello::Nessuno:
                righe = {{.Etichetta = Traduci("Nessuna voce selezionata")}};
        }
        Proprieta_->Mostra(Scelta, righe);
    }

    // False, with nothing changed, when the value cannot be. riga: also where the element stands afterwards.
    bool ModificaProprieta(int& riga, const Proprieta& p, QString testo) {
        const auto rifiuta = [this](const QString& motivo) {
            MostraProprieta();
            Voce.Messaggio(motivo, IconaAvviso);
            return false;
        };
        Tabella tabella = Modello->Dati();
        const int campo = tabella.Campo(p.Campo);
        if (tabella.Campi()[campo].Numerico()) testo = ConPuntoDecimale(testo);
        const bool senzaQuota = testo.trimmed().isEmpty() && ModelloTabella::CampoQuota(p.Campo);
        const auto angolo = p.Angolo == Proprieta::Numero
                                ? std::nullopt
                                : AngoloScritto(p, testo, Editor_.disegno.Valori.Angoli);
        if (!(senzaQuota ? tabella.Scrivi(riga, campo, SenzaQuota)
              : angolo   ? tabella.Scrivi(riga, campo, *angolo)
                         : Modello->Scrivi(tabella, riga, campo, testo)))
            return rifiuta(p.Larghezza == 0 ? Traduci("Il testo è troppo lungo")
                           : testo.trimmed().isEmpty()
                               ? Traduci("Inserire un numero")
                               : Componi(Traduci("\"%s\" non è un numero valido"), {testo}));
        CellaScritta(tabella, Tronchi(), riga, campo);

        Percorso percorso = LeggiRecord<ElementoPercorso>(tabella);
        if (percorso[riga].Tipo == Elemento::Rettifilo) {
            if (p.Codice == "NUI") PrendiPunto(percorso[riga].VI);
            if (p.Codice == "NUF") PrendiPunto(percorso[riga].VF);
        }
        const bool vertice =
            percorso[riga].Tipo == Elemento::Vertice && (p.Codice == "EPV" || p.Codice == "NPV");
        const Punto dove = percorso[riga].VC;
        if (vertice) percorso = Leggi();
        const EsitoRicalcolo esito = vertice ? SpostaVertice(percorso, riga, dove, Tronchi())
                                             : RicalcolaElemento(percorso, riga, p.Codice, Tronchi());
        if (esito.Come == EsitoRicalcolo::Rifiutata) return rifiuta(esito.Motivo);
        const ElementoPercorso prima = Leggi()[riga];
        if (ElementoPercorso& curva = percorso[esito.Riga]; curva.Tac != prima.Tac)
            PassaAllargamentoScritto(curva, prima, LeggiSpecifiche(IlLavoro, Voce));
        const bool daSolo =
            vertice && !esito.AltroAsse && Asse(percorso, prima.Tratto).ProiettaVicina(prima.VC, StessoPosto);
        const ElementoPercorso cambiato = percorso[esito.Riga];
        PuntiSezione punti = PuntiDelleSezioni();
        if (esito.AltroAsse)
            PortaSezioniSullAsse(Leggi(), percorso, Tronchi(), punti, CaricaStrati(IlLavoro));
        // Who waits before a start stands before its corner now.
        const int era = std::exchange(riga, RigaDi(percorso, cambiato, esito.Riga));
        if (Scelta == era) Scelta = riga;
        const bool fatto = Metti(percorso, &punti);
        MostraProprieta();
        if (!esito.Motivo.isEmpty()) Voce.Messaggio(esito.Motivo, IconaAvviso);
        if (daSolo)
            Voce.Messaggio(
                Traduci("Questo vertice non è un angolo dell'asse: si sposta da solo, e l'asse resta "
                        "dov'è.\n\nL'asse si sposta con EDITA POLIGONALE D'ASSE, e poi IMPORTA DA "
                        "TRACCIATO."),
                IconaInformazione);
        return fatto;
    }

    // A corner that was typed in a table takes the axis along, as in the tree. That must wait until the cell
    // is closed. False when it cannot go there.
    bool SpostaScritto() {
        const auto [riga, campo] = std::exchange(VerticeScritto, {-1, -1});
        if (riga < 0) return true;
        const QString nome = Modello->Dati().Campi()[campo].Nome, testo = Modello->Dati().Testo(riga, campo);
        const int corrente = Griglia->RigaCorrente(), colonna = Griglia->currentIndex().column();
        Modello->Annulla();
        const ElementoPercorso scelto = Leggi()[corrente];
        int ora = riga;
        const bool fatto =
            ModificaProprieta(ora, {.Codice = nome == "VC_EST" ? "EPV" : "NPV", .Campo = nome}, testo);
        Griglia->VaiARiga(corrente == riga ? ora : RigaDi(Leggi(), scelto, corrente));
        Griglia->setCurrentIndex(Griglia->currentIndex().siblingAtColumn(colonna));
        return fatto;
    }

    void PrendiPunto(CapoElemento& capo) {
        if (!Chiedi(Traduci("Cercare il punto e le coordinate nell'archivio dei punti?"))) return;
        const std::optional<Tabella> punti = ApriTabella(IlLavoro.File(ArchivioPunti), Voce);
        const auto punto = punti ? CercaPuntoPerNome(*punti, capo.Polig) : std::nullopt;
        if (!punto) return;
        capo.Est = punto->Est, capo.Nord = punto->Nord, capo.Quota = punto->Quota;
    }

    // ---- changes of the route

    Percorso Leggi() const { return LeggiRecord<ElementoPercorso>(Tabelle[Percorsi]); }
    PuntiSezione PuntiDelleSezioni() const { return LeggiRecord<RPSez>(Tabelle[Sezioni]); }

    // One step of "Annulla modifica" for both tables; what isn't given stays as it is. False, with nothing
    // changed, when a value has no room.
    bool Metti(const Percorso& percorso, const PuntiSezione* punti = nullptr,
               const ListaTronchi* tronchi = nullptr) {
        Tabella tabella = Tabelle[Percorsi], sezioni = Tabelle[Sezioni];
        if (!RiscriviRecord(tabella, percorso) || (punti && !RiscriviRecord(sezioni, *punti)))
            return RifiutaValore(Voce);
        if (tabella.StessiDati(Tabelle[Percorsi]) && sezioni.StessiDati(Tabelle[Sezioni]) &&
            (!tronchi || *tronchi == Tronchi()))
            return true;
        Tabelle.Passo();
        Tabelle.Modifica(Percorsi) = tabella;
        Tabelle.Modifica(Sezioni) = sezioni;
        if (tronchi) Tabelle.Modifica(TabellaDeiTronchi) = TabellaTronchi(*tronchi);
        Modello->Ricarica();
        return true;
    }

    bool Chiedi(const QString& domanda) { return Voce.Messaggio(domanda, SiNo | IconaDomanda) == RispostaSi; }

    void ApriMenu(QPoint dove) {
        const Livello livello = Albero->LivelloScelto();
        const bool vuoto = Modello->Dati().Righe() == 0;
        if (vuoto) Appendi = true;
        QMenu menu(this);
        const auto voce = [&](const char* testo, bool attiva, auto azione) {
            menu.addAction(Traduci(testo), this, azione)->setEnabled(attiva);
        };
        const bool elemento = livello == Livello::Elemento || vuoto;
        const auto puntuale = [this](char tipo, Posto posto) {
            return [=, this] {
                Inserisci([=, this](Percorso& p, const ListaTronchi& tronchi, int riga) {
                    return InserisciPuntuale(p, tronchi, riga, tipo, posto, CodiciAllInizio);
                });
            };
        };
        const auto pezzo = [this](auto inserisci, Posto posto) {
            return [=, this] {
                Inserisci([=](Percorso& p, const ListaTronchi& tronchi, int riga) {
                    return inserisci(p, tronchi, riga, posto);
                });
            };
        };
        if (Appendi) {
            voce(TESTO("Appendi rettifilo"), elemento, pezzo(InserisciRettifilo, Posto::FineTronco));
            voce(TESTO("Appendi curva circolare"), elemento, pezzo(InserisciCurva, Posto::Qui));
            voce(TESTO("Appendi vertice"), elemento, puntuale(Elemento::Vertice, Posto::FineTronco));
            voce(TESTO("Appendi sezione"), elemento, puntuale(Elemento::Sezione, Posto::FineTronco));
            voce(TESTO("Appendi punto"), elemento, puntuale(Elemento::Punto, Posto::FineTronco));
        } else {
            voce(TESTO("Inserisci rettifilo"), elemento, pezzo(InserisciRettifilo, Posto::Qui));
            voce(TESTO("Inserisci curva circolare"), elemento, pezzo(InserisciCurva, Posto::FineTronco));
            voce(TESTO("Inserisci sezione alla progressiva"), elemento,
                 puntuale(Elemento::Sezione, Posto::Qui));
            voce(TESTO("Inserisci vertice"), elemento, puntuale(Elemento::Vertice, Posto::Qui));
            voce(TESTO("Inserisci punto"), elemento, puntuale(Elemento::Punto, Posto::Qui));
        }
        QAction* appendi = menu.addAction(Traduci("Appendi"), this, [this] { Appendi = !Appendi; });
        appendi->setCheckable(true);
        appendi->setChecked(Appendi);
        if (livello == Livello::Tratto || livello == Livello::Elemento) {
            menu.addSeparator();
            voce(TestoCancella(livello), true, [this] { Cancella(); });
        }
        menu.exec(dove);
    }

    const char* TestoCancella(Livello livello) const {
        if (livello == Livello::Tratto) return TESTO("Cancella tronco");
        switch (Leggi()[Scelta].Tipo) {
            case Elemento::Curva:
                return TESTO("Cancella curva");
            case Elemento::Punto:
                return TESTO("Cancella punto");
            case Elemento::Rettifilo:
                return TESTO("Cancella rettifilo");
            case Elemento::Sezione:
                return TESTO("Cancella sezione");
            case Elemento::Vertice:
                return TESTO("Cancella vertice");
            default:
                return TESTO("Cancella elemento");
        }
    }

    void Inserisci(int riga) override {
        FinestraTabella::Inserisci(riga);
        if (VistaAttuale != VistaInserimento) return;
        const int nome = Modello->Dati().Campo(u"VC_POLIG");  // what the user has come to type
        Griglia->setCurrentIndex(Griglia->currentIndex().siblingAtColumn(nome));
    }
    // inserisci(Percorso&, const ListaTronchi&, int riga) gives what it has made, which is chosen then.
    template <class F>
    void Inserisci(F inserisci) {
        Percorso percorso = Leggi();
        const Inserito nuovo = inserisci(percorso, Tronchi(), Scelta);
        if (nuovo.Riga >= 0) {
            PuntiSezione punti = PuntiDelleSezioni();
            if (percorso[nuovo.Riga].Tipo == Elemento::Sezione)
                TogliPuntiSezioni(punti, {percorso[nuovo.Riga].CodSez});
            Scelta = nuovo.Riga;
            Metti(percorso, &punti);
        }
        if (!nuovo.Avviso.isEmpty()) Voce.Messaggio(nuovo.Avviso, IconaAvviso);
    }

    void Cancella() {
        const Strada prima = LeggiStrada(Tabelle, IlLavoro);
        const ElementoPercorso scelto = prima.Percorso[Scelta];
        const bool tronco = Albero->LivelloScelto() == Livello::Tratto;
        std::vector<int> righe = {Scelta};
        if (tronco) {
            righe.clear();
            for (int riga = 0; riga < int(prima.Percorso.size()); ++riga)
                if (prima.Percorso[riga].Tratto == scelto.Tratto) righe.push_back(riga);
        }
        Strada dopo = prima;
        TogliElementi(dopo.Percorso, {righe.begin(), righe.end()});
        // The straights of a curve meet in the corner again.
        const bool curva = !tronco && scelto.DelPiano() && scelto.Tipo != Elemento::Rettifilo;
        const std::optional<Percorso> senza =
            curva ? TogliCurva(prima.Percorso, prima.Tronchi, Scelta) : std::nullopt;
        if (senza) dopo.Percorso = *senza;

        // What Ok names and asks about needs no question here.
        const bool chiedeOk = !Perdite(prima, dopo).isEmpty() || !SenzaAsse(prima, dopo).isEmpty() ||
                              !BuchiNuovi(prima.Percorso, dopo.Percorso).empty();
        const QString domanda =
            tronco ? Componi(Traduci("Eliminare tutti i dati del tronco %d ?"), {scelto.Tratto})
                   : Componi(Traduci("%s alla progressiva %.3f del tronco %d?"),
                             {Traduci(TestoCancella(Livello::Elemento)), scelto.ProgTot, scelto.Tratto});
        if (!chiedeOk && !Chiedi(domanda)) return;
        if (!senza) return Modello->Elimina(righe);
        PortaSezioniSullAsse(prima.Percorso, dopo.Percorso, dopo.Tronchi, dopo.Punti, dopo.Strati);
        Scelta = std::min(Scelta, int(dopo.Percorso.size()) - 1);
        Metti(dopo.Percorso, &dopo.Punti);
    }

    // The current row of a table, or what is chosen in the tree; -1 for none.
    int RigaAttuale() const {
        return VistaAttuale == VistaAlbero ? Albero->RigaScelta() : Griglia->RigaCorrente();
    }

    // For what works on one element.
    int RigaRichiesta() const {
        const int riga = RigaAttuale();
        if (riga < 0)
            Voce.Messaggio(Traduci("Scegliere prima un elemento del profilo."), SoloOk | IconaAvviso);
        return riga;
    }

    void GestisciTronchi() {
        const Strada strada = LeggiStrada(Tabelle, IlLavoro);
        ListaTronchi tronchi = strada.Tronchi;
        if (!ModificaTronchi(
                this, IlLavoro, tronchi, [&](int codice) { return ContenutoTronco(strada, codice); }, Voce))
            return;
        Strada dopo = strada;
        dopo.Tronchi = tronchi;
        Accorda(strada, dopo, false);
        Metti(dopo.Percorso, &dopo.Punti, &dopo.Tronchi);
    }

    void Somma() {
        const int riga = RigaRichiesta();
        if (riga < 0) return;
        const int tratto = Leggi()[riga].Tratto;
        const ListaTronchi tronchi = Tronchi();
        const QString richiesta = Componi(Traduci("Tronco da sommare a %s (codice %d)"),
                                          {NomeTroncoDaCodice(tronchi, tratto), tratto});
        QStringList testi;
        std::vector<VoceTronco> voci = ElencoTronchi(Modello->Dati(), tronchi, false);
        std::erase_if(voci, [=](const VoceTronco& voce) { return voce.Codice == tratto; });
        // Those that touch it come first.
        const std::map<int, int> dopo = TronchiSeguenti(Leggi());
        const auto segue = [&](int uno, int altro) {
            const auto suo = dopo.find(uno);
            return suo != dopo.end() && suo->second == altro;
        };
        std::stable_partition(voci.begin(), voci.end(), [&](const VoceTronco& voce) {
            return segue(tratto, voce.Codice) || segue(voce.Codice, tratto);
        });
        for (const VoceTronco& voce : voci) testi += voce.Testo;
        if (voci.empty()) {
            Voce.Messaggio(Traduci("Il profilo ha un solo tronco."), IconaInformazione);
            return;
        }
        bool scelto = false;
        const QString testo =
            QInputDialog::getItem(this, Traduci("Selezione del tronco"), richiesta, testi, 0, false, &scelto);
        if (!scelto) return;
        const int altro = voci[testi.indexOf(testo)].Codice;
        Percorso percorso = Leggi();
        if (SommaTronchi(percorso, tronchi, tratto, altro)) {
            Metti(percorso);
            if (HaTronchi(IlLavoro, ArchivioPoligonale, {tratto, altro}))
                Voce.Messaggio(
                    Traduci("Nella poligonale d'asse questi tronchi sono ancora due: prima di IMPORTA DA "
                            "TRACCIATO vanno sommati anche in EDITA POLIGONALE D'ASSE."),
                    IconaInformazione);
        } else {
            Voce.Messaggio(Componi(Traduci("Attenzione! Non esiste un tratto col nome %d"), {altro}),
                           IconaAvviso);
        }
    }

    void Rinumera() {
        const Risposta risposta = Voce.Messaggio(Traduci("Rinumerare i vertici\\punti per tronco ?\n"
                                                         "SI = rinumera per tronco\n"
                                                         "NO = rinumera globalmente"),
                                                 SiNoAnnulla | IconaDomanda);
        if (risposta == RispostaAnnulla) return;
        Percorso percorso = Leggi();
        RinumeraPunti(percorso, risposta == RispostaSi);
        Metti(percorso);
    }

    void CercaPunto() {
        const int riga = RigaRichiesta();
        if (riga < 0) return;
        const QString file = IlLavoro.File(ArchivioPunti);
        const std::optional<int> scelto =
            ScegliRiga(this, Voce, file, Traduci("Selezionare il punto da inserire"));
        const std::optional<Tabella> punti = scelto ? ApriTabella(file, Voce) : std::nullopt;
        if (!punti) return;
        const PuntoRilievo punto = Legame<PuntoRilievo>(*punti).Leggi(*punti, *scelto);
        Modello->Cambia([&](Tabella& percorso) { NominaPunto(percorso, riga, punto); });
    }

    void PrendiDalDisegno() {
        const std::optional<Tabella> punti = ApriTabella(IlLavoro.File(ArchivioPunti), Voce);
        if (!punti) return;
        Pagine->setCurrentIndex(VistaInserimento);
        AvviaPuntiProfilo(Editor_, *punti, [this](const PuntoRilievo& punto) {
            return CambiaDalDisegno([&](Tabella& percorso) {
                const int riga = percorso.Aggiungi();
                percorso.Scrivi(riga, percorso.Campo(u"TRATTO"), 1);
                NominaPunto(percorso, riga, punto);
            });
        });
        if (parentWidget()) parentWidget()->activateWindow();
    }

    void Calcola() {
        Percorso percorso = Leggi();
        const QStringList relazione = CalcolaProgressiveTotali(percorso, Tronchi(), IlLavoro.Nome);
        if (Metti(percorso)) MostraTesto(this, Traduci("Progressive tronchi"), relazione);
    }

    // After points were typed in by their names. A route that was only looked at stays as it is. True: the
    // user was told what was wrong.
    bool CalcolaPerPunti(bool conRettifili) {
        if (Modello->Dati().StessiDati(AllInizio)) return false;
        const std::optional<Tabella> punti = ApriTabella(IlLavoro.File(ArchivioPunti), Voce);
        if (!punti) return true;
        const ListaTronchi tronchi = Tronchi();
        Percorso percorso = Leggi();
        ComEra.push_back(LeggiRecord<ElementoPercorso>(AllInizio));
        QStringList mancanti;
        if (!CalcoloPerPunti(percorso, *punti, tronchi, mancanti, ComEra.back())) {
            Voce.Messaggio(
                Traduci(
                    "Nel profilo sono presenti delle curve. Non è possibile eseguire il calcolo per punti."),
                IconaAvviso);
            return true;
        }
        std::erase_if(percorso, MaiScritto);
        if (conRettifili && NonTrovato(percorso) < 0) AggiungiRettifiliMancanti(percorso, tronchi, ComEra);
        Metti(percorso);
        AllInizio = Modello->Dati();
        QStringList avvisi;
        for (const QString& nome : mancanti)
            avvisi += Componi(Traduci("ATTENZIONE! Punto %s non trovato"), {nome});
        if (!avvisi.isEmpty()) Voce.Messaggio(avvisi.join('\n'), IconaAvviso);
        return !avvisi.isEmpty();
    }

    Listato Stampa() const {
        const QString titolo = Componi(Traduci("Stampa dati profilo del lavoro %s"), {IlLavoro.Nome});
        if (VistaAttuale != VistaAlbero) return Griglia->Stampa(titolo, true);
        return Proprieta_->hasFocus() ? Proprieta_->Stampa(titolo) : Listato(Albero->Testi());
    }

    bool SalvaTabelle() override {
        const Percorso prima = LeggiRecord<ElementoPercorso>(Tabelle.Salvata(Percorsi)), scritto = Leggi();
        if (!FinestraStrada::SalvaTabelle()) return false;
        const Percorso ora = Leggi();
        SeguiCurve(Editor_, IlLavoro, prima, ora);
        if (const QStringList invano = ScritteInvano(prima, scritto, ora); !invano.isEmpty())
            Voce.Messaggio(invano.join('\n'), IconaInformazione);
        return true;
    }

    bool Concludi() override {
        if (!Proprieta_->Concludi() || !SpostaScritto()) return false;
        const bool avvisato = VistaAttuale == VistaInserimento && CalcolaPerPunti(true);
        return TuttiTrovati(avvisato);
    }

    // A name that no survey point has gives no place. Old ones stay.
    int NonTrovato(const Percorso& percorso) const {
        const Percorso prima = LeggiRecord<ElementoPercorso>(Tabelle.Salvata(Percorsi));
        const auto perso = std::ranges::find_if(percorso, [&](const ElementoPercorso& e) {
            return SenzaPosto(e) && std::ranges::none_of(prima, [&](const ElementoPercorso& p) {
                       return SenzaPosto(p) && p.VC.Polig == e.VC.Polig;
                   });
        });
        return perso == percorso.end() ? -1 : int(perso - percorso.begin());
    }

    bool TuttiTrovati(bool avvisato) {
        const Percorso percorso = Leggi();
        const int riga = NonTrovato(percorso);
        if (riga < 0) return true;
        if (!avvisato)
            Voce.Messaggio(Componi(Traduci("ATTENZIONE! Punto %s non trovato"), {percorso[riga].VC.Polig}),
                           IconaAvviso);
        Pagine->setCurrentIndex(VistaInserimento);
        Griglia->VaiARiga(riga);
        return false;
    }

    Editor& Editor_;
    const std::vector<int> CodiciAllInizio;  // of sections
    const SchemaProprieta Schema;
    QTabBar* const Pagine = new QTabBar(this);
    QSplitter* const Divisione = new QSplitter(this);
    AlberoPercorso* const Albero = new AlberoPercorso;
    GrigliaProprieta* const Proprieta_ = new GrigliaProprieta;
    QPushButton *FiltraTratto, *FiltraElementi, *EliminaTutto;

    std::pair<int, int> VerticeScritto{-1, -1};  // row and field
    int VistaAttuale = VistaAlbero;
    int Scelta = 0;        // the row that the tree shows
    bool Appendi = false;  // the menu of the tree offers what goes to the end of a stretch
    QString TipoScelto;
    Tabella AllInizio;             // of typing in points
    std::vector<Percorso> ComEra;  // each time before
};

void Apri(Editor& editor, const Lavoro& lavoro, QWidget* genitore, const char* titolo, int vista) {
    TFinEditaInputProfilo finestra(genitore, editor, lavoro, Traduci(titolo), vista, Punti::Scritti);
    if (finestra.Aperta()) finestra.exec();
}

}  // namespace

void EditaProfilo(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    Apri(editor, lavoro, genitore, TESTO("Edit profilo"), VistaAlbero);
}

void InserisciPuntiProfilo(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    Apri(editor, lavoro, genitore, TESTO("Inserimento manuale dei punti"), VistaInserimento);
}

void InserisciPuntiProfiloDaGrafica(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    auto* finestra =
        new TFinEditaInputProfilo(genitore, editor, lavoro, Traduci("Inserimento grafico dei punti"),
                                  VistaInserimento, Punti::Cliccati);
    if (!finestra->Aperta()) return delete finestra;
    finestra->ApriAccanto(editor);
}
