#pragma once
#include <QtGui/QPaintEngine>
#include <QtGui/QPainter>
#include <QtGui/QPainterPath>
#include <vector>

#include "output/reports/pages.h"

// What stands on a page that a printer gets, in mm: texts with the left end of their baseline, lines by their
// ends.
struct PaginaLetta {
    struct Parola {
        QString Testo;
        double X, Y, Fine;
    };
    std::vector<Parola> Parole;
    std::vector<QLineF> Linee, Lati;  // those of shapes apart

    QStringList Testi() const {
        QStringList testi;
        for (const Parola& parola : Parole) testi += parola.Testo;
        return testi;
    }
    // Fails by itself when the text isn't there.
    Parola Trova(const QString& testo, int volta = 0) const {
        for (const Parola& parola : Parole)
            if (parola.Testo == testo && volta-- == 0) return parola;
        ADD_FAILURE() << testo.toStdString() << " is not among " << Testi().join(" | ").toStdString();
        return {};
    }
};

inline PaginaLetta LeggiPagina(const PagineStampa& pagine, int numero) {
    class Lettore : public QPaintEngine, public QPaintDevice {
     public:
        Lettore() : QPaintEngine(AllFeatures) {}
        PaginaLetta Letta;

     private:
        bool begin(QPaintDevice*) override { return true; }
        bool end() override { return true; }
        Type type() const override { return User; }
        void updateState(const QPaintEngineState& stato) override {
            if (stato.state() & DirtyTransform) Trasforma = stato.transform();
        }
        void drawPixmap(const QRectF&, const QPixmap&, const QRectF&) override {}
        void drawTextItem(const QPointF& punto, const QTextItem& testo) override {
            const QPointF inizio = Trasforma.map(punto) / mm;
            const QPointF fine = Trasforma.map(punto + QPointF(testo.width(), 0)) / mm;
            Letta.Parole.push_back({testo.text(), inizio.x(), inizio.y(), fine.x()});
        }
        void drawLines(const QLineF* linee, int quante) override {
            for (int i = 0; i < quante; i++)
                Letta.Linee.emplace_back(Trasforma.map(linee[i].p1()) / mm,
                                         Trasforma.map(linee[i].p2()) / mm);
        }
        void drawPath(const QPainterPath& forma) override {
            for (int i = 1; i < forma.elementCount(); i++) {
                const QPointF da = forma.elementAt(i - 1), a = forma.elementAt(i);
                if (forma.elementAt(i).isLineTo())
                    Letta.Lati.emplace_back(Trasforma.map(da) / mm, Trasforma.map(a) / mm);
            }
        }
        QPaintEngine* paintEngine() const override { return const_cast<Lettore*>(this); }
        int metric(PaintDeviceMetric cosa) const override {
            return cosa == PdmDevicePixelRatio ? 1 : cosa == PdmDevicePixelRatioScaled ? 0x10000 : 1200;
        }
        QTransform Trasforma;
    };
    Lettore lettore;
    QPainter pittore(static_cast<QPaintDevice*>(&lettore));
    pagine.Disegna(pittore, numero);
    pittore.end();
    return lettore.Letta;
}
