#include "cad/aids/point_request.h"

#include "cad/editor/editor.h"

namespace {

class ComandoPuntoRichiesto : public ComandoInterattivo {
 public:
    ComandoPuntoRichiesto(int codice, const char* nome, std::function<void(const Punto3&)> preso)
        : IlCodice(codice), IlNome(nome), Preso(std::move(preso)) {}

    int Codice() const override { return IlCodice; }
    QString Nome() const override { return IlNome; }
    void Punto(Editor& editor, const Punto3& p) override {
        Preso(p);
        editor.Finito();
    }

 private:
    const int IlCodice;
    const char* const IlNome;
    const std::function<void(const Punto3&)> Preso;
};

}  // namespace

void ChiediPunto(Editor& editor, int codice, const char* comando, const char* richiesta,
                 std::function<void(const Punto3&)> preso) {
    editor.Avvia(std::make_unique<ComandoPuntoRichiesto>(codice, comando, std::move(preso)));
    editor.Chiedi(comando, richiesta);
}
