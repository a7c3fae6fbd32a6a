#include "design/curves/composite_curve_widget.h"

#include <QtWidgets/QComboBox>
#include <QtWidgets/QHBoxLayout>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QTableWidget>
#include <QtWidgets/QVBoxLayout>

#include "cad/geometry/bearings.h"
#include "forms/form_dialog.h"
#include "platform/ini_file.h"
#include "platform/program_folders.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

constexpr const char* Sezione = "PEZZICURVA";  // of the program's settings: the pieces, for the next time

// What follows from the other data may stay empty.
class TFinCurvaDati3 : public FinestraDati {
 public:
    TFinCurvaDati3(QWidget* genitore, const PezzoComposto& pezzo)
        : FinestraDati(genitore, Traduci("Inserisci parametro")), Pezzo(pezzo), Senso(new QComboBox(this)) {
        const bool clotoide = pezzo.Clotoide;
        Parametro = Numero(clotoide ? TESTO("Costante della clotoide:") : TESTO("Raggio:"),
                           pezzo.Parametro == 0 ? std::nullopt : std::optional(pezzo.Parametro));
        Senso->addItems({"O", "A"});
        Senso->setCurrentIndex(pezzo.Orario ? 0 : 1);
        Riga(Traduci("Senso curva (O/A):"), Senso);
        if (!clotoide) {
            Sviluppo = Numero(TESTO("Sviluppo:"), pezzo.Lunghezza);
            Angolo = Numero(TESTO("o angolo al centro, in gon:"), {});
            for (CampoNumero* campo : {Sviluppo, Angolo})
                campo->setToolTip(
                    Traduci("Un arco senza sviluppo prende la deviazione che gli altri lasciano"));
        }
        const auto est = [](const std::optional<Punto>& p) {
            return p ? std::optional(p->Est) : std::nullopt;
        };
        const auto nord = [](const std::optional<Punto>& p) {
            return p ? std::optional(p->Nord) : std::nullopt;
        };
        if (clotoide) {
            RaggioInizio = Numero(TESTO("Raggio iniziale:"), pezzo.RaggioInizio);
            RaggioFine = Numero(TESTO("Raggio finale:"), pezzo.RaggioFine);
            for (CampoNumero* campo : {RaggioInizio, RaggioFine})
                campo->setToolTip(
                    Traduci("Vuoto: quello dell'elemento accanto, o di una clotoide sola quello che "
                            "chiede il vertice; 0: rettifilo"));
        }
        Inizio = {Numero(TESTO("Est iniziale:"), est(pezzo.Inizio)),
                  Numero(TESTO("Nord iniziale:"), nord(pezzo.Inizio))};
        Fine = {Numero(TESTO("Est finale:"), est(pezzo.Fine)),
                Numero(TESTO("Nord finale:"), nord(pezzo.Fine))};
    }

    PezzoComposto Pezzo;

 private:
    using Coppia = std::array<CampoNumero*, 2>;

    CampoNumero* Numero(const char* etichetta, std::optional<double> valore) {
        auto* campo = new CampoNumero(this);
        if (valore) campo->Mostra(*valore, -1);
        Riga(Traduci(etichetta), campo);
        Numeri.push_back(campo);
        return campo;
    }
    static std::optional<double> Di(const CampoNumero* campo) {
        return campo && !campo->text().trimmed().isEmpty() ? campo->Valore() : std::nullopt;
    }
    static std::optional<Punto> Di(const Coppia& campi) {
        const auto est = Di(campi[0]), nord = Di(campi[1]);
        return est && nord ? std::optional(Punto{*est, *nord}) : std::nullopt;
    }

    bool Applica() override {
        for (CampoNumero* campo : Numeri)
            if (!campo->text().trimmed().isEmpty() && !campo->Valore())
                return Rifiuta(campo, Componi(Traduci("\"%s\" non è un numero valido"), {campo->text()}));
        if (Di(Parametro).value_or(0) <= 0)
            return Rifiuta(Parametro, Traduci("Il parametro deve essere maggiore di zero"));
        Pezzo.Orario = Senso->currentIndex() == 0;
        Pezzo.Parametro = *Di(Parametro);
        Pezzo.RaggioInizio = Di(RaggioInizio), Pezzo.RaggioFine = Di(RaggioFine);
        Pezzo.Inizio = Di(Inizio), Pezzo.Fine = Di(Fine);
        Pezzo.Lunghezza = Di(Sviluppo);
        if (const std::optional<double> angolo = Di(Angolo))
            Pezzo.Lunghezza = std::round(*angolo * RadiantiPerGon * Pezzo.Parametro * 1000) / 1000;
        return true;
    }

    QComboBox* const Senso;
    std::vector<CampoNumero*> Numeri;
    CampoNumero *Parametro = nullptr, *Sviluppo = nullptr, *Angolo = nullptr, *RaggioInizio = nullptr,
                *RaggioFine = nullptr;
    Coppia Inizio{}, Fine{};
};

}  // namespace

ElencoPezzi::ElencoPezzi(QWidget* genitore) : QWidget(genitore), Tabella(new QTableWidget(0, 10, this)) {
    QStringList titoli;
    for (const char* titolo :
         {TESTO("Curva"), TESTO("Senso (O/A)"), TESTO("Parametro"), TESTO("Est inizio"), TESTO("Nord inizio"),
          TESTO("Raggio inizio"), TESTO("Est fine"), TESTO("Nord fine"), TESTO("Raggio fine")})
        titoli << Traduci(titolo);
    titoli << Traduci("Sviluppo:").chopped(1);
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
    pulsante("M", TESTO("Modifica elemento"), [this] { Modifica(); });
    pulsante("X", TESTO("Elimina elemento"), [this] { Elimina(); });
    pulsanti->addStretch();
    auto* disposizione = new QVBoxLayout(this);
    disposizione->setContentsMargins(0, 0, 0, 0);
    disposizione->addWidget(Tabella);
    disposizione->addLayout(pulsanti);
    connect(Tabella, &QTableWidget::cellDoubleClicked, this, [this] { Modifica(); });
    const FileIni ini(FileIniPrincipale());
    while (const auto pezzo = PezzoDaTesto(ini.Testo(Sezione, QString::number(Pezzi.size()))))
        Pezzi.push_back(*pezzo);
    Mostra();
}

void ElencoPezzi::Inserisci(bool clotoide) {
    TFinCurvaDati3 finestra(this, {.Clotoide = clotoide, .Orario = Pezzi.empty() || Pezzi.back().Orario});
    if (!finestra.exec()) return;
    Pezzi.push_back(finestra.Pezzo);
    Cambia();
}

void ElencoPezzi::Modifica() {
    const int riga = Tabella->currentRow();
    if (riga < 0) return;
    TFinCurvaDati3 finestra(this, Pezzi[size_t(riga)]);
    if (!finestra.exec()) return;
    Pezzi[size_t(riga)] = finestra.Pezzo;
    Cambia();
}

void ElencoPezzi::Elimina() {
    const int riga = Tabella->currentRow();
    if (riga < 0) return;
    Pezzi.erase(Pezzi.begin() + riga);
    Cambia();
}

void ElencoPezzi::Cambia() {
    std::vector<FileIni::Voce> voci;
    for (size_t i = 0; i < Pezzi.size(); ++i)
        voci.push_back({Sezione, QString::number(i), TestoPezzo(Pezzi[i])});
    FileIni(FileIniPrincipale()).Scrivi(voci, {Sezione});
    Mostra();
    Cambiati();
}

void ElencoPezzi::Mostra() {
    Tabella->setRowCount(int(Pezzi.size()));
    for (int riga = 0; riga < int(Pezzi.size()); ++riga) {
        const QStringList celle = TestoPezzo(Pezzi[size_t(riga)]).split(';');
        for (int colonna = 0; colonna < celle.size(); ++colonna)
            Tabella->setItem(riga, colonna, new QTableWidgetItem(celle[colonna]));
    }
    Tabella->resizeColumnsToContents();
}
