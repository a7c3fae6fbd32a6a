#pragma once
#include <memory>
#include <optional>
#include <vector>

#include "cad/editor/picture.h"
#include "cad/entities/drawing.h"
#include "cad/entities/operation.h"
#include "cad/tables/settings.h"
#include "platform/dialogue.h"
#include "platform/translate.h"

class Editor;

enum class CursoreArea { Croce, Osnap, Selezione };

// An interactive command while it runs. It gets finished points: clicked ones went through grid, ortho and
// object snap, typed ones came from the user's coordinates, and both were echoed. Its rubber band is painted
// anew from its state at every move of the cursor; nothing has to be erased.
class ComandoInterattivo {
 public:
    virtual ~ComandoInterattivo() = default;
    virtual int Codice() const = 0;
    virtual QString Nome() const { return {}; }  // as "Ripreso comando ..." says it after a zoom

    virtual void Punto(Editor&, const Punto3&) = 0;
    // A typed line, before it is read as a point. False: it isn't a word or value of this command.
    virtual bool Parola(Editor&, const QString&) { return false; }
    // Right click, or Enter on an empty line. As a rule the command ends.
    virtual void Conferma(Editor&);
    // Esc, or another command starts: what is worth keeping is kept.
    virtual void Termina(Editor&) {}

    virtual void Elastico(const Editor&, const Punto3& /*cursore*/, PittorePezzi&) const {}

    // The point from which ortho and the perpendicular snap go.
    virtual std::optional<Punto3> UltimoPunto() const { return std::nullopt; }
    virtual bool UsaOrto() const { return false; }
    // Commands that pick entities get the bare place of the click, without snap and echo.
    virtual bool VuolePuntoNudo() const { return false; }
    // While free text is typed, blanks are text and an empty line is one too.
    virtual bool LeggeTesto() const { return false; }
    virtual CursoreArea Cursore() const { return CursoreArea::Osnap; }
};

// Grid, ortho, object snap and the user's coordinate system, as the editor needs them. This one knows none of
// them.
class AiutiPunto {
 public:
    virtual ~AiutiPunto() = default;
    virtual Punto3 PuntoCliccato(const Editor&, double x, double y) const;  // from pixels, with all aids
    virtual Punto3 PuntoElastico(const Editor&, double x, double y) const;  // as it moves: only ortho
    virtual Punto3 DaUtente(const Punto3& p) const { return p; }
    virtual Punto3 AUtente(const Punto3& p) const { return p; }
    virtual void DisegnaSopra(const Editor&, PittorePezzi&) const {}  // snap markers, crosshair
};

// One editing session: the drawing with its view, the running command and the command line.
class Editor {
 public:
    explicit Editor(Interlocutore&);
    ~Editor();

    Disegno disegno;
    QString FileDisegno;  // its file, with the full path; empty for a new drawing
    Impostazioni impostazioni;
    Interlocutore& voce;
    Vista& vista;
    Quadro quadro;
    std::unique_ptr<AiutiPunto> aiuti;
    // What runs while no command does: picking and selecting.
    std::unique_ptr<ComandoInterattivo> inattivo;

    // Commands.
    void Avvia(std::unique_ptr<ComandoInterattivo>);     // ends whatever runs
    void Sospendi(std::unique_ptr<ComandoInterattivo>);  // runs on top, as zoom window and pan do
    void Finito();                                       // said by the command itself
    void AnnullaComando();                               // ends all, silently when none runs
    ComandoInterattivo* ComandoCorrente() const { return Pila.empty() ? nullptr : Pila.back().get(); }
    int CodiceComando() const { return Pila.empty() ? 0 : Pila.back()->Codice(); }

    // Input: mouse positions in pixels of the drawing area, buttons 0 left and 1 right; the typed line at
    // Enter.
    void MouseDown(double x, double y, int pulsante);
    void MouseMove(double x, double y);
    void Invio(const QString& riga);
    void Esc();
    const Punto3& Cursore() const { return PosizioneCursore; }

    // The command line.
    void Chiedi(const char* comando, const char* richiesta);  // "LINEA: Inserire il primo punto (e,n,q)"
    void ChiediAncora(const char* richiesta);                 // behind the echo of the last point
    void Scrivi(const QString& testo) { voce.ScriviMessaggio(testo); }
    void ScriviCoordinate(const Punto3& mondo);
    QString OrdineCoordinate() const;  // "(e,n,q)" or "(n,e,q)"
    // Two or three numbers with commas, in the user's order and coordinate system.
    std::optional<Punto3> LeggiPunto(const QString& testo) const;

    // Undoes the last operation, after ending the running command.
    void AnnullaUltimaOperazione();

    // The overlay over quadro.Immagine: rubber band, markers, crosshair.
    void DisegnaSopra(PittorePezzi&) const;
    // Somebody has to paint again; the window connects itself here.
    std::function<void()> Aggiorna = [] {};

 private:
    void Accetta(const Punto3&);
    ComandoInterattivo& Attivo() const { return Pila.empty() ? *inattivo : *Pila.back(); }

    std::vector<std::unique_ptr<ComandoInterattivo>> Pila;
    std::vector<std::unique_ptr<ComandoInterattivo>> Finiti;  // ended, perhaps still on the call stack
    Punto3 PosizioneCursore;
};
