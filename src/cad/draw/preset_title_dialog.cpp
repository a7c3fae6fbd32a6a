#include <QtGui/QScreen>
#include <QtWidgets/QButtonGroup>
#include <QtWidgets/QCheckBox>
#include <QtWidgets/QDialog>
#include <QtWidgets/QGridLayout>
#include <QtWidgets/QGroupBox>
#include <QtWidgets/QLabel>
#include <QtWidgets/QListWidget>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QRadioButton>

#include "cad/aids/user_coordinates.h"
#include "cad/draw/draw_commands.h"
#include "cad/draw/preset_title.h"
#include "cad/editor/editor.h"
#include "forms/form_dialog.h"
#include "forms/value_dialog.h"
#include "platform/decimal_comma.h"
#include "platform/program_folders.h"

// Titles ready to be placed, with their height on paper and the scale of the drawing.

namespace {

constexpr int Scale[] = {50, 100, 200, 250, 500, 1000, 2000, 4000, 5000};

class TFinTestoPredefinito : public QDialog {
 public:
    TFinTestoPredefinito(Editor& editor, QWidget* genitore)
        : QDialog(genitore, Qt::Tool), Editor_(editor), Ini(IniCad()) {
        setAttribute(Qt::WA_DeleteOnClose);
        setObjectName("TFinTestoPredefinito");
        setWindowTitle(Traduci("Inserisci testo"));

        ListaTesti.setAccessibleName(Traduci("Testi"));
        ListaTesti.addItems(LeggiTitoli());
        ListaTesti.setCurrentRow(0);
        connect(&ListaTesti, &QListWidget::itemDoubleClicked, this, [this] { Inserisci(); });

        auto* scale = new QGroupBox(Traduci("Scala 1:"), this);
        auto* griglia = new QGridLayout(scale);
        for (int i = 0; i < int(std::size(Scale)); ++i) {
            auto* scala = new QRadioButton(QString::number(Scale[i]), scale);
            RGScala.addButton(scala, i);
            griglia->addWidget(scala, i / 3, i % 3);
        }
        QAbstractButton* attuale = RGScala.button(Ini.Intero("ParamTesti", "Scala"));
        (attuale ? attuale : RGScala.button(0))->setChecked(true);

        EAltezza.Mostra(LeggiDecimale(Ini.Testo("ParamTesti", "HText")).value_or(1), -1);
        auto* etichettaAltezza = new QLabel(Traduci("Altezza testo:"), this);
        etichettaAltezza->setBuddy(&EAltezza);
        CBFattoreScala.setText(Traduci("Inserisci fattore di scala"));
        CBFattoreScala.setChecked(Ini.Booleano("ParamTesti", "FattoreScala"));

        auto* disposizione = new QGridLayout(this);
        disposizione->addWidget(&ListaTesti, 0, 0, 1, 3);
        disposizione->addWidget(Pulsante(TESTO("Inserisci in lista"), &TFinTestoPredefinito::Aggiungi), 1, 0);
        disposizione->addWidget(Pulsante(TESTO("Elimina da lista"), &TFinTestoPredefinito::Elimina), 1, 1);
        disposizione->addWidget(scale, 2, 0, 1, 3);
        disposizione->addWidget(etichettaAltezza, 3, 0);
        disposizione->addWidget(&EAltezza, 3, 1, 1, 2);
        disposizione->addWidget(&CBFattoreScala, 4, 0, 1, 3);
        disposizione->addWidget(&LStile, 5, 0, 1, 2);
        disposizione->addWidget(Pulsante(TESTO("Seleziona stile..."), &TFinTestoPredefinito::ScegliStile), 5,
                                2);
        auto* inserisci = Pulsante(TESTO("Inserisce il testo"), &TFinTestoPredefinito::Inserisci);
        inserisci->setDefault(true);
        disposizione->addWidget(inserisci, 6, 0, 1, 3);
        MostraStile();

        const QRect schermo = screen()->availableGeometry();  // beside the drawing's middle
        move(schermo.left() + schermo.width() * 11 / 16, schermo.top() + schermo.height() / 6);
    }

 private:
    QPushButton* Pulsante(const char* testo, void (TFinTestoPredefinito::*azione)()) {
        auto* pulsante = new QPushButton(Traduci(testo), this);
        pulsante->setAutoDefault(false);
        connect(pulsante, &QPushButton::clicked, this, azione);
        return pulsante;
    }

    void MostraStile() {
        const Disegno& disegno = Editor_.disegno;
        const auto& stili = disegno.Tab().ListaStiliTesto;
        const size_t stile = size_t(disegno.Valori.StileTestoCorrente);
        LStile.setText(Traduci("Stile: ") + (stile < stili.size() ? stili[stile].Nome : QString()));
    }

    void ScegliStile() {
        Editor_.AvviaComando(Comandi::ImpostaStileTesto);
        MostraStile();
    }

    void Salva() {
        QStringList titoli;
        for (int i = 0; i < ListaTesti.count(); ++i) titoli += ListaTesti.item(i)->text();
        if (!SalvaTitoli(titoli))
            Editor_.voce.Messaggio(Traduci("Errore nel salvataggio della lista dei testi."));
    }

    void Aggiungi() {
        const QString titolo = ChiediTesto(this, Traduci("Nuovo titolo"), Traduci("Indicare il nuovo titolo"))
                                   .value_or("")
                                   .trimmed();
        if (titolo.isEmpty()) return;
        ListaTesti.addItem(titolo);
        ListaTesti.setCurrentRow(ListaTesti.count() - 1);
        Salva();
    }

    void Elimina() {
        if (!ListaTesti.currentItem()) return;
        const QString domanda = Traduci(
            "Quest'operazione eliminerà definitivamente dalla lista il titolo selezionato. Continuare?");
        if (Editor_.voce.Messaggio(domanda, OkAnnulla | IconaDomanda) != RispostaOk) return;
        delete ListaTesti.currentItem();
        ListaTesti.setCurrentRow(0);
        Salva();
    }

    void Inserisci() {
        const std::optional<double> altezza = EAltezza.Valore();
        if (!altezza || *altezza <= 0) {
            Editor_.voce.Messaggio(altezza ? Traduci("L'altezza del testo deve essere maggiore di zero")
                                           : Traduci("L'altezza del testo non ha un valore numerico."),
                                   IconaAvviso);
            EAltezza.setFocus();
            return EAltezza.selectAll();
        }
        const int scala = Scale[RGScala.checkedId()];
        ScriviVoci(Ini,
                   {{"ParamTesti", "HText", *altezza},
                    {"ParamTesti", "Scala", RGScala.checkedId()},
                    {"ParamTesti", "FattoreScala", CBFattoreScala.isChecked()}},
                   Editor_.voce);
        QString titolo = ListaTesti.currentItem() ? ListaTesti.currentItem()->text() : QString();
        if (CBFattoreScala.isChecked()) titolo += " - Sc. 1/" + QString::number(scala);
        if (titolo.isEmpty()) return;
        const SistemaUcs ucs(Editor_.impostazioni);
        AvviaTitolo(Editor_, titolo,
                    ucs.ConvertiLunghezzaEstUcs(SistemaUcs::AMondo, scala * *altezza / 1000));
        if (parentWidget()) parentWidget()->activateWindow();
    }

    Editor& Editor_;
    FileIni Ini;
    QListWidget ListaTesti;
    QButtonGroup RGScala;
    CampoNumero EAltezza;
    QCheckBox CBFattoreScala;
    QLabel LStile;
};

}  // namespace

void ApriFinTestoPredefinito(Editor& editor, QWidget* genitore) {
    auto* aperta = genitore ? genitore->findChild<QDialog*>("TFinTestoPredefinito") : nullptr;
    if (!aperta) aperta = new TFinTestoPredefinito(editor, genitore);
    aperta->show();
    aperta->activateWindow();
}
