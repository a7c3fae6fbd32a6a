#include <QtWidgets/QLabel>

#include "cad/aids/drawing_button_widget.h"
#include "cad/aids/point_request.h"
#include "cad/geometry/bearings.h"
#include "output/images/calibration.h"
#include "output/images/calibration_dialog.h"
#include "output/images/image_dialogs.h"
#include "output/images/picture_viewer_dialog.h"
#include "output/reports/text_window.h"
#include "platform/text.h"

// An image placed by three corners of a rectangle.

namespace {

constexpr const char* Nomi[] = {"P1", "P2", "P3"};

class TFRasterCalPar : public FinestraCalibrazione {
 public:
    TFRasterCalPar(Editor& editor, InfoImmagini& immagine, QWidget* genitore)
        : FinestraCalibrazione(editor, immagine, genitore, Traduci("Calibrazione per parametri")) {
        for (const char* testo :
             {TESTO("Selezionare i punti P1, P2, P3 in senso antiorario."),
              TESTO("Il punto p1 sarà quello che avrà il valore di Est e Nord minore."),
              TESTO("Il punto p3 sarà quello che avrà il valore di Est e Nord maggiore.")})
            Riga(new QLabel(Traduci(testo), this));
        Riga(Pulsante(Traduci("Selezione da immagine"), [this] { DaImmagine(); }));
        Gruppo(Traduci("Selezione punti coordinate reali"));
        Riga(Pulsante(Traduci("Selezione da grafica"), [this] { DaGrafica(); }));
        for (int i = 0; i < 3; ++i) {
            Riga(&Raster[i]);
            if (i == 1) continue;
            Riga(new QLabel(Traduci("e dovrebbe avere coordinate (N,E):"), this));
            Riga(Componi(Traduci("Nord di %s:"), {Nomi[i]}), &Reali[i].Nord);
            Riga(Componi(Traduci("Est di %s:"), {Nomi[i]}), &Reali[i].Est);
            Reali[i].Mostra(Immagine.TrePunti[i].Reale.value_or(Punto()));
        }
        MostraRaster();
        Pulsanti->addButton(Pulsante(Traduci("Anteprima"), [this] { Anteprima(); }),
                            QDialogButtonBox::ActionRole);
    }

    // What cannot be read stays as it was.
    void ConservaPunti() {
        for (const int i : {0, 2}) {
            const auto est = Reali[i].Est.Valore(), nord = Reali[i].Nord.Valore();
            if (est && nord) Immagine.TrePunti[i].Reale = {*est, *nord};
        }
    }

 private:
    struct CampiPunto {
        CampoNumero Nord, Est;
        void Mostra(Punto p) { Nord.Mostra(p.Nord, 3), Est.Mostra(p.Est, 3); }
    };

    void MostraRaster() {
        for (int i = 0; i < 3; ++i) {
            const Punto p = Immagine.TrePunti[i].Immagine.value_or(Punto());
            Raster[i].setText(Componi(Traduci("Il punto %s sul raster ha coordinate (%s,%s)"),
                                      {Nomi[i], TestoReale(p.Nord, 2), TestoReale(p.Est, 2)}));
        }
    }

    void DaImmagine() {
        auto& punti = Immagine.TrePunti;
        for (int i = 0; i < 3; ++i) punti[i].Nome = Nomi[i], punti[i].Immagine.reset(), punti[i].Peso = 0;
        size_t preso = 0;
        SelezionaPuntoSuImmagine(
            Immagine, this, [&] { return std::vector(punti.begin(), punti.end()); },
            [&](Punto pixel) {
                punti[preso].Immagine = pixel, punti[preso].Peso = 1;
                return ++preso < punti.size();
            });
        MostraRaster();
    }

    void DaGrafica() {
        ChiediAlDisegno(Editor_, [this] {
            const QString richiesta = Traduci("Inserire il punto %s");
            ChiediPunti(Editor_, Comandi::CalibrazioneParametri, TESTO("CALIBRAZIONE RASTER CON PARAMETRI"),
                        {Componi(richiesta, {Nomi[0]}), Componi(richiesta, {Nomi[2]})},
                        [this](const std::vector<Punto3>& presi) {
                            Reali[0].Mostra(presi[0]);
                            Reali[2].Mostra(presi[1]);
                        });
        });
    }

    std::optional<CollocazioneImmagine> Calcola() {
        const std::pair<CampoNumero*, const char*> campi[] = {
            {&Reali[0].Nord, TESTO("Attenzione: coordinata Nord di P1 errata")},
            {&Reali[0].Est, TESTO("Attenzione: coordinata Est di P1 errata")},
            {&Reali[2].Nord, TESTO("Attenzione: coordinata Nord di P3 errata")},
            {&Reali[2].Est, TESTO("Attenzione: coordinata Est di P3 errata")}};
        for (const auto& [campo, messaggio] : campi)
            if (!campo->Valore()) {
                Rifiuta(campo, Traduci(messaggio));
                return {};
            }
        ConservaPunti();
        QString motivo;
        const auto posto = CalcolaCalibrazioneParametri(Immagine.TrePunti, motivo);
        if (!posto) Editor_.voce.Messaggio(motivo, IconaAvviso);
        return posto;
    }

    static QString Risultato(const CollocazioneImmagine& posto) {
        return Componi(Traduci("Variazione di scala Nord:  1: %s\nVariazione di scala Est:  1: %s\nRotazione "
                               "degli assi: %s g.\nCoordinata Nord di origine: %s\nCoordinata Est di "
                               "origine: %s"),
                       {TestoReale(posto.MoltY, 6), TestoReale(posto.MoltX, 6),
                        TestoReale(RadiantiAAzimut(posto.Rotazione), 4), TestoReale(posto.Origine.Nord, 3),
                        TestoReale(posto.Origine.Est, 3)});
    }

    bool Applica() override {
        if (const auto posto = Calcola())
            Proponi(Traduci("Calibrazione raster per parametri"), Risultato(*posto), *posto);
        return false;
    }

    void Anteprima() {
        const auto posto = Calcola();
        if (!posto) return;
        const QString titolo = Traduci("Calibrazione raster per parametri").toUpper();
        const Punto p1 = *Immagine.TrePunti[0].Reale, p3 = *Immagine.TrePunti[2].Reale;
        const auto reale = [](const QString& testo, double nord, double est) {
            return Componi(testo, {TestoReale(nord, 3), TestoReale(est, 3)});
        };
        QStringList righe = {"",
                             titolo,
                             "",
                             Traduci("IMMAGINE:"),
                             Immagine.NomeFile,
                             "",
                             Traduci("PUNTI DI RIFERIMENTO RASTER:")};
        for (int i = 0; i < 3; ++i) {
            const Punto p = *Immagine.TrePunti[i].Immagine;
            righe += Componi(Traduci("Il punto %s sul raster ha coordinate (N,E)=(%s,%s)"),
                             {Nomi[i], TestoReale(p.Nord, 2), TestoReale(p.Est, 2)});
        }
        righe += {"",
                  Traduci("PUNTI DI RIFERIMENTO REALI:"),
                  reale(Traduci("Il punto P1 ha coordinate reali (N,E)=(%s,%s)"), p1.Nord, p1.Est),
                  reale(Traduci("Il punto derivato P2 ha coordinate reali (N,E)=(%s,%s)"), p1.Nord, p3.Est),
                  reale(Traduci("Il punto P3 ha coordinate reali (N,E)=(%s,%s)"), p3.Nord, p3.Est),
                  "",
                  Traduci("RISULTATI DEL CALCOLO:")};
        MostraTesto(this, titolo, righe + Risultato(*posto).split('\n'));
    }

    QLabel Raster[3];
    CampiPunto Reali[3];  // the second one follows from the others
};

}  // namespace

void CalibraTrePunti(Editor& editor, InfoImmagini& immagine, QWidget* genitore) {
    TFRasterCalPar finestra(editor, immagine, genitore);
    finestra.exec();
    finestra.ConservaPunti();
}
