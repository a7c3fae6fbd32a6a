#include "installer/installation.h"

#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtCore/QFileInfo>
#include <set>

#include "installer/program_settings.h"
#include "installer/shortcuts.h"
#include "platform/paths.h"

namespace {

bool Utilizzabile(const QString& cartella) {
    return QDir::isAbsolutePath(cartella) && !QDir(QDir::cleanPath(cartella)).isRoot();
}

// What was given with or without a separator at its end.
Installazione Ripulita(Installazione i) {
    for (QString* cartella : {&i.Cartelle.Programma, &i.Cartelle.Dati})
        *cartella = QDir::cleanPath(*cartella);
    return i;
}

// What an installation will have brought, to be taken away when it fails, so that another attempt starts
// afresh.
struct Novita {
    QStringList File;
    std::set<QString> Cartelle;  // a folder before those inside it

    void Aggiungi(QString cartella) {
        for (cartella = QDir::cleanPath(cartella); !QFileInfo::exists(cartella);
             cartella = QFileInfo(cartella).path())
            Cartelle.insert(cartella);
    }
    void Ritira() const {
        for (const QString& file : File) QFile::remove(file);
        for (auto c = Cartelle.rbegin(); c != Cartelle.rend(); ++c) QDir().rmdir(*c);
    }
};

// What the folders and files of the list will add to the disk.
Novita NovitaDi(const Installazione& i, const QStringList& cartelle, const ListaInstallazione& lista) {
    Novita nuovi;
    for (const QString& cartella : cartelle) nuovi.Aggiungi(cartella);
    for (const FileDaInstallare& f : lista.File) {
        nuovi.Aggiungi(QFileInfo(f.Destinazione).path());
        if (!i.Aggiornamento && !QFileInfo::exists(f.Destinazione)) nuovi.File += f.Destinazione;
    }
    return nuovi;
}

// Where the former data are now; empty when they could not be moved.
QString MettiDaParte(const QString& dati) {
    const QString altrove = CartellaNuova(dati + "_old", 1);
    return QDir().rename(dati, altrove) ? altrove : QString();
}

void CreaECopia(EsitoInstallazione& esito, const Installazione& i, const QStringList& cartelle,
                const ListaInstallazione& lista, const Avanzamento& avanzamento) {
    for (const QString& cartella : cartelle)
        if (!QDir().mkpath(cartella)) esito.Impedimento = Ostacolo::CartellaNonCreata;
    if (esito.Impedimento != Ostacolo::Nessuno) return;
    static_cast<EsitoCopia&>(esito) = Copia(lista, avanzamento);
    if (esito.Falliti.isEmpty()) esito.Falliti = ScriviImpostazioni(i, lista);
}

// Each with the reason why it can't be read.
QStringList FileMancanti(const ListaInstallazione& lista) {
    QStringList mancanti;
    for (const QString& manca : lista.Mancanti) {
        QFile file(manca);
        (void)file.open(QIODevice::ReadOnly);
        mancanti += manca + ": " + file.errorString();
    }
    return mancanti;
}

}  // namespace

Ostacolo Controlla(const Installazione& richiesta) {
    if (!Utilizzabile(richiesta.Cartelle.Programma) || !Utilizzabile(richiesta.Cartelle.Dati))
        return Ostacolo::CartellaMancante;
    const Installazione i = Ripulita(richiesta);
    const auto& [sorgente, programma, dati] = i.Cartelle;
    if (!CartellaScrivibileInIni(programma, dati)) return Ostacolo::NomeNonAmmesso;
    if (CartellaVuota(dati)) return Ostacolo::Nessuno;
    const auto trovata = InstallazioneIn(programma);
    if (i.Aggiornamento && trovata && trovata->Dati == dati) return Ostacolo::Nessuno;
    // Never the folder around the program.
    if (!EsisteFile(dati + "/QNDWORK.DBW") || (programma + '/').startsWith(dati + '/'))
        return Ostacolo::DocumentiAltrui;
    return i.Aggiornamento || i.SpostaArchivio ? Ostacolo::Nessuno : Ostacolo::ArchivioPresente;
}

EsitoInstallazione Installa(const Installazione& richiesta, ListaInstallazione lista,
                            const Avanzamento& avanzamento) {
    EsitoInstallazione esito;
    esito.Impedimento = lista.Fuori.isEmpty() ? Controlla(richiesta) : Ostacolo::FuoriCartelle;
    if (esito.Impedimento != Ostacolo::Nessuno) return esito;
    const Installazione i = Ripulita(richiesta);
    const QString& dati = i.Cartelle.Dati;

    if (!i.Aggiornamento && !CartellaVuota(dati)) {
        esito.ArchivioSpostato = MettiDaParte(dati);
        if (esito.ArchivioSpostato.isEmpty()) {
            esito.Impedimento = Ostacolo::CartellaNonCreata;
            return esito;
        }
    }
    if (i.Aggiornamento) std::erase_if(lista.File, [](const FileDaInstallare& f) { return f.Esempio; });
    // What a folder holds that is new to the program is somebody's own.
    if (!i.Aggiornamento)
        for (FileDaInstallare& f : lista.File)
            if (f.Modo == ModoCopia::Sostituisci) f.Modo = ModoCopia::ConCopia;
    const QStringList cartelle = QStringList{i.Cartelle.Programma, dati} + lista.Cartelle;
    const Novita nuovi = NovitaDi(i, cartelle, lista);
    CreaECopia(esito, i, cartelle, lista, avanzamento);
    if (!esito.Completa()) {
        nuovi.Ritira();
        if (!esito.ArchivioSpostato.isEmpty() && QDir().rename(esito.ArchivioSpostato, dati))
            esito.ArchivioSpostato.clear();
        return esito;
    }
    if (i.Collegamenti) esito.Falliti = CreaCollegamenti(i.Nome, i.Cartelle.Programma);
    esito.Falliti += FileMancanti(lista);
    return esito;
}
