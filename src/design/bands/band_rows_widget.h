#pragma once
#include "design/bands/data_table.h"
#include "forms/switch_list_widget.h"

// A way to write the values of a row, as the user reads it.
struct VoceDisposizione {
    int Codice;
    const char* Nome;
};

// The rows of a data table as the user arranges them.
class CampiFincatura : public ElencoConCampi<RigaFincatura> {
 public:
    // disposizioni: offered after F10, to those who know what they do.
    explicit CampiFincatura(std::vector<RigaFincatura>&,
                            const std::vector<VoceDisposizione>& disposizioni = {});

 private:
    void Prepara(const RigaFincatura&) override;

    QDoubleSpinBox *Altezza, *AltezzaTitolo, *AltezzaScritta;
    QSpinBox* Posizione;
};
