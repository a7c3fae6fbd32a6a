#pragma once
#include "jobs/tables/table.h"
#include "output/reports/listing.h"

// The caption of a column of the polygonal, by the place of its field; the settings may name it otherwise.
QString TitoloPoligonale(int posto, const char* usuale);

enum class StampaPolig { Tutto, Quote, CoordinateQuote, QuotePendenze };
struct DecimaliPolig {
    int Coordinate = 3, Quote = 3, Distanze = 3, Pendenze = 3;
};
Listato ListatoPoligonale(const Tabella& poligonale, const QString& lavoro, StampaPolig,
                          const DecimaliPolig&);
