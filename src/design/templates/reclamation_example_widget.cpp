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
    PuntiSezione punti;
    Aggiungi(punti, StratoTerreno, Terreno);
    Aggiungi(punti, StratoProgetto, Strada);
    const PuntiSezione bonifica = PuntiBonifica({Voce}, punti, Piattaforma, Strati);
    const Linea contorno = LineaStrato(bonifica, StratoBonifica);
    const auto quotaTerreno = [&](double d) { return *QuotaStratoADistanza(punti, StratoTerreno, d); };

    QPainter pittore(this);
    pittore.setRenderHint(QPainter::Antialiasing);
    pittore.fillRect(rect(), Qt::white);
    const int riga = fontMetrics().height();
    // Heights are drawn larger, too: what is taken away is thin.
    const double scala = width() / (Terreno.back().Est - Terreno.front().Est),
                 alto = (height() - 2.0 * riga) / 5.8;
    const auto posto = [&](Punto p) {
        return QPointF((p.Est - Terreno.front().Est) * scala, height() - 1.5 * riga - (p.Nord + 1.2) * alto);
    };
    const auto figura = [&](const Linea& linea) {
        QPolygonF poligono;
        for (const Punto p : linea) poligono << posto(p);
        return poligono;
    };
    // Between a line and the ground below or above it.
    const auto riempi = [&](const Linea& linea, const QColor& colore) {
        Linea chiusa = linea;
        for (auto p = Terreno.rbegin(); p != Terreno.rend(); ++p)
            if (p->Est > linea.front().Est && p->Est < linea.back().Est) chiusa.push_back(*p);
        pittore.setPen(Qt::NoPen);
        pittore.setBrush(colore);
        pittore.drawPolygon(figura(chiusa));
        pittore.setBrush(Qt::NoBrush);
    };
    riempi(Strada, ColoreStrada);
    riempi(contorno, ColoreScavo);
    pittore.setPen(QPen(Qt::black, 1.5));
    pittore.drawPolyline(figura(Strada));
    pittore.setPen(QPen(ColoreTerra, 2));
    pittore.drawPolyline(figura(Terreno));
    pittore.setPen(QPen(ColoreContorno, 2));
    pittore.drawPolyline(figura(contorno));

    pittore.setPen(ColoreMisure);
    const auto scrivi = [&](double x, double y, int verso, const QString& testo) {
        const int lungo = fontMetrics().horizontalAdvance(testo) + 2;
        pittore.drawText(QRectF(verso < 0 ? x - lungo : x, y, lungo, riga), Qt::AlignCenter, testo);
    };
    const auto freccia = [&](QPointF da, QPointF a) {
        pittore.drawLine(da, a);
        const QPointF passo = (a - da) / std::max(1.0, std::hypot(a.x() - da.x(), a.y() - da.y())) * 4,
                      lato(-passo.y() * 0.6, passo.x() * 0.6);
        for (const auto& [punta, verso] : {std::pair(da, passo), std::pair(a, -passo)})
            pittore.drawPolyline(QPolygonF{punta + verso + lato, punta, punta + verso - lato});
    };

    const auto larghezza = [&](double interno, double esterno, const QString& testo) {
        const double y = posto({0, std::max(quotaTerreno(interno), quotaTerreno(esterno))}).y() - riga / 2.0;
        const double x1 = posto({interno, 0}).x(), x2 = posto({esterno, 0}).x();
        freccia({x1, y}, {x2, y});
        // The name stands clear of the slope.
        const double da = Voce.SoloPiattaforma ? x2 : x1;
        scrivi(da, y - riga - 3, da == std::max(x1, x2) ? -1 : 1, testo);
    };
    const double da = contorno.front().Est, fino = contorno.back().Est;
    larghezza(da + Voce.Sinistra, da, Traduci("Magg. sx"));
    larghezza(fino - Voce.Destra, fino, Traduci("Magg. dx"));

    // The depth, where the bottom is nearest to the ground; the greatest where it is furthest from it.
    const auto profondita = [&](Punto p) { return quotaTerreno(p.Est) - p.Nord; };
    const Linea fondo(contorno.begin() + 1, contorno.end() - 1);
    const auto misura = [&](Punto p, const QString& testo) {
        const QPointF sotto = posto(p);
        freccia(posto({p.Est, quotaTerreno(p.Est)}), sotto);
        scrivi(sotto.x() + 2, sotto.y() + 2, 1, testo);
    };
    const auto minore = [&](Punto a, Punto b) { return profondita(a) < profondita(b) - Tolleranza; };
    const bool conMassimo = Voce.Tipo == "C5";
    misura(*std::min_element(fondo.begin(), fondo.end(), minore),
           conMassimo ? Traduci("Franco min.") : Traduci("Franco"));
    if (conMassimo) misura(*std::max_element(fondo.rbegin(), fondo.rend(), minore), Traduci("Franco max."));
}
