#include "output/reports/listing_pages.h"

#include <algorithm>

#include "platform/text.h"

namespace {

constexpr double Filo = 0.2 * mm, FiloEsterno = 0.5 * mm;
constexpr double BordiColonna = 2 * mm;  // around the values
constexpr double Strettissimo = 0.6;     // letters narrower than this are hard to read
constexpr int InizioTesto = 20;          // as many letters of a longer text are seen

// How narrow letters become to fit.
double Stretto(double larghezza, double spazio) {
    return larghezza > spazio ? std::max(spazio / larghezza, Strettissimo) : 1;
}

// As much of the text as has room.
qsizetype Caratteri(const Lettere& lettere, QStringView testo, double spazio) {
    qsizetype n = 0;
    for (double larghezza = 0; n < testo.size(); n++) {
        larghezza += lettere.Larghezza(testo.sliced(n, 1));
        if (larghezza > spazio) break;
    }
    return n;
}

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
    Inizi.push_back(0);
    for (int riga = 0;;) {
        const int prima = riga;
        riga = DisegnaRighe(PennaPagina(nullptr), Fasce.front(), prima, elenco.Righe(),
                            Limiti[Inizi.size() > 1]);
        if (riga < elenco.Righe()) riga = InizioPagina(prima, riga);
        if (riga >= elenco.Righe()) break;
        Inizi.push_back(riga);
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
    // On as many sheets, but with the same room for all, letters are wider.
    for (int parte = 19; parte > 10 && Fasce.size() > 1; parte--) {
        std::vector<Fascia> uguali = Dividi(visibili, larghezza * parte / 20);
        if (uguali.size() > Fasce.size()) break;
        Fasce = std::move(uguali);
    }
    for (Fascia& fascia : Fasce) Disponi(fascia);
}

std::vector<PagineListato::Fascia> PagineListato::Dividi(const std::vector<ColonnaStampata>& colonne,
                                                         double larghezza) {
    std::vector<Fascia> fasce;
    double libero = 0;
    for (const ColonnaStampata& colonna : colonne) {
        const double serve = BordiColonna + colonna.Minimo();
        if (fasce.empty() || serve > libero) {
            libero = larghezza;
            fasce.emplace_back();
            // The first column says whose the values are.
            const double prima = BordiColonna + colonne.front().Minimo();
            if (fasce.size() > 1 && prima < larghezza / 4) {
                fasce.back().Colonne.push_back(colonne.front());
                libero -= prima;
            }
        }
        fasce.back().Colonne.push_back(colonna);
        libero -= serve;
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

// A line too long for the page goes on below, if possible with a new word.
QStringList PagineListato::Spezzato(int riga) const {
    const QString espanso = EspandiTabulazioni(Elenco.TestoRiga(riga).toString());
    const QStringView testo = espanso;
    const Lettere lettere(Dati.Fonte, 1, Elenco.Stile(riga));
    const double spazio = (Destra - Sinistra) / StrettoTesto;
    QStringList parti;
    qsizetype inizio = 0;
    do {
        qsizetype n = std::max<qsizetype>(Caratteri(lettere, testo.sliced(inizio), spazio), 1);
        if (inizio + n < testo.size()) {
            const qsizetype parola = testo.sliced(inizio, n).lastIndexOf(' ') + 1;
            if (parola > n / 2) n = parola;
        }
        QStringView parte = testo.sliced(inizio, n);
        inizio += n;
        while (inizio < testo.size() && parte.endsWith(' ')) parte.chop(1);
        parti += parte.toString();
    } while (inizio < testo.size());
    return parti;
}

void PagineListato::Disegna(QPainter& pittore, int pagina) const {
    const PennaPagina penna(&pittore);
    const auto [gruppo, foglio] = std::div(pagina, int(Fasce.size()));
    const int fine = gruppo + 1 < int(Inizi.size()) ? Inizi[gruppo + 1] : Elenco.Righe();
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

int PagineListato::DisegnaRighe(PennaPagina penna, const Fascia& foglio, int prima, int fine,
                                BordiPagina::Limiti limiti) const {
    Stato stato = {foglio, limiti.Sopra};
    const auto chiudi = [&] {
        if (stato.InTabella && Dati.LineeEsterne)
            penna.Linea({Sinistra, Fondo(stato.Y)}, {Destra, Fondo(stato.Y)}, FiloEsterno);
        stato.InTabella = false;
    };
    int riga = prima;
    for (; riga < fine; riga++) {
        const bool dati = Elenco.EDati(riga);
        const double altezza = dati ? Passo * (1 + (stato.TitoliStampati ? 0 : RigheTitolo))
                                    : PassoTesto(riga) * double(Spezzato(riga).size());
        if (riga > prima && stato.Y + altezza >= limiti.Sotto) break;
        if (dati) {
            if (!stato.TitoliStampati) DisegnaTitoli(penna, stato);
            DisegnaDati(penna, riga, stato);
        } else {
            chiudi();
            DisegnaTesto(penna, riga, stato);
        }
    }
    chiudi();
    return riga;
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

void PagineListato::DisegnaTesto(PennaPagina& penna, int riga, Stato& stato) const {
    const double passo = PassoTesto(riga);
    if (Elenco.GenereRiga(riga) == Listato::Genere::Linea) {
        stato.Y += passo;
        const double mezzo = Fondo(stato.Y) - passo / 2;
        penna.Linea({Sinistra, mezzo}, {Destra, mezzo}, FiloEsterno);
        return;
    }
    const StileRiga& stile = Elenco.Stile(riga);
    const Lettere lettere(Dati.Fonte, 1, stile);
    const double x = stile.Lato == Allineamento::Sinistra ? Sinistra
                     : stile.Lato == Allineamento::Centro ? (Sinistra + Destra) / 2
                                                          : Destra;
    for (const QString& parte : Spezzato(riga)) {
        stato.Y += passo;
        penna.Testo(lettere, x, stato.Y - mm, parte, stile.Lato, StrettoTesto);
    }
}
