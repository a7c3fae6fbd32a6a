#pragma once
#include <QtCore/QStringList>
#include <functional>
#include <optional>

// Other programs. They get their arguments one by one, never through a shell, so no file name can become a
// command.

// Splits a command line typed by the user at its blanks, except inside double quotes. The name of an existing
// program may hold blanks without quotes.
QStringList DividiComando(const QString& comando);

enum class EsitoAvvio { Avviato, FileNonTrovato, PercorsoNonTrovato, NonEseguibile };
QString MessaggioAvvio(EsitoAvvio esito);  // translated; empty for Avviato

// Starts a program with its arguments and goes on at once.
EsitoAvvio AvviaProgramma(const QStringList& comando, const QString& cartella = {});

// Starts a program and waits for its end. Every tenth of a second continua may speak to the user, and stops
// the program by answering false. uscita: what the program answered at its end, -1 when it didn't come to
// one.
EsitoAvvio EseguiProgramma(const QStringList& comando, const QString& cartella,
                           const std::function<bool()>& continua, int* uscita = nullptr);

// Opens a file, a folder or a web address with what the user has chosen for it.
bool ApriConSistema(const QString& nome);

// termina is called once, from the event loop, when the system ends this program, as it does when it shuts
// down.
void AscoltaSistema(const std::function<void()>& termina);

// A run of a program, told from all others: numbers of processes come again.
struct Esecuzione {
    qint64 Processo = 0;
    QString Inizio, Macchina;

    static Esecuzione Questa();
    // Nothing when that cannot be told from here.
    std::optional<bool> InCorso() const;
    bool operator==(const Esecuzione&) const = default;
};
