#pragma once
#include <gtest/gtest.h>

#include <QtCore/QFileInfo>
#include <QtCore/QTemporaryDir>
#include <QtWidgets/QFileDialog>
#include <QtWidgets/QLineEdit>

#include "cad/editor/editor.h"
#include "cad/tables/names.h"
#include "cad/tables/new_drawing.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "support/dialogs.h"

// A program folder of its own and a drawing with lines on some layers.
struct ImpostazioniDiProva : testing::Test {
    QTemporaryDir cartella;
    InterlocutoreMuto voce;
    Editor editor{voce};
    Disegno& disegno = editor.disegno;
    ValoriCorrenti& valori = disegno.Valori;

    void SetUp() override {
        ImpostaCartelle(cartella.path(), cartella.path());
        disegno.ModificaTabelle() = TabelleIniziali();
    }
    void TearDown() override { ImpostaCartelle({}, {}); }

    using Finestra = void (*)(Editor&, QWidget*);
    void Apri(Finestra apri, const std::function<void(QDialog&)>& passi) {
        NellaFinestra([&] { apri(editor, nullptr); }, passi);
    }
    QString Ini(const char* sezione, const char* chiave) const { return IniCad().Testo(sezione, chiave); }

    int Layer(const char* nome, int tipoLinea = PrimoTipoLinea) {
        return AggiungiLayer(disegno.ModificaTabelle(), nome, Bianco, tipoLinea);
    }
    int TipoLinea(const char* nome) {  // its code
        disegno.ModificaTabelle().ListaTipiLinea.push_back(
            {nome, "", {{Tratto::Linea, 1, {}}, {Tratto::Spazio, 1, {}}}});
        return int(disegno.Tab().ListaTipiLinea.size()) - 1 - PrimoTipoLinea;
    }
    InfoEntita Linea(int layer, int tipoLinea = TipoLineaDaLayer) {
        InfoEntita e;
        e.Tipo = 'L', e.Layer = layer, e.TipoLinea = tipoLinea, e.Punto2 = {10, 5, 0};
        return e;
    }
};

// The next file dialog gets this answer.
inline void RispondiFile(const QString& file) {
    QTimer::singleShot(0, [file] {
        auto* finestra = qobject_cast<QFileDialog*>(QApplication::activeModalWidget());
        ASSERT_TRUE(finestra);
        finestra->findChild<QLineEdit*>()->setText(QFileInfo(file).absoluteFilePath());
        static_cast<QDialog*>(finestra)->accept();
    });
}
