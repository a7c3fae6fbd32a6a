#include "output/plot/plot_dialog.h"

#include <QtCore/QDir>
#include <QtCore/QFileInfo>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QHBoxLayout>
#include <QtWidgets/QLabel>

#include "cad/aids/drawing_button_widget.h"
#include "cad/editor/editor.h"
#include "forms/file_dialog.h"
#include "forms/message_dialog.h"
#include "output/images/image_list.h"
#include "output/plot/plot.h"
#include "output/plot/window_request.h"
#include "output/reports/pages_dialog.h"
#include "output/reports/preview_widget.h"
#include "output/reports/printers_dialog.h"
#include "platform/numbers.h"
#include "platform/program_folders.h"
#include "platform/text.h"

namespace {

const Proposte ScaleFisse = {"50",   "100",  "200",  "250",  "500",  "1000", "1440",
                             "1500", "2000", "2500", "2880", "4000", "5000", "10000"};

constexpr double LunghezzaMassima = 5080;  // mm; what reads PDF files knows no longer sheet

// Below the pages: how large the sheet is, or that the drawing is larger.
QString Centimetri(QSizeF misure) {
    return Componi(Traduci("%s x %s cm."),
                   {TestoReale(misure.width() / 10, 2), TestoReale(misure.height() / 10, 2)});
}

class TFinStampa : public FinestraPagine {
 public:
    TFinStampa(QWidget* genitore, Editor& editor) : FinestraPagine(genitore), Editor_(editor) {
        LeggiVoci(IniCad(), Voci(Dati), editor.voce);
        Finestra = Intero();
        Cartella = editor.CartellaDelDisegno();
        ProponiScala();

        Pagina(Traduci("Disegno"));
        GruppoFoglio();
        GruppoZona();
        GruppoScala();
        Pagina(Traduci("Opzioni"));
        GruppiCarta();
        GruppoFile();
        ComandiAnteprima();
        DisponiAnteprima();
    }

 private:
    // A drawing that was made for a scale is plotted at it.
    void ProponiScala() {
        const double sua = Editor_.disegno.Valori.Scala;
        Adatta = Dati.Scala == 0 && sua == 0;
        if (Adatta) return;
        Scala = sua > 0 ? sua : std::abs(Dati.Scala);
        Allunga = sua > 0;
        // The last sheet may be too low for it, or much too large.
        if (sua == 0 && !Dati.Foglio.isEmpty()) return;
        if (Dati.Foglio.isEmpty()) Dati.Stampante = StampantePredefinita();
        // The lowest that is high enough, lying if there is one; or the highest of all.
        OpzioniStampa migliore = Dati;
        double alto = 0;
        for (const bool orizzontale : {true, false}) {
            Dati.Orizzontale = orizzontale;
            for (const QPageSize& formato : Fogli(Dati.Stampante)) {
                const FoglioStampa foglio = SulFoglio(formato);
                if (foglio.Misure.height() <= alto) continue;
                alto = foglio.Misure.height();
                migliore.Foglio = formato.key(), migliore.Orizzontale = orizzontale;
                if (Ingombro(Finestra, foglio.Margini).height() > alto) continue;
                Dati = migliore;
                return;
            }
        }
        Dati = migliore;
    }

    void GruppoFoglio() {
        Gruppo(Traduci("Carta"));
        RigheStampante(Dati.Stampante, Dati.Foglio);
        Aggiungi({Voce(Dati.Orizzontale), {Allunga, "", "", TESTO("Lungo quanto serve")}});
        Campo(Allunga)->setToolTip(
            Traduci("Alla scala scelta, come da un rotolo: il foglio conserva l'altezza"));
    }

    void Volgi(bool orizzontale) override { Dati.Orizzontale = orizzontale; }

    void GruppoZona() {
        Gruppo(Traduci("Parte da stampare"));
        Aggiungi({{Zona, "", "", TESTO("Zona:"),
                   Scelte{TESTO("Vista corrente"), TESTO("Estensione"), TESTO("Finestra")}}});
        DecimaliMostrati = Editor_.impostazioni.DecimaliCoordinate;
        const Avvisi x = {TESTO("Coordinata X non valida"), {}}, y = {TESTO("Coordinata Y non valida"), {}};
        Affianca({{{Finestra.MinEst, "", "", TESTO("Da x:"), x}, {Finestra.MinNord, "", "", TESTO("y:"), y}},
                  {{Finestra.MaxEst, "", "", TESTO("A x:"), x}, {Finestra.MaxNord, "", "", TESTO("y:"), y}}});
        DecimaliMostrati = -1;
        Riga(Pulsante(Traduci("Selez."), [this] {
            ChiediAlDisegno(Editor_, [this] {
                ChiediFinestraStampa(Editor_, [this](const Riquadro& scelta) { Mostra(scelta); });
            });
        }));
    }

    void GruppoScala() {
        Gruppo(Traduci("Scala"));
        Aggiungi({{Adatta, "", "", TESTO("Adatta dimensione")},
                  {Scala, "", "", TESTO("Scala 1 :"), SopraDi{0}, ScaleFisse,
                   Avvisi{TESTO("La scala non è valida"), TESTO("La scala deve essere maggiore di zero")}}});
        static_cast<CampoNumero*>(Campo<QComboBox>(Scala)->lineEdit())->ConMigliaia = true;
    }

    void GruppiCarta() {
        Gruppo(Traduci("Origine (in decimi di millimetro)"));
        Affianca({{Voce(Dati.OrigineX), Voce(Dati.OrigineY)}});
        Gruppo(Traduci("Fattore di correzione (%)"));
        Affianca({{Voce(Dati.CorrezioneX), Voce(Dati.CorrezioneY)}});
        Gruppo(Traduci("Linee e immagini"));
        Aggiungi({Voce(Dati.DimLinee), Voce(Dati.OttimizzaImmagini)});
    }

    void GruppoFile() {
        Gruppo(Traduci("File di stampa"));
        auto* file = new QHBoxLayout;
        file->addWidget(Pulsante(Traduci("Stampa su file"), [this] { StampaSuFile(); }));
        file->addWidget(Pulsante(Traduci("Stampa da file"), [this] { StampaDaFile(); }));
        Campi->addRow(file);
    }

    void ComandiAnteprima() {
        Misure = new QLabel(this);
        Misure->setAlignment(Qt::AlignCenter);
        Comandi->addWidget(Misure, 1);
        const auto interruttore = [this](const QString& testo, const QString& aiuto, bool acceso,
                                         void (AnteprimaPagine::*mostra)(bool)) {
            QPushButton* pulsante = Pulsante(testo, [] {});
            connect(pulsante, &QPushButton::toggled, Anteprima, mostra);
            pulsante->setCheckable(true);
            pulsante->setChecked(acceso);
            pulsante->setToolTip(aiuto);
            Comandi->addWidget(pulsante);
        };
        interruttore(Traduci("Griglia"), Traduci("Mostra una griglia di riferimento con passo 5 cm."), true,
                     &AnteprimaPagine::MostraGriglia);
        interruttore(Traduci("Righello"), Traduci("Mostra il righello con misura reale in cm."), false,
                     &AnteprimaPagine::MostraRighelli);
    }

    // The row of one of the stored options.
    Impostazione Voce(const auto& valore) {
        const QList<Impostazione> voci = Voci(Dati);
        return *std::find_if(voci.begin(), voci.end(), [&](const Impostazione& voce) {
            return std::visit([&](const void* suo) { return suo == &valore; }, voce.Valore);
        });
    }

    // The whole drawing; an empty one as it is seen.
    Riquadro Intero() const {
        const Riquadro tutto = EstensioneStampa(Editor_);
        return tutto.Vuoto() ? Editor_.vista.Finestra() : tutto;
    }

    Riquadro ZonaScelta() const {
        if (Zona == VistaCorrente) return Editor_.vista.Finestra();
        if (Zona == Estensione) return Intero();
        Riquadro scelta;
        scelta.Allarga(Punto{Finestra.MinEst, Finestra.MinNord});
        scelta.Allarga(Punto{Finestra.MaxEst, Finestra.MaxNord});
        return scelta;
    }

    void AbilitaFinestra(bool attiva) {
        for (const double* valore :
             {&Finestra.MinEst, &Finestra.MinNord, &Finestra.MaxEst, &Finestra.MaxNord})
            Campo(*valore)->setEnabled(attiva);
    }

    void Mostra(const Riquadro& scelta) {
        const auto mostra = [this](const double& dove, double valore) {
            static_cast<CampoNumero*>(Campo(dove))->Mostra(valore, Editor_.impostazioni.DecimaliCoordinate);
        };
        mostra(Finestra.MinEst, scelta.MinEst), mostra(Finestra.MinNord, scelta.MinNord);
        mostra(Finestra.MaxEst, scelta.MaxEst), mostra(Finestra.MaxNord, scelta.MaxNord);
        AbilitaFinestra(true);
        auto* zona = Campo<QComboBox>(Zona);
        const QSignalBlocker muto(zona);
        zona->setCurrentIndex(FinestraScelta);
        Aggiorna();
    }

    std::unique_ptr<PagineStampa> Prepara(const QPageSize& formato) override {
        if (!LeggiCampi()) return {};
        AbilitaFinestra(Zona == FinestraScelta);
        Campo(Scala)->setEnabled(!Adatta);
        Campo(Allunga)->setEnabled(!Adatta);
        const bool fissa = ScaleFisse.Testi.contains(TestoReale(Scala));
        Dati.Scala = Adatta ? 0 : fissa ? Scala : -Scala;

        FoglioStampa foglio = SulFoglio(formato);
        const Riquadro zona = ZonaScelta();
        const QSizeF serve = Ingombro(zona, foglio.Margini);
        if (!Adatta && Allunga)
            foglio.Misure.setWidth(
                std::max(foglio.Misure.width(), std::min(serve.width(), LunghezzaMassima)));

        auto pagina = std::make_unique<PaginaDisegno>(Editor_, Dati, foglio, zona);
        const bool entra = Adatta || (serve.width() <= foglio.Misure.width() + 0.05 &&
                                      serve.height() <= foglio.Misure.height() + 0.05);
        Misure->setText(entra ? Componi(Traduci("Foglio: %s Scala 1 : %s"),
                                        {Centimetri(foglio.Misure), TestoReale(pagina->Scala(), 0)})
                              : Componi(Traduci("Non sta nel foglio: servono %s"), {Centimetri(serve)}));
        Misure->setStyleSheet(entra ? "" : "color: #b00000");
        return pagina;
    }

    FoglioStampa SulFoglio(const QPageSize& formato) const {
        const auto verso = Dati.Orizzontale ? QPageLayout::Landscape : QPageLayout::Portrait;
        return {QPageLayout(formato, verso, {}).fullRect(QPageLayout::Millimeter).size(),
                MarginiFoglio(Dati.Stampante, formato, verso)};
    }

    // The paper that the zone needs at its scale.
    QSizeF Ingombro(const Riquadro& zona, const QMarginsF& margini) const {
        return {zona.Larghezza() * 1000 / Scala * Dati.CorrezioneX / 100 + Dati.OrigineX / 10 +
                    margini.left() + margini.right(),
                zona.Altezza() * 1000 / Scala * Dati.CorrezioneY / 100 + Dati.OrigineY / 10 + margini.top() +
                    margini.bottom()};
    }

    QString Titolo() const { return QFileInfo(Editor_.FileDisegno).completeBaseName(); }

    void Conserva() {
        ScriviVoci(IniCad(), Voci(Dati), Editor_.voce);
        Editor_.Scrivi(Traduci("Stampa in corso ..."));
        Editor_.voce.AccodaMessaggio(Traduci("terminata"));
    }

    // Those whose file is gone can only be printed as the screen has them.
    bool ImmaginiPronte() {
        const QStringList mancanti = ImmaginiSenzaFile(Editor_);
        return mancanti.isEmpty() ||
               MostraMessaggio(this,
                               Componi(Traduci("Queste immagini non sono caricate o non si leggono più: "
                                               "sulla carta saranno sgranate, o mancheranno:\n%s\n\n"
                                               "Stampare lo stesso?"),
                                       {mancanti.join('\n')}),
                               SiNo | IconaAvviso) == RispostaSi;
    }

    bool Applica() override {
        if (!Aggiorna() || !ImmaginiPronte() || !Stampa(Titolo())) return false;
        Conserva();
        return true;
    }

    static QString FiltroPagine() {
        return "Report files (*.rpt *.RPT);;" + Traduci("Tutti i file") + " (*)";
    }

    // To be printed later, on any printer.
    void StampaSuFile() {
        if (!Aggiorna() || !ImmaginiPronte()) return;
        const QString file = ScegliFileDaSalvare(this, Traduci("Stampa su file"), FiltroPagine(),
                                                 QDir(Cartella).filePath(NomeFile(Titolo()) + ".rpt"));
        if (file.isEmpty()) return;
        QString errore;
        if (!ScriviPagine(*Stampate, file, &errore)) {
            MostraMessaggio(this, Traduci("Errore durante la stampa") + "\n(" + errore + ')', IconaErrore);
            return;
        }
        Conserva();
        done(Accepted);
    }

    void StampaDaFile() {
        const QString file = ScegliFileDaAprire(this, Traduci("Stampa da file"), FiltroPagine(), Cartella);
        if (file.isEmpty()) return;
        QString errore;
        if (const std::unique_ptr<PagineStampa> pagine = LeggiPagine(file, &errore)) {
            Stampa(QFileInfo(file).completeBaseName(), pagine.get());
        } else {
            MostraMessaggio(this, Traduci("Errore durante la stampa del file") + "\n(" + errore + ')',
                            IconaErrore);
        }
    }

    Editor& Editor_;
    OpzioniStampa Dati;
    bool Adatta = true, Allunga = false;
    double Scala = 1000;
    enum { VistaCorrente, Estensione, FinestraScelta };
    int Zona = Estensione;
    Riquadro Finestra;  // two corners, in any order
    QLabel* Misure;
};

}  // namespace

void StampaDisegno(Editor& editor, QWidget* genitore) {
    editor.AnnullaComando();
    TFinStampa(genitore, editor).exec();
}
