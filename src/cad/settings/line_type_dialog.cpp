#include "cad/settings/line_type_dialog.h"

#include <QtWidgets/QHBoxLayout>
#include <QtWidgets/QHeaderView>
#include <QtWidgets/QLabel>
#include <QtWidgets/QTableWidget>

#include "cad/settings/new_values.h"
#include "cad/settings/samples_widget.h"
#include "cad/settings/settings_dialogs.h"
#include "cad/tables/names.h"
#include "cad/tables/resource_files.h"
#include "forms/file_dialog.h"
#include "forms/form_dialog.h"
#include "platform/program_folders.h"
#include "platform/text.h"

// The line types of the drawing, with samples: choose, load, rename, delete. A layer's line type is chosen in
// the same window, without what changes the list.

namespace {

// The list as the dialog leaves it.
struct TipiLineaModificati {
    std::vector<InfoTipoLinea> Lista;
    std::vector<int> Prima;  // the entry of each in the list that the dialog opened with; -1: loaded since
    int Corrente = 0;        // an entry
    double Scala = 1;
    QString File;  // loaded last; empty: none
};

class TFinTipoLinea : public FinestraDati {
 public:
    // usati: the types that cannot be deleted. Empty: the list stays as it is, and "DaLayer" and "DaBlocco"
    // cannot be chosen.
    TFinTipoLinea(Editor& editor, QWidget* genitore, TipiLineaModificati& tipi, std::vector<bool> usati)
        : FinestraDati(genitore, Traduci("Tipo Linea")),
          Editor_(editor),
          Risultato(tipi),
          Tipi(tipi),
          Usati(std::move(usati)),
          RigheNascoste(Usati.empty() ? PrimoTipoLinea : 0) {
        QFont grassetto = font();
        grassetto.setBold(true);
        TipoLineaSelezionato.setFont(grassetto);
        TipoLineaSelezionato.setTextFormat(Qt::PlainText);
        auto* corrente = new QHBoxLayout;
        corrente->addWidget(new QLabel(Traduci("Corrente: "), this));
        corrente->addWidget(&TipoLineaSelezionato);
        corrente->addStretch();
        corrente->addWidget(new QLabel(Traduci("(Doppio click su una riga per cambiarlo)"), this));
        Campi->addRow(corrente);
        Campi->addRow(CreaElenco());
        if (ModificaAmmessa()) {
            E_Nome.setMaxLength(LunghezzaNomeTipoLinea);
            E_Descr.setMaxLength(LunghezzaDescrizione);
            Riga(Traduci("Nome:"), &E_Nome);
            Riga(Traduci("Descrizione:"), &E_Descr);
            Riga(Traduci("Scala:"), &E_Scala);
            E_Scala.Mostra(tipi.Scala, editor.impostazioni.DecimaliCoordinate);
            connect(&E_Nome, &QLineEdit::textEdited, this, [this](const QString& testo) {
                Tipi.Lista[*Selezionato()].Nome = testo;
                MostraRiga(*Selezionato());
            });
            connect(&E_Descr, &QLineEdit::textEdited, this, [this](const QString& testo) {
                Tipi.Lista[*Selezionato()].Descrizione = testo;
                MostraRiga(*Selezionato());
            });
        }
        RiempiElenco();
        Elenco.setFocus();
    }

 private:
    bool ModificaAmmessa() const { return RigheNascoste == 0; }

    QLayout* CreaElenco() {
        Elenco.setColumnCount(3);
        Elenco.setHorizontalHeaderLabels({Traduci("Nome"), Traduci("Aspetto"), Traduci("Descrizione")});
        Elenco.setAccessibleName(Traduci("Tipi di linea"));
        Elenco.verticalHeader()->hide();
        Elenco.setShowGrid(false);
        Elenco.setEditTriggers(QAbstractItemView::NoEditTriggers);
        Elenco.setSelectionBehavior(QAbstractItemView::SelectRows);
        Elenco.setSelectionMode(ModificaAmmessa() ? QAbstractItemView::ExtendedSelection
                                                  : QAbstractItemView::SingleSelection);
        const int lettera = fontMetrics().averageCharWidth();
        Elenco.setColumnWidth(0, 26 * lettera);
        Elenco.setColumnWidth(1, MisuraCampione.width() + 16);
        Elenco.setIconSize(MisuraCampione);
        Elenco.horizontalHeader()->setStretchLastSection(true);
        Elenco.setMinimumSize(62 * lettera + MisuraCampione.width(), 12 * fontMetrics().height() * 3 / 2);
        connect(&Elenco, &QTableWidget::itemSelectionChanged, this, [this] { SelezioneCambiata(); });
        connect(&Elenco, &QTableWidget::cellDoubleClicked, this,
                [this](int riga, int) { ImpostaCorrente(riga + RigheNascoste); });

        BT_ImpCorr = Pulsante(Traduci("Corrente"), [this] { ImpostaCorrente(*Selezionato()); });
        BT_Elimina = Pulsante(Traduci("Elimina"), [this] { Elimina(); });
        BT_Elimina->setVisible(ModificaAmmessa());
        auto* pulsanti = new QVBoxLayout;
        pulsanti->addWidget(BT_ImpCorr);
        pulsanti->addWidget(BT_Elimina);
        pulsanti->addWidget(Pulsante(Traduci("Carica..."), [this] { Carica(); }));
        pulsanti->addStretch();
        auto* riga = new QHBoxLayout;
        riga->addWidget(&Elenco, 1);
        riga->addLayout(pulsanti);
        return riga;
    }

    void RiempiElenco() {
        Elenco.setRowCount(int(Tipi.Lista.size()) - RigheNascoste);
        for (int i = RigheNascoste; i < int(Tipi.Lista.size()); ++i) {
            for (int colonna = 0; colonna < 3; ++colonna)
                Elenco.setItem(i - RigheNascoste, colonna, new QTableWidgetItem);
            MostraRiga(i);
        }
        Elenco.selectRow(Tipi.Corrente - RigheNascoste);
        SelezioneCambiata();
    }

    void MostraRiga(int i) {
        const int riga = i - RigheNascoste;
        const InfoTipoLinea& tipo = Tipi.Lista[i];
        Elenco.item(riga, 0)->setText(Traduci(tipo.Nome));
        Elenco.item(riga, 2)->setText(tipo.Descrizione);
        // "DaLayer" looks like the current layer's type; "DaBlocco" depends on each insert.
        const Disegno& disegno = Editor_.disegno;
        const InfoTipoLinea& visibile =
            i == 0 ? disegno.TipoLineaEffettivo(TipoLineaDaLayer, disegno.Valori.IndiceLayerCorrente) : tipo;
        if (i != 1)
            Elenco.item(riga, 1)->setData(Qt::DecorationRole,
                                          CampioneTipoLinea(*this, MisuraCampione, visibile));
        if (i == Tipi.Corrente) ImpostaCorrente(i);
    }

    // The entries of the selected rows, rising.
    std::vector<int> Selezionati() const {
        std::vector<int> scelti;
        for (const QModelIndex& riga : Elenco.selectionModel()->selectedRows())
            scelti.push_back(riga.row() + RigheNascoste);
        std::sort(scelti.begin(), scelti.end());
        return scelti;
    }
    std::optional<int> Selezionato() const {
        const std::vector<int> scelti = Selezionati();
        return scelti.size() == 1 ? std::optional(scelti[0]) : std::nullopt;
    }

    void SelezioneCambiata() {
        const std::optional<int> scelto = Selezionato();
        BT_ImpCorr->setEnabled(scelto.has_value());
        BT_Elimina->setEnabled(!Selezionati().empty());
        const bool modificabile = scelto && *scelto > PrimoTipoLinea;
        E_Nome.setEnabled(modificabile), E_Descr.setEnabled(modificabile);
        E_Nome.setText(scelto ? Traduci(Tipi.Lista[*scelto].Nome) : QString());
        E_Descr.setText(scelto ? Tipi.Lista[*scelto].Descrizione : QString());
    }

    void ImpostaCorrente(int i) {
        Tipi.Corrente = i;
        for (int riga = 0; riga < Elenco.rowCount(); ++riga) {
            QTableWidgetItem* nome = Elenco.item(riga, 0);
            if (!nome) continue;  // the list is being filled
            QFont carattere = font();
            carattere.setBold(riga + RigheNascoste == i);
            nome->setFont(carattere);
        }
        TipoLineaSelezionato.setText(Traduci(Tipi.Lista[i].Nome));
    }

    void Carica() {
        const QString file = ScegliFileDaAprire(
            this, Traduci("File dei tipi di linea"),
            Traduci("File di Tipolinea") + " (*.lin *.LIN);;" + Traduci("Tutti i file") + " (*)",
            CartellaTipi());
        if (file.isEmpty()) return;
        if (!CaricaTipiLinea(file, Tipi.Lista, Editor_.voce)) {
            Rifiuta(&Elenco, Traduci("Il file non contiene tipi di linea utilizzabili"));
            return;
        }
        Tipi.File = file;
        Tipi.Prima.resize(Tipi.Lista.size(), -1);
        RiempiElenco();
        Elenco.scrollToBottom();
    }

    bool Eliminabile(int i) const {
        const int prima = Tipi.Prima[i];
        return i > PrimoTipoLinea && i != Tipi.Corrente && (prima < 0 || !Usati[prima]);
    }

    void Elimina() {
        const std::vector<int> scelti = Selezionati();
        int rimasti = 0;
        for (auto i = scelti.rbegin(); i != scelti.rend(); ++i) {
            if (!Eliminabile(*i)) {
                ++rimasti;
                continue;
            }
            Tipi.Lista.erase(Tipi.Lista.begin() + *i);
            Tipi.Prima.erase(Tipi.Prima.begin() + *i);
            if (Tipi.Corrente > *i) --Tipi.Corrente;
        }
        RiempiElenco();
        if (rimasti == 0) return;
        Editor_.voce.Messaggio(
            Componi(Traduci("%d dei %d tipi di linea selezionati non sono stati eliminati.\n\n"
                            "I seguenti tipi di linea non possono essere eliminati:\n"
                            "     - tipo di linea DaLayer, DaBlocco e Continua;\n"
                            "     - tipo di linea corrente;\n"
                            "     - tipi di linea legati a Layer o oggetti."),
                    {rimasti, scelti.size()}),
            IconaInformazione, Traduci("Attenzione!"));
    }

    bool Applica() override {
        for (int i = PrimoTipoLinea + 1; ModificaAmmessa() && i < int(Tipi.Lista.size()); ++i) {
            const QString& nome = Tipi.Lista[i].Nome;
            if (!nome.trimmed().isEmpty() && CercaNome(nome, Tipi.Lista) == i) continue;
            Elenco.selectRow(i - RigheNascoste);
            return Rifiuta(&E_Nome, nome.trimmed().isEmpty()
                                        ? Traduci("Il tipo di linea deve avere un nome")
                                        : Traduci("Il nome del tipo di linea deve essere univoco"));
        }
        if (ModificaAmmessa()) {
            const std::optional<double> scala = E_Scala.Valore();
            if (!scala) return Rifiuta(&E_Scala, Traduci("Il fattore di ingrandimento non è corretto"));
            if (*scala <= 0)
                return Rifiuta(&E_Scala, Traduci("Il fattore di ingrandimento non può essere negativo"));
            Tipi.Scala = *scala;
        }
        Risultato = std::move(Tipi);
        return true;
    }

    static constexpr QSize MisuraCampione{150, 16};

    Editor& Editor_;
    TipiLineaModificati& Risultato;
    TipiLineaModificati Tipi;  // as they stand in the dialog
    const std::vector<bool> Usati;
    const int RigheNascoste;  // entries above the first row
    QLabel TipoLineaSelezionato;
    QTableWidget Elenco;
    QPushButton *BT_ImpCorr, *BT_Elimina;
    QLineEdit E_Nome, E_Descr;
    CampoNumero E_Scala;
};

TipiLineaModificati Modificabili(const std::vector<InfoTipoLinea>& lista, int corrente) {
    TipiLineaModificati tipi{lista, {}, corrente};
    for (int i = 0; i < int(lista.size()); ++i) tipi.Prima.push_back(i);
    return tipi;
}

void Applica(Editor& editor, const TipiLineaModificati& tipi) {
    Disegno& disegno = editor.disegno;
    std::vector<int> numeri(disegno.Tab().ListaTipiLinea.size(), 0);
    for (int i = 0; i < int(tipi.Lista.size()); ++i)
        if (tipi.Prima[i] >= 0) numeri[tipi.Prima[i]] = i;

    const bool rinumera =
        std::any_of(numeri.begin(), numeri.end(), [&](const int& n) { return n != &n - numeri.data(); });
    if (rinumera) editor.AnnullaComando();  // it may remember a type by its old number

    Operazione op(disegno, Comandi::ModificaTipiLinea);
    op.ModificaTabelle().ListaTipiLinea = tipi.Lista;
    if (rinumera) op.RinumeraRiferimenti(Operazione::Tabella::TipiLinea, numeri);
    op.ModificaValori().TipoLineaCorrente = TipoLineaDaIndice(tipi.Corrente, disegno.Tab());
    ImpostaValori(editor, op, [&](ValoriDisegno& v) { v.ScalaTipoLinea = tipi.Scala; });
    op.Conferma();

    if (!tipi.File.isEmpty()) {
        editor.impostazioni.FileTipiLinea = tipi.File;
        ScriviVoci(IniCad(), {{"TIPOLINEA", "Nome", tipi.File}}, editor.voce);
    }
    editor.quadro.Ridisegna();
    editor.Aggiorna();
}

}  // namespace

void ApriFinTipoLinea(Editor& editor, QWidget* genitore) {
    const Disegno& disegno = editor.disegno;
    TipiLineaModificati tipi = Modificabili(
        disegno.Tab().ListaTipiLinea, IndiceDaTipoLinea(disegno.Valori.TipoLineaCorrente, disegno.Tab()));
    tipi.Scala = disegno.Valori.ScalaTipoLinea;
    TFinTipoLinea finestra(editor, genitore, tipi, VociUsate(disegno, Operazione::Tabella::TipiLinea));
    if (finestra.exec() == QDialog::Accepted) Applica(editor, tipi);
}

std::optional<int> ScegliTipoLinea(Editor& editor, QWidget* genitore, std::vector<InfoTipoLinea>& lista,
                                   int attuale) {
    TipiLineaModificati tipi = Modificabili(lista, attuale);
    if (TFinTipoLinea(editor, genitore, tipi, {}).exec() != QDialog::Accepted) return std::nullopt;
    lista = std::move(tipi.Lista);
    return tipi.Corrente;
}
