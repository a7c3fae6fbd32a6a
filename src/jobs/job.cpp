#include "jobs/job.h"

#include <QtCore/QDateTime>
#include <QtCore/QFile>
#include <QtCore/QFileInfo>

#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/safe_file.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

constexpr int MassimaLunghezzaNome = 8;

bool StessaCartella(const QString& a, const QString& b) {
    return QFileInfo(PercorsoReale(a)).canonicalFilePath() == QFileInfo(PercorsoReale(b)).canonicalFilePath();
}

// One empty line, then the settings of a new job.
bool ScriviDatiIniziali(const Lavoro& lavoro) {
    const std::vector<FileIni::Voce> voci = {
        {"VARIE", "DataCreazione", QDateTime::currentDateTime().toString("dd-MM-yyyy HH.mm.ss")},
        {"VARIE", "TroncoCorrente", -1},
        {"TRONCHI", "T1", "1§"},
        {"STRATI", "1", "Terreno§1§1§2§0.0§65280"},
        {"STRATI", "2", "Progetto§2§2§1§0.0§255"},
    };
    return ScriviFile(lavoro.File(".das"), "\r\n") && lavoro.Dati().Scrivi(voci);
}

}  // namespace

Lavoro LavoroCorrente() {
    const QString nome = FileIni(FileIniPrincipale()).Testo("General", "Lavoro").trimmed().toUpper();
    const Lavoro lavoro{CartellaLavori(), nome};
    return EsisteFile(lavoro.File(ArchivioPunti)) ? lavoro : Lavoro{lavoro.Cartella, {}};
}

bool ImpostaLavoroCorrente(const QString& nome) {
    return FileIni(FileIniPrincipale()).Scrivi("General", "Lavoro", nome);
}

QString ControllaNomeLavoro(const QString& scritto, Interlocutore& voce) {
    const auto rifiuta = [&voce](const QString& motivo) {
        voce.Messaggio(motivo, SoloOk | IconaErrore);
        return QString();
    };
    const QString percorso = scritto.trimmed().replace('\\', '/');
    const qsizetype barra = percorso.lastIndexOf('/');
    const QString file = percorso.sliced(barra + 1).toUpper();
    for (const QChar vietato : QString("-/\\:*?\"<>|§")) {
        if (file.contains(vietato))
            return rifiuta(Componi(Traduci("Carattere del nome lavoro non previsto: %s in %s"),
                                   {QString(vietato), file}));
    }
    const qsizetype punto = file.indexOf('.');
    if (punto >= 0 && file.sliced(punto) != ArchivioPunti)
        return rifiuta(Traduci("Estensione del nome lavoro non valida"));
    const QString nome = file.left(punto).trimmed();
    if (nome.isEmpty()) return rifiuta(Traduci("Nome di file non valido"));
    if (nome.size() > MassimaLunghezzaNome)
        return rifiuta(Traduci("Il nome del lavoro deve essere lungo massimo 8 caratteri"));
    const Lavoro nuovo{CartellaLavori(), nome};
    if (barra >= 0 && !StessaCartella(percorso.left(barra + 1), nuovo.Cartella))
        return rifiuta(Traduci("Il lavoro deve essere creato nella directory dei lavori"));
    for (const TabellaLavoro& tabella : TabelleLavoro) {
        if (EsisteFile(nuovo.File(tabella.Estensione))) {
            return rifiuta(
                Componi(Traduci("Esiste già un lavoro col nome %s\nEliminarlo con l'apposita funzione "
                                "prima di ricrearlo"),
                        {nome + tabella.Estensione}));
        }
    }
    return nome;
}

bool CreaLavoro(const Lavoro& lavoro, Interlocutore& voce) {
    bool riuscito = ScriviDatiIniziali(lavoro);
    for (const TabellaLavoro& tabella : TabelleLavoro)
        riuscito = riuscito && CreaTabella(tabella.Struttura, lavoro.File(tabella.Estensione), voce);
    if (riuscito) return true;
    voce.Messaggio(Componi(Traduci("Errore nella creazione del lavoro %s"), {lavoro.Nome}),
                   SoloOk | IconaErrore);
    for (const TabellaLavoro& tabella : TabelleLavoro) QFile::remove(lavoro.File(tabella.Estensione));
    QFile::remove(lavoro.File(".das"));
    return false;
}

bool NuovoLavoroFile(const Lavoro& lavoro, Interlocutore& voce) {
    bool riuscito = true;
    for (const TabellaLavoro& t : TabelleLavoro) {
        const QString file = lavoro.File(t.Estensione);
        std::optional<Tabella> tabella = ApriTabella(file, voce);
        if (tabella) tabella->Svuota();
        riuscito &= tabella && SalvaTabella(*tabella, file, voce);
    }
    QFile::remove(PercorsoReale(lavoro.File(".OTS")));
    return ScriviFile(lavoro.File(".SSP"), "\r\n") && ScriviDatiIniziali(lavoro) && riuscito;
}
