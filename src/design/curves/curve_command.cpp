#include "design/curves/curve_command.h"

#include "cad/aids/entity_finder.h"
#include "cad/editor/piece_painter.h"
#include "cad/editor/view_commands.h"
#include "cad/entities/command_codes.h"
#include "design/curves/corners.h"
#include "design/curves/curve_dialogs.h"
#include "design/curves/curve_drawing.h"
#include "design/route/element_drawing.h"
#include "design/route/road.h"
#include "design/route/route_edits.h"
#include "jobs/tables/table_file.h"
#include "platform/text.h"

namespace {

constexpr double AperturaPixel = 12;

// For a command on the route. What can be clicked comes into view when nothing of it is there.
std::optional<Percorso> MostraPercorso(Editor& editor, const Lavoro& lavoro) {
    const std::optional<Tabella> archivio = ApriTabella(lavoro.File(ArchivioPercorso), editor.voce);
    if (!archivio) return {};
    Percorso percorso = LeggiRecord<ElementoPercorso>(*archivio);
    Riquadro zona;
    for (const ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Vertice) zona.Allarga(e.VC);
    if (zona.Vuoto()) {
        editor.voce.Messaggio(Traduci("Il percorso del lavoro non ha ancora vertici"), IconaAvviso);
        return {};
    }
    if (!zona.Tocca(editor.vista.Finestra())) {
        zona = zona.ConMargine(std::max(zona.Larghezza(), zona.Altezza()) / 20);
        ZoomSuFinestra(editor, {zona.MinEst, zona.MinNord}, {zona.MaxEst, zona.MaxNord});
    }
    return percorso;
}

// The command has worked on the route as it was when it began. Afterwards percorso is what was stored.
bool SalvaPercorso(const Lavoro& lavoro, const Percorso& prima, Percorso& percorso, Interlocutore& voce) {
    StradaInModifica strada;
    if (!strada.Apri(lavoro, "curve", voce)) return false;
    if (strada.Prima().Percorso != prima) {
        voce.Messaggio(Traduci("Il percorso è cambiato dopo l'inizio del comando: ripeterlo."), IconaAvviso);
        return false;
    }
    strada.Ora.Percorso = percorso;
    if (!strada.Salva(voce)) return false;
    percorso = strada.Ora.Percorso;
    return true;
}

// False, after a line that says so, for a drawing of something else.
bool ConStrada(Editor& editor, const Percorso& percorso) {
    const bool mostra = MostraStrada(editor.disegno, percorso);
    if (!mostra) editor.Scrivi(Traduci("Il disegno aperto non mostra la strada: cambia solo il lavoro"));
    return mostra;
}

// Chooses places of the route, which show what can be clicked whether or not the route is drawn.
class ComandoSulPercorso : public ComandoInterattivo {
 public:
    ComandoSulPercorso(GenereCurva::Scelta cosa, Percorso percorso)
        : Cosa(cosa), IlPercorso(std::move(percorso)) {}

    bool VuolePuntoNudo() const override { return true; }
    CursoreArea Cursore() const override { return CursoreArea::Selezione; }
    const char* ComeFinisce() const override { return TESTO("Esc o tasto destro: fine comando"); }
    void Elastico(const Editor& editor, const Punto3& cursore, PittorePezzi& pittore) const override {
        constexpr int Quadrato = 64;
        for (const ElementoPercorso& e : IlPercorso) {
            if (e.DelPiano()) AnteprimaElemento(pittore, e, 20, false);
            if (Cosa == GenereCurva::Vertice && e.Tipo == Elemento::Vertice)
                pittore.TracciaSimboloPunto(e.VC, Quadrato, 6);
        }
        if (const auto posto = Scegli(editor, cursore))
            pittore.TracciaSimboloPunto(posto->Posto, Quadrato, 14);
    }

 protected:
    std::optional<PostoCurva> Scegli(const Editor& editor, ::Punto clic) const {
        return ScegliPosto(Cosa, IlPercorso, clic, AperturaClic(editor, AperturaPixel));
    }
    std::optional<PostoCurva> Cerca(Editor& editor, ::Punto clic) const {
        const std::optional<PostoCurva> posto = Scegli(editor, clic);
        if (!posto) {
            editor.Scrivi((Cosa == GenereCurva::Vertice
                               ? Traduci("Nessun vertice trovato a queste coordinate.")
                               : Traduci("Nessun rettifilo trovato a queste coordinate.")) +
                          ' ' + Traduci("Riprovare o Click col tasto destro per terminare."));
        }
        return posto;
    }

    const GenereCurva::Scelta Cosa;
    Percorso IlPercorso;
};

class ComandoCurva : public ComandoSulPercorso {
 public:
    using Mostra = std::function<void(std::shared_ptr<CurvaInCorso>)>;

    ComandoCurva(const Lavoro& lavoro, const GenereCurva& genere, Percorso percorso, Mostra mostra)
        : ComandoSulPercorso(genere.Cosa, std::move(percorso)),
          Lavoro_(lavoro),
          Genere(genere),
          Mostra_(std::move(mostra)) {}

    int Codice() const override { return Genere.Codice; }
    QString Nome() const override { return Genere.Titolo; }
    bool VuolePuntoNudo() const override { return !ChiedePassaggio(); }
    CursoreArea Cursore() const override {
        return ChiedePassaggio() ? CursoreArea::Osnap : CursoreArea::Selezione;
    }

    void Punto(Editor& editor, const Punto3& p) override {
        if (ChiedePassaggio()) {
            Passaggio = p;
            return editor.Richiedi(Traduci(Genere.Richiesta));
        }
        std::optional<PostoCurva> posto = Cerca(editor, p);
        if (!posto) return;
        if (Cosa == GenereCurva::Vertice) {
            posto = ConTronco(*posto, editor.voce);
            if (!posto) return;
            if (!AngoloAlVertice(IlPercorso, posto->Riga))
                return editor.Scrivi(
                    Traduci("Vertici di appoggio mancanti. Non è possibile definire la curva.") + ' ' +
                    Traduci("Riprovare o Click col tasto destro per terminare."));
        }
        editor.Finito();
        Mostra_(std::make_shared<CurvaInCorso>(editor, Lavoro_, Genere, std::move(IlPercorso), *posto,
                                               Passaggio.value_or(::Punto())));
    }

 private:
    bool ChiedePassaggio() const { return Genere.PuntoDiPassaggio && !Passaggio; }

    // Stretches may share a corner.
    std::optional<PostoCurva> ConTronco(PostoCurva posto, Interlocutore& voce) const {
        const std::vector<int> righe = AngoliIntesi(IlPercorso, posto.Riga, TroncoCorrente(Lavoro_));
        for (const int riga : righe) {
            posto.Riga = riga;
            if (righe.size() == 1) return posto;
            const Risposta risposta =
                voce.Messaggio(Componi(Traduci("Qui si incontrano più tronchi. Costruire la curva sul tronco "
                                               "%d?\n\nNO = sul prossimo"),
                                       {IlPercorso[riga].Tratto}),
                               SiNoAnnulla | IconaDomanda);
            if (risposta == RispostaSi) return posto;
            if (risposta != RispostaNo) break;
        }
        return {};
    }

    const Lavoro Lavoro_;
    const GenereCurva& Genere;
    const Mostra Mostra_;
    std::optional<::Punto> Passaggio;
};

class ComandoRettifili : public ComandoSulPercorso {
 public:
    ComandoRettifili(const Lavoro& lavoro, Percorso percorso)
        : ComandoSulPercorso(GenereCurva::Vertice, std::move(percorso)), Lavoro_(lavoro) {}

    int Codice() const override { return Comandi::InserimentoRettifili; }
    QString Nome() const override { return TESTO("INSERIMENTO RETTIFILI"); }
    void Elastico(const Editor& editor, const Punto3& cursore, PittorePezzi& pittore) const override {
        ComandoSulPercorso::Elastico(editor, cursore, pittore);
        if (Ultimo) pittore.TracciaSegmento(Ultimo->VC, cursore, {});
    }

    void Punto(Editor& editor, const Punto3& p) override {
        const std::optional<PostoCurva> posto = Cerca(editor, p);
        if (!posto) return;
        const ElementoPercorso vertice = IlPercorso[posto->Riga];
        if (!Ultimo) {
            Ultimo = vertice;
            return editor.Richiedi(Traduci("Selezionare il vertice finale del primo rettifilo..."));
        }
        if (vertice.Tratto != Ultimo->Tratto ||
            Lunghezza(::Punto(vertice.VC) - ::Punto(Ultimo->VC)) < Tolleranza)
            return editor.Scrivi(Traduci("Il rettifilo deve unire due vertici dello stesso tratto"));
        ElementoPercorso rettifilo;
        rettifilo.Tratto = vertice.Tratto, rettifilo.Tipo = Elemento::Rettifilo;
        rettifilo.Sottotipo = "N", rettifilo.Gener = "M";
        rettifilo.VI = Ultimo->VC, rettifilo.VF = vertice.VC;
        Percorso dopo = IlPercorso;
        if (const QString motivo = UnisciVertici(dopo, CaricaTronchi(Lavoro_), rettifilo); !motivo.isEmpty())
            return editor.Scrivi(motivo);
        Ultimo = vertice;
        if (dopo == IlPercorso) return editor.Scrivi(Traduci("Qui c'è già un rettifilo"));
        if (!SalvaPercorso(Lavoro_, IlPercorso, dopo, editor.voce)) return;
        const Percorso prima = std::exchange(IlPercorso, std::move(dopo));
        if (ConStrada(editor, IlPercorso)) {
            Operazione op(editor.disegno, Codice());
            Penna penna = PennaDelPercorso(op, Lavoro_);
            penna.Layer("TRATTO", ColoreRgb(255, 0, 0));
            DisegnaElemento(penna, rettifilo, {});
            op.Conferma();
            SeguiCurve(editor, Lavoro_, prima, IlPercorso);
        }
        ++Inseriti;
        editor.Richiedi(Componi(Traduci("Vertice finale del rettifilo %d ..."), {Inseriti + 1}));
    }
    void Termina(Editor& editor) override {
        editor.Scrivi(Componi(Traduci("Inseriti %d nuovi rettifili..."), {Inseriti}));
    }

 private:
    const Lavoro Lavoro_;
    std::optional<ElementoPercorso> Ultimo;
    int Inseriti = 0;
};

}  // namespace

CurvaInCorso::CurvaInCorso(Editor& editor, const Lavoro& lavoro, const GenereCurva& genere, Percorso prima,
                           PostoCurva posto, Punto passaggio)
    : Editor_(editor),
      Lavoro_(lavoro),
      IlGenere(genere),
      Prima(std::move(prima)),
      Tronchi(CaricaTronchi(lavoro)),
      Posto(posto),
      Passaggio(passaggio) {
    if (IlGenere.Cosa != GenereCurva::Vertice) return;
    const std::optional<AngoloNudo> nudo = SenzaCurva(Prima, Posto.Riga);
    Spigolo = nudo ? nudo->Spigolo : AngoloAlVertice(Prima, Posto.Riga);
}

CurvaInCorso::~CurvaInCorso() {
    Editor_.Anteprima = nullptr;
    Editor_.Aggiorna();
}

// The rest of the route shows where the curve lies, also in an empty drawing.
void CurvaInCorso::Mostra(const Percorso& percorso, const Percorso& curva) {
    Editor_.Anteprima = [percorso, curva](PittorePezzi& pittore) {
        for (const ElementoPercorso& e : percorso)
            if (e.DelPiano()) AnteprimaElemento(pittore, e, 20, false);
        for (const ElementoPercorso& e : curva) AnteprimaElemento(pittore, e);
    };
    Editor_.Aggiorna();
}

std::optional<double> CurvaInCorso::Limite(size_t campo, const GenereCurva::Valori& valori) const {
    const auto limite = IlGenere.Campi[campo].Limite;
    if (!limite || !Spigolo) return {};
    const double valore = limite(*Spigolo, valori);
    return std::isfinite(valore) && valore > 0 ? std::optional(valore) : std::nullopt;
}

EsitoCurva CurvaInCorso::Prova(const GenereCurva::Valori& valori, bool ancheLontani,
                               const std::vector<PezzoComposto>& pezzi) {
    EsitoCurva esito = IlGenere.Costruisci(
        {Prima, Tronchi, Posto.Posto, Posto.Riga, Passaggio, valori, ancheLontani, pezzi});
    // The reason is told in the value that was typed.
    for (size_t i = 0; !esito && i < IlGenere.Campi.size(); ++i)
        if (const std::optional<double> limite = Limite(i, valori); limite && valori[i] > *limite) {
            esito.Motivo = Componi(Traduci("%s al massimo %s"),
                                   {Traduci(IlGenere.Campi[i].Etichetta), TestoLimite(*limite, 3)});
            break;
        }
    Mostra(esito ? esito.Dopo : Prima, esito.Nuovi);
    return esito;
}

bool CurvaInCorso::Salva(const EsitoCurva& esito) {
    Percorso dopo = esito.Dopo;
    if (!esito) return false;
    if (esito.Vertice &&
        Editor_.voce.Messaggio(Traduci("Creare il vertice della curva circolare modificata?"),
                               SiNo | IconaDomanda) == RispostaSi)
        InserisciPunto(dopo, Tronchi, *esito.Vertice);
    if (!SalvaPercorso(Lavoro_, Prima, dopo, Editor_.voce)) return false;
    if (ConStrada(Editor_, dopo)) SeguiCurve(Editor_, Lavoro_, Prima, dopo, IlGenere.Codice, esito.Nuovi);
    return true;
}

QString CurvaInCorso::Titolo() const {
    const QString titolo = Traduci(IlGenere.Titolo);
    if (Posto.Riga < 0) return titolo;
    const int tratto = Prima[Posto.Riga].Tratto;
    const bool solo = std::ranges::all_of(Prima, [=](const auto& e) { return e.Tratto == tratto; });
    return solo ? titolo : titolo + " - " + Componi(Traduci("Tronco %s"), {tratto});
}

bool CurvaInCorso::ADestra() const {
    return Editor_.vista.XEsatta(Posto.Posto.Est) > Editor_.vista.LarghezzaPixel / 2.0;
}

void AvviaCurva(Editor& editor, const Lavoro& lavoro, int codice,
                std::function<void(std::shared_ptr<CurvaInCorso>)> mostra) {
    std::optional<Percorso> percorso = MostraPercorso(editor, lavoro);
    if (!percorso) return;
    const GenereCurva& genere = GenereDiCurva(codice);
    editor.Avvia(std::make_unique<ComandoCurva>(lavoro, genere, std::move(*percorso), std::move(mostra)));
    editor.Richiedi(Traduci(genere.Titolo) + ": " +
                    Traduci(genere.PuntoDiPassaggio
                                ? TESTO("Selezionare il punto di passaggio della curva...")
                                : genere.Richiesta));
}

void InserisciRettifili(Editor& editor, const Lavoro& lavoro, QWidget*) {
    std::optional<Percorso> percorso = MostraPercorso(editor, lavoro);
    if (!percorso) return;
    editor.Avvia(std::make_unique<ComandoRettifili>(lavoro, std::move(*percorso)));
    editor.Richiedi(Traduci("INSERIMENTO RETTIFILI") + ": " +
                    Traduci("Selezionare il vertice iniziale del rettifilo..."));
}
