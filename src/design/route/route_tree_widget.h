#pragma once
#include <QtWidgets/QTreeWidget>

#include "jobs/archives/route.h"
#include "jobs/tables/table_grid_widget.h"

// The route as a tree: the job, its stretches, their elements.
class AlberoPercorso : public QTreeWidget {
 public:
    explicit AlberoPercorso(QWidget* genitore = nullptr);

    // Chooses the element of this row of the archive, or the nearest before it.
    void Mostra(const Percorso&, int scelta);

    enum class Livello { Nessuno, Radice, Tratto, Elemento };
    Livello LivelloScelto() const;
    int RigaScelta() const;     // of a stretch its first; -1 for none
    QStringList Testi() const;  // indented
};

// What a grid over the route shows beside its texts: the colour of a stretch, the icon of a kind of element.
std::function<QVariant(int riga, int campo)> FiguraPercorso(const ModelloTabella&);

// The route in a grid from which a chainage is taken: where its elements begin and end, and further fields
// with their titles.
using ColonneGriglia = std::vector<std::pair<QString, const char*>>;
void MostraPercorso(GrigliaTabella&, ModelloTabella&, const ColonneGriglia& altre = {});
double FineElemento(const ElementoPercorso&);  // the total chainage
