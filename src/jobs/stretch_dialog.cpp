#include "jobs/stretch_dialog.h"

#include <QtWidgets/QDialogButtonBox>

#include "forms/list_dialog.h"
#include "jobs/tables/table_file.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

class TFTronchi : public FinestraElenco {
 public:
    // Without someone to talk to it only lets choose.
    TFTronchi(QWidget* genitore, const Lavoro& lavoro, const QString& titolo, Interlocutore* voce)
        : FinestraElenco(
              genitore, titolo.isEmpty() ? Componi(Traduci("Tronchi del lavoro: %s"), {lavoro.Nome}) : titolo,
              Traduci("Selezione del tronco"), Traduci("Nuovo")),
          Tronchi(voce ? CaricaTronchiCompleti(lavoro, *voce) : CaricaTronchi(lavoro)),
          DelLavoro(lavoro),
          Voce(voce) {
        Codice.setEnabled(false);
        Riga(Traduci("Codice tronco :"), &Codice);
        Riga(Traduci("Nome del tronco:"), &Nome);
        Riga(Traduci("Descrizione :"), &Nota);
        Riga(Traduci("Distanza progressiva iniziale :"), &Prog);
        for (const QLineEdit* campo : {&Nome, &Nota, static_cast<QLineEdit*>(&Prog)}) PrendiLasciando(*campo);
        if (voce) {
            for (QAbstractButton* pulsante : Pulsanti->buttons())
                if (Pulsanti->buttonRole(pulsante) == QDialogButtonBox::RejectRole) pulsante->hide();
        } else {
            for (QWidget* campo : std::initializer_list<QWidget*>{&Nota, &Prog, Nuovo, Togli})
                campo->setEnabled(false);
            connect(&Elenco, &QListWidget::itemDoubleClicked, this, &QDialog::accept);
        }
        Aggiorna(0);
    }

    VoceTronco Scelto() const {
        const RTronco* tronco = Attuale();
        return {tronco ? tronco->Codice : TuttiITronchi, Elenco.currentItem()->text()};
    }

    ListaTronchi Tronchi;

 private:
    QStringList Righe() const override {
        QStringList righe;
        if (!Voce) righe << Traduci("Tutti i tronchi");
        for (const RTronco& t : Tronchi) {
            righe << Componi(Traduci("%s - %s (a m. %s) %s"),
                             {t.Codice, t.Nome, TestoReale(t.ProgInizio), t.Nota})
                         .trimmed();
        }
        return righe;
    }

    // Null for the line of all.
    const RTronco* Attuale() const {
        const int indice = Corrente - !Voce;
        return indice < 0 ? nullptr : &Tronchi[indice];
    }

    void Mostra() override {
        const RTronco* t = Attuale();
        Codice.setText(t ? QString::number(t->Codice) : QString());
        Nome.setText(t ? t->Nome : QString());
        Nome.setEnabled(t);
        Nota.setText(t ? t->Nota : QString());
        Prog.clear();
        if (t) Prog.Mostra(t->ProgInizio, -1);
    }

    bool Prendi() override {
        if (!Attuale()) return true;
        for (QLineEdit* campo : {&Nome, &Nota})
            if (campo->text().contains(Separatore))
                return Rifiuta(campo, Traduci("Attenzione! Carattere non ammesso: §"));
        const std::optional<double> inizio = Prog.text().isEmpty() ? 0 : Prog.Valore();
        if (!inizio || *inizio < 0) {
            return Rifiuta(&Prog,
                           Traduci("Attenzione! La progressiva deve essere un numero positivo o nullo"));
        }
        const RTronco nuovo{Attuale()->Codice, Nome.text(), Nota.text(), *inizio};
        if (nuovo == *Attuale()) return true;
        Tronchi[Attuale() - Tronchi.data()] = nuovo;
        return Salva();
    }

    // Those that only the tables know count too: a new stretch must not take over their records.
    void Aggiungi() override {
        const int codice = PrimoCodiceTroncoLibero(CaricaTronchiCompleti(DelLavoro, *Voce));
        Tronchi.push_back({codice, Traduci("Tronco")});
        Salva();
        Aggiorna(int(Tronchi.size()) - 1);
        Nome.setFocus();
        Nome.selectAll();
    }

    void Elimina() override {
        if (Tronchi.size() < 2) return;
        Tronchi.erase(Tronchi.begin() + Corrente);
        Salva();
        Aggiorna(0);
    }

    bool Salva() {
        return SalvaTronchi(DelLavoro, Tronchi) ||
               Rifiuta(&Elenco, Traduci("Impossibile scrivere le impostazioni"));
    }

    const Lavoro DelLavoro;
    Interlocutore* const Voce;
    QLineEdit Codice, Nome, Nota;
    CampoNumero Prog;
};

}  // namespace

std::optional<VoceTronco> ScegliTronco(QWidget* genitore, const Lavoro& lavoro, const QString& titolo) {
    TFTronchi finestra(genitore, lavoro, titolo, nullptr);
    if (finestra.exec() != QDialog::Accepted) return {};
    return finestra.Scelto();
}

void ImpostaTronchi(QWidget* genitore, const Lavoro& lavoro, Interlocutore& voce) {
    const ListaTronchi prima = CaricaTronchi(lavoro);
    TFTronchi finestra(genitore, lavoro, {}, &voce);
    finestra.exec();
    if (finestra.Tronchi == prima) return;
    std::optional<Tabella> percorso = ApriTabella(lavoro.File(ArchivioPercorso), voce);
    if (!percorso) return;
    AggiornaProgressiveTotali(*percorso, finestra.Tronchi);
    SalvaTabella(*percorso, lavoro.File(ArchivioPercorso), voce);
}
