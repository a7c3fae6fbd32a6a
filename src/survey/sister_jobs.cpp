#include "survey/sister_jobs.h"

#include "platform/text.h"
#include "platform/translate.h"

namespace {

// The fields of the source that make a point, by name.
class LettorePunti {
 public:
    LettorePunti(const Tabella& tabella, QStringView est, QStringView nord, int quota, QStringView nota)
        : Da(tabella),
          Nome(Da.Campo(u"NUM")),
          Est(Da.Campo(est)),
          Nord(Da.Campo(nord)),
          Quota(quota),
          Nota(Da.Campo(nota)) {}

    // A row whose place was never computed is no point.
    void Aggiungi(int riga) {
        const std::optional<double> est = Numero(riga, Est), nord = Numero(riga, Nord);
        if (!est || !nord) {
            Saltati += Testo(riga, Nome);
            return;
        }
        std::optional<double> quota = Numero(riga, Quota);
        if (quota && !HaQuota(*quota)) quota.reset();
        Letti.Punti.push_back({Testo(riga, Nome), Testo(riga, Nota), *est, *nord, quota});
    }

    PuntiImportati Concludi() {
        if (!Saltati.isEmpty())
            Letti.Avviso =
                Componi(Traduci("Punti senza coordinate, non importati: %d (%s)"),
                        {Saltati.size(), Saltati.first(std::min<qsizetype>(Saltati.size(), 10)).join(", ")});
        return std::move(Letti);
    }

 private:
    QString Testo(int riga, int campo) const {
        return campo < 0 ? QString() : Da.Testo(riga, campo).trimmed();
    }
    std::optional<double> Numero(int riga, int campo) const {
        return campo < 0 ? std::nullopt : Da.Numero(riga, campo);
    }

    const Tabella& Da;
    const int Nome, Est, Nord, Quota, Nota;
    QStringList Saltati;
    PuntiImportati Letti;
};

}  // namespace

std::optional<CoordinateLibretto> TipiCoordinateLibretto(const Tabella& libretto) {
    const int locali = libretto.Campo(u"EST_LOC"), assolute = libretto.Campo(u"EST_ASS");
    if (locali < 0 || assolute < 0 || libretto.Campo(u"RIGA") < 0) return {};
    const auto presenti = [&](int campo) {
        for (int riga = 0; riga < libretto.Righe(); ++riga)
            if (libretto.Numero(riga, campo).value_or(0) != 0) return true;
        return false;
    };
    return CoordinateLibretto((presenti(locali) ? 1 : 0) + (presenti(assolute) ? 2 : 0));
}

PuntiImportati LeggiLibretto(const Tabella& libretto, const ScelteLibretto& scelte) {
    enum { Stazione = 1, PuntoMisurato = 2 };
    const int tipo = libretto.Campo(u"RIGA"), si = libretto.Campo(u"SI"), sa = libretto.Campo(u"SA");
    const auto escluso = [&](int riga, int campo) {
        return campo >= 0 && libretto.Testo(riga, campo).contains('*');
    };
    LettorePunti lettore(libretto, scelte.Assolute ? u"EST_ASS" : u"EST_LOC",
                         scelte.Assolute ? u"NORD_ASS" : u"NORD_LOC", libretto.Campo(u"QUOTA_ASS"), u"NOTA");
    for (int riga = 0; riga < libretto.Righe(); ++riga) {
        const int questa = libretto.Intero(riga, tipo);
        if (questa == Stazione ? scelte.Stazioni
                               : questa == PuntoMisurato && !escluso(riga, si) && !escluso(riga, sa))
            lettore.Aggiungi(riga);
    }
    return lettore.Concludi();
}

PuntiImportati LeggiMovimentiTerra(const Tabella& lavoro, int campoQuota) {
    LettorePunti lettore(lavoro, u"EST", u"NORD", campoQuota, u"DESCRIZION");
    for (int riga = 0; riga < lavoro.Righe(); ++riga) lettore.Aggiungi(riga);
    return lettore.Concludi();
}
