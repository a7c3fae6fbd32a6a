#pragma once
#include <gtest/gtest.h>

#include "cad/draw/draw_commands.h"
#include "cad/editor/editor.h"

// An editor with an empty drawing, worked as a user does.
struct DisegnoDaRiga : testing::Test {
    InterlocutoreMuto voce;
    Editor editor{voce};

    void SetUp() override { editor.disegno.ModificaTabelle().ListaLayer = {{"0"}}; }

    const std::vector<InfoEntita>& Entita() const { return editor.disegno.ListaEntita(); }
    const QString& UltimaRiga() const { return voce.Righe.back(); }
    void Digita(std::initializer_list<const char*> righe) {
        for (const char* riga : righe) editor.Invio(riga);
    }
    void Clic(Punto p, int pulsante = 0) {
        editor.MouseDown(editor.vista.XEsatta(p.Est), editor.vista.YEsatta(p.Nord), pulsante);
    }
    void ClicDestro() { Clic({}, 1); }
};
