#include "design/profile/element_changes.h"

#include <algorithm>

#include "cad/geometry/angles.h"
#include "cad/geometry/bearings.h"
#include "design/curves/constructions.h"
#include "design/curves/linked_curves.h"
#include "design/route/route_edits.h"
#include "platform/translate.h"

namespace {

constexpr double StessoPunto = 0.002;  // what points that went through a drawing may be off
constexpr int RaccordoDatoIlRaggio = 2032, RaccordoConClotoidi = 2082;  // of GeneriCurva

EsitoRicalcolo Incompleta(const char* motivo, int riga) {
    return {EsitoRicalcolo::Incompleta, Traduci(motivo), riga};
}

void Sposta(CapoElemento& capo, Punto a) {
    capo.Est = a.Est, capo.Nord = a.Nord;
}

EsitoRicalcolo RicalcolaRettifilo(ElementoPercorso& e, int riga, const QString& codice) {
    const QString fisso = e.Ancorag.trimmed().toUpper();
    const bool imposto = codice == "ORI" || codice == "LUN";
    const double lunghezza = Distanza2D(e.VI, e.VF);
    if (lunghezza > Tolleranza && (fisso == "V" || (fisso.isEmpty() && !imposto))) {
        e.Orient = Azimut(e.VI, e.VF), e.Parziale = lunghezza;
    } else if (e.Parziale > Tolleranza && (fisso == "1" || fisso == "I" || fisso.isEmpty())) {
        Sposta(e.VF, Punto(e.VI) + DirezioneAzimut(e.Orient) * e.Parziale);
    } else if (e.Parziale > Tolleranza && (fisso == "2" || fisso == "F")) {
        Sposta(e.VI, Punto(e.VF) - DirezioneAzimut(e.Orient) * e.Parziale);
    } else {
        return Incompleta(TESTO("Impossibile calcolare i dati del rettifilo"), riga);
    }
    return {.Riga = riga};
}

// The geometry of a curve that was built anew; all else stays as it is.
void Prendi(ElementoPercorso& e, const ElementoPercorso& nuovo) {
    for (CapoElemento ElementoPercorso::*capo :
         {&ElementoPercorso::VI, &ElementoPercorso::VF, &ElementoPercorso::VC, &ElementoPercorso::CC})
        Sposta(e.*capo, nuovo.*capo);
    for (double ElementoPercorso::*valore :
         {&ElementoPercorso::ViAng, &ElementoPercorso::VfAng, &ElementoPercorso::DirPrec,
          &ElementoPercorso::DirSucc, &ElementoPercorso::Alfa, &ElementoPercorso::Raggio,
          &ElementoPercorso::Tangente, &ElementoPercorso::Val1, &ElementoPercorso::Val2,
          &ElementoPercorso::Val3, &ElementoPercorso::Val4, &ElementoPercorso::Val5,
          &ElementoPercorso::Progres, &ElementoPercorso::ProgTot})
        e.*valore = nuovo.*valore;
    e.Orient = Azimut(e.VC, e.CC);
}

// What leads from one straight to the next, with the vertex where these meet.
struct Raccordata {
    std::vector<int> Pezzi;
    int Vertice = -1;
};

Raccordata IntornoA(const Percorso& percorso, int riga) {
    const auto rettifilo = [&](int passo) {
        for (int i = riga + passo;
             i >= 0 && i < int(percorso.size()) && percorso[i].Tratto == percorso[riga].Tratto; i += passo)
            if (percorso[i].DelPiano() && percorso[i].Tipo == Elemento::Rettifilo) return i;
        return -1;
    };
    const int prima = rettifilo(-1), dopo = rettifilo(1);
    if (prima < 0 || dopo < 0) return {};
    const auto su = [&](int i, Punto p) {
        return DistanzaPuntoRetta(p, {percorso[i].VI, percorso[i].VF}) < StessoPunto;
    };
    Raccordata r;
    for (int i = prima + 1; i < dopo; ++i) {
        const ElementoPercorso& e = percorso[i];
        if (e.DelPiano()) r.Pezzi.push_back(i);
        if (e.Tipo == Elemento::Vertice && su(prima, e.VC) && su(dopo, e.VC)) r.Vertice = i;
    }
    return r;
}

// The parameters of the clothoids before and after the curve, 0 for none; nothing when other pieces are with
// it.
std::optional<std::pair<double, double>> Clotoidi(const Percorso& percorso, const Raccordata& r, int riga) {
    std::pair<double, double> parametri{0, 0};
    for (const int i : r.Pezzi) {
        const ElementoPercorso& e = percorso[i];
        if (i == riga) continue;
        double& parametro = i < riga ? parametri.first : parametri.second;
        if (e.Tipo != Elemento::Clotoide || parametro != 0) return {};
        parametro = e.Val1;
    }
    return parametri;
}

EsitoRicalcolo RicostruisciCurva(Percorso& percorso, int riga, const Raccordata& attuale, double raggio,
                                 std::pair<double, double> clotoidi, const ListaTronchi& tronchi) {
    const ElementoPercorso& vertice = percorso[attuale.Vertice];
    const auto [prima, dopo] = clotoidi;
    const GenereCurva& genere =
        GenereDiCurva(prima == 0 && dopo == 0 ? RaccordoDatoIlRaggio : RaccordoConClotoidi);
    const EsitoCurva esito =
        genere.Costruisci({percorso, tronchi, vertice.VC, attuale.Vertice, {}, {raggio, prima, dopo}, true});
    if (!esito) return {EsitoRicalcolo::Rifiutata, esito.Motivo, riga};

    Percorso rifatto = esito.Dopo;
    int nuovaRiga = riga;
    for (size_t n = 0; n < esito.Nuovi.size(); ++n) {
        const auto nuovo = std::find_if(rifatto.begin(), rifatto.end(), [&](const ElementoPercorso& e) {
            return e.Tipo == esito.Nuovi[n].Tipo && e.VI == esito.Nuovi[n].VI && e.VF == esito.Nuovi[n].VF;
        });
        if (nuovo == rifatto.end()) continue;
        if (nuovo->Tipo == Elemento::Curva) nuovaRiga = int(nuovo - rifatto.begin());
        if (esito.Nuovi.size() != attuale.Pezzi.size()) continue;
        ElementoPercorso e = percorso[attuale.Pezzi[n]];
        Prendi(e, *nuovo);
        *nuovo = e;
    }
    percorso = std::move(rifatto);
    return {.Riga = nuovaRiga, .AltroAsse = true};
}

// The corner of a curve that stands alone, and its radius, from what is held fast: its vertex and the
// directions there, its centre and the directions there, or centre and vertex.
struct Definizione {
    Angolo Spigolo;
    double Raggio;
};

std::optional<Definizione> Definisci(const ElementoPercorso& e, const QString& fisso) {
    constexpr double Lontano = 1e6;
    double raggio = e.Raggio;
    if (raggio < Tolleranza && e.Tangente < Tolleranza) raggio = Distanza2D(e.CC, e.VI);
    const auto angolo = [&e](Punto vertice, Punto versoInizio, Punto versoFine) {
        return Angolo{e.Tratto, Punto3(vertice, SenzaQuota), vertice + versoInizio * Lontano,
                      vertice + versoFine * Lontano};
    };
    const auto verso = [](Punto da, Punto a) { return (a - da) * (1 / Distanza2D(da, a)); };

    if (fisso == "V") {
        if (std::abs(e.DirSucc - e.DirPrec) <= Tolleranza) return {};
        const Angolo a = angolo(e.VC, DirezioneAzimut(e.DirPrec), DirezioneAzimut(e.DirSucc));
        return Definizione{a, raggio > Tolleranza ? raggio : RaggioDaTangente(a, e.Tangente)};
    }
    if (fisso == "C") {
        const double alfa = std::remainder(e.VfAng - e.ViAng, 400) * RadiantiPerGon;
        if (std::abs(alfa) <= Tolleranza || std::abs(alfa) >= PiGreco - Tolleranza) return {};
        if (raggio < Tolleranza) raggio = e.Tangente / std::tan(std::abs(alfa) / 2);
        const Punto vertice = Punto(e.CC) + DirezioneAzimut(e.ViAng + alfa / 2 / RadiantiPerGon) *
                                                (raggio / std::cos(alfa / 2));
        return Definizione{angolo(vertice, verso(vertice, Punto(e.CC) + DirezioneAzimut(e.ViAng) * raggio),
                                  verso(vertice, Punto(e.CC) + DirezioneAzimut(e.VfAng) * raggio)),
                           raggio};
    }
    const double distanza = Distanza2D(e.CC, e.VC);
    if (raggio < Tolleranza && e.Tangente < distanza)
        raggio = std::sqrt(distanza * distanza - e.Tangente * e.Tangente);
    if (fisso != "P" || raggio < Tolleranza || raggio >= distanza) return {};
    const bool sinistra = AngoloMaggiore(e.VfAng, e.ViAng);
    const double meta = std::acos(raggio / distanza) / RadiantiPerGon * (sinistra ? -1 : 1);
    const double asse = Azimut(e.CC, e.VC);
    return Definizione{angolo(e.VC, verso(e.VC, Punto(e.CC) + DirezioneAzimut(asse - meta) * raggio),
                              verso(e.VC, Punto(e.CC) + DirezioneAzimut(asse + meta) * raggio)),
                       raggio};
}

EsitoRicalcolo RicalcolaCurva(Percorso& percorso, int riga, const QString& codice,
                              const ListaTronchi& tronchi) {
    ElementoPercorso& e = percorso[riga];
    const bool misura = codice == "RAG" || codice == "TAN";
    const bool delCentro = codice == "EPC" || codice == "NPC" || codice == "ANI" || codice == "ANF";
    QString fisso = e.Ancorag.trimmed().toUpper();
    const Raccordata attuale = IntornoA(percorso, riga);
    if (attuale.Vertice >= 0 && (fisso.isEmpty() || fisso == "V")) {
        if (!misura) {
            return {EsitoRicalcolo::Rifiutata,
                    Traduci("La curva segue dai suoi due rettifili: se ne cambia il raggio o la tangente"),
                    riga};
        }
        const auto clotoidi = Clotoidi(percorso, attuale, riga);
        const std::optional<Angolo> angolo = AngoloAlVertice(percorso, attuale.Vertice);
        const bool sola = attuale.Pezzi.size() == 1;
        if (!clotoidi || !angolo || (codice == "TAN" && !sola))
            return {EsitoRicalcolo::Rifiutata, Traduci("Impossibile calcolare i dati della curva"), riga};
        const double raggio = codice == "RAG" ? e.Raggio : RaggioDaTangente(*angolo, e.Tangente);
        return RicostruisciCurva(percorso, riga, attuale, raggio, *clotoidi, tronchi);
    }

    if (codice == "TAN") e.Raggio = 0;
    if (fisso.isEmpty()) fisso = delCentro ? "C" : "V";
    const std::optional<Definizione> definita = Definisci(e, fisso);
    const Raccordo curva = definita ? CurvaCircolare(definita->Spigolo, definita->Raggio) : Raccordo();
    if (!curva || curva.Pezzi.empty())
        return Incompleta(TESTO("Impossibile calcolare i dati della curva"), riga);
    ElementoPercorso nuova = Registra(curva, e.Tratto).front();
    // Its chainage moves with its start.
    const double avanti =
        Scalare(Punto(nuova.VI) - Punto(e.VI), DirezioneAzimut(definita->Spigolo.AzimutPrima() + 200));
    nuova.Progres = e.Progres + avanti, nuova.ProgTot = e.ProgTot + avanti;
    Prendi(e, nuova);
    return {.Riga = riga};
}

}  // namespace

EsitoRicalcolo RicalcolaElemento(Percorso& percorso, int riga, const QString& codice,
                                 const ListaTronchi& tronchi) {
    constexpr const char* DelRettifilo[] = {"ORI", "LUN", "EPI", "NPI", "EPF", "NPF", "NUI", "NUF"};
    constexpr const char* DellaCurva[] = {"RAG", "TAN", "EPC", "NPC", "EPV",
                                          "NPV", "DVI", "DVF", "ANI", "ANF"};
    const auto fra = [&codice](const auto& codici) {
        return std::any_of(std::begin(codici), std::end(codici), [&](const char* c) { return codice == c; });
    };
    ElementoPercorso& e = percorso[riga];
    if (!e.DelPiano()) return {.Riga = riga};
    if (e.Tipo == Elemento::Rettifilo && fra(DelRettifilo)) return RicalcolaRettifilo(e, riga, codice);
    if (e.Tipo == Elemento::Curva && fra(DellaCurva)) return RicalcolaCurva(percorso, riga, codice, tronchi);
    return {.Riga = riga};
}
