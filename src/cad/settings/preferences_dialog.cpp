#include <QtWidgets/QCheckBox>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QLabel>
#include <QtWidgets/QSpinBox>

#include "cad/editor/editor.h"
#include "cad/settings/settings_dialogs.h"
#include "cad/tables/color_names.h"
#include "forms/color_dialog.h"
#include "forms/settings_dialog.h"
#include "platform/program_folders.h"

// How the program looks and behaves. What concerns the window itself is only written to CAD.INI: the window
// reads it after every dialog.

namespace {

struct Lingua {
    const char *Codice, *Nome;
};
constexpr Lingua Lingue[] = {{"ITA", "Italiano"}, {"ENG", "English"},   {"GER", "Deutsch"},
                             {"FRE", "Français"}, {"SPA", "Español"},   {"POR", "Português"},
                             {"CZE", "Cesky"},    {"SLO", "Slovencina"}};

// What is read where it is needed, so that only CAD.INI holds it.
struct AltrePreferenze {
    bool BarraStrumenti = true, BarreScorrimento = true;
    QString Planimetrie, Profilo, Sezioni, Cad;  // prototypes
    bool ChiedereProtCad = true;
    int Editor = 0;
    QString AltroEditor = "WordPad.exe";
    int Lingua = FileIni(FileIniPrincipale()).Intero("General", "Lingua");
};

QList<Impostazione> VociFinestra(AltrePreferenze& p) {
    return {{p.BarraStrumenti, "STRUMENTI", "Barra", TESTO("Visualizza Barra Strumenti")},
            {p.BarreScorrimento, "STRUMENTI", "Scroll", TESTO("Visualizza Barre Scorrimento")},
            {p.Lingua, "INTERNAZIONALE", "Lingua"}};
}

QList<Impostazione> VociPrototipi(AltrePreferenze& p) {
    const ComeFile prototipo{Traduci("File prototipo") + " (*.rif *.RIF);;" + Traduci("File DXF") +
                             " (*.dxf *.DXF);;" + Traduci("Tutti i file") + " (*)"};
    return {{p.Planimetrie, "PROTOTIPI", "Prototipo1", TESTO("Prototipo planimetrie:"), prototipo},
            {p.Profilo, "PROTOTIPI", "Prototipo2", TESTO("Prototipo profilo:"), prototipo},
            {p.Sezioni, "PROTOTIPI", "Prototipo3", TESTO("Prototipo sezioni:"), prototipo},
            {p.Cad, "PROTOTIPI", "Cad", TESTO("Prototipo cad:"), prototipo},
            {p.ChiedereProtCad, "PROTOTIPI", "ChiedereProtCad", TESTO("Chiedere prototipo CAD in nuovo")}};
}

QList<Impostazione> VociEditor(AltrePreferenze& p) {
    return {{p.Editor, "EDITOR", "Tipo", TESTO("Editor dei file di testo:"),
             Scelte{"Vardo Editor", TESTO("altro:")}},
            {p.AltroEditor, "EDITOR", "AltroEdit", TESTO("Percorso Editor alternativo"),
             ComeFile{Traduci("Tutti i file") + " (*)"}}};
}

QList<Impostazione> Voci(Impostazioni& i, AltrePreferenze& altre) {
    return VociFinestra(altre) + VociPrototipi(altre) + VociEditor(altre) + VociSchermo(i) + VociFormati(i) +
           VociCopie(i.AutoSalvataggio) + VociZoom(i) + VociDisegno(i);
}

// Settings that also the drawing holds.
void CopiaValori(const ValoriCorrenti& da, ValoriCorrenti& a) {
    a.DecimaliAngoli = da.DecimaliAngoli;
    a.ValoreArrotondamento = da.ValoreArrotondamento;
    a.PrecisioneArrotondamento = da.PrecisioneArrotondamento;
}

class TFinPreferenze : public FinestraImpostazioni {
 public:
    TFinPreferenze(Editor& editor, QWidget* genitore)
        : FinestraImpostazioni(genitore, Traduci("Preferenze")), Editor_(editor), Nuove(editor.impostazioni) {
        CopiaValori(editor.disegno.Valori, Nuove.ValoriIniziali);
        LeggiVoci(IniCad(), VociFinestra(Altre) + VociPrototipi(Altre) + VociEditor(Altre), editor.voce);
        Prima = Nuove, AltrePrima = Altre;
        DecimaliMostrati = Nuove.DecimaliCoordinate;

        Pagina(Traduci("Desktop"));
        Aggiungi(VociFinestra(Altre) + VociSchermo(Nuove));
        Colori(ColoriSfondo, Traduci("Colore dello sfondo:"), {Nero, ColoreRgb(192, 192, 192), Bianco},
               Nuove.ColoreSfondo);
        Colori(ColoriPControllo, Traduci("Colore dei punti di controllo:"),
               {Nero, ColoreRgb(255, 0, 0), ColoreRgb(0, 255, 0), ColoreRgb(0, 0, 255),
                ColoreRgb(255, 255, 0), ColoreRgb(0, 255, 255), ColoreRgb(255, 0, 255), Bianco},
               Nuove.ColorePuntoControllo);
        RiempiLingue();
        Pagina(Traduci("Formati"));
        PaginaFormati();
        if (!IniCad().Booleano("COMPATIBILITA", "PrototypeHide")) {
            Pagina(Traduci("Prototipi"));
            Aggiungi(VociPrototipi(Altre));
            const auto* chiedere = Campo<QCheckBox>(Altre.ChiedereProtCad);
            Campo(Altre.Cad)->setDisabled(chiedere->isChecked());
            connect(chiedere, &QCheckBox::toggled, Campo(Altre.Cad), &QWidget::setDisabled);
        }
        Pagina(Traduci("Varie"));
        PaginaVarie();
        Pagina(Traduci("Disegno"));
        Aggiungi(VociDisegno(Nuove));
        Campo(Nuove.PrecisioneCerchio)
            ->setToolTip(
                Traduci("Numero minimo di corde di un cerchio; lo zoom ne aggiunge quante ne servono"));
        const int& precisione = Nuove.ValoriIniziali.PrecisioneArrotondamento;
        Campo<QSpinBox>(precisione)->setMinimum(std::min(2, precisione));
    }

 private:
    // A colour set elsewhere, and not among those offered, is offered too.
    void Colori(QComboBox& campo, const QString& testo, std::vector<Colore> offerti, Colore valore) {
        if (std::find(offerti.begin(), offerti.end(), valore) == offerti.end()) offerti.push_back(valore);
        for (const Colore colore : offerti) {
            const QString nome = colore == Nero                       ? Traduci("Nero")
                                 : colore == ColoreRgb(192, 192, 192) ? Traduci("Grigio")
                                                                      : NomeColore(colore);
            campo.addItem(IconaColore(*this, colore), nome, colore);
        }
        campo.setCurrentIndex(campo.findData(valore));
        Riga(testo, &campo);
    }

    void RiempiLingue() {
        const QString filtro = IniCad().Testo("LANGUAGE", "LangFilter").trimmed();
        for (int i = 0; i < int(std::size(Lingue)); ++i)
            if ((i == 0 || LinguaDisponibile(i)) && (filtro.isEmpty() || filtro.contains(Lingue[i].Codice)))
                ElencoLingue.addItem(Lingue[i].Nome, i);
        ElencoLingue.setCurrentIndex(ElencoLingue.findData(Altre.Lingua));
        Riga(Traduci("Lingua:"), &ElencoLingue);
    }

    void PaginaFormati() {
        const QString nomi[] = {Traduci("Testo prima delle coordinate:"), Traduci("Testo tra le coordinate:"),
                                Traduci("Testo dopo le coordinate:")};
        for (int i = 0; i < 3; ++i) {
            Str[i].setText(Nuove.FormatoCoordinate.Testi[i]);
            Riga(nomi[i], &Str[i]);
            connect(&Str[i], &QLineEdit::textChanged, this, [this] { MostraEsempio(); });
        }
        Esempio.setToolTip(Traduci("Ecco come appariranno le coordinate"));
        Riga(Traduci("Esempio:"), &Esempio);
        Aggiungi(VociFormati(Nuove));
        connect(Campo<QSpinBox>(Nuove.DecimaliCoordinate), &QSpinBox::valueChanged, this,
                [this] { MostraEsempio(); });
        for (int* decimali : {&Nuove.DecimaliCoordinate, &Nuove.ValoriIniziali.DecimaliAngoli})
            Campo<QSpinBox>(*decimali)->setMaximum(std::max(6, *decimali));  // a file may ask for more
        MostraEsempio();
    }
    FormatoCoppia Formato() const {
        FormatoCoppia formato = Editor_.impostazioni.FormatoCoordinate;
        for (int i = 0; i < 3; ++i) formato.Testi[i] = Str[i].text();
        const int decimali = Campo<QSpinBox>(Nuove.DecimaliCoordinate)->value();
        if (decimali != Editor_.impostazioni.DecimaliCoordinate) formato.Decimali.fill(decimali);
        return formato;
    }
    void MostraEsempio() { Esempio.setText(Formato().Scrivi(100 / 3., 100 / 3.)); }

    void PaginaVarie() {
        ImpostazioniAutoSalvataggio& copie = Nuove.AutoSalvataggio;
        Aggiungi(VociCopie(copie) + VociEditor(Altre) + VociZoom(Nuove));
        Campo<QSpinBox>(copie.Intervallo)->setSuffix(' ' + Traduci("minuti"));
        Campo(copie.Progressivo)->setToolTip(Traduci("Un nuovo file ogni volta"));
        for (QWidget* campo : {Campo(copie.Intervallo), Campo(copie.Progressivo)}) {
            campo->setEnabled(copie.Abilitato);
            connect(Campo<QCheckBox>(copie.Abilitato), &QCheckBox::toggled, campo, &QWidget::setEnabled);
        }
        QWidget* altro = Campo(Altre.AltroEditor);
        altro->setEnabled(Altre.Editor == 1);
        connect(Campo<QComboBox>(Altre.Editor), &QComboBox::currentIndexChanged, altro, &QWidget::setEnabled);
    }

    bool Applica() override {
        FormatoCoppia formato = Formato(), riletto;
        if (!riletto.Leggi(formato.Testo()) || riletto.Testi != formato.Testi)
            return Rifiuta(&Str[0], Traduci("I testi non possono contenere formati di numeri come %.2f"));
        if (!LeggiCampi()) return false;
        Nuove.ColoreSfondo = ColoriSfondo.currentData().toInt();
        Nuove.ColorePuntoControllo = ColoriPControllo.currentData().toInt();
        if (const QVariant lingua = ElencoLingue.currentData(); lingua.isValid() && lingua != Altre.Lingua) {
            Altre.Lingua = lingua.toInt();
            ImpostaLingua(Altre.Lingua);
        }

        CopiaValori(Nuove.ValoriIniziali, Editor_.disegno.Valori);
        Impostazioni& sue = Editor_.impostazioni;
        RiportaCambiate(IniCad(), Voci(Prima, AltrePrima), Voci(Nuove, Altre), Voci(sue, Altre),
                        Editor_.voce);
        if (formato.Testo() != sue.FormatoCoordinate.Testo()) {
            sue.FormatoCoordinate = formato;
            ScriviVoci(IniCad(), {{"COORDINATE", "Formato", formato.Testo()}}, Editor_.voce);
        }
        Editor_.quadro.Ridisegna();
        Editor_.Aggiorna();
        return true;
    }

    Editor& Editor_;
    Impostazioni Nuove, Prima;  // with the values of the drawing, and as they were shown first
    AltrePreferenze Altre, AltrePrima;
    QComboBox ColoriSfondo, ColoriPControllo, ElencoLingue;
    QLineEdit Str[3];
    QLabel Esempio;
};

}  // namespace

void ApriFinPreferenze(Editor& editor, QWidget* genitore) {
    TFinPreferenze(editor, genitore).exec();
}
