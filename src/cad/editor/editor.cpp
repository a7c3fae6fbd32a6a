#include "cad/editor/editor.h"

#include "platform/numbers.h"

namespace {

// Without the selection tools a click outside of commands does nothing.
class NessunComando : public ComandoInterattivo {
    int Codice() const override { return 0; }
    void Punto(Editor&, const Punto3&) override {}
    bool VuolePuntoNudo() const override { return true; }
    void Conferma(Editor&) override {}
    CursoreArea Cursore() const override { return CursoreArea::Croce; }
};

}  // namespace

void ComandoInterattivo::Conferma(Editor& editor) {
    editor.AnnullaComando();
}

Punto3 AiutiPunto::PuntoCliccato(const Editor& editor, double x, double y) const {
    return {editor.vista.DaSchermo(x, y), editor.impostazioni.QuotaDefault};
}

Punto3 AiutiPunto::PuntoElastico(const Editor& editor, double x, double y) const {
    return {editor.vista.DaSchermo(x, y), editor.impostazioni.QuotaDefault};
}

Editor::Editor(Interlocutore& interlocutore)
    : voce(interlocutore),
      vista(disegno.Vista),
      aiuti(std::make_unique<AiutiPunto>()),
      inattivo(std::make_unique<NessunComando>()) {}

Editor::~Editor() = default;

void Editor::Avvia(std::unique_ptr<ComandoInterattivo> comando) {
    AnnullaComando();
    Pila.push_back(std::move(comando));
    Aggiorna();
}

void Editor::Sospendi(std::unique_ptr<ComandoInterattivo> comando) {
    Pila.push_back(std::move(comando));
    Aggiorna();
}

void Editor::Finito() {
    if (Pila.empty()) return;
    Finiti.push_back(std::move(Pila.back()));
    Pila.pop_back();
    if (!Pila.empty() && !Pila.back()->Nome().isEmpty())
        Scrivi(Traduci("Ripreso comando") + ' ' + Traduci(Pila.back()->Nome()));
    Aggiorna();
}

void Editor::AnnullaComando() {
    if (Pila.empty()) return;
    while (!Pila.empty()) {
        // It is off the stack before it cleans up, so that what it calls finds no command running.
        Finiti.push_back(std::move(Pila.back()));
        Pila.pop_back();
        Finiti.back()->Termina(*this);
    }
    Scrivi(Traduci("- Annullato -"));
    Aggiorna();
}

void Editor::MouseDown(double x, double y, int pulsante) {
    Finiti.clear();
    if (pulsante == 1) return Attivo().Conferma(*this);
    if (pulsante != 0) return;
    if (Attivo().VuolePuntoNudo())
        return Attivo().Punto(*this, {vista.DaSchermo(x, y), impostazioni.QuotaDefault});
    Accetta(aiuti->PuntoCliccato(*this, x, y));
}

void Editor::Accetta(const Punto3& p) {
    PosizioneCursore = p;
    ScriviCoordinate(p);
    Attivo().Punto(*this, p);
    Aggiorna();
}

void Editor::MouseMove(double x, double y) {
    PosizioneCursore = aiuti->PuntoElastico(*this, x, y);
    Aggiorna();
}

void Editor::Invio(const QString& riga) {
    Finiti.clear();
    const QString testo = riga.trimmed();
    ComandoInterattivo& comando = Attivo();
    if (testo.isEmpty() && !comando.LeggeTesto()) return comando.Conferma(*this);
    if (comando.Parola(*this, comando.LeggeTesto() ? riga : testo)) return Aggiorna();
    if (const std::optional<Punto3> p = LeggiPunto(testo)) return Accetta(*p);
    Scrivi(Traduci("Punto non valido - Reinserirlo"));
}

void Editor::Esc() {
    Finiti.clear();
    AnnullaComando();
}

void Editor::Chiedi(const char* comando, const char* richiesta) {
    Scrivi(Traduci(comando) + ": " + Traduci(richiesta) + ' ' + OrdineCoordinate());
}

void Editor::ChiediAncora(const char* richiesta) {
    voce.AccodaMessaggio("- " + Traduci(richiesta) + ' ' + OrdineCoordinate());
}

QString Editor::OrdineCoordinate() const {
    return impostazioni.OrdineCoordinate == 0 ? Traduci("(e,n,q)") : Traduci("(n,e,q)");
}

void Editor::ScriviCoordinate(const Punto3& mondo) {
    const Punto3 p = aiuti->AUtente(mondo);
    const auto numero = [&](double v) { return TestoReale(v, impostazioni.DecimaliCoordinate); };
    const bool estPrima = impostazioni.OrdineCoordinate == 0;
    Scrivi('(' + numero(estPrima ? p.Est : p.Nord) + ',' + numero(estPrima ? p.Nord : p.Est) + ',' +
           numero(p.Quota) + ')');
}

std::optional<Punto3> Editor::LeggiPunto(const QString& testo) const {
    const QStringList campi = testo.split(',');
    if (campi.size() < 2 || campi.size() > 3) return std::nullopt;
    const auto primo = LeggiReale(campi[0]), secondo = LeggiReale(campi[1]);
    std::optional<double> quota = impostazioni.QuotaDefault;
    if (campi.size() == 3 && !campi[2].trimmed().isEmpty()) quota = LeggiReale(campi[2]);
    if (!primo || !secondo || !quota) return std::nullopt;
    const bool estPrima = impostazioni.OrdineCoordinate == 0;
    return aiuti->DaUtente({estPrima ? *primo : *secondo, estPrima ? *secondo : *primo, *quota});
}

void Editor::AnnullaUltimaOperazione() {
    AnnullaComando();
    if (!disegno.AnnullaUltima()) return;
    Scrivi(Traduci("Operazione annullata correttamente"));
    Aggiorna();
}

void Editor::DisegnaSopra(PittorePezzi& pittore) const {
    const QRgb sfondo = RgbDaColore(impostazioni.ColoreSfondo);
    pittore.FissaPenna({qGray(sfondo) < 128 ? qRgb(255, 255, 255) : qRgb(0, 0, 0)});
    Attivo().Elastico(*this, PosizioneCursore, pittore);
    aiuti->DisegnaSopra(*this, pittore);
}
