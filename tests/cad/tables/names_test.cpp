#include "cad/tables/names.h"

#include <QtCore/QStringList>
#include <climits>

#include "cad/tables/new_drawing.h"

TEST(Names, LayerNamesAreCutAndFoundLoosely) {
    Tabelle t = TabelleIniziali();
    const QString lungo(300, u'x');
    const int primo = AggiungiLayer(t, lungo, ColoreRgb(255, 0, 0), 0);
    EXPECT_EQ(t.ListaLayer[primo].Nome, lungo.left(250));
    EXPECT_EQ(t.ListaLayer[primo].TipoLinea, PrimoTipoLinea);

    EXPECT_EQ(AggiungiLayer(t, lungo.toUpper(), Bianco), primo);
    EXPECT_EQ(t.ListaLayer[primo].Colore, ColoreRgb(255, 0, 0));
    EXPECT_EQ(AggiungiLayer(t, " 0 "), 0);
    EXPECT_EQ(t.ListaLayer.size(), 2u);
}

TEST(Names, LongNamesThatClashWhenCutStayApart) {
    Tabelle t = TabelleIniziali();
    const QString lungo(250, u'x');
    QStringList nomi;
    for (int i = 0; i < 11; ++i) {
        nomi += NomeLayerLibero(lungo + QString::number(i), t);
        EXPECT_EQ(AggiungiLayer(t, nomi.last()), i + 1);
    }
    EXPECT_EQ(nomi[0], lungo);
    EXPECT_EQ(nomi[1], lungo.left(248) + "~1");
    EXPECT_EQ(nomi[10], lungo.left(247) + "~10");
}

TEST(Names, LineTypeCodesAndEntries) {
    Tabelle t = TabelleIniziali();
    t.ListaTipiLinea.push_back({"ASSE", {}, {{Tratto::Linea, 5, {}}, {Tratto::Spazio, 1, {}}}});
    const int layer = AggiungiLayer(t, "ASSI", Bianco, 3);

    for (const int codice : {TipoLineaDaLayer, TipoLineaDaBlocco, 0, 1})
        EXPECT_EQ(TipoLineaDaIndice(IndiceDaTipoLinea(codice, t), t), codice);
    for (const int codice : {-3, 2, INT_MAX, INT_MIN}) EXPECT_EQ(IndiceDaTipoLinea(codice, t), 0) << codice;
    for (const int indice : {-1, 4, INT_MAX})
        EXPECT_EQ(TipoLineaDaIndice(indice, t), TipoLineaDaLayer) << indice;

    const struct {
        int Codice, Layer;
        const char* Nome;
    } casi[] = {{TipoLineaDaLayer, layer, "ASSE"},
                {TipoLineaDaBlocco, layer, "ASSE"},
                {0, layer, "CONTINUA"},
                {1, 0, "ASSE"},
                {TipoLineaDaLayer, 0, "CONTINUA"}};
    for (const auto& c : casi) EXPECT_EQ(TipoLineaEffettivo(c.Codice, c.Layer, t).Nome, c.Nome) << c.Codice;
    for (const int layerErrato : {-1, 99}) EXPECT_TRUE(TipoLineaEffettivo(-1, layerErrato, t).Continua());
    EXPECT_TRUE(TipoLineaEffettivo(77, layer, t).Continua());
}
