#include "cad/edit/selected_entities.h"

#include <QtCore/QStringList>

#include "cad/entities/kinds.h"
#include "cad/entities/operation.h"

namespace {

// f(index) for each selected entity.
template <class F>
void PerSelezionate(const Disegno& disegno, const Disegno::Avanza& avanza, const F& f) {
    const std::vector<int> attive = SelezionateAttive(disegno);
    for (size_t i = 0; i < attive.size(); ++i) {
        if (i % 4096 == 0 && avanza) avanza(qint64(i), qint64(attive.size()));
        f(attive[i]);
    }
}

void Trasforma(Disegno& disegno, int codice, const Trasformazione& t, const Disegno::Avanza& avanza) {
    Operazione op(disegno, codice);
    PerSelezionate(disegno, avanza, [&](int indice) {
        op.Modifica(indice, [&](InfoEntita& e) { CercaTipo(e.Tipo)->Trasforma(e, t); });
    });
    op.Conferma();
}

}  // namespace

std::vector<int> SelezionateAttive(const Disegno& disegno) {
    std::vector<int> attive;
    const std::vector<InfoEntita>& entita = disegno.ListaEntita();
    for (size_t i = 0; i < entita.size(); ++i)
        if (entita[i].Selezione && !disegno.Congelata(entita[i])) attive.push_back(int(i));
    return attive;
}

QString ElencoTipi(const std::set<char>& tipi) {
    QStringList nomi;
    for (char tipo : tipi) nomi += Traduci(CercaTipo(tipo)->Nome);
    return nomi.isEmpty() ? QString() : " (" + nomi.join(", ") + ')';
}

int CancellaEntitaSelezionate(Disegno& disegno, const Disegno::Avanza& avanza) {
    const std::vector<int> attive = SelezionateAttive(disegno);
    Operazione op(disegno, Comandi::Cancella);
    op.Elimina(attive, avanza);
    op.Conferma();
    return int(attive.size());
}

void SpostaEntita(Disegno& disegno, const Punto3& di, const Disegno::Avanza& avanza) {
    Trasforma(disegno, Comandi::Sposta, Trasformazione::Sposta(di), avanza);
}

void RuotaEntita(Disegno& disegno, Punto centro, double angolo, const Disegno::Avanza& avanza) {
    Trasforma(disegno, Comandi::Ruota, Trasformazione::Ruota(centro, angolo), avanza);
}

void DuplicaEntita(Disegno& disegno, const Punto3& di, const Disegno::Avanza& avanza) {
    const Trasformazione spostamento = Trasformazione::Sposta(di);
    Operazione op(disegno, Comandi::Duplica);
    PerSelezionate(disegno, avanza, [&](int indice) {
        InfoEntita copia = disegno.ListaEntita()[size_t(indice)].ComeNuova();
        if (copia.Tipo == 'T' && copia.SottoTipo != SottoTipoTesto::Riga) {
            copia.SottoTipo = SottoTipoTesto::Riga, copia.FlagAttributo = 0;
            PartiEntita& parti = copia.ModificaParti();
            parti.Etichetta.clear(), parti.Richiesta.clear();
        }
        CercaTipo(copia.Tipo)->Trasforma(copia, spostamento);
        op.Aggiungi(std::move(copia));
    });
    op.Conferma();
}

EsitoModifica ArrotondaPolilinee(Disegno& disegno) {
    EsitoModifica esito;
    const int selezionate = disegno.NumeroSelezionati();
    Operazione op(disegno, Comandi::Arrotonda);
    for (int indice : SelezionateAttive(disegno)) {
        if (const char tipo = disegno.ListaEntita()[size_t(indice)].Tipo; tipo != 'O') {
            esito.TipiIgnorati.insert(tipo);
            continue;
        }
        op.Modifica(indice, [](InfoEntita& e) { e.Arrotondata = true; });
        disegno.Seleziona(indice, false);
        ++esito.Fatte;
    }
    op.Conferma();
    esito.Ignorate = selezionate - esito.Fatte;
    return esito;
}
