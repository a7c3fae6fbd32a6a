#include "design/sections/section_marks.h"

#include "design/route/road.h"
#include "jobs/job.h"

SegniProgetto LeggiSegni(const QString& testo) {
    SegniProgetto segni;
    for (const QString& voce : testo.split(' ', Qt::SkipEmptyParts)) {
        const qsizetype dove = voce.indexOf(':');
        bool codice = false, segno = false;
        const int sezione = voce.first(std::max<qsizetype>(dove, 0)).toInt(&codice);
        const quint32 suo = voce.sliced(dove + 1).toUInt(&segno, 16);
        if (codice && segno) segni[sezione] = suo;
    }
    return segni;
}

QString ScriviSegni(const SegniProgetto& segni) {
    QStringList voci;
    for (const auto& [sezione, segno] : segni)
        voci += QString("%1:%2").arg(sezione).arg(segno, 8, 16, QChar('0'));
    return voci.join(' ');
}

static constexpr const char *SezioneProgetto = "PROGETTO", *ChiaveTipici = "SegniTipo";

SegniProgetto LeggiSegniTipici(const Lavoro& lavoro) {
    return LeggiSegni(lavoro.Dati().Testo(SezioneProgetto, ChiaveTipici));
}

FileIni::Voce VoceSegniTipici(const SegniProgetto& segni) {
    return {SezioneProgetto, ChiaveTipici, ScriviSegni(segni)};
}

bool Costruita(const RSez& sezione) {
    return std::ranges::any_of(
        sezione.Punti, [](const RPSez& p) { return p.Autore() == AutorePunto::Progetto && !p.SullAsse(); });
}

std::set<int> TipicheSenzaSegno(const Lavoro& lavoro, const ListaSezioni& sezioni) {
    std::set<int> senza;
    // In a job without typical sections such points were imported.
    if (!lavoro.Dati().Contiene("PROGCOND", "C0")) return senza;
    const std::optional<Progetto> assegnate = CaricaProgetto(lavoro);
    const SegniProgetto segni = LeggiSegniTipici(lavoro);
    for (const RSez& s : sezioni) {
        const int codice = s.Testa.CodSez;
        const bool assegnata =
            !assegnate || (assegnate->contains(codice) && !assegnate->at(codice).SenzaElementi());
        if (!assegnata && !segni.contains(codice) && Costruita(s)) senza.insert(codice);
    }
    return senza;
}
