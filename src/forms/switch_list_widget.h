#pragma once
#include <QtCore/QSignalBlocker>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QFormLayout>
#include <QtWidgets/QGroupBox>
#include <QtWidgets/QHBoxLayout>
#include <QtWidgets/QListWidget>
#include <functional>

#include "forms/form_dialog.h"
#include "forms/number_box_widget.h"

// A list of things that the user switches on and off, with the fields of the chosen one beside it. T has a
// Nome and says with Attiva whether it is on. Values change as the user enters them, so a dialog hands over a
// copy.
//
//   ElencoConCampi<RigaFincatura> Righe{Dati.Righe, Traduci("Fincatura")};
//   Righe.Campo(Traduci("Altezza titolo :"), &RigaFincatura::AltezzaTitolo, 0.1, 999);
//   Righe.Mostra();
template <class T>
class ElencoConCampi : public QWidget {
 public:
    ElencoConCampi(std::vector<T>& voci, const QString& nome) : Campi(new QFormLayout(&Gruppo)), Voci(voci) {
        Elenco.setAccessibleName(nome);
        auto* disposizione = new QHBoxLayout(this);
        disposizione->setContentsMargins({});
        disposizione->addWidget(&Elenco);
        disposizione->addWidget(&Gruppo, 1);
        connect(&Elenco, &QListWidget::currentRowChanged, this, [this] {
            Lasciata();
            MostraVoce();
        });
        connect(&Elenco, &QListWidget::itemChanged, this, [this](QListWidgetItem* voce) {
            Voci[Elenco.row(voce)].Attiva = voce->checkState() == Qt::Checked;
            Elenco.setCurrentItem(voce);
            MostraVoce();
        });
    }

    // converti: with 0 from what the user reads to what is kept, with 1 back.
    QDoubleSpinBox* Campo(
        const QString& etichetta, double T::*dato, double minimo, double massimo,
        const QString& unita = " mm",
        const std::function<double(int, double)>& converti = [](int, double v) { return v; }) {
        auto* campo = new NumeroConFrecce;
        campo->setRange(minimo, massimo);
        campo->setSingleStep(0.5);
        campo->setSuffix(unita);
        connect(campo, &QDoubleSpinBox::valueChanged, this,
                [=, this](double v) { Corrente().*dato = converti(0, v); });
        Riga(etichetta, campo, [=](const T& voce) { campo->setValue(converti(1, voce.*dato)); });
        return campo;
    }
    QSpinBox* Campo(const QString& etichetta, int T::*dato, int minimo, int massimo) {
        auto* campo = new InteroConFrecce;
        campo->setRange(minimo, massimo);
        connect(campo, &QSpinBox::valueChanged, this, [=, this](int v) { Corrente().*dato = v; });
        Riga(etichetta, campo, [=](const T& voce) { campo->setValue(voce.*dato); });
        return campo;
    }
    // The name of the entry is proposed, or what proposte gives.
    QComboBox* Campo(
        const QString& etichetta, QString T::*dato,
        const std::function<QStringList(const T&)>& proposte = [](const T& v) {
            return QStringList(v.Nome);
        }) {
        auto* campo = new QComboBox;
        RendiLibero(*campo);
        campo->setMinimumContentsLength(24);
        connect(campo, &QComboBox::editTextChanged, this,
                [=, this](const QString& v) { Corrente().*dato = v; });
        Riga(etichetta, campo, [=](const T& voce) {
            campo->clear();
            campo->addItems(proposte(voce));
            campo->setEditText(voce.*dato);
        });
        return campo;
    }

    // After the fields were made, and whenever the entries were replaced.
    void Mostra() {
        const int corrente = std::max(0, Elenco.currentRow());
        {
            const QSignalBlocker zitto(Elenco);
            Elenco.clear();
            for (const T& voce : Voci)
                (new QListWidgetItem(voce.Nome, &Elenco))
                    ->setCheckState(voce.Attiva ? Qt::Checked : Qt::Unchecked);
            Elenco.setCurrentRow(corrente);
        }
        Elenco.setFixedWidth(Elenco.sizeHintForColumn(0) + 2 * Elenco.frameWidth() + 24);
        MostraVoce();
    }

    std::function<void()> Lasciata = [] {};  // the user went on to another entry

 protected:
    // Before the fields show another entry.
    virtual void Prepara(const T&) {}
    void Riga(const QString& etichetta, QWidget* campo, std::function<void(const T&)> riempi) {
        Campi->addRow(etichetta, campo);
        Riempi.push_back(std::move(riempi));
    }
    T& Corrente() { return Voci[std::max(0, Elenco.currentRow())]; }
    void MostraVoce() {
        const T voce = Corrente();  // while they are filled the fields write back
        Prepara(voce);
        Gruppo.setTitle(voce.Nome);
        for (const auto& riempi : Riempi) riempi(voce);
        Corrente() = voce;
        for (int i = 0; i < Campi->count(); ++i) Campi->itemAt(i)->widget()->setEnabled(voce.Attiva);
    }

    QListWidget Elenco;
    QGroupBox Gruppo;
    QFormLayout* const Campi;

 private:
    std::vector<T>& Voci;
    std::vector<std::function<void(const T&)>> Riempi;
};
