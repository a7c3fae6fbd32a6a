#include <QtWidgets/QDialogButtonBox>
#include <QtWidgets/QLabel>

#include "cad/editor/editor.h"
#include "design/sections/section_choice_dialog.h"
#include "design/sections/section_commands.h"
#include "design/sections/section_dialogs.h"
#include "forms/form_dialog.h"
#include "jobs/layer_dialog.h"

namespace {

void CancellaScelte(Editor& editor, const Lavoro& lavoro, QWidget* genitore, CheCosa cosa) {
    const StatoTabelle viste = TabelleOra(lavoro);
    if (const std::optional<SezioniLavoro> sezioni = ApriSezioni(lavoro, editor.voce))
        CancellaSezioni(lavoro, ScegliSezioni(genitore, sezioni->Sezioni), cosa, editor.voce, viste);
}

// The elevations of a layer, in place or in a copy on another layer.
class FinestraQuoteStrato : public FinestraDati {
 public:
    enum Modo { SulPosto, InCopia };

    FinestraQuoteStrato(QWidget* genitore, Interlocutore& voce, const Lavoro& lavoro,
                        const ListaSezioni& sezioni, Modo modo)
        : FinestraDati(genitore, modo == SulPosto ? Traduci("Imposta/annulla quota strato")
                                                  : Traduci("Duplica strato")),
          Voce(voce),
          IlLavoro(lavoro),
          Sezioni(sezioni),
          Come(modo) {
        Scelta(Traduci("Sezioni:"), [this](QLabel& nomi) { ScegliLeSezioni(nomi); });
        if (modo == SulPosto) {
            Scelta(Traduci("Strato:"), [this](QLabel& nome) { ScegliLoStrato(nome, Quote.Strato, false); });
        } else {
            Scelta(Traduci("Strato originale:"),
                   [this](QLabel& nome) { ScegliLoStrato(nome, Originale, false); });
            Duplicato = Scelta(Traduci("Strato duplicato:"),
                               [this](QLabel& nome) { ScegliLoStrato(nome, Quote.Strato, true); });
        }
        Riga(Traduci("Fattore moltiplicativo:"), &Fattore);
        Riga(Traduci("Quota da aggiungere alla base:"), &Aggiunta);
        Fattore.Mostra(1, -1);
        Aggiunta.Mostra(0, -1);
        Aggiunta.setPlaceholderText(Traduci("annulla le quote"));
        Abilita();
    }

 private:
    // A button, and beside it what was chosen with it.
    template <class F>
    QPushButton* Scelta(const QString& testo, F scegli) {
        auto* scelto = new QLabel(Traduci("da scegliere"), this);
        scelto->setMinimumWidth(fontMetrics().averageCharWidth() * 45);
        auto* pulsante = new QPushButton(testo, this);
        pulsante->setAutoDefault(false);
        connect(pulsante, &QPushButton::clicked, this, [=, this] {
            scegli(*scelto);
            Abilita();
        });
        Campi->addRow(pulsante, scelto);
        return pulsante;
    }

    void ScegliLeSezioni(QLabel& nomi) {
        constexpr int Mostrati = 37;
        const std::vector<int> codici = ScegliSezioni(this, Sezioni);
        if (codici.empty()) return;
        Quote.Sezioni = codici;
        QString testo;
        for (const RSez& s : ConCodice(Sezioni, codici)) {
            if (testo.size() > Mostrati) {
                testo += ", ...";
                break;
            }
            testo += (testo.isEmpty() ? "" : ", ") + s.Testa.NomeSez;
        }
        nomi.setText(testo);
    }

    void ScegliLoStrato(QLabel& nome, int& codice, bool ancheNuovo) {
        const std::optional<int> scelto =
            ScegliStrato(this, IlLavoro,
                         {.Togli = ancheNuovo ? TogliStrato(IlLavoro, Voce) : nullptr,
                          .Attuale = codice > 0 ? codice : int(StratoTerreno)});
        if (!scelto) return;
        codice = *scelto;
        nome.setText(NomeStrato(CaricaStrati(IlLavoro), codice));
    }

    void Abilita() {
        const bool scelti = !Quote.Sezioni.empty() && Quote.Strato > 0 && (Come == SulPosto || Originale > 0);
        for (QAbstractButton* pulsante : Pulsanti->buttons())
            if (Pulsanti->buttonRole(pulsante) == QDialogButtonBox::AcceptRole) pulsante->setEnabled(scelti);
    }

    bool Applica() override {
        const std::optional<double> fattore = Fattore.Valore(), aggiunta = Aggiunta.Valore();
        const bool annulla = Aggiunta.text().trimmed().isEmpty();
        if (!fattore) return Rifiuta(&Fattore, Traduci("Valore errato del fattore moltiplicativo."));
        if (!aggiunta && !annulla)
            return Rifiuta(&Aggiunta, Traduci("Valore errato della quota da aggiungere alla base."));
        if (Come == InCopia && Originale == Quote.Strato)
            return Rifiuta(Duplicato,
                           Traduci("Lo strato duplicato deve essere diverso da quello originale."));
        Quote.Fattore = *fattore, Quote.Aggiunta = annulla ? SenzaQuota : *aggiunta;
        return Come == SulPosto ? CambiaQuoteStrato(IlLavoro, Quote, Voce)
                                : DuplicaStrato(IlLavoro, Originale, Quote, Voce);
    }

    Interlocutore& Voce;
    const Lavoro IlLavoro;
    const ListaSezioni& Sezioni;
    const Modo Come;
    QuoteStrato Quote;
    int Originale = 0;
    QPushButton* Duplicato = nullptr;
    CampoNumero Fattore, Aggiunta;
};

void ApriQuoteStrato(Editor& editor, const Lavoro& lavoro, QWidget* genitore,
                     FinestraQuoteStrato::Modo modo) {
    if (const std::optional<SezioniLavoro> sezioni = ApriSezioni(lavoro, editor.voce))
        FinestraQuoteStrato(genitore, editor.voce, lavoro, sezioni->Sezioni, modo).exec();
}

}  // namespace

void CancellaSezioniScelte(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    CancellaScelte(editor, lavoro, genitore, CheCosa::Sezioni);
}

void CancellaPuntiSezioniScelte(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    CancellaScelte(editor, lavoro, genitore, CheCosa::SoloPunti);
}

void ImpostaQuotaStrato(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    ApriQuoteStrato(editor, lavoro, genitore, FinestraQuoteStrato::SulPosto);
}

void DuplicaStrato(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    ApriQuoteStrato(editor, lavoro, genitore, FinestraQuoteStrato::InCopia);
}
