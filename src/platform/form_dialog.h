#pragma once
#include <QtWidgets/QDialog>
#include <QtWidgets/QFormLayout>
#include <QtWidgets/QLineEdit>
#include <optional>

// What the program's dialogs share.

// A field for a number. It knows the value that it was filled with, so that a dialog writes back only what
// the user changed: the exact value stays, whatever decimals were shown.
class CampoNumero : public QLineEdit {
 public:
    explicit CampoNumero(QWidget* genitore = nullptr);
    void Mostra(double valore, int decimali);
    bool Cambiato() const { return text() != TestoMostrato; }
    // The exact value while the text is as it was filled; nothing when the text is no number.
    std::optional<double> Valore() const;

 private:
    double ValoreMostrato = 0;
    QString TestoMostrato;
};

// A modal dialog that changes something: fields, then Ok and Annulla. Enter is Ok, Esc is Annulla. Nothing is
// changed before Applica has found every field right.
class FinestraDati : public QDialog {
 public:
    FinestraDati(QWidget* genitore, const QString& titolo);

 protected:
    // Checks all fields, then applies all of them. False keeps the dialog open; the reason was given with
    // Rifiuta.
    virtual bool Applica() = 0;
    // Shows the message at the field and puts the focus there, its text selected. Always false.
    bool Rifiuta(QWidget* campo, const QString& messaggio);

    // A labelled row; the label is the field's buddy.
    void Riga(const QString& etichetta, QWidget* campo) { Campi->addRow(etichetta, campo); }
    void Riga(QWidget* campo) { Campi->addRow(campo); }
    QFormLayout* const Campi;

 private:
    void accept() override;
    class QLabel* Errore;
};
