#include "output/reports/export.h"

#include "platform/code_page.h"
#include "platform/numbers.h"

namespace {

// In quotes only when it would be read as something else.
QString campo(const QString& valore, const QString& separatore) {
    if ((separatore.isEmpty() || !valore.contains(separatore)) && !valore.contains('"') &&
        !valore.contains('\n') && !valore.contains('\r'))
        return valore;
    return '"' + QString(valore).replace('"', "\"\"") + '"';
}

QString valoreEsportato(const Listato& elenco, int riga, const Listato::DatiColonna& colonna,
                        const QString& decimale) {
    if (const auto numero = elenco.Numero(riga, colonna)) return TestoReale(*numero).replace('.', decimale);
    QString testo = elenco.Parola(riga, colonna).toString();
    if (colonna.Valori.Lato == Allineamento::Destra && EReale(testo)) testo.replace('.', decimale);
    return testo;
}

}  // namespace

QByteArray EsportaListato(const Listato& elenco, const OpzioniEsporta& opzioni) {
    QString testo;
    const auto aggiungi = [&](const QString& valore) {
        testo += campo(valore, opzioni.Separatore) + opzioni.Separatore;
    };
    if (opzioni.Titoli && !elenco.Colonne.empty()) {
        for (const auto& colonna : elenco.Colonne)
            aggiungi(QString(colonna.Titolo).replace(';', ' ').leftJustified(int(colonna.Larghezza)));
        testo += "\r\n";
    }
    for (int riga = 0; riga < elenco.Righe(); riga++) {
        if (elenco.EDati(riga)) {
            for (const auto& colonna : elenco.Colonne)
                aggiungi(valoreEsportato(elenco, riga, colonna, opzioni.Decimale));
        } else if (elenco.Colonne.empty()) {
            testo += elenco.TestoRiga(riga);
        } else if (opzioni.Testi && elenco.GenereRiga(riga) == Listato::Genere::Testo) {
            testo += campo(elenco.TestoRiga(riga).toString(), opzioni.Separatore);
        } else {
            continue;
        }
        testo += "\r\n";
    }
    return InWindows1252(testo);
}

std::optional<QString> DecodificaSeparatore(const QString& testo) {
    QString separatore = testo;
    for (qsizetype i = separatore.indexOf('#'); i >= 0; i = separatore.indexOf('#', i + 1)) {
        const auto codice = LeggiIntero(QStringView(separatore).mid(i + 1, 3));
        if (!codice || *codice < 0 || *codice > 255) return {};
        separatore.replace(i, 4, DaWindows1252(QByteArray(1, char(*codice))));
    }
    return separatore;
}
