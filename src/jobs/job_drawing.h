#pragma once
#include "cad/entities/pen.h"
#include "cad/tables/settings.h"
#include "jobs/job.h"

class Editor;

// What the drawings of a job have in common: labels at points, as the user sets them, and files named after
// the job.

// One category of labels; sizes in millimetres on paper.
struct CategoriaEtichette {
    QString Nome;  // for the user
    QString Layer;
    bool Attiva = true;
    double SpostEst = 1, SpostNord = 1;  // from the point
    double Altezza = 1.8;
    double Rotazione = 0;  // radians
};
QList<Impostazione> Voci(std::vector<CategoriaEtichette>&, const QString& sezione);

struct NomeCategoria {
    const char *Nome, *Layer;
};
// One below the other, beside their point.
std::vector<CategoriaEtichette> NuoveCategorie(std::initializer_list<NomeCategoria>);

class EtichettePianta {
 public:
    EtichettePianta(const Penna&, const std::vector<CategoriaEtichette>&, double scala, const Editor&);

    void Scrivi(int categoria, const QString&, const Punto3&, Colore = ColoreDaLayer);
    void ScriviQuota(int categoria, std::optional<double>, const Punto3&, Colore = ColoreDaLayer);
    void ScriviCoordinate(int categoria, const Punto3&, Colore = ColoreDaLayer);
    double Altezza(int categoria) const;  // 0 when it is off, or this plan has none
    Punto Spostamento(int categoria) const;
    QString Numero(double) const;      // with the decimals of coordinates
    QString TestoQuota(double) const;  // elevations have no more than three
    QString TestoCoordinate(Punto) const;

    // Where a label stands: beside its point, or as near above or below as there is room among Occupati.
    Punto Posto(int categoria, const QString&, Punto);

    double Giro = 0;          // by which they are turned round their points
    bool Specchiate = false;  // on the other side of their points, where two would lie on one another
    std::vector<Riquadro>* Occupati = nullptr;  // by labels, turned as these are; none: they never give way

 private:
    double Rotazione(int categoria) const { return Categorie[categoria].Rotazione + Giro; }

    Penna Penna_;
    const std::vector<CategoriaEtichette>& Categorie;
    const double Scala;
    const Impostazioni& Impostazioni_;
};

// Every profile and section has its reference elevation on this layer, and no plan has.
inline constexpr const char* LayerQuotaRiferimento = "QRIF";
bool ConProfili(const Disegno&);

// The mark by which the entities of a plan are known again, also in its file. operazione: its command number.
// What other commands draw of the same has the opposite one: it makes room for the plan, unless the user has
// changed it.
int GruppoPianta(const Lavoro&, int operazione);
inline constexpr int GruppoFoglio = 1;  // the mark of profiles and sections, which are drawn anew as a whole

QString FileDisegnoLavoro(const Lavoro&, const QString& prefisso);
bool EPiantaLavoro(const Lavoro&, const QString& file);  // one of its plans, by its name
// Names the drawing after the job, asking before a file that is there is replaced; gruppi: the marks of what
// may go with it. False: it is not to be saved now.
bool NominaDisegno(Editor&, const Lavoro&, const QString& prefisso, const std::vector<int>& gruppi = {});
