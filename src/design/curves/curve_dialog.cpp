#include <QtCore/QFileInfo>
#include <QtCore/QTimer>
#include <QtGui/QFontDatabase>
#include <QtWidgets/QCheckBox>
#include <QtWidgets/QDialogButtonBox>
#include <QtWidgets/QHBoxLayout>
#include <QtWidgets/QLabel>
#include <QtWidgets/QPlainTextEdit>
#include <QtWidgets/QPushButton>

#include "cad/entities/command_codes.h"
#include "design/curves/composite_curve_widget.h"
#include "design/curves/curve_command.h"
#include "design/curves/curve_dialogs.h"
#include "forms/form_dialog.h"
#include "platform/decimal_comma.h"
#include "platform/ini_file.h"
#include "platform/paths.h"
#include "platform/processes.h"
#include "platform/program_folders.h"
#include "platform/text.h"

namespace {

constexpr const char* Sezione = "PLANTURN";

// The data of a curve, and below them at once the curve that follows: its report, and the question whether to
// keep it or the reason why there is none.
class TQNDCurvaDati1 : public FinestraDati {
 public:
    TQNDCurvaDati1(QWidget* genitore, CurvaInCorso& curva)
        : FinestraDati(genitore, curva.Titolo(), Traduci("Salva")),
          Curva(curva),
          Relazione(new QPlainTextEdit(this)),
          Domanda(new QLabel(this)) {
        for (const GenereCurva::Campo& campo : curva.Genere().Campi) {
            auto* numero = new CampoNumero(this);
            numero->setMinimumWidth(numero->sizeHint().width());  // a long limit beside it widens the window
            auto* limite = new QLabel(this);
            auto* riga = new QHBoxLayout;
            riga->addWidget(numero);
            riga->addWidget(limite, 1);
            auto* etichetta = new QLabel(Traduci(campo.Etichetta), this);
            etichetta->setBuddy(numero);
            Campi->addRow(etichetta, riga);
            if (campo.Proposto > 0) {
                const double valore = campo.Proposto * curva.Limite(Numeri.size(), {}).value_or(1);
                numero->setText(TestoReale(std::round(valore * 1000) / 1000));
            }
            Numeri.push_back(numero);
            Limiti.push_back(limite);
            connect(numero, &QLineEdit::textChanged, this, &TQNDCurvaDati1::Prova);
            connect(numero, &QLineEdit::editingFinished, this, &TQNDCurvaDati1::Proponi);
        }
        if (curva.Genere().APezzi) {
            Pezzi = new ElencoPezzi(this);
            Pezzi->Cambiati = [this] { Prova(); };
            Riga(Pezzi);
        }
        if (curva.Genere().Codice == Comandi::CurvaConParabole) {
            const FileIni ini(FileIniPrincipale());
            Lontani =
                Casella(Traduci("Calcola punti lontani"), ini.Booleano(Sezione, "ComputeFarPoint", true));
            Ripeti = Casella(Traduci("Ripeti funzione"), ini.Booleano(Sezione, "RepeatWindow", false));
            Lontani->setToolTip(Traduci("Calcola la progressiva anche dei punti lontani (ex vertici)"));
            Ripeti->setToolTip(Traduci("Ripete automaticamente l'inserimento di curve."));
            connect(Lontani, &QCheckBox::toggled, this, &TQNDCurvaDati1::Prova);
        }
        const QString abaco = CartellaProgramma() + curva.Genere().Abaco;
        if (curva.Genere().Abaco && QFileInfo::exists(abaco)) {
            QPushButton* pulsante = Pulsanti->addButton(Traduci("Abaco"), QDialogButtonBox::ActionRole);
            connect(pulsante, &QPushButton::clicked, this, [this, abaco] {
                if (!ApriConSistema(abaco))
                    Rifiuta(Relazione, Componi(Traduci("Impossibile aprire il file %s"), {abaco}));
            });
        }
        Relazione->setReadOnly(true);
        Relazione->setFont(QFontDatabase::systemFont(QFontDatabase::FixedFont));
        Relazione->setFocusPolicy(Qt::ClickFocus);
        Relazione->setMinimumSize(Relazione->fontMetrics().averageCharWidth() * 64,
                                  Relazione->fontMetrics().lineSpacing() * 22);
        Domanda->setWordWrap(true);
        Riga(Relazione);
        Riga(Domanda);
        Prova();
    }

    bool DaRipetere() const { return Ripeti && Ripeti->isChecked(); }

    void done(int esito) override {
        if (Ripeti) {
            FileIni ini(FileIniPrincipale());
            ini.Scrivi({{Sezione, "ComputeFarPoint", Lontani->isChecked()},
                        {Sezione, "RepeatWindow", Ripeti->isChecked()}});
        }
        FinestraDati::done(esito);
    }

 private:
    QCheckBox* Casella(const QString& testo, bool scelta) {
        auto* casella = new QCheckBox(testo, this);
        casella->setChecked(scelta);
        Riga(casella);
        return casella;
    }

    void showEvent(QShowEvent* evento) override {
        FinestraDati::showEvent(evento);
        // Beside the curve, not over it.
        const QRect area = parentWidget()->window()->geometry();
        const int margine = 20;
        move(Curva.ADestra() ? area.left() + margine : area.right() - width() - margine,
             area.center().y() - height() / 2);
    }

    void Proponi() {
        const std::vector<GenereCurva::Campo>& campi = Curva.Genere().Campi;
        for (size_t i = 0; i < campi.size(); ++i) {
            if (campi[i].Da < 0 || !Numeri[i]->text().isEmpty() || Numeri[campi[i].Da]->text().isEmpty())
                continue;
            if (const std::optional<double> valore = Numeri[campi[i].Da]->Valore())
                Numeri[i]->Mostra(*valore * campi[i].Volte, -1);
        }
    }

    void Prova() {
        GenereCurva::Valori valori{};
        bool completi = !Pezzi || !Pezzi->Pezzi.empty();
        for (size_t i = 0; i < Numeri.size(); ++i) {
            const std::optional<double> valore = LeggiDecimale(Numeri[i]->text());
            completi &= valore.has_value();
            valori[i] = valore.value_or(0);
        }
        for (size_t i = 0; i < Limiti.size(); ++i) {
            const std::optional<double> limite = Curva.Limite(i, valori);
            Limiti[i]->setText(limite ? Componi(Traduci("Valore limite %s"), {TestoLimite(*limite, 3)}) : "");
        }
        Esito = EsitoCurva();
        if (completi) {
            Esito = Curva.Prova(valori, Lontani && Lontani->isChecked(),
                                Pezzi ? Pezzi->Pezzi : std::vector<PezzoComposto>());
        } else {
            Curva.SenzaProva();
        }
        Relazione->setPlainText(Esito.Relazione.join('\n').trimmed());
        Domanda->setText(!completi ? QString()
                         : Esito   ? Traduci("Salvare i dati della curva sul disegno e negli archivi?")
                                   : Esito.Motivo);
        for (QAbstractButton* pulsante : Pulsanti->buttons())
            if (Pulsanti->buttonRole(pulsante) == QDialogButtonBox::AcceptRole)
                pulsante->setEnabled(completi && Esito);
    }

    bool Applica() override { return Curva.Salva(Esito); }

    CurvaInCorso& Curva;
    std::vector<CampoNumero*> Numeri;
    std::vector<QLabel*> Limiti;
    ElencoPezzi* Pezzi = nullptr;
    QCheckBox *Lontani = nullptr, *Ripeti = nullptr;
    QPlainTextEdit* const Relazione;
    QLabel* const Domanda;
    EsitoCurva Esito;
};

}  // namespace

void CostruisciCurva(Editor& editor, const Lavoro& lavoro, QWidget* genitore, int codice) {
    AvviaCurva(editor, lavoro, codice, [&editor, lavoro, genitore](std::shared_ptr<CurvaInCorso> curva) {
        // The click is over before the window opens.
        QTimer::singleShot(0, genitore, [&editor, lavoro, genitore, curva] {
            TQNDCurvaDati1 finestra(genitore, *curva);
            finestra.exec();
            if (finestra.DaRipetere()) CostruisciCurva(editor, lavoro, genitore, curva->Genere().Codice);
        });
    });
}
