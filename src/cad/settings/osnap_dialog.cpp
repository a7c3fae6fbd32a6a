#include <QtWidgets/QButtonGroup>
#include <QtWidgets/QCheckBox>
#include <QtWidgets/QGroupBox>
#include <QtWidgets/QLabel>
#include <QtWidgets/QRadioButton>
#include <QtWidgets/QSlider>
#include <QtWidgets/QVBoxLayout>

#include "cad/aids/object_snap.h"
#include "cad/aids/snap_markers.h"
#include "cad/settings/samples_widget.h"
#include "cad/settings/settings_dialogs.h"
#include "forms/color_dialog.h"
#include "forms/form_dialog.h"
#include "platform/program_folders.h"

// What clicks snap to, and how the place is marked.

namespace {

struct VoceModo {
    ModoOsnap Modo;
    const char* Testo;  // D: when drawing, S: when selecting
};
constexpr VoceModo Modi[] = {
    {OsnapNodo, TESTO("Nodo e Insert(D)")},
    {OsnapFine, TESTO("Fine (D)")},
    {OsnapMedio, TESTO("Medio (D)")},
    {OsnapCentro, TESTO("Centro (D)")},
    {OsnapIntersezione, TESTO("Intersezione (D)")},
    {OsnapPerpendicolare, TESTO("Perpendicolare (D)")},
    {OsnapVicino, TESTO("Vicino (D)")},
    {OsnapTesto, TESTO("Testo (S)")},
    {OsnapTratteggio, TESTO("Tratteggio/Area (S)")},
};

class TFinImpostaOsnap : public FinestraDati {
 public:
    TFinImpostaOsnap(Editor& editor, QWidget* genitore)
        : FinestraDati(genitore, Traduci("Osnap")),
          Editor_(editor),
          Prova(editor.impostazioni),
          ColoreCont(this) {
        auto* colonne = new QHBoxLayout;
        colonne->addWidget(GruppoModi());
        auto* destra = new QVBoxLayout;
        destra->addWidget(GruppoContrassegno());
        destra->addWidget(GruppoRicerca());
        colonne->addLayout(destra);
        Campi->addRow(colonne);
        MostraAnteprima();
    }

 private:
    QWidget* GruppoModi() {
        auto* gruppo = new QGroupBox(Traduci("Disegno/Selezione:"), this);
        auto* colonna = new QVBoxLayout(gruppo);
        for (const VoceModo& voce : Modi) {
            auto* casella = new QCheckBox(Traduci(voce.Testo), gruppo);
            casella->setIcon(Simbolo(voce.Modo));
            casella->setChecked(Editor_.disegno.Valori.ModiOsnap & voce.Modo);
            colonna->addWidget(casella);
            Caselle.push_back(casella);
        }
        colonna->addStretch();
        auto* pulsanti = new QHBoxLayout;
        const auto pulsante = [&](const QString& testo, bool (*nuovo)(bool)) {
            pulsanti->addWidget(Pulsante(testo, [this, nuovo] {
                for (QCheckBox* casella : Caselle) casella->setChecked(nuovo(casella->isChecked()));
            }));
        };
        pulsante(Traduci("Tutti"), [](bool) { return true; });
        pulsante(Traduci("Nessuno"), [](bool) { return false; });
        pulsante(Traduci("Inverti"), [](bool prima) { return !prima; });
        colonna->addLayout(pulsanti);
        return gruppo;
    }

    QPixmap Simbolo(ModoOsnap modo) const {
        constexpr int Lato = 16;
        Impostazioni piccolo;
        const QColor testo = palette().color(QPalette::Text);
        piccolo.ColoreContrassegno = ColoreRgb(testo.red(), testo.green(), testo.blue());
        piccolo.DimensioneContrassegno = 12;
        return Campione(*this, {Lato, Lato}, Editor_.disegno, 1, piccolo, [modo](PittorePezzi& pittore) {
            TracciaMarcatoreOsnap(pittore, {Lato / 2, Lato / 2 - 1}, modo);
        });
    }

    QWidget* GruppoContrassegno() {
        UsaContrassegno.setTitle(Traduci("Contrassegno"));
        UsaContrassegno.setCheckable(true);
        UsaContrassegno.setChecked(Prova.ContrassegnoOsnap);
        auto* righe = new QFormLayout(&UsaContrassegno);
        const auto casella = [&](QCheckBox& campo, const QString& testo, bool attiva) {
            campo.setText(testo);
            campo.setChecked(attiva);
            righe->addRow(&campo);
        };
        casella(Calamita, Traduci("Visualizza coordinate del contrassegno"), Prova.CoordinateContrassegno);
        casella(Descriz, Traduci("Descrizione tipo contrassegno - osnap"), Prova.DescrizioneContrassegno);

        ColoreCont.Mostra(Prova.ColoreContrassegno);
        ColoreCont.Cambiato = [this] { MostraAnteprima(); };
        righe->addRow(Traduci("Colore contrassegno osnap:"), &ColoreCont);
        DimContr.setOrientation(Qt::Horizontal);
        DimContr.setRange(6, 40);
        DimContr.setValue(Prova.DimensioneContrassegno);
        connect(&DimContr, &QSlider::valueChanged, this, [this] { MostraAnteprima(); });
        righe->addRow(Traduci("Dimensione contrassegno:"), &DimContr);
        return &UsaContrassegno;
    }

    QWidget* GruppoRicerca() {
        auto* gruppo = new QGroupBox(Traduci("Ricerca"), this);
        auto* righe = new QFormLayout(gruppo);
        Dimensione.setOrientation(Qt::Horizontal);
        Dimensione.setRange(0, 2);
        Dimensione.setPageStep(1);
        Dimensione.setTickPosition(QSlider::TicksBelow);
        Dimensione.setValue(Editor_.disegno.Valori.DimensioneCursore);
        connect(&Dimensione, &QSlider::valueChanged, this, [this] { MostraAnteprima(); });
        righe->addRow(Traduci("Dimensione area di ricerca:"), &Dimensione);
        righe->addRow(Traduci("Anteprima:"), &Anteprima);
        QuotaReale.setText(Traduci("Osnap quota reale"));
        QuotaReale.setToolTip(Traduci("Il punto agganciato prende la quota dell'entità"));
        QuotaReale.setChecked(Editor_.disegno.Valori.OsnapQuotaReale);
        righe->addRow(&QuotaReale);

        auto* memorizza = new QVBoxLayout;
        const bool predefinito = IniCad().Booleano("OSNAP", "DefaultOsnap");
        int numero = 0;
        for (const QString& testo :
             {Traduci("Usa sempre ultimo osnap impostato"), Traduci("Osnap di default in cambio disegno")}) {
            auto* scelta = new QRadioButton(testo, gruppo);
            scelta->setChecked(numero == int(predefinito));
            RGMemorizzaOsnap.addButton(scelta, numero++);
            memorizza->addWidget(scelta);
        }
        righe->addRow(Traduci("Memorizza osnap:"), memorizza);
        return gruppo;
    }

    // The search area around the cursor, and the marker of an end found in it.
    void MostraAnteprima() {
        constexpr int Larghezza = 150, Altezza = 56;
        Prova.ColoreContrassegno = ColoreCont.Colore();
        Prova.DimensioneContrassegno = DimContr.value();
        const double lato = AperturePixel[Dimensione.value()];
        Anteprima.setPixmap(
            Campione(*this, {Larghezza, Altezza}, Editor_.disegno, 1, Prova, [&](PittorePezzi& pittore) {
                const QRectF tutto(-1, -1, Larghezza + 1, Altezza + 1);
                pittore.SuTela().Poligono({tutto}, QColor(RgbDaColore(Prova.ColoreSfondo)));
                pittore.LiberaPenna();
                pittore.ImpostaColore(Bianco);
                const Punto cursore{40, Altezza / 2}, fine{110, Altezza / 2};
                const Punto angoli[] = {{-lato, -lato}, {lato, -lato}, {lato, lato}, {-lato, lato}};
                for (int i = 0; i < 4; ++i)
                    pittore.TracciaSegmento(cursore + angoli[i], cursore + angoli[(i + 1) % 4], {});
                pittore.TracciaSimboloPunto(cursore, 2, 3);
                pittore.TracciaSegmento(fine, {Larghezza, Altezza / 2}, {});
                TracciaMarcatoreOsnap(pittore, fine, OsnapFine);
            }));
    }

    bool Applica() override {
        ValoriCorrenti& valori = Editor_.disegno.Valori;
        valori.DimensioneCursore = Dimensione.value();
        valori.OsnapQuotaReale = QuotaReale.isChecked();
        valori.ModiOsnap = 0;
        for (size_t i = 0; i < Caselle.size(); ++i)
            if (Caselle[i]->isChecked()) valori.ModiOsnap |= Modi[i].Modo;

        Impostazioni& i = Editor_.impostazioni;
        Impostazioni prima = i;
        int prediletto = IniCad().Booleano("OSNAP", "DefaultOsnap");
        i.ContrassegnoOsnap = UsaContrassegno.isChecked();
        i.ColoreContrassegno = ColoreCont.Colore();
        i.DimensioneContrassegno = DimContr.value();
        i.CoordinateContrassegno = Calamita.isChecked();
        i.DescrizioneContrassegno = Descriz.isChecked();
        int memorizza = RGMemorizzaOsnap.checkedId();
        const auto voci = [](Impostazioni& impostazioni, int& qualeOsnap) {
            return VociContrassegno(impostazioni) +
                   QList<Impostazione>{{qualeOsnap, "OSNAP", "DefaultOsnap"}};
        };
        RiportaCambiate(IniCad(), voci(prima, prediletto), voci(i, memorizza), voci(i, memorizza),
                        Editor_.voce);
        Editor_.Aggiorna();
        return true;
    }

    Editor& Editor_;
    Impostazioni Prova;               // with the marker as it stands in the dialog
    std::vector<QCheckBox*> Caselle;  // one per row of Modi
    QGroupBox UsaContrassegno;
    QCheckBox Calamita, Descriz, QuotaReale;
    PulsanteColore ColoreCont;
    QSlider DimContr, Dimensione;
    QLabel Anteprima;
    QButtonGroup RGMemorizzaOsnap;
};

}  // namespace

void ApriFinImpostaOsnap(Editor& editor, QWidget* genitore) {
    TFinImpostaOsnap(editor, genitore).exec();
}
