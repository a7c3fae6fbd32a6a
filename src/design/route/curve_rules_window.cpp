#include "design/route/curve_rules_window.h"

#include "cad/editor/editor.h"
#include "design/route/curve_rules.h"
#include "design/route/road.h"
#include "output/reports/text_window.h"
#include "platform/text.h"

namespace {

void Mostra(QWidget* genitore, const Lavoro& lavoro, Interlocutore& voce, const char* titolo,
            const char* finestra, QStringList (*calcola)(Percorso&, const Specifiche&)) {
    StradaInModifica strada;
    if (!strada.Apri(lavoro, "regole", voce)) return;
    Percorso& percorso = strada.Ora.Percorso;
    if (CalcolaSensoCurve(percorso).isEmpty()) {
        voce.Messaggio(Traduci("Il profilo non ha curve circolari planimetriche."), IconaInformazione);
        return;
    }
    const QStringList righe = calcola(percorso, LeggiSpecifiche(lavoro, voce));
    if (!strada.Salva(voce)) return;
    MostraTesto(genitore, Componi(Traduci(finestra), {lavoro.Nome}),
                QStringList{{}, Spazi(12) + Componi(Traduci(titolo), {lavoro.Nome}), {}} + righe,
                {.Massimizzata = true});
}

}  // namespace

void MostraSensoCurve(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    Mostra(genitore, lavoro, editor.voce, TESTO("SENSO ROTATORIO DELLE CURVE  -  LAVORO %s"),
           TESTO("SENSO ROTATORIO DELLE CURVE DEL LAVORO %s"),
           [](Percorso& percorso, const Specifiche&) { return CalcolaSensoCurve(percorso); });
}

void MostraPendenzeCurve(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    Mostra(genitore, lavoro, editor.voce, TESTO("SOPRAELEVAZIONE DELLE CURVE  -  LAVORO %s"),
           TESTO("PENDENZE IN CURVA DEL LAVORO %s"), CalcolaPendenzeCurve);
}

void MostraAllargamentiCurve(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    Mostra(genitore, lavoro, editor.voce, TESTO("ALLARGAMENTI DELLE CURVE  -  LAVORO %s"),
           TESTO("ALLARGAMENTO IN CURVA DEL LAVORO %s"), CalcolaAllargamentiCurve);
}
