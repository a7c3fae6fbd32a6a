#include "jobs/stretch_dialog.h"

#include <algorithm>

#include "forms/list_dialog.h"
#include "jobs/archives/polygonal.h"
#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

class TFTronchi : public FinestraElenco {
 public:
    TFTronchi(QWidget* genitore, const Lavoro& lavoro, ListaTronchi tronchi,
              const std::function<QString(int)>& contenuto, Interlocutore& voce)
        : FinestraElenco(genitore, Componi(Traduci("Tronchi del lavoro: %s"), {lavoro.Nome}),
                         Traduci("Selezione del tronco"), Traduci("Nuovo")),
          Tronchi(std::move(tronchi)),
          IlLavoro(lavoro),
          Usati(Tronchi),
          Contenuto(contenuto),
          Voce(voce) {
        Codice.setEnabled(false);
        Riga(Traduci("Codice tronco :"), &Codice);
        Riga(Traduci("Nome del tronco:"), &Nome);
        Riga(Traduci("Descrizione :"), &Nota);
        Riga(Traduci("Distanza progressiva iniziale :"), &Prog);
        for (const QLineEdit* campo : {&Nome, &Nota, static_cast<QLineEdit*>(&Prog)}) PrendiLasciando(*campo);
        Aggiorna(0);
    }

    ListaTronchi Tronchi;

 private:
    QStringList Righe() const override {
        QStringList righe;
        for (const RTronco& t : Tronchi) {
            const QString inizio = Componi(Traduci(" (a m. %s)"), {TestoReale(t.ProgInizio)});
            righe << (TitoloTronco(t) + inizio + ' ' + t.Nota).trimmed();
        }
        return righe;
    }

    RTronco* Attuale() { return Corrente < 0 ? nullptr : &Tronchi[Corrente]; }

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
        *Attuale() = {Attuale()->Codice, Nome.text(), Nota.text(), *inizio};
        return true;
    }

    // The code of a stretch that is gone is not free before all that belonged to it is gone, too.
    void Aggiungi() override {
        const int codice = PrimoCodiceTroncoLibero(Usati);
        Tronchi.push_back({codice, Traduci("Tronco")});
        Usati.push_back(Tronchi.back());
        Aggiorna(int(Tronchi.size()) - 1);
        Nome.setFocus();
        Nome.selectAll();
    }

    void Elimina() override {
        if (Tronchi.size() < 2) return;
        const int codice = Attuale()->Codice;
        const auto poligonale = LeggiTabella(IlLavoro.File(ArchivioPoligonale)).value_or(Tabella());
        const auto vertici = std::ranges::count(LeggiRecord<VerticePoligonale>(poligonale), codice,
                                                &VerticePoligonale::Tratto);
        QString suoi = Contenuto(codice);
        if (vertici > 0) suoi += '\n' + Componi(Traduci("vertici della poligonale d'asse: %d"), {vertici});
        const QString domanda = Componi(Traduci("Con il tronco %s se ne va anche quello che gli appartiene:"),
                                        {Righe()[Corrente]}) +
                                '\n' + suoi.trimmed() + "\n\n" + Traduci("Eliminarlo?");
        if (!suoi.isEmpty() && Voce.Messaggio(domanda, SiNo | IconaAvviso | SecondoPredefinito) != RispostaSi)
            return;
        Tronchi.erase(Tronchi.begin() + Corrente);
        Aggiorna(0);
    }

    const Lavoro& IlLavoro;
    ListaTronchi Usati;
    const std::function<QString(int)>& Contenuto;
    Interlocutore& Voce;
    QLineEdit Codice, Nome, Nota;
    CampoNumero Prog;
};

}  // namespace

bool ModificaTronchi(QWidget* genitore, const Lavoro& lavoro, ListaTronchi& tronchi,
                     const std::function<QString(int)>& contenuto, Interlocutore& voce) {
    TFTronchi finestra(genitore, lavoro, tronchi, contenuto, voce);
    if (finestra.exec() != QDialog::Accepted) return false;
    QStringList nuovi;
    for (const RTronco& t : finestra.Tronchi)
        if (IndiceTronco(tronchi, t.Codice) < 0) nuovi += TitoloTronco(t);
    const auto conStrada = [&](const RTronco& t) { return !contenuto(t.Codice).isEmpty(); };
    if (!nuovi.isEmpty() && std::ranges::any_of(tronchi, conStrada))
        voce.Messaggio(
            Componi(
                Traduci("La strada non è ancora divisa: manca l'asse di %s.\n\n"
                        "La divide la poligonale. In EDITA POLIGONALE D'ASSE il vertice di confine sta due "
                        "volte: in fondo a un tronco e all'inizio dell'altro. Poi IMPORTA DA TRACCIATO."),
                {nuovi.join(", ")}),
            IconaInformazione);
    tronchi = finestra.Tronchi;
    return true;
}
