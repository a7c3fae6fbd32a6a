#pragma once
#include <QtCore/QDate>
#include <QtCore/QStringList>
#include <concepts>
#include <initializer_list>
#include <variant>

#include "platform/numbers.h"

// Small routines on texts. Blanks are what is trimmed: blanks and control characters.

// Columns of a fixed width. A longer text keeps its first characters.
QString CentraTesto(const QString& testo, int larghezza, QChar riempimento = ' ');
QString RiempiASinistra(const QString& testo, int larghezza, QChar riempimento = ' ');
QString RiempiADestra(const QString& testo, int larghezza, QChar riempimento = ' ');
QString Spazi(int numero);

QString TogliSpazi(const QString& testo);
QString InMaiuscolo(const QString& testo);         // a-z only
QString InizialiMaiuscole(const QString& testo);   // of every word
QString EspandiTabulazioni(const QString& testo);  // to columns of 8
bool IniziaConLettera(const QString& testo);
QString ElencoBreve(QStringList);  // "1, 2, 3", of a long list the beginning

// Day, month, year, whatever stands between them; also year, month, day. Two digits are a year near to today.
QDate LeggiData(const QString& testo);

// The n-th field, counted from 1, of a text cut at each separator; empty when there are fewer.
QString EstraiCampo(const QString& testo, const QString& separatore, int n);
QString Token(const QString& testo, int n, const QString& separatore = ",");

// A value to put into a text.
class Argomento {
 public:
    Argomento(const QString& testo) : valore(testo) {}
    Argomento(const char* testo) : valore(QString::fromUtf8(testo)) {}
    Argomento(std::integral auto numero) : valore(qint64(numero)) {}
    Argomento(std::floating_point auto numero) : valore(double(numero)) {}

    QString Testo() const;
    double Numero() const;

 private:
    std::variant<QString, qint64, double> valore;
};

// Puts the arguments into the places of the format: %s, %d, %f, with width, '-' for the left edge, decimals
// (or the most characters of a text), '*' to take either from the arguments, and %% for a percent sign. An
// inserted text is never read as a format. A place without argument stays as it is written.
QString Componi(const QString& formato, std::initializer_list<Argomento> argomenti);
