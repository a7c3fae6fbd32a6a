#include "output/reports/listing.h"

#include <algorithm>

#include "platform/numbers.h"

Listato::Listato(const QStringList& testo) {
    for (const QString& riga : testo) Testo(riga);
}

Listato::DatiColonna& Listato::Colonna(const QString& titolo, double larghezza, Formato valori) {
    Colonne.push_back({titolo, larghezza, valori, int(Colonne.size())});
    return Colonne.back();
}

void Listato::Testo(const QString& testo, const StileRiga& stile) {
    Aggiungi(Genere::Testo, {testo}, stile);
}

void Listato::Titolo(const QString& testo) {
    if (Nome.isEmpty()) Nome = testo;
    Testo(testo, {.Lato = Allineamento::Centro, .Grassetto = true, .Sottolineato = true, .Misura = 1.5});
}

void Listato::Sottotitolo(const QString& testo) {
    Testo(testo, {.Lato = Allineamento::Centro, .Grassetto = true, .Misura = 1.5});
}

void Listato::Spazio(int numero) {
    for (int i = 0; i < numero; i++) Testo(QString());
}

void Listato::Linea() {
    Aggiungi(Genere::Linea, {});
}

void Listato::Aggiungi(Genere genere, const std::vector<Valore>& valori, const StileRiga& stile) {
    const auto posto = std::find(stili.begin(), stili.end(), stile);
    righe.push_back({qsizetype(celle.size()), int(valori.size()), genere, quint16(posto - stili.begin())});
    if (posto == stili.end()) stili.push_back(stile);
    for (const Valore& valore : valori) {
        Cella cella;
        if (valore.Numero) {
            cella.Numero = *valore.Numero;
            cella.Lunghezza = -1;
        } else {
            cella.Inizio = testi.size();
            cella.Lunghezza = int(valore.Testo.size());
            testi += valore.Testo;
        }
        celle.push_back(cella);
    }
}

const Listato::Cella* Listato::CellaDi(int riga, const DatiColonna& colonna) const {
    return colonna.Posto < righe[riga].Celle ? &celle[righe[riga].Prima + colonna.Posto] : nullptr;
}

QStringView Listato::TestoRiga(int riga) const {
    return righe[riga].Cosa == Genere::Testo ? Parola(celle[righe[riga].Prima]) : QStringView();
}

std::optional<double> Listato::Numero(int riga, const DatiColonna& colonna) const {
    const Cella* cella = CellaDi(riga, colonna);
    return cella && cella->Lunghezza < 0 ? std::optional(cella->Numero) : std::nullopt;
}

QStringView Listato::Parola(int riga, const DatiColonna& colonna) const {
    const Cella* cella = CellaDi(riga, colonna);
    return cella && cella->Lunghezza >= 0 ? Parola(*cella) : QStringView();
}

QString Listato::Stampato(int riga, const DatiColonna& colonna) const {
    const int decimali = colonna.Valori.Decimali;
    const std::optional<double> numero = Numero(riga, colonna);
    if (!numero) return Parola(riga, colonna).toString();
    return decimali < 0 ? TestoReale(*numero) : TestoReale(*numero, decimali);
}
