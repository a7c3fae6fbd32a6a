#include "platform/text_images.h"

#include <QtGui/QPainter>

#include "platform/measured_font.h"

namespace {

constexpr int Fasi = 4;  // places within a pixel at which a character may begin, in each direction
constexpr size_t MassimiByte = 32 << 20;
constexpr double Contrasto = 0.75;  // thin strokes would look too faint

struct Glifo {
    int X = 0, Y = 0, Larghezza = 0, Altezza = 0;  // from the pixel where the character begins
    size_t Copertura = 0;                          // where its bytes stand
};

struct Corpo {
    FontMisurato* Font;
    double Altezza, FattoreLarghezza, Rotazione;
    bool operator==(const Corpo&) const = default;
};

struct HashCorpo {
    size_t operator()(const Corpo& c) const {
        return qHashMulti(0, c.Font, c.Altezza, c.FattoreLarghezza, c.Rotazione);
    }
};

using Glifi = std::unordered_map<uint32_t, Glifo>;

class Deposito {
 public:
    Glifi& Di(const Corpo& corpo) {
        if (Coperture.size() > MassimiByte) Coperture.clear(), Corpi.clear();
        return Corpi[corpo];
    }
    const uchar* Copertura(const Glifo& g) const { return Coperture.data() + g.Copertura; }

    Glifo Dipingi(const Corpo& corpo, QChar c, QPointF fase) {
        QTransform posto = QTransform::fromTranslate(fase.x(), fase.y());
        posto.rotateRadians(-corpo.Rotazione);
        posto.scale(corpo.Altezza * corpo.FattoreLarghezza, corpo.Altezza);
        const QPainterPath forma = posto.map(corpo.Font->Forma(c));
        if (forma.isEmpty()) return {};
        const QRect area = forma.boundingRect().toAlignedRect();
        QImage immagine(area.size(), QImage::Format_Grayscale8);
        immagine.fill(0);
        QPainter pittore(&immagine);
        pittore.setRenderHint(QPainter::Antialiasing);
        pittore.translate(-area.topLeft());
        pittore.fillPath(forma, Qt::white);
        pittore.end();

        const Glifo glifo{area.x(), area.y(), area.width(), area.height(), Coperture.size()};
        for (int y = 0; y < area.height(); ++y) {
            const uchar* riga = immagine.constScanLine(y);
            for (int x = 0; x < area.width(); ++x)
                Coperture.push_back(uchar(std::lround(255 * std::pow(riga[x] / 255., Contrasto))));
        }
        return glifo;
    }

 private:
    std::unordered_map<Corpo, Glifi, HashCorpo> Corpi;
    std::vector<uchar> Coperture;
};

void Copia(const PixelImmagine& su, int x, int y, const Glifo& g, const uchar* copertura, QRgb colore) {
    const int daX = std::max(0, -x), aX = std::min(g.Larghezza, su.Larghezza - x);
    const int daY = std::max(0, -y), aY = std::min(g.Altezza, su.Altezza - y);
    const QRgb rossoBlu = colore & 0xFF00FF, verde = colore & 0x00FF00;
    for (int v = daY; v < aY; ++v) {
        QRgb* pixel = su.Dati + (y + v) * su.Passo + x;
        const uchar* opaco = copertura + v * g.Larghezza;
        for (int u = daX; u < aX; ++u) {
            if (opaco[u] == 0) continue;
            const uint a = opaco[u] + (opaco[u] >> 7), b = 256 - a;  // of 256
            const QRgb sotto = pixel[u];
            pixel[u] = 0xFF000000 | ((rossoBlu * a + (sotto & 0xFF00FF) * b) >> 8 & 0xFF00FF) |
                       ((verde * a + (sotto & 0x00FF00) * b) >> 8 & 0x00FF00);
        }
    }
}

}  // namespace

void DisegnaTestoRapido(const PixelImmagine& su, QPointF p, const QString& riga, const Carattere& carattere,
                        QRgb colore) {
    static Deposito deposito;
    const Corpo corpo{&FontMisurato::Di(carattere.Famiglia), carattere.Altezza, carattere.FattoreLarghezza,
                      carattere.Rotazione};
    Glifi& glifi = deposito.Di(corpo);
    const double passo = carattere.Altezza * carattere.FattoreLarghezza;
    const QPointF verso = QPointF(std::cos(corpo.Rotazione), -std::sin(corpo.Rotazione)) * passo;
    // Upright characters are sharper when they stand on a pixel.
    if (std::abs(verso.y()) < 1e-6 * passo) p.setY(std::round(p.y()));
    if (std::abs(verso.x()) < 1e-6 * passo) p.setX(std::round(p.x()));
    const double raggio = 4 * std::max(passo, carattere.Altezza);  // no character is larger

    for (const QChar c : riga) {
        if (p.x() > -raggio && p.y() > -raggio && p.x() < su.Larghezza + raggio &&
            p.y() < su.Altezza + raggio) {
            const int x = int(std::floor(p.x() * Fasi + 0.5)), y = int(std::floor(p.y() * Fasi + 0.5));
            const int faseX = x & (Fasi - 1), faseY = y & (Fasi - 1);
            const auto [posto, nuovo] = glifi.try_emplace(uint32_t(c.unicode()) << 8 | faseX << 4 | faseY);
            if (nuovo) posto->second = deposito.Dipingi(corpo, c, QPointF(faseX, faseY) / Fasi);
            const Glifo& g = posto->second;
            if (g.Larghezza > 0)
                Copia(su, (x - faseX) / Fasi + g.X, (y - faseY) / Fasi + g.Y, g, deposito.Copertura(g),
                      colore);
        }
        p += verso * corpo.Font->Larghezza(c);
    }
}
