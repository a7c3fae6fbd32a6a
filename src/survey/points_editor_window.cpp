#include "survey/points_editor_window.h"

#include "cad/editor/editor.h"
#include "output/reports/text_window.h"
#include "platform/text.h"
#include "survey/import_panel_widget.h"
#include "survey/point_view_window.h"
#include "survey/points_window.h"

namespace {

class TFinEditaInputPunti : public FinestraPunti {
 public:
    TFinEditaInputPunti(QWidget* genitore, Interlocutore& voce, const Lavoro& lavoro)
        : FinestraPunti(genitore, voce, lavoro, Traduci("Edita - Input manuale"), "punti") {
        QHBoxLayout* pannello = NuovoPannello();
        MettiNavigatore(pannello, true);
        Pulsante(pannello, Traduci("Vista compatta"), [this] { VistaCompatta(); });
        Pulsante(
            pannello, "Check", [this] { Controlla(); }, Traduci("Controlla nomi e coordinate doppi"));
        QuotaSconosciuta = Pulsante(pannello, Traduci("Quota scon. (F9)"), [this] { TogliQuota(); });
        Tasto(QuotaSconosciuta, Qt::Key_F9);
        QuotaSconosciuta->setEnabled(false);

        Modello->NuovaRiga = SenzaQuote;
        Modello->DopoModifica = PuntoModificato;
        // Who empties a whole row takes the point out.
        Modello->HaPosto = [this](int riga) {
            const Tabella& punti = Modello->Dati();
            return !punti.Testo(riga, punti.Campo(u"NUM")).trimmed().isEmpty() ||
                   std::ranges::any_of(ElencoCampiQuota(punti), [&](int quota) {
                       return HaQuota(punti.Numero(riga, quota).value_or(SenzaQuota));
                   });
        };
        Griglia->setEditTriggers(Griglia->editTriggers() & ~QAbstractItemView::DoubleClicked);
        connect(Griglia, &QTableView::doubleClicked, this, [this] { VistaCompatta(); });
        connect(Griglia, &GrigliaTabella::CellaCorrente, this, [this] {
            const int campo = Griglia->CampoCorrente();
            QuotaSconosciuta->setEnabled(campo >= 0 &&
                                         ModelloTabella::CampoQuota(Modello->Dati().Campi()[campo].Nome));
        });
    }

 private:
    static void PuntoModificato(Tabella& punti, int riga, int campo) {
        if (ModelloTabella::CampoQuota(punti.Campi()[campo].Nome) && !punti.Numero(riga, campo))
            punti.Scrivi(riga, campo, SenzaQuota);
        const int nome = punti.Campo(u"NUM"), segno = punti.Campo(u"TMP");
        if (nome < 0 || segno < 0) return;
        const bool vuoto = punti.Testo(riga, nome).trimmed().isEmpty();
        punti.Scrivi(riga, segno, QString(QLatin1Char(vuoto ? Segno::NomeVuoto : Segno::Nessuno)));
    }

    // A row in which nobody has written anything is no point.
    bool Concludi() override {
        const Tabella& punti = Modello->Dati();
        std::vector<int> vuote;
        for (int riga = 0; riga < punti.Righe(); ++riga)
            if (PuntoVuoto(punti, riga)) vuote.push_back(riga);
        if (!vuote.empty()) Modello->Elimina(vuote);
        return true;
    }

    void TogliQuota() {
        Modello->setData(Griglia->currentIndex(), TestoReale(SenzaQuota, 3), Qt::EditRole);
        Griglia->setFocus();
    }

    void VistaCompatta() {
        TFinVistaCompEditaInputManuale vista(this, *Modello, *Griglia);
        MettiNavigatore(vista.Navigatore, true);
        vista.exec();
        Griglia->setFocus();
    }

    void Controlla() {
        EsitoPunti esito;
        Modello->Cambia([&](Tabella& punti) { esito = ControllaPunti(punti, Voce); });
        Griglia->VaiARiga(0);
        if (esito.Trovati)
            MostraTesto(this, Traduci("Attenzione: sono stati rilevati i seguenti errori"), esito.Relazione);
        Griglia->setFocus();
    }

    QPushButton* QuotaSconosciuta;
};

class TFinImportaPunti : public FinestraPunti {
 public:
    TFinImportaPunti(QWidget* genitore, Interlocutore& voce, const Lavoro& lavoro, const QString& titolo,
                     PannelloImport* pannello)
        : FinestraPunti(genitore, voce, lavoro, titolo, "import"), Pannello(pannello) {
        NuovoPannello()->addWidget(Pannello);
        Pannello->MostraPresenti(Modello->rowCount());
        connect(Pannello->Importa, &QPushButton::clicked, this, [this] { Importa(); });
    }

    void accept() override {
        if (Pannello->DaLeggere() &&
            !ChiudeSenza(Traduci("Il file scelto non è ancora stato importato. Importarlo adesso?"),
                         [this] { Importa(); }))
            return;
        QStringList avvisi;
        if (Importati) avvisi += NumeriDoppi(Modello->Dati());
        if (!SuAltri.isEmpty())
            avvisi += (SuAltri.size() == 1 ? Traduci("Punto nello stesso posto di uno che c'era già:")
                                           : Traduci("Punti nello stesso posto di altri che c'erano già:")) +
                      ' ' + ElencoBreve(SuAltri);
        avvisi.removeAll(QString());
        if (!avvisi.isEmpty()) Voce.Messaggio(avvisi.join("\n\n"), IconaAvviso);
        FinestraPunti::accept();
    }

 private:
    // The source is read whole before anything changes; where it holds no point, nothing does.
    void Importa() {
        const bool sostituisce = Pannello->Sostituisce();
        const std::optional<PuntiImportati> letti = Pannello->Leggi(Modello->Dati(), Voce);
        if (!letti || (sostituisce && !ConsenteSostituzione(*letti))) return;
        QStringList avvisi(letti->Avviso);
        if (letti->Punti.empty()) {
            avvisi += Traduci("Non è stato trovato nessun punto: l'archivio resta com'era.");
        } else {
            if (sostituisce) SuAltri.clear();
            const IndicePosti presenti(Modello->Dati());
            for (const PuntoRilievo& p : letti->Punti)
                if (!sostituisce && presenti.Trova(p.Est, p.Nord)) SuAltri += p.Nome;
            Modello->Cambia([&](Tabella& punti) {
                if (sostituisce) punti.Svuota();
                if (!AccodaPunti(punti, letti->Punti))
                    avvisi +=
                        Traduci("Alcuni testi erano più lunghi del loro campo e sono stati accorciati.");
                ControllaPunti(punti, Voce);
            });
            Importati = true;
        }
        avvisi.removeAll(QString());
        Pannello->MostraPresenti(Modello->rowCount());
        Griglia->VaiARiga(0);
        Griglia->setFocus();
        if (!avvisi.isEmpty()) Voce.Messaggio(avvisi.join("\n\n"), IconaAvviso);
    }

    // What was read only in part must not take the place of a whole survey unseen.
    bool ConsenteSostituzione(const PuntiImportati& letti) {
        if (letti.Completi || letti.Punti.empty() || Modello->rowCount() == 0) return true;
        const QString domanda =
            Traduci("Sostituire lo stesso i %d punti dell'archivio con i %d letti fin qui?");
        return Voce.Messaggio(
                   letti.Avviso + "\n\n" + Componi(domanda, {Modello->rowCount(), letti.Punti.size()}),
                   SiNo | IconaAvviso | SecondoPredefinito) == RispostaSi;
    }

    PannelloImport* const Pannello;
    bool Importati = false;
    QStringList SuAltri;  // points read where the archive had one
};

}  // namespace

void EditaArchivioPunti(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    TFinEditaInputPunti finestra(genitore, editor.voce, lavoro);
    if (finestra.Aperta()) finestra.exec();
}

void ImportaPunti(Editor& editor, const Lavoro& lavoro, QWidget* genitore, const QString& titolo,
                  PannelloImport* pannello) {
    TFinImportaPunti finestra(genitore, editor.voce, lavoro, titolo, pannello);
    if (finestra.Aperta()) finestra.exec();
}
