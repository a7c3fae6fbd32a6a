#include "survey/points_window.h"

#include "jobs/archives/points.h"
#include "jobs/tables/column_titles.h"
#include "platform/messages.h"
#include "platform/text.h"
#include "platform/translate.h"
#include "survey/points_listing.h"

namespace {

QColor ColoreSegno(char segno) {
    switch (segno) {
        case Segno::NomeVuoto:
            return QColor(255, 0, 0);
        case Segno::NomeDoppio:
            return QColor(255, 255, 0);
        case Segno::CoordinateDoppie:
            return QColor(0, 255, 0);
        case Segno::CoordinateUguali:
            return QColor(0, 255, 255);
        default:
            return {};
    }
}

}  // namespace

FinestraPunti::FinestraPunti(QWidget* genitore, Interlocutore& voce, const Lavoro& lavoro,
                             const QString& titolo, const QString& nome)
    : FinestraTabella(genitore, voce, titolo, {lavoro.File(ArchivioPunti)}, nome), IlLavoro(lavoro) {
    setWindowState(Qt::WindowMaximized);
    const QStringList titoli = TitoliPunti();
    for (qsizetype i = 0; i < titoli.size(); ++i)
        Intitola(*Modello, PuntoRilievo::Campi()[size_t(i)].Nome, titoli[i]);
    Modello->ColoreCella = [this, segno = Modello->Dati().Campo(u"TMP")](int riga, int) {
        return segno < 0 ? QColor() : ColoreSegno(Modello->Dati().Byte(riga, segno)[0]);
    };
    Griglia->NascondiColonneCampi({"ORDINE", "BLOCCO", "TMP"});
    AggiungiImposta();
}

QString FinestraPunti::Stato() const {
    return Componi(Traduci("Lavoro corrente: %s"), {IlLavoro.Nome}) + " - " + FinestraTabella::Stato();
}

bool FinestraPunti::ChiudeSenza(const QString& domanda, const std::function<void()>& azione) {
    const Risposta risposta = Voce.Messaggio(domanda, SiNoAnnulla | IconaDomanda);
    if (risposta == RispostaSi) azione();
    return risposta == RispostaNo;
}
