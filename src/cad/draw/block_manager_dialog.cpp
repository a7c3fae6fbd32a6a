#include <QtCore/QFileInfo>
#include <QtGui/QKeyEvent>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QDialog>
#include <QtWidgets/QFormLayout>
#include <QtWidgets/QGroupBox>
#include <QtWidgets/QHeaderView>
#include <QtWidgets/QLabel>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QListWidget>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QSlider>
#include <QtWidgets/QTabWidget>
#include <QtWidgets/QTableWidget>
#include <QtWidgets/QVBoxLayout>

#include "cad/aids/user_coordinates.h"
#include "cad/draw/block_preview_widget.h"
#include "cad/draw/blocks.h"
#include "cad/draw/draw_commands.h"
#include "cad/draw/entity_listing.h"
#include "cad/files/drawing_files.h"
#include "forms/file_dialog.h"
#include "forms/form_dialog.h"
#include "forms/text_editor_window.h"
#include "platform/decimal_comma.h"
#include "platform/numbers.h"
#include "platform/paths.h"
#include "platform/text.h"

// The blocks of the drawing: load, rename, delete, insert, look at them. The window stays open beside the
// drawing and keeps its values when it is closed.

namespace {

constexpr const char* NomeFinestra = "TFBlocchi";

class TFBlocchi : public QDialog {
 public:
    TFBlocchi(Editor& editor, QWidget* genitore)
        : QDialog(genitore), Editor_(editor), Disegno_(editor.disegno), Anteprima(editor) {
        setObjectName(NomeFinestra);
        setWindowTitle(Traduci("Gestione blocchi"));
        BoxBlocchi.setAccessibleName(Traduci("Blocchi"));
        BoxBlocchi.setMaximumWidth(180);
        connect(&BoxBlocchi, &QListWidget::currentRowChanged, this, [this] { MostraBlocco(); });

        Pagine.addTab(PaginaGestione(), Traduci("Gestione"));
        Pagine.addTab(PaginaInserisci(), Traduci("Inserisci"));
        Pagine.addTab(PaginaVisualizza(), Traduci("Visualizza"));
        connect(&Pagine, &QTabWidget::currentChanged, this, [this] { TBzoom.setValue(50); });

        auto* centro = new QHBoxLayout;
        centro->addWidget(&BoxBlocchi);
        centro->addWidget(&Pagine, 1);
        FileEnt = Pulsante(TESTO("Edit blocchi"), [this] { MostraElenco(true); });
        EditaEnt = Pulsante(TESTO("Edit entità"), [this] { MostraElenco(false); });
        FileEnt->hide(), EditaEnt->hide();
        auto* sotto = new QHBoxLayout;
        sotto->addWidget(FileEnt);
        sotto->addWidget(EditaEnt);
        sotto->addStretch();
        sotto->addWidget(Pulsante(TESTO("Ok"), [this] { close(); }));
        auto* disposizione = new QVBoxLayout(this);
        disposizione->addLayout(centro);
        disposizione->addLayout(sotto);
        BoxBlocchi.setFocus();
    }

    void Apri(int pagina) {
        RiempiElencoBlocchi();
        Pagine.setCurrentIndex(pagina);
        show();
        activateWindow();
    }

 private:
    template <class F>
    QPushButton* Pulsante(const char* testo, F azione) {
        auto* pulsante = new QPushButton(Traduci(testo), this);
        pulsante->setAutoDefault(false);
        connect(pulsante, &QPushButton::clicked, this, azione);
        return pulsante;
    }

    QWidget* PaginaGestione() {
        auto* carica = new QGroupBox(Traduci("Carica blocco da file"));
        auto* righeCarica = new QFormLayout(carica);
        auto* file = new QHBoxLayout;
        file->addWidget(&FileBlk);
        auto* sfoglia = Pulsante("...", [this] { SfogliaFile(); });
        sfoglia->setToolTip(Traduci("Sfoglia - Ricerca del file"));
        file->addWidget(sfoglia);
        auto* etichetta = new QLabel(Traduci("File DXF da trasformare in blocco:"));
        etichetta->setBuddy(&FileBlk);
        righeCarica->addRow(etichetta, file);
        NomeBlk.setText(Traduci("Blocco"));
        righeCarica->addRow(Traduci("Assegnare un nome al nuovo blocco da caricare:"), &NomeBlk);
        righeCarica->addRow(Pulsante(TESTO("Carica"), [this] { Carica(); }));
        righeCarica->setRowWrapPolicy(QFormLayout::WrapAllRows);

        auto* rinomina = new QGroupBox(Traduci("Cambia nome\\descrizione"));
        auto* righeRinomina = new QFormLayout(rinomina);
        righeRinomina->addRow(Traduci("Nome blocco:"), &RinominaBlk);
        righeRinomina->addRow(Traduci("Descrizione:"), &BlDesc);
        righeRinomina->addRow(Pulsante(TESTO("Aggiorna"), [this] { Rinomina(); }));

        auto* cancella = new QGroupBox(Traduci("Cancella"));
        auto* righeCancella = new QFormLayout(cancella);
        righeCancella->addRow(Traduci("Elimina il blocco selezionato"),
                              Pulsante(TESTO("Elimina"), [this] { Elimina(); }));
        righeCancella->addRow(Traduci("Elimina tutti i blocchi non utilizzati"),
                              Pulsante(TESTO("Elimina tutto"), [this] { EliminaTutto(); }));

        return Pagina({carica, rinomina, cancella});
    }

    QWidget* PaginaInserisci() {
        const auto riga = [](QFormLayout* righe, const QString& nome, QComboBox& campo, QStringList voci,
                             const char* valore) {
            RendiLibero(campo);
            campo.addItems(voci);
            campo.setCurrentText(valore);
            righe->addRow(nome, &campo);
        };
        auto* punto = new QGroupBox(Traduci("Punto di inserimento blocco"));
        auto* righePunto = new QFormLayout(punto);
        riga(righePunto, Traduci("Coordinata est blocco:"), PIE, {"0"}, "0");
        riga(righePunto, Traduci("Coordinata nord blocco:"), PIN, {"0"}, "0");
        riga(righePunto, Traduci("Coordinata quota blocco:"), PIQ, {"0"}, "0");

        auto* scala = new QGroupBox(Traduci("Scala e rotazione blocco"));
        auto* righeScala = new QFormLayout(scala);
        const QStringList scale{"0.5", "1", "2", "10"};
        riga(righeScala, Traduci("Fattore scala X (est):"), FSX, scale, "1");
        riga(righeScala, Traduci("Fattore scala Y (nord):"), FSY, scale, "1");
        riga(righeScala, Traduci("Fattore scala Z (quota):"), FSZ, scale, "1");
        riga(righeScala, Traduci("Angolo di rotazione: "), AROT,
             {"0", "100", "200", "300", "90", "180", "270"}, "0");

        GBAttributi.setTitle(Traduci("Attributi"));
        SGAttributi.setColumnCount(2);
        SGAttributi.setHorizontalHeaderLabels({Traduci("ATTRIBUTO"), Traduci("VALORE")});
        SGAttributi.horizontalHeader()->setStretchLastSection(true);
        SGAttributi.verticalHeader()->hide();
        SGAttributi.setAccessibleName(Traduci("Attributi"));
        (new QVBoxLayout(&GBAttributi))->addWidget(&SGAttributi);

        auto* pulsanti = new QWidget;
        auto* fila = new QHBoxLayout(pulsanti);
        fila->setContentsMargins({});
        fila->addWidget(Pulsante(TESTO("Inserisci graficamente"), [this] { InsGraf(); }));
        fila->addWidget(Pulsante(TESTO("Inserisci manualmente"), [this] { Inserisci(); }));
        return Pagina({punto, scala, &GBAttributi, pulsanti});
    }

    QWidget* PaginaVisualizza() {
        TBzoom.setOrientation(Qt::Horizontal);
        TBzoom.setRange(0, 100);
        TBzoom.setValue(50);
        TBzoom.setAccessibleName(Traduci("Zoom"));
        connect(&TBzoom, &QSlider::valueChanged, this, [this] { MostraAnteprima(); });
        auto* pagina = Pagina({&TBzoom, &PanDatiBl, &PanelloAnteprima});
        static_cast<QVBoxLayout*>(pagina->layout())->insertWidget(0, &Anteprima, 1);
        return pagina;
    }

    static QWidget* Pagina(std::initializer_list<QWidget*> parti) {
        auto* pagina = new QWidget;
        auto* colonna = new QVBoxLayout(pagina);
        for (QWidget* parte : parti) colonna->addWidget(parte);
        colonna->addStretch();
        return pagina;
    }

    // Undo, or another drawing, may have changed the blocks meanwhile.
    bool event(QEvent* evento) override {
        if (evento->type() == QEvent::WindowActivate) RiempiElencoBlocchi();
        return QDialog::event(evento);
    }
    void keyPressEvent(QKeyEvent* evento) override {
        if (evento->key() != Qt::Key_F10) return QDialog::keyPressEvent(evento);
        FileEnt->setVisible(FileEnt->isHidden());
        EditaEnt->setVisible(EditaEnt->isHidden());
    }

    void RiempiElencoBlocchi() {
        QStringList nomi, mostrati;
        for (const InfoBlocco& blocco : Disegno_.ListaBlocchi()) nomi += blocco.Nome;
        for (int i = 0; i < BoxBlocchi.count(); ++i) mostrati += BoxBlocchi.item(i)->text();
        if (nomi == mostrati) return;
        const int scelto = BoxBlocchi.currentRow();
        const QSignalBlocker fermo(BoxBlocchi);  // for a moment it has no block
        BoxBlocchi.clear();
        BoxBlocchi.addItems(nomi);
        BoxBlocchi.setCurrentRow(std::clamp(scelto, 0, std::max(0, int(nomi.size()) - 1)));
        MostraBlocco();
    }

    const InfoBlocco* Scelto() const {
        return BoxBlocchi.currentItem() ? Disegno_.CercaBlocco(BoxBlocchi.currentItem()->text()) : nullptr;
    }

    void MostraBlocco() {
        const InfoBlocco* blocco = Scelto();
        RinominaBlk.setText(blocco ? blocco->Nome : QString());
        if (const QString nome = RinominaBlk.text(); std::exchange(Mostrato, nome) != nome) {
            for (QComboBox* scala : {&FSX, &FSY, &FSZ}) scala->setCurrentText("1");
            AROT.setCurrentText("0");
        }
        BlDesc.setText(blocco ? blocco->Descrizione : QString());
        SGAttributi.setRowCount(0);
        if (blocco) {
            for (const InfoEntita& e : blocco->Entita) {
                if (!EAttributoVariabile(e)) continue;
                const int riga = SGAttributi.rowCount();
                SGAttributi.insertRow(riga);
                const QString& richiesta = e.Parti().Richiesta;
                auto* nome = new QTableWidgetItem(richiesta.isEmpty() ? e.Parti().Etichetta : richiesta);
                nome->setFlags(Qt::ItemIsEnabled);
                SGAttributi.setItem(riga, 0, nome);
                SGAttributi.setItem(riga, 1, new QTableWidgetItem(e.Testo()));
            }
        }
        GBAttributi.setVisible(SGAttributi.rowCount() > 0);
        MostraAnteprima();
    }

    void MostraAnteprima() {
        const InfoBlocco* blocco = Scelto();
        setWindowTitle(Traduci("Gestione blocchi") + (blocco ? " - " + blocco->Nome : QString()));
        Anteprima.Mostra(blocco ? blocco->Nome : QString(), TBzoom.value() / 50.);
        PanelloAnteprima.setText(blocco ? blocco->Descrizione : QString());
        const Riquadro r = Anteprima.Misura();
        const auto numero = [](double v) { return TestoReale(v, 2); };
        PanDatiBl.setText(r.Vuoto() ? QString()
                                    : Componi(Traduci("Entità: %s - Min(E,N): (%s,%s) - Max(E,N):(%s,%s)"),
                                              {blocco->Entita.size(), numero(r.MinEst), numero(r.MinNord),
                                               numero(r.MaxEst), numero(r.MaxNord)}));
    }

    void Avvisa(const QString& testo) { Editor_.voce.Messaggio(testo, IconaAvviso); }

    void SfogliaFile() {
        const QString file = ScegliFileDaAprire(
            this, Traduci("Apri"), Traduci("File DXF (*.dxf *.DXF);;Tutti i file (*)"), FileBlk.text());
        if (file.isEmpty()) return;
        FileBlk.setText(file);
        NomeBlk.setText(QFileInfo(file).completeBaseName());
    }

    // Empty, with a message, when no new block can have it.
    QString NomeNuovo(const QLineEdit& campo) {
        const QString nome = campo.text().trimmed().toUpper();
        if (nome.isEmpty()) {
            Avvisa(Traduci("Attenzione! Il blocco deve avere un nome"));
        } else if (Disegno_.CercaBlocco(nome)) {
            Avvisa(Componi(Traduci("Attenzione! Il blocco è già stato definito: %s"), {nome}));
            return {};
        }
        return nome;
    }

    void Carica() {
        const QString nome = NomeNuovo(NomeBlk);
        if (nome.isEmpty()) return;
        if (!QFileInfo(PercorsoReale(FileBlk.text())).isFile())
            return Avvisa(Componi(Traduci("Attenzione! File non trovato : %s"), {FileBlk.text()}));
        if (!CaricaBlocco(Editor_, FileBlk.text(), nome)) return;
        RiempiElencoBlocchi();
        BoxBlocchi.setCurrentRow(BoxBlocchi.count() - 1);
    }

    void Rinomina() {
        const InfoBlocco* blocco = Scelto();
        if (!blocco) return Avvisa(Traduci("Attenzione! Nessun blocco selezionato per la rinomina"));
        const QString vecchio = blocco->Nome;
        const bool stesso = RinominaBlk.text().trimmed().toUpper() == vecchio;
        const QString nuovo = stesso ? vecchio : NomeNuovo(RinominaBlk);
        if (nuovo.isEmpty()) return;
        RinominaBlocco(Disegno_, vecchio, nuovo, BlDesc.text());
        Mostrato = nuovo;  // the same block: its scale and rotation stay
        Aggiorna();
    }

    void Elimina() {
        const InfoBlocco* blocco = Scelto();
        if (!blocco) return Avvisa(Traduci("Attenzione! Nessun blocco selezionato da eliminare"));
        if (BloccoUsato(Disegno_, blocco->Nome))
            return Avvisa(Traduci("Il blocco è usato nel disegno corrente. ") + '\n' +
                          Traduci("Impossibile eliminarlo finché è utilizzato. "));
        EliminaBlocchi(Disegno_, {blocco->Nome});
        Aggiorna();
    }

    void EliminaTutto() {
        QStringList inutili;
        for (const InfoBlocco& blocco : Disegno_.ListaBlocchi())
            if (!BloccoUsato(Disegno_, blocco.Nome)) inutili += blocco.Nome;
        EliminaBlocchi(Disegno_, inutili);
        Aggiorna();
    }

    void Aggiorna() {
        RiempiElencoBlocchi();
        MostraBlocco();
        Editor_.Aggiorna();
    }

    std::optional<double> Valore(QComboBox& campo) {
        const std::optional<double> valore = LeggiDecimale(campo.currentText());
        if (valore) return valore;
        Avvisa(Componi(Traduci("%s non è un numero"), {campo.currentText()}));
        campo.setFocus();
        campo.lineEdit()->selectAll();
        return std::nullopt;
    }

    // Scale, rotation and attributes as they stand in the window.
    std::optional<ModelloInserimento> Modello() {
        const InfoBlocco* blocco = Scelto();
        if (!blocco) {
            Avvisa(Traduci("Attenzione! Nessun blocco selezionato"));
            return std::nullopt;
        }
        ModelloInserimento modello{blocco->Nome};
        const auto x = Valore(FSX), y = x ? Valore(FSY) : x, z = y ? Valore(FSZ) : y,
                   a = z ? Valore(AROT) : z;
        if (!a) return std::nullopt;
        if (*x == 0 || *y == 0) {
            Avvisa(Traduci("I fattori di scala devono essere diversi da zero"));
            return std::nullopt;
        }
        const SistemaUcs ucs(Editor_.impostazioni);
        modello.Scala = {ucs.ConvertiLunghezzaEstUcs(SistemaUcs::AMondo, *x),
                         ucs.ConvertiLunghezzaNordUcs(SistemaUcs::AMondo, *y), *z};
        const UnitaAngoli& angoli = Disegno_.Valori.Angoli;
        modello.Rotazione = ucs.ConvertiAngoloUcs(
            SistemaUcs::AMondo, ConvertiAngolo(0, *a, angoli) - ConvertiAngolo(0, 0, angoli));
        for (int riga = 0; riga < SGAttributi.rowCount(); ++riga)
            modello.Attributi += SGAttributi.item(riga, 1)->text();
        return modello;
    }

    void Inserisci() {
        const std::optional<ModelloInserimento> modello = Modello();
        if (!modello) return;
        const auto e = Valore(PIE), n = e ? Valore(PIN) : e, q = n ? Valore(PIQ) : n;
        if (!q) return;
        const SistemaUcs ucs(Editor_.impostazioni);
        InserisciBlocco(Editor_, *modello, ucs.ConvertiPuntoUcs(SistemaUcs::AMondo, {*e, *n, *q}));
    }

    void InsGraf() {
        const std::optional<ModelloInserimento> modello = Modello();
        if (!modello) return;
        close();
        AvviaInserimento(Editor_, *modello);
    }

    void MostraElenco(bool deiBlocchi) {
        const QString file = ScriviElencoEntita(Disegno_, deiBlocchi);
        if (!file.isEmpty()) EditaFile(this, file);
    }

    Editor& Editor_;
    Disegno& Disegno_;
    QListWidget BoxBlocchi;
    QTabWidget Pagine;
    QString Mostrato;  // the block for which scale and rotation are typed
    QLineEdit FileBlk, NomeBlk, RinominaBlk, BlDesc;
    QComboBox PIE, PIN, PIQ, FSX, FSY, FSZ, AROT;
    QGroupBox GBAttributi;
    QTableWidget SGAttributi;
    AnteprimaBlocco Anteprima;
    QSlider TBzoom;
    QLabel PanDatiBl, PanelloAnteprima;
    QPushButton *FileEnt, *EditaEnt;
};

void ApriFBlocchi(Editor& editor, QWidget* genitore, int pagina) {
    auto* finestra = genitore ? genitore->findChild<QDialog*>(NomeFinestra) : nullptr;
    if (!finestra) finestra = new TFBlocchi(editor, genitore);
    static_cast<TFBlocchi*>(finestra)->Apri(pagina);
}

}  // namespace

void ApriFBlocchiInserisci(Editor& editor, QWidget* genitore) {
    ApriFBlocchi(editor, genitore, 1);
}

void ApriFBlocchiGestione(Editor& editor, QWidget* genitore) {
    ApriFBlocchi(editor, genitore, 0);
}
