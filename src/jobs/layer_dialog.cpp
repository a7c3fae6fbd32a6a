#include "jobs/layer_dialog.h"

#include <QtWidgets/QComboBox>
#include <QtWidgets/QDialogButtonBox>
#include <QtWidgets/QLabel>

#include "forms/color_dialog.h"
#include "forms/list_dialog.h"
#include "jobs/measured_layers.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

const char* const NomiProposti[] = {TESTO("Attuale"),
                                    TESTO("Terreno"),
                                    TESTO("Progetto"),
                                    TESTO("Vegetale"),
                                    TESTO("Scotico"),
                                    TESTO("Gradonatura"),
                                    TESTO("Strato di usura"),
                                    TESTO("Strato di collegamento (Binder)"),
                                    TESTO("Conglomerato bituminoso"),
                                    TESTO("Fondazione stabilizzata"),
                                    TESTO("Binder"),
                                    TESTO("Muretto"),
                                    TESTO("Muro di sostegno"),
                                    TESTO("Muro di sottoscarpa"),
                                    TESTO("Muro di controripa")};

// Parts of the road, which go along with it.
bool DellaStrada(const QString& nome) {
    for (const char* suo :
         {TESTO("Strato di usura"), TESTO("Strato di collegamento (Binder)"),
          TESTO("Conglomerato bituminoso"), TESTO("Fondazione stabilizzata"), TESTO("Binder")})
        if (nome == Traduci(suo)) return true;
    return false;
}

class TFQNDStrati : public FinestraElenco {
 public:
    TFQNDStrati(QWidget* genitore, const Lavoro& lavoro, const OpzioniStrato& opzioni)
        : FinestraElenco(genitore, Componi(Traduci("Strati del lavoro: %s"), {lavoro.Nome}),
                         Traduci("Strato"), Traduci("Aggiungi")),
          DelLavoro(lavoro),
          TogliContenuto(opzioni.Togli),
          Strati(CaricaStrati(lavoro)) {
        Nuovo->setEnabled(bool(opzioni.Togli));
        Togli->setEnabled(bool(opzioni.Togli));
        Riga(&Codice);
        RendiLibero(Nome);
        for (const char* nome : NomiProposti) Nome.addItem(Traduci(nome));
        Riga(Traduci("Nome strato:"), &Nome);
        Riga(Traduci("Strato riferito:"), &Riferito);
        for (const TipoStrato& tipo : TipiStrato) Tipo.addItem(Traduci(tipo.Testo), tipo.Codice);
        Riga(Traduci("Tipo di strato:"), &Tipo);
        Riga(Traduci("Colore:"), &Tinta);

        // The name is stored when it is left, the rest with it or with Ok.
        PrendiLasciando(*Nome.lineEdit());
        connect(&Riferito, &QComboBox::activated, this,
                [this] { Strati[Corrente].StratoRif = Riferito.currentData().toInt(); });
        connect(&Tipo, &QComboBox::activated, this, [this] {
            RStrato& strato = Strati[Corrente];
            strato.Tipo = Tipo.currentData().toInt();
            // Of a structure its own size is wanted, not what lies between it and another layer.
            if (strato.Tipo != TipoStruttura) return;
            strato.StratoRif = strato.Codice;
            Riferito.setCurrentIndex(Corrente);
        });
        Tinta.Cambiato = [this] { Strati[Corrente].Colore = Tinta.Colore(); };
        connect(&Elenco, &QListWidget::itemDoubleClicked, this, &QDialog::accept);
        if (opzioni.TuttiONessuno) {
            for (const int codice : {int(TuttiGliStrati), int(NessunoStrato)}) {
                auto* pulsante = Pulsante(NomeStrato({}, codice), [this, codice] {
                    if (Applica()) Scelto = codice, done(Accepted);
                });
                Pulsanti->addButton(pulsante, QDialogButtonBox::ActionRole);
            }
        }
        Aggiorna(std::max(0, IndiceStrato(Strati, opzioni.Attuale)));
    }

    std::optional<int> Scelto;

 private:
    QStringList Righe() const override {
        QStringList righe;
        for (const RStrato& strato : Strati) righe << strato.Nome;
        return righe;
    }

    void Mostra() override {
        const RStrato s = Corrente < 0 ? RStrato() : Strati[Corrente];
        Codice.setText(Corrente < 0 ? Traduci("Nessun strato presente\\selezionato")
                                    : Componi(Traduci("Codice dello strato : %d"), {s.Codice}));
        Nome.setEditText(s.Nome);
        Riferito.clear();
        for (const RStrato& altro : Strati) Riferito.addItem(altro.Nome, altro.Codice);
        Riferito.addItem(QString(), 0);
        const int riferito = Riferito.findData(s.StratoRif);
        Riferito.setCurrentIndex(riferito < 0 ? Riferito.count() - 1 : riferito);
        Tipo.setCurrentIndex(std::max(0, Tipo.findData(s.Tipo)));
        Tinta.Mostra(s.Colore);
        for (QWidget* campo : std::initializer_list<QWidget*>{&Nome, &Riferito, &Tipo, &Tinta})
            campo->setEnabled(Corrente >= 0);
    }

    bool Prendi() override {
        if (Nome.currentText().contains(Separatore))
            return Rifiuta(Nome.lineEdit(), Traduci("Attenzione! Carattere non ammesso: §"));
        if (Nome.currentText() == Strati[Corrente].Nome) return true;
        const int suo = CodiceStrato(Strati, Nome.currentText());
        if (suo != 0 && suo != Strati[Corrente].Codice)
            return Rifiuta(Nome.lineEdit(), Traduci("Un altro strato ha già questo nome"));
        RStrato& strato = Strati[Corrente];
        strato.Nome = Nome.currentText();
        // On a layer as it is offered its points would count as a survey.
        if (DellaStrada(strato.Nome) && DaRilievo(strato)) {
            strato.Tipo = TipoStrada;
            Tipo.setCurrentIndex(Tipo.findData(strato.Tipo));
        }
        Riferito.setItemText(Corrente, Nome.currentText());
        return Salva();
    }

    void Aggiungi() override {
        Strati.push_back({NomeStratoLibero(Strati, Traduci("Nuovo strato")),
                          PrimoCodiceStratoLibero(DelLavoro, Strati), TipoDaOrdinare, StratoProgetto, 0,
                          PrimoColoreLibero(Strati)});
        Salva();
        Aggiorna(int(Strati.size()) - 1);
        Nome.setFocus();
        Nome.lineEdit()->selectAll();
    }

    void Elimina() override {
        if (Corrente < 2) {
            Rifiuta(&Elenco, Traduci("Attenzione! I primi due strati sono sempre necessari"));
            return;
        }
        if (!TogliContenuto(Strati[Corrente], Strati)) return;
        const int tolto = Strati[Corrente].Codice;
        Strati.erase(Strati.begin() + Corrente);
        for (RStrato& altro : Strati)
            if (altro.StratoRif == tolto) altro.StratoRif = 0;
        Salva();
        Aggiorna(0);
    }

    bool Salva() {
        if (const ListaStrati attuali = CaricaStrati(DelLavoro); attuali != Salvati) {
            Strati = Salvati = attuali;
            Aggiorna(0);
            return Rifiuta(
                &Elenco,
                Traduci(
                    "Un altro utente ha modificato gli strati nel frattempo: l'elenco è stato aggiornato"));
        }
        if (!SalvaStrati(DelLavoro, Strati))
            return Rifiuta(&Elenco, Traduci("Impossibile scrivere le impostazioni"));
        Salvati = CaricaStrati(DelLavoro);
        return true;
    }

    bool Applica() override {
        if (!FinestraElenco::Applica() || !Salva()) return false;
        if (Corrente >= 0) Scelto = Strati[Corrente].Codice;
        return true;
    }

    const Lavoro DelLavoro;
    const std::function<bool(const RStrato&, const ListaStrati&)> TogliContenuto;
    ListaStrati Strati, Salvati = Strati;
    QLabel Codice;
    QComboBox Nome, Riferito, Tipo;
    PulsanteColore Tinta{this};
};

}  // namespace

std::optional<int> ScegliStrato(QWidget* genitore, const Lavoro& lavoro, OpzioniStrato opzioni) {
    TFQNDStrati finestra(genitore, lavoro, opzioni);
    if (finestra.exec() != QDialog::Accepted) return {};
    return finestra.Scelto;
}
