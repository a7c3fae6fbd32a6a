#pragma once
#include <QtCore/QByteArray>
#include <QtCore/QString>
#include <optional>

// Numbers as text: always with '.', never by the locale of the machine.

// The whole text, blanks around it apart, must be the number: sign, digits, '.', exponent. Neither "nan" nor
// "inf", no hexadecimal, no comma, nothing past the range.
std::optional<double> LeggiReale(QByteArrayView testo);
std::optional<double> LeggiReale(QStringView testo);
std::optional<int> LeggiIntero(QByteArrayView testo);
std::optional<int> LeggiIntero(QStringView testo);

// As above, with 0 for what is no number.
bool EReale(QStringView testo);
double ValoreReale(QStringView testo);
int ValoreIntero(QStringView testo);

// Fixed notation. Halves go away from zero, judged as the number reads in decimals (2.675 gives 2.68); zero
// has no sign. What is not finite is written as 0, since nobody could read it back.
QString TestoReale(double valore, int decimali);
void AccodaReale(QByteArray& testo, double valore, int decimali);
// The same where there is room for that many characters. Gives the end.
inline constexpr int LunghezzaReale = 340;  // the largest real has 309 digits
char* ScriviReale(char* dove, double valore, int decimali);

// Up to 15 significant digits, as many as the value has.
QString TestoReale(double valore);

// Nothing is an empty text.
inline QString TestoReale(std::optional<double> valore, int decimali) {
    return valore ? TestoReale(*valore, decimali) : QString();
}
inline QString TestoReale(std::optional<double> valore) {
    return valore ? TestoReale(*valore) : QString();
}
