#pragma once
#include <QtCore/QStringList>
#include <memory>

class Interlocutore;
class QLockFile;

// The tables of a job, which stand beside each other under one name, are changed by one program at a time,
// and each of them in one window. Others may look on.
class PresaTabelle {
 public:
    PresaTabelle() = default;
    ~PresaTabelle() { Lascia(); }
    PresaTabelle(const PresaTabelle&) = delete;
    PresaTabelle& operator=(const PresaTabelle&) = delete;

    // Files of one job. False when somebody else has one of them; Chi tells who. What a crash has left
    // between two files of the job is finished first.
    bool Prendi(const QStringList& file);
    // For one write: the windows of this program may have the file open.
    bool PrendiLavoro(const QString& file);
    void Lascia();
    const QString& Chi() const { return LoHa; }
    // Now and then, so that other machines see that this one is still there.
    void Rinnova() const;

 private:
    std::shared_ptr<QLockFile> Blocco;
    QStringList Presi;
    QString LoHa;
};

// For an editor. When somebody else has the files the user may look at them: daGuardare. False: he doesn't
// want to.
bool PrendiOGuarda(PresaTabelle&, const QStringList& file, bool& daGuardare, Interlocutore&);

// The mark with which files of the job of a table are stored together.
QString SegnoInsieme(const QString& file);
// Before a table is read: finishes what a crash has left, unless somebody is at work there.
void ConcludiSalvataggio(const QString& file);
