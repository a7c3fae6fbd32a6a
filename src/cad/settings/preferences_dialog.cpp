#include <QtWidgets/QCheckBox>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QFileDialog>
#include <QtWidgets/QGroupBox>
#include <QtWidgets/QHBoxLayout>
#include <QtWidgets/QLabel>
#include <QtWidgets/QSpinBox>
#include <QtWidgets/QTabWidget>
#include <QtWidgets/QToolButton>

#include "cad/settings/color_dialog.h"
#include "cad/settings/new_values.h"
#include "cad/settings/settings_dialogs.h"
#include "cad/tables/color_names.h"
#include "forms/form_dialog.h"
#include "platform/ini_file.h"
#include "platform/paths.h"
#include "platform/program_folders.h"

// How the program looks and behaves. What concerns the window itself is only written to CAD.INI: the window
// reads it after every dialog.

namespace {

FileIni IniCad() {
    return FileIni(CartellaProgramma() + "CAD.INI");
}

struct Lingua {
    const char *Codice, *Nome;
};
constexpr Lingua Lingue[] = {{"ITA", "Italiano"}, {"ENG", "English"},   {"GER", "Deutsch"},
                             {"FRE", "Français"}, {"SPA", "Español"},   {"POR", "Português"},
                             {"CZE", "Cesky"},    {"SLO", "Slovencina"}};

// A file name with a button to look for the file.
class CampoFile : public QWidget {
 public:
    CampoFile(QWidget* genitore, const QString& titolo, const QString& filtri) : QWidget(genitore) {
        auto* riga = new QHBoxLayout(this);
        riga->setContentsMargins({});
        riga->addWidget(&Nome, 1);
        auto* sfoglia = new QToolButton(this);
        sfoglia->setText("...");
        sfoglia->setToolTip(Traduci("Sfoglia - Ricerca del file"));
        sfoglia->setAccessibleName(titolo + ' ' + Traduci("Sfoglia"));
        riga->addWidget(sfoglia);
        setFocusProxy(&Nome);
        Nome.setMinimumWidth(fontMetrics().averageCharWidth() * 36);
        Nome.setAccessibleName(titolo);
        connect(sfoglia, &QToolButton::clicked, this, [this, titolo, filtri] {
            const QString cartella = Nome.text().isEmpty() ? CartellaProgramma() : Nome.text();
            const QString file = QFileDialog::getOpenFileName(this, titolo, cartella, filtri);
            if (!file.isEmpty()) Nome.setText(file);
        });
    }

    QLineEdit Nome;
};

class TFinPreferenze : public FinestraDati {
 public:
    TFinPreferenze(Editor& editor, QWidget* genitore)
        : FinestraDati(genitore, Traduci("Preferenze")), Editor_(editor), Attuali(editor.impostazioni) {
        Pagine.setUsesScrollButtons(false);  // the window is as wide as its tabs
        Campi->addRow(&Pagine);
        PaginaDesktop(*NuovaPagina(Traduci("Desktop")));
        PaginaFormati(*NuovaPagina(Traduci("Formati")));
        if (!Ini.Booleano("COMPATIBILITA", "PrototypeHide"))
            PaginaPrototipi(*NuovaPagina(Traduci("Prototipi")));
        PaginaVarie(*NuovaPagina(Traduci("Varie")));
        PaginaDisegno(*NuovaPagina(Traduci("Disegno")));
    }

 private:
    QFormLayout* NuovaPagina(const QString& titolo) {
        auto* pagina = new QWidget(this);
        Pagine.addTab(pagina, titolo);
        return new QFormLayout(pagina);
    }
    static void Casella(QFormLayout& righe, QCheckBox& campo, const QString& testo, bool attiva) {
        campo.setText(testo);
        campo.setChecked(attiva);
        righe.addRow(&campo);
    }
    static void Intero(QFormLayout& righe, QSpinBox& campo, const QString& testo, int minimo, int massimo,
                       int valore) {
        campo.setRange(minimo, std::max(massimo, valore));
        campo.setValue(valore);
        campo.setMaximumWidth(CampoNumero().maximumWidth());
        righe.addRow(testo, &campo);
    }
    void Reale(QFormLayout& righe, CampoNumero& campo, const QString& testo, double valore) {
        campo.Mostra(valore, Attuali.DecimaliCoordinate);
        righe.addRow(testo, &campo);
    }

    // A colour set elsewhere, and not among those offered, is offered too.
    void Colori(QFormLayout& righe, QComboBox& campo, const QString& testo, std::vector<Colore> offerti,
                Colore valore) {
        if (std::find(offerti.begin(), offerti.end(), valore) == offerti.end()) offerti.push_back(valore);
        for (const Colore colore : offerti) {
            const QString nome = colore == Nero                       ? Traduci("Nero")
                                 : colore == ColoreRgb(192, 192, 192) ? Traduci("Grigio")
                                                                      : NomeColore(colore);
            campo.addItem(IconaColore(*this, colore), nome, colore);
        }
        campo.setCurrentIndex(campo.findData(valore));
        righe.addRow(testo, &campo);
    }

    void PaginaDesktop(QFormLayout& righe) {
        Casella(righe, VisBarraStrumenti, Traduci("Visualizza Barra Strumenti"),
                Ini.Intero("STRUMENTI", "Barra", 1) == 1);
        Casella(righe, VisBarreScorrimento, Traduci("Visualizza Barre Scorrimento"),
                Ini.Intero("STRUMENTI", "Scroll", 1) == 1);
        Casella(righe, CurACAD, Traduci("Visualizza Cursore A Tutto Schermo"), Attuali.CursoreACAD);
        Colori(righe, ColoriSfondo, Traduci("Colore dello sfondo:"), {Nero, ColoreRgb(192, 192, 192), Bianco},
               Attuali.ColoreSfondo);
        Colori(righe, ColoriPControllo, Traduci("Colore dei punti di controllo:"),
               {Nero, ColoreRgb(255, 0, 0), ColoreRgb(0, 255, 0), ColoreRgb(0, 0, 255),
                ColoreRgb(255, 255, 0), ColoreRgb(0, 255, 255), ColoreRgb(255, 0, 255), Bianco},
               Attuali.ColorePuntoControllo);

        const int lingua = LinguaAttuale();
        const QString filtro = Ini.Testo("LANGUAGE", "LangFilter").trimmed();
        for (int i = 0; i < int(std::size(Lingue)); ++i)
            if ((i == 0 || LinguaDisponibile(i)) && (filtro.isEmpty() || filtro.contains(Lingue[i].Codice)))
                ElencoLingue.addItem(Lingue[i].Nome, i);
        ElencoLingue.setCurrentIndex(ElencoLingue.findData(lingua));
        righe.addRow(Traduci("Lingua:"), &ElencoLingue);
    }
    int LinguaAttuale() const {
        return Ini.Intero("INTERNAZIONALE", "Lingua",
                          FileIni(FileIniPrincipale()).Intero("General", "Lingua"));
    }

    void PaginaFormati(QFormLayout& righe) {
        const FormatoCoppia& formato = Attuali.FormatoCoordinate;
        const QString nomi[] = {Traduci("Testo prima delle coordinate:"), Traduci("Testo tra le coordinate:"),
                                Traduci("Testo dopo le coordinate:")};
        for (int i = 0; i < 3; ++i) {
            Str[i].setText(formato.Testi[i]);
            righe.addRow(nomi[i], &Str[i]);
            connect(&Str[i], &QLineEdit::textChanged, this, [this] { MostraEsempio(); });
        }
        Intero(righe, Precisione, Traduci("Decimali delle coordinate:"), 0, 6, Attuali.DecimaliCoordinate);
        connect(&Precisione, &QSpinBox::valueChanged, this, [this] { MostraEsempio(); });
        Esempio.setToolTip(Traduci("Ecco come appariranno le coordinate"));
        righe.addRow(Traduci("Esempio:"), &Esempio);
        Ordinamento.addItems({Traduci("(Est,Nord)"), Traduci("(Nord,Est)")});
        Ordinamento.setCurrentIndex(Attuali.OrdineCoordinate);
        righe.addRow(Traduci("Ordine delle coordinate:"), &Ordinamento);
        Intero(righe, PrecisAngoli, Traduci("Decimali degli angoli:"), 0, 6,
               Editor_.disegno.Valori.DecimaliAngoli);
        MostraEsempio();
    }

    FormatoCoppia Formato() const {
        FormatoCoppia formato = Attuali.FormatoCoordinate;
        for (int i = 0; i < 3; ++i) formato.Testi[i] = Str[i].text();
        if (Precisione.value() != Attuali.DecimaliCoordinate) formato.Decimali.fill(Precisione.value());
        return formato;
    }
    void MostraEsempio() { Esempio.setText(Formato().Scrivi(100 / 3., 100 / 3.)); }

    void PaginaPrototipi(QFormLayout& righe) {
        const QString filtri = Traduci("File prototipo") + " (*.rif *.RIF);;" + Traduci("File DXF") +
                               " (*.dxf *.DXF);;" + Traduci("Tutti i files") + " (*)";
        const std::pair<const char*, QString> nomi[] = {{"Prototipo1", Traduci("Prototipo planimetrie:")},
                                                        {"Prototipo2", Traduci("Prototipo profilo:")},
                                                        {"Prototipo3", Traduci("Prototipo sezioni:")},
                                                        {"Cad", Traduci("Prototipo cad:")}};
        for (const auto& [chiave, nome] : nomi) {
            auto* campo = new CampoFile(this, nome, filtri);
            campo->Nome.setText(Ini.Testo("PROTOTIPI", chiave));
            righe.addRow(nome, campo);
            Prototipi.push_back({chiave, campo});
        }
        connect(&ChiedereProtCad, &QCheckBox::toggled, Prototipi.back().second, &QWidget::setDisabled);
        Casella(righe, ChiedereProtCad, Traduci("Chiedere prototipo CAD in nuovo"),
                Ini.Booleano("PROTOTIPI", "ChiedereProtCad", true));
    }

    void PaginaVarie(QFormLayout& righe) {
        const ImpostazioniAutoSalvataggio& copie = Attuali.AutoSalvataggio;
        AbilitaAutoSave.setTitle(Traduci("Abilita Salvataggio Automatico"));
        AbilitaAutoSave.setCheckable(true);
        AbilitaAutoSave.setChecked(copie.Abilitato);
        auto* dentro = new QFormLayout(&AbilitaAutoSave);
        Minuti.setSuffix(' ' + Traduci("minuti"));
        Intero(*dentro, Minuti, Traduci("Salvare ogni"), 1, 250, copie.Intervallo);
        Casella(*dentro, Progressivo, Traduci("Progressivo"), copie.Progressivo);
        Progressivo.setToolTip(Traduci("Un nuovo file ogni volta"));
        righe.addRow(&AbilitaAutoSave);

        TipoEdit.addItems({"Vardo Editor", Traduci("altro:")});
        CBEdit =
            new CampoFile(this, Traduci("Percorso Editor alternativo"), Traduci("Tutti i files") + " (*)");
        CBEdit->Nome.setText(Ini.Testo("EDITOR", "AltroEdit", "WordPad.exe"));
        const auto abilita = [this] { CBEdit->setEnabled(TipoEdit.currentIndex() == 1); };
        connect(&TipoEdit, &QComboBox::currentIndexChanged, this, abilita);
        TipoEdit.setCurrentIndex(Ini.Intero("EDITOR", "Tipo"));
        abilita();
        righe.addRow(Traduci("Editor dei file di testo:"), &TipoEdit);
        righe.addRow(QString(), CBEdit);
        Reale(righe, Fattore, Traduci("Fattore per lo zoom +/-:"), Attuali.IncrementoZoom);
    }

    void PaginaDisegno(QFormLayout& righe) {
        const ValoriCorrenti& valori = Editor_.disegno.Valori;
        Reale(righe, Quota, Traduci("Valore di default per la quota:"), Attuali.QuotaDefault);
        Reale(righe, PrecisCerchi, Traduci("Precisione per i cerchi/archi:"), Attuali.PrecisioneCerchio);
        Reale(righe, ArrotondPolilinee, Traduci("Arrotondamento delle polilinee:"),
              valori.ValoreArrotondamento);
        Intero(righe, PrecisPolilinee, Traduci("Precisione dell'arrotondamento:"),
               std::min(2, valori.PrecisioneArrotondamento), 9, valori.PrecisioneArrotondamento);
        Intero(righe, Limite, Traduci("Limite per il tratteggio:"), 1, INT_MAX, Attuali.LimiteTratteggio);
        Intero(righe, CBLimiteTLinea, Traduci("Limite per il tipolinea:"), 1, INT_MAX,
               Attuali.LimiteTipoLinea);
        Casella(righe, PuntoTesti, Traduci("Disegnare il punto di inserimento dei testi"),
                Attuali.DisegnaPuntoTesti);
        Casella(righe, CbFastRigen, Traduci("Utilizza rigenerazione veloce"), Attuali.ModoRigen == 1);
    }

    bool Controlla() {
        const auto fuori = [this](CampoNumero& campo, double minimo, double massimo, const QString& nonNumero,
                                  const QString& oltre) {
            const std::optional<double> valore = campo.Valore();
            if (valore && *valore >= minimo && *valore <= massimo) return false;
            Rifiuta(&campo, valore ? oltre : nonNumero);
            return true;
        };
        FormatoCoppia riletto;
        if (!riletto.Leggi(Formato().Testo()) || riletto.Testi != Formato().Testi)
            return Rifiuta(&Str[0], Traduci("I testi non possono contenere formati di numeri come %.2f"));
        return !fuori(Fattore, std::nextafter(1., 2.), 1e6, Traduci("Il fattore di zoom non è corretto"),
                      Traduci("Il fattore di zoom deve essere maggiore di uno")) &&
               !fuori(Quota, -1e300, 1e300, Traduci("La quota non è corretta"),
                      Traduci("La quota non è corretta")) &&
               !fuori(PrecisCerchi, 1, 100, Traduci("La precisione non è corretta"),
                      Traduci("La precisione deve essere compresa tra 1 e 100")) &&
               !fuori(ArrotondPolilinee, 0.5, 0.9, Traduci("L'arrotondamento non è corretto"),
                      Traduci("L'arrotondamento deve essere compreso tra 0.5 e 0.9"));
    }

    bool Applica() override {
        if (!Controlla()) return false;
        Impostazioni& i = Editor_.impostazioni;
        i.CursoreACAD = CurACAD.isChecked();
        i.ColoreSfondo = ColoriSfondo.currentData().toInt();
        i.ColorePuntoControllo = ColoriPControllo.currentData().toInt();
        i.FormatoCoordinate = Formato();
        i.DecimaliCoordinate = Precisione.value();
        i.OrdineCoordinate = Ordinamento.currentIndex();
        i.AutoSalvataggio = {AbilitaAutoSave.isChecked(), Minuti.value(), Progressivo.isChecked()};
        i.IncrementoZoom = *Fattore.Valore();
        i.QuotaDefault = *Quota.Valore();
        i.PrecisioneCerchio = *PrecisCerchi.Valore();
        i.LimiteTratteggio = Limite.value();
        i.LimiteTipoLinea = CBLimiteTLinea.value();
        i.DisegnaPuntoTesti = PuntoTesti.isChecked();
        i.ModoRigen = CbFastRigen.isChecked();
        ImpostaValori(Editor_, [&](ValoriCorrenti& v) {
            v.DecimaliAngoli = PrecisAngoli.value();
            v.ValoreArrotondamento = *ArrotondPolilinee.Valore();
            v.PrecisioneArrotondamento = PrecisPolilinee.value();
        });
        Salva();
        Editor_.quadro.Ridisegna();
        Editor_.Aggiorna();
        return true;
    }

    void Salva() {
        const Impostazioni& i = Editor_.impostazioni;
        const ValoriCorrenti& v = Editor_.disegno.Valori;
        std::vector<FileIni::Voce> voci{
            {"STRUMENTI", "Barra", VisBarraStrumenti.isChecked()},
            {"STRUMENTI", "Scroll", VisBarreScorrimento.isChecked()},
            {"SFONDO", "Colore", i.ColoreSfondo},
            {"PUNTO_CONTROLLO", "Colore", i.ColorePuntoControllo},
            {"CURSOREACAD", "Attivare", i.CursoreACAD},
            {"COORDINATE", "Precisione", i.DecimaliCoordinate},
            {"COORDINATE", "Formato", i.FormatoCoordinate.Testo()},
            {"COORDINATE", "Tipo", i.OrdineCoordinate},
            {"AUTOSAVE", "Abilitato", i.AutoSalvataggio.Abilitato},
            {"AUTOSAVE", "Intervallo", i.AutoSalvataggio.Intervallo},
            {"AUTOSAVE", "Progressivo", i.AutoSalvataggio.Progressivo},
            {"ZOOM", "Incremento", i.IncrementoZoom},
            {"TRATTEGGIO", "Limite", i.LimiteTratteggio},
            {"TIPOLINEA", "Limite", i.LimiteTipoLinea},
            {"QUOTA", "Default", i.QuotaDefault},
            {"ANGOLI", "Precisione", v.DecimaliAngoli},
            {"CERCHIO", "Precisione", i.PrecisioneCerchio},
            {"PUNTOTESTI", "Disegnare", i.DisegnaPuntoTesti},
            {"VARIE", "Rigenera", i.ModoRigen},
            {"ARROTONDAPOLY", "PolyPrecis", v.PrecisioneArrotondamento},
            {"ARROTONDAPOLY", "PolyArrotond", v.ValoreArrotondamento},
            {"EDITOR", "Tipo", TipoEdit.currentIndex()},
            {"EDITOR", "AltroEdit", CBEdit->Nome.text().trimmed()},
        };
        for (const auto& [chiave, campo] : Prototipi)
            voci.push_back({"PROTOTIPI", chiave, campo->Nome.text().trimmed()});
        if (!Prototipi.empty()) voci.push_back({"PROTOTIPI", "ChiedereProtCad", ChiedereProtCad.isChecked()});
        if (const int lingua = ElencoLingue.currentData().toInt();
            ElencoLingue.currentIndex() >= 0 && lingua != LinguaAttuale()) {
            voci.push_back({"INTERNAZIONALE", "Lingua", lingua});
            ImpostaLingua(lingua);
        }
        if (!IniCad().Scrivi(voci))
            Editor_.voce.Messaggio(Traduci("Impossibile scrivere il file CAD.INI"), IconaErrore);
    }

    Editor& Editor_;
    const Impostazioni Attuali;
    const FileIni Ini = IniCad();
    QTabWidget Pagine;
    QCheckBox VisBarraStrumenti, VisBarreScorrimento, CurACAD;
    QComboBox ColoriSfondo, ColoriPControllo, ElencoLingue;
    QLineEdit Str[3];
    QSpinBox Precisione, PrecisAngoli;
    QComboBox Ordinamento;
    QLabel Esempio;
    std::vector<std::pair<const char*, CampoFile*>> Prototipi;  // by the key of CAD.INI
    QCheckBox ChiedereProtCad;
    QGroupBox AbilitaAutoSave;
    QSpinBox Minuti;
    QCheckBox Progressivo;
    QComboBox TipoEdit;
    CampoFile* CBEdit;
    CampoNumero Fattore, Quota, PrecisCerchi, ArrotondPolilinee;
    QSpinBox PrecisPolilinee, Limite, CBLimiteTLinea;
    QCheckBox PuntoTesti, CbFastRigen;
};

}  // namespace

void ApriFinPreferenze(Editor& editor, QWidget* genitore) {
    TFinPreferenze(editor, genitore).exec();
}
