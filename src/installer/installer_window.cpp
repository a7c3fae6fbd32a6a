#include "installer/installer_window.h"

#include <QtGui/QPainter>
#include <QtWidgets/QApplication>
#include <QtWidgets/QLabel>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QRadioButton>
#include <QtWidgets/QVBoxLayout>

#include "forms/icons_widget.h"
#include "forms/message_dialog.h"
#include "platform/paths.h"
#include "platform/translate.h"

namespace {

// The road of the program's opening picture, climbing beside the pages.
class Immagine : public QWidget {
 public:
    Immagine() : Strada(CartellaProgramma() + "splash.png") { setFixedWidth(170); }

 private:
    void paintEvent(QPaintEvent*) override {
        constexpr QRectF Parte(400, 0, 180, 298);
        QPainter pittore(this);
        pittore.setRenderHint(QPainter::SmoothPixmapTransform);
        const double scala = std::max(width() / Parte.width(), height() / Parte.height());
        const QSizeF vista = QSizeF(size()) / scala;
        pittore.drawPixmap(rect(), Strada,
                           QRectF(Parte.right() - vista.width(), Parte.top(), vista.width(), vista.height()));
    }

    const QPixmap Strada;
};

class Iniziale : public PaginaInstallatore {
 public:
    explicit Iniziale(const std::vector<LibreriaSupporto>& librerie) {
        auto* righe = new QVBoxLayout(this);
        QFont grande = font();
        grande.setPointSizeF(grande.pointSizeF() * 2.4);
        grande.setBold(true);
        Nome->setFont(grande);
        righe->addStretch(1);
        righe->addWidget(Nome);
        righe->addWidget(Descrizione);
        for (const LibreriaSupporto& libreria : librerie) {
            auto* pulsante = new QPushButton;
            PulsantiLibrerie.push_back(pulsante);
            righe->addWidget(pulsante, 0, Qt::AlignLeft);
            connect(pulsante, &QPushButton::clicked, this, [this, &libreria] { Installa(libreria); });
        }
        righe->addStretch(2);
        for (const char* lingua : {"Italiano", "English"}) {
            auto* scelta = new QRadioButton(lingua);
            scelta->setChecked(Lingue++ == 0);
            righe->addWidget(scelta);
            connect(scelta, &QRadioButton::clicked, this, [this, numero = Lingue - 1] {
                Finestra().AssegnaLingua(numero);
                initializePage();
            });
        }
    }

 private:
    void initializePage() override {
        Finestra().setWindowTitle(Frase("StrInstallationSoftware") + ' ' + Finestra().Scelta.Nome);
        Nome->setText(Finestra().Scelta.Nome);
        Descrizione->setText(Traduci("Progettazione di strade e movimenti di terra"));
        Pulsanti("StrBack", "StrInstallApplication");
        setButtonText(QWizard::CancelButton, Frase("StrQuit"));
        for (size_t i = 0; i < PulsantiLibrerie.size(); ++i)
            PulsantiLibrerie[i]->setText(Frase("StrInstallSupportLibrary") + " - " +
                                         Finestra().Librerie[i].Nome);
    }

    void Installa(const LibreriaSupporto& libreria) {
        Finestra().setEnabled(false);
        const QString errore = InstallaLibreria(libreria, Finestra().Sorgente, [] {
            QApplication::processEvents();
            return true;
        });
        Finestra().setEnabled(true);
        if (!errore.isEmpty()) MostraMessaggio(this, errore, IconaErrore);
    }

    std::vector<QPushButton*> PulsantiLibrerie;
    int Lingue = 0;
    QLabel* const Nome = new QLabel;
    QLabel* const Descrizione = new QLabel;
};

}  // namespace

void PaginaInstallatore::Pulsanti(const char* indietro, const char* avanti) {
    setButtonText(QWizard::BackButton, Frase(indietro));
    setButtonText(QWizard::NextButton, Frase(avanti));
}

TFinMain::TFinMain(const QString& sorgente, std::vector<LibreriaSupporto> librerie)
    : Testi(sorgente + "Inst.lan"), Sorgente(sorgente), Librerie(std::move(librerie)) {
    Scelta.Cartelle.Sorgente = sorgente + "PRAVEL/";
    setWindowIcon(Icona("trelvo"));
    setWizardStyle(ModernStyle);
    setSideWidget(new Immagine);
    setPage(PaginaIniziale, new Iniziale(Librerie));
    setPage(PaginaLicenza, CreaLicenza());
    setPage(PaginaDestinazione, CreaDestinazione());
    setPage(PaginaDomande, CreaDomande());
    setPage(PaginaCopia, CreaCopia());
    connect(this, &QWizard::currentIdChanged, this, [this](int pagina) {
        if (pagina == PaginaIniziale)
            setButtonLayout({Stretch, NextButton, CancelButton});
        else if (pagina == PaginaCopia)
            setButtonLayout({Stretch, FinishButton});
        else
            setButtonLayout({Stretch, BackButton, NextButton});
    });
    resize(760, 480);
    AssegnaLingua(0);
}

void TFinMain::AssegnaLingua(int lingua) {
    Testi.Lingua = Scelta.Lingua = lingua;
    ImpostaLingua(lingua);
}

// A running installation comes to its end.
void TFinMain::reject() {
    if (!isEnabled()) return;
    if (currentId() != PaginaCopia || currentPage()->isComplete()) QWizard::reject();
}

QString Spiegazione(Ostacolo ostacolo) {
    switch (ostacolo) {
        case Ostacolo::Nessuno:
            break;
        case Ostacolo::CartellaMancante:
            return Traduci("Indicare le cartelle del programma e dei dati.");
        case Ostacolo::NomeNonAmmesso:
            return Traduci(
                "Il nome della cartella dei dati contiene caratteri non ammessi: sceglierne un'altra.");
        case Ostacolo::DocumentiAltrui:
            return Traduci(
                "La cartella dei dati contiene altri documenti, che restano come sono: sceglierne un'altra.");
        case Ostacolo::ArchivioPresente:
            return Traduci(
                "La cartella dei dati contiene già un archivio di lavori. Verrà conservato con un altro "
                "nome e il programma partirà con un archivio nuovo. Continuare?");
        case Ostacolo::CartellaNonCreata:
            return Traduci("Impossibile creare le cartelle dell'installazione.");
        case Ostacolo::FuoriCartelle:
            return Traduci(
                "L'elenco dei file da installare ne cambierebbe altri, fuori dalle cartelle scelte: non "
                "viene copiato nulla.");
    }
    return {};
}
