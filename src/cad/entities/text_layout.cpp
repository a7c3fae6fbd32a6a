#include "cad/entities/text_layout.h"

#include "cad/entities/entity.h"
#include "platform/code_page.h"
#include "platform/measured_font.h"

namespace {

// From the units of a shape font to the drawing.
struct PassoTratti {
    PassoTratti(const PezzoTesto& testo, const InfoFonte& fonte, const InfoStile& stile) {
        const double unita = testo.Altezza / fonte.Altezza;
        Lungo = Direzione(testo.Rotazione);
        Su = Punto{-Lungo.Nord, Lungo.Est} * (unita * testo.FattoreAltezza);
        Lungo = Lungo * (unita * testo.FattoreLarghezza * stile.Larghezza);
    }
    Punto operator()(Punto p) const { return Lungo * p.Est + Su * p.Nord; }

    Punto Lungo, Su;
};

// A character that the font lacks takes no room.
const std::vector<TrattoGlifo>& Glifo(const InfoFonte& fonte, QChar c) {
    return fonte.Glifi[size_t(std::max(0, ByteWindows1252(c.unicode())))];
}

// A character begins where the one before it ended.
Punto Fine(const std::vector<TrattoGlifo>& glifo) {
    return glifo.empty() ? Punto() : Punto{glifo.back().X, glifo.back().Y};
}

double LarghezzaRiga(const QString& riga, const InfoFonte& fonte) {
    double larghezza = 0;
    for (const QChar c : riga) larghezza += Fine(Glifo(fonte, c)).Est;
    return larghezza / fonte.Altezza;
}

}  // namespace

const InfoFonte* FonteStile(const InfoStile& stile, const Tabelle& tabelle) {
    return stile.Font > 0 && size_t(stile.Font) <= tabelle.ListaFonti.size()
               ? &tabelle.ListaFonti[size_t(stile.Font) - 1]
               : nullptr;
}

const InfoStile& StileDiTesto(int stile, const Tabelle& tabelle) {
    static const InfoStile predefinito;
    const auto& stili = tabelle.ListaStiliTesto;
    return stili.empty() ? predefinito : stili[size_t(stile) < stili.size() ? size_t(stile) : 0];
}

PezzoTesto PezzoDi(const InfoEntita& e) {
    const PartiEntita& parti = e.Parti();
    return {parti.Testo, e.Punto1, e.Misura, e.Angolo1, parti.FattoreLarghezza, 1, parti.StileTesto};
}

std::vector<RigaDiTesto> DisponiTesto(const PezzoTesto& testo, const Tabelle& tabelle) {
    const InfoStile& stile = StileDiTesto(testo.Stile, tabelle);
    const InfoFonte* fonte = FonteStile(stile, tabelle);
    FontMisurato* trueType = fonte ? nullptr : &FontMisurato::Di(stile.Famiglia);
    const double larghezza = testo.Altezza * testo.FattoreLarghezza * stile.Larghezza;
    std::vector<RigaDiTesto> righe;
    const auto aggiungi = [&](const QString& riga, Punto origine) {
        righe.push_back(
            {riga, origine, larghezza * (fonte ? LarghezzaRiga(riga, *fonte) : trueType->Larghezza(riga))});
    };
    if (!testo.Testo.contains(u'\n')) {
        aggiungi(testo.Testo, testo.Origine);
        return righe;
    }
    Punto aCapo = Direzione(testo.Rotazione - PiGreco / 2) * (testo.Altezza * testo.FattoreAltezza);
    // A shape font has strokes that lead to the next line.
    if (fonte) aCapo = PassoTratti(testo, *fonte, stile)(Fine(Glifo(*fonte, u'\n')));
    Punto origine = testo.Origine;
    for (const QString& riga : testo.Testo.split(u'\n')) {
        aggiungi(riga, origine);
        origine = origine + aCapo;
    }
    return righe;
}

Riquadro RiquadroTesto(const PezzoTesto& testo, const Tabelle& tabelle) {
    Riquadro r;
    const Punto lungo = Direzione(testo.Rotazione);
    const Punto su = Punto{-lungo.Nord, lungo.Est} * (testo.Altezza * testo.FattoreAltezza);
    for (const RigaDiTesto& riga : DisponiTesto(testo, tabelle)) {
        const Punto fine = riga.Origine + lungo * riga.Larghezza;
        for (const Punto p : {riga.Origine, fine, riga.Origine + su, fine + su}) r.Allarga(p);
    }
    return r;
}

void VisitaTratti(const PezzoTesto& testo, const InfoFonte& fonte, const Tabelle& tabelle,
                  const std::function<void(Punto, Punto)>& riceve) {
    const PassoTratti passo(testo, fonte, StileDiTesto(testo.Stile, tabelle));
    for (const RigaDiTesto& riga : DisponiTesto(testo, tabelle)) {
        Punto inizio = riga.Origine;
        for (const QChar c : riga.Testo) {
            const std::vector<TrattoGlifo>& glifo = Glifo(fonte, c);
            Punto penna = inizio;
            for (const TrattoGlifo& t : glifo) {
                const Punto prima = std::exchange(penna, inizio + passo({t.X, t.Y}));
                if (t.Penna) riceve(prima, penna);
            }
            inizio = penna;
        }
    }
}
