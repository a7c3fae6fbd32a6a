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
        ProponiLimiti();
        Pagina(Traduci("Classificazione"));
        Aggiungi(VociClassificazione(Testi));
        Pagina(Traduci("Pendenze", "trasversali"));
        Gruppo(Traduci("Pendenze trasversali in curva e sopraelevazioni"));
        Aggiungi(VociPendenzeTrasversali(Testi));
        Pagina(Traduci("Allargamenti"));
        Aggiungi(VociAllargamenti(Testi));
        PulsanteAvanti();
    }

 private:
    // Without limits the standard banks tight curves ever more. Jobs that store none keep their roads until
    // somebody opens this window.
    void ProponiLimiti() {
        for (const Impostazione& riga : VociPendenzeTrasversali(Testi))
            if (auto* const* testo = std::get_if<QString*>(&riga.Valore);
                testo && (*testo == &Testi.MinPendTrasv || *testo == &Testi.MaxPendTrasv) &&
                !Lavoro_.Dati().Contiene(riga.Sezione, riga.Chiave))
                **testo = "Da normativa - S";
    }

    bool Applica() override {
        LeggiCampi();
        for (const QString* testo : {&Testi.PendCurv, &Testi.MinPendTrasv, &Testi.MaxPendTrasv})
            if (const double pendenza = PendenzaScritta(*testo);
                pendenza < 0 || pendenza > SopraelevazioneMassima)
                return Rifiuta(Campo(*testo), AvvisoSopraelevazione());
        if (const Specifiche s(Testi); CodiceScelta(Testi.SopraPendRC) == "MIN" && s.Carreggiata <= 0)
            return Rifiuta(Campo(Testi.LargCar),
                           Traduci("La soprapendenza minima dipende dalla larghezza della carreggiata"));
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
