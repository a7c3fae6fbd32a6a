#include "design/sections/section_listings.h"

#include "design/sections/section_points.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

// National coordinates need room.
constexpr double Coordinata = 12, Misura = 9;

Listato::Valore Est(const RPSez& p) {
    return p.Rilevato() ? Listato::Valore(p.Est) : Listato::Valore();
}
Listato::Valore Nord(const RPSez& p) {
    return p.Rilevato() ? Listato::Valore(p.Nord) : Listato::Valore();
}

// All points at one distance. A vertical step has two elevations of a layer there, and so takes two rows, the
// first of them with the number of the place.
struct RigaCompatta {
    std::optional<int> Numero;
    RPSez Punto;  // that tells distance and coordinates
    std::vector<std::optional<double>> Quote;
};

std::vector<RigaCompatta> RigheCompatte(const PuntiSezione& punti, const std::vector<int>& strati) {
    std::vector<RigaCompatta> righe;
    size_t inizio = 0;  // of the rows at this distance
    int numero = 0;
    for (const RPSez& p : punti) {
        const bool nuova = righe.empty() || p.DAsse > righe[inizio].Punto.DAsse + StessoPosto;
        if (nuova) inizio = righe.size(), ++numero;
        const size_t strato = std::find(strati.begin(), strati.end(), p.Strato) - strati.begin();
        const auto libera = std::find_if(righe.begin() + inizio, righe.end(), [&](const RigaCompatta& r) {
            return std::abs(r.Punto.DAsse - p.DAsse) <= StessoPosto && (!p.Quota || !r.Quote[strato]);
        });
        RigaCompatta& riga =
            libera != righe.end()
                ? *libera
                : righe.emplace_back(RigaCompatta{nuova ? std::optional(numero) : std::nullopt, p,
                                                  std::vector<std::optional<double>>(strati.size())});
        if (p.Quota) riga.Quote[strato] = p.Quota;
        if (!riga.Punto.Rilevato()) riga.Punto.Est = p.Est, riga.Punto.Nord = p.Nord;
    }
    return righe;
}

}  // namespace

Listato ListatoSezione(const RSez& sezione, const ListaStrati& strati, const QString& lavoro, bool completo,
                       bool elaborata, int decimali) {
    Listato elenco;
    elenco.Colonna(Traduci("PUNTO"), 5, Decimali(0));
    elenco.Colonna(Traduci("STRATO"), 9);
    elenco.Colonna(Traduci("DIST;ASSE"), Misura, Decimali(decimali));
    elenco.Colonna(Traduci("QUOTA"), Misura, Decimali(decimali));
    elenco.Colonna(Traduci("EST"), Coordinata, Decimali(decimali));
    elenco.Colonna(Traduci("NORD"), Coordinata, Decimali(decimali));
    if (completo) {
        elenco.Colonna(Traduci("PROIEZ"), 7);
        elenco.Colonna(Traduci("PICCH"), 6);
        elenco.Colonna(Traduci("NOTA"), 18);
    }
    elenco.Titolo(Componi(elaborata ? Traduci("STAMPA DATI SEZIONE %s ELABORATA -  LAVORO %s")
                                    : Traduci("STAMPA DATI SEZIONE %s ORIGINALE -  LAVORO %s"),
                          {sezione.Testa.NomeSez, lavoro}));
    elenco.Spazio();
    int numero = 0;
    for (const RPSez& p : sezione.Punti) {
        const QString proiezione = p.Proiezione == -1  ? Traduci("Tutti")
                                   : p.Proiezione == 0 ? Traduci("Nessuno")
                                                       : NomeStrato(strati, p.Proiezione);
        elenco.Riga({++numero, NomeStrato(strati, p.Strato), p.DAsse, p.Quota, Est(p), Nord(p), proiezione,
                     p.Picchetto, NotaTradotta(p.Nota)});
    }
    return elenco;
}

Listato ListatoCompattoSezioni(const ListaSezioni& sezioni, const ListaStrati& strati, const QString& lavoro,
                               int decimali) {
    std::vector<int> codici;  // of all layers that these sections have
    ListaSezioni ordinate = sezioni;
    for (RSez& s : ordinate) {
        OrdinaPerTabella(s.Punti);
        for (const RPSez& p : s.Punti)
            if (std::find(codici.begin(), codici.end(), p.Strato) == codici.end()) codici.push_back(p.Strato);
    }

    Listato elenco;
    elenco.Colonna(Traduci("Num."), 5, Decimali(0));
    elenco.Colonna(Traduci("Dist.;Asse"), Misura, Decimali(decimali));
    elenco.Colonna(Traduci("Est"), Coordinata, Decimali(decimali));
    elenco.Colonna(Traduci("Nord"), Coordinata, Decimali(decimali));
    for (const int codice : codici)
        elenco.Colonna(Traduci("Quota") + ';' + NomeStrato(strati, codice), Misura, Decimali(decimali));
    elenco.Titolo(Componi(Traduci("Stampa del lavoro %s"), {lavoro}));
    for (const RSez& s : ordinate) {
        elenco.Spazio();
        elenco.Testo(Componi(Traduci("Sezione: %s"), {s.Testa.NomeSez}),
                     {.Lato = Allineamento::Centro, .Grassetto = true});
        elenco.Spazio();
        for (const RigaCompatta& riga : RigheCompatte(s.Punti, codici)) {
            std::vector<Listato::Valore> valori = {riga.Numero, riga.Punto.DAsse, Est(riga.Punto),
                                                   Nord(riga.Punto)};
            valori.insert(valori.end(), riga.Quote.begin(), riga.Quote.end());
            elenco.Riga(valori);
        }
    }
    return elenco;
}

QString NotaTradotta(const QString& nota) {
    constexpr struct {
        const char* Testo;
    } Nostre[] = {{TESTO("Intersezione")},   {TESTO("Proiezione")},      {TESTO("Prolungamento", "note")},
                  {TESTO("Allargamento -")}, {TESTO("Allargamento +")},  {TESTO("Punto Battuto")},
                  {TESTO("Bonifica")},       {TESTO("Estremo bonifica")}};
    for (const auto& nostra : Nostre)
        if (nota == QString::fromUtf8(nostra.Testo).section(u'¦', 0, 0)) return Traduci(nostra.Testo);
    return nota;
}
