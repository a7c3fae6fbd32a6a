#include "design/templates/elements.h"

#include "platform/text.h"
#include "platform/translate.h"

const std::vector<CategoriaElemento> CategorieElemento = {
    {"A1", TESTO("Scarpata")},         {"A2", TESTO("Pendenza")}, {"A3", TESTO("Cunetta")},
    {"A4", TESTO("Argine")},           {"A5", TESTO("Fosso")},    {"A6", TESTO("Marciapiede")},
    {"B1", TESTO("Muro di sostegno")}, {"V", TESTO("Varie")}};

QString NomeCategoria(const QString& codice) {
    if (codice.compare(CategoriaPiattaforma, Qt::CaseInsensitive) == 0) return Traduci("Piattaforma");
    for (const CategoriaElemento& c : CategorieElemento)
        if (codice.compare(QLatin1String(c.Codice), Qt::CaseInsensitive) == 0) return Traduci(c.Nome);
    return {};
}

RigheElemento LeggiRighe(const QString& testo) {
    const QStringList campi = testo.split(Separatore);
    // A text that is no number counts as 0, as it always did.
    const auto numero = [](const QString& campo) {
        return campo.trimmed().isEmpty() ? std::nullopt : std::optional(ValoreReale(campo));
    };
    RigheElemento righe;
    for (int i = 0; i + 4 < campi.size(); i += 5) {
        RigaElemento riga{numero(campi[i]), numero(campi[i + 1]), numero(campi[i + 2]), campi[i + 3],
                          campi[i + 4]};
        if (riga.Vuota()) break;
        righe.push_back(std::move(riga));
    }
    return righe;
}

QString ScriviRighe(const RigheElemento& righe) {
    QString testo;
    for (const RigaElemento& riga : righe) {
        if (riga.Vuota()) continue;
        for (const std::optional<double>& numero : {riga.Distanza, riga.Quota, riga.Pendenza})
            testo += (numero ? TestoReale(*numero) : QString()) + Separatore;
        testo += riga.Nota + Separatore + riga.Codice + Separatore;
    }
    return testo;
}

// The layer on which a point is carried on: the one that its code names, or the one that its own refers to.
static int StratoProiezione(const RigaElemento& riga, const RStrato& suo) {
    if (!riga.DaProiettare()) return 0;
    const QString dopo = riga.Codice.mid(riga.Codice.indexOf("***") + 3, 3);
    const int codice = ValoreIntero(dopo.section(' ', 0, 0));
    return codice != 0 ? codice : suo.StratoRif;
}

PuntiSezione PuntiElemento(const ElementoProgetto& elemento, const ListaStrati& strati) {
    PuntiSezione punti;
    for (const RStrato& strato : strati) {
        const auto righe = elemento.Strati.find(strato.Codice);
        if (righe == elemento.Strati.end()) continue;
        for (const RigaElemento& riga : righe->second) {
            RPSez punto;
            punto.Strato = strato.Codice, punto.Proiezione = StratoProiezione(riga, strato);
            punto.Nota = riga.Nota, punto.CColleg = riga.Codice, punto.Origin = "AA";
            punto.DAsse = riga.Distanza.value_or(0), punto.Quota = riga.Quota.value_or(0);
            punti.push_back(std::move(punto));
        }
    }
    return punti;
}
