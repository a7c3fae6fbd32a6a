#include <QtGui/QRegularExpressionValidator>
#include <QtWidgets/QGroupBox>
#include <QtWidgets/QHeaderView>
#include <QtWidgets/QRadioButton>
#include <QtWidgets/QStyledItemDelegate>
#include <QtWidgets/QTableWidget>

#include "cad/aids/drawing_button_widget.h"
#include "cad/aids/point_request.h"
#include "output/images/calibration.h"
#include "output/images/calibration_dialog.h"
#include "output/images/image_dialogs.h"
#include "output/images/picture_viewer_dialog.h"
#include "output/reports/print_dialog.h"
#include "platform/decimal_comma.h"
#include "platform/text.h"

// An image placed by any number of points that are known in it and in the plan.

namespace {

enum Colonna {
    Nome,
    NordImmagine,
    EstImmagine,
    NordReale,
    EstReale,
    Peso,
    NordCalcolato,
    EstCalcolato,
    Scarto,
    ScartoNord,
    ScartoEst,
    NumeroColonne
};
constexpr const char* Titoli[] = {TESTO("Nome"),           TESTO("Nord immagine"), TESTO("Est immagine"),
                                  TESTO("Nord reale"),     TESTO("Est reale"),     TESTO("Peso"),
                                  TESTO("Nord calcolato"), TESTO("Est Calcolato"), TESTO("Scarto"),
                                  TESTO("Scarto Nord"),    TESTO("Scarto Est")};

// Only numbers can be typed, with a point or a comma.
class ScrittorePunti : public QStyledItemDelegate {
 public:
    using QStyledItemDelegate::QStyledItemDelegate;

 private:
    QWidget* createEditor(QWidget* genitore, const QStyleOptionViewItem& opzioni,
                          const QModelIndex& i) const override {
        QWidget* campo = QStyledItemDelegate::createEditor(genitore, opzioni, i);
        const char* ammesso = i.column() == Nome   ? "[^§]*"
                              : i.column() == Peso ? "[0-9]*[.,]?[0-9]*"
                                                   : "-?[0-9]*[.,]?[0-9]*";
        if (auto* riga = qobject_cast<QLineEdit*>(campo))
            riga->setValidator(new QRegularExpressionValidator(QRegularExpression(ammesso), riga));
        return campo;
    }
    void setModelData(QWidget* campo, QAbstractItemModel* modello, const QModelIndex& i) const override {
        const auto* riga = qobject_cast<const QLineEdit*>(campo);
        if (i.column() == Nome || !riga) return QStyledItemDelegate::setModelData(campo, modello, i);
        modello->setData(i, ConPuntoDecimale(riga->text()));
    }
};

class TFRasterCalN : public FinestraCalibrazione {
 public:
    TFRasterCalN(Editor& editor, InfoImmagini& immagine, QWidget* genitore)
        : FinestraCalibrazione(editor, immagine, genitore, Traduci("Calibrazione per N punti")) {
        QStringList titoli;
        for (const char* titolo : Titoli) titoli += Traduci(titolo);
        GP.setColumnCount(NumeroColonne);
        GP.setHorizontalHeaderLabels(titoli);
        GP.setAccessibleName(Traduci("Punti di calibrazione"));
        GP.setItemDelegate(new ScrittorePunti(&GP));
        GP.horizontalHeader()->setSectionResizeMode(QHeaderView::ResizeToContents);
        GP.verticalHeader()->setDefaultSectionSize(fontMetrics().height() + 6);
        GP.setMinimumSize(155 * fontMetrics().averageCharWidth(), 9 * fontMetrics().height() * 3 / 2);
        Riga(&GP);

        auto* scelte = new QHBoxLayout;
        Campi->addRow(scelte);
        Conforme = Scelta(scelte, Traduci("Scala"), Traduci("Rototraslazione conforme"),
                          Traduci("Rototraslazione rigida"));
        Semplice = Scelta(scelte, Traduci("Pesi"), Traduci("Rototraslazione semplice"),
                          Traduci("Rototraslazione ponderata"));
        Automatico = Scelta(scelte, Traduci("Selezione dei punti"), Traduci("Inserimento automatico"),
                            Traduci("Sostituzione"));

        auto* punti = new QHBoxLayout;
        punti->addWidget(Pulsante(Traduci("Da mappa raster"), [this] { DaImmagine(); }));
        punti->addWidget(Pulsante(Traduci("Da grafica del rilievo"), [this] { DaGrafica(); }));
        punti->addStretch();
        punti->addWidget(Pulsante(Traduci("Stampa dati"), [this] { Stampa(); }));
        Campi->addRow(punti);
        auto* righe = new QHBoxLayout;
        righe->addWidget(Pulsante(Traduci("Inserisci riga"), [this] { Inserisci(GP.currentRow()); }));
        righe->addWidget(Pulsante(Traduci("Appendi riga"), [this] { Inserisci(GP.rowCount()); }));
        righe->addWidget(Pulsante(Traduci("Elimina riga"), [this] { Elimina(); }));
        righe->addWidget(Pulsante(Traduci("Elimina tutti i punti"), [this] {
            if (Editor_.voce.Messaggio(Traduci("Eliminare tutti i punti?"), SiNo | IconaDomanda) ==
                RispostaSi)
                Riempi({});
        }));
        righe->addStretch();
        Campi->addRow(righe);

        connect(&GP, &QTableWidget::cellChanged, this, [this](int, int colonna) {
            if (colonna <= Peso && colonna != Nome) NascondiRisultati();
        });
        Riempi(immagine.PuntiCalibrazione);
    }

    // Those of all rows that hold something.
    std::vector<PuntoCalibrazione> Punti() const {
        std::vector<PuntoCalibrazione> punti;
        for (int riga = 0; riga < GP.rowCount(); ++riga) {
            const PuntoCalibrazione punto = PuntoDi(riga);
            if (!(punto == PuntoCalibrazione())) punti.push_back(punto);
        }
        return punti;
    }

 private:
    // Two ways, the first of which is the usual one.
    QRadioButton* Scelta(QLayout* dove, const QString& titolo, const QString& prima, const QString& seconda) {
        auto* gruppo = new QGroupBox(titolo, this);
        auto *si = new QRadioButton(prima, gruppo), *no = new QRadioButton(seconda, gruppo);
        auto* disposizione = new QVBoxLayout(gruppo);
        disposizione->addWidget(si);
        disposizione->addWidget(no);
        dove->addWidget(gruppo);
        si->setChecked(true);
        return si;
    }

    QString Testo(int riga, int colonna) const {
        const QTableWidgetItem* cella = GP.item(riga, colonna);
        return cella ? cella->text().trimmed() : QString();
    }
    void Scrivi(int riga, int colonna, const QString& testo) {
        auto* cella = new QTableWidgetItem(testo);
        if (colonna != Nome) cella->setTextAlignment(Qt::AlignRight | Qt::AlignVCenter);
        if (colonna > Peso) cella->setFlags(Qt::ItemIsSelectable | Qt::ItemIsEnabled);
        GP.setItem(riga, colonna, cella);
    }
    void Scrivi(int riga, int colonnaNord, const std::optional<Punto>& punto) {
        if (!punto) return;
        Scrivi(riga, colonnaNord, TestoReale(punto->Nord));
        Scrivi(riga, colonnaNord + 1, TestoReale(punto->Est));
    }
    // Nothing while one of both is missing.
    std::optional<Punto> Coordinate(int riga, int colonnaNord) const {
        const auto nord = LeggiReale(Testo(riga, colonnaNord)),
                   est = LeggiReale(Testo(riga, colonnaNord + 1));
        return est && nord ? std::optional(Punto{*est, *nord}) : std::nullopt;
    }
    PuntoCalibrazione PuntoDi(int riga) const {
        return {Testo(riga, Nome), Coordinate(riga, NordImmagine), Coordinate(riga, NordReale),
                ValoreReale(Testo(riga, Peso))};
    }
    QString NomeDi(int riga) const {
        const QString nome = Testo(riga, Nome);
        return nome.isEmpty() ? "P" + QString::number(riga + 1) : nome;
    }

    void Riempi(const std::vector<PuntoCalibrazione>& punti) {
        GP.setRowCount(0);
        for (const PuntoCalibrazione& punto : punti) {
            const int riga = GP.rowCount();
            Inserisci(riga);
            Scrivi(riga, Nome, punto.Nome);
            Scrivi(riga, NordImmagine, punto.Immagine);
            Scrivi(riga, NordReale, punto.Reale);
            Scrivi(riga, Peso, TestoReale(punto.Peso));
        }
        if (punti.empty()) Inserisci(0);
        NascondiRisultati();
    }
    void Inserisci(int riga) {
        riga = std::max(0, riga);
        GP.insertRow(riga);
        GP.setCurrentCell(riga, Nome);
    }
    void Elimina() {
        const int riga = std::max(0, GP.currentRow());
        GP.removeRow(riga);
        if (GP.rowCount() == 0) Inserisci(0);
        GP.setCurrentCell(std::min(riga, GP.rowCount() - 1), Nome);
        NascondiRisultati();
    }

    // Where a picked point goes: into the current row, or into the first one that lacks it,
    // perhaps one after the last.
    int RigaPer(int colonnaNord) {
        if (!Automatico->isChecked()) return std::max(0, GP.currentRow());
        int riga = 0;
        while (riga < GP.rowCount() &&
               !(Testo(riga, colonnaNord).isEmpty() && Testo(riga, colonnaNord + 1).isEmpty()))
            ++riga;
        return riga;
    }
    void Prendi(int riga, int colonnaNord, Punto punto) {
        if (riga == GP.rowCount()) Inserisci(riga);
        Scrivi(riga, Nome, NomeDi(riga));
        Scrivi(riga, colonnaNord, punto);
        if (Testo(riga, Peso).isEmpty()) Scrivi(riga, Peso, "1");
        GP.setCurrentCell(riga, colonnaNord);
    }

    void DaImmagine() {
        const auto segnati = [this] {
            std::vector<PuntoCalibrazione> punti;
            for (int riga = 0; riga < GP.rowCount(); ++riga) {
                punti.push_back(PuntoDi(riga));
                punti.back().Nome = NomeDi(riga);
            }
            return punti;
        };
        SelezionaPuntoSuImmagine(Immagine, this, segnati, [this](Punto pixel) {
            Prendi(RigaPer(NordImmagine), NordImmagine, pixel);
            return Automatico->isChecked();
        });
    }

    void DaGrafica() {
        ChiediAlDisegno(Editor_, [this] {
            const int riga = RigaPer(NordReale);
            ChiediPunti(
                Editor_, Comandi::CalibrazioneNPunti, TESTO("CALIBRAZIONE RASTER CON N PUNTI"),
                {Componi(Traduci("Inserire il punto %s"), {NomeDi(riga)})},
                [this, riga](const std::vector<Punto3>& punti) { Prendi(riga, NordReale, punti[0]); });
        });
    }

    bool Applica() override {
        QString motivo;
        Risultato = CalcolaRototraslazione(Punti(), Conforme->isChecked(), !Semplice->isChecked(), motivo);
        if (!Risultato) {
            Editor_.voce.Messaggio(motivo, IconaAvviso);
            return false;
        }
        MostraRisultati(Qt::green);
        const CollocazioneImmagine& posto = Risultato->Posto;
        const QString testo = Componi(
            Traduci("Variazione di scala esistente:  1: %s\nVariazione di scala da applicare:  1: %s\n"
                    "Rotazione degli assi: %s g.\nCoordinata Nord di origine: %s\nCoordinata Est di origine: "
                    "%s"),
            {TestoReale(Risultato->Scala, 6), TestoReale(posto.MoltX, 6), Rotazione(),
             TestoReale(posto.Origine.Nord, 3), TestoReale(posto.Origine.Est, 3)});
        if (Proponi(Traduci("Rototraslazione baricentrica"), testo, posto)) MostraRisultati(Qt::yellow);
        return false;
    }

    QString Rotazione() const {
        return TestoReale(ConvertiAngolo(1, Risultato->Posto.Rotazione, Editor_.disegno.Valori.Angoli), 4);
    }

    // On green while they are only computed, on yellow once the image lies there.
    void MostraRisultati(const QColor& colore) {
        const QSignalBlocker zitto(GP);
        for (int riga = 0; riga < GP.rowCount(); ++riga) {
            const PuntoCalibrazione punto = PuntoDi(riga);
            const bool calcolato = punto.Immagine && punto.Reale;
            const Punto p = calcolato ? Risultato->Posto.NelDisegno(*punto.Immagine) : Punto(),
                        scarto = calcolato ? p - *punto.Reale : Punto();
            const double valori[] = {p.Nord, p.Est, Lunghezza(scarto), std::abs(scarto.Nord),
                                     std::abs(scarto.Est)};
            for (int i = 0; i < int(std::size(valori)); ++i) {
                Scrivi(riga, NordCalcolato + i, calcolato ? TestoReale(valori[i], 3) : QString());
                GP.item(riga, NordCalcolato + i)->setBackground(colore);
                GP.item(riga, NordCalcolato + i)->setForeground(Qt::black);
            }
        }
        for (int colonna = NordCalcolato; colonna < NumeroColonne; ++colonna) GP.showColumn(colonna);
    }
    void NascondiRisultati() {
        Risultato.reset();
        for (int colonna = NordCalcolato; colonna < NumeroColonne; ++colonna) GP.hideColumn(colonna);
    }

    void Stampa() {
        Listato elenco;
        elenco.Colonna(Traduci("PUNTO"), 6);
        for (const char* titolo : {TESTO("NORD;IMMAGINE"), TESTO("EST;IMMAGINE")})
            elenco.Colonna(Traduci(titolo), 13, Allineamento::Destra);
        for (const char* titolo : {TESTO("NORD;REALE"), TESTO("EST;REALE")})
            elenco.Colonna(Traduci(titolo), 13, Decimali(3));
        elenco.Colonna(Traduci("PESO"), 7, Allineamento::Destra);
        for (const char* titolo : {TESTO("NORD;CALCOLATO"), TESTO("EST;CALCOLATO")})
            elenco.Colonna(Traduci(titolo), 13, Decimali(3));
        elenco.Colonna(Traduci("SCARTO"), 9, Decimali(3));

        elenco.Titolo(Traduci("ROTOTRASLAZIONE BARICENTRICA DI ") + Immagine.NomeFile.toUpper());
        elenco.Spazio();
        if (Risultato) {
            const auto riga = [&](const char* testo, const QString& valore) {
                elenco.Testo(Componi(Traduci(testo), {valore}));
            };
            const CollocazioneImmagine& posto = Risultato->Posto;
            riga(TESTO("Variazione potenziale di scala 1: %s"), TestoReale(Risultato->Scala, 6));
            riga(TESTO("Variazione di scala applicata 1: %s:"), TestoReale(posto.MoltX, 6));
            riga(TESTO("Rotazione degli assi: %s g."), Rotazione());
            riga(TESTO("Coordinata Nord di origine: %s"), TestoReale(posto.Origine.Nord, 3));
            riga(TESTO("Coordinata Est di origine: %s"), TestoReale(posto.Origine.Est, 3));
            elenco.Spazio();
        }
        for (int riga = 0; riga < GP.rowCount(); ++riga) {
            std::vector<Listato::Valore> valori = {QString::number(riga + 1)};
            for (int colonna = NordImmagine; colonna <= Scarto; ++colonna)
                valori.push_back(Risultato || colonna <= Peso ? LeggiReale(Testo(riga, colonna))
                                                              : std::nullopt);
            elenco.Riga(valori);
        }
        StampaListato(this, elenco);
    }

    QTableWidget GP;
    QRadioButton *Conforme, *Semplice, *Automatico;
    std::optional<Rototraslazione> Risultato;  // of the points as they stand
};

}  // namespace

void CalibraNPunti(Editor& editor, InfoImmagini& immagine, QWidget* genitore) {
    TFRasterCalN finestra(editor, immagine, genitore);
    finestra.exec();
    immagine.PuntiCalibrazione = finestra.Punti();
}
