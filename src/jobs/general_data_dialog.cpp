#include "jobs/general_data_dialog.h"

#include <QtCore/QTimer>
#include <QtGui/QFocusEvent>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QDialogButtonBox>
#include <QtWidgets/QLabel>

#include "forms/form_dialog.h"
#include "jobs/designers.h"
#include "jobs/job_index.h"
#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

using Dato = QString DatiGenerali::*;

struct VoceDato {
    const char* Etichetta;
    Dato Membro;
};

class TFinDatiGenerali : public FinestraDati {
 public:
    TFinDatiGenerali(QWidget* genitore, const Lavoro& lavoro, const DatiGenerali& dati, Interlocutore& voce)
        : FinestraDati(genitore, Componi(Traduci("Dati generali del lavoro: %s"), {lavoro.Nome})),
          Lavoro_(lavoro),
          Dati(dati),
          Voce(voce),
          Struttura(NuovaTabella(StrutturaIndice, {}).value_or(Tabella())) {
        Pagina(Traduci("Lavoro"));
        AggiungiData({TESTO("Data commissione (gg-mm-aa):"), &DatiGenerali::DataCommissione},
                     TESTO("La data di commissione non è corretta"));
        AggiungiData({TESTO("Data inizio lavori (gg-mm-aa):"), &DatiGenerali::DataInizio},
                     TESTO("La data di inizio lavori non è corretta"));
        AggiungiData({TESTO("Data fine lavori (gg-mm-aa):"), &DatiGenerali::DataFine},
                     TESTO("La data di fine lavori non è corretta"));
        Aggiungi({{TESTO("Descrizione:"), &DatiGenerali::Descrizione},
                  {TESTO("Codice lavoro:"), &DatiGenerali::Codice}});
        Gruppo(Traduci("Cantiere:"));
        Aggiungi({{TESTO("Indirizzo:"), &DatiGenerali::IndirizzoCantiere},
                  {TESTO("Comune:"), &DatiGenerali::ComuneCantiere},
                  {TESTO("C.A.P.:"), &DatiGenerali::CapCantiere},
                  {TESTO("Provincia:"), &DatiGenerali::ProvinciaCantiere},
                  {TESTO("Stato:"), &DatiGenerali::StatoCantiere},
                  {TESTO("Tel.:"), &DatiGenerali::TelCantiere},
                  {TESTO("Fax:"), &DatiGenerali::FaxCantiere},
                  {TESTO("E-Mail:"), &DatiGenerali::EMailCantiere}});

        Pagina(Traduci("Committente"));
        Aggiungi({{TESTO("Nominativo:"), &DatiGenerali::NominativoCliente},
                  {TESTO("Indirizzo:"), &DatiGenerali::IndirizzoCliente},
                  {TESTO("Comune:"), &DatiGenerali::ComuneCliente},
                  {TESTO("C.A.P.:"), &DatiGenerali::CapCliente},
                  {TESTO("Provincia:"), &DatiGenerali::ProvinciaCliente},
                  {TESTO("Telefono:"), &DatiGenerali::TelCliente},
                  {TESTO("Stato:"), &DatiGenerali::StatoCliente},
                  {TESTO("Fax:"), &DatiGenerali::FaxCliente},
                  {TESTO("E-Mail:"), &DatiGenerali::EMailCliente}});

        Pagina(Traduci("Progettista"));
        AggiungiElenco({TESTO("Nominativo:"), &DatiGenerali::NominativoTecnico}, NominativoTecnico);
        QualificaTecnico.addItems({Traduci("Ingegnere"), Traduci("Architetto"), Traduci("Geometra"),
                                   Traduci("Dottore in agraria"), Traduci("Perito agrario"),
                                   Traduci("Perito edile"), Traduci("Geologo")});
        AggiungiElenco({TESTO("Qualifica:"), &DatiGenerali::QualificaTecnico}, QualificaTecnico);
        AggiungiElenco({TESTO("Provincia iscrizione albo:"), &DatiGenerali::ProvAlboTecnico},
                       ProvAlboTecnico);
        Aggiungi({{TESTO("Indirizzo:"), &DatiGenerali::IndirizzoTecnico},
                  {TESTO("C.A.P.:"), &DatiGenerali::CapTecnico},
                  {TESTO("Comune:"), &DatiGenerali::ComuneTecnico},
                  {TESTO("Provincia:"), &DatiGenerali::ProvinciaTecnico},
                  {TESTO("Stato:"), &DatiGenerali::StatoTecnico},
                  {TESTO("Telefono:"), &DatiGenerali::TelTecnico},
                  {TESTO("Fax:"), &DatiGenerali::FaxTecnico},
                  {TESTO("E-Mail:"), &DatiGenerali::EMailTecnico}});
        Campi->addRow({}, Pulsante(Traduci("Salva dati"), [this] { SalvaDatiTecnico(); }));
        connect(&NominativoTecnico, &QComboBox::activated, this, [this](int scelto) {
            for (const Dato dato : DatiTecnico) Campo(dato)->setText(Tecnici[scelto].*dato);
        });
        ElencaTecnici();

        PulsanteAvanti();
        for (const auto& [dato, campo] : Legati) campo->setText(Dati.*dato);
        resize(560, sizeHint().height());
    }

 private:
    // No longer than its field in the table.
    void Lega(QLineEdit* campo, Dato dato) {
        Legati.emplace_back(dato, campo);
        for (const CampoDi<DatiGenerali>& voce : DatiGenerali::Campi()) {
            const int indice = Struttura.Campo(QString(voce.Nome));
            if (std::get<Dato>(voce.Membro) == dato && indice >= 0)
                campo->setMaxLength(Struttura.Campi()[indice].Larghezza);
        }
    }

    QLineEdit* Campo(Dato dato) const {
        return std::find_if(Legati.begin(), Legati.end(), [dato](const auto& l) { return l.first == dato; })
            ->second;
    }

    void Aggiungi(const std::vector<VoceDato>& voci) {
        for (const VoceDato& voce : voci) {
            auto* campo = new QLineEdit;
            Lega(campo, voce.Membro);
            Riga(Traduci(voce.Etichetta), campo);
        }
    }

    void AggiungiElenco(const VoceDato& voce, QComboBox& elenco) {
        RendiLibero(elenco);
        Lega(elenco.lineEdit(), voce.Membro);
        Riga(Traduci(voce.Etichetta), &elenco);
    }

    void AggiungiData(const VoceDato& voce, const char* errore) {
        auto* campo = new QLineEdit;
        campo->setMaximumWidth(110);
        campo->installEventFilter(this);
        Lega(campo, voce.Membro);
        Date.emplace_back(campo, errore);
        auto* riga = new QHBoxLayout;
        riga->addWidget(campo);
        riga->addWidget(new QLabel(Traduci("(Doppio click per aggiornare la data.)")), 1);
        auto* etichetta = new QLabel(Traduci(voce.Etichetta));
        etichetta->setBuddy(campo);
        Campi->addRow(etichetta, riga);
    }

    bool eventFilter(QObject* oggetto, QEvent* evento) override {
        for (const auto& [campo, errore] : Date) {
            if (oggetto != campo) continue;
            if (evento->type() == QEvent::MouseButtonDblClick) {
                MettiOggi(*campo);
                return true;
            }
            if (evento->type() == QEvent::FocusOut)
                Trattieni(campo, errore, static_cast<QFocusEvent*>(evento)->reason());
        }
        return FinestraDati::eventFilter(oggetto, evento);
    }

    void MettiOggi(QLineEdit& data) {
        const QString domanda = Traduci("E' già stata inserita una data! Si desidera aggiornarla?");
        if (!LeggiData(data.text()).isValid() || Voce.Messaggio(domanda, SiNo | IconaDomanda) == RispostaSi)
            data.setText(QDate::currentDate().toString("dd-MM-yyyy"));
    }

    // A wrong date is not left, except for a button.
    void Trattieni(QLineEdit* data, const char* errore, Qt::FocusReason motivo) {
        const bool altraFinestra = motivo == Qt::ActiveWindowFocusReason || motivo == Qt::PopupFocusReason;
        if (altraFinestra || data->text().trimmed().isEmpty() || LeggiData(data->text()).isValid()) return;
        QTimer::singleShot(0, this, [=, this] {
            if (isVisible() && !Pulsanti->isAncestorOf(focusWidget())) Rifiuta(data, Traduci(errore));
        });
    }

    void ElencaTecnici() {
        Tecnici = CaricaTecnici();
        const QString nome = NominativoTecnico.currentText(), albo = ProvAlboTecnico.currentText();
        NominativoTecnico.clear();
        ProvAlboTecnico.clear();
        for (const DatiGenerali& t : Tecnici) {
            NominativoTecnico.addItem(t.NominativoTecnico + ',' + t.QualificaTecnico + ',' +
                                      t.ProvAlboTecnico);
            if (ProvAlboTecnico.findText(t.ProvAlboTecnico) < 0) ProvAlboTecnico.addItem(t.ProvAlboTecnico);
        }
        NominativoTecnico.setCurrentText(nome);
        ProvAlboTecnico.setCurrentText(albo);
    }

    void SalvaDatiTecnico() {
        DatiGenerali tecnico;
        for (const Dato dato : DatiTecnico) {
            QLineEdit* campo = Campo(dato);
            tecnico.*dato = campo->text().trimmed();
            if (campo->text().contains(Separatore)) {
                Rifiuta(campo, Traduci("Attenzione! Carattere non ammesso: §"));
                return;
            }
        }
        if (tecnico.NominativoTecnico.isEmpty()) {
            Rifiuta(&NominativoTecnico, Traduci("Manca il nominativo"));
        } else if (SalvaTecnico(tecnico)) {
            ElencaTecnici();
        } else {
            Voce.Messaggio(Componi(Traduci("Impossibile scrivere il file %s"), {"Personal.Ini"}),
                           IconaErrore);
        }
    }

    bool Applica() override {
        for (const auto& [campo, errore] : Date)
            if (!campo->text().trimmed().isEmpty() && !LeggiData(campo->text()).isValid())
                return Rifiuta(campo, Traduci(errore));
        for (const auto& [dato, campo] : Legati) Dati.*dato = campo->text().trimmed();
        return ScriviDatiGenerali(Lavoro_, Dati, Voce);
    }

    const Lavoro& Lavoro_;
    DatiGenerali Dati;
    Interlocutore& Voce;
    const Tabella Struttura;
    std::vector<DatiGenerali> Tecnici;
    std::vector<std::pair<Dato, QLineEdit*>> Legati;
    std::vector<std::pair<QLineEdit*, const char*>> Date;  // with what is said of a wrong one
    QComboBox NominativoTecnico, QualificaTecnico, ProvAlboTecnico;
};

}  // namespace

void ModificaDatiGenerali(QWidget* genitore, const Lavoro& lavoro, Interlocutore& voce) {
    if (const std::optional<DatiGenerali> dati = LeggiDatiGenerali(lavoro, voce)) {
        TFinDatiGenerali(genitore, lavoro, *dati, voce).exec();
    } else {
        voce.Messaggio(Componi(Traduci("Lavoro %s non trovato nella tabella dei lavori!"), {lavoro.Nome}),
                       SoloOk | IconaErrore);
    }
}
