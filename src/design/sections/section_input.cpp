#include "design/sections/section_input.h"

#include <numeric>

#include "design/sections/section_points.h"
#include "jobs/measured_layers.h"

namespace {

RPSez Leggi(const Tabella& tabella, int riga) {
    RPSez p = Legame<RPSez>(tabella).Leggi(tabella, riga);
    p.Origine.Riga = riga;
    return p;
}

// A new point has no distance until something tells it.
bool HaDistanza(const Tabella& tabella, int riga) {
    return tabella.Numero(riga, tabella.Campo(u"D_ASSE")).has_value();
}
void ScriviDistanza(Tabella& tabella, int riga, double distanza) {
    const int campo = tabella.Campo(u"D_ASSE");
    const std::optional<double> prima = tabella.Numero(riga, campo);
    if (!prima || !StessaDistanza(*prima, distanza)) tabella.Scrivi(riga, campo, distanza);
}

// Where a distance is typed the point leaves its place in the plan, which is computed again.
void SenzaCoordinate(Tabella& tabella, int riga) {
    for (const auto campo : {u"EST", u"NORD"})
        if (tabella.Numero(riga, tabella.Campo(campo)).value_or(0) != 0)
            tabella.Scrivi(riga, tabella.Campo(campo), 0);
}

PuntiSezione DelloStrato(const PuntiSezione& punti, int strato) {
    PuntiSezione suoi;
    for (const RPSez& p : punti)
        if (p.Strato == strato) suoi.push_back(p);
    return suoi;
}
auto Cerca(PuntiSezione& punti, int riga) {
    return std::find_if(punti.begin(), punti.end(),
                        [riga](const RPSez& p) { return p.Origine.Riga == riga; });
}

// The only mark is that of the point from which the others are measured.
void SegnaSolo(PuntiSezione& punti, const RPSez& riferimento) {
    for (RPSez& p : punti) p.Nota = &p == &riferimento ? "*" : "";
}

void SpostaAsse(Tabella& tabella, const RPSez& nuovo, const PuntiSezione& strato) {
    for (const RPSez& p : strato)
        if (!MessoSullAsse(p)) ScriviDistanza(tabella, p.Origine.Riga, p.DAsse - nuovo.DAsse);
    ScriviDistanza(tabella, nuovo.Origine.Riga, 0);
}

// Where a new point comes to lie: at the distance that the one before it asks for.
double DopoPrecedente(const PuntiSezione& strato, int riga) {
    const auto dopo =
        std::find_if(strato.begin(), strato.end(), [riga](const RPSez& p) { return p.Origine.Riga > riga; });
    if (dopo != strato.begin()) return dopo[-1].DAsse + dopo[-1].DParz;
    return strato.empty() ? 0 : dopo->DAsse;
}

// The points on the other side of the changed distance move; without a point on the axis the first one stays.
void DaParziale(Tabella& tabella, const RPSez& scritto, PuntiSezione strato) {
    Cerca(strato, scritto.Origine.Riga)->DParz = scritto.DParz;
    const auto asse = std::ranges::find_if(strato.rbegin(), strato.rend(), &RPSez::SullAsse);
    const RPSez& riferimento = asse == strato.rend() ? strato.front() : *asse;
    const double posto = riferimento.DAsse;
    SegnaSolo(strato, riferimento);
    DistanzeDaParziali(strato, {});
    for (const RPSez& p : strato) {
        const int riga = p.Origine.Riga;
        if (!StessaDistanza(tabella.Numero(riga, tabella.Campo(u"D_ASSE")).value_or(0), p.DAsse + posto))
            SenzaCoordinate(tabella, riga);
        ScriviDistanza(tabella, riga, p.DAsse + posto);
    }
}

// Where the axis is, as another point knows it: one of the same layer, else of any, else the head.
std::optional<RPSez> PuntoAsse(const PuntiSezione& punti, const RPSez& escluso,
                               const ElementoPercorso& testa) {
    std::optional<RPSez> asse;
    for (const RPSez& p : punti) {
        if (!p.SullAsse() || !HaCoordinate(p.InPianta()) || p.Origine.Riga == escluso.Origine.Riga) continue;
        if (!asse || (p.Strato == escluso.Strato && asse->Strato != escluso.Strato)) asse = p;
    }
    if (asse || !HaCoordinate(testa.VC)) return asse;
    asse.emplace();
    asse->Est = testa.VC.Est, asse->Nord = testa.VC.Nord;
    return asse;
}

void DaCoordinate(Tabella& tabella, const RPSez& scritto, const PuntiSezione& punti,
                  const ElementoPercorso& testa) {
    if (!HaCoordinate(scritto.InPianta())) return;
    const int riga = scritto.Origine.Riga;
    const bool posato = HaDistanza(tabella, riga);
    PuntiSezione misurati;
    if (posato && scritto.SullAsse()) {
        const PuntiSezione strato = DelloStrato(punti, scritto.Strato);
        if (std::ranges::count_if(strato, &RPSez::SullAsse) == 1) {
            // The axis itself: what was surveyed in its layer is measured from it anew.
            for (const RPSez& p : strato) misurati.push_back(Leggi(tabella, p.Origine.Riga));
            SegnaSolo(misurati, *Cerca(misurati, riga));
        }
    }
    if (misurati.empty()) {
        std::optional<RPSez> asse = PuntoAsse(punti, scritto, testa);
        if (!asse) {  // the first point of a section without a place
            if (!posato) ScriviDistanza(tabella, riga, 0);
            return;
        }
        asse->Strato = scritto.Strato;
        const bool dopo = asse->Origine.Riga < riga;
        misurati = dopo ? PuntiSezione{*asse, scritto} : PuntiSezione{scritto, *asse};
        SegnaSolo(misurati, misurati[dopo ? 0 : 1]);
    }
    DistanzeDaCoordinate(misurati, {}, testa);
    for (const RPSez& p : misurati)
        if (p.Origine.Riga >= 0) ScriviDistanza(tabella, p.Origine.Riga, p.DAsse);
}

}  // namespace

PuntiSezione PuntiDellaSezione(const Tabella& tabella, int codice) {
    const int sezione = tabella.Campo(u"SEZIONE");
    PuntiSezione punti;
    for (int riga = 0; riga < tabella.Righe(); ++riga)
        if (tabella.Intero(riga, sezione) == codice) punti.push_back(Leggi(tabella, riga));
    return punti;
}

PuntiSezione PuntiMostrati(const Tabella& tabella, int codice, Immissione come, const ElementoPercorso* testa,
                           const ListaStrati& strati) {
    PuntiSezione punti = PuntiDellaSezione(tabella, codice);
    std::erase_if(punti, [&](const RPSez& p) { return !HaDistanza(tabella, p.Origine.Riga); });
    if (come == Immissione::Parziali) {
        CalcolaDistanzeParziali(punti);
    } else {
        CalcolaCoordinateSezione(punti, testa, StratiMisurati(punti, strati));
    }
    if (come != Immissione::Distanze) SegnaAsse(punti);
    return punti;
}

bool PuntoScritto(Tabella& tabella, int riga, int campo, Immissione come, const PuntiSezione& mostrati,
                  const ElementoPercorso& testa, const Tabella* archivio) {
    const QString& nome = tabella.Campi()[campo].Nome;
    if (nome == "D_PARZ" && !tabella.Numero(riga, campo)) {  // the point goes, and the others stay
        const int dAsse = tabella.Campo(u"D_ASSE");
        tabella.Scrivi(riga, dAsse, QString());
        return PuntoScritto(tabella, riga, dAsse, Immissione::Distanze, mostrati, testa, archivio);
    }
    if (nome == "QUOTA" && !tabella.Numero(riga, campo)) tabella.Scrivi(riga, campo, SenzaQuota);
    RPSez scritto = Leggi(tabella, riga);
    // From now on it is the user's, and no computation replaces it unasked. A built design stays one piece.
    static const QStringList Posto = {"QUOTA", "D_ASSE", "D_PARZ", "EST", "NORD"};
    if (Posto.contains(nome) && scritto.Autore() != AutorePunto::Progetto)
        tabella.Scrivi(riga, tabella.Campo(u"ORIGIN"), scritto.Origin = QString());
    if (nome == "D_ASSE")
        if (const auto prima =
                std::ranges::find(mostrati, riga, [](const RPSez& p) { return p.Origine.Riga; });
            prima != mostrati.end() && !StessaDistanza(prima->DAsse, scritto.DAsse)) {
            SenzaCoordinate(tabella, riga);
            if (MessoSullAsse(*prima))
                for (const auto delPosto : {u"PUNTO", u"CCOLLEG"})
                    tabella.Scrivi(riga, tabella.Campo(delPosto), QString());
        }
    PuntiSezione strato = DelloStrato(mostrati, scritto.Strato);

    if (!HaDistanza(tabella, riga)) {
        const auto scritta = [&](QStringView c) {
            return tabella.Numero(riga, tabella.Campo(c)).has_value();
        };
        if (come == Immissione::Distanze && nome == "QUOTA" && !scritta(u"EST") && !scritta(u"NORD"))
            ScriviDistanza(tabella, riga, 0);
        if (come == Immissione::Parziali) {
            ScriviDistanza(tabella, riga, DopoPrecedente(strato, riga));
            strato = DelloStrato(PuntiMostrati(tabella, scritto.Sezione, come, &testa), scritto.Strato);
        }
    }
    const bool est = nome == "EST", inPianta = est || nome == "NORD";
    if (come == Immissione::Distanze && !inPianta) return true;

    if (nome == "NOTA" && scritto.Nota.startsWith('*')) {
        PuntiSezione prima = mostrati;
        const auto suo = Cerca(prima, riga);
        const bool segnato = suo != prima.end() && suo->Nota.startsWith('*');
        if (segnato && !suo->SullAsse()) return true;  // its own note begins so
        tabella.Scrivi(riga, campo, scritto.Nota.sliced(1));
        if (!segnato) SpostaAsse(tabella, scritto, strato);
    } else if (nome == "D_PARZ") {
        DaParziale(tabella, scritto, strato);
    } else if (inPianta) {
        const int campoAltra = tabella.Campo(est ? u"NORD" : u"EST");
        double& altra = est ? scritto.Nord : scritto.Est;
        PuntiSezione prima = mostrati;
        const auto suo = Cerca(prima, riga);
        bool aMeta = !tabella.Numero(riga, campoAltra);
        if (come == Immissione::Distanze && aMeta && scritto.SullAsse() &&
            PuntoAsse(PuntiDellaSezione(tabella, scritto.Sezione), scritto, testa)) {
            // Its elevation has put a new row there, and the axis is another point.
            tabella.Scrivi(riga, tabella.Campo(u"D_ASSE"), QString());
        } else if (suo != prima.end()) {
            if (altra == 0) {  // it was only shown
                altra = est ? suo->Nord : suo->Est;
                tabella.Scrivi(riga, campoAltra, altra);
            }
            // A 0 may be the first of two that take its place away; its distance must outlive them.
            aMeta = (est ? scritto.Est : scritto.Nord) == 0 || !HaCoordinate(suo->InPianta());
        }
        if (!aMeta) DaCoordinate(tabella, scritto, mostrati, testa);
    } else if (nome == "PICCH" && come == Immissione::Punti && archivio) {
        PuntiSezione trovato = {scritto};
        trovato[0].Est = trovato[0].Nord = 0;
        CoordinateDaArchivioPunti(trovato, *archivio);
        if (!HaCoordinate(trovato[0].InPianta())) return scritto.Picchetto.trimmed().isEmpty();
        tabella.Scrivi(riga, tabella.Campo(u"EST"), trovato[0].Est);
        tabella.Scrivi(riga, tabella.Campo(u"NORD"), trovato[0].Nord);
        tabella.Scrivi(riga, tabella.Campo(u"QUOTA"), trovato[0].Quota.value_or(SenzaQuota));
        DaCoordinate(tabella, trovato[0], mostrati, testa);
    }
    return true;
}

void RiordinaPunti(Tabella& tabella, const PuntiSezione& punti) {
    std::vector<int> righe;
    for (const RPSez& p : punti) righe.push_back(p.Origine.Riga);
    std::sort(righe.begin(), righe.end());
    std::vector<int> ordine(tabella.Righe());
    std::iota(ordine.begin(), ordine.end(), 0);
    for (size_t i = 0; i < punti.size(); ++i) ordine[righe[i]] = punti[i].Origine.Riga;
    if (!std::is_sorted(ordine.begin(), ordine.end())) tabella.Riordina(ordine);
}

int StratoNuovoPunto(const Tabella& tabella, int riga, int codice) {
    PuntiSezione punti = PuntiDellaSezione(tabella, codice);
    std::erase_if(punti, [riga](const RPSez& p) { return p.Origine.Riga == riga; });
    if (std::ranges::all_of(punti, &RPSez::SullAsse)) return StratoTerreno;
    const auto sotto = std::ranges::find_if(punti, [riga](const RPSez& p) { return p.Origine.Riga > riga; });
    if (sotto == punti.end() || sotto - punti.begin() < 2)
        return (sotto == punti.begin() ? sotto : sotto - 1)->Strato;
    const double sopra = sotto[-1].DAsse,
                 distanza = tabella.Numero(riga, tabella.Campo(u"D_ASSE")).value_or(sopra);
    const bool finito = sotto[-2].DAsse < sopra && distanza < sopra;
    return (finito && distanza < sotto->DAsse + 0.01 ? sotto : sotto - 1)->Strato;
}

std::vector<int> RigheSenzaPunto(const Tabella& tabella) {
    std::vector<int> righe;
    for (int riga = 0; riga < tabella.Righe(); ++riga) {
        if (HaDistanza(tabella, riga)) continue;
        RPSez p = Leggi(tabella, riga);
        p.Sezione = p.Tratto = p.Strato = 0;
        if (p == RPSez()) righe.push_back(riga);
    }
    return righe;
}
