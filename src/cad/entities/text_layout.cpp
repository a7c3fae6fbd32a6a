#include "cad/entities/text_layout.h"

#include <QtCore/QStringDecoder>
#include <QtGui/QFontMetricsF>
#include <unordered_map>

namespace {

constexpr int MisuraCampione = 200;  // pixels: large enough that hinting doesn't matter

// Widths of the characters of a family at height 1, looked up once each.
class Avanzamenti {
 public:
    explicit Avanzamenti(const QString& famiglia) : Metrica(Carattere(famiglia)) {}
    double Di(const QString& testo) {
        double somma = 0;
        for (const QChar c : testo) {
            const auto [posto, nuovo] = Larghezze.try_emplace(c.unicode(), 0);
            if (nuovo) posto->second = Metrica.horizontalAdvance(c) / MisuraCampione;
            somma += posto->second;
        }
        return somma;
    }

 private:
    static QFont Carattere(const QString& famiglia) {
        QFont carattere(famiglia);
        carattere.setPixelSize(MisuraCampione);
        carattere.setHintingPreference(QFont::PreferNoHinting);
        return carattere;
    }
    QFontMetricsF Metrica;
    std::unordered_map<char16_t, double> Larghezze;
};

double LarghezzaRiga(const QString& testo, const QString& famiglia) {
    static std::unordered_map<QString, Avanzamenti> famiglie;
    return famiglie.try_emplace(famiglia, famiglia).first->second.Di(testo);
}

}  // namespace

QString FamigliaStile(const InfoStile&) {
    return QStringLiteral("Liberation Sans");
}

const InfoFonte* FonteStile(const InfoStile& stile, const Tabelle& tabelle) {
    return stile.Font > 0 && size_t(stile.Font) <= tabelle.ListaFonti.size()
               ? &tabelle.ListaFonti[stile.Font - 1]
               : nullptr;
}

const InfoStile& StileDiTesto(int stile, const Tabelle& tabelle) {
    static const InfoStile predefinito;
    const auto& stili = tabelle.ListaStiliTesto;
    return stili.empty() ? predefinito : stili[size_t(stile) < stili.size() ? stile : 0];
}

std::vector<RigaDiTesto> DisponiTesto(const PezzoTesto& testo, const Tabelle& tabelle) {
    const InfoStile& stile = StileDiTesto(testo.Stile, tabelle);
    const QString famiglia = FamigliaStile(stile);
    const double altezza = testo.Altezza * testo.FattoreAltezza;
    const Punto giu = Direzione(testo.Rotazione - PiGreco / 2) * altezza;
    std::vector<RigaDiTesto> righe;
    Punto origine = testo.Origine;
    for (const QString& riga : testo.Testo.split(u'\n')) {
        const double larghezza =
            LarghezzaRiga(riga, famiglia) * testo.Altezza * testo.FattoreLarghezza * stile.Larghezza;
        righe.push_back({riga, origine, larghezza});
        origine = origine + giu;
    }
    return righe;
}

Riquadro RiquadroTesto(const PezzoTesto& testo, const Tabelle& tabelle) {
    Riquadro r;
    const Punto lungo = Direzione(testo.Rotazione);
    const Punto su = Direzione(testo.Rotazione + PiGreco / 2) * (testo.Altezza * testo.FattoreAltezza);
    for (const RigaDiTesto& riga : DisponiTesto(testo, tabelle)) {
        const Punto fine = riga.Origine + lungo * riga.Larghezza;
        for (const Punto p : {riga.Origine, fine, riga.Origine + su, fine + su}) r.Allarga(p);
    }
    return r;
}
