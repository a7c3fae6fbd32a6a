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

}  // namespace

std::optional<ListaInstallazione> LeggiLista(const CartelleInstallazione& cartelle, QChar edizione) {
    const QString file = cartelle.Sorgente + "List.lst";
    if (!EsisteFile(file)) return {};
    const FileIni ini(file);
    ListaInstallazione lista;
    lista.Built = ini.Testo("GENERAL", "Built", "0");
    const int record = ini.Intero("GENERAL", "Dir#");
    for (int k = 1; k <= record; ++k) {
        const QStringList campi = ini.Testo("GENERAL", "Dir" + QString::number(k)).split(',');
        lista.Record += campi.size() > 2 ? Cartella(campi[2], cartelle) : QString();
        if (campi.size() < 3 || !DellEdizione(campi.value(4), edizione)) continue;
        lista.Cartelle += lista.Record.back();
        const int file = ini.Intero(campi[0], "Max#");
        for (int n = 1; n <= file; ++n) {
            const QStringList riga = ini.Testo(campi[0], "File" + QString::number(n)).split(',');
            if (riga[0].isEmpty() || !DellEdizione(riga.value(5), edizione)) continue;
            FileDaInstallare f;
            f.Sorgente = PercorsoReale(cartelle.Sorgente + QString(campi[1]).replace('\\', '/') + riga[0]);
            f.Destinazione = lista.Record.back() + QString(riga.value(1)).replace('\\', '/');
            f.Tipo = campi.value(3), f.Modo = ModoCopia(ValoreIntero(riga.value(2)));
            f.Domanda = riga.value(3).section('|', 0, 0);
            f.Scelta = f.Predefinita = riga.value(3).section('|', 1) == "1";
            if (f.Modo != ModoCopia::Elimina && !QFileInfo::exists(f.Sorgente)) {
                if (!Facoltativo(f.Modo)) lista.Mancanti += f.Sorgente;
                continue;
            }
            lista.File.push_back(std::move(f));
        }
    }
    if (lista.File.empty() && lista.Mancanti.isEmpty()) return {};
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

// All copies are made beside their places first and take them together: a program of which only a part is
// newer may not start.
EsitoCopia Copia(const ListaInstallazione& lista, const Avanzamento& avanzamento) {
    EsitoCopia esito;
    std::vector<std::pair<QString, QString>> pronti;
    const auto prepara = [&](const QString& da, const QString& a) {
        QString errore;
        pronti.emplace_back(a + ".nuovo", a);
        if (!CopiaInstallato(da, pronti.back().first, &errore)) esito.Falliti += a + ": " + errore;
    };
    for (size_t i = 0; i < lista.File.size() && esito.Falliti.isEmpty(); ++i) {
        const FileDaInstallare& f = lista.File[i];
        if (avanzamento) avanzamento(f, int(i * 100 / lista.File.size()));
        const bool presente = QFileInfo::exists(f.Destinazione);
        bool sostituisce = true, conserva = false;
        switch (f.Modo) {
            case ModoCopia::Sostituisci:
            case ModoCopia::FacoltativoSostituisci:
                break;
            case ModoCopia::SeManca:
            case ModoCopia::FacoltativoSeManca:
                sostituisce = !presente;
                break;
            case ModoCopia::Chiedi:
            case ModoCopia::FacoltativoChiedi:
                sostituisce = !presente || f.Scelta, conserva = presente;
                break;
            case ModoCopia::ConCopia:
                conserva = presente;
                break;
            default:
                continue;
        }
        if (!sostituisce) continue;
        if (conserva) {
            esito.Salvati += NomeLibero(f.Destinazione);
            prepara(f.Destinazione, esito.Salvati.back());
        }
        prepara(f.Sorgente, f.Destinazione);
    }
    esito.Annullata = !esito.Falliti.isEmpty();
    if (esito.Annullata) esito.Salvati.clear();
    for (const auto& [copia, file] : pronti) {
        if (esito.Falliti.isEmpty() && std::rename(QFile::encodeName(copia), QFile::encodeName(file)) != 0)
            esito.Falliti += file + ": " + qt_error_string();
        if (!esito.Falliti.isEmpty()) QFile::remove(copia);
    }
    if (!esito.Falliti.isEmpty()) return esito;

    for (const FileDaInstallare& f : lista.File) {
        QFile vecchio(f.Destinazione);
        if (f.Modo == ModoCopia::Elimina && vecchio.exists() && !vecchio.remove())
            esito.Falliti += f.Destinazione + ": " + vecchio.errorString();
    }
    return esito;
}
