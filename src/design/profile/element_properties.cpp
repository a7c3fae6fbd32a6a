#include "design/profile/element_properties.h"

#include "cad/geometry/bearings.h"
#include "cad/tables/settings.h"
#include "jobs/tables/table_model.h"
#include "platform/text.h"

namespace {

// A straight, or the trace of a section.
void CalcolaRetta(std::map<QString, std::optional<double>>& calcolati, const ElementoPercorso& e,
                  const UnitaAngoli& unita) {
    const double lunghezza = Distanza2D(e.VI, e.VF);
    calcolati["ORI"] = ConvertiAngolo(1, AngoloDirezione(e.VI, e.VF), unita);
    calcolati["LUN"] = lunghezza;
    if (!e.VI.Quota || !e.VF.Quota) return;
    const double dislivello = *e.VF.Quota - *e.VI.Quota;
    calcolati["SVI"] = std::hypot(lunghezza, dislivello);
    calcolati["DIS"] = dislivello;
    calcolati["PEN"] = lunghezza > Tolleranza ? dislivello / lunghezza : 0;
}

std::map<QString, std::optional<double>> Calcolati(const ElementoPercorso& e, const UnitaAngoli& unita) {
    std::map<QString, std::optional<double>> calcolati;
    if (e.Tipo == Elemento::Rettifilo || e.Tipo == Elemento::Sezione) CalcolaRetta(calcolati, e, unita);
    if (e.Tipo == Elemento::Curva) {
        calcolati["ORI"] = ConvertiAngolo(1, AngoloDirezione(e.CC, e.VC), unita);
        if (e.VI.Quota && e.VF.Quota) calcolati["DIS"] = *e.VF.Quota - *e.VI.Quota;
    }
    return calcolati;
}

void MostraAngolo(Proprieta& r, const ElementoPercorso& e, const UnitaAngoli& unita) {
    constexpr const char *Direzioni[] = {"ORIENT", "DIRVPREC", "DIRVSUCC", "VI_ANG", "VF_ANG"},
                         *Nomi[] = {"gon", "rad", "°"};
    if (e.Altimetrico()) return;  // grades stand in the same fields
    if (r.Campo == "ALFA")
        r.Angolo = Proprieta::Ampiezza;
    else if (r.Codice == "ORI" || std::ranges::find(Direzioni, r.Campo) != std::end(Direzioni))
        r.Angolo = Proprieta::Direzione;
    if (r.Angolo == Proprieta::Numero) return;
    if (const int formato = FormatoAngoli(unita); formato >= 0 && formato < int(std::size(Nomi)))
        r.Unita = Nomi[formato];
}

double NellUnita(const Proprieta& r, double gon, const UnitaAngoli& unita) {
    if (r.Angolo == Proprieta::Direzione) return ConvertiAngolo(1, AzimutARadianti(gon), unita);
    return r.Angolo == Proprieta::Ampiezza ? gon * RadiantiPerGon / unita.FattoreAngoli : gon;
}

}  // namespace

SchemaProprieta CaricaDatiProprieta(const FileIni& ini) {
    SchemaProprieta schema;
    for (const QString& sezione : ini.Sezioni()) {
        std::vector<Proprieta>& righe = schema[sezione.toUpper()];
        for (int n = 0;; ++n) {
            const QString riga = ini.Testo(sezione, QString::number(n));
            if (riga.isEmpty()) break;
            const auto campo = [&riga](int i) { return EstraiCampo(riga, ";", i).trimmed(); };
            righe.push_back({ValoreIntero(campo(1)), ValoreIntero(campo(2)), ValoreIntero(campo(3)) == 1,
                             campo(4), campo(5), campo(6), campo(7)});
        }
    }
    return schema;
}

std::vector<Proprieta> ProprietaElemento(const SchemaProprieta& schema, const Tabella& percorso, int riga,
                                         const UnitaAngoli& unita) {
    const auto e = Legame<ElementoPercorso>(percorso).Leggi(percorso, riga);
    QString sezione(QLatin1Char(e.Tipo));
    if (e.Altimetrico()) sezione += 'A';
    const auto trovata = schema.find(sezione);
    if (trovata == schema.end()) return {};

    const std::map<QString, std::optional<double>> calcolati = Calcolati(e, unita);
    std::vector<Proprieta> righe = trovata->second;
    for (Proprieta& r : righe) {
        const int campo = percorso.Campo(r.Campo);
        MostraAngolo(r, e, unita);
        if (campo < 0) {
            const auto calcolato = calcolati.find(r.Codice);
            if (calcolato != calcolati.end() && calcolato->second)
                r.Valore = TestoReale(*calcolato->second, r.Decimali);
        } else if (r.Larghezza == 0) {
            r.Valore = percorso.Testo(riga, campo);
        } else if (r.Campo == "ORIENT" && e.Orient == 0 && e.Parziale == 0) {
            r.Valore.clear();  // nobody has given the straight a direction
        } else if (ModelloTabella::CampoQuota(r.Campo) &&
                   !HaQuota(percorso.Numero(riga, campo).value_or(SenzaQuota))) {
            r.Valore.clear();
        } else {
            r.Valore = TestoReale(NellUnita(r, percorso.Numero(riga, campo).value_or(0), unita), r.Decimali);
        }
    }
    return righe;
}

std::optional<double> AngoloScritto(const Proprieta& r, const QString& testo, const UnitaAngoli& unita) {
    const std::optional<double> scritto = LeggiReale(QStringView(testo));
    if (!scritto) return {};
    return r.Angolo == Proprieta::Ampiezza ? *scritto * unita.FattoreAngoli / RadiantiPerGon
                                           : RadiantiAAzimut(ConvertiAngolo(0, *scritto, unita));
}
