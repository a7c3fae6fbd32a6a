#pragma once
#include <QtCore/QDateTime>
#include <array>
#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "cad/editor/picture.h"
#include "cad/entities/drawing.h"
#include "cad/entities/operation.h"
#include "cad/tables/settings.h"
#include "platform/messages.h"
#include "platform/translate.h"

class Editor;
class QKeyEvent;
class QPainter;

enum class CursoreArea { Croce, Osnap, Selezione, Sposta };
enum class Scorrimento { RigaIndietro, RigaAvanti, PaginaIndietro, PaginaAvanti, Posizione };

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
    // What the command line repeats of a point: its coordinates, unless the command takes a length or an
    // angle from it.
    virtual QString Eco(const Editor&, const Punto3&) const;
    // Right click, or Enter on an empty line. As a rule the command ends.
    virtual void Conferma(Editor&);
    // Esc. As a rule the command is cancelled.
    virtual void Annulla(Editor&);
    // It was cancelled, or another command starts: what is worth keeping is kept.
    virtual void Termina(Editor&) {}

    virtual void Elastico(const Editor&, const Punto3& /*cursore*/, PittorePezzi&) const {}

    // The point from which ortho and the perpendicular snap go.
    virtual std::optional<Punto3> UltimoPunto() const { return std::nullopt; }
    virtual bool UsaOrto() const { return false; }
    // Commands that pick entities get the bare place of the click, without snap and echo. A point typed for
    // them isn't echoed either.
    virtual bool VuolePuntoNudo() const { return false; }
    // While free text is typed, blanks are text and an empty line is one too.
    virtual bool LeggeTesto() const { return false; }
    virtual CursoreArea Cursore() const { return CursoreArea::Osnap; }
    // Its own snap modes: they stand in for the user's while it runs. 0: it has none.
    virtual int ModiOsnap() const { return 0; }
    // How the running step ends: the empty command line says it in grey.
    virtual const char* ComeFinisce() const { return TESTO("Invio o tasto destro: fine comando"); }

    // What it asked for last, said again when it goes on after a zoom.
    QString Richiesta;
    bool Iniziato = false;  // it has got a point or a value, or is a zoom: "Annulla" ends it
    // Set while a dialog has made room for this command: called once when it no longer runs, however it
    // ended.
    std::function<void()> AllaFine;
};

// Grid, ortho, object snap and the user's coordinate system, as the editor needs them. This one knows none of
// them.
class AiutiPunto {
 public:
    virtual ~AiutiPunto() = default;
    virtual Punto3 PuntoCliccato(const Editor&, double x, double y) const;  // from pixels, with all aids
    // The cursor moved there: its place for rubber bands, with ortho only.
    virtual Punto3 PuntoElastico(const Editor&, double x, double y);
    // Where a click would snap to now, and the kind of that point ("Fine"); null without one.
    struct Aggancio {
        Punto3 Punto;
        const char* Tipo;  // translated where it is shown
    };
    virtual const Aggancio* AgganciaOra() const { return nullptr; }
    // Of a clicked point where nothing is snapped.
    virtual double QuotaPredefinita(const Editor&) const;
    virtual Punto3 DaUtente(const Punto3& p) const { return p; }
    virtual Punto3 AUtente(const Punto3& p) const { return p; }
    virtual void DisegnaSopra(const Editor&, PittorePezzi&) const {}  // snap markers
};

// The drawing's file as it was when last read or written: what a save would overwrite unseen is found by it.
struct StatoFile {
    QDateTime Data;  // invalid: not known
    qint64 Byte = 0;
    QString NonCaricate;   // the entities that the drawing lacks
    uint64_t Ridotto = 0;  // the revision of the drawing of which it holds a reduced copy
};

// One editing session: the drawing with its view, the running command and the command line.
class Editor {
 public:
    explicit Editor(Interlocutore&);
    ~Editor();

    Disegno disegno;
    QString FileDisegno;                 // its file, with the full path; empty for a new drawing
    QString CartellaDelDisegno() const;  // where file dialogs begin; without a file where drawings are
    StatoFile FileLetto;
    Impostazioni impostazioni;
    Interlocutore& voce;
    Vista& vista;
    double ScalaSchermo = 1;  // as many pixels are as wide there as one at 100 %
    Quadro quadro;
    std::unique_ptr<AiutiPunto> aiuti;
    // What runs while no command does: picking and selecting.
    std::unique_ptr<ComandoInterattivo> inattivo;

    // The preview of a curve or a construction, over the drawing. It stays after its command, also below
    // modal windows, until it is replaced or the user has the picture drawn anew.
    std::function<void(PittorePezzi&)> Anteprima;
    // What a construction got last as its points: an empty answer takes the same again.
    std::array<std::optional<Punto3>, 4> UltimiPunti;

    // Commands.
    void Avvia(std::unique_ptr<ComandoInterattivo>);     // ends whatever runs
    void Sospendi(std::unique_ptr<ComandoInterattivo>);  // runs on top, as zoom window and pan do
    void Finito();           // said by the command itself; one that it had suspended goes on
    void Interrompi();       // cancels the running command; one that it had suspended goes on
    void AnnullaComando();   // cancels all, silently when none runs
    void RiprendiComando();  // the view has changed: tells which command goes on
    ComandoInterattivo* ComandoCorrente() const { return Pila.empty() ? nullptr : Pila.back().get(); }
    int CodiceComando() const { return Pila.empty() ? 0 : Pila.back()->Codice(); }
    // A dialog waits for the command: until it is back only the view and the way of working may change.
    bool FinestraInAttesa() const;

    // Input, as it comes from the window: mouse positions in pixels of the drawing area, buttons 0 left,
    // 1 right, 2 middle.
    void MouseDown(double x, double y, int pulsante);
    void MouseMove(double x, double y, Qt::KeyboardModifiers = {});
    void MouseUp(int pulsante);
    void Rotella(double x, double y, int delta);  // 120 for a notch away from the user; also outside the area
    // Every key event of the command line, its presses, releases and shortcut overrides, before the line sees
    // it. riga is what the line holds and may change. True: the key has been dealt with.
    bool Tasto(const QKeyEvent&, QString& riga);
    void RigaCambiata(QString& riga);  // two letters may be an alias
    void Scorri(Qt::Orientation, Scorrimento, int posizione = 0);
    int PosizioneBarra(Qt::Orientation) const;  // 0 to 100
    // What Tasto makes of Enter and Esc.
    void Invio(const QString& riga);
    void Esc();

    const Punto3& Cursore() const { return PosizioneCursore; }
    // The point that the running command gets has an elevation that the user has seen: typed with it, or
    // snapped where something doesn't lie at the default one.
    bool QuotaPropria() const { return ConQuotaPropria; }
    // What the running command has accepted so far: "Zoom estensione" shows that too.
    Riquadro PuntiComando() const;
    CursoreArea FormaCursore() const;
    QString SuggerimentoRiga() const { return Traduci(Attivo().ComeFinisce()); }
    QString TestoCoordinate() const;  // of the cursor, or of the point it would snap to

    // The command line.
    void Chiedi(const char* comando, const char* richiesta,  // "LINEA: Inserire il primo punto (e,n,q)"
                bool conQuota = true);
    void ChiediAncora(const char* richiesta, bool conQuota = true);  // behind the echo of the last point
    void ChiediValore(const char* richiesta);                        // the same for what is no point
    void ChiediAngolo(const char* richiesta);                        // and for an angle
    void Richiedi(const QString& richiesta);                         // on a line of its own, as it stands
    void Scrivi(const QString& testo) { voce.ScriviMessaggio(testo); }
    QString TestoCoordinate(const Punto3& mondo) const;
    void ScriviCoordinate(const Punto3& mondo) { Scrivi(TestoCoordinate(mondo)); }
    QString OrdineCoordinate(bool conQuota = true) const;  // "(e,n,q)" or "(n,e,q)", "(e,n)" or "(n,e)"
    QString ModoAngoli() const;                            // how typed angles count: "(gon orario)"
    // Two or three numbers with commas, in the user's order and coordinate system.
    std::optional<Punto3> LeggiPunto(const QString& testo) const;

    // Undoes the last operation, after ending the running command. In the middle of one that is all it does.
    void AnnullaUltimaOperazione();
    std::optional<int> CheAnnulla() const;  // the code of that operation; 0: the running command only ends
    QString TestoAnnulla() const;  // of its menu item: "Annulla (Linea)", or "Annulla" with nothing to undo

    // Shows another drawing, read from a file or made anew; the old one is lost.
    void SostituisciDisegno(Disegno, const QString& file = {});

    // Paints the drawing area: the picture, and over it the rubber band, markers and crosshair.
    void Dipingi(QPainter&);
    void DisegnaSopra(PittorePezzi&) const;

    // What only the window can do; it connects itself here.
    std::function<void()> Aggiorna = [] {};  // paint again, soon
    // Starts a command of the table, which doesn't become the one to repeat.
    std::function<void(int codice)> AvviaComando = [](int) {};
    std::function<void()> RipetiComando = [] {};   // the last one of the table
    std::function<void()> ApriMenuRapido = [] {};  // where the mouse is
    // Puts a value on the command line, all selected: Enter takes it, typing replaces it.
    std::function<void(const QString&)> ProponiValore = [](const QString&) {};

 private:
    struct Ingresso {
        explicit Ingresso(Editor&);
        ~Ingresso();
        Editor& Editor_;
    };
    struct Trascinamento {  // the view moves with the mouse; it changes once, at the end
        enum { No, Pulsante, Ctrl } Modo = No;
        QPointF Da;
    };

    void Accetta(const Punto3&);
    void SegnalaFuoriVista(const Punto3&);
    void Ricorda(const QString& richiesta);
    ComandoInterattivo& Togli();
    ComandoInterattivo& Attivo() const { return Pila.empty() ? *inattivo : *Pila.back(); }
    void ConcludiTrascinamento();
    bool EseguiAlias(const QString& testo);
    void ImpostaSelezioneTraslucida(const QString& riga);
    void DisegnaMirino(PittorePezzi&) const;
    void AnnunciaVista();
    Riquadro EstensioneDisegno() const;

    std::vector<std::unique_ptr<ComandoInterattivo>> Pila;
    std::vector<std::unique_ptr<ComandoInterattivo>> Finiti;  // ended, perhaps still on the call stack
    int Ingressi = 0;                                         // entered and not yet left
    int OsnapUtente = 0;                                      // while a command has its own
    Punto3 PosizioneCursore;
    bool ConQuotaPropria = false;
    std::vector<Punto> Segni;  // the points that the running command accepted, marked with small crosses
    int ConfermatePrima = 0;   // operations that had changed the drawing when the command began
    bool FuoriVistaDetto = false;
    bool AliasAppenaEseguito = false;  // by its second letter: Enter typed after it says nothing more
    QPointF Mouse;
    Trascinamento Trascina;
    bool VistaAnnunciata = false;  // by the last wheel turn or scrolling, with nothing else since
    mutable Riquadro Estensione;   // of the drawing at this revision, for the scroll bars
    mutable uint64_t RevisioneEstensione = 0;
};
