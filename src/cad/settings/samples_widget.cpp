#include "cad/settings/samples_widget.h"

#include <QtWidgets/QWidget>
#include <cmath>

#include "cad/entities/drawing.h"
#include "cad/entities/line_pattern.h"
#include "cad/tables/settings.h"
#include "platform/painter_canvas.h"

QPixmap Campione(const QWidget& su, QSize misura, const Disegno& disegno, double unitaPerPixel,
                 const std::function<void(PittorePezzi&)>& dipingi) {
    static const Impostazioni impostazioni = [] {
        Impostazioni i;
        i.DisegnaPuntoTesti = false;
        return i;
    }();
    return Campione(su, misura, disegno, unitaPerPixel, impostazioni, dipingi);
}

QPixmap Campione(const QWidget& su, QSize misura, const Disegno& disegno, double unitaPerPixel,
                 const Impostazioni& impostazioni, const std::function<void(PittorePezzi&)>& dipingi) {
    QPixmap immagine(misura * su.devicePixelRatioF());
    immagine.setDevicePixelRatio(su.devicePixelRatioF());
    immagine.fill(Qt::transparent);
    QPainter pittore(&immagine);
    pittore.setRenderHint(QPainter::Antialiasing);
    pittore.translate(0.5, 0.5);  // straight lines stay sharp
    TelaPittore tela(pittore, misura);
    Vista vista;
    vista.LarghezzaPixel = misura.width(), vista.AltezzaPixel = misura.height();
    vista.ImpostaVista(unitaPerPixel, {0, 0});
    PittorePezzi pezzi(tela, vista, disegno, impostazioni);
    pezzi.FissaPenna({su.palette().color(QPalette::Text).rgb()});
    dipingi(pezzi);
    return immagine;
}

// Ten pixels per unit. A long pattern is drawn smaller, so that it can be told from the others.
QPixmap CampioneTipoLinea(const QWidget& su, QSize misura, const InfoTipoLinea& tipo) {
    static const Disegno vuoto;
    const double sequenza = Tratteggiatore(tipo, 1).LunghezzaSequenza();
    const double unita = std::max(0.1, 2 * sequenza / misura.width());
    return Campione(su, misura, vuoto, unita, [&](PittorePezzi& pezzi) {
        const double y = std::floor(misura.height() / 2.) * unita;
        pezzi.TracciaSegmento({0, y}, {misura.width() * unita, y}, tipo);
    });
}

QPixmap CampioneTratteggio(const QWidget& su, QSize misura, const Disegno& conStili, int tratteggio) {
    const double x = misura.width() - 1, y = misura.height() - 1;
    const Punto3 angoli[] = {{0, 0, 0}, {x, 0, 0}, {x, y, 0}, {0, y, 0}};
    InfoEntita campo;
    campo.Tipo = 'H';
    PartiEntita& parti = campo.ModificaParti();
    for (int i = 0; i < 4; ++i) parti.Lati.push_back({angoli[i], angoli[(i + 1) % 4]});
    parti.Tratteggio = tratteggio;
    parti.ScalaTratteggio = -1;
    return Campione(su, misura, conStili, 1, [&](PittorePezzi& pezzi) {
        const QColor testo = su.palette().color(QPalette::Text);
        Aspetto aspetto;
        aspetto.Colore = ColoreRgb(testo.red(), testo.green(), testo.blue());
        if (tratteggio != TratteggioNessuno) pezzi.SuRiempimento(campo, aspetto);
        for (const Lato& lato : parti.Lati) pezzi.SuSegmento(lato.P1, lato.P2, {});
    });
}

QPixmap CampioneTesto(const QWidget& su, QSize misura, const Disegno& conStili, int stile) {
    PezzoTesto testo;
    testo.Testo = "AaBb 123";
    testo.Altezza = misura.height() * 0.55;
    testo.Origine = {2, misura.height() * 0.25, 0};
    testo.Stile = stile;
    return Campione(su, misura, conStili, 1, [&](PittorePezzi& pezzi) { pezzi.TracciaTesto(testo); });
}
