#include "cad/aids/user_coordinates.h"
#include "cad/draw/draw_commands.h"
#include "cad/editor/editor.h"
#include "platform/decimal_comma.h"
#include "platform/numbers.h"

// TESTO: texts of one or more typed lines; an empty line ends each. DEFINIZIONE ATTRIBUTO: one definition,
// whose tag and prompt are then given in its properties.

namespace {

// Labels are mostly as high as the one before.
double UltimaAltezzaTesto(const Disegno& disegno) {
    const auto& entita = disegno.ListaEntita();
    const auto ultimo =
        std::find_if(entita.rbegin(), entita.rend(), [](const InfoEntita& e) { return e.Tipo == 'T'; });
    return ultimo == entita.rend() ? 1 : ultimo->Misura;
}

class ComandoTesto : public ComandoInterattivo {
 public:
    enum Modo { Testo = Comandi::Testo, DefinizioneAttributo = Comandi::DefinizioneAttributo };

    ComandoTesto(Disegno& disegno, Modo modo) : Op(disegno, modo) {}

    int Codice() const override { return Op.Codice(); }
    QString Nome() const override {
        return Codice() == Testo ? TESTO("TESTO") : TESTO("DEFINIZIONE ATTRIBUTO");
    }
    bool LeggeTesto() const override { return Passo != Inserimento; }
    bool VuolePuntoNudo() const override { return Passo == Valore; }  // there a click says nothing
    const char* ComeFinisce() const override {
        if (Passo == Inserimento) return ComandoInterattivo::ComeFinisce();
        if (Passo != Valore) return TESTO("Tasto destro: fine comando");
        return Codice() == Testo ? TESTO("Riga vuota: fine testo") : TESTO("Invio: fine definizione");
    }

    void Punto(Editor& editor, const Punto3& p) override {
        switch (Passo) {
            case Inserimento: {
                Posto = p;
                const auto& stili = editor.disegno.Tab().ListaStiliTesto;
                const size_t stile = size_t(editor.disegno.Valori.StileTestoCorrente);
                if (stile < stili.size() && stili[stile].Altezza != 0)
                    return PrendiAltezza(editor, DaUtente(editor, stili[stile].Altezza));
                Passo = Altezza;
                editor.ChiediValore(TESTO("Inserire l'altezza del testo (in metri)"));
                const double ultima = UltimaAltezzaTesto(editor.disegno);
                return Proponi(editor, TestoAltezza(editor, ultima), ultima);
            }
            case Altezza:
                return PrendiAltezza(editor, Distanza2D(Posto, p));
            case Rotazione:
                return PrendiRotazione(editor, RotazioneUtente(editor, p));
            case Valore:
                return;
        }
    }

    bool Parola(Editor& editor, const QString& testo) override {
        if (Passo == Inserimento) return false;
        if (Passo == Valore) {
            PrendiRiga(editor, testo);
            return true;
        }
        const std::optional<double> valore = LeggiDecimale(testo);
        if (testo == Proposto.Testo) {
            editor.Scrivi(testo);
            Passo == Altezza ? PrendiAltezza(editor, Proposto.Valore)
                             : PrendiRotazione(editor, Proposto.Valore);
        } else if (!valore) {
            editor.Scrivi(Passo == Altezza ? Traduci("Altezza non valida - Reinserirla")
                                           : Traduci("Angolo non valido - Reinserirlo"));
        } else if (Passo == Altezza) {
            const double altezza = DaUtente(editor, std::abs(*valore));
            editor.Scrivi(TestoAltezza(editor, altezza));
            PrendiAltezza(editor, altezza);
        } else {
            const ValoriCorrenti& valori = editor.disegno.Valori;
            editor.Scrivi(TestoReale(*valore, valori.DecimaliAngoli));
            PrendiRotazione(editor, ConvertiAngolo(0, *valore, valori.Angoli));
        }
        return true;
    }

    QString Eco(const Editor& editor, const Punto3& p) const override {
        if (Passo == Altezza) return TestoAltezza(editor, Distanza2D(Posto, p));
        if (Passo == Rotazione) return TestoAngolo(editor, RotazioneUtente(editor, p));
        return ComandoInterattivo::Eco(editor, p);
    }

    // Lines already typed are kept.
    void Termina(Editor& editor) override {
        DisegnaRighe(editor);
        editor.ProponiValore({});
    }

 private:
    // Heights stand along the user's North axis.
    static double DaUtente(const Editor& editor, double altezza) {
        return SistemaUcs(editor.impostazioni).ConvertiLunghezzaNordUcs(SistemaUcs::AMondo, altezza);
    }
    static QString TestoAltezza(const Editor& editor, double altezza) {
        const SistemaUcs ucs(editor.impostazioni);
        return TestoReale(ucs.ConvertiLunghezzaNordUcs(SistemaUcs::AUtente, altezza),
                          editor.impostazioni.DecimaliCoordinate);
    }
    static QString TestoAngolo(const Editor& editor, double angolo) {
        const ValoriCorrenti& valori = editor.disegno.Valori;
        return TestoReale(ConvertiAngolo(1, angolo, valori.Angoli), valori.DecimaliAngoli);
    }
    double RotazioneUtente(const Editor& editor, const Punto3& p) const {
        return SistemaUcs(editor.impostazioni)
            .ConvertiAngoloUcs(SistemaUcs::AUtente, AngoloDirezione(Posto, p));
    }

    void PrendiAltezza(Editor& editor, double altezza) {
        if (altezza < Tolleranza) return editor.Scrivi(Traduci("Altezza non valida - Reinserirla"));
        AltezzaTesto = altezza;
        Passo = Rotazione;
        editor.ChiediAngolo(TESTO("Inserire l'angolo di rotazione"));
        const double ultima = editor.disegno.Valori.RotazioneTesto;
        Proponi(editor, TestoAngolo(editor, ultima), ultima);
    }

    // Accepted as it is offered it keeps its exact value, whatever decimals are shown.
    void Proponi(Editor& editor, const QString& testo, double valore) {
        Proposto = {testo, valore};
        editor.ProponiValore(testo);
    }

    void PrendiRotazione(Editor& editor, double angolo) {
        editor.disegno.Valori.RotazioneTesto = angolo;
        Passo = Valore;
        editor.ChiediValore(Codice() == Testo ? TESTO("Inserire il testo")
                                              : TESTO("Inserire il valore di default dell'attributo"));
        editor.ProponiValore({});
    }

    void PrendiRiga(Editor& editor, const QString& riga) {
        if (Codice() == DefinizioneAttributo) return ConcludiDefinizione(editor, riga.trimmed());
        if (!riga.trimmed().isEmpty()) {
            Righe += riga;
            return editor.Scrivi(riga);
        }
        DisegnaRighe(editor);
        Passo = Inserimento;
        editor.Richiedi(Traduci("Inserire il punto iniziale") + ' ' + editor.OrdineCoordinate());
    }

    void DisegnaRighe(Editor& editor) {
        if (!Righe.isEmpty()) Disegna(editor, Righe.join('\n'));
        Righe.clear();
    }

    Handle Disegna(Editor& editor, const QString& valore) {
        const Disegno& disegno = editor.disegno;
        InfoEntita testo = NuovaEntita(disegno, 'T');
        testo.Punto1 = Posto, testo.Misura = AltezzaTesto;
        testo.Angolo1 = SistemaUcs(editor.impostazioni)
                            .ConvertiAngoloUcs(SistemaUcs::AMondo, disegno.Valori.RotazioneTesto);
        if (Codice() == DefinizioneAttributo) testo.SottoTipo = SottoTipoTesto::DefinizioneAttributo;
        testo.ModificaParti().Testo = valore;
        testo.ModificaParti().StileTesto = disegno.Valori.StileTestoCorrente;
        const Handle handle = Op.Aggiungi(std::move(testo));
        Op.Conferma();
        return handle;
    }

    void ConcludiDefinizione(Editor& editor, const QString& valore) {
        Disegno& disegno = editor.disegno;
        const Handle nuova = Disegna(editor, valore);
        editor.Finito();
        disegno.DeselezionaTutto();
        disegno.Seleziona(disegno.Indice(nuova));
        editor.AvviaComando(Comandi::Lista);
        disegno.DeselezionaTutto();
    }

    Operazione Op;
    enum { Inserimento, Altezza, Rotazione, Valore } Passo = Inserimento;
    Punto3 Posto;
    double AltezzaTesto = 0;
    struct {
        QString Testo;
        double Valore = 0;
    } Proposto;
    QStringList Righe;
};

void Avvia(Editor& editor, ComandoTesto::Modo modo) {
    editor.Avvia(std::make_unique<ComandoTesto>(editor.disegno, modo));
    editor.Chiedi(modo == ComandoTesto::Testo ? TESTO("TESTO") : TESTO("DEFINIZIONE ATTRIBUTO"),
                  TESTO("Inserire il punto iniziale"));
}

}  // namespace

void AvviaTesto(Editor& editor) {
    Avvia(editor, ComandoTesto::Testo);
}

void AvviaDefinizioneAttributo(Editor& editor) {
    Avvia(editor, ComandoTesto::DefinizioneAttributo);
}
