#pragma once
#include "design/sections/section_points.h"

// Sections as tests write them: layer 1 the terrain, 2 the design, 3 a layer below the design, 4 walls.
inline const ListaStrati StratiDiProva = {
    {"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1}, {"Sottofondo", 3, 15, 2}, {"Muri", 4, TipoStruttura, 0}};

inline void AggiungiStrato(PuntiSezione& punti, int strato, const std::vector<Punto>& linea) {
    for (const Punto p : linea) {
        RPSez& nuovo = punti.emplace_back();
        nuovo.Strato = strato, nuovo.DAsse = p.Est, nuovo.Quota = p.Nord;
    }
}
