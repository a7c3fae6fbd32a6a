#include "design/route/route_commands.h"

#include <gtest/gtest.h>

#include "design/curves/polygonal_axis.h"
#include "design/route/polygonal_edits.h"
#include "platform/messages.h"
#include "support/test_job.h"

namespace {

class ComandiPercorso : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        ArchiviaTronchi({{1, "Asse", "", 1000}});
        Archivia(
            ArchivioPoligonale,
            Poligonale{
                {1, "1", {0, 0, 10}}, {1, "2", {100, 0, 11}}, {2, "1", {0, 50, 10}}, {2, "2", {30, 50, 10}}});
    }

    Percorso Letto() const { return Letti<ElementoPercorso>(ArchivioPercorso); }
    std::string Tipi() {
        std::string tipi;
        for (const ElementoPercorso& e : Letto()) tipi += e.Tipo;
        return tipi;
    }
    static ElementoPercorso Punto(char tipo, int tratto, double est, double nord) {
        ElementoPercorso e;
        e.Tipo = tipo, e.Tratto = tratto, e.VC = Punto3(est, nord, SenzaQuota);
        return e;
    }
};

}  // namespace

TEST_F(ComandiPercorso, TakeTheAxisOfThePolygonal) {
    ImportaProfiloDaPoligonale(Prova, Voce);
    EXPECT_EQ(Tipi(), "VRVVRV");
    EXPECT_EQ(Letto()[2].ProgTot, 1100);

    // What is kept stays as it is: a stretch never gets a second axis.
    Percorso uno = Letto();
    uno.resize(3);
    Archivia(ArchivioPercorso, uno);
    Voce.Risposte = {RispostaSi};
    ImportaProfiloDaPoligonale(Prova, Voce);
    EXPECT_EQ(Tipi(), "VRVVRV");
    EXPECT_TRUE(Voce.Messaggi.back().endsWith(": 1"));

    Archivia(ArchivioPoligonale, Poligonale{{5, "1", {0, 0}}, {5, "2", {9, 0}}});
    Voce.Risposte = {RispostaAnnulla, RispostaNo};
    ImportaProfiloDaPoligonale(Prova, Voce);
    EXPECT_EQ(Tipi(), "VRVVRV");
    ImportaProfiloDaPoligonale(Prova, Voce);
    EXPECT_EQ(Tipi(), "VRV");
}

TEST_F(ComandiPercorso, UpdateChainagesAndTheirOrder) {
    ImportaProfiloDaPoligonale(Prova, Voce);
    Percorso percorso = Letto();
    percorso.insert(percorso.begin(), {Punto('S', 1, 40, 0), Punto('P', 1, 60, 5)});
    Archivia(ArchivioPercorso, percorso);

    Voce.Risposte = {RispostaSi, RispostaNo};
    AggiornamentoProgressiva(Prova, Voce);
    EXPECT_EQ(Tipi(), "PVRSVVRV");
    EXPECT_EQ(Letto()[0].Progres, 0) << "far from the axis";
    EXPECT_EQ(Letto()[3].ProgTot, 1040);

    Voce.Risposte = {RispostaSi, RispostaSi};
    AggiornamentoProgressiva(Prova, Voce);
    EXPECT_EQ(Tipi(), "VRSPVVRV");
    EXPECT_EQ(Letto()[3].Progres, 60);
}

TEST_F(ComandiPercorso, ConvertVerticesAndNumberSections) {
    Percorso percorso = {Punto('S', 1, 0, 0), Punto('V', 1, 0, 0), Punto('V', 2, 0, 0), Punto('S', 2, 0, 0)};
    percorso[1].Sottotipo = "A", percorso[1].Progres = 5;
    percorso[3].CodSez = 8;
    Archivia(ArchivioPercorso, percorso);
    Voce.Risposte = {RispostaSi, RispostaOk, RispostaSi};
    ConvertiVerticiAltimetrici(Prova, Voce);
    EXPECT_EQ(Voce.Messaggi.back(), "Operazione terminata: 1 vertici convertiti");
    RinumeraSezioni(Prova, Voce);
    percorso = Letto();
    EXPECT_EQ(percorso[1].ProgTot, 1005);
    EXPECT_EQ(percorso[2].Sottotipo, "A");
    EXPECT_EQ(percorso[3].NomeSez, "2");
    EXPECT_EQ(percorso[3].CodSez, 8);
}
