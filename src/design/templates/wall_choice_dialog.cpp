#include "design/templates/element_archive.h"
#include "design/templates/template_dialogs.h"
#include "design/templates/wall_fields_widget.h"
#include "forms/list_dialog.h"
#include "platform/messages.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

class TFSezMuro : public FinestraElenco {
 public:
    TFSezMuro(QWidget* genitore, const Lavoro& lavoro, const QString& nome, Interlocutore& voce)
        : FinestraElenco(genitore, Traduci("Gestione opere d'arte"), Traduci("Opere d'arte"),
                         Traduci("Nuovo")),
          Voce(voce),
          Archivio(lavoro),
          Dati(lavoro, true, voce) {
        Riga(&Dati);
        QSizePolicy posto = Dati.sizePolicy();
        posto.setRetainSizeWhenHidden(true);
        Dati.setSizePolicy(posto);
        PrendiLasciando(Dati.Nome);
        connect(&Elenco, &QListWidget::itemDoubleClicked, this, &QDialog::accept);
        MostraOpera(nome);
    }

    QString Scelta() const { return Righe().value(Corrente); }

 private:
    QStringList Righe() const override {
        QStringList righe;
        for (const ArchivioElementi::Voce& opera : Archivio.Elenco(CategoriaOpera)) righe += opera.Nome;
        return righe;
    }

    void MostraOpera(const QString& nome) {
        const QStringList righe = Righe();
        const auto sua = std::ranges::find_if(righe, [&nome](const QString& riga) {
            return riga.compare(nome.trimmed(), Qt::CaseInsensitive) == 0;
        });
        Aggiorna(sua == righe.end() ? 0 : int(sua - righe.begin()));
    }

    void Mostra() override {
        const std::optional<OperaDArte> opera = Archivio.Muro(Scelta(), CategoriaOpera);
        Dati.setEnabled(opera.has_value());  // other kinds of works have none
        Dati.setVisible(opera.has_value());
        Togli->setEnabled(Corrente >= 0);
        Dati.Mostra(opera.value_or(OperaDArte{}));
        Prima = Dati.Scritto();
    }

    bool Prendi() override {
        const OperaDArte opera = Dati.Scritto();
        if (!Dati.isEnabled() || opera == Prima) return true;
        if (const auto errore = Dati.Sbagliato()) return Rifiuta(errore->Campo, errore->Testo);
        const bool altroNome = opera.Nome.compare(Prima.Nome, Qt::CaseInsensitive) != 0;
        QString vecchio;
        if (altroNome) {
            if (const QString rifiuto = Archivio.RifiutoNome(CategoriaOpera, opera.Nome); !rifiuto.isEmpty())
                return Rifiuta(&Dati.Nome, rifiuto);
            const std::optional<bool> rinomina = Prima.Nome == Nuova ? true : ChiediSeRinominare(Voce);
            if (!rinomina) return false;
            if (*rinomina) vecchio = Prima.Nome;
        }
        if (!Archivio.Salva(opera, true, vecchio)) return NonScritto();
        Prima = opera;
        if (altroNome) MostraOpera(opera.Nome);
        return true;
    }

    void Aggiungi() override {
        OperaDArte opera;
        opera.Sagoma.clear();
        opera.Nome = Traduci("Nuova opera");
        for (int n = 2; Archivio.Muro(opera.Nome, CategoriaOpera); ++n)
            opera.Nome = Traduci("Nuova opera") + ' ' + QString::number(n);
        if (!Archivio.Salva(opera, true)) {
            NonScritto();
            return;
        }
        Nuova = opera.Nome;
        MostraOpera(Nuova);
        Dati.Nome.setFocus();
        Dati.Nome.selectAll();
    }

    void Elimina() override {
        const QString domanda =
            Componi(Traduci("Selezionato: %s\nEliminare l'elemento selezionato?"), {Scelta()});
        if (Voce.Messaggio(domanda, SiNo | IconaDomanda | SecondoPredefinito) != RispostaSi) return;
        if (!Archivio.Elimina(CategoriaOpera, Scelta(), true)) NonScritto();
        Aggiorna(std::min(Corrente, int(Righe().size()) - 1));
    }

    bool Applica() override {
        return FinestraElenco::Applica() && (!Dati.isEnabled() || Dati.AggiungiStrato() || NonScritto());
    }

    bool NonScritto() { return Rifiuta(&Elenco, Traduci("Impossibile scrivere le impostazioni")); }

    Interlocutore& Voce;
    ArchivioElementi Archivio;
    CampiMuro Dati;
    OperaDArte Prima;  // the current one as it is stored
    QString Nuova;     // has no name yet that the user gave it
};

}  // namespace

std::optional<QString> ScegliOperaDArte(QWidget* genitore, const Lavoro& lavoro, const QString& nome,
                                        Interlocutore& voce) {
    TFSezMuro finestra(genitore, lavoro, nome, voce);
    if (finestra.exec() != QDialog::Accepted || finestra.Scelta().isEmpty()) return {};
    return finestra.Scelta();
}
