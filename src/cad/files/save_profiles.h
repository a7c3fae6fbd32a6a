#pragma once
#include <vector>

#include "cad/files/dxf_options.h"
#include "platform/setting_rows.h"

// Save options under a name, for one other program each. They stand in CAD.INI [COMPATIBILITA], as C0, C1 ...

struct ProfiloCompatibilita {
    QString Nome;
    OpzioniDxf Opzioni;
};

// The options that a profile keeps, in the order of its record, with the choices that the user has.
struct VoceProfilo {
    int OpzioniDxf::*Membro;
    const char* Etichetta;
    std::vector<const char*> Scelte;
};
extern const std::vector<VoceProfilo> VociProfilo;

// "name§2§1…". A field that is missing or no choice gives the quick save's.
ProfiloCompatibilita LeggiProfilo(const QString& record, const QString& nomePredefinito = {});
QString TestoProfilo(const ProfiloCompatibilita&);

class ProfiliSalvataggio {
 public:
    ProfiliSalvataggio();

    std::vector<ProfiloCompatibilita> Elenco;
    int Ultimo = 0;  // the one that the save dialog begins with

    // Adds it, or replaces the one of this name, and makes it the last one.
    void Registra(const ProfiloCompatibilita&, Interlocutore&);
};
