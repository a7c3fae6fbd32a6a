#include "forms/settings_dialog.h"
#include "jobs/folder_dialogs.h"
#include "platform/program_folders.h"

namespace {

struct ParametriVari {
    int UnitaPendenze = 0, DecimaliPendenze = 3;
    double DistanzaFincature = 0;
    int PrecisioneCurve = 50;
    int Cancellazioni = 0;
    bool SalvaCorrente = true, ChiediSovrascrittura = true, AggiornaDisegno = true;
    bool FunzioniPrecedenti = false;
};

QList<Impostazione> VociVarie(ParametriVari& p) {
    return {
        {p.UnitaPendenze, "ParametriVari", "UnitPendenze", TESTO("Unità di misura delle pendenze :"),
         Scelte{TESTO("1 - (h/d)"), TESTO("10 - (h/d)*10"), TESTO("100 - (Percentuale)"),
                TESTO("1000 - (h/d)*1000")}},
        {p.DistanzaFincature, "ParametriVari", "DistFQM",
         TESTO("Distanza fincature-quota minima in disegno (m.) :"), Limiti{0, 1000},
         Proposte{"0", "0.5", "1", "2", "3", "5"}},
        {p.DecimaliPendenze, "ParametriVari", "DecPendenze",
         TESTO("Numero di decimali nelle pendenze in disegno :"), Limiti{0, 9},
         Proposte{"2", "3", "4", "5", "6"}},
        {p.PrecisioneCurve, "ParametriVari", "PrecisCurve",
         TESTO("Precisione nelle curve: numero di picchetti:"), Limiti{1, 1000}},
        {p.Cancellazioni, "ParametriVari", "Cancellazioni",
         TESTO("Modifiche/Cancellazioni elementi comuni ai lavori:"),
         Scelte{TESTO("0 - Locali"), TESTO("1 - Globali"), TESTO("2 - Chiedi")}},
        {p.FunzioniPrecedenti, "ParametriVari", "FunzPrec", TESTO("Mostra anche le funzioni precedenti")}};
}

QList<Impostazione> VociDisegni(ParametriVari& p) {
    return {{p.SalvaCorrente, "ParametriVari", "SalvaCorr",
             TESTO("Richiesta salvataggio disegno corrente prima di sostituirlo")},
            {p.ChiediSovrascrittura, "ParametriVari", "SovraDis",
             TESTO("Richiesta sovrascrittura disegno già esistente")},
            {p.AggiornaDisegno, "Varie", "Aggdis", TESTO("Aggiorna il disegno del lavoro appena impostato")}};
}

class TFinParametriQND : public FinestraImpostazioni {
 public:
    TFinParametriQND(QWidget* genitore, Interlocutore& voce)
        : FinestraImpostazioni(genitore, Traduci("Parametri vari")), Voce(voce) {
        LeggiVoci(Ini, Tutte(), voce);
        // Older settings hold the factor in place of its number.
        const int unita = Ini.Intero("ParametriVari", "UnitPendenze");
        for (const auto& [fattore, numero] : {std::pair(10, 1), {100, 2}, {1000, 3}})
            if (unita == fattore) Parametri.UnitaPendenze = numero;
        Pagina(Traduci("Varie"));
        Aggiungi(VociVarie(Parametri));
        Pagina(Traduci("Disegni"));
        Aggiungi(VociDisegni(Parametri));
    }

 private:
    bool Applica() override {
        if (!LeggiCampi()) return false;
        ScriviVoci(Ini, Tutte(), Voce);
        return true;
    }
    QList<Impostazione> Tutte() { return VociVarie(Parametri) + VociDisegni(Parametri); }

    Interlocutore& Voce;
    const FileIni Ini{FileIniPrincipale()};
    ParametriVari Parametri;
};

}  // namespace

void ImpostaParametri(QWidget* genitore, Interlocutore& voce) {
    TFinParametriQND(genitore, voce).exec();
}

bool MostraFunzioniPrecedenti() {
    return FileIni(FileIniPrincipale()).Booleano("ParametriVari", "FunzPrec", false);
}
