#include "cad/editor/view_commands.h"

#include "cad/editor/editor.h"
#include "platform/text.h"

namespace {

constexpr double Margine = 0.04;

void Mostra(Editor& editor, const Vista& nuova, int codice) {
    if (codice) editor.disegno.RegistraVista(codice);
    editor.disegno.ListaViste.push_back(editor.vista);
    editor.vista = nuova;
    editor.Aggiorna();
}

bool Mostra(Editor& editor, double unitaPerPixel, Punto origine, int codice) {
    Vista nuova = editor.vista;
    if (nuova.ImpostaVista(unitaPerPixel, origine)) return Mostra(editor, nuova, codice), true;
    const QString testo = Traduci("Impossibile effettuare lo zoom");
    editor.Scrivi(testo);
    editor.voce.Messaggio(testo, IconaAvviso);
    return false;
}

void ZoomCentrale(Editor& editor, const QString& nome, double fattore) {
    editor.Scrivi(nome);
    const QPointF centro((editor.vista.LarghezzaPixel - 1) / 2.0, (editor.vista.AltezzaPixel - 1) / 2.0);
    if (ZoomAttorno(editor, centro, fattore, Comandi::ZoomFinestra)) editor.RiprendiComando();
}

// Texts that all lie at one place would fill the window many times, and each would take as long to paint as a
// whole drawing. So the side is at least a part of what they need side by side.
double LatoMinimo(const Disegno& disegno, bool tutti) {
    constexpr double Sovrapposte = 16;
    double area = 0;
    for (int i = 0; i < disegno.NumeroOggetti(); ++i) {
        const InfoEntita& e = disegno.ListaEntita()[size_t(i)];
        const Riquadro& r = disegno.Riquadri()[size_t(i)];
        if (e.Tipo == 'T' && (tutti || !disegno.Congelata(e))) area += r.Larghezza() * r.Altezza();
    }
    return std::sqrt(area / Sovrapposte);
}

}  // namespace

bool ZoomSuFinestra(Editor& editor, Punto angolo, Punto opposto, int codice) {
    Riquadro r;
    r.Allarga(angolo);
    r.Allarga(opposto);
    const double unita =
        std::max(r.Larghezza() / editor.vista.LarghezzaPixel, r.Altezza() / editor.vista.AltezzaPixel);
    return Mostra(editor, unita, {r.MinEst, r.MinNord}, codice);
}

bool ZoomAttorno(Editor& editor, QPointF fermo, double fattore, int codice) {
    const Vista& vista = editor.vista;
    const Punto p = vista.DaSchermo(fermo.x(), fermo.y()), origine{vista.OrigineEst, vista.OrigineNord};
    return Mostra(editor, vista.UnitaPerPixel * fattore, p - (p - origine) * fattore, codice);
}

void SpostaVista(Editor& editor, Punto da, Punto a, int codice) {
    const Vista& vista = editor.vista;
    Mostra(editor, vista.UnitaPerPixel, Punto{vista.OrigineEst, vista.OrigineNord} - (a - da), codice);
}

void ZoomIn(Editor& editor) {
    ZoomCentrale(editor, Traduci("Zoom In"), 1 / editor.impostazioni.IncrementoZoom);
}

void ZoomOut(Editor& editor) {
    ZoomCentrale(editor, Traduci("Zoom Out"), editor.impostazioni.IncrementoZoom);
}

void ZoomEstensione(Editor& editor) {
    ZoomDisegno(editor, true, false);
}

void EseguiZoomTutto(Editor& editor) {
    ZoomDisegno(editor, true, true);
}

void ZoomDisegno(Editor& editor, bool registra, bool tutti) {
    const QString nome = tutti ? Traduci("Zoom tutto") : Traduci("Zoom estensione");
    Riquadro r = editor.quadro.ConSotto(editor.disegno.EstremiDisegno(tutti), tutti);
    r.Allarga(editor.PuntiComando());
    if (editor.disegno.ListaEntita().empty() && r.Vuoto()) {
        editor.Scrivi(Componi(Traduci("Nessuna entità nel disegno. Valori di default per lo %s"), {nome}));
        r = {0, 0, 1000, 1000};
    }
    if (r.Vuoto()) return editor.Scrivi(Traduci("Il disegno non ha estensione"));
    const double manca = LatoMinimo(editor.disegno, tutti) - std::max(r.Larghezza(), r.Altezza());
    if (manca > 0) r = r.ConMargine(manca / 2);

    editor.Scrivi(nome);
    const Riquadro sotto = editor.quadro.Sotto ? editor.quadro.Sotto->Estensione(tutti) : Riquadro();
    if (!sotto.Vuoto() && !r.Tocca(sotto))
        editor.Scrivi(Traduci("Le immagini sono lontane dal disegno e restano fuori dalla vista"));
    Vista nuova = editor.vista;
    if (!nuova.AdattaVista(r, Margine)) {
        const Punto mezza = Punto{double(nuova.LarghezzaPixel), double(nuova.AltezzaPixel)} * 0.5;
        nuova.ImpostaVista(Vista::UnitaMassime, r.Centro() - mezza * Vista::UnitaMassime);
        editor.voce.Messaggio(
            Traduci("Il disegno è troppo esteso per poter effettuare lo zoom estensione! Lo "
                    "zoom verrà impostato al massimo valore possibile"),
            IconaAvviso);
        editor.voce.AccodaMessaggio(Traduci(": Disegno troppo esteso! Zoom massimo"));
    }
    Mostra(editor, nuova, registra ? Comandi::ZoomFinestra : 0);
    editor.RiprendiComando();
}

void ZoomPrecedente(Editor& editor) {
    std::vector<InfoVista>& viste = editor.disegno.ListaViste;
    if (viste.empty()) return editor.Scrivi(Traduci("Nessuna vista memorizzata"));
    editor.disegno.RegistraVista(Comandi::RitornoVista);
    editor.Scrivi(Traduci("Zoom Precedente"));
    static_cast<InfoVista&>(editor.vista) = viste.back();
    viste.pop_back();
    editor.RiprendiComando();
}

void Ridisegna(Editor& editor) {
    editor.Anteprima = nullptr;
    editor.quadro.Rigenera();
    editor.Aggiorna();
}

void AnnullaUltimaOperazione(Editor& editor) {
    editor.AnnullaUltimaOperazione();
}
