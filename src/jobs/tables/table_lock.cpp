#include "jobs/tables/table_lock.h"

#include <QtCore/QDateTime>
#include <QtCore/QFile>
#include <QtCore/QFileInfo>
#include <QtCore/QLockFile>
#include <QtCore/QRegularExpression>
#include <QtCore/QSysInfo>
#include <algorithm>
#include <map>

#include "jobs/tables/file_names.h"
#include "platform/file_set.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

// A machine that has not renewed its hold for so long is gone.
constexpr int SenzaNotizie = 120'000;  // ms
constexpr int AppenaFatto = 500;

QString NomeLavoro(const QString& file) {
    const QFileInfo info(PercorsoScrivibile(file));
    return info.absolutePath() + '/' + info.completeBaseName();
}

// What this program holds: one lock for each job, however many windows have its tables.
std::map<QString, std::weak_ptr<QLockFile>>& Blocchi() {
    static std::map<QString, std::weak_ptr<QLockFile>> blocchi;
    return blocchi;
}
QStringList& InUso() {
    static QStringList file;
    return file;
}

QString Detentore(const QLockFile& blocco) {
    qint64 processo = 0;
    QString macchina, programma;
    blocco.getLockInfo(&processo, &macchina, &programma);
    return Componi(Traduci("%s su %s"), {QFileInfo(blocco.fileName()).owner(), macchina});
}

std::shared_ptr<QLockFile> Blocca(const QString& lavoro, QString& chi) {
    if (std::shared_ptr<QLockFile> nostro = Blocchi()[lavoro].lock()) return nostro;
    auto blocco = std::make_shared<QLockFile>(lavoro + ".LCK");
    blocco->setStaleLockTime(0);
    if (!blocco->tryLock(0) && blocco->error() == QLockFile::LockFailedError) {
        qint64 processo = 0;
        QString macchina, programma;
        // One that names nobody was left by a program that ended while it made it.
        const bool diQualcuno = blocco->getLockInfo(&processo, &macchina, &programma);
        const bool altrove = diQualcuno && macchina != QSysInfo::machineHostName();
        if (!diQualcuno) blocco->setStaleLockTime(AppenaFatto);
        if (altrove) blocco->setStaleLockTime(SenzaNotizie);
        if ((diQualcuno && !altrove) || !blocco->tryLock(diQualcuno ? 0 : 2 * AppenaFatto)) {
            chi = Detentore(*blocco);
            return {};
        }
        blocco->setStaleLockTime(0);
    }
    // In a folder that cannot be written nobody changes anything.
    Blocchi()[lavoro] = blocco;
    return blocco;
}

// What the program itself stores together for a job: its files, older copies of them, and the list of jobs.
FileAmmesso FileDi(const QString& lavoro) {
    static const QRegularExpression copia("\\.OLD\\d*$", QRegularExpression::CaseInsensitiveOption);
    return [lavoro = lavoro.section('/', -1)](QString nome, bool togli) {
        const auto e = [&](const char* fine) { return nome.compare(fine, Qt::CaseInsensitive) == 0; };
        if (e(FileIndiceLavori)) return !togli;
        if (!nome.startsWith(lavoro, Qt::CaseInsensitive)) return false;
        nome = nome.sliced(lavoro.size()).remove(copia);
        return std::ranges::any_of(FileLavoro, e) || e(CopiaSezioni) || e(FileEsportati);
    };
}

}  // namespace

QString SegnoInsieme(const QString& file) {
    return NomeLavoro(file) + ".CAMBIO";
}

bool PresaTabelle::PrendiLavoro(const QString& file) {
    const QString lavoro = NomeLavoro(file);
    const bool eraLibero = Blocchi()[lavoro].expired();
    Blocco = Blocca(lavoro, LoHa);
    if (!Blocco) return false;
    if (eraLibero && Blocco->isLocked()) {
        ConcludiInsieme(SegnoInsieme(file), FileDi(lavoro));
        TogliResti(SegnoInsieme(file), FileDi(lavoro));
    }
    return true;
}

bool PresaTabelle::Prendi(const QStringList& file) {
    if (file.isEmpty()) return true;
    if (!PrendiLavoro(file.front())) return false;
    for (const QString& nome : file) {
        const QString reale = PercorsoReale(nome);
        if (InUso().contains(reale)) {
            LoHa = Traduci("un'altra finestra del programma");
            Lascia();
            return false;
        }
        InUso() += reale;
        Presi += reale;
    }
    return true;
}

void PresaTabelle::Lascia() {
    for (const QString& nome : Presi) InUso().removeOne(nome);
    Presi.clear();
    Blocco.reset();
}

void PresaTabelle::Rinnova() const {
    if (!Blocco || !Blocco->isLocked()) return;
    QFile file(Blocco->fileName());
    if (file.open(QIODevice::ReadWrite))
        file.setFileTime(QDateTime::currentDateTime(), QFile::FileModificationTime);
}

void ConcludiSalvataggio(const QString& file) {
    if (QFile::exists(PercorsoReale(SegnoInsieme(file)))) PresaTabelle().PrendiLavoro(file);
}

bool PrendiOGuarda(PresaTabelle& presa, const QStringList& file, bool& daGuardare, Interlocutore& voce) {
    daGuardare = !presa.Prendi(file);
    const QString lavoro = QFileInfo(file.front()).completeBaseName();
    return !daGuardare || voce.Messaggio(Componi(Traduci("%s è in uso da %s."), {lavoro, presa.Chi()}) +
                                             "\n\n" + Traduci("Aprirlo lo stesso, senza poterlo modificare?"),
                                         SiNo | IconaDomanda) == RispostaSi;
}
