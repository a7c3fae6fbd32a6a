#include "cad/tables/names.h"

bool StessoNome(QStringView a, QStringView b) {
    return a.trimmed().compare(b.trimmed(), Qt::CaseInsensitive) == 0;
}

int CercaLayer(QStringView nome, const Tabelle& t) {
    return CercaNome(nome.left(MassimoNomeLayer), t.ListaLayer);
}

int CercaTratteggio(QStringView nome, const Tabelle& t) {
    return CercaNome(nome, t.ListaStiliTratteggio);
}

int CercaFonte(QStringView nomeFile, const Tabelle& t) {
    for (size_t i = 0; i < t.ListaFonti.size(); ++i)
        if (StessoNome(t.ListaFonti[i].NomeFile, nomeFile)) return int(i);
    return -1;
}

int CercaStileTesto(QStringView nome, const Tabelle& t) {
    return CercaNome(nome, t.ListaStiliTesto);
}

int AggiungiLayer(Tabelle& t, const QString& nome, Colore colore, int tipoLinea, bool congelato) {
    if (const int indice = CercaLayer(nome, t); indice >= 0) return indice;
    t.ListaLayer.push_back(
        {nome.left(MassimoNomeLayer), colore, std::max(tipoLinea, PrimoTipoLinea), congelato});
    return int(t.ListaLayer.size()) - 1;
}

int AggiungiStileTesto(Tabelle& t, const QString& nome, int font, double altezza, double larghezza) {
    if (const int indice = CercaStileTesto(nome, t); indice >= 0) return indice;
    t.ListaStiliTesto.push_back({nome, font, altezza, larghezza});
    return int(t.ListaStiliTesto.size()) - 1;
}

QString NomeLayerLibero(const QString& nome, const Tabelle& t) {
    QString libero = nome.left(MassimoNomeLayer);
    for (int n = 1; CercaLayer(libero, t) >= 0; ++n) {
        const QString numero = '~' + QString::number(n);
        libero = nome.left(MassimoNomeLayer - numero.size()) + numero;
    }
    return libero;
}

int IndiceDaTipoLinea(int codice, const Tabelle& t) {
    if (codice == TipoLineaDaBlocco) return 1;
    return codice >= 0 && codice < int(t.ListaTipiLinea.size()) - PrimoTipoLinea ? codice + PrimoTipoLinea
                                                                                 : 0;
}

int TipoLineaDaIndice(int indice, const Tabelle& t) {
    if (indice == 1) return TipoLineaDaBlocco;
    return indice >= PrimoTipoLinea && indice < int(t.ListaTipiLinea.size()) ? indice - PrimoTipoLinea
                                                                             : TipoLineaDaLayer;
}

Colore ColoreEffettivo(Colore colore, int layer, const Tabelle& t) {
    if (colore >= 0) return colore;
    return size_t(layer) < t.ListaLayer.size() ? t.ListaLayer[layer].Colore : Bianco;
}

const InfoTipoLinea& TipoLineaEffettivo(int codice, int layer, const Tabelle& t) {
    static const InfoTipoLinea continua;
    int indice = codice < 0 ? PrimoTipoLinea : IndiceDaTipoLinea(codice, t);
    if (codice < 0 && size_t(layer) < t.ListaLayer.size()) indice = t.ListaLayer[layer].TipoLinea;
    return indice >= PrimoTipoLinea && size_t(indice) < t.ListaTipiLinea.size() ? t.ListaTipiLinea[indice]
                                                                                : continua;
}
