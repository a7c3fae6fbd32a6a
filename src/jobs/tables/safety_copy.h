#pragma once
#include <QtCore/QByteArrayList>
#include <QtCore/QStringList>
#include <functional>
#include <optional>

class Interlocutore;

// The timer with which an editor writes its copy: who ends the program makes it due.
constexpr const char* NomeSicurezza = "sicurezza";

// Where an editor keeps unfinished work on the disk, so that it is found again after a crash: all its files
// in one copy, which is taken up as a whole or not at all. It names the program that is at work, and nobody
// else is offered it while that one runs.
class CopiaSicurezza {
 public:
    CopiaSicurezza() = default;
    // finestra: a short name of the editor, so that two of them on one file keep their copies apart.
    CopiaSicurezza(const QStringList& file, const QString& finestra);
    ~CopiaSicurezza() { Togli(); }
    // How the names of such copies begin.
    static QString Nome(const QStringList& file, const QString& finestra);
    // Those of all editors of a file that is gone.
    static void TogliTutte(const QString& file);
    CopiaSicurezza(CopiaSicurezza&&) = default;
    CopiaSicurezza& operator=(CopiaSicurezza&&) noexcept;

    // What a program that is gone has left, when the user wants it. vale tells whether it differs from what
    // is stored and can be used.
    using Contenuti = QList<QByteArray>;  // one for each file, as Scrivi got them
    std::optional<Contenuti> Riprendi(Interlocutore&, const std::function<bool(const Contenuti&)>& vale);

    // Not in the way of the user. Each file comes in pieces.
    void Scrivi(const QList<QByteArrayList>&);
    void Togli();           // also when the work was stored: what follows begins there
    static void Attendi();  // until all are on the disk

 private:
    QStringList File;
    QString Inizio, Sua;    // the names of all such copies, of this one
    QList<qint64> Salvati;  // when the files had last been stored before this work began
};
