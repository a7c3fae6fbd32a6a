#include "forms/settings_dialog.h"

#include <QtWidgets/QCheckBox>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QGridLayout>
#include <QtWidgets/QHBoxLayout>
#include <QtWidgets/QLabel>
#include <QtWidgets/QToolButton>

#include "forms/color_dialog.h"
#include "forms/file_dialog.h"
#include "forms/number_box_widget.h"
#include "platform/paths.h"

namespace {

// The name of a file or folder, with a button to look for it.
class CampoPercorso : public QWidget {
 public:
    CampoPercorso(QWidget* genitore, const Impostazione& riga)
        : QWidget(genitore), Nome(new QLineEdit(this)) {
        const QString titolo = Traduci(riga.Etichetta);
        auto* sfoglia = new QToolButton(this);
        sfoglia->setText("...");
        sfoglia->setToolTip(Traduci("Sfoglia - Ricerca del file"));
        sfoglia->setAccessibleName(titolo + ' ' + Traduci("Sfoglia"));
        auto* disposizione = new QHBoxLayout(this);
        disposizione->setContentsMargins({});
        disposizione->addWidget(Nome, 1);
        disposizione->addWidget(sfoglia);
        setFocusProxy(Nome);
        setSizePolicy(QSizePolicy::Expanding, QSizePolicy::Fixed);
        Nome->setMinimumWidth(fontMetrics().averageCharWidth() * 36);
        Nome->setAccessibleName(titolo);
        const QString domanda = titolo.chopped(titolo.endsWith(':'));
        connect(sfoglia, &QToolButton::clicked, this, [this, domanda, riga] {
            const QString inizio = Nome->text().isEmpty() ? CartellaProgramma() : Nome->text();
            const QString scelto = riga.Genere == Impostazione::Cartella
                                       ? ScegliCartella(this, domanda, inizio)
                                       : ScegliFileDaAprire(this, domanda, riga.Filtri, inizio);
            if (!scelto.isEmpty()) Nome->setText(scelto);
        });
    }

    QLineEdit* const Nome;
};

QComboBox* NuovoElenco(QWidget* genitore, const Impostazione& riga) {
    auto* elenco = new QComboBox(genitore);
    elenco->addItems(riga.TestiMostrati());
    return elenco;
}

// A list in which anything else can be typed too.
QComboBox* NuovoElencoLibero(QWidget* genitore, const Impostazione& riga, QLineEdit* campo) {
    QComboBox* elenco = NuovoElenco(genitore, riga);
    RendiLibero(*elenco, campo);
    elenco->setCurrentIndex(-1);
    return elenco;
}

}  // namespace

void FinestraImpostazioni::Aggiungi(const QList<Impostazione>& righe) {
    for (const Impostazione& riga : righe) {
        if (riga.Etichetta.isEmpty()) continue;
        QWidget* campo = Lega(riga);
        if (qobject_cast<QCheckBox*>(campo)) {
            Riga(campo);
        } else {
            Riga(Traduci(riga.Etichetta), campo);
        }
    }
}

void FinestraImpostazioni::Affianca(const QList<QList<Impostazione>>& linee) {
    auto* griglia = new QGridLayout;
    Campi->addRow(griglia);
    for (const QList<Impostazione>& linea : linee) {
        const int riga = griglia->rowCount();
        for (int i = 0; i < linea.size(); ++i) {
            QWidget* campo = Lega(linea[i]);
            const int colonna = 2 * i, colonne = linea.size() == 1 ? -1 : 1;
            const bool stretto = campo->maximumWidth() < QWIDGETSIZE_MAX;
            if (linea[i].Etichetta.isEmpty()) {
                campo->setAccessibleName(Traduci(linea.front().Etichetta));
                griglia->addWidget(campo, riga, colonna, 1, 2);
                continue;
            }
            auto* etichetta = new QLabel(Traduci(linea[i].Etichetta), this);
            etichetta->setBuddy(campo);
            griglia->addWidget(etichetta, riga, colonna);
            griglia->addWidget(campo, riga, colonna + 1, 1, colonne,
                               stretto ? Qt::AlignLeft : Qt::Alignment());
        }
    }
}

QWidget* FinestraImpostazioni::Lega(const Impostazione& riga) {
    Legati.push_back(std::visit([&](auto* valore) { return Lega(riga, valore); }, riga.Valore));
    Legati.back().Mostra();
    return Legati.back().Campo;
}

FinestraImpostazioni::Legato FinestraImpostazioni::Lega(const Impostazione& riga, bool* valore) {
    auto* casella = new QCheckBox(Traduci(riga.Etichetta), this);
    return {riga, casella, nullptr, [=] { casella->setChecked(*valore); },
            [=] { *valore = casella->isChecked(); }};
}

FinestraImpostazioni::Legato FinestraImpostazioni::Lega(const Impostazione& riga, int* valore) {
    if (riga.Genere == Impostazione::TraScelte) {
        QComboBox* elenco = NuovoElenco(this, riga);
        return {riga, elenco, nullptr, [=] { elenco->setCurrentIndex(*valore); },
                [=] { *valore = elenco->currentIndex(); }};
    }
    if (riga.Genere == Impostazione::Colore) {
        auto* colore = new PulsanteColore(this);
        return {riga, colore, nullptr, [=] { colore->Mostra(*valore); }, [=] { *valore = colore->Colore(); }};
    }
    if (!riga.Testi.isEmpty()) return LegaNumero(riga, valore);
    auto* numero = new InteroConFrecce(this);
    numero->setRange(int(std::max<double>(riga.Minimo + riga.MinimoEscluso, INT_MIN)),
                     int(std::min<double>(riga.Massimo, INT_MAX)));
    numero->setMaximumWidth(CampoNumero().maximumWidth());
    return {riga, numero, nullptr, [=] { numero->setValue(*valore); }, [=] { *valore = numero->value(); }};
}

FinestraImpostazioni::Legato FinestraImpostazioni::Lega(const Impostazione& riga, double* valore) {
    return LegaNumero(riga, valore);
}

template <class T>
FinestraImpostazioni::Legato FinestraImpostazioni::LegaNumero(const Impostazione& riga, T* valore) {
    auto* numero = new CampoNumero(this);
    numero->ConMigliaia = std::is_same_v<T, int>;
    QWidget* campo = numero;
    if (!riga.Testi.isEmpty()) campo = NuovoElencoLibero(this, riga, numero);
    campo->setMaximumWidth(CampoNumero().maximumWidth());
    return {riga, campo, numero,
            [=, this] { numero->Mostra(*valore, std::is_same_v<T, int> ? 0 : DecimaliMostrati); },
            [=] { *valore = T(*numero->Valore()); }};
}

FinestraImpostazioni::Legato FinestraImpostazioni::Lega(const Impostazione& riga, QString* valore) {
    if (riga.Genere == Impostazione::TraScelte) {
        QComboBox* elenco = NuovoElenco(this, riga);
        return {riga, elenco, nullptr, [=] { elenco->setCurrentIndex(riga.Scelta(*valore)); },
                [=] { *valore = riga.Testi[elenco->currentIndex()]; }};
    }
    QWidget* campo;
    QLineEdit* testo;
    if (riga.Genere == Impostazione::File || riga.Genere == Impostazione::Cartella) {
        auto* percorso = new CampoPercorso(this, riga);
        campo = percorso, testo = percorso->Nome;
    } else {
        campo = testo = new QLineEdit(this);
        if (!riga.Testi.isEmpty()) campo = NuovoElencoLibero(this, riga, testo);
    }
    const QStringList mostrati = riga.TestiMostrati();
    return {riga, campo, nullptr,
            [=] {
                const int scelta = riga.Scelta(*valore);
                testo->setText(scelta < 0 ? *valore : mostrati[scelta]);
            },
            [=] {
                const qsizetype nuova = mostrati.indexOf(testo->text());
                *valore = nuova < 0 ? testo->text() : riga.Testi[nuova];
            }};
}

void FinestraImpostazioni::MostraCampi() {
    for (const Legato& legato : Legati) legato.Mostra();
}

QWidget* FinestraImpostazioni::CampoDi(const void* valore) const {
    for (const Legato& legato : Legati)
        if (std::visit([&](const void* suo) { return suo == valore; }, legato.Riga.Valore))
            return legato.Campo;
    return nullptr;
}

bool FinestraImpostazioni::LeggiCampi() {
    for (const Legato& legato : Legati)
        if (legato.Numero && legato.Campo->isEnabled())
            if (const QString motivo = legato.Riga.Rifiuto(legato.Numero->Valore()); !motivo.isEmpty())
                return Rifiuta(legato.Numero, motivo);
    for (const Legato& legato : Legati)
        if (legato.Campo->isEnabled()) legato.Prendi();
    return true;
}

bool ModificaImpostazioni(QWidget* genitore, const QString& titolo, const FileIni& ini,
                          const QList<Impostazione>& righe, Interlocutore& voce) {
    class Finestra : public FinestraImpostazioni {
     public:
        Finestra(QWidget* genitore, const QString& titolo, const QList<Impostazione>& righe)
            : FinestraImpostazioni(genitore, titolo) {
            Aggiungi(righe);
        }

     private:
        bool Applica() override { return LeggiCampi(); }
    };
    if (Finestra(genitore, titolo, righe).exec() != QDialog::Accepted) return false;
    ScriviVoci(ini, righe, voce);
    return true;
}
