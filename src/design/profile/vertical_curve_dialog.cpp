#include <QtWidgets/QButtonGroup>
#include <QtWidgets/QHeaderView>
#include <QtWidgets/QLabel>
#include <QtWidgets/QRadioButton>
#include <QtWidgets/QTreeWidget>

#include "cad/editor/editor.h"
#include "design/profile/profile_dialogs.h"
#include "design/profile/vertical_curves.h"
#include "design/route/road.h"
#include "jobs/job_drawing_dialog.h"
#include "jobs/layers.h"
#include "output/reports/text_window.h"
#include "platform/text.h"

namespace {

struct GenereCurva {
    const char *Testo, *Valore1, *Valore2;  // labels of the values; the second one may be missing
};
// In the order of CurvaAltimetrica.
constexpr GenereCurva Generi[] = {
    {TESTO("Curva circolare altimetrica dato il raggio"), TESTO("Raggio della curva: m."), nullptr},
    {TESTO("Curva circolare altimetrica data la tangente"), TESTO("Tangente della curva: m."), nullptr},
    {TESTO("Parabola altimetrica con tangenti uguali"), TESTO("Tangente della parabola: m."), nullptr},
    {TESTO("Parabola altimetrica con tangenti diverse"), TESTO("Tangente in entrata: m."),
     TESTO("Tangente in uscita: m.")},
};

class TFProfCurveAlt : public FinestraDati {
 public:
    TFProfCurveAlt(QWidget* genitore, const Lavoro& lavoro, const Percorso& percorso, SceltaTronco* tronco)
        : FinestraDati(genitore, Traduci("Inserimento curva altimetrica")),
          Percorso_(percorso),
          Tronco(tronco) {
        Gruppo(Traduci("Tronco"));
        Riga(Traduci("Tronco :"), Tronco);
        connect(Tronco, &QComboBox::currentIndexChanged, this, [this] { MostraVertici(); });

        Gruppo(Traduci("Selezione livelletta"));
        Riga(new QLabel(Traduci("Evidenziare il vertice sul quale inserire la nuova curva"), this));
        const ListaStrati strati = CaricaStrati(lavoro);
        Griglia.setHeaderLabels({Traduci("Tronco"), Traduci("Tipo"), Traduci("Nome punto"),
                                 Traduci("Progressiva"), InizialiMaiuscole(NomeStrato(strati, StratoTerreno)),
                                 InizialiMaiuscole(NomeStrato(strati, StratoProgetto))});
        Griglia.setAccessibleName(Traduci("Vertici di livelletta"));
        Griglia.setRootIsDecorated(false);
        Griglia.setAllColumnsShowFocus(true);
        Griglia.setMinimumSize(560, 180);
        Griglia.header()->setDefaultSectionSize(88);
        Riga(&Griglia);

        Gruppo(Traduci("Tipo di curva"));
        for (int i = 0; i < int(std::size(Generi)); ++i) {
            auto* scelta = new QRadioButton(Traduci(Generi[i].Testo), this);
            Tipo.addButton(scelta, i);
            Riga(scelta);
        }
        Gruppo(Traduci("Dati della curva"));
        for (CampoNumero* valore : {&Valore1, &Valore2}) {
            valore->Mostra(0, -1);
            Riga(" ", valore);
        }
        connect(&Tipo, &QButtonGroup::idToggled, this, [this] { MostraCampi(); });
        Tipo.button(int(CurvaAltimetrica::Parabola))->setChecked(true);
        MostraVertici();
    }

    EsitoCurvaAltimetrica Curva;
    int Vertice = -1;  // row of the archive

 private:
    void MostraVertici() {
        Griglia.clear();
        for (int riga = 0; riga < int(Percorso_.size()); ++riga) {
            const ElementoPercorso& e = Percorso_[riga];
            if (e.Liv != 1 || !e.Puntuale()) continue;
            if (Tronco->Codice() != TuttiITronchi && Tronco->Codice() != e.Tratto) continue;
            const auto quota = [](std::optional<double> q) { return TestoReale(q, 3); };
            auto* voce = new QTreeWidgetItem(
                &Griglia, {QString::number(e.Tratto), QString(QLatin1Char(e.Tipo)), e.VC.Punto,
                           TestoReale(e.ProgTot, 3), quota(e.VC.Quota), quota(e.QProg)});
            voce->setData(0, Qt::UserRole, riga);
            for (int colonna = 3; colonna < 6; ++colonna)
                voce->setTextAlignment(colonna, Qt::AlignRight | Qt::AlignVCenter);
        }
        // The first vertex of a grade line has no curve.
        Griglia.setCurrentItem(Griglia.topLevelItem(Griglia.topLevelItemCount() > 1));
    }

    void MostraCampi() {
        const GenereCurva& genere = Generi[Tipo.checkedId()];
        const auto etichetta = [this](QWidget* campo) {
            return static_cast<QLabel*>(Campi->labelForField(campo));
        };
        etichetta(&Valore1)->setText(Traduci(genere.Valore1));
        if (genere.Valore2) etichetta(&Valore2)->setText(Traduci(genere.Valore2));
        Campi->setRowVisible(&Valore2, genere.Valore2);
    }

    bool Applica() override {
        const QTreeWidgetItem* scelto = Griglia.currentItem();
        if (!scelto) return Rifiuta(&Griglia, Traduci("Non ci sono vertici di livelletta"));
        for (CampoNumero* valore : {&Valore1, &Valore2})
            if (valore->isVisible() && !valore->Valore())
                return Rifiuta(valore, Traduci("Inserire un numero"));
        Vertice = scelto->data(0, Qt::UserRole).toInt();
        Curva = CalcolaCurvaAltimetrica(Percorso_, Vertice, CurvaAltimetrica(Tipo.checkedId()),
                                        *Valore1.Valore(), Valore2.Valore().value_or(0));
        QWidget* const campo[] = {&Griglia, &Valore1, &Valore2};
        return Curva || Rifiuta(campo[Curva.Errato + 1], Curva.Motivo);
    }

    const Percorso& Percorso_;
    SceltaTronco* const Tronco;
    QTreeWidget Griglia;
    QButtonGroup Tipo;
    CampoNumero Valore1, Valore2;
};

}  // namespace

void InserimentoCurvaAltimetrica(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    Interlocutore& voce = editor.voce;
    StradaInModifica strada;
    if (!strada.Apri(lavoro, "curvealt", voce)) return;
    Percorso& percorso = strada.Ora.Percorso;

    TFProfCurveAlt finestra(genitore, lavoro, percorso, new SceltaTronco(strada.Archivio(), lavoro));
    if (finestra.exec() != QDialog::Accepted) return;
    MostraTesto(genitore, finestra.Curva.Titolo, finestra.Curva.Relazione);
    const QString domanda = HaCurvaAltimetrica(percorso, finestra.Vertice)
                                ? Traduci("Il vertice ha già una curva altimetrica. Sostituirla?")
                                : Traduci("Salvare i dati della curva altimetrica?");
    if (voce.Messaggio(domanda, SiNo | IconaDomanda) != RispostaSi) return;

    InserisciCurvaAltimetrica(percorso, strada.Ora.Tronchi, finestra.Curva.Elemento);
    strada.Salva(voce);
}
