#include "output/reports/listing.h"

#include <gmock/gmock.h>

#include "output/reports/export.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

struct Punto {
    QString Nome;
    double Est = 0;
    std::optional<double> Quota;
};

// A producer: a function from its data to the listing, which a command hands to StampaListato.
Listato ListatoPunti(const std::vector<Punto>& punti, const QString& lavoro) {
    Listato elenco;
    elenco.Colonna(Traduci("Punto"), 10);
    elenco.Colonna(Traduci("Est"), 14, Decimali(3));
    elenco.Colonna(Traduci("Quota") + ";(m)", 14, Decimali(2));
    elenco.Titolo(Componi(Traduci("Stampa archivio dei punti del lavoro %s"), {lavoro}));
    for (const Punto& punto : punti) elenco.Riga({punto.Nome, punto.Est, punto.Quota});
    return elenco;
}

// Its test reads the rows as they are printed.
QStringList RigheStampate(const Listato& elenco) {
    QStringList righe;
    for (int riga = 0; riga < elenco.Righe(); riga++) {
        QStringList valori(elenco.TestoRiga(riga).toString());
        for (const auto& colonna : elenco.Colonne) valori += elenco.Stampato(riga, colonna);
        righe += elenco.EDati(riga) ? valori.mid(1).join('|') : valori[0];
    }
    return righe;
}

TEST(Listato, prints_values_as_their_columns_want_them) {
    const Listato elenco = ListatoPunti({{"101", 1234.5, 12.345}, {"P.12", 7, {}}}, "PROVA");
    EXPECT_THAT(RigheStampate(elenco), testing::ElementsAre("Stampa archivio dei punti del lavoro PROVA",
                                                            "101|1234.500|12.35", "P.12|7.000|"));
}
}  // namespace
