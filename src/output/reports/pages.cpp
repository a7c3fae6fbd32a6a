#include "output/reports/pages.h"

#include <QtCore/QBuffer>
#include <QtCore/QDataStream>
#include <QtCore/QFile>
#include <QtGui/QPageSize>
#include <QtGui/QPainter>
#include <QtGui/QPdfWriter>
#include <QtGui/QPicture>
#include <vector>

#include "platform/paths.h"
#include "platform/safe_file.h"
#include "platform/translate.h"

namespace {

constexpr int PuntiPdf = 1200;
constexpr quint32 Sigla = 0x54505031;  // a new format gets a new one
constexpr int MassimePagine = 1'000'000;

class PagineLette : public PagineStampa {
 public:
    int Numero() const override { return int(Elenco.size()); }
    QSizeF Formato() const override { return Misure; }
    void Disegna(QPainter& pittore, int pagina) const override {
        // A picture wants to be as large on every device, but the painter already counts in millimetres.
        QPicture immagine(Elenco[pagina]);
        const QPaintDevice& foglio = *pittore.device();
        pittore.save();
        pittore.scale(double(immagine.logicalDpiX()) / foglio.logicalDpiX(),
                      double(immagine.logicalDpiY()) / foglio.logicalDpiY());
        immagine.play(&pittore);
        pittore.restore();
    }

    QSizeF Misure;
    std::vector<QPicture> Elenco;
};

}  // namespace

void DisegnaPagina(QPainter& pittore, const PagineStampa& pagine, int pagina, double puntiPollice) {
    pittore.save();
    pittore.scale(puntiPollice / 25.4 / mm, puntiPollice / 25.4 / mm);
    pagine.Disegna(pittore, pagina);
    pittore.restore();
}

bool DisegnaPagine(QPagedPaintDevice& foglio, int puntiPollice, const PagineStampa& pagine,
                   const ContinuaStampa& continua) {
    QPainter pittore;
    if (!pittore.begin(&foglio)) return false;
    for (int pagina = 0; pagina < pagine.Numero(); pagina++) {
        if ((continua && !continua(pagina)) || (pagina > 0 && !foglio.newPage())) return false;
        DisegnaPagina(pittore, pagine, pagina, puntiPollice);
    }
    return pittore.end();
}

bool ScriviPdf(const PagineStampa& pagine, const QString& file, const QString& titolo, QString* errore,
               const ContinuaStampa& continua) {
    QBuffer contenuto;
    contenuto.open(QIODevice::WriteOnly);
    QPdfWriter pdf(&contenuto);
    pdf.setTitle(titolo);
    pdf.setResolution(PuntiPdf);
    pdf.setPageSize(QPageSize(pagine.Formato(), QPageSize::Millimeter));
    pdf.setPageMargins({});
    errore->clear();
    return DisegnaPagine(pdf, PuntiPdf, pagine, continua) && ScriviFile(file, contenuto.data(), errore);
}

bool ScriviPagine(const PagineStampa& pagine, const QString& file, QString* errore) {
    QByteArray contenuto;
    QDataStream uscita(&contenuto, QIODevice::WriteOnly);
    uscita.setVersion(QDataStream::Qt_6_0);
    uscita << Sigla << pagine.Formato() << qint32(pagine.Numero());
    for (int i = 0; i < pagine.Numero(); i++) {
        QPicture pagina;
        QPainter pittore(&pagina);
        pagine.Disegna(pittore, i);
        pittore.end();
        uscita << QByteArray(pagina.data(), pagina.size());
    }
    return ScriviFile(file, contenuto, errore);
}

std::unique_ptr<PagineStampa> LeggiPagine(const QString& nome, QString* errore) {
    QFile file(PercorsoReale(nome));
    if (!file.open(QIODevice::ReadOnly)) {
        *errore = file.errorString();
        return {};
    }
    QDataStream ingresso(&file);
    ingresso.setVersion(QDataStream::Qt_6_0);
    auto lette = std::make_unique<PagineLette>();
    quint32 sigla = 0;
    qint32 numero = 0;
    ingresso >> sigla >> lette->Misure >> numero;
    bool intero = sigla == Sigla && numero >= 0 && numero <= MassimePagine && lette->Misure.isValid();
    for (int i = 0; intero && i < numero; i++) {
        QByteArray dati;
        ingresso >> dati;
        QPicture pagina;
        pagina.setData(dati.constData(), uint(dati.size()));
        intero = ingresso.status() == QDataStream::Ok && !dati.isEmpty();
        lette->Elenco.push_back(pagina);
    }
    if (intero && ingresso.atEnd()) return lette;
    *errore = Traduci("Il file non è un elenco di pagine, o è danneggiato");
    return {};
}
