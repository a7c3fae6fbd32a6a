#pragma once
#include <QtCore/QStringList>
#include <functional>

class Interlocutore;

// Why a resource file cannot be used, in the user's words.
struct ErroreRisorsa {
    QString Motivo;
};

// The lines of a resource file, one after the other. Lines that begin with ';' are comments.
class LettoreRisorsa {
 public:
    explicit LettoreRisorsa(const QString& nomeFile);

    QString Riga();  // the next line as it stands; empty past the end
    QString
    RigaUtile();  // the next one that is neither empty nor a comment, trimmed; empty when there is none

    int Letta() const { return Prossima; }  // number of the line read last, from 1
    int Totale() const { return int(Righe.size()); }

    double Reale(QStringView campo) const;
    [[noreturn]] void Rifiuta(const QString& motivo) const;

 private:
    QStringList Righe;
    int Prossima = 0;
};

// Runs a reader over a file and tells in the message list how it went: annuncio (with the file's name for
// "%s"), then fatto or the fault. False: there is no such file, or it is faulty.
bool LeggiRisorsa(const QString& nomeFile, const QString& annuncio, const QString& fatto, Interlocutore&,
                  const std::function<void(LettoreRisorsa&)>& leggi);
