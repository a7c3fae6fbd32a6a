#include <QtGui/QScreen>
#include <cstring>

#include "cad/aids/selection_phase.h"
#include "cad/properties/property_commands.h"
#include "cad/properties/property_dialog.h"
#include "platform/text.h"

// LISTA: the properties of the selected entities, one after the other. What the user changed on the way is
// one step of "Annulla"; looking changes nothing.

namespace {

constexpr const RigaProprieta* Tabella[] = {
    &ProprietaPunto, &ProprietaLinea,     &ProprietaCerchio,    &ProprietaArco, &ProprietaEllisse,
    &ProprietaTesto, &ProprietaPolilinea, &ProprietaTratteggio, &ProprietaArea, &ProprietaBlocco};

std::unique_ptr<FinestraProprieta> ApriProprieta(Editor& editor, QWidget* genitore, const InfoEntita& e) {
    for (const RigaProprieta* riga : Tabella)
        if (std::strchr(riga->Tipi, e.Tipo)) return riga->Crea(editor, genitore, e);
    return nullptr;
}

void EditaProprietaEntita(Editor& editor, QWidget* genitore) {
    std::vector<Handle> selezionate;
    for (const InfoEntita& e : editor.disegno.ListaEntita())
        if (e.Selezione) selezionate.push_back(e.Handle);
    editor.Scrivi(Traduci("LISTA") + ": " + Componi(Traduci("%s entità selezionate"), {selezionate.size()}));

    Operazione op(editor.disegno, Comandi::Lista);
    const int numero = int(selezionate.size());
    std::optional<QPoint> posto;  // where the user put the last dialog
    for (int i = 0; i >= 0 && i < numero;) {
        const InfoEntita& e = *editor.disegno.Trova(selezionate[i]);
        const std::unique_ptr<FinestraProprieta> finestra = ApriProprieta(editor, genitore, e);
        finestra->setWindowTitle(finestra->windowTitle() + QString(" (%1/%2)").arg(i + 1).arg(numero) +
                                 (e.Provenienza == '*' ? " *" : ""));
        finestra->AbilitaUscite(i + 1 < numero, i > 0);
        if (posto) {
            QRect dove(*posto, finestra->sizeHint());
            dove.moveBottom(std::min(dove.bottom(), finestra->screen()->availableGeometry().bottom()));
            finestra->setGeometry(dove);
        }
        const int uscita = finestra->exec();
        posto = finestra->geometry().topLeft();
        if (finestra->Modificata()) {
            op.Modifica(selezionate[i], [&](InfoEntita& nuova) { nuova = finestra->Entita(); });
            op.Conferma();
            editor.Aggiorna();
        }
        if (uscita == FinestraProprieta::Chiusura) break;
        i += uscita == FinestraProprieta::Successiva ? 1 : -1;
    }
}

}  // namespace

void AvviaLista(Editor& editor, QWidget* genitore) {
    AvviaConSelezione(editor, Comandi::Lista, TESTO("LISTA"),
                      PoiRilascia(editor, [genitore](Editor& e) { EditaProprietaEntita(e, genitore); }));
}
