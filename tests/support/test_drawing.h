#pragma once
#include <gtest/gtest.h>

#include "cad/editor/editor.h"

// A drawing that has nothing yet, and what a program then puts on its layers.
struct ConDisegno : testing::Test {
    InterlocutoreMuto Voce;
    Editor editor{Voce};
    Disegno& disegno = editor.disegno;

    void SetUp() override { Pulisci(); }
    void Pulisci() {
        disegno = {};
        disegno.ModificaTabelle().ListaLayer = {{"0"}};
        disegno.ModificaTabelle().ListaStiliTesto = {{"STANDARD"}};
    }
    std::vector<const InfoEntita*> Su(const QString& layer, char tipo = 0) const {  // 0: of all kinds
        std::vector<const InfoEntita*> trovate;
        for (const InfoEntita& e : disegno.ListaEntita())
            if (disegno.Tab().ListaLayer[e.Layer].Nome == layer && (!tipo || e.Tipo == tipo))
                trovate.push_back(&e);
        return trovate;
    }
    QStringList Testi(const QString& layer) const {
        QStringList testi;
        for (const InfoEntita* e : Su(layer, 'T')) testi << e->Testo();
        return testi;
    }
    Riquadro RiquadroDi(const InfoEntita* e) const {
        return disegno.Riquadri()[e - disegno.ListaEntita().data()];
    }
};
