#pragma once
#include "design/route/plans.h"
#include "jobs/job_drawing_dialog.h"

// A plan with the route in it, from its dialog to its file.
class PiantaPercorso {
 public:
    // Its labels and choices stand in this section of the main settings file.
    PiantaPercorso(const Lavoro&, Editor&, QString sezione, std::vector<CategoriaEtichette>);

    bool Chiedi(QWidget* genitore, const QString& titolo, const Tabella& percorso);  // false: given up
    void LeggiImpostazioni(const Percorso&);  // in place of asking: the plan that is there, once more

    // sezioni draws what else belongs to the plan. False: the user gave up.
    using AltroDisegno = std::function<bool(const Penna&)>;
    void Disegna(QWidget* genitore, Percorso, DisegnoLavoro, const AltroDisegno& altro = {});

    int Tronco = TuttiITronchi, Scala = 200;
    std::vector<CategoriaEtichette> Etichette;

 private:
    std::vector<FinestraPianta::Archivio> Archivi();

    const Lavoro& IlLavoro;
    Editor& Editor_;
    const QString Sezione;
    DatiPiantaPercorso Dati;
    int Nuovo = 0;
};
