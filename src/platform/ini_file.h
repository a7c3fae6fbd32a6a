#pragma once
#include <QtCore/QString>
#include <QtCore/QStringList>
#include <concepts>
#include <optional>
#include <vector>

#include "platform/numbers.h"

// A value as it is written: text as it is, whole numbers, reals with up to 15 digits, booleans as 1 or 0.
class ValoreIni {
 public:
    ValoreIni(const QString& valore) : Testo(valore) {}
    ValoreIni(const char* valore) : Testo(QString::fromUtf8(valore)) {}
    ValoreIni(std::integral auto valore) : Testo(QString::number(qint64(valore))) {}
    ValoreIni(std::floating_point auto valore) : Testo(TestoReale(valore)) {}

    QString Testo;
};

// In values that hold several fields this character stands between them, so no text may hold it.
inline constexpr QChar Separatore = u'§';

// A settings file: sections in brackets, lines "key=value". Names are compared without regard to case; a
// value is everything up to the end of the line, blanks around it apart. Nothing is held open: every call
// sees what is on the disk at that moment, and a change is there as soon as Scrivi returns.
//
// A file of a program folder that cannot be written is read there and changed in the user's folder. One that
// the program was delivered with, and that is missing or empty, holds what it held then.
class FileIni {
 public:
    // indispensabile: who asks while it can't be read gets no defaults, but a FileIlleggibile (safe_file.h).
    explicit FileIni(const QString& percorso, bool indispensabile = false)
        : percorso(percorso), Indispensabile(indispensabile) {}
    QString Nome() const { return percorso.section('/', -1); }

    // The default stands for a missing key, and for a number that is none; an empty value is an empty text.
    QString Testo(const QString& sezione, const QString& chiave, const QString& predefinito = {}) const;
    int Intero(const QString& sezione, const QString& chiave, int predefinito = 0) const;
    bool Booleano(const QString& sezione, const QString& chiave, bool predefinito = false) const;
    double Reale(const QString& sezione, const QString& chiave, double predefinito = 0) const;

    bool Contiene(const QString& sezione, const QString& chiave) const;
    QStringList Sezioni() const;  // in the order of the file
    QStringList Chiavi(const QString& sezione) const;

    // Comments, unknown lines and the order of the file stay. False: nothing was written, the file is as
    // before.
    bool Scrivi(const QString& sezione, const QString& chiave, const ValoreIni& valore);

    // Several changes in one go: first the sections to remove, then the values.
    struct Voce {
        QString Sezione, Chiave;
        ValoreIni Valore;
    };
    bool Scrivi(const std::vector<Voce>& voci, const QStringList& sezioniEliminate = {});
    // What the file would hold then, for who stores it together with others. Nothing when a name is none, or
    // what the file holds can't be read.
    std::optional<QByteArray> Con(const std::vector<Voce>& voci,
                                  const QStringList& sezioniEliminate = {}) const;

 private:
    QString percorso;
    bool Indispensabile;
};
