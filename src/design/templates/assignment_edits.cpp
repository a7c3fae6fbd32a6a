#include "design/templates/assignment_edits.h"

#include "design/templates/design_project.h"
#include "design/templates/height_conditions.h"
#include "platform/messages.h"
#include "platform/text.h"
#include "platform/translate.h"

QString Conteggio(const Catena& catena) {
    if (catena.empty()) return {};
    std::set<int> posti;
    for (const ElementoCatena& e : catena) posti.insert(e.Numero);
    const QString testo = QString::number(posti.size());
    return posti.size() == catena.size() ? testo : testo + QString("(%1)").arg(catena.size());
}

void Aggiungi(Catena& catena, ElementoCatena nuovo) {
    Inserisci(catena, catena.size(), std::move(nuovo));
}

void Inserisci(Catena& catena, size_t indice, ElementoCatena nuovo) {
    nuovo.Numero = indice == 0 ? 1 : catena[indice - 1].Numero + 1;
    if (indice < catena.size()) {
        // Alternatives to the one before must not become some to the new one.
        const int passo = std::max(1, nuovo.Numero + 1 - catena[indice].Numero);
        for (size_t i = indice; i < catena.size(); ++i) catena[i].Numero += passo;
    }
    catena.insert(catena.begin() + qsizetype(indice), std::move(nuovo));
}

static bool DelGenere(const ElementoCatena& e, const GenereElementi& genere) {
    const auto& [categoria, testo] = genere;
    return (categoria.isEmpty() || e.Categoria == categoria) && (testo.isEmpty() || e.Elemento == testo);
}

static GenereElementi GenereDi(const ElementoCatena& e) {
    return {e.Categoria, e.Elemento};
}

std::map<GenereElementi, int> GeneriPresenti(const std::vector<const Catena*>& catene,
                                             const std::vector<const Catena*>& offerti) {
    std::map<GenereElementi, int> generi;
    std::map<QString, std::set<QString>> testi;  // by category
    for (const auto* insieme : {&catene, &offerti})
        for (const Catena* catena : *insieme)
            for (const ElementoCatena& e : *catena) {
                generi[GenereDi(e)] = 0;
                testi[e.Categoria].insert(e.Elemento);
            }
    for (const auto& [categoria, suoi] : testi)
        if (suoi.size() > 1) generi[{categoria, {}}] = 0;
    for (auto& genere : generi)
        genere.second = int(std::ranges::count_if(catene, [&](const Catena* catena) {
            return std::ranges::any_of(*catena,
                                       [&](const ElementoCatena& e) { return DelGenere(e, genere.first); });
        }));
    return generi;
}

void Togli(Catena& catena, const GenereElementi& genere) {
    std::erase_if(catena, [&](const ElementoCatena& e) { return DelGenere(e, genere); });
}

static int SezioniConElemento(const Progetto& progetto, const ArchivioElementi& archivio,
                              const QString& categoria, const QString& nome) {
    const auto usa = [&](const Catena& catena) {
        return std::ranges::any_of(catena, [&](const ElementoCatena& e) {
            return e.Categoria == categoria &&
                   archivio.Nome(categoria, e.Elemento).compare(nome, Qt::CaseInsensitive) == 0;
        });
    };
    return int(std::ranges::count_if(progetto, [&](const auto& sezione) {
        const Assegnazione& a = sezione.second;
        return categoria == CategoriaPiattaforma ? a.Piattaforma.compare(nome, Qt::CaseInsensitive) == 0
                                                 : usa(a.Sinistra) || usa(a.Destra);
    }));
}

QString EffettiEliminazione(const Progetto& progetto, const ArchivioElementi& archivio,
                            const QString& categoria, const QString& nome) {
    QString effetti;
    if (const int sezioni = SezioniConElemento(progetto, archivio, categoria, nome))
        effetti +=
            "\n\n" + Componi(Traduci("Sezioni di questo lavoro che lo usano: %d. Restano come sono finché "
                                     "non se ne sceglie un altro."),
                             {sezioni});
    if (SempreAncheComune())
        effetti += "\n\n" + Traduci("Si cancella anche dall'archivio globale, per tutti i lavori.");
    return effetti;
}

void AvvisaSeResta(const ArchivioElementi& archivio, const QString& categoria, const QString& nome,
                   Interlocutore& voce) {
    if (archivio.Elemento(categoria, nome))
        voce.Messaggio(Traduci("L'elemento resta nell'elenco, perché è anche nell'archivio globale del "
                               "programma"),
                       IconaAvviso);
}

// The heads of the sections with the slope and the widening that their curves give them.
std::vector<ElementoPercorso> SezioniAssegnate::InCurva() const {
    Percorso percorso = Strada;
    ListaSezioni teste;
    for (const RSez& s : Sezioni) teste.push_back({s.Testa, {}});
    CalcolaCurveProgetto(percorso, teste, Regole, Assegnate, Archivio, Strati);
    std::vector<ElementoPercorso> testate;
    for (const RSez& s : teste) testate.push_back(s.Testa);
    return testate;
}

SezioniAssegnate::Aggiunte SezioniAssegnate::AggiungiAgliEstremi(const std::vector<int>& righe,
                                                                 const ElementoCatena& nuovo, bool aSinistra,
                                                                 bool aDestra, bool conCondizioni) {
    const bool condizionato = conCondizioni && nuovo.Dislivello.Quale != 0;
    CercaElementi elementi(Archivio, Strati);
    const std::vector<ElementoPercorso> teste = InCurva();
    Aggiunte aggiunte;
    for (const int riga : righe) {
        Assegnazione& a = Di(riga);
        std::array<std::optional<double>, 2> dislivelli;
        if (condizionato && Quote[riga])
            dislivelli =
                Dislivelli(elementi.Pezzi(a), *Quote[riga], teste[riga], Sezioni[riga].Punti, Strati);
        if (condizionato && !dislivelli[0]) aggiunte.Ignote.insert(Sezioni[riga].Testa.CodSez);
        for (const int lato : {0, 1}) {
            if (!(lato == 0 ? aSinistra : aDestra)) continue;
            Catena &catena = Lato(a, lato == 0), &offerti = Offerti(a, lato == 0);
            Togli(offerti, GenereDi(nuovo));
            if (!condizionato || (dislivelli[lato] && nuovo.Dislivello.Vale(*dislivelli[lato]))) {
                Aggiungi(catena, nuovo);
                aggiunte.Righe[lato].insert(riga);
            } else if (std::ranges::find(catena, GenereDi(nuovo), GenereDi) == catena.end()) {
                offerti.push_back(nuovo);
            }
        }
    }
    return aggiunte;
}

std::set<int> SezioniAssegnate::Cambia(const std::vector<int>& righe, bool sinistra, size_t posto,
                                       const std::optional<ElementoCatena>& nuovo) {
    const ElementoCatena prima = Lato(Di(righe.front()), sinistra)[posto];
    CercaElementi elementi(Archivio, Strati);
    const std::vector<ElementoPercorso> teste = InCurva();
    const auto vale = [&](int riga) {
        if (prima.Dislivello.Quale == 0 || !Quote[riga]) return true;
        const auto dislivello = Dislivelli(elementi.Pezzi(Di(riga)), *Quote[riga], teste[riga],
                                           Sezioni[riga].Punti, Strati)[!sinistra];
        return !dislivello || prima.Dislivello.Vale(*dislivello);
    };
    std::set<int> cambiate;
    for (const int riga : righe) {
        Catena &catena = Lato(Di(riga), sinistra), &offerti = Offerti(Di(riga), sinistra);
        if (posto >= catena.size() || catena[posto] != prima) continue;
        cambiate.insert(riga);
        Togli(offerti, GenereDi(nuovo.value_or(prima)));
        if (!nuovo) {
            if (!vale(riga)) offerti.push_back(prima);
            catena.erase(catena.begin() + qsizetype(posto));
            continue;
        }
        catena[posto] = *nuovo;
        // Who replaces it by hand means it: a condition of the old element that doesn't hold here goes.
        if (nuovo->Dislivello == prima.Dislivello && !vale(riga)) catena[posto].Dislivello = {};
    }
    return cambiate;
}

std::array<std::set<int>, 2> SezioniAssegnate::Sospese(const std::array<std::set<int>, 2>& righe,
                                                       const OpzioniSezioni& opzioni) const {
    CercaElementi elementi(Archivio, Strati);
    const std::vector<ElementoPercorso> teste = InCurva();
    std::array<std::set<int>, 2> sospese;
    for (const int lato : {0, 1})
        for (const int riga : righe[lato]) {
            if (!Quote[riga]) continue;
            const PezziSezione pezzi = elementi.Pezzi(Di(riga));
            RSez sezione{teste[riga], Sezioni[riga].Punti};
            SostituisciProgetto(sezione, pezzi, *Quote[riga], Strati);
            if (ScarpateSospese(pezzi, sezione.Punti, Strati, opzioni)[lato])
                sospese[lato].insert(sezione.Testa.CodSez);
        }
    return sospese;
}
