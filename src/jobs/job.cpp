#include "jobs/job.h"

#include <QtCore/QDateTime>
#include <QtCore/QFile>

#include "jobs/job_index.h"
#include "jobs/job_question.h"
#include "jobs/stretches.h"
#include "jobs/tables/table_file.h"
#include "jobs/tables/table_lock.h"
#include "platform/code_page.h"
#include "platform/file_set.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

constexpr int MassimaLunghezzaNome = 8;
constexpr const char *ChiaveDisegnoAltrui = "DisegnoAltrui", *ChiaveDisegnoSuo = "DisegnoSuo";

// Empty without a drawing.
QString StatoDisegno(const Lavoro& lavoro) {
    const QString file = PercorsoReale(lavoro.Disegno());
    if (!EsisteFile(file)) return {};
    const ImprontaFile impronta(file);
    return QString::number(impronta.Ora) + ' ' + QString::number(impronta.Byte);
}

QString Adesso() {
    return QDateTime::currentDateTime().toString("dd-MM-yyyy HH.mm.ss");
}

// One empty line, then the settings of a new job.
FileNuovo DatiIniziali(const Lavoro& lavoro) {
    std::vector<FileIni::Voce> voci = {
        {"VARIE", "DataCreazione", Adesso()}, {"VARIE", "TroncoCorrente", -1}, {"TRONCHI", "T1", "1§"}};
    for (const FileIni::Voce& strato : StratiIniziali(Traduci("Terreno"), Traduci("Progetto")))
        voci.push_back(strato);
    return {lavoro.File(".das"), {"\r\n", *FileIni({}).Con(voci)}};
}

// What was made for a route and its sections means nothing once others take their place.
std::vector<FileNuovo> SenzaDatiDerivati(const Lavoro& lavoro) {
    std::vector<FileNuovo> file = {{lavoro.File(ArchivioAssegnazioni), {"\r\n"}}};
    for (const char* derivato : {CopiaSezioni, ArchivioCoppie, ArchivioCigli, ArchivioPuntiProfilo})
        file.push_back({lavoro.File(derivato), {}, true});
    return file;
}

std::vector<ImprontaFile> Impronte(const Lavoro& lavoro) {
    std::vector<ImprontaFile> impronte;
    for (const char* nome : FileLavoro) impronte.emplace_back(lavoro.File(nome));
    return impronte;
}

std::optional<std::vector<FileNuovo>> LeggiFile(const Lavoro& da, const Lavoro& a) {
    std::vector<FileNuovo> copie;
    for (const char* nome : FileLavoro) {
        QFile file(PercorsoReale(da.File(nome)));
        const bool presente = file.exists();
        if (presente && !file.open(QIODevice::ReadOnly)) return {};
        copie.push_back({a.File(nome), {presente ? file.readAll() : QByteArray()}, !presente});
        if (file.error() != QFile::NoError) return {};
    }
    return copie;
}

bool Registra(const Lavoro& lavoro, const std::vector<FileNuovo>& file, Interlocutore& voce) {
    PresaTabelle presa;
    QString errore;
    if (!presa.PrendiLavoro(lavoro.File(ArchivioPunti))) {
        errore = Componi(Traduci("%s è in uso da %s."), {lavoro.Nome, presa.Chi()});
    } else if (ScriviInsieme(SegnoInsieme(lavoro.File(ArchivioPunti)), file, &errore)) {
        return true;
    }
    voce.Messaggio(errore, SoloOk | IconaErrore);
    return false;
}

}  // namespace

QString Lavoro::Disegno() const {
    return CartellaDisegni() + Nome + ".dxf";
}

// The job remembers how that file stood: saved anew, it is the job's.
bool Lavoro::DisegnoAltrui() const {
    const QString allora = Dati().Testo("VARIE", ChiaveDisegnoAltrui);
    return !allora.isEmpty() && allora == StatoDisegno(*this);
}

void RicordaDisegnoAltrui(const Lavoro& lavoro, bool suo) {
    FileIni dati = lavoro.Dati();
    QString stato = StatoDisegno(lavoro);
    if (suo || stato == dati.Testo("VARIE", ChiaveDisegnoSuo)) stato.clear();
    if (dati.Testo("VARIE", ChiaveDisegnoAltrui) != stato) dati.Scrivi("VARIE", ChiaveDisegnoAltrui, stato);
}

void AnnotaDisegno(const Lavoro& copia) {
    copia.Dati().Scrivi("VARIE", ChiaveDisegnoSuo, copia.DisegnoAltrui() ? QString() : StatoDisegno(copia));
}

bool CopiaFileLavoro(const Lavoro& da, const Lavoro& a, const std::vector<FileNuovo>& altri) {
    PresaTabelle presa;
    if (!presa.PrendiLavoro(a.File(ArchivioPunti))) return false;
    ConcludiSalvataggio(da.File(ArchivioPunti));
    std::vector<FileNuovo> file;
    for (int volta = 0; volta < 100 && file.empty(); ++volta) {
        const std::vector<ImprontaFile> prima = Impronte(da);
        std::optional<std::vector<FileNuovo>> copie = LeggiFile(da, a);
        if (!copie) return false;
        // Somebody may be storing them.
        if (!EsisteFile(SegnoInsieme(da.File(ArchivioPunti))) && Impronte(da) == prima) file = *copie;
    }
    if (file.empty()) return false;
    file.insert(file.end(), altri.begin(), altri.end());
    return ScriviInsieme(SegnoInsieme(a.File(ArchivioPunti)), file) &&
           std::all_of(std::begin(TabelleLavoro), std::end(TabelleLavoro),
                       [&](const TabellaLavoro& t) { return EsisteFile(a.File(t.Estensione)); });
}

bool CopiaFileLavoro(const Lavoro& da, const Lavoro& a) {
    return CopiaFileLavoro(da, a, {});
}

bool TogliFileLavoro(const Lavoro& lavoro) {
    return TogliFileLavoro(lavoro, {});
}

bool TogliFileLavoro(const Lavoro& lavoro, const std::vector<FileNuovo>& altri) {
    std::vector<FileNuovo> file = altri;
    for (const char* nome : FileLavoro) file.push_back({lavoro.File(nome), {}, true});
    return ScriviInsieme(SegnoInsieme(lavoro.File(ArchivioPunti)), file);
}

Lavoro LavoroCorrente() {
    const QString nome = FileIni(FileIniPrincipale()).Testo("General", "Lavoro").trimmed().toUpper();
    const Lavoro lavoro{CartellaLavori(), nome};
    return !nome.contains('/') && EsisteFile(lavoro.File(ArchivioPunti)) ? lavoro
                                                                         : Lavoro{lavoro.Cartella, {}};
}

bool ImpostaLavoroCorrente(const QString& nome) {
    return FileIni(FileIniPrincipale()).Scrivi("General", "Lavoro", nome);
}

bool DisegnoLavoroAutomatico() {
    return FileIni(FileIniPrincipale()).Booleano("Varie", "Aggdis", true);
}

std::vector<FileIni::Voce> StratiIniziali(const QString& terreno, const QString& progetto) {
    return {{"STRATI", "1", terreno + "§1§1§2§0.0§65280"}, {"STRATI", "2", progetto + "§2§2§1§0.0§255"}};
}

bool RimettiDati(const Lavoro& lavoro) {
    std::vector<FileIni::Voce> voci = StratiIniziali();
    voci.push_back({"VARIE", "DataCreazione", Adesso()});
    return lavoro.Dati().Scrivi(voci);
}

QString NomeDaFile(const QString& scritto, Interlocutore& voce) {
    const auto rifiuta = [&voce](const QString& motivo) {
        voce.Messaggio(motivo, SoloOk | IconaErrore);
        return QString();
    };
    const QString file = scritto.trimmed().toUpper();
    for (const QChar vietato : QString("-/\\:*?\"<>|§")) {
        if (file.contains(vietato))
            return rifiuta(Componi(Traduci("Carattere del nome lavoro non previsto: %s in %s"),
                                   {QString(vietato), file}));
    }
    const qsizetype punto = file.indexOf('.');
    if (punto >= 0 && file.sliced(punto) != ArchivioPunti)
        return rifiuta(Traduci("Estensione del nome lavoro non valida"));
    const QString nome = file.left(punto).trimmed();
    if (nome.isEmpty() || DaWindows1252(InWindows1252(nome)) != nome)  // the list of jobs must hold it
        return rifiuta(Traduci("Nome di file non valido"));
    if (nome.size() > MassimaLunghezzaNome)
        return rifiuta(Traduci("Il nome del lavoro deve essere lungo massimo 8 caratteri"));
    return nome;
}

QString ControllaNomeLavoro(const QString& scritto, Interlocutore& voce) {
    const QString percorso = scritto.trimmed().replace('\\', '/');
    const qsizetype barra = percorso.lastIndexOf('/');
    const QString nome = NomeDaFile(percorso.sliced(barra + 1), voce);
    if (nome.isEmpty()) return {};
    const auto rifiuta = [&voce](const QString& motivo) {
        voce.Messaggio(motivo, SoloOk | IconaErrore);
        return QString();
    };
    const Lavoro nuovo{CartellaLavori(), nome};
    if (barra >= 0 && !StessoPercorso(percorso.left(barra + 1), nuovo.Cartella))
        return rifiuta(Traduci("Il lavoro deve essere creato nella directory dei lavori"));
    QStringList presenti;
    for (const TabellaLavoro& tabella : TabelleLavoro)
        if (EsisteFile(nuovo.File(tabella.Estensione))) presenti += nome + tabella.Estensione;
    if (presenti.isEmpty()) return nome;
    if (presenti.size() == std::ssize(TabelleLavoro) || LeggiDatiGenerali(nuovo, voce)) {
        return rifiuta(Componi(Traduci("Esiste già un lavoro col nome %s\nEliminarlo con l'apposita funzione "
                                       "prima di ricrearlo"),
                               {presenti.front()}));
    }
    const QString domanda = Traduci(
        "Ci sono resti di un lavoro %s che non è in elenco (%s). Mettere il nuovo lavoro al loro posto?");
    const bool sostituisce = voce.Messaggio(Componi(domanda, {nome, presenti.join(", ")}),
                                            SiNo | IconaAvviso | SecondoPredefinito) == RispostaSi;
    return sostituisce ? nome : QString();
}

bool CreaLavoro(const Lavoro& lavoro, Interlocutore& voce) {
    const std::optional<FileNuovo> indice = IndiceCon(lavoro, {}, voce);
    bool riuscito = indice.has_value();
    std::vector<FileNuovo> file = {DatiIniziali(lavoro), indice.value_or(FileNuovo())};
    // An older job of this name may have left some of its files.
    for (const char* resto : {ArchivioAssegnazioni, ArchivioCoppie, ArchivioCigli, ArchivioPuntiProfilo})
        file.push_back({lavoro.File(resto), {}, true});
    for (const TabellaLavoro& t : TabelleLavoro) {
        QString errore;
        const std::optional<Tabella> tabella = NuovaTabella(t.Struttura, lavoro.File(t.Estensione), &errore);
        if (!tabella) voce.Messaggio(errore, SoloOk | IconaErrore);
        riuscito &= tabella.has_value();
        if (tabella) file.push_back({lavoro.File(t.Estensione), ByteTabella(*tabella)});
    }
    if (riuscito && Registra(lavoro, file, voce)) {
        RicordaDisegnoAltrui(lavoro);
        return true;
    }
    voce.Messaggio(Componi(Traduci("Errore nella creazione del lavoro %s"), {lavoro.Nome}),
                   SoloOk | IconaErrore);
    return false;
}

bool SostituisciTabelle(const Lavoro& lavoro, const std::vector<Tabella>& tabelle,
                        const std::vector<RTronco>& tronchi, Interlocutore& voce) {
    std::vector<FileNuovo> file = SenzaDatiDerivati(lavoro);
    const std::optional<QByteArray> dati = DatiConTronchi(lavoro, tronchi, {}, {"PROGETTO"});
    if (!dati) return false;
    file.push_back({lavoro.File(".das"), {*dati}});
    for (size_t i = 0; i < tabelle.size(); ++i)
        file.push_back({lavoro.File(TabelleLavoro[i].Estensione), ByteTabella(tabelle[i])});
    return Registra(lavoro, file, voce);
}

bool NuovoLavoroFile(const Lavoro& lavoro, Interlocutore& voce) {
    std::vector<FileNuovo> file = SenzaDatiDerivati(lavoro);
    file.push_back(DatiIniziali(lavoro));
    for (const TabellaLavoro& t : TabelleLavoro) {
        std::optional<Tabella> tabella = ApriTabella(lavoro.File(t.Estensione), voce);
        if (!tabella) return false;
        tabella->Svuota();
        file.push_back({lavoro.File(t.Estensione), ByteTabella(*tabella)});
    }
    return Registra(lavoro, file, voce);
}

void EliminaDatiLavoro(const Lavoro& lavoro, Interlocutore& voce) {
    DomandaSulLavoro domanda(lavoro);
    if (domanda.ChiediSeEliminareDati(voce) && !NuovoLavoroFile(lavoro, voce)) {
        voce.Messaggio(Componi(Traduci("Alcuni dati del lavoro %s non sono stati cancellati"), {lavoro.Nome}),
                       SoloOk | IconaErrore);
    }
}
