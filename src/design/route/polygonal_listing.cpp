#include "design/route/polygonal_listing.h"

#include "jobs/archives/polygonal.h"
#include "platform/ini_file.h"
#include "platform/program_folders.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

using V = VerticePoligonale;

struct ColonnaPolig {
    const char* Campo;
    int Titolo;  // place of the caption in the settings
    const char* Usuale;
    Listato::Valore (*Valore)(const V&);
    int DecimaliPolig::*Decimali;
    bool Nelle[4];  // listings, as in StampaPolig
};

constexpr ColonnaPolig ColonneStampa[] = {
    {"V_NUMERO",
     4,
     TESTO("Vertice"),
     [](const V& v) -> Listato::Valore { return v.Numero; },
     nullptr,
     {true, true, true, true}},
    {"V_PUNTO",
     3,
     TESTO("Punto"),
     [](const V& v) -> Listato::Valore { return v.Punto; },
     nullptr,
     {true, true, true, true}},
    {"V_EST",
     5,
     TESTO("Est"),
     [](const V& v) -> Listato::Valore { return v.Est; },
     &DecimaliPolig::Coordinate,
     {true, false, true, false}},
    {"V_NORD",
     6,
     TESTO("Nord"),
     [](const V& v) -> Listato::Valore { return v.Nord; },
     &DecimaliPolig::Coordinate,
     {true, false, true, false}},
    {"V_QUOTA",
     7,
     TESTO("Quota"),
     [](const V& v) -> Listato::Valore { return v.Quota; },
     &DecimaliPolig::Quote,
     {true, true, true, true}},
    {"PARZIALE",
     9,
     TESTO("Parziale"),
     [](const V& v) -> Listato::Valore { return v.Parziale; },
     &DecimaliPolig::Distanze,
     {true, true, true, true}},
    {"PROG_TOT",
     15,
     TESTO("Progressiva"),
     [](const V& v) -> Listato::Valore { return v.ProgTot; },
     &DecimaliPolig::Distanze,
     {true, true, true, true}},
    {"DISLIV",
     11,
     TESTO("Dislivello"),
     [](const V& v) -> Listato::Valore { return v.Disliv; },
     &DecimaliPolig::Quote,
     {true, false, false, true}},
    {"PENDENZA",
     12,
     TESTO("Pendenza"),
     [](const V& v) -> Listato::Valore { return v.Pendenza; },
     &DecimaliPolig::Pendenze,
     {true, false, false, true}},
};

}  // namespace

QString TitoloPoligonale(int posto, const char* usuale) {
    return FileIni(FileIniPrincipale())
        .Testo("EDITAINPUTMANUALE", "PoligTitoloC" + QString::number(posto), Traduci(usuale))
        .trimmed();
}

Listato ListatoPoligonale(const Tabella& poligonale, const QString& lavoro, StampaPolig tipo,
                          const DecimaliPolig& decimali) {
    Listato elenco;
    std::vector<const ColonnaPolig*> colonne;
    for (const ColonnaPolig& colonna : ColonneStampa) {
        const int campo = poligonale.Campo(QString(colonna.Campo));
        if (!colonna.Nelle[int(tipo)] || campo < 0) continue;
        colonne.push_back(&colonna);
        elenco.Colonna(TitoloPoligonale(colonna.Titolo, colonna.Usuale), poligonale.Campi()[campo].Larghezza,
                       colonna.Decimali ? Decimali(decimali.*colonna.Decimali) : Allineamento::Sinistra);
    }
    elenco.Titolo(Componi(Traduci("Stampa poligonale d'asse del lavoro %s"), {lavoro}));
    const QString tronco = TitoloPoligonale(0, TESTO("Tronco"));
    int tratto = -1;
    for (const V& vertice : LeggiRecord<V>(poligonale)) {
        if (vertice.Tratto != tratto) {
            tratto = vertice.Tratto;
            elenco.Spazio(2);
            elenco.Sottotitolo(tronco + ' ' + QString::number(tratto));
            elenco.Spazio();
        }
        std::vector<Listato::Valore> valori;
        for (const ColonnaPolig* colonna : colonne) valori.push_back(colonna->Valore(vertice));
        elenco.Riga(valori);
    }
    return elenco;
}
