#include <QtWidgets/QCheckBox>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QDialogButtonBox>
#include <QtWidgets/QGroupBox>
#include <QtWidgets/QLabel>
#include <QtWidgets/QListWidget>
#include <QtWidgets/QToolButton>

#include "design/route/road.h"
#include "design/templates/assignment_edits.h"
#include "design/templates/section_preview_widget.h"
#include "design/templates/template_dialogs.h"
#include "forms/form_dialog.h"
#include "forms/icons_widget.h"
#include "forms/value_dialog.h"
#include "platform/messages.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

struct VoceCondizione {
    const char* Testo;
    bool ChiedeMaggiore = false, ChiedeMinore = false;
    std::optional<double> Maggiore = {}, Minore = {};  // what it begins with
};
constexpr double Infinito = 999999.999;
const std::vector<VoceCondizione> CondizioniDislivello = {
    {TESTO("Sempre"), false, false, -Infinito, Infinito},
    {TESTO("Solo in scavo (dislivello minore di 0 m.)"), false, false, -Infinito, 0},
    {TESTO("Solo in riporto (dislivello maggiore di 0 m.)"), false, false, 0, Infinito},
    {TESTO("Solo se dislivello minore di m."), false, true, -Infinito, 0},
    {TESTO("Solo se dislivello maggiore di m."), true, false, 0, Infinito},
    {TESTO("Solo se dislivello è compreso tra 2 valori"), true, true, 0, 0}};
const std::vector<VoceCondizione> CondizioniEstensione = {
    {TESTO("Sempre")},
    {TESTO("Solo se l'estensione è minore di m."), false, true},
    {TESTO("Solo se l'estensione è maggiore di m."), true, false},
    {TESTO("Solo se l'estensione è compresa tra 2 valori"), true, true}};

class GruppoCondizione : public QGroupBox {
 public:
    GruppoCondizione(const QString& titolo, const QString& suggerimento,
                     const std::vector<VoceCondizione>& voci)
        : QGroupBox(titolo), Voci(voci) {
        for (const VoceCondizione& v : Voci) Quale->addItem(Traduci(v.Testo));
        Quale->setToolTip(suggerimento);
        Quale->setAccessibleName(titolo);
        Righe->addRow(Quale);
        Righe->addRow(Traduci("Maggiore di m.:"), Maggiore);
        Righe->addRow(Traduci("Minore di m.:"), Minore);
        connect(Quale, &QComboBox::currentIndexChanged, this, [this] { Cambiata(); });
        Cambiata();
    }

    void Mostra(const CondizioneElemento& c) {
        Quale->setCurrentIndex(std::clamp(c.Quale, 0, int(Voci.size()) - 1));
        if (c.Limiti.Minimo) Maggiore->Mostra(*c.Limiti.Minimo, -1);
        if (c.Limiti.Massimo) Minore->Mostra(*c.Limiti.Massimo, -1);
    }
    CondizioneElemento Condizione() const {
        return {Quale->currentIndex(), {Limite(*Maggiore), Limite(*Minore)}};
    }
    // The field that holds no bound, or one that nothing can meet.
    QWidget* Sbagliato() const {
        const VoceCondizione& voce = Voci[Quale->currentIndex()];
        const auto [minimo, massimo] = Condizione().Limiti;
        if (voce.ChiedeMaggiore && !minimo) return Maggiore;
        if (voce.ChiedeMinore && (!massimo || (minimo && *minimo >= *massimo))) return Minore;
        return nullptr;
    }

 private:
    static std::optional<double> Limite(const CampoNumero& campo) {
        return campo.text().isEmpty() ? std::nullopt : campo.Valore();
    }
    void Cambiata() {
        const VoceCondizione& voce = Voci[Quale->currentIndex()];
        const auto disponi = [this](CampoNumero* campo, bool chiesto, std::optional<double> valore) {
            if (valore)
                campo->Mostra(*valore, -1);
            else if (!chiesto)
                campo->clear();
            Righe->setRowVisible(campo, chiesto);
        };
        disponi(Maggiore, voce.ChiedeMaggiore, voce.Maggiore);
        disponi(Minore, voce.ChiedeMinore, voce.Minore);
    }

    const std::vector<VoceCondizione>& Voci;
    QFormLayout* const Righe = new QFormLayout(this);
    QComboBox* const Quale = new QComboBox;
    CampoNumero *const Maggiore = new CampoNumero, *const Minore = new CampoNumero;
};

class TFSzPrElemOp : public FinestraDati {
 public:
    TFSzPrElemOp(QWidget* genitore, const Lavoro& lavoro, const ElementoCatena& attuale, bool daCambiare,
                 bool conCondizioni, Interlocutore& voce)
        : FinestraDati(genitore, Traduci("Scelta degli elementi per il raccordo piattaforma-ciglio"),
                       daCambiare ? Traduci("Sostituisci") : Traduci("Inserisci")),
          Scelta{daCambiare ? SceltaRaccordo::Sostituisci : SceltaRaccordo::Inserisci, attuale},
          IlLavoro(lavoro),
          SenzaCondizioni(!conCondizioni && !daCambiare),
          Voce(voce),
          Archivio(lavoro),
          Strati(CaricaStrati(lavoro)) {
        auto* corpo = new QHBoxLayout;
        corpo->addLayout(ColonnaElementi());
        corpo->addLayout(ColonnaAnteprima(), 1);
        auto* destra = new QVBoxLayout;
        const auto gruppo = [&](QGroupBox* nuovo, bool visibile) {
            destra->addWidget(nuovo);
            nuovo->setVisible(visibile);
        };
        gruppo(Dislivello, conCondizioni);
        gruppo(Estensione, false);  // what older jobs have stays, without an effect
        gruppo(GruppoPosizione(), !daCambiare);
        destra->addStretch();
        corpo->addLayout(destra);
        static_cast<QVBoxLayout*>(layout())->insertLayout(0, corpo, 1);
        DisponiPulsanti(daCambiare);

        // The ones offered again belong to an element that was chosen with conditions.
        if (!SenzaCondizioni) Dislivello->Mostra(attuale.Dislivello), Estensione->Mostra(attuale.Estensione);
        for (int i = 0; i < CbCatElem->count(); ++i)
            if (CbCatElem->itemData(i) == attuale.Categoria) CbCatElem->setCurrentIndex(i);
        RiempiElenco(0);
        if (attuale.Categoria == Categoria()) Scegli(Archivio.Nome(Categoria(), attuale.Elemento));
        LbElem->setFocus();
        resize(1100, 560);
    }

    SceltaRaccordo Scelta;

 private:
    QLayout* ColonnaElementi() {
        for (const CategoriaElemento& c : CategorieElemento) CbCatElem->addItem(Traduci(c.Nome), c.Codice);
        connect(CbCatElem, &QComboBox::currentIndexChanged, this, [this] { RiempiElenco(0); });
        auto* categoria = new QLabel(Traduci("Categoria di elementi:"));
        categoria->setBuddy(CbCatElem);

        auto* fila = new QHBoxLayout;
        fila->addWidget(CbCatElem, 1);
        PulsanteIcona(fila, Icona("new"), Traduci("Crea nuovo elemento nella categoria attiva"),
                      [this] { NuovoElemento(); });
        ConElemento = {
            PulsanteIcona(fila, Icona("properties"), Traduci("Edita/modifica dati elemento selezionato"),
                          [this] { Edita(Elemento()->Nome); }),
            PulsanteIcona(fila, Icona("delete"), Traduci("Cancella l'elemento selezionato"),
                          [this] { EliminaElemento(); })};

        LbElem->setAccessibleName(Traduci("Elementi"));
        LbElem->setMinimumWidth(260);
        LbElem->setWordWrap(true);
        LbElem->setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
        connect(LbElem, &QListWidget::currentRowChanged, this, [this] { AggiornaAnteprima(); });

        auto* colonna = new QVBoxLayout;
        colonna->addWidget(categoria);
        colonna->addLayout(fila);
        colonna->addWidget(LbElem, 1);
        return colonna;
    }

    QLayout* ColonnaAnteprima() {
        auto* colonna = new QVBoxLayout;
        Titolo->setWordWrap(true);
        Avviso->setWordWrap(true);
        colonna->addWidget(Titolo);
        colonna->addWidget(AntEl, 1);
        colonna->addWidget(Avviso);
        return colonna;
    }

    QGroupBox* GruppoPosizione() {
        auto* gruppo = new QGroupBox(Traduci("Posizione"));
        auto* righe = new QVBoxLayout(gruppo);
        for (QCheckBox* parte : {Sinistra, Destra}) {
            parte->setChecked(true);
            righe->addWidget(parte);
        }
        return gruppo;
    }

    void DisponiPulsanti(bool daCambiare) {
        for (QAbstractButton* pulsante : Pulsanti->buttons()) {
            if (Pulsanti->buttonRole(pulsante) == QDialogButtonBox::RejectRole)
                pulsante->setText(Traduci("Chiudi"));
            else
                ConElemento.push_back(pulsante);
        }
        if (daCambiare) {
            Pulsanti->addButton(Pulsante(Traduci("Elimina"),
                                         [this] {
                                             Scelta.Azione = SceltaRaccordo::Elimina;
                                             done(Accepted);
                                         }),
                                QDialogButtonBox::ActionRole);
            return;
        }
        ConElemento[0]->setToolTip(Traduci("Nel punto di attacco che si indica poi nell'anteprima"));
        auto* somma = Pulsante(Traduci("Somma agli estremi"), [this] {
            Scelta.Azione = SceltaRaccordo::SommaAgliEstremi;
            accept();
            if (isVisible()) Scelta.Azione = SceltaRaccordo::Inserisci;  // it was refused
        });
        somma->setToolTip(Traduci("In fondo ai raccordi di tutte le sezioni selezionate"));
        Pulsanti->addButton(somma, QDialogButtonBox::ActionRole);
        somma->setDefault(true);
        ConElemento.push_back(somma);
    }

    QString Categoria() const { return CbCatElem->currentData().toString(); }
    const ArchivioElementi::Voce* Elemento() const {
        const int riga = LbElem->currentRow();
        return riga < 0 ? nullptr : &Elementi[riga];
    }

    void RiempiElenco(int riga) {
        Archivio = ArchivioElementi(IlLavoro);
        Strati = CaricaStrati(IlLavoro);  // an element may have brought one
        Elementi = Archivio.Elenco(Categoria());
        const QSignalBlocker zitto(LbElem);
        LbElem->clear();
        for (const ArchivioElementi::Voce& v : Elementi) LbElem->addItem(v.Testo());
        LbElem->setCurrentRow(std::min(riga, LbElem->count() - 1));
        AggiornaAnteprima();
    }

    // Without one of this name none is current.
    void Scegli(const QString& nome) {
        const auto quale = std::find_if(Elementi.begin(), Elementi.end(), [&](const auto& v) {
            return v.Nome.compare(nome, Qt::CaseInsensitive) == 0;
        });
        LbElem->setCurrentRow(quale == Elementi.end() ? -1 : int(quale - Elementi.begin()));
    }

    void AggiornaAnteprima() {
        const ArchivioElementi::Voce* elemento = Elemento();
        for (QWidget* pulsante : ConElemento) pulsante->setEnabled(elemento);
        Titolo->setText(elemento ? Traduci("Elemento selezionato: ") + elemento->Testo()
                                 : Traduci("Nessun elemento selezionato"));

        SezioneProgetto disegno;
        ListaStrati strati = Strati;
        QStringList mancanti;
        if (elemento) {
            CercaElementi cerca(Archivio, Strati);
            disegno.Punti =
                cerca.Pezzi({.Destra = {{.Categoria = Categoria(), .Elemento = elemento->Testo()}}})
                    .Destra[0]
                    .Punti;
        }
        for (const RPSez& p : disegno.Punti) {
            if (IndiceStrato(strati, p.Strato) >= 0) continue;
            strati.insert(strati.begin(), {.Codice = p.Strato, .Tipo = TipoStruttura, .Colore = 0x808080});
            mancanti += QString::number(p.Strato);
        }
        AntEl->ZoomEstensione();
        AntEl->Mostra(disegno, strati);
        Avviso->setText(
            Componi(Categoria() == CategoriaMuro
                        ? Traduci("Il lavoro non ha ancora lo strato %s di questo muro: si aggiunge usandolo")
                        : Traduci("Attenzione! Il lavoro non ha lo strato %s di questo elemento"),
                    {mancanti.join(", ")}));
        Avviso->setVisible(!mancanti.isEmpty());
    }

    void Edita(const QString& nome) {
        const std::optional<QString> salvato =
            Categoria() == CategoriaMuro ? EditaOperaDArte(this, IlLavoro, nome, Voce)
                                         : EditaElementoProgetto(this, IlLavoro, Categoria(), nome, Voce);
        if (!salvato) return;
        RiempiElenco(0);
        Scegli(*salvato);
    }

    void NuovoElemento() {
        std::optional<QString> nome = QString();
        for (QString rifiuto = " "; !rifiuto.isEmpty();) {
            nome = ChiediTesto(this, Traduci("Nuovo elemento di ") + CbCatElem->currentText(),
                               Traduci("Inserire il nome del nuovo elemento:"), *nome);
            if (!nome || nome->trimmed().isEmpty()) return;
            nome = nome->trimmed().replace('_', '/').replace('-', '/');
            rifiuto = Archivio.RifiutoNome(Categoria(), *nome);
            if (!rifiuto.isEmpty()) Voce.Messaggio(rifiuto, IconaAvviso);
        }
        Edita(*nome);
    }

    void EliminaElemento() {
        const ArchivioElementi::Voce elemento = *Elemento();
        const QString effetti = EffettiEliminazione(CaricaProgetto(IlLavoro).value_or(Progetto()), Archivio,
                                                    Categoria(), elemento.Nome);
        if (Voce.Messaggio(
                Componi(Traduci("Selezionato: %s\nEliminare l'elemento selezionato?"), {elemento.Testo()}) +
                    effetti,
                SiNo | IconaDomanda | (effetti.isEmpty() ? 0 : SecondoPredefinito)) != RispostaSi)
            return;
        const bool comune = AncheComune(
            Traduci("Cancellare i dati anche dall'archivio globale del programma?\nIn questo modo "
                    "i dati non saranno più utilizzabili da nessun lavoro."),
            Voce);
        const bool cancellato = Archivio.Elimina(Categoria(), elemento.Nome, comune);
        RiempiElenco(LbElem->currentRow());
        if (!cancellato)
            Voce.Messaggio(Traduci("L'elemento non è stato cancellato"), IconaErrore);
        else
            AvvisaSeResta(Archivio, Categoria(), elemento.Nome, Voce);
    }

    bool Applica() override {
        if (!Elemento()) return false;
        for (const GruppoCondizione* gruppo : {Dislivello, Estensione})
            if (QWidget* campo = gruppo->Sbagliato(); campo && gruppo->isVisible())
                return Rifiuta(campo, Traduci("Valore non valido"));
        if (Categoria() == CategoriaMuro)
            if (const auto muro = Archivio.Muro(Elemento()->Nome);
                muro && !Archivio.AggiungiStratoMuro(muro->Strato))
                return Rifiuta(LbElem, Traduci("Impossibile scrivere le impostazioni"));
        Scelta.Sinistra = Sinistra->isChecked(), Scelta.Destra = Destra->isChecked();
        if (Scelta.Azione == SceltaRaccordo::SommaAgliEstremi && !Scelta.Sinistra && !Scelta.Destra)
            return Rifiuta(Sinistra, Traduci("Scegliere almeno una parte"));
        Scelta.Elemento = {Scelta.Elemento.Numero, Categoria(), Elemento()->Testo(), Dislivello->Condizione(),
                           Estensione->Condizione()};
        return true;
    }

    const Lavoro& IlLavoro;
    const bool SenzaCondizioni;
    Interlocutore& Voce;
    ArchivioElementi Archivio;
    ListaStrati Strati;
    std::vector<ArchivioElementi::Voce> Elementi;  // those of the category, as they are listed

    QComboBox* const CbCatElem = new QComboBox;
    QListWidget* const LbElem = new QListWidget;
    QLabel *const Titolo = new QLabel, *const Avviso = new QLabel;
    AnteprimaSezione* const AntEl = new AnteprimaSezione;
    GruppoCondizione* const Dislivello = new GruppoCondizione(
        Traduci("Condizione per il dislivello"),
        Traduci(
            "Condizione in base al dislivello, cioè la differenza di quota tra l'estremo della piattaforma e "
            "il terreno"),
        CondizioniDislivello);
    GruppoCondizione* const Estensione =
        new GruppoCondizione(Traduci("Condizione per l'estensione del raccordo"),
                             Traduci("Condizione in base alla lunghezza del raccordo"), CondizioniEstensione);
    QCheckBox *const Sinistra = new QCheckBox(Traduci("Parte sinistra")), *const Destra = new QCheckBox(
                                                                              Traduci("Parte destra"));
    std::vector<QAbstractButton*> ConElemento;  // the buttons that need one
};

}  // namespace

std::optional<SceltaRaccordo> ScegliElementiRaccordo(QWidget* genitore, const Lavoro& lavoro,
                                                     const ElementoCatena& attuale, bool daCambiare,
                                                     bool conCondizioni, Interlocutore& voce) {
    TFSzPrElemOp finestra(genitore, lavoro, attuale, daCambiare, conCondizioni, voce);
    if (finestra.exec() != QDialog::Accepted) return std::nullopt;
    return finestra.Scelta;
}
