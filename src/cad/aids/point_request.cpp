#include "cad/aids/point_request.h"

#include "cad/editor/editor.h"

namespace {

class ComandoPuntiRichiesti : public ComandoInterattivo {
 public:
    ComandoPuntiRichiesti(int codice, const char* nome, QStringList richieste,
                          std::function<void(const std::vector<Punto3>&)> presi)
        : IlCodice(codice), IlNome(nome), Richieste(std::move(richieste)), Presi(std::move(presi)) {}

    int Codice() const override { return IlCodice; }
    QString Nome() const override { return IlNome; }
    void Punto(Editor& editor, const Punto3& p) override {
        Punti.push_back(p);
        if (int(Punti.size()) < Richieste.size())
            return editor.ChiediAncora(Richieste[Punti.size()].toUtf8());
        Presi(Punti);
        editor.Finito();
    }

 private:
    const int IlCodice;
    const char* const IlNome;
    const QStringList Richieste;
    const std::function<void(const std::vector<Punto3>&)> Presi;
    std::vector<Punto3> Punti;
};

}  // namespace

void ChiediPunti(Editor& editor, int codice, const char* comando, const QStringList& richieste,
                 std::function<void(const std::vector<Punto3>&)> presi) {
    editor.Avvia(std::make_unique<ComandoPuntiRichiesti>(codice, comando, richieste, std::move(presi)));
    editor.Chiedi(comando, richieste[0].toUtf8());
}

void ChiediPunto(Editor& editor, int codice, const char* comando, const char* richiesta,
                 std::function<void(const Punto3&)> preso) {
    ChiediPunti(editor, codice, comando, {Traduci(richiesta)},
                [preso = std::move(preso)](const std::vector<Punto3>& punti) { preso(punti[0]); });
}
