#include "design/curves/composite_curve_widget.h"

#include <QtWidgets/QComboBox>
#include <QtWidgets/QHBoxLayout>
#include <QtWidgets/QHeaderView>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QTableWidget>
#include <QtWidgets/QVBoxLayout>

#include "forms/form_dialog.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

class TFinCurvaDati3 : public FinestraDati {
 public:
    TFinCurvaDati3(QWidget* genitore, bool clotoide)
        : FinestraDati(genitore, Traduci("Inserisci parametro")), Senso(new QComboBox(this)) {
        Pezzo.Clotoide = clotoide;
        Senso->addItems({"O", "A"});
        Numero(clotoide ? TESTO("Costante della clotoide:") : TESTO("Raggio:"), Pezzo.Parametro);
        Riga(Traduci("Senso curva (O/A):"), Senso);
        Numero(TESTO("Est iniziale:"), Pezzo.Inizio.Est);
        Numero(TESTO("Nord iniziale:"), Pezzo.Inizio.Nord);
        if (clotoide) Numero(TESTO("Raggio iniziale:"), Pezzo.RaggioInizio);
        Numero(TESTO("Est finale:"), Pezzo.Fine.Est);
        Numero(TESTO("Nord finale:"), Pezzo.Fine.Nord);
        if (clotoide) Numero(TESTO("Raggio finale:"), Pezzo.RaggioFine);
    }

    PezzoComposto Pezzo;

 private:
    void Numero(const char* etichetta, double& valore) {
        Numeri.push_back({new CampoNumero(this), &valore});
        Riga(Traduci(etichetta), Numeri.back().first);
    }

    bool Applica() override {
        for (const auto& [campo, valore] : Numeri) {
            const std::optional<double> letto = LeggiReale(campo->text());
            if (!letto)
                return Rifiuta(campo, Componi(Traduci("\"%s\" non è un numero valido"), {campo->text()}));
            *valore = *letto;
        }
        Pezzo.Orario = Senso->currentIndex() == 0;
        return true;
    }

    QComboBox* const Senso;
    std::vector<std::pair<CampoNumero*, double*>> Numeri;
};

}  // namespace

ElencoPezzi::ElencoPezzi(QWidget* genitore) : QWidget(genitore), Tabella(new QTableWidget(0, 9, this)) {
    QStringList titoli;
    for (const char* titolo :
         {TESTO("Curva"), TESTO("Senso (O/A)"), TESTO("Parametro"), TESTO("Est inizio"), TESTO("Nord inizio"),
          TESTO("Raggio inizio"), TESTO("Est fine"), TESTO("Nord fine"), TESTO("Raggio fine")})
        titoli << Traduci(titolo);
    Tabella->setHorizontalHeaderLabels(titoli);
    Tabella->setEditTriggers(QTableWidget::NoEditTriggers);
    Tabella->setSelectionBehavior(QTableWidget::SelectRows);
    Tabella->setMinimumSize(9 * 90, 120);

    auto* pulsanti = new QHBoxLayout;
    const auto pulsante = [&](const char* testo, const char* suggerimento,
                              const std::function<void()>& azione) {
        auto* nuovo = new QPushButton(testo, this);
        nuovo->setAutoDefault(false);
        nuovo->setToolTip(Traduci(suggerimento));
        connect(nuovo, &QPushButton::clicked, this, azione);
        pulsanti->addWidget(nuovo);
    };
    pulsante("A", TESTO("Inserisci curva circolare"), [this] { Inserisci(false); });
    pulsante("C", TESTO("Inserisci arco di clotoide"), [this] { Inserisci(true); });
    pulsante("X", TESTO("Elimina elemento"), [this] { Elimina(); });
    pulsanti->addStretch();
    auto* disposizione = new QVBoxLayout(this);
    disposizione->setContentsMargins(0, 0, 0, 0);
    disposizione->addWidget(Tabella);
    disposizione->addLayout(pulsanti);
}

void ElencoPezzi::Inserisci(bool clotoide) {
    TFinCurvaDati3 finestra(this, clotoide);
    if (!finestra.exec()) return;
    Pezzi.push_back(finestra.Pezzo);
    Mostra();
}

void ElencoPezzi::Elimina() {
    const int riga = Tabella->currentRow();
    if (riga < 0) return;
    Pezzi.erase(Pezzi.begin() + riga);
    Mostra();
}

void ElencoPezzi::Mostra() {
    Tabella->setRowCount(int(Pezzi.size()));
    for (int riga = 0; riga < int(Pezzi.size()); ++riga) {
        const PezzoComposto& p = Pezzi[riga];
        const auto raggio = [&p](double valore) { return p.Clotoide ? TestoReale(valore) : QString(); };
        const QStringList celle = {
            p.Clotoide ? "CLOTOIDE" : "ARCO", p.Orario ? "O" : "A",      TestoReale(p.Parametro),
            TestoReale(p.Inizio.Est),         TestoReale(p.Inizio.Nord), raggio(p.RaggioInizio),
            TestoReale(p.Fine.Est),           TestoReale(p.Fine.Nord),   raggio(p.RaggioFine)};
        for (int colonna = 0; colonna < celle.size(); ++colonna)
            Tabella->setItem(riga, colonna, new QTableWidgetItem(celle[colonna]));
    }
    Cambiati();
}
