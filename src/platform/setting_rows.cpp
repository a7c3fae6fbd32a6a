#include "platform/setting_rows.h"

#include <algorithm>
#include <cmath>

#include "platform/messages.h"
#include "platform/text.h"

namespace {

double EntroLimiti(const Impostazione& riga, double letto, double attuale) {
    if (riga.MinimoEscluso && letto <= riga.Minimo) return attuale;
    return std::clamp(letto, riga.Minimo, riga.Massimo);
}

// False: the text is no value of this kind.
bool Leggi(const QString& testo, const Impostazione& riga, QString* valore) {
    const int scelta = riga.Scelta(testo);
    if (scelta < 0 && riga.Genere == Impostazione::TraScelte) return false;
    *valore = scelta < 0 ? testo : riga.Testi[scelta];
    return true;
}
bool Leggi(const QString& testo, const Impostazione&, bool* valore) {
    const std::optional<int> letto = LeggiIntero(testo);
    if (letto) *valore = *letto != 0;
    return letto.has_value();
}
bool Leggi(const QString& testo, const Impostazione& riga, int* valore) {
    const std::optional<int> letto = LeggiIntero(testo);
    if (letto) *valore = int(EntroLimiti(riga, *letto, *valore));
    return letto.has_value();
}
bool Leggi(const QString& testo, const Impostazione& riga, double* valore) {
    const std::optional<double> letto = LeggiReale(testo);
    if (letto) *valore = EntroLimiti(riga, *letto, *valore);
    return letto.has_value();
}

bool PuoEssereVuota(const Impostazione& riga) {
    return std::holds_alternative<QString*>(riga.Valore) && riga.Genere != Impostazione::TraScelte &&
           !riga.Codificata;
}

}  // namespace

QString CodiceScelta(const QString& testo) {
    return InMaiuscolo(testo.section(" - ", 1).trimmed());
}

int Impostazione::Scelta(const QString& testo) const {
    const QString codice = Codificata ? CodiceScelta(testo) : QString();
    for (int i = 0; i < Testi.size(); ++i)
        if (Testi[i] == testo || (!codice.isEmpty() && CodiceScelta(Testi[i]) == codice)) return i;
    return -1;
}

QStringList Impostazione::TestiMostrati() const {
    QStringList mostrati;
    for (const QString& testo : Testi)
        mostrati += Codificata ? Traduci(testo).section(" - ", 0, 0) : Traduci(testo);
    return mostrati;
}

QString Impostazione::Rifiuto(std::optional<double> valore) const {
    const bool intero = std::holds_alternative<int*>(Valore);
    if (!valore || (intero && *valore != std::trunc(*valore)))
        return !Errori.NonNumero.isEmpty() ? Traduci(Errori.NonNumero)
               : valore                    ? Traduci("Il valore deve essere intero")
                                           : Traduci("Valore non valido");
    if (*valore <= Massimo && (MinimoEscluso ? *valore > Minimo : *valore >= Minimo)) return {};
    if (!Errori.FuoriLimiti.isEmpty()) return Traduci(Errori.FuoriLimiti);
    if (MinimoEscluso) return Componi(Traduci("Il valore deve essere maggiore di %s"), {TestoReale(Minimo)});
    return Componi(Traduci("Il valore deve essere compreso tra %s e %s"),
                   {TestoReale(Minimo), TestoReale(Massimo)});
}

void LeggiVoci(const FileIni& ini, const QList<Impostazione>& righe, Interlocutore& voce) {
    QStringList illeggibili;
    for (const Impostazione& riga : righe) {
        if (!ini.Contiene(riga.Sezione, riga.Chiave)) continue;
        const QString testo = ini.Testo(riga.Sezione, riga.Chiave);
        if (testo.isEmpty() && !PuoEssereVuota(riga)) continue;
        if (!std::visit([&](auto* valore) { return Leggi(testo, riga, valore); }, riga.Valore))
            illeggibili += '[' + riga.Sezione + "] " + riga.Chiave;
    }
    if (!illeggibili.isEmpty())
        voce.ScriviMessaggio(Componi(Traduci("%s, valori non validi sostituiti da quelli predefiniti: %s"),
                                     {ini.Nome(), illeggibili.join(", ")}));
}

void ScriviVoci(FileIni ini, const QList<Impostazione>& righe, Interlocutore& voce) {
    std::vector<FileIni::Voce> voci;
    for (const Impostazione& riga : righe)
        std::visit([&](auto* valore) { voci.push_back({riga.Sezione, riga.Chiave, *valore}); }, riga.Valore);
    ScriviVoci(std::move(ini), voci, voce);
}

void RiportaCambiate(FileIni ini, const QList<Impostazione>& prima, const QList<Impostazione>& dopo,
                     const QList<Impostazione>& in, Interlocutore& voce) {
    std::vector<FileIni::Voce> voci;
    for (qsizetype i = 0; i < dopo.size(); ++i)
        std::visit(
            [&]<class T>(const T* nuovo) {
                if (*nuovo == *std::get<T*>(prima[i].Valore)) return;
                *std::get<T*>(in[i].Valore) = *nuovo;
                voci.push_back({dopo[i].Sezione, dopo[i].Chiave, *nuovo});
            },
            dopo[i].Valore);
    if (!voci.empty()) ScriviVoci(std::move(ini), voci, voce);
}

void ScriviVoci(FileIni ini, const std::vector<FileIni::Voce>& voci, Interlocutore& voce) {
    if (!ini.Scrivi(voci))
        voce.Messaggio(Componi(Traduci("Impossibile scrivere il file %s"), {ini.Nome()}), IconaErrore);
}
