#include "cad/files/dxf_pairs.h"

#include <algorithm>
#include <cstring>

#include "cad/files/dxf_own_data.h"
#include "platform/numbers.h"
#include "platform/text.h"
#include "platform/translate.h"

LettoreCoppie::LettoreCoppie(QByteArrayView file)
    : Inizio(file.data()), Fine(file.data() + file.size()), Qui(Inizio) {}

QByteArrayView LettoreCoppie::Riga() {
    const char* const inizio = Qui;
    const auto* fine = static_cast<const char*>(std::memchr(inizio, '\n', size_t(Fine - inizio)));
    Qui = fine ? fine + 1 : Fine;
    if (!fine) fine = Fine;
    if (fine > inizio && fine[-1] == '\r') --fine;
    return {inizio, fine - inizio};
}

bool LettoreCoppie::Avanti() {
    if (Qui == Fine) {
        LaFine = true;
        Codice = 0, Valore = {};
        return false;
    }
    const QByteArrayView codice = Riga();
    int letto = 0, cifre = 0;
    const char* c = codice.begin();
    while (c != codice.end() && (*c == ' ' || *c == '\t')) ++c;
    for (; c != codice.end() && *c >= '0' && *c <= '9' && cifre < 5; ++c, ++cifre)
        letto = letto * 10 + *c - '0';
    while (c != codice.end() && (*c == ' ' || *c == '\t')) ++c;
    if (cifre == 0 || c != codice.end()) Rifiuta(codice, Traduci("codice di gruppo non valido"));
    Codice = letto;
    Valore = Riga();
    return true;
}

double LettoreCoppie::Reale(QByteArrayView valore) const {
    const auto numero = LeggiReale(valore);
    if (!numero) Rifiuta(valore, Traduci("numero non valido"));
    return *numero;
}

int LettoreCoppie::Intero(QByteArrayView valore) const {
    if (const auto numero = LeggiIntero(valore)) return *numero;
    return int(std::clamp(Reale(valore), -2e9, 2e9));  // some programs write flags as "1.0"
}

void LettoreCoppie::Rifiuta(QByteArrayView punto, const QString& motivo) const {
    const auto riga = std::count(Inizio, punto.data(), '\n') + 1;
    throw ErroreDxf{Componi(Traduci("riga %d: %s"), {riga, motivo})};
}

void GruppiDxf::LeggiDatiAggiunti(bool& nostri) {
    constexpr int Programma = 1001, Testo = 1000;
    if (Coppie.Codice == Programma) {
        const QByteArray nome = Coppie.Valore.trimmed().toByteArray().toUpper();
        nostri = nome == ProprioDxf::Programma;
        Estranei |= !nostri && !nome.startsWith("ACAD");
    }
    if (nostri && Coppie.Codice == Testo) Propri.push_back(Coppie.Valore);
}

std::optional<QByteArrayView> GruppiDxf::Proprio(QByteArrayView chiave) const {
    for (const QByteArrayView dato : Propri) {
        if (dato == chiave) return QByteArrayView();
        if (dato.startsWith(chiave) && dato[chiave.size()] == ' ') return dato.sliced(chiave.size() + 1);
    }
    return std::nullopt;
}

void GruppiDxf::Leggi() {
    Dati.reset();
    Elenco.clear();
    Pezzi.resize(0);
    Propri.clear();
    Estranei = false;
    bool dentro = true, nostri = false;
    while (Coppie.Avanti() && Coppie.Codice != 0) {
        const int codice = Coppie.Codice;
        if (codice == 101) dentro = false;  // a second description of the same record, for newer programs
        if (codice >= Massimo) LeggiDatiAggiunti(nostri);
        if (!dentro || codice >= Massimo) continue;
        if (codice == 3) Pezzi += Coppie.Valore;
        Elenco.push_back({codice, Coppie.Valore});
        Dati.set(size_t(codice));
        Valori[size_t(codice)] = Coppie.Valore;
    }
    if (!Pezzi.isEmpty()) Pezzi += Testo(1);
}
