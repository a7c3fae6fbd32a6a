#pragma once
#include <set>
#include <unordered_set>

#include "design/route/axis_elevations.h"
#include "jobs/archives/sections.h"
#include "jobs/stretches.h"

class Interlocutore;
struct Strada;
struct Lavoro;

// Sections, vertices and points that come into the route at a chainage.

struct PostoTronco {
    int Tratto;
    double Progressiva;
    Punto Asse, ADestra;  // ADestra: one metre, square to the axis
    std::optional<double> Terreno;

    CapoElemento Capo(double distanza) const;  // from the axis, negative on the left
};

// A stretch, ready to be asked for many places.
class TracciaTronco {
 public:
    TracciaTronco(const Percorso&, int tratto);
    std::optional<PostoTronco> In(double progressiva) const;  // none beyond the ends
    // Where every piece begins, the middle of the curves, and just before the end.
    std::vector<double> PuntiNotevoli() const;

 private:
    const int Tratto;
    const Asse LAsse;
    const QuoteAsse Quote;
};

// The codes of sections that the stored route has, or the stored points. A section that is made takes none of
// them, also when theirs was deleted since: it would take over what the job still keeps for the old one.
std::vector<int> CodiciUsati(const Lavoro&);

// The head of a section square to the axis, half as wide on each side. It has no code yet.
ElementoPercorso TestaSezione(const PostoTronco&, double larghezza);

// Sections that come into a route together: Inserisci puts them there.
class NuoveSezioni {
 public:
    // usati: codes that none of them gets.
    NuoveSezioni(Percorso&, const ListaTronchi&, const std::vector<int>& usati);

    // A place that has one already: a row over an older one, or the same asked for twice, adds only what is
    // missing.
    bool Presente(int tratto, double progressiva, double entro = 0.001) const;
    // Gives it a code; without a name it is called by the next number.
    int Aggiungi(ElementoPercorso testa);
    // One without a survey. Two points on the axis come with it, of the terrain and of the design.
    int Crea(const PostoTronco&, double larghezza, const QString& nome, PuntiSezione& punti);
    void Inserisci();

 private:
    void Nota(const ElementoPercorso& sezione);

    Percorso& IlPercorso;
    const ListaTronchi& Tronchi;
    std::unordered_set<int> Codici;  // that are taken
    int Codice = 1;                  // no smaller one is free
    NomiSezioni Nomi;
    std::set<std::pair<int, double>> Posti;
    std::vector<ElementoPercorso> Nuove;
};
// The same for a single one.
int InserisciSezione(Percorso&, const ListaTronchi&, ElementoPercorso testa, const std::vector<int>& usati);
int CreaSezione(Percorso&, std::vector<RPSez>& punti, const ListaTronchi&, const PostoTronco&,
                double larghezza, const QString& nome, const std::vector<int>& usati);
void AllargaSezione(ElementoPercorso& sezione, const PostoTronco&, double larghezza);
// The points of one section as those of another, which stands elsewhere.
std::vector<RPSez> SpostaPunti(std::vector<RPSez>, int codice, const PostoTronco&);

void CreaVertice(Percorso&, const ListaTronchi&, const PostoTronco&, const QString& nome);
void CreaPunto(Percorso&, const ListaTronchi&, const PostoTronco&, std::optional<double> quota);

// The route with its new sections, and all points of the sections that nuovi names.
void MettiSezioni(Strada&, const Percorso&, const PuntiSezione& nuovi);
