#include "installer/program_settings.h"

#include <QtCore/QDir>
#include <QtCore/QFileInfo>

#include "platform/code_page.h"
#include "platform/ini_file.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/text.h"

namespace {

// Inside the program folder a name counts from there: so the folder can be moved, whatever it is called.
QString NomeInIni(const QString& programma, const QString& cartella) {
    const QString nome = ConBarraFinale(cartella), base = ConBarraFinale(programma);
    return nome == base ? "./" : nome.startsWith(base) ? nome.sliced(base.size()) : nome;
}

bool Contenibile(const QString& nome) {
    return !nome.contains('\\') && DaWindows1252(InWindows1252(nome)) == nome;
}

// Changes of one file, written in one go.
class Modifiche {
 public:
    explicit Modifiche(const QString& file) : Ini(file), Nome(file) {}

    void Imposta(const QString& sezione, const QString& chiave, const ValoreIni& valore) {
        Voci.push_back({sezione, chiave, valore});
    }
    void SeVuoto(const char* sezione, const char* chiave, const QString& valore) {
        if (Ini.Testo(sezione, chiave).isEmpty()) Imposta(sezione, chiave, valore);
    }
    void Scrivi(QStringList& falliti) {
        if (!Ini.Scrivi(Voci)) falliti += Nome;
    }

    FileIni Ini;

 private:
    QString Nome;
    std::vector<FileIni::Voce> Voci;
};

void ImpostaCartelleProgramma(Modifiche& ini, const Installazione& i, const ListaInstallazione& lista) {
    const QString& programma = i.Cartelle.Programma;
    ini.Imposta("Dir", "DirTrelvo", ConBarraFinale(programma));
    ini.Imposta("Dir", "DirLavori", NomeInIni(programma, i.Cartelle.Dati));
    const struct {
        const char *Chiave, *Predefinita;
        int Record;  // of the list, that tells where these files went
    } Cartelle[] = {{"DirDisegni", "Disegni/", 0}, {"DirOutTxt", "", 0},          {"DirTmp", "Tmp/", 0},
                    {"DirDriver", "Drv/", 3},      {"DirSupport", "Support/", 5}, {"DirTipi", "Tipi/", 6}};
    for (const auto& [chiave, predefinita, record] : Cartelle) {
        const QString copiata = record ? lista.Cartella(record) : QString();
        const QString cartella = copiata.isEmpty() ? ConBarraFinale(programma) + predefinita : copiata;
        ini.SeVuoto("Dir", chiave, NomeInIni(programma, cartella));
    }
}

// Profiles for the same target are changed together: one with its fonts switched off switches all of them on.
void AggiornaProfili(Modifiche& cad) {
    constexpr int Fonti = 2;
    std::vector<std::pair<const char*, QStringList>> profili;
    bool spente = false;
    for (const char* chiave : {"C2", "C3", "C5"}) {
        const QStringList campi = cad.Ini.Testo("Compatibilita", chiave).split(u'§');
        if (!campi[0].startsWith("AUTOC", Qt::CaseInsensitive) || campi.value(Fonti).isEmpty()) continue;
        spente |= campi[Fonti].startsWith('0');
        profili.emplace_back(chiave, campi);
    }
    if (!spente) return;
    for (auto& [chiave, campi] : profili) {
        campi[Fonti][0] = '1';
        cad.Imposta("Compatibilita", chiave, campi.join(u'§'));
    }
}

void CompletaCollegamentiCad(Modifiche& cad, const ListaInstallazione& lista) {
    for (const FileDaInstallare& f : lista.File) {
        if (QFileInfo(f.Sorgente).fileName().compare("CAD.INI", Qt::CaseInsensitive) != 0) continue;
        const FileIni fornito(f.Sorgente);
        for (const QString& chiave : fornito.Chiavi("AGGANCIO"))
            if (chiave.startsWith("_AC") && cad.Ini.Testo("AGGANCIO", chiave).isEmpty())
                cad.Imposta("AGGANCIO", chiave, fornito.Testo("AGGANCIO", chiave));
    }
}

}  // namespace

bool CartellaScrivibileInIni(const QString& programma, const QString& cartella) {
    return Contenibile(NomeInIni(programma, cartella));
}

QStringList ScriviImpostazioni(const Installazione& i, const ListaInstallazione& lista) {
    const QString programma = ConBarraFinale(i.Cartelle.Programma);
    QStringList falliti;

    Modifiche ini(PercorsoReale(programma + "Trelvo.INI"));
    ini.Imposta("General", "Versione", VersioneProgramma());
    ini.Imposta("General", "Built", lista.Built);
    ini.Imposta("General", "Lingua", i.Lingua);
    ImpostaCartelleProgramma(ini, i, lista);
    ini.Scrivi(falliti);

    Modifiche cad(PercorsoReale(programma + "CAD.INI"));
    // The program looks here first; later it is the user's own choice.
    if (!i.Aggiornamento) cad.Imposta("INTERNAZIONALE", "Lingua", i.Lingua);
    CompletaCollegamentiCad(cad, lista);
    AggiornaProfili(cad);
    const auto cartella = [&](const char* chiave) {
        return ConBarraFinale(
            QDir(programma).absoluteFilePath(ini.Ini.Testo("Dir", chiave).replace('\\', '/')));
    };
    const QString tipi = cartella("DirTipi");
    const struct {
        const char *Sezione, *Chiave;
        QString File;
    } File[] = {{"Tipolinea", "Nome", tipi + "Linee.lin"},
                {"Tratteggio", "Nome", tipi + "Tratti.pat"},
                {"Fonte", "Nome", tipi + "Txt.fnt"},
                {"Prototipi", "Prototipo1", programma + "QND_Plan.rif"},
                {"Prototipi", "Prototipo2", programma + "QND_Prof.rif"},
                {"Prototipi", "Prototipo3", programma + "QND_Sez.rif"},
                {"Prototipi", "Cad", programma + "Base.rif"},
                {"Varie", "ImmagineApertura", cartella("DirSupport") + "QND_Cop.Bmp"}};
    // Without a name the program takes what it was delivered with: better than one that leads nowhere.
    for (const auto& [sezione, chiave, file] : File)
        if (EsisteFile(file) && Contenibile(file)) cad.SeVuoto(sezione, chiave, PercorsoReale(file));
    cad.Scrivi(falliti);

    const QString barra = programma + "TOOLSBAR.INI";
    const QString sottocartella =
        Token(FileIni(i.Cartelle.Sorgente + "List.lst").Testo("GENERAL", "Dir1"), 2).replace('\\', '/');
    const QString fornita = i.Cartelle.Sorgente + sottocartella + "toolsB_" + i.Edizione + ".ini";
    if (!EsisteFile(barra) && EsisteFile(fornita) && !CopiaInstallato(PercorsoReale(fornita), barra, nullptr))
        falliti += barra;
    return falliti;
}
