#include "cad/aids/point_aids.h"

#include "cad/aids/grid.h"
#include "cad/aids/selection_phase.h"
#include "cad/aids/snap_markers.h"

namespace {

using namespace std::chrono_literals;

constexpr auto LimiteRicerca = 30ms;  // a moving cursor never waits longer for its marker

SistemaUcs Ucs(const Editor& editor) {
    return SistemaUcs(editor.impostazioni);
}

// On the nearer of the two user axes through the last point.
Punto ApplicaOrto(const Editor& editor, Punto p) {
    const ComandoInterattivo* comando = editor.ComandoCorrente();
    if (!editor.impostazioni.ModoOrto || !comando || !comando->UsaOrto()) return p;
    const std::optional<Punto3> ultimo = comando->UltimoPunto();
    if (!ultimo) return p;
    const double rotazione = Ucs(editor).Rotazione(), quarto = PiGreco / 2;
    const Punto d = p - *ultimo;
    const double quarti = std::floor((std::atan2(d.Nord, d.Est) - rotazione) / quarto + 0.5);
    const Punto asse = Direzione(rotazione + quarti * quarto);
    return *ultimo + asse * Scalare(d, asse);
}

class AiutiDisegno : public AiutiPunto {
 public:
    explicit AiutiDisegno(const Editor& editor) : Editor_(editor) {}

    // Grid, then ortho, then object snap around what that gave.
    Punto3 PuntoCliccato(const Editor& editor, double x, double y) const override {
        const Punto p = PuntoRegolato(editor.vista.DaSchermo(x, y));
        const EsitoOsnap esito = CercaPuntoOsnap(editor, p);
        if (esito.PerpendicolareImpossibile)
            editor.voce.ScriviMessaggio(Traduci("Impossibile condurre la perpendicolare"));
        return esito.Trovato ? esito.Trovato->Punto : Punto3(p, QuotaPredefinita(editor));
    }

    Punto3 PuntoElastico(const Editor& editor, double x, double y) override {
        const Punto p = editor.vista.DaSchermo(x, y);
        Nodo.reset();
        Agganciato.reset();
        if (AspettaPunto()) {
            if (editor.impostazioni.ModoSnap) Nodo = NodoGriglia(p);
            if (editor.impostazioni.ContrassegnoOsnap)
                Agganciato = CercaPuntoOsnap(editor, PuntoRegolato(p), LimiteRicerca).Trovato;
        }
        if (Agganciato) Ora = {Agganciato->Punto, NomeOsnap(Agganciato->Modo)};
        return {ApplicaOrto(editor, p), QuotaPredefinita(editor)};
    }

    const Aggancio* AgganciaOra() const override { return Agganciato && AspettaPunto() ? &Ora : nullptr; }

    double QuotaPredefinita(const Editor& editor) const override { return ::QuotaPredefinita(editor); }
    Punto3 DaUtente(const Punto3& p) const override {
        return Ucs(Editor_).ConvertiPuntoUcs(SistemaUcs::AMondo, p);
    }
    Punto3 AUtente(const Punto3& p) const override {
        return Ucs(Editor_).ConvertiPuntoUcs(SistemaUcs::AUtente, p);
    }

    void DisegnaSopra(const Editor&, PittorePezzi& pittore) const override {
        if (!AspettaPunto()) return;
        if (Nodo) TracciaMarcatoreSnap(pittore, *Nodo);
        if (Agganciato) TracciaMarcatoreOsnap(pittore, Agganciato->Punto, Agganciato->Modo);
    }

 private:
    bool AspettaPunto() const {
        const ComandoInterattivo* comando = Editor_.ComandoCorrente();
        return comando && !comando->VuolePuntoNudo();
    }
    std::optional<Punto> NodoGriglia(Punto p) const {
        return Griglia(Editor_.impostazioni, Editor_.vista).NodoVicino(p);
    }
    Punto PuntoRegolato(Punto p) const {
        if (Editor_.impostazioni.ModoSnap) p = NodoGriglia(p).value_or(p);
        return ApplicaOrto(Editor_, p);
    }

    const Editor& Editor_;
    std::optional<Punto> Nodo;
    std::optional<PuntoAgganciato> Agganciato;
    Aggancio Ora;
};

// The user's axes at their origin.
void TracciaIconaUcs(PittorePezzi& pittore) {
    const SistemaUcs ucs(pittore.DiImpostazioni());
    const auto schermo = [&](double x, double y) {
        return pittore.Schermo(ucs.ConvertiPuntoUcs(SistemaUcs::AMondo, {x, y}));
    };
    const Carattere carattere{"Liberation Sans", 13, 1, ucs.Rotazione()};
    constexpr double Braccio = 10;
    for (const auto& [x, y, nome] : {std::tuple(Braccio, 0., "x"), {0., Braccio, "y"}}) {
        pittore.SuTela().Linea(schermo(0, 0), schermo(x, y));
        pittore.SuTela().Testo(schermo(x, y), nome, carattere);
    }
}

void TracciaSopra(PittorePezzi& pittore) {
    const Impostazioni& impostazioni = pittore.DiImpostazioni();
    pittore.FissaPenna({RgbDaColore(impostazioni.ColoreSfondo ^ Bianco)});
    if (impostazioni.ModoGriglia) Griglia(impostazioni, pittore.DiVista()).Traccia(pittore);
    if (impostazioni.ModoUcs) TracciaIconaUcs(pittore);
    pittore.LiberaPenna();
}

}  // namespace

void InstallaAiuti(Editor& editor) {
    editor.aiuti = std::make_unique<AiutiDisegno>(editor);
    editor.inattivo = std::make_unique<FaseSelezione>();
    editor.quadro.Sopra = TracciaSopra;
}
