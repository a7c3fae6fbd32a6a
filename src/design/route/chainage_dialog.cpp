#include <QtWidgets/QComboBox>
#include <QtWidgets/QDialogButtonBox>
#include <QtWidgets/QLabel>
#include <QtWidgets/QToolButton>

#include "cad/aids/drawing_button_widget.h"
#include "cad/aids/point_request.h"
#include "cad/editor/editor.h"
#include "cad/editor/piece_painter.h"
#include "cad/entities/pen.h"
#include "design/route/route_dialogs.h"
#include "design/route/route_place.h"
#include "forms/settings_dialog.h"
#include "jobs/stretches.h"
#include "jobs/tables/table_file.h"
#include "output/reports/text_window.h"
#include "platform/program_folders.h"
#include "platform/text.h"

// The chainage of a point, and the point at a chainage: as often as the user wants.

namespace {

struct DatiPosto {
    QString Tratto;
    double Precisione = 1;
    bool FaiPunti = true;
};

QList<Impostazione> Voci(DatiPosto& d) {
    return {{d.Tratto, "LAVORO", "Tratto"},
            {d.Precisione, "LAVORO", "Precisione"},
            {d.FaiPunti, "LAVORO", "FaiPunti"}};
}

class TFinCoor2Prog : public FinestraImpostazioni {
 protected:
    TFinCoor2Prog(QWidget* genitore, Editor& editor, const Lavoro& lavoro, const Tabella& archivio,
                  const QString& titolo, const QString& risultato)
        : FinestraImpostazioni(genitore, titolo, Traduci("Calcola")),
          Editor_(editor),
          Lavoro_(lavoro.Nome),
          Risultato(risultato),
          Percorso_(LeggiRecord<ElementoPercorso>(archivio)),
          Tratto(new QComboBox(this)) {
        for (QAbstractButton* pulsante : Pulsanti->buttons())
            if (Pulsanti->buttonRole(pulsante) == QDialogButtonBox::RejectRole)
                pulsante->setText(Traduci("Chiudi"));
        LeggiVoci(Ini, Voci(Dati), editor.voce);
        for (const VoceTronco& tronco : ElencoTronchi(archivio, CaricaTronchi(lavoro), true))
            Tratto->addItem(tronco.Testo, tronco.Codice);
        Tratto->setMinimumContentsLength(28);
        Tratto->setCurrentIndex(std::max(0, Tratto->findText(Dati.Tratto)));
        Riga(Traduci("Tratto da calcolare:"), Tratto);
    }

    void ConPunto() {
        Aggiungi({{Dati.FaiPunti, "", "", TESTO("Inserisci entità punto sul layer corrente")}});
    }
    int TrattoScelto() const { return Tratto->currentData().toInt(); }
    virtual std::optional<PostoPercorso> Cerca() const = 0;
    virtual QStringList Relazione(const PostoPercorso&) const = 0;

    Editor& Editor_;
    const QString Lavoro_, Risultato;
    const Percorso Percorso_;
    DatiPosto Dati;
    QComboBox* const Tratto;

 private:
    // The window stays for the next question.
    bool Applica() override {
        if (!LeggiCampi()) return false;
        Dati.Tratto = Tratto->currentText();
        ScriviVoci(Ini, Voci(Dati), Editor_.voce);
        const std::optional<PostoPercorso> posto = Cerca();
        if (!posto) {
            Editor_.voce.Messaggio(Traduci("Attenzione: Soluzione non trovata"), IconaAvviso);
            return false;
        }
        Segna(*posto);
        MostraTesto(this, Risultato, Relazione(*posto));
        return false;
    }

    void Segna(const PostoPercorso& posto) {
        const ValoriCorrenti& valori = Editor_.disegno.Valori;
        if (Dati.FaiPunti) {
            Operazione operazione(Editor_.disegno, Comandi::PuntoSulPercorso);
            Penna penna(operazione);
            penna.Colore = valori.ColoreCorrente;
            penna.Punto({posto, posto.QuotaTerreno.value_or(SenzaQuota)});
            operazione.Conferma();
        }
        Editor_.Anteprima = [p = Punto(posto), &valori](PittorePezzi& pittore) {
            pittore.ImpostaColore(Bianco);
            pittore.TracciaSimboloPunto(p, valori.StilePuntoCorrente, valori.DimensionePunto);
        };
        Editor_.Aggiorna();
    }

    const FileIni Ini{FileIniPrincipale()};
};

class TFinProgressiva : public TFinCoor2Prog {
 public:
    TFinProgressiva(QWidget* genitore, Editor& editor, const Lavoro& lavoro, const Tabella& archivio)
        : TFinCoor2Prog(genitore, editor, lavoro, archivio, Traduci("Calcola Progressive da coordinate"),
                        Traduci("Calcolo distanza progressiva da coordinate")) {
        Aggiungi({{Cercato.Est, "", "", TESTO("Coordinata Est:")},
                  {Cercato.Nord, "", "", TESTO("Coordinata Nord:")}});
        Riga(Traduci("Punto nel disegno:"), PulsanteDisegno(editor, this, [this] {
                 ChiediPunto(Editor_, Comandi::PuntoSulPercorso, TESTO("PROGRESSIVA DA COORDINATE"),
                             TESTO("Inserire il punto"), [this](const Punto3& p) {
                                 Mostra(Cercato.Est, p.Est);
                                 Mostra(Cercato.Nord, p.Nord);
                             });
             }));
        Aggiungi({{Dati.Precisione, "", "", TESTO("Precisione"), SopraDi{0}}});
        ConPunto();
    }

 private:
    std::optional<PostoPercorso> Cerca() const override {
        return PostoDaCoordinate(Percorso_, TrattoScelto(), Cercato, Dati.Precisione);
    }
    QStringList Relazione(const PostoPercorso& posto) const override {
        return RelazioneDaCoordinate(posto, Lavoro_, Cercato);
    }

    void Mostra(const double& coordinata, double valore) {
        static_cast<CampoNumero*>(Campo(coordinata))->Mostra(valore, Editor_.impostazioni.DecimaliCoordinate);
    }

    Punto Cercato;
};

class TFinCoordinate : public TFinCoor2Prog {
 public:
    TFinCoordinate(QWidget* genitore, Editor& editor, const Lavoro& lavoro, const Tabella& archivio)
        : TFinCoor2Prog(genitore, editor, lavoro, archivio, Traduci("Calcola coordinate da progressive"),
                        Traduci("Calcolo coordinate dalla distanza progressiva")),
          Massima(new QLabel(this)) {
        Riga(Massima);
        Aggiungi({{Progressiva, "", "", TESTO("Distanza progressiva: m.")}});
        ConPunto();
        connect(Tratto, &QComboBox::currentIndexChanged, this, [this] { MostraMassima(); });
        MostraMassima();
    }

 private:
    void MostraMassima() {
        const Asse::Tratta estensione = Estensione(Percorso_, TrattoScelto());
        Massima->setText(Traduci("Distanza progressiva massima m. ") + TestoReale(estensione.A, 3) +
                         Componi(Traduci(" (da m. %s)"), {TestoReale(estensione.Da, 3)}));
    }
    std::optional<PostoPercorso> Cerca() const override {
        return PostoDaProgressiva(Percorso_, TrattoScelto(), Progressiva);
    }
    QStringList Relazione(const PostoPercorso& posto) const override {
        return RelazioneDaProgressiva(posto, Lavoro_);
    }

    double Progressiva = 0;
    QLabel* const Massima;
};

template <class Finestra>
void Apri(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    const std::optional<Tabella> archivio = ApriTabella(lavoro.File(ArchivioPercorso), editor.voce);
    if (archivio) Finestra(genitore, editor, lavoro, *archivio).exec();
}

}  // namespace

void CalcoloProgressivaDaCoordinate(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    Apri<TFinProgressiva>(editor, lavoro, genitore);
}
void CalcoloCoordinateDaProgressiva(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    Apri<TFinCoordinate>(editor, lavoro, genitore);
}
