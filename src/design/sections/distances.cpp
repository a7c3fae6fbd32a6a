#include "design/sections/distances.h"

#include <map>

#include "jobs/archives/points.h"
#include "jobs/tables/table_order.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

// The marked point of each layer, the last if there are several. The marks go; the notes of other points may
// begin like them, and stay.
std::map<int, size_t> TogliSegniAsse(PuntiSezione& punti) {
    std::map<int, size_t> asse;
    for (size_t i = 0; i < punti.size(); ++i) {
        if (!punti[i].Nota.startsWith('*')) continue;
        size_t& suo = asse.emplace(punti[i].Strato, i).first->second;
        if (punti[i].SullAsse() || !punti[suo].SullAsse()) suo = i;
    }
    for (size_t i = 0; i < punti.size(); ++i)
        if (const auto suo = asse.find(punti[i].Strato);
            punti[i].Nota.startsWith('*') && (punti[i].SullAsse() || suo->second == i))
            punti[i].Nota.remove(0, 1);
    return asse;
}

QStringList SenzaAsse(const PuntiSezione& punti, const ListaStrati& strati,
                      const std::map<int, size_t>& asse) {
    QStringList avvisi;
    for (const RPSez& p : punti)
        if (!asse.contains(p.Strato))
            avvisi += Componi(Traduci("ATTENZIONE! Asse non trovato sullo strato %s"),
                              {NomeStrato(strati, p.Strato)});
    avvisi.removeDuplicates();
    return avvisi;
}

}  // namespace

void SegnaAsse(PuntiSezione& punti) {
    for (RPSez& p : punti)
        if (p.SullAsse()) p.Nota.prepend('*');
}

void CalcolaDistanzeParziali(PuntiSezione& punti) {
    std::map<int, RPSez*> precedenti;  // by layer
    for (RPSez& p : punti) {
        RPSez*& precedente = precedenti[p.Strato];
        if (precedente) precedente->DParz = p.DAsse - precedente->DAsse;
        precedente = &p;
    }
}

QStringList DistanzeDaParziali(PuntiSezione& punti, const ListaStrati& strati) {
    const std::map<int, size_t> asse = TogliSegniAsse(punti);
    std::map<int, double> percorse;  // by layer
    std::vector<double> distanze;    // from the first point of the layer
    for (const RPSez& p : punti) {
        distanze.push_back(percorse[p.Strato]);
        percorse[p.Strato] += p.DParz;
    }
    for (size_t i = 0; i < punti.size(); ++i)
        if (const auto suo = asse.find(punti[i].Strato); suo != asse.end())
            punti[i].DAsse = distanze[i] - distanze[suo->second];
    return SenzaAsse(punti, strati, asse);
}

QStringList DistanzeDaCoordinate(PuntiSezione& punti, const ListaStrati& strati,
                                 const ElementoPercorso& testa) {
    const std::map<int, size_t> asse = TogliSegniAsse(punti);
    for (size_t i = 0; i < punti.size(); ++i) {
        const auto suo = asse.find(punti[i].Strato);
        if (suo == asse.end() || !HaCoordinate(punti[i].InPianta()) ||
            !HaCoordinate(punti[suo->second].InPianta()))
            continue;
        const Punto centro = punti[suo->second].InPianta();
        if (const auto distanza = DistanzaInSezione(testa, centro, punti[i].InPianta())) {
            punti[i].DAsse = *distanza;
            continue;
        }
        // Otherwise a point stays on its side; a new one is where it stands in the list.
        const double lato = !punti[i].SullAsse() ? punti[i].DAsse : i < suo->second ? -1 : 1;
        punti[i].DAsse = std::copysign(Lunghezza(punti[i].InPianta() - centro), lato);
    }
    return SenzaAsse(punti, strati, asse);
}

void CoordinateDaArchivioPunti(PuntiSezione& punti, const Tabella& archivio) {
    const IndiceNomi nomi(archivio, archivio.Campo(u"NUM"));
    const Legame<PuntoRilievo> legame(archivio);
    for (RPSez& p : punti) {
        const QString nome = p.Picchetto.trimmed();
        const int riga = nome.isEmpty() || nome == "0" ? -1 : nomi.Trova(nome);
        if (riga < 0) continue;
        const PuntoRilievo rilievo = legame.Leggi(archivio, riga);
        p.Est = rilievo.Est, p.Nord = rilievo.Nord;
        if (rilievo.Quota) p.Quota = rilievo.Quota;
    }
}

std::optional<double> DistanzaInSezione(const ElementoPercorso& testa, Punto asse, Punto p) {
    const Punto inizio = testa.VI, fine = testa.VF, dallAsse = p - asse;
    if (!HaCoordinate(inizio) || !HaCoordinate(fine) || inizio == fine) return {};
    // Drawn lines may bend at the axis.
    const bool aDestra = Scalare(dallAsse, fine - inizio) > 0;
    const Punto meta = !HaCoordinate(testa.VC) ? Punto{}
                       : aDestra               ? fine - testa.VC
                                               : testa.VC - inizio,
                verso = Lunghezza(meta) > StessoPosto ? meta : fine - inizio;
    return Scalare(dallAsse, verso) / Lunghezza(verso);
}

Punto VersoDestra(const ElementoPercorso& testa) {
    const Punto asse = testa.VC, inizio = testa.VI, fine = testa.VF;
    Punto verso = HaCoordinate(fine) ? fine - asse : Punto{};
    // Of a half section the other end may be the axis itself.
    if (Lunghezza(verso) < StessoPosto) verso = HaCoordinate(inizio) ? asse - inizio : Punto{};
    const double lunghezza = Lunghezza(verso);
    return lunghezza < StessoPosto ? Punto{} : verso * (1 / lunghezza);
}

EsitoCoordinate CalcolaCoordinateSezione(PuntiSezione& punti, const ElementoPercorso* testa,
                                         const std::set<int>& misurati) {
    std::vector<const RPSez*> noti, terreno;
    for (const RPSez& p : punti) {
        // Others are not measured from a place that may be typed only by half.
        if (StessaDistanza(p.Est, 0) || StessaDistanza(p.Nord, 0)) continue;
        noti.push_back(&p);
        if (p.Strato == StratoTerreno) terreno.push_back(&p);
    }
    if (noti.empty()) return EsitoCoordinate::SenzaPunti;
    if (terreno.size() > 1) noti = terreno;
    if (noti.size() < 2) return EsitoCoordinate::UnSoloPunto;
    const RPSez a = *noti.front(), b = *noti.back();
    if (StessaDistanza(a.DAsse, b.DAsse) || Lunghezza(b.InPianta() - a.InPianta()) < Tolleranza)
        return EsitoCoordinate::TroppoVicini;
    const Punto passo = (b.InPianta() - a.InPianta()) * (1 / (b.DAsse - a.DAsse));
    const Punto destra = testa && HaCoordinate(testa->VC) ? VersoDestra(*testa) : Punto{};
    for (RPSez& p : punti) {
        if (p.Rilevato()) continue;
        const Punto posto = HaCoordinate(destra) && !misurati.contains(p.Strato)
                                ? Punto(testa->VC) + destra * p.DAsse
                                : a.InPianta() + passo * (p.DAsse - a.DAsse);
        p.Est = posto.Est, p.Nord = posto.Nord;
    }
    return EsitoCoordinate::Calcolate;
}
