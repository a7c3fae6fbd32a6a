#include "design/profile/profile_listings.h"

#include <map>

#include "design/route/axis_elevations.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

struct Colonna {
    const char* Titolo;
    double Larghezza;
    enum { Parola, Nome, Intero, Misura } Valori;  // a name stands clear of the numbers before it
};

Listato Inizia(std::initializer_list<Colonna> colonne, const QString& titolo, int decimali) {
    Listato elenco;
    for (const Colonna& c : colonne)
        elenco.Colonna(Traduci(c.Titolo), c.Larghezza,
                       c.Valori == Colonna::Parola ? Listato::Formato(Allineamento::Sinistra)
                       : c.Valori == Colonna::Nome ? Listato::Formato(Allineamento::Centro)
                                                   : Decimali(c.Valori == Colonna::Intero ? 0 : decimali));
    elenco.Titolo(titolo);
    elenco.Spazio();
    return elenco;
}

QString NomeTipo(const ElementoPercorso& e) {
    switch (e.Tipo) {
        case Elemento::Parabola:
            return e.Altimetrico() ? Traduci("Parabola altim.") : Traduci("Parabola");
        case Elemento::Rettifilo:
            return Traduci("Rettifilo");
        case Elemento::Clotoide:
            return Traduci("Clotoide");
        case Elemento::Curva:
            return e.Altimetrico() ? Traduci("Curva altim.") : Traduci("Curva");
        case Elemento::Sezione:
            return Traduci("Sezione");
        case Elemento::Vertice:
            return Traduci("Vertice");
        case Elemento::Punto:
            return Traduci("Punto");
        default:
            return {};
    }
}

// Each record on the road with its number among those of its stretch that follow each other. A vertical curve
// between equal grades isn't built.
template <class F>
void PerOgniRecord(const Percorso& tutti, F f) {
    Percorso percorso = SenzaChiAspetta(tutti);
    std::erase_if(percorso, [](const ElementoPercorso& e) {
        return e.Altimetrico() && e.Tipo == Elemento::Curva &&
               RaccordoVerticale::TangenteCircolare(e.Raggio, e.DirPrec, e.DirSucc) < StessoPosto;
    });
    int numero = 0;
    for (size_t i = 0; i < percorso.size(); ++i) {
        numero = i > 0 && percorso[i].Tratto == percorso[i - 1].Tratto ? numero + 1 : 1;
        f(percorso[i], numero);
    }
}

Listato::Valore Raggio(const ElementoPercorso& e) {
    return e.Tipo == Elemento::Curva ? Listato::Valore(e.Raggio) : Listato::Valore();
}

}  // namespace

Listato ListatoProfilo(const Percorso& percorso, const QString& lavoro, int decimali) {
    Listato elenco =
        Inizia({{TESTO("TRONCO"), 8, Colonna::Intero},
                {TESTO("NUM"), 5, Colonna::Intero},
                {TESTO("TIPO"), 15, Colonna::Parola},
                {TESTO("DISTANZA;PROGRESSIVA"), 13, Colonna::Misura},
                {TESTO("QUOTA;ATTUALE"), 9, Colonna::Misura},
                {TESTO("QUOTA;PROGETTO"), 9, Colonna::Misura},
                {TESTO("DISLIVELLO"), 12, Colonna::Misura},
                {TESTO("SEZIONE"), 10, Colonna::Nome},
                {TESTO("LUNGHEZZA"), 11, Colonna::Misura},
                {TESTO("RAGGIO"), 8, Colonna::Misura}},
               Componi(Traduci("Stampa archivio complessivo del lavoro %s"), {lavoro}), decimali);
    // As they are printed, so that the columns add up.
    const auto stampata = [decimali](std::optional<double> quota) {
        return LeggiReale(TestoReale(quota, decimali));
    };
    std::map<int, QuoteAsse> tratti;
    PerOgniRecord(percorso, [&](const ElementoPercorso& e, int numero) {
        std::vector<Listato::Valore> valori = {e.Tratto, numero, NomeTipo(e), e.ProgTot};
        if (e.Puntuale()) {
            const QuoteAsse& asse = tratti.try_emplace(e.Tratto, percorso, e.Tratto).first->second;
            const std::optional<double> terreno = stampata(asse.Terreno(e)),
                                        progetto = stampata(asse.Progetto(e));
            valori.insert(valori.end(),
                          {terreno, progetto,
                           terreno && progetto ? Listato::Valore(*progetto - *terreno) : Listato::Valore()});
            if (e.Tipo == Elemento::Sezione) valori.push_back(e.NomeSez.trimmed());
        } else {
            valori.insert(valori.end(), {{}, {}, {}, {}, LunghezzaElemento(e), Raggio(e)});
        }
        elenco.Riga(valori);
    });
    return elenco;
}

Listato ListatoRettifiliCurve(const Percorso& percorso, const QString& lavoro, int decimali) {
    Listato elenco = Inizia(
        {{TESTO("TRONCO"), 7, Colonna::Intero},
         {TESTO("NUM."), 5, Colonna::Intero},
         {TESTO("TIPO"), 14, Colonna::Parola},
         {TESTO("LUNG."), 8, Colonna::Misura},
         {TESTO("DIST.;PROGRESS.;INIZIALE"), 10, Colonna::Misura},
         {TESTO("QUOTA;TERRENO;INIZIALE"), 10, Colonna::Misura},
         {TESTO("QUOTA;PROGETTO;INIZIALE"), 9, Colonna::Misura},
         {TESTO("DIST.;PROGRESS.;FINALE"), 10, Colonna::Misura},
         {TESTO("QUOTA;TERRENO;FINALE"), 10, Colonna::Misura},
         {TESTO("QUOTA;PROGETTO;FINALE"), 9, Colonna::Misura},
         {TESTO("RAGGIO"), 8, Colonna::Misura}},
        Componi(Traduci("Stampa archivio dei rettifili e delle curve del lavoro %s"), {lavoro}), decimali);
    std::map<int, QuoteAsse> tratti;
    PerOgniRecord(percorso, [&](const ElementoPercorso& e, int numero) {
        if (!e.DelPiano() && !e.Altimetrico()) return;
        const QuoteAsse& asse = tratti.try_emplace(e.Tratto, percorso, e.Tratto).first->second;
        const double lunghezza = LunghezzaElemento(e), fine = e.Progres + lunghezza;
        elenco.Riga({e.Tratto, numero, NomeTipo(e), lunghezza, e.ProgTot, asse.Terreno(e.Progres),
                     asse.Progetto(e.Progres), e.ProgTot + lunghezza, asse.Terreno(fine), asse.Progetto(fine),
                     Raggio(e)});
    });
    return elenco;
}
