#include <QtGui/QAction>
#include <QtWidgets/QHeaderView>
#include <QtWidgets/QTableWidget>

#include "cad/entities/kinds.h"
#include "cad/properties/choice_lists_widget.h"
#include "cad/properties/property_dialog.h"
#include "cad/tables/names.h"
#include "platform/program_folders.h"

// The properties of block inserts, with the values of their attributes.

namespace {

class TFinInfoBlocco : public FinestraProprieta {
 public:
    TFinInfoBlocco(Editor& editor, QWidget* genitore, const InfoEntita& entita)
        : FinestraProprieta(editor, genitore, entita) {
        Gruppo(Traduci("Blocco"));
        const std::vector<InfoBlocco>& blocchi = editor.disegno.ListaBlocchi();
        Scelta(Traduci("Nome del blocco:"), ElencoBlocchi(editor.disegno, this),
               {[&, this] { return CercaNome(E.Testo(), blocchi); },
                [&, this](int i) { E.ModificaParti().Testo = blocchi[i].Nome; }});
        Coordinate({[this] { return E.Punto1; }, [this](const Punto3& p) { Sposta(p); }});
        Angolo(Traduci("Angolo di rotazione:"),
               {[this] { return E.Angolo1; }, [this](double angolo) { Ruota(angolo); }}, Giro);
        Colonna();
        Aspetto(false);
        Gruppo(Traduci("Scala:"));
        Scala(Traduci("Scala Est:"), E.Punto2.Est, &SistemaUcs::ConvertiLunghezzaEstUcs);
        Scala(Traduci("Scala Nord:"), E.Punto2.Nord, &SistemaUcs::ConvertiLunghezzaNordUcs);
        Numero(Traduci("Scala Quota:"), E.Punto2.Quota);
        if (!E.Parti().Attributi.empty()) Attributi();
    }

 private:
    enum ColonnaTabella { Flag, Etichetta, Valore };

    // The attributes go with the block.
    void Sposta(const Punto3& p) {
        const bool conQuota = HaQuota(p.Quota) && HaQuota(E.Punto1.Quota);
        const Punto3 di{Punto(p) - E.Punto1, conQuota ? p.Quota - E.Punto1.Quota : 0};
        RigaInserimento.Trasforma(E, Trasformazione::Sposta(di));
        E.Punto1 = p;
    }
    void Ruota(double angolo) {
        RigaInserimento.Trasforma(E, Trasformazione::Ruota(E.Punto1, angolo - E.Angolo1));
        E.Angolo1 = angolo;
    }

    // Negative ones mirror the block; with 0 nobody could find it again.
    void Scala(const QString& etichetta, double& scala,
               double (SistemaUcs::*converti)(SistemaUcs::Verso, double) const) {
        Numero(etichetta,
               {[=, this, &scala] { return (Ucs.*converti)(SistemaUcs::AUtente, scala); },
                [=, this, &scala](double v) { scala = (Ucs.*converti)(SistemaUcs::AMondo, v); }},
               NonZero);
    }

    // Those of the insert, then the constant ones, which only the block has.
    void Attributi() {
        Tabella = new QTableWidget(0, 3, this);
        Tabella->setHorizontalHeaderLabels({Traduci("FLAG"), Traduci("ETICHETTA"), Traduci("VALORE")});
        Tabella->setAccessibleName(Traduci("Attributi del blocco"));
        Tabella->horizontalHeader()->setStretchLastSection(true);
        Tabella->setColumnWidth(Flag, 40);
        Tabella->verticalHeader()->setDefaultSectionSize(fontMetrics().height() + 6);
        for (const InfoEntita& attributo : E.Parti().Attributi) Aggiungi(attributo);
        if (const InfoBlocco* blocco = Editor_.disegno.CercaBlocco(E.Testo()))
            for (const InfoEntita& e : blocco->Entita)
                if (e.SottoTipo == SottoTipoTesto::DefinizioneAttributo &&
                    e.FlagAttributo & AttributoCostante)
                    Aggiungi(e);
        Tabella->setFixedHeight(Tabella->horizontalHeader()->sizeHint().height() + 6 +
                                Tabella->rowHeight(0) * std::min(Tabella->rowCount(), 6));
        Sotto(Traduci("Attributi del blocco"), Tabella);

        connect(Tabella, &QTableWidget::cellChanged, this, [this](int riga, int colonna) {
            E.ModificaParti().Attributi[riga].ModificaParti().Testo = Tabella->item(riga, colonna)->text();
            Cambiata();
        });
        connect(Tabella, &QTableWidget::cellDoubleClicked, this, [this](int riga, int colonna) {
            if (colonna == Valore && riga >= int(E.Parti().Attributi.size()))
                Rifiuta(Tabella, Traduci("Questo attributo è costante e non può essere modificato."),
                        Tabella->visualItemRect(Tabella->item(riga, colonna)));
        });

        auto* mostraTipo = new QAction(Traduci("Visualizza Tipo Attributi"), Tabella);
        mostraTipo->setCheckable(true);
        connect(mostraTipo, &QAction::toggled, Tabella,
                [this](bool mostra) { Tabella->setColumnHidden(Flag, !mostra); });
        Tabella->hideColumn(Flag);
        mostraTipo->setChecked(IniCad().Booleano("BLOCKS", "ShowAttType", false));
        Tabella->addAction(mostraTipo);
        Tabella->setContextMenuPolicy(Qt::ActionsContextMenu);
    }

    void Aggiungi(const InfoEntita& attributo) {
        const int riga = Tabella->rowCount();
        const bool costante = attributo.SottoTipo == SottoTipoTesto::DefinizioneAttributo;
        const QString flag =
            QString(attributo.FlagAttributo & AttributoInvisibile ? "[I]" : "") + (costante ? "[C]" : "");
        Tabella->insertRow(riga);
        const QString testi[] = {flag, attributo.Parti().Etichetta, attributo.Testo()};
        for (int i = Flag; i <= Valore; ++i) {
            auto* voce = new QTableWidgetItem(testi[i]);
            if (i != Valore || costante) voce->setFlags(Qt::ItemIsSelectable | Qt::ItemIsEnabled);
            Tabella->setItem(riga, i, voce);
        }
    }

    QTableWidget* Tabella = nullptr;
};

}  // namespace

const RigaProprieta ProprietaBlocco{"K", CreaProprieta<TFinInfoBlocco>};
