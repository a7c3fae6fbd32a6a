#include "output/reports/listing_pages.h"

#include <algorithm>

#include "platform/text.h"

namespace {

constexpr double Filo = 0.2 * mm, FiloEsterno = 0.5 * mm;
constexpr double BordiColonna = 2 * mm;  // around the values
constexpr double Strettissimo = 0.6;     // letters narrower than this are hard to read
constexpr int InizioTesto = 20;          // as many letters of a longer text are seen

}  // namespace

PagineListato::PagineListato(const Listato& elenco, const ImpostazioniStampa& dati, QSizeF foglio,
                             const QDateTime& ora)
    : Elenco(elenco),
      Dati(dati),
      Foglio(foglio),
      Bordi(dati, foglio, ora),
      Corpo(dati.Fonte),
      Titoli(dati.Fonte, 1.2, {.Grassetto = true}),
      Sinistra(dati.MargineSinistro * mm),
      Destra(foglio.width() * mm - dati.MargineDestro * mm),
      Passo(dati.DistanzaRighe > 0 ? dati.DistanzaRighe * mm : 1.3 * Corpo.Altezza) {
    if (elenco.Colonne.empty()) {
        RestringiTesto();
    } else {
        PreparaColonne();
    }
    if (Fasce.empty()) Fasce.emplace_back();
    for (const int pagina : {0, 1}) Limiti[pagina] = Bordi.Disegna(PennaPagina(nullptr), pagina);
    for (BordiPagina::Limiti& limiti : Limiti) limiti.Sotto += 1e-6 * mm;  // a row may end right there
    // Rows stand at the same height on all sheets beside each other.
    if (Fasce.size() > 1)
        Limiti[0] = {std::max(Limiti[0].Sopra, Limiti[1].Sopra), std::min(Limiti[0].Sotto, Limiti[1].Sotto)};
    Inizi.push_back({0});
    for (;;) {
        const Inizio prima = Inizi.back();
        Inizio segue = DisegnaRighe(PennaPagina(nullptr), Fasce.front(), prima, {elenco.Righe()},
                                    Limiti[Inizi.size() > 1]);
        if (segue.Riga < elenco.Righe() && segue.Parte == 0)
            segue.Riga = InizioPagina(prima.Riga, segue.Riga);
        if (segue.Riga >= elenco.Righe()) break;
        Inizi.push_back(segue);
    }
}

void PagineListato::PreparaColonne() {
    std::vector<ColonnaStampata> visibili;
    for (const auto& colonna : Elenco.Colonne) {
        if (!colonna.Visibile) continue;
        const StileRiga stile = {
            {}, colonna.Grassetto, colonna.Corsivo, colonna.Sottolineato, colonna.Barrato};
        QStringList titolo = colonna.Titolo.split(';');
        if (const auto vuoto = titolo.indexOf(QString()); vuoto >= 0) titolo.resize(vuoto);
        RigheTitolo = std::max(RigheTitolo, int(titolo.size()));
        visibili.push_back({&colonna, Lettere(Dati.Fonte, 1, stile), titolo});
        Misura(visibili.back());
    }
    const double larghezza = Destra - Sinistra;
    Fasce = Dividi(visibili, larghezza);
    if (Fasce.size() > 1) {
        Ripetute = DistinguonoRighe(visibili);
        Fasce = Dividi(visibili, larghezza);
    }
    // On as many sheets, but with the same room for all, letters are wider.
    for (int parte = 19; parte > 10 && Fasce.size() > 1; parte--) {
        std::vector<Fascia> uguali = Dividi(visibili, larghezza * parte / 20);
        if (uguali.size() > Fasce.size()) break;
        Fasce = std::move(uguali);
    }
    for (Fascia& fascia : Fasce) Disponi(fascia);
}

// How many columns it takes, from the first on, until no row says the same as the one before it.
size_t PagineListato::DistinguonoRighe(const std::vector<ColonnaStampata>& colonne) const {
    std::vector<std::pair<int, int>> uguali;
    for (int riga = 0, prima = -1; riga < Elenco.Righe(); riga++) {
        if (Elenco.GenereRiga(riga) != Listato::Genere::Dati) continue;
        if (prima >= 0) uguali.emplace_back(prima, riga);
        prima = riga;
    }
    for (size_t i = 0; i < colonne.size(); i++) {
        const Listato::DatiColonna& dati = *colonne[i].Dati;
        std::erase_if(uguali, [&](const auto& righe) {
            return Elenco.Stampato(righe.first, dati) != Elenco.Stampato(righe.second, dati);
        });
        if (uguali.empty()) return i + 1;
    }
    return 1;
}

std::vector<PagineListato::Fascia> PagineListato::Dividi(const std::vector<ColonnaStampata>& colonne,
                                                         double larghezza) const {
    // They say whose the values on the further sheets are, as far as these have room.
    std::vector<ColonnaStampata> ripetute(colonne.begin(),
                                          colonne.begin() + qsizetype(std::min(Ripetute, colonne.size())));
    const auto serve = [](const ColonnaStampata& colonna) { return BordiColonna + colonna.Minimo(); };
    double larghe = 0;
    for (const ColonnaStampata& colonna : ripetute) larghe += serve(colonna);
    while (!ripetute.empty() && larghe >= larghezza / 4) {
        larghe -= serve(ripetute.front());
        ripetute.erase(ripetute.begin());
    }
    std::vector<Fascia> fasce;
    double libero = 0;
    for (const ColonnaStampata& colonna : colonne) {
        if (fasce.empty() || serve(colonna) > libero) {
            const bool altra = !fasce.empty();
            libero = larghezza - (altra ? larghe : 0);
            fasce.emplace_back();
            if (altra) fasce.back().Colonne = ripetute;
        }
        fasce.back().Colonne.push_back(colonna);
        libero -= serve(colonna);
    }
    return fasce;
}

// Below this its values could no longer be read; of a text the beginning will do.
double PagineListato::ColonnaStampata::Minimo() const {
    const bool numeri = Dati->Valori.Lato == Allineamento::Destra;
    const double valori =
        numeri ? LargoValori : std::min(LargoValori, Caratteri.Larghezza(QString(InizioTesto, 'n')));
    return Strettissimo * std::max(LargoTitolo, valori);
}

void PagineListato::Misura(ColonnaStampata& colonna) const {
    for (const QString& titolo : colonna.Titolo)
        colonna.LargoTitolo = std::max(colonna.LargoTitolo, Titoli.Larghezza(titolo));
    for (int riga = 0; riga < Elenco.Righe(); riga++)
        if (Elenco.EDati(riga))
            colonna.LargoValori = std::max(colonna.LargoValori,
                                           colonna.Caratteri.Larghezza(Elenco.Stampato(riga, *colonna.Dati)));
}

void PagineListato::Disponi(Fascia& fascia) const {
    std::vector<ColonnaStampata>& colonne = fascia.Colonne;
    double somma = 0;
    for (const ColonnaStampata& colonna : colonne) somma += colonna.Dati->Larghezza;
    const double spazio = Destra - Sinistra - double(colonne.size()) * BordiColonna;
    for (ColonnaStampata& colonna : colonne)
        colonna.Spazio =
            somma > 0 ? spazio * colonna.Dati->Larghezza / somma : spazio / double(colonne.size());
    // What a column doesn't need goes to those that need more.
    for (const auto serve : {&ColonnaStampata::Serve, &ColonnaStampata::Minimo}) {
        double manca = 0, avanza = 0;
        for (const ColonnaStampata& colonna : colonne) {
            const double resto = colonna.Spazio - (colonna.*serve)();
            (resto < 0 ? manca : avanza) += std::abs(resto);
        }
        const double ceduto = std::min(manca, avanza);
        for (ColonnaStampata& colonna : colonne) {
            const double resto = colonna.Spazio - (colonna.*serve)();
            if (ceduto > 0) colonna.Spazio -= resto * ceduto / (resto < 0 ? manca : avanza);
        }
    }

    // Numbers stand in letters of one width, so that they can be compared; no text is wider, but a long one
    // may be narrower.
    double x = Sinistra, numeri = 1;
    for (ColonnaStampata& colonna : colonne) {
        colonna.Sinistra = x;
        colonna.Destra = x += colonna.Spazio + BordiColonna;
        fascia.StrettoTitoli = std::min(fascia.StrettoTitoli, Stretto(colonna.LargoTitolo, colonna.Spazio));
        colonna.Stretto = Stretto(colonna.LargoValori, colonna.Spazio);
        if (colonna.Dati->Valori.Lato == Allineamento::Destra) numeri = std::min(numeri, colonna.Stretto);
    }
    for (ColonnaStampata& colonna : colonne) colonna.Stretto = std::min(colonna.Stretto, numeri);
}

// The lines of a plain text may be columns made of blanks: all of them get the same letters.
void PagineListato::RestringiTesto() {
    for (int riga = 0; riga < Elenco.Righe(); riga++) {
        const QString testo = EspandiTabulazioni(Elenco.TestoRiga(riga).toString());
        StrettoTesto = std::min(StrettoTesto, Stretto(Corpo.Larghezza(testo), Destra - Sinistra));
    }
}

double PagineListato::PassoTesto(int riga) const {
    const double passo = Elenco.Colonne.empty()   ? Corpo.Altezza
                         : Dati.DistanzaRighe > 0 ? Passo
                                                  : 1.2 * Corpo.Altezza;
    return passo * Elenco.Stile(riga).Misura;
}

QStringList PagineListato::Spezzato(int riga) const {
    const QString testo = EspandiTabulazioni(Elenco.TestoRiga(riga).toString());
    return Spezza(Lettere(Dati.Fonte, 1, Elenco.Stile(riga)), testo, (Destra - Sinistra) / StrettoTesto);
}

void PagineListato::Disegna(QPainter& pittore, int pagina) const {
    const PennaPagina penna(&pittore);
    const auto [gruppo, foglio] = std::div(pagina, int(Fasce.size()));
    const Inizio fine = gruppo + 1 < int(Inizi.size()) ? Inizi[gruppo + 1] : Inizio{Elenco.Righe()};
    Bordi.Disegna(penna, pagina);
    DisegnaRighe(penna, Fasce[foglio], Inizi[gruppo], fine, Limiti[gruppo > 0]);
}

// Where there is no more room for a row: the heading of a table goes to the next page with its first row, a
// total takes the row before it along, and empty lines are left out.
int PagineListato::InizioPagina(int prima, int riga) const {
    constexpr int Massimo = 6;  // more lines are a text of their own
    const auto testo = [this](int i) { return Elenco.GenereRiga(i) == Listato::Genere::Testo; };
    if (Elenco.GenereRiga(riga) == Listato::Genere::Totale && riga - 1 > prima) return riga - 1;
    int inizio = riga, tabella = riga;
    while (inizio > prima && testo(inizio - 1)) --inizio;
    while (tabella < Elenco.Righe() && testo(tabella)) ++tabella;
    while (inizio < tabella && Elenco.TestoRiga(inizio).isEmpty()) ++inizio;
    const bool intestazione = inizio > prima && tabella < Elenco.Righe() && tabella - inizio <= Massimo;
    return intestazione || inizio == Elenco.Righe() ? inizio : riga;
}

PagineListato::Inizio PagineListato::DisegnaRighe(PennaPagina penna, const Fascia& foglio, Inizio prima,
                                                  Inizio fine, BordiPagina::Limiti limiti) const {
    constexpr int Lungo = 6;  // a text of more lines is parted between two pages
    Stato stato = {foglio, limiti.Sopra};
    const auto chiudi = [&] {
        if (stato.InTabella && Dati.LineeEsterne)
            penna.Linea({Sinistra, Fondo(stato.Y)}, {Destra, Fondo(stato.Y)}, FiloEsterno);
        stato.InTabella = false;
    };
    Inizio posto = prima;
    for (; std::pair(posto.Riga, posto.Parte) < std::pair(fine.Riga, fine.Parte); posto = {posto.Riga + 1}) {
        const int riga = posto.Riga;
        const bool primaRiga = riga == prima.Riga;
        if (Elenco.EDati(riga)) {
            const double altezza = Passo * (1 + (stato.TitoliStampati ? 0 : RigheTitolo));
            if (!primaRiga && stato.Y + altezza >= limiti.Sotto) break;
            if (!stato.TitoliStampati) DisegnaTitoli(penna, stato);
            DisegnaDati(penna, riga, stato);
            continue;
        }
        const QStringList testo = Spezzato(riga);
        const double passo = PassoTesto(riga);
        const int tutte = int(testo.size()), resto = (riga == fine.Riga ? fine.Parte : tutte) - posto.Parte;
        int entrano = resto;
        while (entrano > 0 && stato.Y + entrano * passo >= limiti.Sotto) --entrano;
        if (entrano < resto && tutte <= Lungo) entrano = primaRiga ? resto : 0;
        if (primaRiga) entrano = std::max(entrano, 1);
        if (entrano == 0) break;
        chiudi();
        DisegnaTesto(penna, riga, testo.sliced(posto.Parte, entrano), stato);
        if (entrano == resto) continue;
        posto.Parte += entrano;
        break;
    }
    chiudi();
    return posto;
}

void PagineListato::DisegnaTitoli(PennaPagina& penna, Stato& stato) const {
    const double cima = Fondo(stato.Y);
    for (int i = 0; i < RigheTitolo; i++) {
        stato.Y += Passo;
        if (!penna.Pittore) continue;
        for (const ColonnaStampata& colonna : stato.Foglio.Colonne)
            DisegnaCella(penna, colonna, Titoli, stato.Y, colonna.Titolo.value(i), Allineamento::Centro,
                         stato.Foglio.StrettoTitoli, true);
    }
    const double fondo = Fondo(stato.Y);
    if (Dati.GrigliaVerticale)
        for (const ColonnaStampata& colonna : stato.Foglio.Colonne)
            if (&colonna != &stato.Foglio.Colonne.front())
                penna.Linea({colonna.Sinistra, cima}, {colonna.Sinistra, fondo}, Filo);
    if (Dati.LineeEsterne)
        penna.Rettangolo(QRectF(QPointF(Sinistra, cima), QPointF(Destra, fondo)), 0, FiloEsterno);
    stato.TitoliStampati = stato.InTabella = true;
}

void PagineListato::DisegnaDati(PennaPagina& penna, int riga, Stato& stato) const {
    stato.Y += Passo;
    const bool prima = !stato.InTabella;
    stato.InTabella = true;
    if (!penna.Pittore) return;

    const double cima = Cima(stato.Y), fondo = Fondo(stato.Y);
    for (const ColonnaStampata& colonna : stato.Foglio.Colonne) {
        const QString valore = Elenco.Stampato(riga, *colonna.Dati);
        const Allineamento lato = colonna.Dati->Valori.Lato;
        DisegnaCella(penna, colonna, colonna.Caratteri, stato.Y, valore, lato, colonna.Stretto,
                     lato == Allineamento::Destra);
        if (Elenco.GenereRiga(riga) == Listato::Genere::Totale && !valore.isEmpty())
            penna.Linea({colonna.Sinistra + mm, cima}, {colonna.Destra - mm, cima}, Filo);
        if (Dati.GrigliaVerticale && &colonna != &stato.Foglio.Colonne.front())
            penna.Linea({colonna.Sinistra, cima}, {colonna.Sinistra, fondo}, Filo);
    }
    if (Dati.GrigliaOrizzontale && !prima) penna.Linea({Sinistra, cima}, {Destra, cima}, Filo);
    if (Dati.LineeEsterne) {
        if (prima) penna.Linea({Sinistra, cima}, {Destra, cima}, FiloEsterno);
        penna.Linea({Sinistra, cima}, {Sinistra, fondo}, FiloEsterno);
        penna.Linea({Destra, cima}, {Destra, fondo}, FiloEsterno);
    }
}

// A number must be read whole, however narrow; a text ends in dots where its column does.
void PagineListato::DisegnaCella(PennaPagina& penna, const ColonnaStampata& colonna, const Lettere& lettere,
                                 double y, QString testo, Allineamento lato, double stretto,
                                 bool intero) const {
    const double larghezza = lettere.Larghezza(testo) * stretto;
    if (colonna.Spazio <= 0 || testo.isEmpty()) return;
    if (larghezza > colonna.Spazio * 1.001) {
        if (intero) {
            stretto *= colonna.Spazio / larghezza;
        } else {
            const double spazio = colonna.Spazio / stretto - lettere.Larghezza(u"…");
            testo = testo.left(Caratteri(lettere, testo, spazio)) + "…";
        }
    }
    const double agio = (Passo - lettere.Altezza) / 2;
    const double x = lato == Allineamento::Sinistra ? colonna.Sinistra + mm
                     : lato == Allineamento::Centro ? (colonna.Sinistra + colonna.Destra) / 2
                                                    : colonna.Destra - mm;
    penna.Testo(lettere, x, y + (agio >= 0 ? agio * 0.1 : 0.2 * mm - agio), testo, lato, stretto);
}

void PagineListato::DisegnaTesto(PennaPagina& penna, int riga, const QStringList& parti, Stato& stato) const {
    const double passo = PassoTesto(riga);
    if (Elenco.GenereRiga(riga) == Listato::Genere::Linea) {
        stato.Y += passo;
        const double mezzo = Fondo(stato.Y) - passo / 2;
        penna.Linea({Sinistra, mezzo}, {Destra, mezzo}, FiloEsterno);
        return;
    }
    const StileRiga& stile = Elenco.Stile(riga);
    if (stile.Misura > 1) stato.TitoliStampati = false;  // a part of its own begins
    const Lettere lettere(Dati.Fonte, 1, stile);
    const double x = stile.Lato == Allineamento::Sinistra ? Sinistra
                     : stile.Lato == Allineamento::Centro ? (Sinistra + Destra) / 2
                                                          : Destra;
    for (const QString& parte : parti) {
        stato.Y += passo;
        penna.Testo(lettere, x, stato.Y - mm, parte, stile.Lato, StrettoTesto);
    }
}
