#include "design/templates/reclamation_example_widget.h"

#include <QtGui/QPainter>

#include "design/sections/section_points.h"
#include "design/templates/reclamation.h"
#include "platform/translate.h"

namespace {

constexpr int StratoBonifica = 3;
const ListaStrati Strati = {
    {"", StratoTerreno, 1, 0}, {"", StratoProgetto, 2, 0}, {"", StratoBonifica, 11, 0}};

using Linea = std::vector<Punto>;
const Linea Terreno{{-14, 0}, {-9, 0.6}, {-3, 1}, {2, 2}, {6.5, 2.5}, {12, 3}},
    Strada{{-9, 0.6}, {-4, 4}, {4, 4}, {6.5, 2.5}};
const Segmento Piattaforma{Strada[1], Strada[2]};

const QColor ColoreTerra(120, 85, 40), ColoreScavo(238, 190, 120), ColoreContorno(200, 60, 20),
    ColoreStrada(205, 208, 214), ColoreMisure(40, 40, 40);

void Aggiungi(PuntiSezione& punti, int strato, const Linea& linea) {
    for (const Punto posto : linea) {
        RPSez& p = punti.emplace_back();
        p.Strato = strato, p.DAsse = posto.Est, p.Quota = posto.Nord;
    }
}

// Heights are drawn larger, too: what is taken away is thin.
class Figura {
 public:
    Figura(QPainter& pittore, QSize misura, const VoceBonifica& voce)
        : P(pittore),
          Voce(voce),
          Riga(P.fontMetrics().height()),
          Altezza(misura.height()),
          ScalaEst(misura.width() / (Terreno.back().Est - Terreno.front().Est)),
          ScalaNord((misura.height() - 2.0 * Riga) / 5.8) {
        Aggiungi(Punti, StratoTerreno, Terreno);
        Aggiungi(Punti, StratoProgetto, Strada);
        Contorno = LineaStrato(PuntiBonifica({Voce}, Punti, Piattaforma, Strati), StratoBonifica);
    }

    void DisegnaTerra() {
        Riempi(Strada, ColoreStrada);
        Riempi(Contorno, ColoreScavo);
        const std::tuple<const Linea&, QColor, double> linee[] = {
            {Strada, Qt::black, 1.5}, {Terreno, ColoreTerra, 2}, {Contorno, ColoreContorno, 2}};
        for (const auto& [linea, colore, spessore] : linee) {
            P.setPen(QPen(colore, spessore));
            P.drawPolyline(Poligono(linea));
        }
    }

    void DisegnaMisure() {
        P.setPen(ColoreMisure);
        const double da = Contorno.front().Est, fino = Contorno.back().Est;
        Larghezza(da + Voce.Sinistra, da, Traduci("Magg. sx"));
        Larghezza(fino - Voce.Destra, fino, Traduci("Magg. dx"));

        // The depth, where the bottom is nearest to the ground; the greatest where it is furthest from it.
        const Linea fondo(Contorno.begin() + 1, Contorno.end() - 1);
        const auto minore = [this](Punto a, Punto b) {
            return QuotaTerreno(a.Est) - a.Nord < QuotaTerreno(b.Est) - b.Nord - Tolleranza;
        };
        const bool conMassimo = Voce.Tipo == "C5";
        Profondita(*std::min_element(fondo.begin(), fondo.end(), minore),
                   conMassimo ? Traduci("Franco min.") : Traduci("Franco"));
        if (conMassimo)
            Profondita(*std::max_element(fondo.rbegin(), fondo.rend(), minore), Traduci("Franco max."));
    }

 private:
    double QuotaTerreno(double distanza) const {
        return *QuotaStratoADistanza(Punti, StratoTerreno, distanza);
    }
    QPointF Posto(Punto p) const {
        return {(p.Est - Terreno.front().Est) * ScalaEst, Altezza - 1.5 * Riga - (p.Nord + 1.2) * ScalaNord};
    }
    QPolygonF Poligono(const Linea& linea) const {
        QPolygonF poligono;
        for (const Punto p : linea) poligono << Posto(p);
        return poligono;
    }

    // Between a line and the ground below or above it.
    void Riempi(const Linea& linea, const QColor& colore) {
        Linea chiusa = linea;
        for (auto p = Terreno.rbegin(); p != Terreno.rend(); ++p)
            if (p->Est > linea.front().Est && p->Est < linea.back().Est) chiusa.push_back(*p);
        P.setPen(Qt::NoPen);
        P.setBrush(colore);
        P.drawPolygon(Poligono(chiusa));
        P.setBrush(Qt::NoBrush);
    }

    void Scrivi(double x, double y, bool aSinistra, const QString& testo) {
        const int lungo = P.fontMetrics().horizontalAdvance(testo) + 2;
        P.drawText(QRectF(aSinistra ? x - lungo : x, y, lungo, Riga), Qt::AlignCenter, testo);
    }
    void Freccia(QPointF da, QPointF a) {
        P.drawLine(da, a);
        const QPointF passo = (a - da) / std::max(1.0, std::hypot(a.x() - da.x(), a.y() - da.y())) * 4,
                      lato(-passo.y() * 0.6, passo.x() * 0.6);
        for (const auto& [punta, verso] : {std::pair(da, passo), std::pair(a, -passo)})
            P.drawPolyline(QPolygonF{punta + verso + lato, punta, punta + verso - lato});
    }
    void Larghezza(double interno, double esterno, const QString& testo) {
        const double y = Posto({0, std::max(QuotaTerreno(interno), QuotaTerreno(esterno))}).y() - Riga / 2.0,
                     x1 = Posto({interno, 0}).x(), x2 = Posto({esterno, 0}).x();
        Freccia({x1, y}, {x2, y});
        // The name stands clear of the slope.
        const double da = Voce.SoloPiattaforma ? x2 : x1;
        Scrivi(da, y - Riga - 3, da == std::max(x1, x2), testo);
    }
    void Profondita(Punto p, const QString& testo) {
        const QPointF sotto = Posto(p);
        Freccia(Posto({p.Est, QuotaTerreno(p.Est)}), sotto);
        Scrivi(sotto.x() + 2, sotto.y() + 2, false, testo);
    }

    QPainter& P;
    const VoceBonifica& Voce;
    const int Riga, Altezza;
    const double ScalaEst, ScalaNord;
    PuntiSezione Punti;
    Linea Contorno;
};

}  // namespace

EsempioBonifica::EsempioBonifica(QWidget* genitore) : QWidget(genitore) {
    setMinimumSize(fontMetrics().averageCharWidth() * 62, fontMetrics().height() * 13);
    setSizePolicy(QSizePolicy::Expanding, QSizePolicy::Expanding);
}

void EsempioBonifica::Mostra(const VoceBonifica& voce) {
    Voce = voce;
    Voce.Strato = StratoBonifica;
    Voce.Franco = 0.8, Voce.Sinistra = Voce.Destra = 1.5;
    Voce.Gradoni = voce.Tipo == "C5" ? 1.7 : std::min(voce.Gradoni, 10.0);
    update();
}

void EsempioBonifica::paintEvent(QPaintEvent*) {
    QPainter pittore(this);
    pittore.setRenderHint(QPainter::Antialiasing);
    pittore.fillRect(rect(), Qt::white);
    Figura figura(pittore, size(), Voce);
    figura.DisegnaTerra();
    figura.DisegnaMisure();
}
