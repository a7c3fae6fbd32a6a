#pragma once
#include <functional>
#include <map>

#include "jobs/archives/assignments.h"

class Editor;
class Interlocutore;
struct Lavoro;
class QWidget;

// The windows of the road body.

// Assigns elements to the sections of the job and builds their design.
void DefinizioneProgetto(Editor&, const Lavoro&, QWidget* genitore);
bool ImpostazioniProgetto(QWidget* genitore, Interlocutore&);  // false: the user gave up

// The ground that sections have taken away; gives the job a layer for it if need be. False: the user gave up.
bool ImpostaBonifica(QWidget* genitore, const Lavoro&, std::vector<VoceBonifica>&, Interlocutore&);
// A retaining wall; one that no archive holds is new. Gives its name, nothing when the user gave up.
std::optional<QString> EditaOperaDArte(QWidget* genitore, const Lavoro&, const QString& nome, Interlocutore&);
// The walls of the older templates, of which one is chosen.
std::optional<QString> ScegliOperaDArte(QWidget* genitore, const Lavoro&, const QString& nome,
                                        Interlocutore&);
// Changes an element of this category, or makes it. Gives the name of the element that was stored in the end,
// nothing when the user gave up.
std::optional<QString> EditaElementoProgetto(QWidget* genitore, const Lavoro&, const QString& categoria,
                                             const QString& nome, Interlocutore&);
// The same for the platform of chosen sections. altre: how many others have one of that name; the user
// decides whether it changes there, too.
using QuanteSezioni = std::function<int(const QString& nome)>;
std::optional<QString> EditaPiattaforma(QWidget* genitore, const Lavoro&, const QString& nome,
                                        const QuanteSezioni& altre, Interlocutore&);
// The same for an element of the older templates, which all jobs share: "P", "I" or "F".
std::optional<QString> EditaElementoSezione(QWidget* genitore, const Lavoro&, const QString& categoria,
                                            const QString& nome, Interlocutore&);

// An element for the edges of the design, and what the user wants with it.
struct SceltaRaccordo {
    enum {
        Inserisci,  // where the user will point at
        SommaAgliEstremi,
        Sostituisci,
        Elimina
    } Azione;
    ElementoCatena Elemento;
    bool Sinistra = true, Destra = true;  // the sides at whose ends it is added
};

// daCambiare: this element of a chain is replaced or deleted; otherwise it is only offered again, and may be
// empty. Without conditions the dialog doesn't ask for any; what the element has, stays.
std::optional<SceltaRaccordo> ScegliElementiRaccordo(QWidget* genitore, const Lavoro&, const ElementoCatena&,
                                                     bool daCambiare, bool conCondizioni, Interlocutore&);
// Which kinds of elements go from the selected sections, of those that they have (GeneriPresenti); nothing
// when the user gave up.
std::optional<std::pair<QString, QString>> ScegliDaEliminare(
    QWidget* genitore, const QString& titolo, const QString& sezioni,
    const std::map<std::pair<QString, QString>, int>& presenti);
// The older way: typical sections for the whole job, chosen by conditions.
void ImpostaSezioniProgetto(Editor&, const Lavoro&, QWidget* genitore);
