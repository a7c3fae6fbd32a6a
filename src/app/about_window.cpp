#include <QtCore/QTimer>
#include <QtGui/QPainter>
#include <QtWidgets/QApplication>
#include <QtWidgets/QDialog>
#include <QtWidgets/QPushButton>

#include "app/help_dialogs.h"
#include "cad/editor/editor.h"
#include "forms/file_dialog.h"
#include "forms/message_dialog.h"
#include "forms/text_editor_window.h"
#include "output/reports/text_window.h"
#include "platform/ini_file.h"
#include "platform/paths.h"
#include "platform/processes.h"
#include "platform/product.h"
#include "platform/program_folders.h"
#include "platform/system_facts.h"
#include "platform/text.h"

// One picture for the opening of the program and for "Informazioni": it has the shape of the drawing that it
// shows, and fades away.

namespace {

constexpr int BaseNome = 129;  // where name and version stand

class TFinPresent2 : public QDialog {
 public:
    TFinPresent2(QWidget* genitore, const QString& stato, Qt::WindowType genere)
        : QDialog(genitore, Qt::FramelessWindowHint | genere), Stato(stato) {
        setWindowTitle(stato);
        Immagine.load(CartellaProgramma() + "splash.png");
        if (Immagine.isNull()) Immagine = QPixmap(600, 298), Immagine.fill(QColor(30, 36, 44));
        setFixedSize(Immagine.size());
        setMask(Immagine.createMaskFromColor(QColor(255, 0, 255), Qt::MaskInColor));
        setWindowOpacity(0);
        Timer.callOnTimeout(this, [this] {
            setWindowOpacity(std::clamp(windowOpacity() + (Sparisce ? -0.06 : 0.06), 0., 1.));
            if (Sparisce && windowOpacity() <= 0) QDialog::accept();
            if (!Sparisce && windowOpacity() >= 1) Timer.stop();
        });
        Timer.start(25);
    }

    void Sparisci() {
        if (!std::exchange(Sparisce, true)) Timer.start(25);
    }

 private:
    void mousePressEvent(QMouseEvent*) override { Sparisci(); }
    void accept() override { Sparisci(); }
    void reject() override { Sparisci(); }

    void paintEvent(QPaintEvent*) override {
        QPainter pittore(this);
        pittore.drawPixmap(0, 0, Immagine);
        QFont carattere = font();
        carattere.setPixelSize(35);
        carattere.setBold(true);
        pittore.setFont(carattere);
        pittore.setPen(Qt::white);
        const QString nome = NomeProdotto;
        pittore.drawText(24, BaseNome - 12, nome);
        const int dopo = 24 + pittore.fontMetrics().horizontalAdvance(nome) + 8;
        carattere.setPixelSize(20);
        carattere.setBold(false);
        pittore.setFont(carattere);
        pittore.setPen(QColor(255, 130, 110));
        pittore.drawText(dopo, BaseNome - 12,
                         VersioneProgramma() + " (" + QString::number(NumeroBuild) + ')');
        carattere.setPixelSize(13);
        carattere.setItalic(true);
        pittore.setFont(carattere);
        pittore.setPen(QColor(220, 224, 230));
        pittore.drawText(24, 40, Stato);
    }

    const QString Stato;
    QPixmap Immagine;
    QTimer Timer;
    bool Sparisce = false;
};

}  // namespace

std::unique_ptr<QWidget> MostraPresentazione() {
    auto presentazione =
        std::make_unique<TFinPresent2>(nullptr, Traduci("Caricamento...."), Qt::SplashScreen);
    presentazione->setWindowFlag(Qt::WindowStaysOnTopHint);
    presentazione->setAttribute(Qt::WA_ShowWithoutActivating);
    presentazione->setWindowOpacity(1);
    presentazione->show();
    QApplication::processEvents();
    return presentazione;
}

void MostraInformazioni(Editor& editor, QWidget* genitore) {
    TFinPresent2 finestra(genitore, Traduci("Progettazione di strade e movimenti di terra"), Qt::Dialog);
    finestra.setWindowTitle(Traduci("Informazioni"));
    const auto pulsante = [&](const char* testo, int x, void (*azione)(Editor&, QWidget*)) {
        auto* nuovo = new QPushButton(Traduci(testo), &finestra);
        nuovo->setAutoDefault(false);
        nuovo->move(x, finestra.height() - 44);
        QObject::connect(nuovo, &QPushButton::clicked, &finestra,
                         [&editor, &finestra, azione] { azione(editor, &finestra); });
    };
    pulsante(TESTO("System info"), 24, MostraInfoSistema);
    pulsante(TESTO("Visita sito web"), 150, VisitaSito);
    auto* chiudi = new QPushButton(Traduci("Chiudi"), &finestra);
    chiudi->move(finestra.width() - chiudi->sizeHint().width() - 24, finestra.height() - 44);
    QObject::connect(chiudi, &QPushButton::clicked, &finestra, &QDialog::reject);
    chiudi->setFocus();
    finestra.exec();
}

void MostraInfoSistema(Editor&, QWidget* genitore) {
    const QString ini = CartellaProgramma() + "Trelvo.INI";
    const Prodotto prodotto{NomeProdotto, ValoreReale(VersioneProgramma()), QString::number(NumeroBuild)};
    MostraTesto(genitore, Traduci("Informazioni sul sistema"), InfoSistema(prodotto, ini),
                {.Massimizzata = true});
}

// The address belongs to the installation.
void VisitaSito(Editor&, QWidget* genitore) {
    const QString indirizzo = FileIni(CartellaProgramma() + "Trelvo.INI").Testo("General", "Sito");
    if (indirizzo.isEmpty())
        return (void)MostraMessaggio(
            genitore, Traduci("L'indirizzo del sito va scritto in Trelvo.INI, [General] Sito."),
            IconaInformazione);
    if (!ApriConSistema(indirizzo))
        MostraMessaggio(genitore,
                        Componi(Traduci("Impossibile accedere al sito di %s!\nCollegarsi manualmente a %s!"),
                                {NomeProdotto, indirizzo}),
                        IconaAvviso);
}

void EditaNuovoFile(Editor&, QWidget* genitore) {
    EditaFile(genitore, {});
}

void EditaFileEsistente(Editor&, QWidget* genitore) {
    const QString file =
        ScegliFileDaAprire(genitore, Traduci("Edita file"), Traduci("Tutti i file") + " (*)");
    if (!file.isEmpty()) EditaFile(genitore, file);
}
