#include "jobs/specifications_dialog.h"

#include "forms/settings_dialog.h"
#include "jobs/design_rules.h"
#include "platform/text.h"

namespace {

class TFinSpec : public FinestraImpostazioni {
 public:
    TFinSpec(QWidget* genitore, const Lavoro& lavoro, Interlocutore& voce)
        : FinestraImpostazioni(genitore, Componi(Traduci("Specifiche del lavoro: %s"), {lavoro.Nome})),
          Lavoro_(lavoro),
          Voce(voce),
          Testi(LeggiSpecifiche(lavoro, voce).Testi) {
        Pagina(Traduci("Classificazione"));
        Aggiungi(VociClassificazione(Testi));
        Pagina(Traduci("Pendenze"));
        Gruppo(Traduci("Pendenze longitudinali"));
        Aggiungi(VociPendenzeLongitudinali(Testi));
        Gruppo(Traduci("Pendenze trasversali in curva e sopraelevazioni"));
        Aggiungi(VociPendenzeTrasversali(Testi));
        Pagina(Traduci("Allargamenti"));
        Aggiungi(VociAllargamenti(Testi));
        PulsanteAvanti();
    }

 private:
    bool Applica() override {
        LeggiCampi();
        for (const QString* testo : {&Testi.PendCurv, &Testi.MinPendTrasv, &Testi.MaxPendTrasv})
            if (const double pendenza = PendenzaScritta(*testo);
                pendenza < 0 || pendenza > SopraelevazioneMassima)
                return Rifiuta(Campo(*testo), AvvisoSopraelevazione());
        ScriviVoci(Lavoro_.Dati(), Voci(Testi), Voce);
        return true;
    }

    const Lavoro& Lavoro_;
    Interlocutore& Voce;
    TestiSpecifiche Testi;
};

}  // namespace

void ModificaSpecifiche(QWidget* genitore, const Lavoro& lavoro, Interlocutore& voce) {
    TFinSpec(genitore, lavoro, voce).exec();
}
