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
        return testo.contains(',') || testo.contains('.') ? QValidator::Intermediate
                                                          : QSpinBox::validate(testo, cursore);
    }
    void fixup(QString& testo) const override {
        testo.truncate(std::min(testo.section(',', 0, 0).size(), testo.section('.', 0, 0).size()));
    }
};
