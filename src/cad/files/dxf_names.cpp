#include "cad/files/dxf_context.h"
#include "cad/files/dxf_own_data.h"
#include "cad/tables/aci_colors.h"
#include "cad/tables/names.h"
#include "platform/messages.h"
#include "platform/text.h"
#include "platform/translate.h"

NomiDxf::NomiDxf(Tabelle& tab, const TestiDxf& testi, Interlocutore& voce)
    : Tab(tab), Testi(testi), Voce(voce) {
    for (size_t i = 0; i < Tab.ListaLayer.size(); ++i)
        PerNome.emplace(Tab.ListaLayer[i].Nome.toUpper(), int(i));
}

QString NomiDxf::DaRiga(char tabella, const GruppiDxf& g) {
    const QString nelFile = Testi.Nome(g.Testo(2));
    const auto proprio = g.Proprio(ProprioDxf::Nome);
    if (!proprio) return nelFile;
    return Propri[{tabella, nelFile.toUpper()}] = Testi.Nome(*proprio);
}

void NomiDxf::Rinomina(char tabella, const GruppiDxf& g, const QString& nostro) {
    Propri[{tabella, Testi.Nome(g.Testo(2)).toUpper()}] = nostro;
}

QString NomiDxf::Proprio(char tabella, QByteArrayView nome) const {
    const QString nelFile = Testi.Nome(nome);
    const auto proprio = Propri.empty() ? Propri.end() : Propri.find({tabella, nelFile.toUpper()});
    return proprio == Propri.end() ? nelFile : proprio->second;
}

int NomiDxf::Layer(QByteArrayView nome) {
    return Ricorda(UltimoLayer, nome, [&] { return TrovaLayer(nome); });
}

int NomiDxf::TipoLinea(QByteArrayView nome) {
    return Ricorda(UltimoTipoLinea, nome, [&] { return TrovaTipoLinea(nome); });
}

int NomiDxf::StileTesto(QByteArrayView nome) {
    return Ricorda(UltimoStile, nome, [&] { return std::max(0, CercaStileTesto(Proprio('S', nome), Tab)); });
}

int NomiDxf::TrovaLayer(QByteArrayView nome) {
    const auto [posto, nuovo] = Trovati.try_emplace(std::string_view(nome.data(), size_t(nome.size())), 0);
    if (nuovo) {
        const QString intero = Proprio('L', nome);
        const auto [perNome, mancava] = PerNome.try_emplace(intero.toUpper(), int(Tab.ListaLayer.size()));
        if (mancava) {
            const QString breve = NomeLayerLibero(intero, Tab);
            if (breve != intero)
                Voce.ScriviMessaggio(Componi(Traduci("Layer \"%s\" rinominato in \"%s\""), {intero, breve}));
            Tab.ListaLayer.push_back({breve});
        }
        posto->second = perNome->second;
    }
    return posto->second;
}

int NomiDxf::TrovaTipoLinea(QByteArrayView nome) const {
    const QString testo = Proprio('T', nome);
    const auto e = [&](const char16_t* altro) { return StessoNome(testo, altro); };
    if (e(u"BYBLOCK") || e(u"DABLOCCO")) return TipoLineaDaBlocco;
    if (e(u"CONTINUOUS")) return 0;
    return TipoLineaDaIndice(CercaNome(testo, Tab.ListaTipiLinea), Tab);
}

Colore ColoreVero(int rgb) {
    return ColoreRgb(rgb >> 16 & 255, rgb >> 8 & 255, rgb & 255);
}

Colore ColoreDxf(const GruppiDxf& g, Colore predefinito, int scarto) {
    if (g.Ha(420 + scarto)) return ColoreVero(g.Intero(420 + scarto));
    if (!g.Ha(62 + scarto)) return predefinito;
    const auto numero = int(std::abs(qint64(g.Intero(62 + scarto))) & 0xFFFFFF);  // below 0: the layer is off
    if (numero == 0) return ColoreDaBlocco;
    if (numero == 256) return ColoreDaLayer;
    return numero < 256 ? ColoreDaIndiceAci(numero) : numero;
}
