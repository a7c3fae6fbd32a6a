#include "design/bands/band_rows_widget.h"

#include <QtGui/QRegularExpressionValidator>
#include <QtGui/QShortcut>
#include <QtWidgets/QLabel>

#include "design/bands/row_sets.h"
#include "platform/translate.h"

namespace {

constexpr double Minima = 0.1, Massima = 999;

QStringList TitoliProposti(const RigaFincatura& riga) {
    QStringList titoli{riga.Nome};
    if (riga.Codice == "NSEZ")
        titoli << Traduci("Sezione &SN") << Traduci("Sezione &SN (Progressiva &PR m.)")
               << Traduci("Sezione &SN (Parziale &PA m.)");
    return titoli;
}

}  // namespace

CampiFincatura::CampiFincatura(std::vector<RigaFincatura>& righe,
                               const std::vector<VoceDisposizione>& disposizioni)
    : ElencoConCampi(righe, Traduci("Fincatura")) {
    // The separator of stored rows cannot be typed.
    Campo(Traduci("Titolo :"), &RigaFincatura::Titolo, TitoliProposti)
        ->setValidator(new QRegularExpressionValidator(QRegularExpression("[^§]*"), this));
    Altezza = Campo(Traduci("Altezza fincatura :"), &RigaFincatura::Altezza, Minima, Massima);
    AltezzaTitolo = Campo(Traduci("Altezza titolo :"), &RigaFincatura::AltezzaTitolo, Minima, Massima);
    AltezzaScritta = Campo(Traduci("Altezza scritte :"), &RigaFincatura::AltezzaScritta, Minima, Massima);
    Posizione = Campo(Traduci("Posizione fincatura :"), &RigaFincatura::Posizione, -999, 999);
    Posizione->setToolTip(Traduci("Dall'alto in basso; le posizioni negative stanno sopra il disegno"));

    if (!disposizioni.empty()) {
        auto* disposizione = new QComboBox;
        for (const VoceDisposizione& voce : disposizioni)
            disposizione->addItem(Traduci(voce.Nome) + '-' + QString::number(voce.Codice), voce.Codice);
        connect(disposizione, &QComboBox::activated, this, [this, disposizione] {
            Corrente().Disposizione = disposizione->currentData().toInt();
            Corrente().Modo = ModoDi(Corrente().Disposizione);
            MostraVoce();
        });
        Riga(Traduci("Disposizione:"), disposizione, [disposizione](const RigaFincatura& riga) {
            disposizione->setCurrentIndex(disposizione->findData(riga.Disposizione));
        });
        Campi->setRowVisible(disposizione, false);
        connect(new QShortcut(Qt::Key_F10, this, nullptr, nullptr, Qt::WidgetWithChildrenShortcut),
                &QShortcut::activated, this, [=, this] { Campi->setRowVisible(disposizione, true); });
    }
    Mostra();
}

// The place of a free text is told by how far it is moved.
void CampiFincatura::Prepara(const RigaFincatura& riga) {
    const auto misura = [&](QDoubleSpinBox* campo, const QString& altezza, const QString& spostamento) {
        campo->setMinimum(riga.Libera() ? -Massima : Minima);
        qobject_cast<QLabel*>(Campi->labelForField(campo))->setText(riga.Libera() ? spostamento : altezza);
    };
    misura(Altezza, Traduci("Altezza fincatura :"), Traduci("Spostamento est:"));
    misura(AltezzaTitolo, Traduci("Altezza titolo :"), Traduci("Spostamento nord:"));
    // A mark beside the table has neither values nor a place among its bands.
    const bool segno = QStringList{"SCAL", "QRIF", "NTRO"}.contains(riga.Codice);
    Campi->setRowVisible(Posizione, !segno && !riga.Libera());
    Campi->setRowVisible(AltezzaScritta, !segno);
}
