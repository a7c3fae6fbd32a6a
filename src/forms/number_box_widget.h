#pragma once
#include <QtWidgets/QDoubleSpinBox>

#include "platform/decimal_comma.h"

// Numbers with arrows. By themselves Qt's take a comma, or the point of an Italian machine, for a separator
// of thousands: "2,5" becomes 25.

class NumeroConFrecce : public QDoubleSpinBox {
 public:
    explicit NumeroConFrecce(QWidget* genitore = nullptr) : QDoubleSpinBox(genitore) {
        setLocale(QLocale::c());
    }

 protected:
    QValidator::State validate(QString& testo, int& cursore) const override {
        testo = ConPuntoDecimale(testo);
        return testo.contains(',') ? QValidator::Invalid : QDoubleSpinBox::validate(testo, cursore);
    }
};

// What is typed behind a decimal sign doesn't count.
class InteroConFrecce : public QSpinBox {
 public:
    using QSpinBox::QSpinBox;

 protected:
    QValidator::State validate(QString& testo, int& cursore) const override {
        QString intero = Intero(testo);
        return QSpinBox::validate(intero, cursore);
    }
    int valueFromText(const QString& testo) const override { return QSpinBox::valueFromText(Intero(testo)); }

 private:
    static QString Intero(const QString& testo) {
        static const QRegularExpression decimali("[.,]\\d*");
        return SenzaMigliaia(testo).remove(decimali);
    }
};
