#include "installer/installation_list.h"

#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtCore/QFileInfo>
#include <cstdio>

#include "platform/ini_file.h"
#include "platform/paths.h"
#include "platform/safe_file.h"
#include "platform/text.h"

namespace {

// "%1" stands for the program folder, "%2" for that of the data.
QString Cartella(const QString& modello, const CartelleInstallazione& cartelle) {
    QString cartella = modello;
    if (modello.startsWith("%1")) cartella = cartelle.Programma + modello.mid(2);
    if (modello.startsWith("%2")) cartella = cartelle.Dati + modello.mid(2);
    return QDir::cleanPath(cartella.replace('\\', '/')) + '/';
}

bool DellEdizione(const QString& lettere, QChar edizione) {
    return lettere.isEmpty() || lettere.contains(edizione);
}

bool Facoltativo(ModoCopia modo) {
    return modo >= ModoCopia::FacoltativoSeManca;
}

QString NomeLibero(QString nome) {
    do nome += ".OLD";
    while (QFileInfo::exists(nome));
    return nome;
}

// One of the folders that the list names, with the section that tells its files.
struct RecordCartella {
    QString Sezione, Sorgente, Destinazione, Tipo;
    bool DiLavoro;  // the jobs or the drawings are there
};

FileDaInstallare LeggiFile(const QStringList& riga, const RecordCartella& cartella) {
    FileDaInstallare f;
    f.Sorgente = PercorsoReale(cartella.Sorgente + riga[0]);
    f.Destinazione = cartella.Destinazione + QString(riga.value(1)).replace('\\', '/');
    f.Tipo = cartella.Tipo, f.Modo = ModoCopia(ValoreIntero(riga.value(2)));
    f.Domanda = riga.value(3).section('|', 0, 0);
    f.Scelta = f.Predefinita = riga.value(3).section('|', 1) == "1";
    f.Esempio = cartella.DiLavoro && f.Modo != ModoCopia::Elimina;
    return f;
}

bool Dentro(const QString& percorso, const CartelleInstallazione& cartelle) {
    const QString pulito = QDir::cleanPath(percorso) + '/';
    return pulito.startsWith(QDir::cleanPath(cartelle.Programma) + '/') ||
           pulito.startsWith(QDir::cleanPath(cartelle.Dati) + '/');
}

// As many as the list says, and really holds.
int Numero(const FileIni& ini, const QString& sezione, const char* chiave) {
    return std::min(ini.Intero(sezione, chiave), int(ini.Chiavi(sezione).size()));
}

void AggiungiFile(ListaInstallazione& lista, const FileIni& ini, const RecordCartella& cartella,
                  const CartelleInstallazione& cartelle, QChar edizione) {
    const int numero = Numero(ini, cartella.Sezione, "Max#");
    for (int n = 1; n <= numero; ++n) {
        const QStringList riga = ini.Testo(cartella.Sezione, "File" + QString::number(n)).split(',');
        if (riga[0].isEmpty() || !DellEdizione(riga.value(5), edizione)) continue;
        FileDaInstallare f = LeggiFile(riga, cartella);
        if (!Dentro(f.Destinazione, cartelle)) {
            lista.Fuori += f.Destinazione;
        } else if (f.Modo == ModoCopia::Elimina || QFileInfo::exists(f.Sorgente)) {
            lista.File.push_back(std::move(f));
        } else if (!Facoltativo(f.Modo)) {
            lista.Mancanti += f.Sorgente;
        }
    }
}

}  // namespace

std::optional<ListaInstallazione> LeggiLista(const CartelleInstallazione& cartelle, QChar edizione) {
    const QString file = cartelle.Sorgente + "List.lst";
    if (!EsisteFile(file)) return {};
    const FileIni ini(file);
    ListaInstallazione lista;
    lista.Built = ini.Testo("GENERAL", "Built", "0");
    const int record = Numero(ini, "GENERAL", "Dir#");
    for (int k = 1; k <= record; ++k) {
        const QStringList campi = ini.Testo("GENERAL", "Dir" + QString::number(k)).split(',');
        lista.Record += campi.size() > 2 ? Cartella(campi[2], cartelle) : QString();
        if (campi.size() < 3 || !DellEdizione(campi.value(4), edizione)) continue;
        if (!Dentro(lista.Record.back(), cartelle)) {
            lista.Fuori += lista.Record.back();
            continue;
        }
        lista.Cartelle += lista.Record.back();
        const QString sorgente = cartelle.Sorgente + QString(campi[1]).replace('\\', '/');
        const bool diLavoro =
            campi[2].startsWith("%2") || lista.Record.back() == Cartella("%1/Disegni", cartelle);
        AggiungiFile(lista, ini, {campi[0], sorgente, lista.Record.back(), campi.value(3), diLavoro},
                     cartelle, edizione);
    }
    if (lista.File.empty() && lista.Mancanti.isEmpty() && lista.Fuori.isEmpty()) return {};
    return lista;
}

std::vector<FileDaInstallare*> Domande(ListaInstallazione& lista) {
    std::vector<FileDaInstallare*> domande;
    for (FileDaInstallare& f : lista.File)
        if ((f.Modo == ModoCopia::Chiedi || f.Modo == ModoCopia::FacoltativoChiedi) &&
            QFileInfo::exists(f.Destinazione))
            domande.push_back(&f);
    return domande;
}

bool CopiaInstallato(const QString& da, const QString& a, QString* errore) {
    QDir().mkpath(QFileInfo(a).path());
    if (!CopiaFile(da, a, errore)) return false;
    QFile::setPermissions(a, QFile::permissions(da) | QFile::ReadOwner | QFile::WriteOwner);
    return true;
}

namespace {

// What happens to the file that a copy may find in its place.
struct Trattamento {
    bool Sostituisce = false, Conserva = false;
};

Trattamento Tratta(const FileDaInstallare& f) {
    const bool presente = QFileInfo::exists(f.Destinazione);
    switch (f.Modo) {
        case ModoCopia::Sostituisci:
        case ModoCopia::FacoltativoSostituisci:
            return {true, false};
        case ModoCopia::SeManca:
        case ModoCopia::FacoltativoSeManca:
            return {!presente, false};
        case ModoCopia::Chiedi:
        case ModoCopia::FacoltativoChiedi:
            return {!presente || f.Scelta, presente};
        case ModoCopia::ConCopia:
            return {true, presente};
        default:
            return {};
    }
}

// Copies that wait beside their places.
class CopiePronte {
 public:
    explicit CopiePronte(QStringList& falliti) : Falliti(falliti) {}

    void Prepara(const QString& da, const QString& a) {
        QString errore;
        Pronte.emplace_back(a + ".nuovo", a);
        if (!CopiaInstallato(da, Pronte.back().first, &errore)) Falliti += a + ": " + errore;
    }
    // After a failure none takes its place any more.
    void MettiAPosto() {
        for (const auto& [copia, file] : Pronte) {
            if (Falliti.isEmpty() && std::rename(QFile::encodeName(copia), QFile::encodeName(file)) != 0)
                Falliti += file + ": " + qt_error_string();
            if (!Falliti.isEmpty()) QFile::remove(copia);
        }
    }

 private:
    QStringList& Falliti;
    std::vector<std::pair<QString, QString>> Pronte;
};

void EliminaVecchi(const ListaInstallazione& lista, QStringList& falliti) {
    for (const FileDaInstallare& f : lista.File) {
        QFile vecchio(f.Destinazione);
        if (f.Modo == ModoCopia::Elimina && vecchio.exists() && !vecchio.remove())
            falliti += f.Destinazione + ": " + vecchio.errorString();
    }
}

}  // namespace

// All copies are made beside their places first and take them together: a program of which only a part is
// newer may not start.
EsitoCopia Copia(const ListaInstallazione& lista, const Avanzamento& avanzamento) {
    EsitoCopia esito;
    esito.Falliti = lista.Fuori;
    CopiePronte copie(esito.Falliti);
    for (size_t i = 0; i < lista.File.size() && esito.Falliti.isEmpty(); ++i) {
        const FileDaInstallare& f = lista.File[i];
        if (avanzamento) avanzamento(f, int(i * 100 / lista.File.size()));
        const Trattamento trattamento = Tratta(f);
        if (!trattamento.Sostituisce) continue;
        if (trattamento.Conserva) {
            esito.Salvati += NomeLibero(f.Destinazione);
            copie.Prepara(f.Destinazione, esito.Salvati.back());
        }
        copie.Prepara(f.Sorgente, f.Destinazione);
    }
    esito.Annullata = !esito.Falliti.isEmpty();
    if (esito.Annullata) esito.Salvati.clear();
    copie.MettiAPosto();
    if (esito.Falliti.isEmpty()) EliminaVecchi(lista, esito.Falliti);
    return esito;
}
