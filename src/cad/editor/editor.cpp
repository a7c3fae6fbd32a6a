#include "cad/editor/editor.h"

#include <QtCore/QFileInfo>

#include "platform/ini_file.h"
#include "platform/numbers.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/system_facts.h"
#include "platform/text.h"

namespace {

// Without the selection tools a click outside of commands does nothing.
class NessunComando : public ComandoInterattivo {
    int Codice() const override { return 0; }
    void Punto(Editor&, const Punto3&) override {}
    bool VuolePuntoNudo() const override { return true; }
    void Conferma(Editor&) override {}
    CursoreArea Cursore() const override { return CursoreArea::Croce; }
    const char* ComeFinisce() const override { return TESTO("Comando"); }
};

}  // namespace

QString ComandoInterattivo::Eco(const Editor& editor, const Punto3& p) const {
    return editor.TestoCoordinate(p);
}

void ComandoInterattivo::Conferma(Editor& editor) {
    editor.Interrompi();
}

void ComandoInterattivo::Annulla(Editor& editor) {
    editor.Interrompi();
}

Punto3 AiutiPunto::PuntoCliccato(const Editor& editor, double x, double y) const {
    return {editor.vista.DaSchermo(x, y), QuotaPredefinita(editor)};
}

Punto3 AiutiPunto::PuntoElastico(const Editor& editor, double x, double y) {
    return {editor.vista.DaSchermo(x, y), QuotaPredefinita(editor)};
}

double AiutiPunto::QuotaPredefinita(const Editor& editor) const {
    return editor.impostazioni.QuotaDefault;
}

Editor::Editor(Interlocutore& interlocutore)
    : voce(interlocutore),
      vista(disegno.Vista),
      aiuti(std::make_unique<AiutiPunto>()),
      inattivo(std::make_unique<NessunComando>()) {}

Editor::~Editor() = default;

void Editor::Avvia(std::unique_ptr<ComandoInterattivo> comando) {
    AnnullaComando();
    Segni.clear();
    ConfermatePrima = disegno.OperazioniConfermate();
    FuoriVistaDetto = false;
    if (const int propri = comando->ModiOsnap())
        OsnapUtente = std::exchange(disegno.Valori.ModiOsnap, propri);
    Pila.push_back(std::move(comando));
    Aggiorna();
}

void Editor::Sospendi(std::unique_ptr<ComandoInterattivo> comando) {
    // Zoom window chosen twice is still one zoom window.
    if (CodiceComando() == comando->Codice()) Togli();
    comando->Iniziato = true;
    Pila.push_back(std::move(comando));
    Aggiorna();
}

// It is off the stack before it cleans up, so that what it calls doesn't find it running.
ComandoInterattivo& Editor::Togli() {
    Finiti.push_back(std::move(Pila.back()));
    Pila.pop_back();
    int& modi = disegno.Valori.ModiOsnap;  // those that he has added meanwhile stay
    if (const int propri = Finiti.back()->ModiOsnap()) modi = OsnapUtente | (modi & ~propri);
    if (const auto fine = std::exchange(Finiti.back()->AllaFine, {})) fine();
    return *Finiti.back();
}

bool Editor::FinestraInAttesa() const {
    return std::any_of(Pila.begin(), Pila.end(), [](const auto& comando) { return bool(comando->AllaFine); });
}

void Editor::Finito() {
    if (Pila.empty()) return;
    Togli();
    RiprendiComando();
}

void Editor::Interrompi() {
    if (Pila.size() <= 1) return AnnullaComando();
    Togli().Termina(*this);
    Scrivi(Traduci("- Annullato -"));
    RiprendiComando();
}

void Editor::AnnullaComando() {
    const Ingresso ingresso(*this);
    const bool attivo = !Pila.empty();
    while (!Pila.empty()) Togli().Termina(*this);
    inattivo->Termina(*this);
    const bool tenuto = disegno.OperazioniConfermate() > ConfermatePrima;
    if (attivo) Scrivi(tenuto ? Traduci("- Terminato -") : Traduci("- Annullato -"));
    Aggiorna();
}

void Editor::RiprendiComando() {
    if (!Pila.empty() && !Pila.back()->Nome().isEmpty()) {
        Scrivi(Traduci("Ripreso comando") + ' ' + Traduci(Pila.back()->Nome()));
        if (!Pila.back()->Richiesta.isEmpty()) Scrivi(Pila.back()->Richiesta);
    }
    Aggiorna();
}

void Editor::Ricorda(const QString& richiesta) {
    if (!Pila.empty()) Pila.back()->Richiesta = richiesta;
}

void Editor::Richiedi(const QString& richiesta) {
    Ricorda(richiesta);
    Scrivi(richiesta);
}

void Editor::Chiedi(const char* comando, const char* richiesta, bool conQuota) {
    Richiedi(Traduci(comando) + ": " + Traduci(richiesta) + ' ' + OrdineCoordinate(conQuota));
}

void Editor::ChiediAncora(const char* richiesta, bool conQuota) {
    Ricorda(Traduci(richiesta) + ' ' + OrdineCoordinate(conQuota));
    voce.AccodaMessaggio("- " + Traduci(richiesta) + ' ' + OrdineCoordinate(conQuota));
}

void Editor::ChiediValore(const char* richiesta) {
    Ricorda(Traduci(richiesta));
    voce.AccodaMessaggio("- " + Traduci(richiesta));
}

void Editor::ChiediAngolo(const char* richiesta) {
    Ricorda(Traduci(richiesta) + ' ' + ModoAngoli());
    voce.AccodaMessaggio("- " + Traduci(richiesta) + ' ' + ModoAngoli());
}

QString Editor::ModoAngoli() const {
    const UnitaAngoli& angoli = disegno.Valori.Angoli;
    const QString senso = angoli.SensoAngoli == 1 ? Traduci("orario") : Traduci("antiorario");
    return '(' + (SimboloAngoli(angoli) + ' ' + senso).trimmed() + ')';
}

QString Editor::OrdineCoordinate(bool conQuota) const {
    if (impostazioni.OrdineCoordinate == 0) return conQuota ? Traduci("(e,n,q)") : Traduci("(e,n)");
    return conQuota ? Traduci("(n,e,q)") : Traduci("(n,e)");
}

QString Editor::CartellaDelDisegno() const {
    return FileDisegno.isEmpty() ? CartellaDisegni() : QFileInfo(FileDisegno).path();
}

QString Editor::TestoCoordinate(const Punto3& mondo) const {
    const Punto3 p = aiuti->AUtente(mondo);
    const auto numero = [&](double v) { return TestoReale(v, impostazioni.DecimaliCoordinate); };
    const bool estPrima = impostazioni.OrdineCoordinate == 0;
    return '(' + numero(estPrima ? p.Est : p.Nord) + ',' + numero(estPrima ? p.Nord : p.Est) + ',' +
           (HaQuota(p.Quota) ? numero(p.Quota) : QString("-")) + ')';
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
    const std::optional<int> codice = CheAnnulla();
    if (!codice) return;
    if (*codice == 0) return Interrompi();
    AnnullaComando();
    const QString testo = TestoAnnulla();
    const int quante = disegno.DisegnateDiSeguito();
    if (quante > 10 &&
        voce.Messaggio(
            Componi(Traduci("%s: saranno tolte tutte le %d entità disegnate di seguito. Continuare?"),
                    {testo, quante}),
            SiNo | IconaDomanda) != RispostaSi)
        return;
    qint64 cambiate = 0;
    const bool annullata = disegno.AnnullaUltima([&](qint64 fatte, qint64 tutte) {
        cambiate = tutte;
        voce.Avanzamento(fatte, tutte);
    });
    voce.Avanzamento(-1, 0);
    if (!annullata) return;  // the command ended with nothing to take back
    constexpr int Molte = 100'000;
    if (cambiate > Molte) RendiMemoria();
    Scrivi(testo + "...");
    Scrivi(Traduci("Operazione annullata correttamente"));
    Aggiorna();
}

std::optional<int> Editor::CheAnnulla() const {
    return !Pila.empty() && Pila.back()->Iniziato ? 0 : disegno.UltimaOperazione();
}

QString Editor::TestoAnnulla() const {
    const QString annulla = Traduci("Annulla", "undo");
    const int codice = CheAnnulla().value_or(0);
    if (codice == 0) return annulla;
    const FileIni file(CartellaProgramma() + "Undo.ini");
    const QString nome = file.Testo("UNDO", QString("Codice%1").arg(codice), TESTO("Sconosciuto"));
    return annulla + " (" + Traduci(nome) + ')';
}

void Editor::SostituisciDisegno(Disegno nuovo, const QString& file) {
    AnnullaComando();
    nuovo.Vista.LarghezzaPixel = vista.LarghezzaPixel;
    nuovo.Vista.AltezzaPixel = vista.AltezzaPixel;
    nuovo.Valori.ModiOsnap = disegno.Valori.ModiOsnap;  // the way of working, not of the drawing
    disegno = std::move(nuovo);
    FileDisegno = file;
    FileLetto = {};
    Anteprima = nullptr;
    quadro.Rigenera();
    RendiMemoria();
    RevisioneEstensione = 0;
    Aggiorna();
}
