#include "cad/aids/selection_phase.h"
#include "cad/edit/picking.h"
#include "cad/editor/piece_painter.h"
#include "jobs/archives/points.h"
#include "jobs/tables/table_file.h"
#include "platform/decimal_comma.h"
#include "platform/text.h"
#include "survey/new_points.h"

// The constructions of points: two to four points, clicked, typed or named as in the archive, then what else
// the construction asks for.

namespace {

constexpr const char* RichiestePunti[] = {TESTO("Inserire il punto A"), TESTO("Inserire il punto B"),
                                          TESTO("Inserire il punto P"), TESTO("Inserire il punto Q")};

class ComandoCostruzione : public ComandoInterattivo {
 public:
    using Mostra = std::function<void(std::shared_ptr<NuoviPunti>)>;

    ComandoCostruzione(const Editor& editor, const Lavoro& lavoro, const GenereCostruzione& genere,
                       Mostra mostra)
        : Editor_(editor), Lavoro_(lavoro), Genere(genere), Mostra_(std::move(mostra)) {
        Domande.assign(genere.Punti, UnPunto);
        if (genere.Misura) Domande.push_back(Misura);
        if (genere.Numero) Domande.push_back(Numero);
        if (genere.Disposizione) Domande.push_back(Disposizione);
    }

    int Codice() const override { return Genere.Codice; }
    QString Nome() const override { return Genere.Titolo; }
    // With object snap a point is any place it finds, else a point of the drawing that is clicked.
    bool VuolePuntoNudo() const override { return Domande[Passo] != UnPunto || !ConOsnap(); }
    bool LeggeTesto() const override { return true; }
    CursoreArea Cursore() const override {
        if (Domande[Passo] != UnPunto) return CursoreArea::Croce;
        return ConOsnap() ? CursoreArea::Osnap : CursoreArea::Selezione;
    }
    const char* ComeFinisce() const override {
        return Domande[Passo] == UnPunto && Editor_.UltimiPunti[Passo]
                   ? TESTO("Invio: stesso punto dell'ultima volta; tasto destro: fine comando")
                   : TESTO("Esc o tasto destro: fine comando");
    }
    void Elastico(const Editor&, const Punto3&, PittorePezzi& pittore) const override {
        for (size_t i = 0; i < std::min(Passo, size_t(Genere.Punti)); ++i)
            pittore.TracciaSimboloPunto(Dati.Punti[i], 2, 3);
    }

    void Punto(Editor& editor, const Punto3& p) override {
        if (Domande[Passo] != UnPunto) return;
        if (!VuolePuntoNudo()) return Prendi(editor, p);
        const InfoEntita* punto = editor.disegno.Trova(ScegliEntita(editor, p, "P"));
        if (!punto)
            return editor.Scrivi(Traduci("Entità non trovata") + " - " + Traduci(RichiestePunti[Passo]) +
                                 ':');
        editor.ScriviCoordinate(punto->Punto1);
        Prendi(editor, punto->Punto1);
    }

    bool Parola(Editor& editor, const QString& riga) override {
        const QString testo = riga.trimmed().toUpper();
        if (Domande[Passo] == UnPunto) {
            LeggiPunto(editor, testo);
        } else if (LeggiValore(testo)) {
            editor.Scrivi(testo);
            Avanza(editor);
        } else {
            Rifiuta(editor);
        }
        return true;
    }

 private:
    enum Domanda { UnPunto, Misura, Numero, Disposizione };

    static void Rifiuta(Editor& editor) { editor.Scrivi(Traduci("Non valido - Reinserirlo")); }

    // Coordinates, the name of a point in the archive, or nothing for the point of last time.
    void LeggiPunto(Editor& editor, const QString& testo) {
        std::optional<Punto3> punto;
        if (testo.isEmpty()) {
            punto = editor.UltimiPunti[Passo];
        } else if (testo.contains(',')) {
            punto = editor.LeggiPunto(testo);
        } else if (!Lavoro_.Impostato()) {
            return editor.Scrivi(Traduci("Attenzione: Nessun lavoro impostato"));
        } else {
            const std::optional<Tabella> archivio = ApriTabella(Lavoro_.File(ArchivioPunti), editor.voce);
            const std::optional<PuntoRilievo> trovato =
                archivio ? CercaPuntoPerNome(*archivio, testo) : std::nullopt;
            if (!trovato)
                return editor.Scrivi(Componi(Traduci("Attenzione: Punto non trovato: %s"), {testo}));
            punto = *trovato;
            Dati.Nomi[Passo] = trovato->Nome;
        }
        if (!punto) return Rifiuta(editor);
        editor.Scrivi((Dati.Nomi[Passo] + ' ' + editor.TestoCoordinate(*punto)).trimmed());
        Prendi(editor, *punto);
    }

    bool LeggiValore(const QString& testo) {
        if (Domande[Passo] == Disposizione) {
            Dati.DalPrimo = testo != "O";
            return true;
        }
        if (Domande[Passo] == Misura) {
            const std::optional<double> misura = LeggiDecimale(testo);
            Dati.Misura = misura.value_or(0);
            return misura.has_value();
        }
        Dati.Numero = ValoreIntero(testo);
        return Dati.Numero > 0;
    }

    void Prendi(Editor& editor, const Punto3& p) {
        // A and B, P and Q make a line.
        if (Passo % 2 == 1 && Distanza2D(Dati.Punti[Passo - 1], p) < Tolleranza) {
            Dati.Nomi[Passo].clear();
            return editor.Scrivi(Traduci("Punto non valido - Reinserirlo"));
        }
        Dati.Punti[Passo] = p;
        editor.UltimiPunti[Passo] = p;
        Avanza(editor);
    }

    void Avanza(Editor& editor) {
        if (Passo + 1 == Domande.size()) return Concludi(editor);
        ++Passo;
        switch (Domande[Passo]) {
            case UnPunto:
                return editor.ChiediAncora(RichiestePunti[Passo]);
            case Misura:
                return editor.ChiediValore(Genere.Misura);
            case Numero:
                return editor.ChiediValore(Genere.Numero);
            case Disposizione:
                return editor.ChiediValore(
                    TESTO("Inserire la disposizione dei picchetti (O = ortogonali, P = dal primo punto)"));
        }
    }

    void Concludi(Editor& editor) {
        const Costruzione trovati = Genere.Calcola(Dati, editor.impostazioni.DecimaliCoordinate);
        if (trovati.Nuovi.empty() && trovati.Motivo.isEmpty()) return Rifiuta(editor);
        editor.Finito();
        if (!trovati.Motivo.isEmpty()) {
            editor.voce.Messaggio(trovati.Motivo, IconaAvviso);
            return;
        }
        auto nuovi = std::make_shared<NuoviPunti>(editor, Lavoro_, Genere, Dati, trovati);
        if (Lavoro_.Impostato() && nuovi->RiconosciPunti()) Mostra_(std::move(nuovi));
    }

    bool ConOsnap() const { return Editor_.disegno.Valori.ModiOsnap != 0; }

    const Editor& Editor_;
    const Lavoro Lavoro_;
    const GenereCostruzione& Genere;
    const Mostra Mostra_;
    std::vector<Domanda> Domande;
    size_t Passo = 0;
    DatiCostruzione Dati;
};

}  // namespace

void AvviaCostruzione(Editor& editor, const Lavoro& lavoro, int codice,
                      std::function<void(std::shared_ptr<NuoviPunti>)> mostra) {
    const GenereCostruzione& genere = GenereDiCostruzione(codice);
    editor.Avvia(std::make_unique<ComandoCostruzione>(editor, lavoro, genere, std::move(mostra)));
    DeselezionaTutto(editor, false);
    editor.Chiedi(genere.Titolo, RichiestePunti[0]);
}
