#include "design/templates/typical_sections.h"

#include "design/sections/section_points.h"
#include "design/templates/design_mark.h"
#include "design/templates/design_project.h"
#include "design/templates/height_conditions.h"
#include "jobs/design_rules.h"
#include "jobs/job.h"
#include "platform/text.h"
#include "platform/translate.h"

QString DescriviCondizione(const RCond& c) {
    QString testo = QString('(') + (c.Sinistra ? '<' : ' ') + (c.Destra ? '>' : ' ') + ") ";
    const auto limiti = [&testo](const LimitiCondizione& l, const QString& nome) {
        if (l.Minimo && l.Massimo)
            testo += TestoReale(*l.Minimo) + '<' + nome + '<' + TestoReale(*l.Massimo) + ' ';
        else if (l.Massimo)
            testo += nome + '<' + TestoReale(*l.Massimo) + ' ';
        else if (l.Minimo)
            testo += nome + '>' + TestoReale(*l.Minimo) + ' ';
    };
    limiti(c.Dislivello, "DQ");
    limiti(c.Estensione, "Dim");
    limiti(c.Progressiva, "DProg");
    limiti(c.Posizione, "Sez");
    return testo;
}

// The conditions are numbered from 0; each has a value with its sides and limits and one with its parts.
SezioniTipo LeggiSezioniTipo(const FileIni& dati) {
    SezioniTipo tipi{dati.Testo("PROG", "Piattaforma"), {}};
    for (int n = 0;; ++n) {
        const QString testo = dati.Testo("PROGCOND", 'C' + QString::number(n));
        if (testo.isEmpty()) break;
        const QStringList campi = testo.split(Separatore),
                          parti = dati.Testo("PROGCOND", "CX" + QString::number(n)).split(Separatore);
        RCond& c = tipi.Condizioni.emplace_back();
        c.Sinistra = ValoreIntero(campi[0]) == 1, c.Destra = ValoreIntero(campi.value(1)) == 1;
        int campo = 2;
        for (LimitiCondizione* l : {&c.Dislivello, &c.Estensione, &c.Progressiva, &c.Posizione})
            for (std::optional<double>* limite : {&l->Minimo, &l->Massimo})
                *limite = NumeroDiCampo(campi.value(campo++));
        c.CiglioIniz = parti[0], c.CiglioFine = parti.value(1);
        c.ParteVariabile =
            TipoVariabile(std::clamp(ValoreIntero(parti.value(2)), 0, int(TipoVariabile::Pendenza)));
        c.Pendenza = NumeroDiCampo(parti.value(3)), c.Opera = parti.value(4);
    }
    return tipi;
}

bool ScriviSezioniTipo(FileIni dati, const SezioniTipo& tipi) {
    std::vector<FileIni::Voce> voci = {{"PROG", "Piattaforma", tipi.Piattaforma}};
    for (size_t n = 0; n < tipi.Condizioni.size(); ++n) {
        const RCond& c = tipi.Condizioni[n];
        QStringList campi = {QString::number(c.Sinistra), QString::number(c.Destra)};
        for (const LimitiCondizione* l : {&c.Dislivello, &c.Estensione, &c.Progressiva, &c.Posizione})
            campi << TestoReale(l->Minimo) << TestoReale(l->Massimo);
        const QStringList parti = {c.CiglioIniz, c.CiglioFine, QString::number(int(c.ParteVariabile)),
                                   TestoReale(c.Pendenza), c.Opera};
        voci.push_back({"PROGCOND", 'C' + QString::number(n), campi.join(Separatore)});
        voci.push_back({"PROGCOND", "CX" + QString::number(n), parti.join(Separatore)});
    }
    return dati.Scrivi(voci, {"PROGCOND"});
}

namespace {

// How far from an edge a slope first meets the terrain.
std::optional<double> Incontro(const std::vector<Punto>& terreno, Punto ciglio, int lato, double pendenza) {
    const auto sopra = [&](Punto p) { return p.Nord - ciglio.Nord - (p.Est - ciglio.Est) * lato * pendenza; };
    std::optional<double> incontro;
    for (size_t i = 1; i < terreno.size(); ++i) {
        const double prima = sopra(terreno[i - 1]), dopo = sopra(terreno[i]);
        if (prima * dopo > 0 || prima == dopo) continue;
        const double dove = std::lerp(terreno[i - 1].Est, terreno[i].Est, prima / (prima - dopo)),
                     distanza = (dove - ciglio.Est) * lato;
        if (distanza > Tolleranza && (!incontro || distanza < *incontro)) incontro = distanza;
    }
    return incontro;
}

}  // namespace

CondizioniScelte CercaCondizioni(const std::vector<RCond>& condizioni, const RSez& sezione, int posizione,
                                 const RRegione& piattaforma) {
    PuntiSezione punti = sezione.Punti;
    OrdinaPerDistanza(punti);
    const std::vector<Punto> terreno = LineaStrato(punti, StratoTerreno);
    const auto dislivelli = Dislivelli(piattaforma, punti);
    const auto cerca = [&](int lato) -> const RCond* {
        const Punto ciglio = lato < 0 ? piattaforma.Inizio : piattaforma.Fine;
        const std::optional<double> dislivello = dislivelli[lato > 0];
        for (const RCond& c : condizioni) {
            if (!(lato < 0 ? c.Sinistra : c.Destra)) continue;
            if (!c.Progressiva.Vale(sezione.Testa.ProgTot) || !c.Posizione.Vale(posizione)) continue;
            if (dislivello ? !c.Dislivello.Vale(*dislivello) : c.Dislivello.Dati()) continue;
            if (c.ParteVariabile == TipoVariabile::Pendenza) {
                const auto incontro = Incontro(terreno, ciglio, lato, c.Pendenza.value_or(0));
                if (incontro && !c.Estensione.Vale(std::abs(*incontro - 1))) continue;
            }
            return &c;
        }
        return nullptr;
    };
    return {cerca(-1), cerca(1)};
}

PezziSezione CostruttoreTipo::Piattaforma(bool sinistra, bool destra) {
    PezziSezione pezzi = Elementi.Pezzi({.Piattaforma = Tipi.Piattaforma});
    if (pezzi.Piattaforma)
        std::erase_if(pezzi.Piattaforma->Punti,
                      [&](const RPSez& p) { return !p.SullAsse() && !(p.DAsse < 0 ? sinistra : destra); });
    return pezzi;
}

PezzoSezione CostruttoreTipo::ParteVariabile(const RCond& c) {
    PezzoSezione pezzo;
    const auto versoTerreno = [&pezzo](double distanza, double quota) {
        RPSez& p = pezzo.Punti.emplace_back();
        p.Strato = StratoProgetto, p.Origin = DelProgetto, p.CColleg = "***", p.Proiezione = StratoTerreno;
        p.DAsse = distanza, p.Quota = quota;
    };
    if (c.ParteVariabile == TipoVariabile::Scarpa) {
        const LimitiCondizione& l = c.Dislivello;
        const double salto =
            l.Minimo && l.Massimo ? (*l.Minimo + *l.Massimo) / 2 : l.Minimo.value_or(l.Massimo.value_or(-1));
        versoTerreno(0, salto == 0 ? -1 : salto);
    } else if (c.ParteVariabile == TipoVariabile::Pendenza && c.Pendenza) {
        versoTerreno(1, *c.Pendenza);
    } else if (c.ParteVariabile == TipoVariabile::Opera) {
        if (Archivio.Muro(c.Opera, CategoriaOpera))
            pezzo = Elementi.Pezzi({.Destra = {{0, CategoriaOpera, c.Opera, {}, {}}}}).Destra[0];
    }
    return pezzo;
}

std::vector<PezzoSezione> CostruttoreTipo::Lato(const RCond& c) {
    Assegnazione estremi;
    for (const auto& [categoria, nome] :
         {std::pair(CategoriaInizioCiglio, c.CiglioIniz), std::pair(CategoriaFineCiglio, c.CiglioFine)})
        estremi.Destra.push_back({0, categoria, nome, {}, {}});
    std::vector<PezzoSezione> lato = Elementi.Pezzi(estremi).Destra;
    lato.insert(lato.begin() + 1, ParteVariabile(c));
    return lato;
}

PuntiSezione CostruttoreTipo::Modello(const RCond& c) {
    PezziSezione pezzi = Piattaforma(c.Sinistra, c.Destra);
    if (c.Sinistra) pezzi.Sinistra = Lato(c);
    if (c.Destra) pezzi.Destra = Lato(c);
    return CostruisciSezioneProgetto(pezzi, 0, Strati, nullptr).Punti;
}

void CostruttoreTipo::SommaPiattaforma(RSez& sezione, double quotaAsse, const RCond& c) {
    const ElementoPercorso testa = std::exchange(sezione.Testa, {});  // as on a straight
    SostituisciProgetto(sezione, Piattaforma(c.Sinistra, c.Destra), quotaAsse, Strati);
    sezione.Testa = testa;
}

void CostruttoreTipo::SommaProgetto(RSez& sezione, double quotaAsse, int posizione, SezioniAvvisi& avvisi) {
    PezziSezione pezzi = Piattaforma(true, true);
    const SezioneProgetto sola = CostruisciSezioneProgetto(pezzi, quotaAsse, Strati, &sezione.Testa);
    const CondizioniScelte scelte =
        CercaCondizioni(Tipi.Condizioni, sezione, posizione, sola.Regioni.front());
    const auto lato = [&](std::vector<PezzoSezione>& suo, const RCond* condizione, const char* avviso) {
        if (condizione)
            suo = Lato(*condizione);
        else
            avvisi[Traduci(avviso)].insert(sezione.Testa.CodSez);
    };
    lato(pezzi.Sinistra, scelte.Sinistra, TESTO("Calcolo non effettuato sulla parte negativa. Sezioni:"));
    lato(pezzi.Destra, scelte.Destra, TESTO("Calcolo non effettuato sulla parte positiva. Sezioni:"));
    SostituisciProgetto(sezione, pezzi, quotaAsse, Strati);
}

quint32 CostruttoreTipo::Segno(RSez sezione, double quotaAsse, int posizione) {
    SezioniAvvisi avvisi;
    SommaProgetto(sezione, quotaAsse, posizione, avvisi);
    return SegnoPunti(sezione.Punti);
}

PuntiSezione PuntiPiattaforma(const SezioniTipo& tipi, const ArchivioElementi& archivio,
                              const ListaStrati& strati) {
    const auto elemento = archivio.Elemento(CategoriaPiattaforma, tipi.Piattaforma);
    return elemento ? PuntiElemento(*elemento, strati) : PuntiSezione();
}

std::set<int> TipicheVecchie(const Lavoro& lavoro, const Percorso& percorso, const Tabella& punti,
                             Interlocutore& voce) {
    std::set<int> vecchie;
    const SegniProgetto segni = LeggiSegniTipici(lavoro);
    if (segni.empty()) return vecchie;
    const ArchivioElementi archivio(lavoro);
    const ListaStrati strati = CaricaStrati(lavoro);
    const SezioniTipo tipi = LeggiSezioniTipo(lavoro.Dati());
    Percorso strada = percorso;
    CalcolaPendenzeAllargamenti(strada, LeggiSpecifiche(lavoro, voce),
                                [piattaforma = PuntiPiattaforma(tipi, archivio, strati)](
                                    const ElementoPercorso&) { return piattaforma; });
    const ListaSezioni sezioni = CaricaSezioni(strada, punti);
    QuoteProgetto quote(strada);
    CostruttoreTipo costruttore(tipi, archivio, strati);
    for (size_t i = 0; i < sezioni.size(); ++i) {
        const auto suo = segni.find(sezioni[i].Testa.CodSez);
        if (suo == segni.end() || !Costruita(sezioni[i])) continue;
        const std::optional<double> quota = quote.In(sezioni[i]);
        if (quota && costruttore.Segno(sezioni[i], *quota, int(i)) != suo->second) vecchie.insert(suo->first);
    }
    return vecchie;
}
