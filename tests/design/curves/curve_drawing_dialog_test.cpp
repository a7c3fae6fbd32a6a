#include "design/curves/curve_drawing.h"

#include <gmock/gmock.h>

#include "cad/entities/command_codes.h"
#include "cad/files/file_dialogs.h"
#include "cad/tables/names.h"
#include "cad/tables/new_drawing.h"
#include "design/curves/curve_command.h"
#include "design/curves/polygonal_axis.h"
#include "design/route/route_drawings.h"
#include "design/route/route_edits.h"
#include "jobs/archives/polygonal.h"
#include "support/test_job.h"

namespace {

// Curves that were built in the drawing, and the plan of their road.
class CurveNellaPianta : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        Importa({});
        Svuota();
    }
    // By the polygonal, whose middle corner has moved.
    void Importa(Punto passo) {
        const Punto corner[] = {{0, 0}, {400, 0}, {100, 300}, {700, 500}};
        Poligonale poligonale;
        for (const Punto& p : corner)
            poligonale.emplace_back(1, QString::number(poligonale.size() + 1),
                                    Punto3(Origine + p + (&p == &corner[1] ? passo : Punto()), 0));
        Archivia(ArchivioPoligonale, poligonale);
        Voce.Risposte = {RispostaSi, RispostaSi};
        SeguendoLeCurve(editor, Prova, [&] { ImportaProfiloDaPoligonale(Prova, Voce); });
    }
    void Svuota() {
        editor.disegno = Disegno();
        editor.disegno.ModificaTabelle() = TabelleIniziali();
        Penna(editor.disegno).Linea({Origine, 0}, {Origine + Punto{50, 0}, 0});  // the user's own
    }
    void Costruisci(int codice, Punto dove, const GenereCurva::Valori& valori) {
        dove = dove + Origine;
        editor.vista.ImpostaVista(1, dove - Punto{100, 100});
        std::shared_ptr<CurvaInCorso> curva;
        AvviaCurva(editor, Prova, codice, [&](auto scelta) { curva = scelta; });
        editor.MouseDown(editor.vista.XEsatta(dove.Est), editor.vista.YEsatta(dove.Nord), 0);
        ASSERT_TRUE(curva);
        const EsitoCurva esito = curva->Prova(valori);
        ASSERT_TRUE(curva->Salva(esito)) << esito.Motivo.toStdString();
    }
    void DisegnaPianta() {
        AggiornaPlanimetriaProfilo(editor, Prova, nullptr, Letti<ElementoPercorso>(ArchivioPercorso));
    }

    using Figura = std::vector<std::string>;
    Figura Disegnate(Punto spostate = {}) const {
        Figura figura;
        const auto scrivi = [&](QString& riga, Punto p) {
            p = p - Origine - spostate;
            riga += QString(" %1,%2").arg(std::round(p.Est * 100)).arg(std::round(p.Nord * 100));
        };
        for (const InfoEntita& e : editor.disegno.ListaEntita()) {
            QString riga = QLatin1Char(e.Tipo) + editor.disegno.Tab().ListaLayer[size_t(e.Layer)].Nome;
            if (e.Vertici().empty()) scrivi(riga, e.Punto1);
            if (e.Tipo == 'L') scrivi(riga, e.Punto2);
            if (!e.Vertici().empty()) scrivi(riga, e.Vertici().front()), scrivi(riga, e.Vertici().back());
            figura.push_back((riga + ' ' + e.Testo()).toStdString());
        }
        std::ranges::sort(figura);
        return figura;
    }
    // As it is drawn where nothing was before.
    Figura PiantaNuova() {
        Disegno prima = std::exchange(editor.disegno, Disegno());
        Svuota();
        DisegnaPianta();
        const Figura figura = Disegnate();
        editor.disegno = std::move(prima);
        return figura;
    }

    static constexpr Punto Origine{1650000, 4870000};
};

}  // namespace

// Hairpins have straights of their own.
TEST_F(CurveNellaPianta, GoWhereTheRoadGoesAndMakeRoomForItsPlan) {
    const struct {
        int Codice;
        Punto Dove;
        GenereCurva::Valori Valori;
    } casi[] = {{Comandi::CurvaDatoIlRaggio, {400, 0}, {40}},
                {Comandi::CurvaConClotoidi, {400, 0}, {40, 35}},
                {Comandi::CurvaEsterna, {100, 300}, {30, 150, 150, 40, 30, 30}}};
    for (const auto& caso : casi) {
        SCOPED_TRACE(caso.Codice);
        Svuota();
        Costruisci(caso.Codice, caso.Dove, caso.Valori);
        const Figura curve = Disegnate();
        ASSERT_GT(curve.size(), 5u);

        // 8 m aside, and back.
        const Percorso prima = Letti<ElementoPercorso>(ArchivioPercorso);
        const Punto passo{0, 8};
        const auto sposta = [&](Punto di) {
            Percorso dopo = prima;
            for (ElementoPercorso& e : dopo)
                for (CapoElemento* capo : {&e.VI, &e.VF, &e.VC, &e.CC}) Sposta(*capo, Punto(*capo) + di);
            SeguendoLeCurve(editor, Prova, [&] { Archivia(ArchivioPercorso, dopo); });
        };
        const QString file = editor.FileDisegno = Cartella.filePath("PIANO.dxf");
        ASSERT_TRUE(SalvaDisegno(editor, nullptr));
        const auto riapri = [&] {
            editor.disegno.SegnaModificato(false);
            ASSERT_TRUE(ApriDisegno(editor, nullptr, file));
        };
        sposta(passo);
        Figura spostate = Disegnate(passo);
        EXPECT_EQ(spostate.size(), curve.size());
        Figura rimaste;
        std::ranges::set_difference(curve, spostate, std::back_inserter(rimaste));
        EXPECT_THAT(rimaste, testing::SizeIs(1)) << "the user's line";
        DisegnaPianta();
        EXPECT_EQ(Disegnate(), PiantaNuova());

        // A drawing that was closed meanwhile. What the user has changed is his.
        riapri();
        const int arco = int(std::ranges::find(editor.disegno.ListaEntita(), 'O', &InfoEntita::Tipo) -
                             editor.disegno.ListaEntita().begin());
        {
            Operazione op(editor.disegno, Comandi::Sposta);
            op.Modifica(arco, [](InfoEntita& e) { e.Colore = ColoreRgb(0, 0, 255); });
            op.Conferma();
        }
        DisegnaPianta();
        EXPECT_EQ(Disegnate().size(), PiantaNuova().size() + 1);

        riapri();
        sposta({});
        EXPECT_EQ(Disegnate(), curve);
    }
}

// A client's plan has lines where the program draws a hairpin's straights and what constructs its arcs.
TEST_F(CurveNellaPianta, LeaveTheLinesOfOthersThatLieUnderThem) {
    const GenereCurva::Valori tornante{30, 150, 150, 40, 30, 30};
    Costruisci(Comandi::CurvaEsterna, {100, 300}, tornante);
    const Disegno curve = std::exchange(editor.disegno, Disegno());
    Svuota();
    for (InfoEntita e : curve.ListaEntita())
        if (e.Tipo == 'L' && e.Gruppo) e.Gruppo = 0, editor.disegno.Aggiungi(e);
    const Figura cliente = Disegnate();
    ASSERT_GT(cliente.size(), 10u);
    Importa({0, -8});
    EXPECT_EQ(Disegnate(), cliente) << "a drawing that doesn't show the curves";
    Importa({});
    int& layer = editor.disegno.Valori.IndiceLayerCorrente;
    layer = AggiungiLayer(editor.disegno.ModificaTabelle(), "TORNANTI");
    Costruisci(Comandi::CurvaEsterna, {100, 300}, tornante);
    layer = 0;
    const Figura conCurve = Disegnate();
    EXPECT_GT(conCurve.size(), cliente.size());
    for (const Punto passo : {Punto{0, -8}, Punto{0, -12}}) {
        Importa(passo);
        EXPECT_EQ(Disegnate().size(), conCurve.size());
        EXPECT_TRUE(std::ranges::includes(Disegnate(), cliente));
    }
    Importa({});
    EXPECT_EQ(Disegnate(), conCurve);

    // Another program has saved the curves, without their marks.
    Svuota();
    for (InfoEntita e : curve.ListaEntita())
        if (e.Gruppo) e.Gruppo = 0, editor.disegno.Aggiungi(e);
    const Figura senzaSegni = Disegnate();
    Importa({0, -8});
    EXPECT_EQ(Disegnate().size(), senzaSegni.size());
    Importa({});
    EXPECT_EQ(Disegnate(), senzaSegni);
}

TEST_F(CurveNellaPianta, FollowTheCornersOfThePolygonal) {
    Costruisci(Comandi::CurvaDatoIlRaggio, {400, 0}, {40});
    const Figura curva = Disegnate();
    Importa({0, -8});
    EXPECT_EQ(Disegnate().size(), curva.size());
    EXPECT_NE(Disegnate(), curva);
    Importa({});
    EXPECT_EQ(Disegnate(), curva);

    // A plan is one paper: nothing of the new road is drawn over the old one.
    DisegnaPianta();
    const Figura pianta = Disegnate();
    Importa({0, -8});
    EXPECT_EQ(Disegnate(), pianta);
    EXPECT_THAT(Voce.Righe.back().toStdString(), testing::StartsWith("La planimetria nel disegno mostra"));
    DisegnaPianta();
    EXPECT_NE(Disegnate(), pianta);
    EXPECT_EQ(Disegnate(), PiantaNuova());
    Importa({});
    DisegnaPianta();
    EXPECT_EQ(Disegnate(), pianta);

    // A new bend lies over it, until it is drawn again.
    Voce.Righe.clear();
    Costruisci(Comandi::CurvaDatoIlRaggio, {400, 0}, {60});
    EXPECT_TRUE(std::ranges::includes(Disegnate(), pianta));
    EXPECT_THAT(Voce.Righe.back().toStdString(), testing::StartsWith("La planimetria nel disegno mostra"));
    DisegnaPianta();
    EXPECT_EQ(Disegnate(), PiantaNuova());
}
