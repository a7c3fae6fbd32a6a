#include <QtCore/QFileInfo>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QHBoxLayout>
#include <QtWidgets/QHeaderView>
#include <QtWidgets/QLabel>
#include <QtWidgets/QTableWidget>

#include "cad/editor/editor.h"
#include "cad/entities/text_layout.h"
#include "cad/settings/samples_widget.h"
#include "cad/settings/settings_dialogs.h"
#include "cad/tables/names.h"
#include "cad/tables/resource_files.h"
#include "forms/file_dialog.h"
#include "forms/form_dialog.h"
#include "platform/fonts.h"
#include "platform/program_folders.h"
#include "platform/text.h"

// The text styles: a list with samples, and a second window for the values of one.

namespace {

QString NomeFont(const InfoStile& stile, const Tabelle& tabelle) {
    const InfoFonte* fonte = FonteStile(stile, tabelle);
    return fonte ? QFileInfo(fonte->NomeFile).fileName() : stile.Famiglia;
}

class TFinNuovoModificaStile : public FinestraDati {
 public:
    // prova: has the styles and fonts. indice: the style to change, or that of a new one at the end.
    TFinNuovoModificaStile(Editor& editor, QWidget* genitore, Disegno& prova, int indice)
        : FinestraDati(genitore, indice < int(prova.Tab().ListaStiliTesto.size()) ? Traduci("Modifica stile")
                                                                                  : Traduci("Nuovo stile")),
          Editor_(editor),
          Prova(prova),
          Indice(indice),
          Stile(indice < int(prova.Tab().ListaStiliTesto.size()) ? prova.Tab().ListaStiliTesto[indice]
                                                                 : InfoStile()) {
        Nome.setText(Stile.Nome);
        Riga(Traduci("Nome:"), &Nome);

        RiempiFont(Stile);
        auto* font = new QHBoxLayout;
        font->addWidget(&Font, 1);
        font->addWidget(Pulsante(Traduci("Carica..."), [this] { Carica(); }));
        auto* etichetta = new QLabel(Traduci("Font:"), this);
        etichetta->setBuddy(&Font);
        Campi->addRow(etichetta, font);

        Altezza.Mostra(Stile.Altezza, editor.impostazioni.DecimaliCoordinate);
        Altezza.setToolTip(Traduci("0: scelta per ogni testo"));
        Riga(Traduci("Altezza:"), &Altezza);
        Larghezza.Mostra(Stile.Larghezza, editor.impostazioni.DecimaliCoordinate);
        Riga(Traduci("Fattore di larghezza:"), &Larghezza);
        Campi->addRow(&Esempio);
        connect(&Font, &QComboBox::currentIndexChanged, this, [this] { MostraEsempio(); });
        connect(&Larghezza, &QLineEdit::textChanged, this, [this] { MostraEsempio(); });
        MostraEsempio();
    }

    const InfoStile& Risultato() const { return Stile; }

 private:
    void RiempiFont(const InfoStile& scelto) {
        Font.clear();
        for (int i = 1; i <= int(Prova.Tab().ListaFonti.size()); ++i)
            Font.addItem(NomeFont({{}, i}, Prova.Tab()), i);
        if (Font.count() > 0) Font.insertSeparator(Font.count());
        QStringList famiglie = CaricaFontTrueType().ElencoFontTrueType;
        if (!famiglie.contains(scelto.Famiglia)) famiglie.prepend(scelto.Famiglia);
        Font.addItems(famiglie);
        Font.setCurrentIndex(Font.findText(NomeFont(scelto, Prova.Tab())));
    }

    // The style with the chosen font. One that stays keeps the name that the drawing's file has for it.
    InfoStile ConFont() const {
        InfoStile stile = Stile;
        stile.Font = Font.currentData().toInt();
        if (stile.Font == 0) stile.Famiglia = Font.currentText();
        if (stile.Font != Stile.Font || stile.Famiglia != Stile.Famiglia) stile.FontDelFile.clear();
        return stile;
    }

    void MostraEsempio() {
        Disegno esempio;
        Tabelle& tabelle = esempio.ModificaTabelle();
        tabelle.ListaFonti = Prova.Tab().ListaFonti;
        tabelle.ListaStiliTesto = {ConFont()};
        tabelle.ListaStiliTesto[0].Larghezza = Larghezza.Valore().value_or(1);
        Esempio.setPixmap(CampioneTesto(*this, {260, 40}, esempio, 0));
    }

    void Carica() {
        const QString file = ScegliFileDaAprire(
            this, Traduci("Carica fonte"),
            Traduci("File di font") + " (*.fnt *.FNT);;" + Traduci("Tutti i file") + " (*)", CartellaTipi());
        if (file.isEmpty()) return;
        if (CercaFonte(file, Prova.Tab()) >= 0) {
            Rifiuta(&Font, Componi(Traduci("La fonte %s è già caricata"), {file}));
        } else if (!CaricaFonte(file, Prova.ModificaTabelle().ListaFonti, Editor_.voce)) {
            Rifiuta(&Font, Componi(Traduci("Impossibile leggere il font %s"), {file}));
        } else {
            RiempiFont({{}, int(Prova.Tab().ListaFonti.size())});
        }
    }

    bool Applica() override {
        const QString scritto = Nome.text().trimmed();
        const QString nome = scritto == Stile.Nome ? scritto : scritto.toUpper();
        if (nome.isEmpty()) return Rifiuta(&Nome, Traduci("Nome non valido. Usare un altro nome"));
        const int stesso = CercaStileTesto(nome, Prova.Tab());
        if (stesso >= 0 && stesso != Indice)
            return Rifiuta(&Nome, Traduci("Questo stile esiste già. Usare un altro nome"));
        if (Font.currentIndex() < 0) return Rifiuta(&Font, Traduci("Scegliere un font"));
        const std::optional<double> altezza = Altezza.Valore(), larghezza = Larghezza.Valore();
        if (!altezza) return Rifiuta(&Altezza, Traduci("L'altezza del testo non è corretta"));
        if (*altezza < 0)
            return Rifiuta(&Altezza, Traduci("L'altezza del testo deve essere maggiore di zero"));
        if (!larghezza) return Rifiuta(&Larghezza, Traduci("Il fattore di larghezza non è corretto"));
        if (*larghezza <= 0)
            return Rifiuta(&Larghezza, Traduci("Il fattore di larghezza deve essere maggiore di zero"));
        Stile = ConFont();
        Stile.Nome = nome, Stile.Altezza = *altezza, Stile.Larghezza = *larghezza;
        return true;
    }

    Editor& Editor_;
    Disegno& Prova;
    const int Indice;
    InfoStile Stile;
    QLineEdit Nome;
    QComboBox Font;
    CampoNumero Altezza, Larghezza;
    QLabel Esempio;
};

class TFinImpostaStileFonte : public FinestraDati {
 public:
    TFinImpostaStileFonte(Editor& editor, QWidget* genitore)
        : FinestraDati(genitore, Traduci("Stile Del Testo")), Editor_(editor) {
        Prova.ModificaTabelle() = editor.disegno.Tab();
        Elenco.setColumnCount(5);
        Elenco.setHorizontalHeaderLabels({Traduci("Stile"), Traduci("Font"), Traduci("Altezza"),
                                          Traduci("Larghezza"), Traduci("Aspetto")});
        Elenco.setAccessibleName(Traduci("Stili di testo"));
        Elenco.verticalHeader()->hide();
        Elenco.setShowGrid(false);
        Elenco.setEditTriggers(QAbstractItemView::NoEditTriggers);
        Elenco.setSelectionBehavior(QAbstractItemView::SelectRows);
        Elenco.setSelectionMode(QAbstractItemView::SingleSelection);
        Elenco.setIconSize(MisuraCampione);
        Elenco.horizontalHeader()->setStretchLastSection(true);
        Elenco.verticalHeader()->setDefaultSectionSize(MisuraCampione.height() + 4);
        const int lettera = fontMetrics().averageCharWidth();
        Elenco.setColumnWidth(0, 18 * lettera);
        Elenco.setColumnWidth(1, 24 * lettera);
        Elenco.setMinimumSize(84 * lettera + MisuraCampione.width(), 9 * (MisuraCampione.height() + 4));
        connect(&Elenco, &QTableWidget::itemSelectionChanged, this, [this] {
            if (Elenco.currentRow() >= 0)
                StileCorrente.setText(
                    Componi(Traduci("Stile corrente: %s"), {Stili()[Elenco.currentRow()].Nome}));
        });
        connect(&Elenco, &QTableWidget::cellDoubleClicked, this, [this](int riga) { Modifica(riga); });
        Campi->addRow(&StileCorrente);
        Campi->addRow(&Elenco);

        auto* sotto = new QHBoxLayout;
        sotto->addWidget(Pulsante(Traduci("Aggiungi..."), [this] { Modifica(int(Stili().size())); }));
        sotto->addWidget(Pulsante(Traduci("Modifica..."), [this] { Modifica(Elenco.currentRow()); }));
        sotto->addStretch();
        CBFontPredefinito.addItems(CaricaFontTrueType().ElencoFontTrueType);
        CBFontPredefinito.setCurrentIndex(
            CBFontPredefinito.findText(editor.impostazioni.FonteTesto, Qt::MatchFixedString));
        CBFontPredefinito.setPlaceholderText(editor.impostazioni.FonteTesto);
        CBFontPredefinito.setToolTip(Traduci("Font dello stile STANDARD nei nuovi disegni"));
        auto* etichetta = new QLabel(Traduci("Font predefinito:"), this);
        etichetta->setBuddy(&CBFontPredefinito);
        sotto->addWidget(etichetta);
        sotto->addWidget(&CBFontPredefinito);
        Campi->addRow(sotto);
        RiempiElenco(editor.disegno.Valori.StileTestoCorrente);
        Elenco.setFocus();
    }

 private:
    static constexpr QSize MisuraCampione{120, 22};

    const std::vector<InfoStile>& Stili() const { return Prova.Tab().ListaStiliTesto; }

    void RiempiElenco(int scelto) {
        Elenco.setRowCount(int(Stili().size()));
        for (int riga = 0; riga < Elenco.rowCount(); ++riga) {
            const InfoStile& stile = Stili()[riga];
            const int decimali = Editor_.impostazioni.DecimaliCoordinate;
            const QString testi[] = {stile.Nome, NomeFont(stile, Prova.Tab()),
                                     TestoReale(stile.Altezza, decimali),
                                     TestoReale(stile.Larghezza, decimali)};
            for (int i = 0; i < 4; ++i) {
                Elenco.setItem(riga, i, new QTableWidgetItem(testi[i]));
                if (i >= 2) Elenco.item(riga, i)->setTextAlignment(Qt::AlignRight | Qt::AlignVCenter);
            }
            auto* aspetto = new QTableWidgetItem;
            aspetto->setData(Qt::DecorationRole, CampioneTesto(*this, MisuraCampione, Prova, riga));
            Elenco.setItem(riga, 4, aspetto);
        }
        Elenco.selectRow(scelto);
    }

    void Modifica(int indice) {
        TFinNuovoModificaStile finestra(Editor_, this, Prova, indice);
        if (finestra.exec() != Accepted) return;
        std::vector<InfoStile>& stili = Prova.ModificaTabelle().ListaStiliTesto;
        stili.resize(std::max(int(stili.size()), indice + 1));
        stili[indice] = finestra.Risultato();
        RiempiElenco(indice);
    }

    bool Applica() override {
        Operazione op(Editor_.disegno, Comandi::ModificaStiliTesto);
        Tabelle& tabelle = op.ModificaTabelle();
        tabelle.ListaStiliTesto = Stili();
        tabelle.ListaFonti = Prova.Tab().ListaFonti;
        op.ModificaValori().StileTestoCorrente = Elenco.currentRow();
        op.Conferma();
        if (const QString font = CBFontPredefinito.currentText();
            !font.isEmpty() && !StessoNome(font, Editor_.impostazioni.FonteTesto)) {
            Editor_.impostazioni.FonteTesto = font;
            ScriviVoci(IniCad(), {{"TESTO", "Default", font}}, Editor_.voce);
        }
        Editor_.Aggiorna();
        return true;
    }

    Editor& Editor_;
    Disegno Prova;  // has the styles and fonts as the dialog shows them
    QLabel StileCorrente;
    QTableWidget Elenco;
    QComboBox CBFontPredefinito;
};

}  // namespace

void ImpostaStileTesto(Editor& editor, QWidget* genitore) {
    TFinImpostaStileFonte(editor, genitore).exec();
}
