#include <QtWidgets/QComboBox>
#include <QtWidgets/QLabel>

#include "cad/editor/editor.h"
#include "cad/properties/choice_lists_widget.h"
#include "cad/tables/names.h"
#include "design/route/polygonal_edits.h"
#include "design/route/route_dialogs.h"
#include "forms/settings_dialog.h"
#include "jobs/tables/table_file.h"
#include "jobs/tables/table_order.h"
#include "platform/program_folders.h"
#include "platform/text.h"

namespace {

struct DatiImpPolig {
    int Tipo = 0, NuoviDati = 0;
    bool Edita = true;
    QString Layer = "POLIGASSE";
};

QList<Impostazione> Voci(DatiImpPolig& d) {
    return {{d.Tipo, "IMPORTAPOLIG", "Tipo", TESTO("Importa polilinee da:"),
             Scelte{TESTO("Tutti i layer"), TESTO("Da un unico layer:")}},
            {d.Layer, "IMPORTAPOLIG", "LAYER"},
            {d.NuoviDati, "IMPORTAPOLIG", "NuoviDati", TESTO("Nuovi dati"),
             Scelte{TESTO("Aggiungi i dati a quelli esistenti"),
                    TESTO("Elimina i vecchi dati della poligonale")}},
            {d.Edita, "IMPORTAPOLIG", "Edita", TESTO("Visualizza i dati al termine")}};
}

class TFinImpPolig : public FinestraImpostazioni {
 public:
    TFinImpPolig(Editor& editor, const Lavoro& lavoro, QWidget* genitore)
        : FinestraImpostazioni(genitore, Traduci("Importa poligonale d'asse")),
          Editor_(editor),
          Lavoro_(lavoro) {
        LeggiVoci(Ini, Voci(Dati), editor.voce);
        CBLay = ElencoLayerLibero(editor.disegno, this, Dati.Layer);
        Riga(new QLabel(Traduci("Ogni polilinea rappresenta un tronco da memorizzare"), this));
        Aggiungi(Voci(Dati));
        Campi->insertRow(2, Traduci("Layer:"), CBLay);
        const auto* tipo = Campo<QComboBox>(Dati.Tipo);
        connect(tipo, &QComboBox::currentIndexChanged, CBLay, &QWidget::setEnabled);
        CBLay->setEnabled(Dati.Tipo == 1);
    }

    bool Edita() const { return Dati.Edita; }

 private:
    bool Applica() override {
        const QString nome = CBLay->currentText().trimmed();
        const int layer = CBLay->isEnabled() ? CercaLayer(nome, Editor_.disegno.Tab()) : -1;
        if (CBLay->isEnabled() && nome.isEmpty())
            return Rifiuta(CBLay, Traduci("Attenzione! E' necessario specificare un layer"));
        if (CBLay->isEnabled() && layer < 0)
            return Rifiuta(CBLay, Componi(Traduci("Attenzione! Il layer %s non esiste"), {nome}));
        if (!LeggiCampi()) return false;
        Dati.Layer = nome;
        ScriviVoci(Ini, Voci(Dati), Editor_.voce);
        return Importa(layer);
    }

    // The old data go only when there are new ones.
    bool Importa(int layer) {
        const QString file = Lavoro_.File(ArchivioPoligonale);
        std::optional<Tabella> tabella = ApriTabella(file, Editor_.voce);
        if (!tabella) return false;
        const Poligonale vecchi = LeggiRecord<VerticePoligonale>(*tabella);
        const bool elimina = Dati.NuoviDati == 1;
        PolilineeCambiate cambiate;
        const Poligonale nuovi =
            PoligonaleDaPolilinee(Editor_.disegno, layer, elimina ? Poligonale() : vecchi, &cambiate);
        if (nuovi.empty() && cambiate.Presenti == 0)
            return Rifiuta(CBLay, Traduci("Nessuna polilinea trovata: la poligonale resta com'era"));
        QStringList domanda;
        if (elimina && !vecchi.empty())
            domanda += Componi(Traduci("La poligonale esistente verrà cancellata: vertici %d, tronchi %d."),
                               {vecchi.size(), ElencoTronchiTabella(*tabella).size()});
        for (const auto& [tratto, quanti] : cambiate.Ripetuti)
            domanda +=
                Componi(Traduci("Il tronco %d resta, e %d dei suoi %d vertici tornano nei tronchi nuovi: la "
                                "strada ci sarebbe due volte."),
                        {tratto, quanti, std::ranges::count(vecchi, tratto, &VerticePoligonale::Tratto)});
        if (!domanda.isEmpty() &&
            Editor_.voce.Messaggio(domanda.join('\n') + "\n\n" + Traduci("Continuare?"),
                                   SiNo | IconaAvviso | SecondoPredefinito) != RispostaSi)
            return false;
        if (elimina) tabella->Svuota();
        AggiungiRecord(*tabella, nuovi);
        OrdinaTabella(*tabella, tabella->Campo(u"TRATTO"));
        Poligonale tutti = LeggiRecord<VerticePoligonale>(*tabella);
        CalcolaProgressivePoligonale(tutti, CaricaTronchi(Lavoro_), FattorePendenze());
        RiscriviRecord(*tabella, tutti);
        if (!SalvaTabella(*tabella, file, Editor_.voce)) return false;
        QStringList avvisi;
        if (cambiate.Archi > 0)
            avvisi +=
                Componi(Traduci("La poligonale ha solo lati diritti: lo sono diventati anche gli archi delle "
                                "polilinee (%d).\nCon i suoi archi una strada si importa con IMPORTA DA "
                                "POLILINEE E ARCHI"),
                        {cambiate.Archi});
        if (cambiate.Doppie > 0)
            avvisi +=
                Componi(Traduci("Polilinee disegnate due volte, e usate una volta: %d"), {cambiate.Doppie});
        if (cambiate.Presenti > 0)
            avvisi +=
                Componi(Traduci("Polilinee che la poligonale ha già, non ripetute: %d"), {cambiate.Presenti});
        if (const QString ferma = AvvisoStradaFerma(Lavoro_, vecchi, tutti); !ferma.isEmpty())
            avvisi += ferma;
        if (!avvisi.isEmpty()) Editor_.voce.Messaggio(avvisi.join("\n\n"), IconaInformazione);
        return true;
    }

    Editor& Editor_;
    const Lavoro& Lavoro_;
    const FileIni Ini{FileIniPrincipale()};
    DatiImpPolig Dati;
    QComboBox* CBLay;
};

}  // namespace

void ImportaPoligonaleDaGrafica(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    TFinImpPolig finestra(editor, lavoro, genitore);
    if (finestra.exec() == QDialog::Accepted && finestra.Edita()) EditaPoligonale(editor, lavoro, genitore);
}
