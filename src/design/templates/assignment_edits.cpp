#include "design/templates/assignment_edits.h"

#include <set>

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
