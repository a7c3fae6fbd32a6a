#include "survey/file_choice_widget.h"

#include <QtCore/QFileInfo>
#include <QtWidgets/QFormLayout>
#include <QtWidgets/QLabel>
#include <QtWidgets/QPushButton>

#include "platform/paths.h"

GruppoFile::GruppoFile(const TestiFile& testi, const QString& cartella,
                       std::function<QString(const QString&)> scegli)
    : QGroupBox(testi.Titolo), Directory(new QLabel(this)), Nome(new QLabel(this)) {
    auto* sfoglia = new QPushButton(Traduci("Sfoglia..."), this);
    sfoglia->setAutoDefault(false);
    connect(sfoglia, &QPushButton::clicked, this, [this, scegli] { Scegli(scegli); });
    auto* righe = new QFormLayout(this);
    righe->addRow(testi.Directory, Directory);
    righe->addRow(testi.Nome, Nome);
    righe->addRow(sfoglia);
    MostraCartella(cartella);
}

// A long path must not push the other frames out of the window.
void GruppoFile::MostraCartella(const QString& cartella) {
    constexpr int Massimo = 320;
    LaCartella = cartella;
    Directory->setText(fontMetrics().elidedText(cartella, Qt::ElideMiddle, Massimo));
    Directory->setToolTip(cartella);
}

void GruppoFile::Scegli(const std::function<QString(const QString&)>& scegli) {
    const QString scelto = scegli(IlFile.isEmpty() ? Cartella() : IlFile);
    if (scelto.isEmpty()) return;
    IlFile = scelto;
    MostraCartella(ConBarraFinale(QFileInfo(scelto).path()));
    Nome->setText(QFileInfo(scelto).fileName());
    Scelto();
}
