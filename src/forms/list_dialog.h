#pragma once
#include <QtWidgets/QListWidget>

#include "forms/form_dialog.h"

// A dialog on a list: the data of the current line stand in the fields below it. What the user writes there
// is taken as soon as the field is left, not only with Ok.
class FinestraElenco : public FinestraDati {
 protected:
    // nuovo: the button that adds a line.
    FinestraElenco(QWidget* genitore, const QString& titolo, const QString& elenco, const QString& nuovo);

    virtual QStringList Righe() const = 0;
    virtual void Mostra() = 0;  // the data of the current line, -1 for none, in the fields
    virtual bool Prendi() = 0;  // and back; false when a field was refused
    virtual void Aggiungi() = 0;
    virtual void Elimina() = 0;

    void Aggiorna(int corrente);  // there are other lines
    void PrendiLasciando(const QLineEdit&);
    bool Applica() override { return Tieni(); }

    int Corrente = -1;
    QListWidget Elenco;
    QPushButton *const Nuovo, *const Togli;
    class QHBoxLayout* const ComandiElenco;  // below it

 private:
    bool Tieni();
    void ScriviRighe();
};
