#include "survey/points_window.h"

#include "jobs/archives/points.h"
#include "platform/program_folders.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

QColor ColoreSegno(char segno) {
    switch (segno) {
        case Segno::NomeVuoto:
            return QColor(255, 0, 0);
        case Segno::NomeDoppio:
            return QColor(255, 255, 255);
        case Segno::CoordinateDoppie:
            return QColor(0, 255, 0);
        case Segno::CoordinateUguali:
            return QColor(0, 255, 255);
        default:
            return {};
    }
}

QStringList TitoliPunti() {
    const char* usuali[] = {TESTO("Punto"), TESTO("Descrizione"), TESTO("Est"), TESTO("Nord"),
                            TESTO("Quota")};
    const FileIni ini(FileIniPrincipale());
    QStringList titoli;
    for (const char* usuale : usuali)
        titoli +=
            ini.Testo("EDITAINPUTMANUALE", "PuntiTitoloC" + QString::number(titoli.size()), Traduci(usuale));
    return titoli;
}

}  // namespace

FinestraPunti::FinestraPunti(QWidget* genitore, Interlocutore& voce, const Lavoro& lavoro,
                             const QString& titolo, const QString& nome)
    : FinestraTabella(genitore, voce, titolo, {lavoro.File(ArchivioPunti)}, nome), IlLavoro(lavoro) {
    setWindowState(Qt::WindowMaximized);
    Modello->Titoli = TitoliPunti();
    Modello->ColoreRiga = [this, segno = Modello->Dati().Campo(u"TMP")](int riga) {
        return segno < 0 ? QColor() : ColoreSegno(Modello->Dati().Byte(riga, segno)[0]);
    };
    Griglia->NascondiColonneCampi({"ORDINE", "BLOCCO", "TMP"});
    AggiungiImposta();
}

QString FinestraPunti::Stato() const {
    return Componi(Traduci("Lavoro corrente: %s"), {IlLavoro.Nome}) + " - " + FinestraTabella::Stato();
}
