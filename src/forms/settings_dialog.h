#pragma once
#include "forms/form_dialog.h"
#include "platform/setting_rows.h"

// A dialog on rows of settings: it makes and fills their fields, and puts what the user entered into their
// values once all of it is right. The values are a copy, which Applica then stores:
//
//   class TFinProfilo : public FinestraImpostazioni {
//    public:
//       TFinProfilo(QWidget* genitore) : FinestraImpostazioni(genitore, Traduci("Disegna profilo")) {
//           Aggiungi(Voci(Dati));
//       }
//    private:
//       bool Applica() override { return LeggiCampi(); }
//       DatiProfilo Dati;
//   };
class FinestraImpostazioni : public FinestraDati {
 protected:
    using FinestraDati::FinestraDati;

    // One field below the other. A row without a label gets none.
    void Aggiungi(const QList<Impostazione>&);
    // Several fields in a line, those of all lines below each other. One without a label belongs to the field
    // before it.
    void Affianca(const QList<QList<Impostazione>>& linee);
    // The field of this value: a QCheckBox, QSpinBox (whole number), QComboBox (choice, or with proposals),
    // PulsanteColore, CampoNumero or QLineEdit; files and folders have one inside.
    template <class C = QWidget, class T>
    C* Campo(const T& valore) const {
        return qobject_cast<C*>(CampoDi(&valore));
    }

    void MostraCampi();  // the values are others now
    // False, with nothing changed: a field was refused. A disabled field leaves its value alone.
    bool LeggiCampi();

    int DecimaliMostrati = -1;  // of reals; -1: as many as they have

 private:
    struct Legato {
        Impostazione Riga;
        QWidget* Campo = nullptr;
        CampoNumero* Numero = nullptr;  // what has to be checked
        std::function<void()> Mostra, Prendi;
    };
    QWidget* Lega(const Impostazione&);
    Legato Lega(const Impostazione&, bool*);
    Legato Lega(const Impostazione&, int*);
    Legato Lega(const Impostazione&, double*);
    Legato Lega(const Impostazione&, QString*);
    template <class T>
    Legato LegaNumero(const Impostazione&, T* valore);
    QWidget* CampoDi(const void* valore) const;

    std::vector<Legato> Legati;
};

// A dialog that has nothing but these settings. Ok changes and stores them; false: the user gave up.
bool ModificaImpostazioni(QWidget* genitore, const QString& titolo, const FileIni&,
                          const QList<Impostazione>&, Interlocutore&);
