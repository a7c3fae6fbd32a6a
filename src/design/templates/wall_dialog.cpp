#include "design/templates/element_archive.h"
#include "design/templates/template_dialogs.h"
#include "design/templates/wall_fields_widget.h"
#include "forms/form_dialog.h"
#include "platform/translate.h"

namespace {

class TFSezMS1 : public FinestraDati {
 public:
    TFSezMS1(QWidget* genitore, const Lavoro& lavoro, const QString& nome, Interlocutore& voce)
        : FinestraDati(genitore, Traduci("Gestione opere d'arte")),
          Voce(voce),
          Archivio(lavoro),
          Prima(Archivio.Muro(nome)),
          Dati(lavoro, false, voce) {
        Riga(&Dati);
        OperaDArte nuovo;
        nuovo.Nome = nome;
        nuovo.RifInterno = "6", nuovo.RifEsterno = "C", nuovo.Sagoma = "U";  // it carries the road
        Dati.Mostra(Prima.value_or(nuovo));
    }

    QString Nome() const { return Dati.Scritto().Nome; }

 private:
    bool Applica() override {
        if (const auto errore = Dati.Sbagliato()) return Rifiuta(errore->Campo, errore->Testo);
        const OperaDArte muro = Dati.Scritto();
        const bool altroNome = !Prima || muro.Nome.compare(Prima->Nome, Qt::CaseInsensitive) != 0;
        if (altroNome)
            if (const QString rifiuto = Archivio.RifiutoNome(CategoriaMuro, muro.Nome); !rifiuto.isEmpty())
                return Rifiuta(&Dati.Nome, rifiuto);

        bool comune = true;  // as every new one
        QString vecchio;
        if (Prima && muro != *Prima) {
            comune =
                AncheComune(Traduci("Modificare l'elemento anche all'interno dell'archivio globale?"), Voce);
            if (comune && altroNome) {
                const std::optional<bool> rinomina = ChiediSeRinominare(Voce);
                if (!rinomina) return false;
                if (*rinomina) vecchio = Prima->Nome;
            }
        }
        if (Dati.AggiungiStrato() && (muro == Prima || Archivio.Salva(muro, comune, vecchio))) return true;
        return Rifiuta(&Dati.Nome, Traduci("Impossibile scrivere le impostazioni"));
    }

    Interlocutore& Voce;
    ArchivioElementi Archivio;
    const std::optional<OperaDArte> Prima;
    CampiMuro Dati;
};

}  // namespace

std::optional<QString> EditaOperaDArte(QWidget* genitore, const Lavoro& lavoro, const QString& nome,
                                       Interlocutore& voce) {
    TFSezMS1 finestra(genitore, lavoro, nome, voce);
    if (finestra.exec() != QDialog::Accepted) return {};
    return finestra.Nome();
}
