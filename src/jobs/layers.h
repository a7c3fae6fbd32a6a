#pragma once
#include <set>
#include <vector>

#include "cad/tables/tables.h"
#include "jobs/archives/sections.h"
#include "jobs/job.h"

// The layers of a job's cross sections: the terrain, the design, foundations. Every section point carries the
// code of its layer in the field STRATO.

struct RStrato {
    QString Nome;
    int Codice = 0;     // above 0: 1 the terrain, 2 the design
    int Tipo = 0;       // one of TipiStrato
    int StratoRif = 0;  // the layer it refers to, 0 for none
    double QuotaMedia = 0;
    ::Colore Colore = Nero;

    bool operator==(const RStrato&) const = default;
};

using ListaStrati = std::vector<RStrato>;
inline constexpr int StratoTerreno = 1, StratoProgetto = 2;

struct TipoStrato {
    int Codice;
    const char* Testo;
};
extern const std::vector<TipoStrato> TipiStrato;
// Some of the codes.
enum : int {
    TipoAttuale = 1,
    TipoStrada = 2,
    TipoFondazione = 3,
    TipoStruttura = 5,
    TipoDaOrdinare = 11,
    TipoDaNonOrdinare = 12
};

// In choices there are more than the job's own. They are never stored.
enum : int {
    TuttiGliStrati = -2,
    NessunoStrato = -3,
    StratoQuotaMassima = -1001,
    StratoQuotaMinima = -1002,
    StratoProgettoMassima = -1003,
    StratoProgettoMinima = -1004,
};

ListaStrati CaricaStrati(const Lavoro&);
ListaStrati CaricaStratiConPseudostrati(const Lavoro&);  // with the four of highest and lowest elevation
bool SalvaStrati(const Lavoro&, const ListaStrati&);

int IndiceStrato(const ListaStrati&, int codice);  // -1 when there is none
QString NomeStrato(const ListaStrati&, int codice);
int CodiceStrato(const ListaStrati&, const QString& nome);  // 0 when there is none
// For a new layer: this name, with a number behind it when another one is called so.
QString NomeStratoLibero(const ListaStrati&, const QString& nome);
// For a new layer: one that nothing in the job knows, neither points nor lists nor elements. What they still
// keep for a layer that is gone would become the new one's.
int PrimoCodiceStratoLibero(const Lavoro&, const ListaStrati&);
// So that several new ones on one sheet can be told apart.
Colore PrimoColoreLibero(const ListaStrati&);

// Every elevation of a layer in these sections times the factor, and then raised. The axis follows, its
// terrain with layer 1 and its design with layer 2: the heads of the sections, and what lies between two of
// them or beyond the last one. What has no elevation stays so; raised by SenzaQuota, elevations are taken
// away.
struct ScalaQuote {
    double Fattore = 1, Aggiunta = 0;
    int DaStrato = 0;          // whose copy the layer is: the axis takes the elevations from there
    size_t DaPunto = 0;        // those before it aren't looked at
    std::set<int> Ferme = {};  // sections whose points stay; vertices of the grade line change there too
};
void ScalaQuoteStrato(PuntiSezione&, Percorso&, int strato, const std::vector<int>& sezioni,
                      const ScalaQuote&);
