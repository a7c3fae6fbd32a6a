#include <QtCore/QFileInfo>
#include <QtWidgets/QCheckBox>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QDialogButtonBox>
#include <QtWidgets/QLabel>
#include <QtWidgets/QSpinBox>
#include <QtWidgets/QTabBar>
#include <QtWidgets/QToolButton>
#include <QtWidgets/QVBoxLayout>

#include "cad/editor/editor.h"
#include "cad/editor/view_commands.h"
#include "forms/file_dialog.h"
#include "forms/icons_widget.h"
#include "forms/message_dialog.h"
#include "forms/settings_dialog.h"
#include "output/images/image_dialogs.h"
#include "output/images/image_drawing.h"
#include "output/images/image_list.h"
#include "output/images/image_set.h"
#include "output/images/picture_view_widget.h"
#include "platform/text.h"
#include "platform/values.h"

// The images under the drawing: where they lie and how they look. What the user enters is seen in the drawing
// as soon as its field is left.

namespace {

struct LivelloTrasparenza {
    const char* Nome;
    int Valore;
};
constexpr LivelloTrasparenza LivelliTrasparenza[] = {
    {TESTO("Opaca"), 0},        {TESTO("Bassa"), 42}, {TESTO("Medio-bassa"), 84}, {TESTO("Media"), 127},
    {TESTO("Medio-alta"), 171}, {TESTO("Alta"), 213}, {TESTO("Trasparente"), 255}};

QString NomeTrasparenza(int valore) {
    for (const LivelloTrasparenza& livello : LivelliTrasparenza)
        if (livello.Valore == valore) return Traduci(livello.Nome);
    return QString::number(valore);
}

int ValoreTrasparenza(const QString& testo) {
    for (const LivelloTrasparenza& livello : LivelliTrasparenza)
        if (Traduci(livello.Nome).compare(testo.trimmed(), Qt::CaseInsensitive) == 0) return livello.Valore;
    return std::clamp(ValoreIntero(testo), 0, 255);
}

QString ScegliImmagine(Editor& editor, QWidget* genitore, const QString& titolo) {
    auto* anteprima = new VistaImmagine(nullptr, nullptr);
    anteprima->setMinimumWidth(280);
    const ListaImmaginiRaster& immagini = ImmaginiDi(editor);
    return ScegliFileDaAprire(
        genitore, titolo,
        Traduci("Tutti i formati supportati") +
            " (*.bmp *.gif *.jpg *.jpeg *.pcx *.png *.tif *.tiff);;BMP (*.bmp);;GIF (*.gif);;JPEG (*.jpg "
            "*.jpeg);;PCX (*.pcx);;PNG (*.png);;TIF (*.tif *.tiff)",
        immagini.empty() ? editor.CartellaDelDisegno() : QFileInfo(immagini.back().NomeFile).path(),
        {anteprima, [=](const QString& file) { anteprima->Mostra(FonteImmagine::Apri(file, 0, nullptr)); }});
}

template <class F>
void Modifica(Editor& editor, F modifica) {
    ListaImmaginiRaster immagini = ImmaginiDi(editor);
    modifica(immagini);
    CambiaImmagini(editor, std::move(immagini));
}

bool AggiungiImmagine(Editor& editor, QWidget* genitore) {
    if (ImmaginiDi(editor).size() >= MassimoImmagini) return false;
    InfoImmagini nuova;
    nuova.NomeFile = ScegliImmagine(editor, genitore, Traduci("Inserisci Immagine"));
    if (nuova.NomeFile.isEmpty()) return false;
    nuova.Immagine = CaricaImmagine(nuova.NomeFile, editor.voce);
    if (!nuova.Immagine) return false;
    const auto millimetri = [](double v) { return std::round(v * 1000) / 1000; };
    nuova.Origine = {millimetri(editor.vista.OrigineEst), millimetri(editor.vista.OrigineNord)};
    Modifica(editor, [&](ListaImmaginiRaster& immagini) { immagini.push_back(nuova); });
    return true;
}

// The last set, or one named like the drawing.
QString NomeMosaico(Editor& editor) {
    const QString ultimo = MosaicoDi(editor).File;
    if (!ultimo.isEmpty() || editor.FileDisegno.isEmpty()) return ultimo;
    const QFileInfo disegno(editor.FileDisegno);
    return disegno.path() + '/' + disegno.completeBaseName() + ".Mos";
}

bool SalvaMosaico(Editor& editor, QWidget* genitore) {
    const QString file = ScegliFileDaSalvare(genitore, Traduci("Salva file multiimmagine"),
                                             Traduci("File Mosaico") + " (*.Mos)", NomeMosaico(editor));
    if (file.isEmpty() || !SalvaFileMosaico(file, ImmaginiDi(editor), editor.voce)) return false;
    MosaicoDi(editor) = {file, ImmaginiDi(editor)};
    return true;
}

class TFPropImm : public FinestraImpostazioni {
 public:
    // The same one for the whole run: it remembers where the user was.
    static TFPropImm& Di(Editor& editor, QWidget* genitore) {
        auto* aperta = genitore->findChild<QDialog*>("TFPropImm");
        return aperta ? static_cast<TFPropImm&>(*aperta) : *new TFPropImm(editor, genitore);
    }

    void Apri(int scheda) {
        auto* angoli = Campo<QComboBox>(Angolo);
        angoli->clear();
        for (int k = 0; k < 8; ++k)
            angoli->addItem(TestoReale(ConvertiAngolo(1, PiGreco / 2 - k * PiGreco / 4, Unita()),
                                       Editor_.impostazioni.DecimaliCoordinate));
        AggiornaSchede(scheda);
        exec();
        Anteprima->Mostra(nullptr);
    }

    int SchedaOk = 0;  // where it was closed with Ok

 private:
    TFPropImm(Editor& editor, QWidget* genitore)
        : FinestraImpostazioni(genitore, Traduci("Proprietà immagine")),
          Editor_(editor),
          Schede(new QTabBar(this)),
          Titolo(new QLabel(this)),
          Parti(new QWidget(this)),
          Anteprima(new VistaImmagine(nullptr, Parti)),
          Misure(new QLabel(Parti)) {
        setObjectName("TFPropImm");
        Schede->setAccessibleName(Traduci("Immagini"));
        Schede->setExpanding(false);
        Titolo->setStyleSheet("font-weight: bold;");
        Titolo->setSizePolicy(QSizePolicy::Ignored, QSizePolicy::Preferred);
        Campi->addRow(Schede);
        Campi->addRow(Titolo);
        Campi->addRow(Parti);

        auto* parti = new QHBoxLayout(Parti);
        parti->setContentsMargins({});
        parti->addLayout(ColonnaAnteprima(), 1);
        auto* destra = new QVBoxLayout;
        parti->addLayout(destra);
        Campi = new QFormLayout;
        destra->addLayout(Campi);
        destra->addWidget(Misure);
        destra->addStretch();
        AggiungiCampi();
        CompletaPulsanti();

        // An image whose data were refused stays until they are right.
        connect(Schede, &QTabBar::currentChanged, this, [this](int scelta) {
            if (scelta == Scheda) return;
            if (!Tieni()) return Schede->setCurrentIndex(Scheda);
            Scheda = scelta;
            Mostra();
        });
        Anteprima->Illeggibile = [this] { Titolo->setText(Traduci("Immagine non impostata")); };
    }

    QLayout* ColonnaAnteprima() {
        auto* colonna = new QVBoxLayout;
        Anteprima->setMinimumSize(340, 320);
        colonna->addWidget(Anteprima, 1);
        auto* comandi = new QHBoxLayout;
        colonna->addLayout(comandi);
        ConImmagine += Comando(comandi, "image-view", TESTO("Visione dettagliata dell'immagine originale"),
                               [this] { MostraImmagineOriginale(Corrente, this); });
        Comando(comandi, "image-replace", TESTO("Cambia immagine"), [this] { CambiaImmagine(); });
        ConImmagine += Comando(comandi, "calibrate-points", TESTO("Calibrazione raster con n punti"),
                               [this] { Calibra(CalibraNPunti); });
        ConImmagine += Comando(comandi, "calibrate-parameters", TESTO("Calibrazione raster con parametri"),
                               [this] { Calibra(CalibraTrePunti); });
        comandi->addStretch();
        Comando(comandi, "delete", TESTO("Elimina l'immagine"), [this] { Elimina(); });
        return colonna;
    }

    void CompletaPulsanti() {
        // What was entered is in the drawing already.
        for (QAbstractButton* pulsante : Pulsanti->buttons())
            if (Pulsanti->buttonRole(pulsante) == QDialogButtonBox::RejectRole) delete pulsante;
        Inserisci = PulsanteSotto(TESTO("Inserisci"), TESTO("Aggiunge una nuova immagine"), [this] {
            if (AggiungiImmagine(Editor_, this)) AggiornaSchede(INT_MAX);
        });
        PulsanteSotto(TESTO("Salva"), TESTO("Salvataggio di un file multiimmagine completo"), [this] {
            if (SalvaMosaico(Editor_, this)) Intitola();
        });
        PulsanteSotto(TESTO("Apri"), TESTO("Apertura di un file multiimmagine completo"),
                      [this] { ApriMosaico(); });
        PulsanteSotto(TESTO("Elimina tutto"), TESTO("Elimina tutti i dati delle immagini"),
                      [this] { Azzera(); });
    }

    void AggiungiCampi() {
        const auto errore = [](const char* testo) { return Avvisi{testo, testo}; };
        const Proposte fattori{"0.01", "0.1", "0.2", "0.5", "1", "2", "5", "10", "100"};
        Proposte livelli{};
        for (const LivelloTrasparenza& livello : LivelliTrasparenza) livelli.Testi += livello.Nome;
        Scelte modi{}, sfondi{};
        for (const ModoMescola& modo : ModiSovrapposizione) modi.Testi += modo.Nome;
        for (const SfondoImmagine& sfondo : SfondiImmagine) sfondi.Testi += sfondo.Nome;
        Aggiungi(
            {{Corrente.Congelata, "", "", TESTO("Congela")},
             {Corrente.Origine.Est, "", "", TESTO("Coord. origine: Est="),
              errore(TESTO("Attenzione: coordinata origine Est non corretta"))},
             {Corrente.Origine.Nord, "", "", TESTO("Coord. origine: Nord="),
              errore(TESTO("Attenzione: coordinata origine Nord non corretta"))},
             {Corrente.MoltX, "", "", TESTO("Fattore moltiplicativo Est:"), SopraDi{0}, fattori,
              errore(TESTO("Attenzione: il fattore moltiplicativo Est non è corretto"))},
             {Corrente.MoltY, "", "", TESTO("Fattore moltiplicativo Nord:"), SopraDi{0}, fattori,
              errore(TESTO("Attenzione: il fattore moltiplicativo Nord non è corretto"))},
             {Angolo, "", "", TESTO("Angolo di rotazione:"), Proposte{""},  // filled when the window opens
              errore(TESTO("Attenzione: l'angolo di rotazione non è corretto"))},
             {Trasparenza, "", "", TESTO("Trasparenza:"), livelli},
             {Corrente.Sovrapposizione, "", "", TESTO("Modo inserimento:"), modi},
             {Corrente.Bordo, "", "", TESTO("Bordo:"),
              Scelte{TESTO("0 - Nessuno"), TESTO("1 - Linea"), TESTO("2 - Doppia linea")}},
             {Corrente.Sfondo, "", "", TESTO("Colore Sfondo:"), sfondi},
             {Pagina, "", "", TESTO("Pagina TIF:"), Limiti{1, 999}}});

        const auto tieni = [this] {
            if (isVisible()) Tieni();
        };
        for (const auto* campo : findChildren<QLineEdit*>())
            connect(campo, &QLineEdit::editingFinished, this, tieni);
        for (const auto* elenco : findChildren<QComboBox*>())
            connect(elenco, &QComboBox::activated, this, tieni);
        connect(Campo<QCheckBox>(Corrente.Congelata), &QCheckBox::clicked, this, tieni);
        Campo<QSpinBox>(Pagina)->setKeyboardTracking(false);
        connect(Campo<QSpinBox>(Pagina), &QSpinBox::valueChanged, this, tieni);
    }

    QWidget* Comando(QBoxLayout* dove, const char* icona, const char* spiegazione,
                     const std::function<void()>& azione) {
        QToolButton* pulsante = PulsanteIcona(dove, Icona(icona), Traduci(spiegazione), [this, azione] {
            if (Tieni()) azione();
        });
        pulsante->setIconSize({24, 24});
        return pulsante;
    }

    QPushButton* PulsanteSotto(const char* testo, const char* spiegazione,
                               const std::function<void()>& azione) {
        QPushButton* pulsante = Pulsante(Traduci(testo), [this, azione] {
            if (Tieni()) azione();
        });
        pulsante->setToolTip(Traduci(spiegazione));
        Pulsanti->addButton(pulsante, QDialogButtonBox::ActionRole);
        return pulsante;
    }

    const UnitaAngoli& Unita() const { return Editor_.disegno.Valori.Angoli; }

    // There are other images.
    void AggiornaSchede(int scheda) {
        const QSignalBlocker fermo(Schede);
        const ListaImmaginiRaster& immagini = ImmaginiDi(Editor_);
        while (Schede->count() > 0) TogliScheda(*Schede, 0);
        for (const InfoImmagini& i : immagini)
            Schede->addTab(InizialiMaiuscole(QFileInfo(i.NomeFile).completeBaseName()).replace('&', "&&"));
        Schede->setCurrentIndex(std::min(scheda, Schede->count() - 1));
        Scheda = Schede->currentIndex();
        Inserisci->setEnabled(immagini.size() < MassimoImmagini);
        Mostra();
    }

    void Mostra() {
        Parti->setVisible(Scheda >= 0);
        if (Scheda < 0) {
            Anteprima->Mostra(nullptr);
            return Titolo->setText(Traduci("NESSUNA IMMAGINE INSERITA!"));
        }
        Corrente = ImmaginiDi(Editor_)[Scheda];
        const FonteImmagine* fonte = Corrente.Immagine.get();  // a set may lack the picture
        for (QWidget* pulsante : ConImmagine) pulsante->setEnabled(fonte);
        Titolo->setText(fonte ? Corrente.NomeFile : Traduci("Immagine non impostata"));
        Titolo->setToolTip(Corrente.NomeFile);
        Angolo = ArrotondaVar(ConvertiAngolo(1, Corrente.Rotazione, Unita()), 6);
        Trasparenza = NomeTrasparenza(Corrente.Trasparenza);
        Pagina = Corrente.Pagina + 1;
        auto* pagina = Campo<QSpinBox>(Pagina);
        const QSignalBlocker fermo(pagina);
        pagina->setMaximum(fonte ? fonte->Pagine() : Pagina);
        pagina->setEnabled(fonte && fonte->Pagine() > 1);
        MostraCampi();
        const QSize misure = fonte ? fonte->Dimensioni() : QSize(0, 0);
        const auto metri = [](double valore) { return std::round(valore * 1000) / 1000; };
        Misure->setText(
            Componi(Traduci("Larghezza immagine (in pixel): %s"), {misure.width()}) + '\n' +
            Componi(Traduci("Altezza immagine (in pixel): %s"), {misure.height()}) + '\n' +
            Componi(Traduci("Larghezza entità (in metri): %s"), {metri(misure.width() * Corrente.MoltX)}) +
            '\n' +
            Componi(Traduci("Altezza entità (in metri): %s"), {metri(misure.height() * Corrente.MoltY)}));
        Anteprima->Mostra(Corrente.Immagine);
    }

    // What the fields say goes into the drawing. False: one of them was refused.
    bool Tieni() {
        if (Scheda < 0) return true;
        const double angolo = Angolo;
        if (!LeggiCampi()) return false;
        if (Angolo != angolo) Corrente.Rotazione = ConvertiAngolo(0, Angolo, Unita());
        Corrente.Trasparenza = ValoreTrasparenza(Trasparenza);
        if (Pagina != Corrente.Pagina + 1) PrendiImmagine(Corrente.NomeFile, Pagina - 1);
        Conserva();
        return true;
    }

    void Conserva() {
        if (Corrente != ImmaginiDi(Editor_)[Scheda])
            Modifica(Editor_, [&](ListaImmaginiRaster& immagini) { immagini[Scheda] = Corrente; });
        Mostra();
    }

    // Name, page and picture change together, or not at all.
    void PrendiImmagine(const QString& file, int pagina) {
        auto fonte = CaricaImmagine(file, Editor_.voce, pagina);
        if (!fonte) return;
        Corrente.NomeFile = file;
        Corrente.Pagina = pagina;
        Corrente.Immagine = std::move(fonte);
    }

    void CambiaImmagine() {
        const QString file = ScegliImmagine(Editor_, this, Traduci("Apri immagine"));
        if (file.isEmpty()) return;
        PrendiImmagine(file, 0);
        Conserva();
        AggiornaSchede(Scheda);
    }

    void Elimina() {
        if (!Conferma(TESTO("Eliminare l'immagine visualizzata?"))) return;
        Modifica(Editor_, [&](ListaImmaginiRaster& immagini) { immagini.erase(immagini.begin() + Scheda); });
        AggiornaSchede(Scheda);
        if (Scheda < 0) setWindowTitle(Traduci("Proprietà immagini"));
    }

    void Azzera() {
        setWindowTitle(Traduci("Proprietà immagini"));
        if (Scheda < 0 || !Conferma(TESTO("Togliere tutte le immagini memorizzate?"))) return;
        CambiaImmagini(Editor_, {});
        AggiornaSchede(0);
    }

    bool Conferma(const char* domanda) {
        return MostraMessaggio(this, Traduci(domanda), SiNo | IconaDomanda) == RispostaSi;
    }

    // Meanwhile the image doesn't hide the points that are clicked in the drawing.
    void Calibra(void (*calibra)(Editor&, InfoImmagini&, QWidget*)) {
        InfoImmagini calibrata = Corrente;
        Modifica(Editor_, [&](ListaImmaginiRaster& immagini) { immagini[Scheda].Congelata = true; });
        calibra(Editor_, calibrata, this);
        Corrente = calibrata;
        Conserva();
    }

    void ApriMosaico() {
        const QString file = ScegliFileDaAprire(this, Traduci("Apri file multiimmagine"),
                                                Traduci("File Mosaico") + " (*.Mos)", NomeMosaico(Editor_));
        if (file.isEmpty()) return;
        const ListaImmaginiRaster lette = CaricaFileMosaico(file, Editor_.voce);
        Modifica(Editor_, [&](ListaImmaginiRaster& immagini) {
            immagini.insert(immagini.end(), lette.begin(), lette.end());
        });
        MosaicoDi(Editor_) = {file, lette};
        AggiornaSchede(INT_MAX);
        Intitola();
    }

    void Intitola() {
        setWindowTitle(Traduci("Proprietà immagini") + " - " + MosaicoDi(Editor_).File.toUpper());
    }

    bool Applica() override {
        if (!Tieni()) return false;
        SchedaOk = std::max(0, Scheda);
        EseguiZoomTutto(Editor_);
        return true;
    }

    Editor& Editor_;
    QTabBar* const Schede;
    QLabel* const Titolo;
    QWidget* const Parti;  // only while there is an image
    VistaImmagine* const Anteprima;
    QLabel* const Misure;
    QPushButton* Inserisci;
    QList<QWidget*> ConImmagine;  // the buttons that need a picture
    int Scheda = -1;

    // What the fields show: the image, and what they show in another way.
    InfoImmagini Corrente;
    double Angolo = 0;
    QString Trasparenza;
    int Pagina = 1;
};

}  // namespace

void ApriImmagine(Editor& editor, QWidget* genitore) {
    if (AggiungiImmagine(editor, genitore)) TFPropImm::Di(editor, genitore).Apri(INT_MAX);
}

void ProprietaImmagine(Editor& editor, QWidget* genitore) {
    TFPropImm& finestra = TFPropImm::Di(editor, genitore);
    const bool esiste = finestra.SchedaOk < int(ImmaginiDi(editor).size());
    finestra.Apri(esiste ? finestra.SchedaOk : INT_MAX);
}

bool PuoiLasciareImmagini(Editor& editor, QWidget* genitore) {
    if (!ImmaginiDaSalvare(editor)) return true;
    const Risposta risposta = editor.voce.Messaggio(
        Traduci("Le immagini sotto il disegno non sono in un file multiimmagine, o sono "
                "cambiate. Salvarle?"),
        SiNoAnnulla | IconaAvviso, Traduci("Attenzione"));
    return risposta == RispostaNo || (risposta == RispostaSi && SalvaMosaico(editor, genitore));
}
