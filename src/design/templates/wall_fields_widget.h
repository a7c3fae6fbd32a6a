#pragma once
#include <QtWidgets/QComboBox>
#include <QtWidgets/QLabel>
#include <QtWidgets/QLineEdit>

#include "design/templates/wall_preview_widget.h"
#include "jobs/layers.h"

class Interlocutore;

// The data of a wall, beside a picture of it that follows every key.
class CampiMuro : public QWidget {
 public:
    CampiMuro(const Lavoro&, bool diVecchioTipo, Interlocutore&);

    void Mostra(const OperaDArte&);
    OperaDArte Scritto() const;  // a size that is no number counts as 0

    struct Errore {
        QWidget* Campo;
        QString Testo;
    };
    std::optional<Errore> Sbagliato() const;
    // The job gets the layer of the wall, if it lacks it. False: it couldn't be written.
    bool AggiungiStrato();

    QLineEdit Nome;

 private:
    void MostraStrati(int codice);
    void Disegna();

    const Lavoro& DelLavoro;
    const ListaStrati Strati;
    const bool DiVecchioTipo;
    QLineEdit Nota;
    std::vector<QLineEdit*> Misure;
    QComboBox Interno, Esterno, Sagoma, Strato;
    QLabel Avviso;
    AnteprimaMuro Anteprima;
};

// A wall was given another name. Nothing: the user would rather go on with the dialog.
std::optional<bool> ChiediSeRinominare(Interlocutore&);
