#include <QtWidgets/QComboBox>
#include <QtWidgets/QRadioButton>

#include "cad/editor/editor.h"
#include "design/sections/project_plan.h"
#include "design/sections/section_choice_dialog.h"
#include "design/sections/section_dialogs.h"
#include "design/sections/section_export.h"
#include "forms/file_dialog.h"
#include "forms/form_dialog.h"
#include "jobs/job_drawing_dialog.h"
#include "platform/numbers.h"
#include "platform/paths.h"
#include "platform/safe_file.h"
#include "platform/text.h"

namespace {

class TFinGeneraAscii : public FinestraDati {
 public:
    TFinGeneraAscii(QWidget* genitore, const Lavoro& lavoro, const SezioniLavoro& sezioni, Editor& editor)
        : FinestraDati(genitore, Traduci("Genera file Ascii"), Traduci("Genera")),
          IlLavoro(lavoro),
          Sezioni(sezioni),
          Editor_(editor),
          Tronco(new SceltaTronco(sezioni.Percorso, CaricaTronchi(lavoro))),
          ASeparatore(new QRadioButton(Traduci("Carattere separatore:"))),
          AColonne(new QRadioButton(Traduci("N° spazi di separazione:"))) {
        for (const char* formato :
             {TESTO("Est, Nord, Quota, Sezione"), TESTO("ID, Est, Nord, Quota, Sezione"),
              TESTO("ID, Est, Nord, Quota, Sezione, Nota"), TESTO("Nord, Est, Quota, Sezione"),
              TESTO("ID, Nord, Est, Quota, Sezione"), TESTO("ID, Nord, Est, Quota, Sezione, Nota")})
            Formato.addItem(Traduci(formato));
        const ListaStrati strati = CaricaStrati(lavoro);
        Strato.addItem(NomeStrato(strati, TuttiGliStrati), TuttiGliStrati);
        for (const RStrato& s : strati) Strato.addItem(s.Nome, s.Codice);
        Riga(Traduci("Formato colonne:"), &Formato);
        Riga(Traduci("Strato :"), &Strato);
        Riga(Traduci("Tronco :"), Tronco);
        Affianca(ASeparatore, Separatore);
        Affianca(AColonne, Larghezza);
        ASeparatore->setChecked(true);
        Larghezza.setEnabled(false);
    }

 private:
    static constexpr int MassimaLarghezza = 999;

    void Affianca(QRadioButton* scelta, QLineEdit& campo) {
        campo.setAccessibleName(scelta->text());
        campo.setMaximumWidth(fontMetrics().averageCharWidth() * 12);
        connect(scelta, &QRadioButton::toggled, &campo, &QWidget::setEnabled);
        Campi->addRow(scelta, &campo);
    }

    bool Applica() override {
        AsciiSezioni come{.Formato = Formato.currentIndex(),
                          .Separatore = Separatore.text(),
                          .Decimali = Editor_.impostazioni.DecimaliCoordinate};
        if (AColonne->isChecked()) {
            come.Larghezza = ValoreIntero(Larghezza.text());
            if (come.Larghezza <= 0 || come.Larghezza > MassimaLarghezza)
                return Rifiuta(&Larghezza,
                               Traduci("Il numero di spazi di separazione immesso non è corretto!"));
        }
        ListaSezioni scelte = SezioniScelte{.Tronco = Tronco->Codice()}.Fra(Sezioni.Sezioni);
        RileggiTestate(scelte, LeggiRecord<ElementoPercorso>(Sezioni.Percorso));  // as they are called there
        const ListaStrati strati = CaricaStrati(IlLavoro);
        const OpzioniSezioni opzioni = LeggiOpzioni(IlLavoro, Editor_.voce);
        for (RSez& sezione : scelte) {
            if (std::ranges::count(sezione.Punti, AutorePunto::Calcolato, &RPSez::Autore))
                ElaboraSezione(sezione.Punti, strati, opzioni, &sezione.Testa);  // the road may have changed
            else
                CollocaScarpate(sezione.Punti, strati, opzioni);
            CollocaPunti(sezione, strati);
        }
        const std::optional<QByteArray> testo =
            ScriviSezioniAscii(scelte, Strato.currentData().toInt(), come);
        if (!testo) return Rifiuta(&Larghezza, Traduci("Ci sono numeri più lunghi: servono più spazi"));
        if (!Salva(*testo)) return false;
        const auto senza = [strato = Strato.currentData().toInt()](const RPSez& p) {
            return !p.Rilevato() && (strato == TuttiGliStrati || p.Strato == strato);
        };
        qsizetype quanti = 0;
        for (const RSez& sezione : scelte) quanti += std::ranges::count_if(sezione.Punti, senza);
        if (quanti > 0)
            Editor_.voce.Messaggio(
                Componi(Traduci("Punti di sezione senza coordinate: %s"), {QString::number(quanti)}),
                IconaAvviso);
        return true;
    }

    bool Salva(const QByteArray& testo) {
        // The own ending first: it completes a name that has none of them.
        QStringList fini;
        for (int i = 0; i < Formato.count(); ++i)
            fini += QString("*.a%1").arg((Formato.currentIndex() + i) % Formato.count() + 1);
        const QString filtro = Traduci("File ASCII") + " (" + fini.join(' ') + ");;";
        // The name is not final before it has its ending.
        const QString scelto =
            ScegliFileDaSalvare(this, Traduci("Output file..."), filtro + Traduci("Tutti i file") + " (*)",
                                IlLavoro.File(""), SeEsiste::NonChiedere);
        if (scelto.isEmpty()) return false;
        const QString file = NomeFileAsciiSezioni(scelto, Formato.currentIndex());
        Interlocutore& voce = Editor_.voce;
        if (EsisteFile(file) && voce.Messaggio(file + '\n' + Traduci("Il file esiste già. Sovrascrivere?"),
                                               SiNo | IconaDomanda) != RispostaSi)
            return false;
        QString errore;
        if (!ScriviFile(file, testo, &errore)) {
            voce.Messaggio(Traduci("Errore durante la generazione del file") + "\n(" + errore + ')',
                           IconaErrore);
            return false;
        }
        voce.ScriviMessaggio(Componi(Traduci("Punti di sezione scritti in %s: %s"),
                                     {file, QString::number(testo.count('\n'))}));
        return true;
    }

    const Lavoro& IlLavoro;
    const SezioniLavoro& Sezioni;
    Editor& Editor_;
    QComboBox Formato, Strato;
    SceltaTronco* const Tronco;
    QRadioButton *const ASeparatore, *const AColonne;
    QLineEdit Separatore{","}, Larghezza{"15"};
};

}  // namespace

void GeneraAsciiSezioni(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    if (const std::optional<SezioniLavoro> sezioni = ApriSezioni(lavoro, editor.voce, QualiSezioni::SullAsse))
        TFinGeneraAscii(genitore, lavoro, *sezioni, editor).exec();
}
