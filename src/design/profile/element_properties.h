#pragma once
#include <map>

#include "cad/geometry/angles.h"
#include "jobs/archives/route.h"
#include "platform/ini_file.h"

// What the route editor shows of one record, a row for each datum. ProfData.Inf of the program folder says
// which rows a kind of element has.
struct Proprieta {
    int Larghezza = 0, Decimali = 0;  // Larghezza 0: a text
    bool Modificabile = false;
    QString Codice;  // what it means to the program
    QString Etichetta;
    QString Valore;  // as it is shown
    QString Campo;   // of the archive; empty for what is computed
    // An angle is shown in the unit of the drawing, and stored in gon. Direzione: of a line in the plan.
    enum { Numero, Ampiezza, Direzione } Angolo = Numero;
    QString Unita;  // its name
};

using SchemaProprieta = std::map<QString, std::vector<Proprieta>>;  // by kind
SchemaProprieta CaricaDatiProprieta(const FileIni&);

// Empty for a record of no known kind.
std::vector<Proprieta> ProprietaElemento(const SchemaProprieta&, const Tabella& percorso, int riga,
                                         const UnitaAngoli&);
// What was typed for an angle, as it is stored; nothing for a text that is no number.
std::optional<double> AngoloScritto(const Proprieta&, const QString& testo, const UnitaAngoli&);
