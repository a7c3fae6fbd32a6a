#include "design/profile/vertex_tools.h"

#include <algorithm>
#include <set>

#include "cad/editor/editor.h"
#include "cad/geometry/angles.h"
#include "cad/geometry/intersections.h"
#include "design/route/axis.h"
#include "design/route/road.h"
#include "design/route/route_edits.h"
#include "jobs/tables/table_file.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

constexpr double StessaProgressiva = 0.001;
constexpr double VerticeLontano = 10'000;  // of straights that are nearly parallel
constexpr double StessoPunto = 0.01;
constexpr double StessoAngolo = 0.1;  // of two straights with rounded ends that hardly bend

ElementoPercorso NuovoVertice(int tratto, Punto dove, double progressiva) {
    ElementoPercorso v;
    v.Tratto = tratto, v.Tipo = Elemento::Vertice, v.Sottotipo = v.Gener = "X";
    v.Progres = progressiva, v.VC = Punto3(dove, SenzaQuota);
    return v;
}

// Where the prolongations of two straights meet; where they touch, their common end.
std::optional<Punto> Incontro(const Segmento& a, const Segmento& b) {
    const std::optional<Punto> p = IntersezioneRette(a, b);
    if (!p) return {};
    const Punto vertice = Distanza2D(a.P2, b.P1) < StessoPosto ? b.P1 : *p;
    return Distanza2D(vertice, a.P2) < VerticeLontano ? std::optional(vertice) : std::nullopt;
}

std::vector<ElementoPercorso> VerticiMancanti(const Percorso& percorso, int tratto) {
    std::vector<ElementoPercorso> nuovi;
    const Asse asse(percorso, tratto);
    if (asse.Vuoto()) return nuovi;
    const auto capo = [&](double progressiva, Punto dove) {
        const bool presente = std::any_of(percorso.begin(), percorso.end(), [=](const ElementoPercorso& e) {
            return e.Tratto == tratto && e.Tipo == Elemento::Vertice &&
                   std::abs(e.Progres - progressiva) < StessaProgressiva;
        });
        if (!presente) nuovi.push_back(NuovoVertice(tratto, dove, progressiva));
    };
    const Asse::Pezzo &primo = asse.Pezzi().front(), &ultimo = asse.Pezzi().back();
    capo(primo.Progressiva, primo.Piano.Inizio());
    const ElementoPercorso* prima = nullptr;  // the straight before, unless a hairpin follows it
    std::vector<Punto> vertici;               // since then
    // One of the grade line may stand anywhere on the axis.
    const auto delAngolo = [&asse](Punto vertice, Punto angolo) {
        return Distanza2D(vertice, angolo) < StessoPunto || !asse.ProiettaVicina(vertice, StessoPunto);
    };
    for (const ElementoPercorso& e : percorso) {
        if (e.Tratto != tratto || e.Altimetrico()) continue;
        if (e.Tipo == Elemento::Vertice) vertici.push_back(e.VC);
        if (e.Tipo == Elemento::Curva && e.Sottotipo == "E") prima = nullptr;
        if (e.Tipo != Elemento::Rettifilo) continue;
        const auto angolo = prima ? Incontro({prima->VI, prima->VF}, {e.VI, e.VF}) : std::nullopt;
        if (angolo && std::none_of(vertici.begin(), vertici.end(),
                                   [&](Punto vertice) { return delAngolo(vertice, *angolo); }))
            nuovi.push_back(NuovoVertice(tratto, *angolo, e.Progres));
        prima = &e;
        vertici.clear();
    }
    capo(ultimo.Fine(), ultimo.Piano.Fine());
    return nuovi;
}

}  // namespace

int EstrapolaVertici(Percorso& percorso, const ListaTronchi& tronchi, Vertici quali, int tronco) {
    const auto suo = [=](const ElementoPercorso& e) { return tronco == TuttiITronchi || e.Tratto == tronco; };
    Percorso vecchi;
    if (quali == Vertici::TuttiDaCapo) {
        const auto via = [=](const ElementoPercorso& e) {
            return e.Tipo == Elemento::Vertice && e.Liv != 1 && suo(e);
        };
        std::copy_if(percorso.begin(), percorso.end(), std::back_inserter(vecchi), via);
        std::erase_if(percorso, via);
    }
    std::vector<ElementoPercorso> nuovi;
    std::set<int> tratti;
    for (const ElementoPercorso& e : percorso)
        if (suo(e)) tratti.insert(e.Tratto);
    for (const int tratto : tratti)
        for (ElementoPercorso& v : VerticiMancanti(percorso, tratto)) nuovi.push_back(std::move(v));
    auto aggiunti = int(nuovi.size());
    for (size_t i = 0; i < nuovi.size(); ++i) {
        nuovi[i].VC.Punto = 'V' + QString::number(i + 1);
        // What was known of a corner that is still there stays.
        const auto vecchio = std::find_if(vecchi.begin(), vecchi.end(), [&](const ElementoPercorso& v) {
            return v.Tratto == nuovi[i].Tratto && Distanza2D(v.VC, nuovi[i].VC) < StessoAngolo;
        });
        if (vecchio != vecchi.end()) nuovi[i] = *vecchio, --aggiunti;
    }
    InserisciPunti(percorso, tronchi, std::move(nuovi));
    return aggiunti;
}

// Two elevations at one place.
static bool Muro(const ElementoPercorso& a, const ElementoPercorso& b) {
    constexpr double StessaQuota = 0.01;
    return a.VC.Quota && b.VC.Quota && std::abs(*a.VC.Quota - *b.VC.Quota) > StessaQuota;
}

// The road comes to the foot of a wall or to its top: to the one that lies nearer to the ground before it.
// With none before, it leaves from the one nearer to the ground behind.
static void OrdinaMuri(Percorso& percorso) {
    std::optional<double> prima;
    for (auto qui = percorso.begin(), oltre = qui; qui != percorso.end(); qui = oltre) {
        if (qui == percorso.begin() || qui[-1].Tratto != qui->Tratto) prima.reset();
        std::vector<std::optional<double>*> quote;
        std::optional<double> ultima = prima;
        for (; oltre != percorso.end() && oltre->Tratto == qui->Tratto &&
               oltre->Progres - qui->Progres < StessoPosto;
             ++oltre) {
            if (oltre->Tipo != Elemento::Punto && oltre->Tipo != Elemento::Sezione) continue;
            if (!oltre->VC.Quota) continue;
            ultima = oltre->VC.Quota;
            if (oltre->Tipo == Elemento::Punto && !DaConservare(*oltre)) quote.push_back(&oltre->VC.Quota);
        }
        if (quote.size() > 1) {
            const auto dopo = std::find_if(oltre, percorso.end(), [&](const ElementoPercorso& e) {
                return e.Tratto != qui->Tratto ||
                       ((e.Tipo == Elemento::Punto || e.Tipo == Elemento::Sezione) && e.VC.Quota);
            });
            const bool noto = dopo != percorso.end() && dopo->Tratto == qui->Tratto;
            if (const std::optional<double> accanto = prima ? prima : noto ? dopo->VC.Quota : std::nullopt) {
                const auto distanza = [&](const auto* q) { return std::abs(**q - *accanto); };
                std::swap(prima ? *quote.front() : *quote.back(),
                          **std::ranges::min_element(quote, {}, distanza));
            }
        }
        prima = quote.empty() ? ultima : *quote.back();
    }
}

void EliminaPuntiDoppi(Percorso& percorso) {
    std::vector<bool> doppio(percorso.size());
    for (size_t i = 0; i < percorso.size(); ++i) {
        const ElementoPercorso& p = percorso[i];
        if (p.Tipo != Elemento::Punto || doppio[i]) continue;
        for (size_t j = i + 1; j < percorso.size() && percorso[j].Tratto == p.Tratto &&
                               std::abs(percorso[j].Progres - p.Progres) < StessoPunto;
             ++j) {
            const ElementoPercorso& altro = percorso[j];
            if (altro.Tipo != Elemento::Punto || Distanza2D(altro.VC, p.VC) >= StessoPunto) continue;
            if (Muro(p, altro)) continue;
            if (!DaConservare(altro)) {
                doppio[j] = true;
            } else if (!DaConservare(p)) {
                doppio[i] = true;
            }
        }
    }
    size_t i = 0;
    std::erase_if(percorso, [&](const ElementoPercorso&) { return doppio[i++]; });
    OrdinaMuri(percorso);
}

bool HaPercorso(const Lavoro& lavoro, Interlocutore& voce) {
    const std::optional<Tabella> percorso = ApriTabella(lavoro.File(ArchivioPercorso), voce);
    if (!percorso || percorso->Righe() > 0) return percorso.has_value();
    voce.Messaggio(Traduci("Attenzione! Nel profilo non ci sono dati"), IconaAvviso);
    return false;
}

// Changes the route of the job; modifica tells the user what it did, and gives nothing to leave all as it
// was.
static void ModificaPercorso(Editor& editor, const Lavoro& lavoro,
                             const std::function<std::optional<QString>(Percorso&)>& modifica) {
    StradaInModifica strada;
    if (!HaPercorso(lavoro, editor.voce) || !strada.Apri(lavoro, "vertici", editor.voce)) return;
    const std::optional<QString> fatto = modifica(strada.Ora.Percorso);
    if (fatto && strada.Salva(editor.voce)) editor.voce.Messaggio(*fatto, IconaInformazione);
}

void EstrapolaVerticiLavoro(Editor& editor, const Lavoro& lavoro, QWidget*) {
    ModificaPercorso(editor, lavoro, [&](Percorso& percorso) -> std::optional<QString> {
        const Risposta risposta = editor.voce.Messaggio(
            Traduci("Aggiungere solo i vertici mancanti nel profilo?\n"
                    "SI = Aggiungi solo i nuovi vertici\n"
                    "NO = Elimina i vertici, tranne quelli di livelletta, e ricostruisci "
                    "tutto\n"
                    "ANNULLA = Sospende l'operazione"),
            SiNoAnnulla | IconaDomanda);
        if (risposta != RispostaSi && risposta != RispostaNo) return {};
        const int nuovi =
            EstrapolaVertici(percorso, CaricaTronchi(lavoro),
                             risposta == RispostaSi ? Vertici::SoloMancanti : Vertici::TuttiDaCapo);
        return Componi(Traduci("Vertici aggiunti: %d"), {nuovi});
    });
}

void FondiCurveLavoro(Editor& editor, const Lavoro& lavoro, QWidget*) {
    ModificaPercorso(editor, lavoro, [](Percorso& percorso) -> std::optional<QString> {
        return Componi(Traduci("Curve fuse con quella che le precede: %d"),
                       {FondiCurveConsecutive(percorso)});
    });
}
