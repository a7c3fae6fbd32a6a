#include "output/images/stored_pictures.h"

#include <QtCore/QCoreApplication>
#include <QtCore/QThread>

#include "platform/parallel.h"

namespace {

constexpr int PixelInsieme = 1 << 20;  // read before they are reduced

// A side of the picture, and what it becomes.
struct Lato {
    int Da, Lungo, Ridotto;
    int Inizio(int i) const { return Da + int(qint64(i) * Lungo / Ridotto); }
    int Diventano(qint64 pixel) const { return int(std::clamp<qint64>(pixel * Ridotto / Lungo, 1, Ridotto)); }
};

// One pixel for all that fall on it: their mean.
void Riduci(const QRgb* pixel, const QRect& zona, const Lato& colonne, const Lato& righe, QImage& esito,
            const QRect& ridotta) {
    std::vector<std::array<uint32_t, 3>> somme(ridotta.width());
    std::vector<int> fine(ridotta.width());  // of the columns that fall on each
    for (int x = 0; x < ridotta.width(); ++x) fine[x] = colonne.Inizio(ridotta.left() + x + 1) - zona.left();
    for (int y = ridotta.top(); y <= ridotta.bottom(); ++y) {
        std::fill(somme.begin(), somme.end(), std::array<uint32_t, 3>{});
        const int prima = righe.Inizio(y), dopo = righe.Inizio(y + 1);
        for (int riga = prima; riga < dopo; ++riga) {
            const QRgb* p = pixel + qsizetype(riga - zona.top()) * zona.width();
            for (int x = 0, colonna = 0; x < ridotta.width(); ++x) {
                uint32_t r = 0, g = 0, b = 0;
                for (; colonna < fine[x]; ++colonna, ++p) r += qRed(*p), g += qGreen(*p), b += qBlue(*p);
                somme[x][0] += r, somme[x][1] += g, somme[x][2] += b;
            }
        }
        QRgb* scritta = reinterpret_cast<QRgb*>(esito.scanLine(y)) + ridotta.left();
        for (int x = 0; x < ridotta.width(); ++x) {
            const uint32_t quanti = uint32_t(dopo - prima) * uint32_t(fine[x] - (x > 0 ? fine[x - 1] : 0));
            const auto media = [&](uint32_t somma) { return int((somma + quanti / 2) / quanti); };
            scritta[x] = qRgb(media(somme[x][0]), media(somme[x][1]), media(somme[x][2]));
        }
    }
}

}  // namespace

QThreadPool& LettoriImmagini() {
    static QThreadPool lettori;
    static const bool pronti = [] {
        lettori.setMaxThreadCount(std::max(1, QThread::idealThreadCount() - 1));  // one is the window's
        qAddPostRoutine([] { lettori.waitForDone(); });
        return true;
    }();
    Q_UNUSED(pronti);
    return lettori;
}

QImage FonteABlocchi::Parte(const QRect& chiesta, QSize misura) const {
    const QRect parte = chiesta & QRect({0, 0}, Misure);
    if (parte.isEmpty() || misura.isEmpty()) return {};
    // Very small pictures take two steps, so that no sum becomes too large.
    const QSize letta = misura.expandedTo(parte.size() / 256).boundedTo(parte.size());
    QImage esito(letta, QImage::Format_RGB32);
    if (esito.isNull()) throw std::bad_alloc();
    const Lato colonne{parte.left(), parte.width(), letta.width()},
        righe{parte.top(), parte.height(), letta.height()};
    const auto interi = [](int almeno, int blocco) { return (almeno + blocco - 1) / blocco * blocco; };

    // Each thread takes whole blocks, and these in pieces.
    const bool tutteLeColonne = Blocco.width() >= Misure.width();
    const int fascia = interi(256, Blocco.height());
    const int righeFascia = righe.Diventano(fascia);
    const int righeInsieme =
        tutteLeColonne ? std::min(righeFascia, righe.Diventano(PixelInsieme / parte.width())) : righeFascia;
    const int colonneInsieme =
        tutteLeColonne ? letta.width()
                       : colonne.Diventano(interi(std::max(1, PixelInsieme / fascia), Blocco.width()));
    esito.bits();
    std::atomic<bool> manca = false;
    const auto leggiFascia = [&](int n) {
        const std::unique_ptr<Lettore> lettore = Apri();
        if (!lettore) manca = true;
        if (manca) return;
        std::vector<QRgb> pixel;
        const int fine = std::min(letta.height(), (n + 1) * righeFascia);
        for (int y = n * righeFascia; y < fine; y += righeInsieme) {
            for (int x = 0; x < letta.width(); x += colonneInsieme) {
                const QRect ridotta(x, y, std::min(colonneInsieme, letta.width() - x),
                                    std::min(righeInsieme, fine - y));
                const QRect zona(
                    QPoint(colonne.Inizio(x), righe.Inizio(y)),
                    QPoint(colonne.Inizio(x + ridotta.width()) - 1, righe.Inizio(y + ridotta.height()) - 1));
                pixel.assign(size_t(zona.width()) * zona.height(), 0xFFFFFFFF);
                lettore->Leggi(zona, pixel.data());
                Riduci(pixel.data(), zona, colonne, righe, esito, ridotta);
            }
        }
    };
    PerTutti((letta.height() + righeFascia - 1) / righeFascia, leggiFascia, LettoriImmagini());
    if (manca) return {};
    return letta == misura ? esito : esito.scaled(misura, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
}

// One row for each that is seen.
QImage FonteABlocchi::Sguardo(QSize misura) const {
    if (Blocco.width() < Misure.width() || qint64(Blocco.height()) * misura.height() * 4 > Misure.height())
        return {};
    QImage esito(misura, QImage::Format_RGB32);
    const Lato colonne{0, Misure.width(), misura.width()};
    const std::unique_ptr<Lettore> lettore = Apri();
    if (!lettore) return {};
    std::vector<QRgb> pixel(Misure.width(), 0xFFFFFFFF);
    for (int y = 0; y < misura.height(); ++y) {
        const QRect riga(0, int(qint64(y) * Misure.height() / misura.height()), Misure.width(), 1);
        lettore->Leggi(riga, pixel.data());
        Riduci(pixel.data(), riga, colonne, {riga.top() - y, misura.height(), misura.height()}, esito,
               {0, y, misura.width(), 1});
    }
    return esito;
}
