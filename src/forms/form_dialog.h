#pragma once
#include <QtWidgets/QDialog>
#include <QtWidgets/QFormLayout>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QPushButton>
#include <functional>
#include <optional>

// What the program's dialogs share.

// A field for a number. It knows the value that it was filled with, so that a dialog writes back only what
// the user changed: the exact value stays, whatever decimals were shown. A decimal comma becomes a point.
class CampoNumero : public QLineEdit {
 public:
    explicit CampoNumero(QWidget* genitore = nullptr);
    void Mostra(double valore, int decimali);  // -1: as many as it has
    void MostraVuoto(double valore);           // that stands for none
    bool Cambiato() const { return text() != TestoMostrato; }
    // The exact value while the text is as it was filled; nothing when the text is no number.
    std::optional<double> Valore() const;

    bool ConMigliaia = false;  // a whole number, or a scale

 private:
    std::optional<double> ValoreMostrato;
    QString TestoMostrato;
};

// Lets anything else be typed into a list too. What is typed stays as it is: Qt would complete it to an
// entry, and make 100 of 10. campo: the line to type in, where it isn't a plain one.
void RendiLibero(class QComboBox&, QLineEdit* campo = nullptr);

// Takes a tab away, also from what screen readers are told: there Qt keeps it.
void TogliScheda(class QTabBar&, int scheda);

// The Tab key goes through a window as it is read, in whatever order its parts were made. False: there is
// nowhere to go.
bool PassaCampo(QWidget& finestra, bool avanti);

// A modal dialog that changes something: fields, then Ok and Annulla. Enter is Ok, Esc is Annulla. Nothing is
// changed before Applica has found every field right.
class FinestraDati : public QDialog {
 public:
    // conferma: the button that applies, when it isn't "Ok".
    FinestraDati(QWidget* genitore, const QString& titolo, const QString& conferma = {});

 protected:
    // Checks all fields, then applies all of them. False keeps the dialog open; the reason was given with
    // Rifiuta.
    virtual bool Applica() = 0;
    // Shows the message at the field, or at one part of it, and puts the focus there, its text selected.
    // Always false.
    bool Rifiuta(QWidget* campo, const QString& messaggio, QRect parte = {});

    // A labelled row; the label is the field's buddy.
    void Riga(const QString& etichetta, QWidget* campo) { Campi->addRow(etichetta, campo); }
    void Riga(QWidget* campo) { Campi->addRow(campo); }
    // What is added from now on stands on a new page of this name.
    void Pagina(const QString& titolo);
    // And in this page within a frame of this name.
    void Gruppo(const QString& titolo);
    void PulsanteAvanti();  // to the next page, from the last to the first
    // A button among the fields. Enter stays with Ok.
    QPushButton* Pulsante(const QString& testo, const std::function<void()>& azione);
    QFormLayout* Campi;  // of the last page or group
    class QDialogButtonBox* const Pulsanti;
    void accept() override;
    bool focusNextPrevChild(bool avanti) override { return PassaCampo(*this, avanti); }
    bool eventFilter(QObject*, QEvent*) override;

 private:
    QFormLayout* CampiPagina;
    class QTabWidget* Pagine = nullptr;
    class QLabel* Errore;
};
