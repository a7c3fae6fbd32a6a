#include "platform/ini_file.h"

#include <QtCore/QDateTime>
#include <QtCore/QDeadlineTimer>
#include <QtCore/QFileInfo>
#include <QtCore/QHash>
#include <QtCore/QMutex>
#include <QtCore/QStringDecoder>
#include <algorithm>
#include <memory>

#include "platform/code_page.h"
#include "platform/paths.h"
#include "platform/safe_file.h"

namespace {

struct Riga {
    enum { Altro, Sezione, Valore } tipo = Altro;
    QString nome;    // of the section or of the key
    QString valore;  // of the key
};

Riga interpreta(const QString& testo) {
    const QString riga = testo.trimmed();
    if (riga.startsWith(';')) return {};
    if (riga.startsWith('[')) {
        const qsizetype fine = riga.indexOf(']');
        return {Riga::Sezione, riga.mid(1, fine < 0 ? -1 : fine - 1).trimmed(), {}};
    }
    const qsizetype uguale = riga.indexOf('=');
    if (uguale <= 0) return {};
    return {Riga::Valore, riga.first(uguale).trimmed(), riga.sliced(uguale + 1).trimmed()};
}

bool uguali(const QString& a, const QString& b) {
    return a.compare(b, Qt::CaseInsensitive) == 0;
}

QString indice(const QString& sezione, const QString& chiave) {
    return sezione.trimmed().toLower() + '\n' + chiave.trimmed().toLower();
}

// Other editors may have stored it as UTF-8. Hardly any text in Windows-1252 that has more than ASCII is that
// by chance.
QByteArray InWindows1252SeUtf8(const QByteArray& byte) {
    if (std::ranges::none_of(byte, [](char c) { return c & 0x80; })) return byte;
    QStringDecoder lettore(QStringDecoder::Utf8);
    const QString testo = lettore(byte);
    return lettore.hasError() ? byte : InWindows1252Esteso(testo);
}

// The content of a file, ready to be asked. Of a section or key that occurs twice the first one counts.
struct Contenuto {
    QStringList Righe;
    QHash<QString, QString> Valori;
    bool Letto = true;  // else the defaults serve for now, and are not written over the file

    Contenuto(const QString& percorso, bool indispensabile) {
        QByteArray byte;
        try {
            byte = ByteDi(percorso);
        } catch (const FileIlleggibile&) {
            if (indispensabile) throw;
            Letto = false;
        }
        const QString nome = QFileInfo(percorso).fileName();
        if (byte.trimmed().isEmpty() && PercorsoReale(CartellaProgramma() + nome) == percorso)
            byte = ByteDi(":/" + nome);
        if (byte.isEmpty()) return;
        byte = InWindows1252SeUtf8(byte);
        Righe = DaWindows1252Esteso(byte).split('\n');
        if (Righe.last().isEmpty()) Righe.removeLast();
        QString sezione;
        for (QString& testo : Righe) {
            if (testo.endsWith('\r')) testo.chop(1);
            const Riga riga = interpreta(testo);
            if (riga.tipo == Riga::Sezione) sezione = riga.nome;
            if (riga.tipo != Riga::Valore) continue;
            const QString chiave = indice(sezione, riga.nome);
            if (!Valori.contains(chiave)) Valori.insert(chiave, riga.valore);
        }
    }
};

// Files are asked key by key, so the last content of each is kept as long as the file's time stays the same.
// A file changed just now could change again within the same tick of its clock: that one is read again. So is
// one that can't be read, but not for every key: its disk may keep everybody waiting.
std::shared_ptr<const Contenuto> leggi(const QString& percorso, bool indispensabile) {
    constexpr int Riprova = 1000;  // ms
    struct Copia {
        QDateTime ora;
        qint64 lunghezza;
        std::shared_ptr<const Contenuto> contenuto;
        QDeadlineTimer scadenza;
    };
    static QMutex blocco;
    static QHash<QString, Copia> copie;

    const QFileInfo file(PercorsoReale(percorso));
    const QDateTime ora = file.lastModified();
    const QMutexLocker attesa(&blocco);
    const auto copia = copie.constFind(file.filePath());
    if (copia != copie.constEnd() && copia->ora == ora && copia->lunghezza == file.size() &&
        !copia->scadenza.hasExpired())
        return copia->contenuto;
    auto contenuto = std::make_shared<const Contenuto>(file.filePath(), indispensabile);
    if (!contenuto->Letto) {
        copie.insert(file.filePath(), {ora, file.size(), contenuto, QDeadlineTimer(Riprova)});
    } else if (ora.msecsTo(QDateTime::currentDateTime()) > 100) {
        copie.insert(file.filePath(), {ora, file.size(), contenuto, QDeadlineTimer(QDeadlineTimer::Forever)});
    } else {
        copie.remove(file.filePath());
    }
    return contenuto;
}

// Sets one value in the lines: in place, else at the end of its section, else in a new section.
void imposta(QStringList& righe, const QString& sezione, const QString& chiave, const QString& valore) {
    qsizetype fine = -1;  // where a new key goes
    bool dentro = sezione.isEmpty();
    if (dentro) fine = 0;
    for (qsizetype i = 0; i < righe.size(); i++) {
        const Riga riga = interpreta(righe[i]);
        if (riga.tipo == Riga::Sezione) dentro = uguali(riga.nome, sezione);
        if (!dentro) continue;
        if (riga.tipo == Riga::Valore && uguali(riga.nome, chiave)) {
            if (riga.valore != valore) righe[i] = riga.nome + '=' + valore;
            return;
        }
        if (!righe[i].trimmed().isEmpty()) fine = i + 1;
    }
    if (fine < 0) {
        righe.append('[' + sezione + ']');
        fine = righe.size();
    }
    righe.insert(fine, chiave + '=' + valore);
}

void elimina(QStringList& righe, const QString& sezione) {
    bool dentro = false;
    righe.removeIf([&](const QString& testo) {
        const Riga riga = interpreta(testo);
        if (riga.tipo == Riga::Sezione) dentro = uguali(riga.nome, sezione);
        return dentro;
    });
}

bool scrivibile(const QString& sezione, const QString& chiave) {
    return !chiave.isEmpty() && !chiave.startsWith('[') && !chiave.startsWith(';') && !chiave.contains('=') &&
           !chiave.contains('\n') && !sezione.contains(']') && !sezione.contains('\n');
}

}  // namespace

QString FileIni::Testo(const QString& sezione, const QString& chiave, const QString& predefinito) const {
    return leggi(percorso, Indispensabile)->Valori.value(indice(sezione, chiave), predefinito);
}

int FileIni::Intero(const QString& sezione, const QString& chiave, int predefinito) const {
    return LeggiIntero(Testo(sezione, chiave)).value_or(predefinito);
}

bool FileIni::Booleano(const QString& sezione, const QString& chiave, bool predefinito) const {
    return Intero(sezione, chiave, predefinito) != 0;
}

double FileIni::Reale(const QString& sezione, const QString& chiave, double predefinito) const {
    return LeggiReale(Testo(sezione, chiave)).value_or(predefinito);
}

bool FileIni::Contiene(const QString& sezione, const QString& chiave) const {
    return leggi(percorso, Indispensabile)->Valori.contains(indice(sezione, chiave));
}

QStringList FileIni::Sezioni() const {
    const auto contenuto = leggi(percorso, Indispensabile);
    QStringList sezioni;
    for (const QString& testo : contenuto->Righe) {
        const Riga riga = interpreta(testo);
        if (riga.tipo == Riga::Sezione && !sezioni.contains(riga.nome, Qt::CaseInsensitive)) {
            sezioni.append(riga.nome);
        }
    }
    return sezioni;
}

QStringList FileIni::Chiavi(const QString& sezione) const {
    const auto contenuto = leggi(percorso, Indispensabile);
    QStringList chiavi;
    bool dentro = sezione.isEmpty();
    for (const QString& testo : contenuto->Righe) {
        const Riga riga = interpreta(testo);
        if (riga.tipo == Riga::Sezione) dentro = uguali(riga.nome, sezione);
        if (dentro && riga.tipo == Riga::Valore && !chiavi.contains(riga.nome, Qt::CaseInsensitive)) {
            chiavi.append(riga.nome);
        }
    }
    return chiavi;
}

bool FileIni::Scrivi(const QString& sezione, const QString& chiave, const ValoreIni& valore) {
    return Scrivi(std::vector<Voce>{{sezione, chiave, valore}});
}

std::optional<QByteArray> FileIni::Con(const std::vector<Voce>& voci,
                                       const QStringList& sezioniEliminate) const {
    const auto contenuto = leggi(percorso, Indispensabile);
    if (!contenuto->Letto) return {};
    QStringList righe = contenuto->Righe;
    for (const QString& sezione : sezioniEliminate) elimina(righe, sezione.trimmed());
    for (const Voce& voce : voci) {
        const QString sezione = voce.Sezione.trimmed(), chiave = voce.Chiave.trimmed();
        if (!scrivibile(sezione, chiave)) return {};
        // A line end inside a value would turn its rest into a line of its own.
        QString valore = voce.Valore.Testo.trimmed();
        valore.replace('\r', ' ').replace('\n', ' ');
        imposta(righe, sezione, chiave, valore);
    }
    return InWindows1252Esteso(righe.join("\r\n") + "\r\n");
}

bool FileIni::Scrivi(const std::vector<Voce>& voci, const QStringList& sezioniEliminate) {
    const std::optional<QByteArray> nuovo = Con(voci, sezioniEliminate);
    if (!nuovo) return false;
    return *nuovo == InWindows1252Esteso(leggi(percorso, Indispensabile)->Righe.join("\r\n") + "\r\n") ||
           ScriviFile(percorso, *nuovo);
}
