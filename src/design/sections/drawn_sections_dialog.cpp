#include <QtCore/QFileInfo>
#include <QtWidgets/QComboBox>

#include "cad/editor/editor.h"
#include "design/route/chainage.h"
#include "design/route/dxf_dialog.h"
#include "design/route/road.h"
#include "design/route/route_tree_widget.h"
#include "design/sections/drawn_sections.h"
#include "design/sections/section_dialogs.h"
#include "design/sections/section_marks.h"
#include "platform/paths.h"
#include "platform/text.h"

namespace {

struct DatiSezioneDxf {
    QString File;
    double Rapporto = 1, QuotaZero = 0, Progressiva = 1;
    int Aggiungi = 0;
};

class TFinImportaSezioniDxf : public FinestraImpostazioni {
 public:
    TFinImportaSezioniDxf(QWidget* genitore, Editor& editor, const Lavoro& lavoro, TabelleInModifica& tabelle)
        : FinestraImpostazioni(genitore, Traduci("Importa sezioni da DXF")),
          Editor_(editor),
          Lavoro_(lavoro),
          Tabelle(tabelle),
          Tronchi(CaricaTronchi(lavoro)),
          Modello(new ModelloTabella(tabelle, 0, this)),
          Griglia(new GrigliaTabella(*Modello, this)),
          Tronco(new QComboBox(this)) {
        Dati.File = lavoro.Dati().Testo("PROFILO", "DXFSezione");
        Gruppo(Traduci("File DXF con la sezione"));
        Aggiungi({{Dati.File, "", "", TESTO("Nome file:"),
                   ComeFile{Traduci("File DXF") + " (*.dxf *.DXF);;" + Traduci("Tutti i file") + " (*)"}},
                  {Dati.Rapporto, "", "", TESTO("Rapporto distanze/altezze:"), SopraDi{0}},
                  {Dati.QuotaZero, "", "", TESTO("Quota di riferimento:")}});
        Gruppo(Traduci("Sezione di destinazione"));
        for (const VoceTronco& tronco : ElencoTronchi(tabelle[0], Tronchi, false))
            Tronco->addItem(tronco.Testo, tronco.Codice);
        Riga(Traduci("Tronco di destinazione:"), Tronco);
        Aggiungi({{Dati.Progressiva, "", "", TESTO("Progressiva di inserimento:")},
                  {Dati.Aggiungi, "", "", TESTO("Aggiungi alla sezione:"),
                   Scelte{TESTO("Cancella punti esistenti degli strati importati"),
                          TESTO("Aggiungi a punti di sezione esistenti")}}});

        MostraPercorso(*Griglia, *Modello);
        Griglia->setAccessibleName(Traduci("Profilo"));
        Griglia->setMinimumSize(fontMetrics().averageCharWidth() * 75, fontMetrics().height() * 12);
        Riga(Griglia);
        QPushButton* prendi = Pulsante("->", [this] { Prendi(); });
        prendi->setToolTip(Traduci("Prende i valori della riga corrente"));
        prendi->setSizePolicy(QSizePolicy::Fixed, QSizePolicy::Fixed);
        Riga(prendi);
        connect(Griglia, &QAbstractItemView::doubleClicked, this, [this] { Prendi(); });
        Griglia->VaiARiga(0);
    }

 private:
    void Prendi() {
        const int riga = Griglia->RigaCorrente();
        if (riga < 0) return;
        const auto percorso = LeggiRecord<ElementoPercorso>(Tabelle[0]);
        const ElementoPercorso& e = percorso[riga];
        Scelta = e.CodSez;
        Tronco->setCurrentIndex(Tronco->findData(e.Tratto));
        Campo<QLineEdit>(Dati.Progressiva)->setText(TestoReale(e.ProgTot));
    }

    bool Applica() override {
        if (!LeggiCampi()) return false;
        if (!QFileInfo(PercorsoReale(Dati.File.trimmed())).isFile())
            return Rifiuta(Campo(Dati.File),
                           Traduci("Impossibile trovare il file.\nVerificare che il percorso ed il nome del "
                                   "file siano corretti."));
        const auto percorso = LeggiRecord<ElementoPercorso>(Tabelle[0]);
        const int tratto = Tronco->currentData().toInt();
        const std::optional<PostoTronco> posto =
            TracciaTronco(percorso, tratto)
                .In(ProgressiveStrada(percorso).NelTronco(tratto, Dati.Progressiva));
        if (!posto)
            return Rifiuta(Campo(Dati.Progressiva), Traduci("La progressiva è fuori dal tronco scelto"));
        return Importa(*posto);
    }

    bool Importa(const PostoTronco& posto) {
        const std::optional<Disegno> disegno =
            LeggiPerCalcoli(Editor_, Dati.File, "O", TESTO("Errore nella lettura del file di input!"));
        if (!disegno) return false;
        const ListaStrati strati = CaricaStrati(Lavoro_);
        std::set<int> chiusi;
        PuntiSezione punti = LeggiSezioneDisegnata(*disegno, strati, LeggiRecord<RPSez>(Tabelle[1]),
                                                   Dati.QuotaZero, Dati.Rapporto, &chiusi);
        if (punti.empty())
            return Rifiuta(Campo(Dati.File),
                           Traduci("Il file non contiene polilinee con i punti della sezione"));
        const auto senzaStrato =
            std::count_if(punti.begin(), punti.end(), [](const RPSez& p) { return p.Strato == 0; });
        const size_t importati = punti.size();

        Strada strada = LeggiStrada(Tabelle, Lavoro_);
        QStringList detti = MettiSezioneDisegnata(strada, posto, std::move(punti), Dati.Aggiungi != 0,
                                                  CodiciUsati(Lavoro_), Scelta);
        for (const RStrato& s : strati)  // of a pavement's shape the bottom counts
            if (chiusi.contains(s.Codice) && s.Tipo != TipoStruttura && s.Tipo != TipoFondazione)
                detti +=
                    Componi(Traduci("ATTENZIONE! L'ordine dei punti sullo strato %s non è certo"), {s.Nome});
        detti.removeDuplicates();
        const auto corrette = [&](const Tabella&, const Tabella& ora) {
            return std::vector{VoceCorrette(Lavoro_, Tabelle.Salvata(1), ora)};
        };
        if (!SalvaStrada(Tabelle, Lavoro_, strada, Editor_.voce, {.Dati = corrette})) return false;
        ScriviVoci(Lavoro_.Dati(), {{"PROFILO", "DXFSezione", Dati.File}}, Editor_.voce);
        Editor_.voce.ScriviMessaggio(
            Componi(Traduci("Punti di sezione importati: %d. Su layer che non sono strati del lavoro: %d"),
                    {importati, senzaStrato}));
        for (const QString& riga : detti) Editor_.voce.ScriviMessaggio(riga);
        return true;
    }

    Editor& Editor_;
    const Lavoro& Lavoro_;
    TabelleInModifica& Tabelle;
    const ListaTronchi Tronchi;
    ModelloTabella* const Modello;
    GrigliaTabella* const Griglia;
    QComboBox* const Tronco;
    DatiSezioneDxf Dati;
    int Scelta = 0;  // the section taken from the grid, by its code
};

}  // namespace

void ImportaSezioniDaDxf(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    TabelleInModifica tabelle;
    if (!ApriStrada(tabelle, lavoro, "sezdxf", editor.voce)) return;
    TFinImportaSezioniDxf(genitore, editor, lavoro, tabelle).exec();
}
