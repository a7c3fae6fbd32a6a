#include "jobs/tables/table_window.h"

#include <QtCore/QPointer>
#include <QtCore/QTimer>
#include <QtGui/QScreen>
#include <QtGui/QShortcut>
#include <QtWidgets/QMainWindow>
#include <QtWidgets/QStyle>
#include <QtWidgets/QTabBar>
#include <QtWidgets/QToolButton>

#include "cad/editor/editor.h"
#include "forms/form_dialog.h"
#include "forms/icons_widget.h"
#include "forms/keyboard_widget.h"
#include "platform/messages.h"
#include "platform/program_folders.h"
#include "platform/text.h"
#include "platform/translate.h"

constexpr int IntervalloSicurezza = 5'000;  // ms

FinestraTabella::FinestraTabella(QWidget* genitore, Interlocutore& voce, const QString& titolo,
                                 const QStringList& file, const QString& nome, Chiusura chiusura)
    : FinestraTabella(
          genitore, voce, titolo,
          [&](TabelleInModifica& t) {
              return t.Apri(file, nome, voce, TabelleInModifica::PerCambiare, true);
          },
          chiusura) {}

FinestraTabella::FinestraTabella(QWidget* genitore, Interlocutore& voce, const QString& titolo,
                                 const Tabella& tabella)
    : FinestraTabella(
          genitore, voce, titolo,
          [&](TabelleInModifica& t) {
              t.Prendi(tabella);
              return true;
          },
          OkEAnnulla) {}

FinestraTabella::FinestraTabella(QWidget* genitore, Interlocutore& voce, const QString& titolo,
                                 const std::function<bool(TabelleInModifica&)>& apri, Chiusura chiusura)
    : QDialog(genitore),
      Voce(voce),
      AperturaRiuscita(apri(Tabelle)),
      Modello(new ModelloTabella(Tabelle, 0, this)),
      Griglia(new GrigliaTabella(*Modello, this)),
      Fondo(new QHBoxLayout),
      ComeChiude(chiusura),
      Disposizione(new QVBoxLayout(this)),
      RigaStato(new QLabel(this)) {
    setWindowTitle(Tabelle.SoloLettura() ? titolo + ' ' + Traduci("(sola lettura)") : titolo);
    setWindowFlag(Qt::WindowMaximizeButtonHint);
    resize(1000, 640);
    Griglia->setAccessibleName(titolo);
    Disposizione->addWidget(Griglia, 1);
    Disposizione->addLayout(Fondo);
    Fondo->addWidget(RigaStato, 1);
    if (chiusura == OkEAnnulla) Pulsante(Fondo, Traduci("Ok"), [this] { accept(); });
    if (chiusura == SoloChiudi) Pulsante(Fondo, Traduci("Chiudi"), [this] { accept(); });
    if (chiusura != SoloChiudi) Pulsante(Fondo, Traduci("Annulla"), [this] { reject(); });

    connect(Griglia, &GrigliaTabella::CellaCorrente, this, &FinestraTabella::AggiornaStato);
    connect(Modello, &ModelloTabella::Cambiato, this, &FinestraTabella::AggiornaStato);
    auto* sicurezza = new QTimer(this);
    sicurezza->setObjectName(NomeSicurezza);
    connect(sicurezza, &QTimer::timeout, this, [this] { Tabelle.MettiAlSicuro(); });
    sicurezza->start(IntervalloSicurezza);
    QTimer::singleShot(0, this, [this] {
        Griglia->VaiARiga(0);
        Comincia();
        AggiornaStato();
    });
}

// The keyboard starts where the work is: in a grid that can be written into, or in the fields and buttons
// below one that is only looked at.
void FinestraTabella::Comincia() {
    bool soloVista = false;
    for (QWidget* w : ComeSiLegge(*this)) {
        if (!w->isEnabled() || !w->isVisibleTo(this)) continue;
        if (w == Griglia && !Modello->Modificabile) {
            soloVista = true;
            continue;
        }
        const bool comando = qobject_cast<QToolButton*>(w) || qobject_cast<QTabBar*>(w) ||
                             (qobject_cast<QPushButton*>(w) && (!soloVista || Fondo->indexOf(w) >= 0));
        if (!comando) return w->setFocus(Qt::TabFocusReason);
    }
    Griglia->setFocus();
}

// An open cell still writes when it goes.
FinestraTabella::~FinestraTabella() {
    delete Griglia;
}

QPushButton* FinestraTabella::Pulsante(QBoxLayout* dove, const QString& testo,
                                       const std::function<void()>& azione, const QString& suggerimento) {
    auto* pulsante = new QPushButton(testo, this);
    pulsante->setAutoDefault(false);
    pulsante->setToolTip(suggerimento);
    connect(pulsante, &QPushButton::clicked, this, azione);
    dove->addWidget(pulsante);
    return pulsante;
}

void FinestraTabella::Tasto(QAbstractButton* pulsante, const QKeySequence& tasto) {
    if (pulsante->window() != this) return;  // no key acts that two buttons want
    connect(new QShortcut(tasto, this), &QShortcut::activated, pulsante, &QAbstractButton::click);
}

QHBoxLayout* FinestraTabella::NuovoPannello() {
    auto* pannello = new QHBoxLayout;
    Disposizione->insertLayout(Disposizione->count() - 1, pannello);
    return pannello;
}

void FinestraTabella::AggiungiImposta() {
    LeggiVoci(FileIni(FileIniPrincipale()), Aspetto.Voci(), Voce);
    ImpostaFont(Aspetto.Font());
    Fondo->insertWidget(1, Pulsante(Fondo, Traduci("Imposta", "opzioni"), [this] {
                            if (ModificaAspetto(this, Aspetto)) {
                                AspettoCambiato = true;
                                ImpostaFont(Aspetto.Font());
                            }
                            Griglia->setFocus();
                        }));
    Fondo->insertSpacing(2, 12);
}

void FinestraTabella::AccantoAlDisegno(const QString& sezione, int altezza) {
    SezionePosto = sezione;
    const auto* principale = qobject_cast<QMainWindow*>(parentWidget());
    QWidget* area = principale ? principale->centralWidget() : this;
    const QRect tutta(area->mapToGlobal(QPoint()), area->size());
    const int titolo = style()->pixelMetric(QStyle::PM_TitleBarHeight);
    altezza = std::min(altezza, tutta.height() / 2);
    const FileIni ini(FileIniPrincipale());
    const QRect schermo = screen()->availableGeometry();
    resize(QSize(ini.Intero(sezione, "W", tutta.width() - 10), ini.Intero(sezione, "H", altezza))
               .boundedTo(schermo.size()));
    move(std::clamp(ini.Intero(sezione, "X", tutta.left() + 5), schermo.left(),
                    schermo.left() + schermo.width() - width()),
         std::clamp(ini.Intero(sezione, "Y", tutta.bottom() - altezza - titolo), schermo.top(),
                    schermo.top() + schermo.height() - height()));
    if (area == this || y() < tutta.center().y() - titolo || !tutta.contains(pos())) return;
    Sopra = area;
    area->setContentsMargins(0, 0, 0, tutta.bottom() - y());
    connect(this, &QObject::destroyed, area, [area] { area->setContentsMargins({}); });
}

// Put elsewhere, it needs the room no more.
void FinestraTabella::moveEvent(QMoveEvent* evento) {
    QDialog::moveEvent(evento);
    if (!Sopra || !isVisible()) return;
    const QRect libero = Sopra->rect().adjusted(0, Sopra->contentsRect().bottom(), 0, 0);
    if (frameGeometry().intersects(libero.translated(Sopra->mapToGlobal(QPoint())))) return;
    Sopra->setContentsMargins({});
    Sopra = nullptr;
}

void FinestraTabella::ApriAccanto(Editor& editor) {
    setAttribute(Qt::WA_DeleteOnClose);
    connect(this, &QDialog::finished, this, [&editor] {
        editor.AnnullaComando();
        editor.Aggiorna();
    });
    show();
    editor.Aggiorna();
}

std::function<void()> FinestraTabella::CambiaDalDisegno(const std::function<void(Tabella&)>& cambia) {
    const Tabella prima = Modello->Dati();
    Modello->Cambia(cambia);
    Griglia->VaiAMostrata(Modello->rowCount() - 1);
    return [finestra = QPointer(this), prima] {
        if (finestra) finestra->Modello->Cambia([&](Tabella& tabella) { tabella = prima; });
    };
}

void FinestraTabella::MettiNavigatore(QHBoxLayout* pannello, bool modificabile) {
    modificabile &= !Tabelle.SoloLettura();
    const auto pulsante = [&](const char* icona, const QString& suggerimento, const char* tasto,
                              const std::function<void()>& azione) {
        QToolButton* p = PulsanteIcona(pannello, Icona(icona), suggerimento, [this, azione] {
            if (Griglia->Finisci()) azione();
        });
        p->setIconSize({20, 20});
        p->setAutoRaise(true);
        if (*tasto) Tasto(p, QKeySequence(tasto));
    };
    pulsante("first", Traduci("Sposta all'inizio"), "Ctrl+Home", [this] { Griglia->VaiAMostrata(0); });
    pulsante("previous", Traduci("Sposta al precedente"), "",
             [this] { Griglia->VaiAMostrata(Griglia->currentIndex().row() - 1); });
    pulsante("next", Traduci("Sposta al successivo"), "",
             [this] { Griglia->VaiAMostrata(Griglia->currentIndex().row() + 1); });
    pulsante("last", Traduci("Sposta alla fine"), "Ctrl+End",
             [this] { Griglia->VaiAMostrata(Modello->rowCount() - 1); });
    if (modificabile) {
        Modello->Modificabile = true;
        pannello->addSpacing(12);
        pulsante("row-insert", Traduci("Inserisce riga"), "Ins",
                 [this] { Inserisci(std::max(0, Griglia->RigaCorrente())); });
        pulsante("row-append", Traduci("Appende una riga alla fine"), "Ctrl+Ins",
                 [this] { Inserisci(Modello->Dati().Righe()); });
        pulsante("row-delete", Traduci("Cancella riga"), "Ctrl+Del", [this] { EliminaRighe(); });
        pannello->addSpacing(12);
        AggiungiAnnulla(pannello);
    }
    pannello->addStretch();
}

void FinestraTabella::AggiungiAnnulla(QBoxLayout* dove) {
    QPushButton* annulla = Pulsante(dove, Traduci("Annulla modifica"), [this] {
        const int riga = Griglia->RigaCorrente();
        const Tabella prima = Modello->Dati();
        Modello->Annulla();
        ModificaAnnullata(prima, riga);
    });
    Tasto(annulla, QKeySequence::Undo);
    const auto abilita = [this, annulla] { annulla->setEnabled(Tabelle.SiPuoAnnullare()); };
    connect(Modello, &ModelloTabella::Cambiato, annulla, abilita);
    abilita();
}

void FinestraTabella::Inserisci(int riga) {
    if (Modello->CampoOrdine() >= 0) {
        Voce.Messaggio(Traduci("L'archivio risulta indicizzato: inserimento non possibile."),
                       SoloOk | IconaAvviso);
        return;
    }
    Modello->Inserisci(riga);
    Griglia->VaiARiga(riga);
    Griglia->setFocus();
}

void FinestraTabella::EliminaRighe() {
    const std::vector<int> righe = Griglia->RigheScelte();
    if (righe.empty()) return;
    const QString domanda = righe.size() == 1
                                ? Traduci("Eliminare la riga corrente?")
                                : Componi(Traduci("Eliminare le %d righe selezionate?"), {righe.size()});
    if (Aspetto.ConfermaCancellazione && Voce.Messaggio(domanda, SiNo | IconaDomanda) != RispostaSi) return;
    Modello->Elimina(righe);
    Griglia->VaiARiga(righe.front());
}

QString FinestraTabella::Stato() const {
    return Componi(Traduci("Linea corrente: %s/%s"), {Griglia->RigaCorrente() + 1, Modello->Dati().Righe()});
}

void FinestraTabella::AggiornaStato() {
    RigaStato->setText(Stato());
}

bool FinestraTabella::focusNextPrevChild(bool avanti) {
    return PassaCampo(*this, avanti);
}

void FinestraTabella::accept() {
    if (!Griglia->Finisci() || !Concludi()) return;
    // What cannot be stored doesn't hold a window open that has no other way out.
    if (!SalvaTabelle() && (ComeChiude != SoloChiudi || !PuoAbbandonare())) return;
    if (AspettoCambiato) ScriviVoci(FileIni(FileIniPrincipale()), Aspetto.Voci(), Voce);
    if (!SezionePosto.isEmpty()) {
        ScriviVoci(FileIni(FileIniPrincipale()),
                   {{SezionePosto, "X", x()},
                    {SezionePosto, "Y", y()},
                    {SezionePosto, "W", width()},
                    {SezionePosto, "H", height()}},
                   Voce);
    }
    QDialog::accept();
}

bool FinestraTabella::PuoAbbandonare() {
    return !Tabelle.Modificate() || Voce.Messaggio(Traduci("Abbandonare tutte le modifiche?"),
                                                   SiNo | IconaDomanda | SecondoPredefinito) == RispostaSi;
}

// What the caller does next may change the tables.
void FinestraTabella::done(int esito) {
    Tabelle.Lascia();
    QDialog::done(esito);
}

void FinestraTabella::reject() {
    Griglia->Finisci();  // what is being typed is a change, too
    if (PuoAbbandonare()) QDialog::reject();
}
