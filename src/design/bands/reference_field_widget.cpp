#include "design/bands/reference_field_widget.h"

#include "platform/messages.h"
#include "platform/numbers.h"
#include "platform/text.h"
#include "platform/translate.h"

CampoRiferimento::CampoRiferimento(DatiProfilo& dati) : Dati(dati) {
    setToolTip(Traduci("Vuoto: quella proposta, poco sotto il punto più basso del tratto disegnato"));
}

void CampoRiferimento::Mostra(int tronco, const QuoteMinimeTronchi& minime) {
    if (tronco != Tronco) {
        Prendi();
        Tronco = tronco;
        const auto scritta = Dati.QuoteRiferimento.find(tronco);
        setText(scritta == Dati.QuoteRiferimento.end() ? QString() : TestoReale(scritta->second));
    }
    const bool uno = tronco != TuttiITronchi;
    setEnabled(uno);
    const auto minima = minime.find(tronco);
    setPlaceholderText(!uno                     ? Traduci("per ogni tronco la sua")
                       : minima == minime.end() ? QString()
                                                : TestoReale(QuotaRiferimentoProposta(Dati, minima->second)));
}

bool CampoRiferimento::Prendi() {
    if (Tronco == TuttiITronchi) return true;
    if (text().trimmed().isEmpty()) {
        Dati.QuoteRiferimento.erase(Tronco);
        return true;
    }
    const std::optional<double> quota = Valore();
    if (quota) Dati.QuoteRiferimento[Tronco] = *quota;
    return quota.has_value();
}

bool ConfermaRiferimenti(const DatiProfilo& dati, const QuoteMinimeTronchi& minime, Interlocutore& voce) {
    if (dati.Interruzione > 0) return true;  // then the lines are broken and stay above it
    QStringList alte;
    for (const auto& [tronco, minima] : minime) {
        const auto scritta = dati.QuoteRiferimento.find(tronco);
        if (scritta != dati.QuoteRiferimento.end() && minima && scritta->second > *minima)
            alte += Componi(Traduci("Tronco %d: quota di riferimento %s, punto più basso %s"),
                            {tronco, TestoReale(scritta->second), TestoReale(*minima, dati.DecimaliQuote)});
    }
    return alte.isEmpty() ||
           voce.Messaggio(alte.join('\n') + "\n\n" +
                              Traduci("Le linee passerebbero sopra la fincatura. Disegnare lo stesso?"),
                          SiNo | IconaAvviso | SecondoPredefinito) == RispostaSi;
}
