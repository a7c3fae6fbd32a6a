#include "cad/files/dxf_context.h"
#include "cad/files/dxf_fonts.h"
#include "cad/files/dxf_own_data.h"
#include "cad/files/dxf_units.h"
#include "cad/tables/coordinate_format.h"
#include "cad/tables/names.h"
#include "platform/numbers.h"

namespace {

bool StessiTratti(const InfoTipoLinea& a, const InfoTipoLinea& b) {
    if (a.Continua() || b.Continua()) return a.Continua() && b.Continua();
    double totale = 0;
    for (const ElementoTipoLinea& e : a.Elementi) totale += e.Lunghezza;
    return std::equal(a.Elementi.begin(), a.Elementi.end(), b.Elementi.begin(), b.Elementi.end(),
                      [&](const ElementoTipoLinea& x, const ElementoTipoLinea& y) {
                          return x.Tipo == y.Tipo && std::abs(x.Lunghezza - y.Lunghezza) <= 1e-4 * totale;
                      });
}

// Texts and shapes in a line type don't fit into a file: ours is the better one.
bool Complesso(const InfoTipoLinea& tipo) {
    return std::ranges::any_of(tipo.Elementi, [](const auto& e) { return e.Tipo == Tratto::Complesso; });
}

// Other programs have other line types under the names that we know, and longer names, which may begin alike.
void AggiungiTipoLinea(ContestoDxf& c, InfoTipoLinea tipo) {
    std::vector<InfoTipoLinea>& lista = c.Tab.ListaTipiLinea;
    const QString intero = tipo.Nome;
    tipo.Nome = intero.left(LunghezzaNomeTipoLinea);
    for (int n = 1;; ++n) {
        const int trovato = CercaNome(tipo.Nome, lista);
        if (trovato < 0) {
            lista.push_back(tipo);
            break;
        }
        InfoTipoLinea& nostro = lista[size_t(trovato)];
        const auto altro = c.TipiLinea.find(tipo.Nome);
        if (altro == c.TipiLinea.end() || altro->second == intero) {
            if (Complesso(nostro) || (c.Modo.Importa && StessiTratti(nostro, tipo))) break;
            if (!c.Modo.Importa) {
                nostro = tipo;
                break;
            }
        }
        const QString numero = '~' + QString::number(n);
        tipo.Nome = intero.left(LunghezzaNomeTipoLinea - numero.size()) + numero;
    }
    c.TipiLinea[tipo.Nome] = intero;
    if (tipo.Nome != intero) c.Nomi.Rinomina('T', c.Gruppi, tipo.Nome);
}

void LeggiTipoLinea(ContestoDxf& c) {
    InfoTipoLinea tipo;
    tipo.Nome = c.Nomi.DaRiga('T', c.Gruppi).toUpper();
    tipo.Descrizione = c.Testi.Nome(c.Gruppi.Testo(3)).left(LunghezzaDescrizione);
    for (const char* fisso : {"BYLAYER", "BYBLOCK", "DALAYER", "DABLOCCO", "CONTINUOUS", "CONTINUA"})
        if (tipo.Nome == QLatin1String(fisso)) return;

    double totale = 0;
    bool conForme = false;
    for (const auto& [codice, valore] : c.Gruppi.Tutti()) {
        conForme |= codice == 74 && c.Coppie.Intero(valore) != 0;
        if (codice != 49) continue;
        const QByteArrayView campo = valore.trimmed();
        const bool croce = campo.startsWith('x');
        const double segno = LeggiReale(croce ? campo.sliced(1) : campo).value_or(0);
        const double lunghezza = std::abs(segno);
        const Tratto tratto = croce                    ? Tratto::Croce
                              : lunghezza < Tolleranza ? Tratto::Punto
                              : segno < 0              ? Tratto::Spazio
                                                       : Tratto::Linea;
        tipo.Elementi.push_back({tratto, lunghezza, {}});
        totale += lunghezza;
    }
    if (const auto generi = c.Gruppi.Proprio(ProprioDxf::Elementi))
        for (size_t i = 0; i < tipo.Elementi.size() && i < size_t(generi->size()); ++i)
            if ((*generi)[qsizetype(i)] - '0' == int(Tratto::Croce)) tipo.Elementi[i].Tipo = Tratto::Croce;
    if (totale < Tolleranza) tipo.Elementi = {{Tratto::Linea, LunghezzaContinua, {}}};

    if (conForme) c.Tralascia(TESTO("testi e forme nei tipi di linea"));
    if (c.Modo.Importa && !tipo.Continua()) {
        const double scala = c.Esito.disegno.Valori.ScalaTipoLinea / c.Modo.ScalaTipiLinea;
        for (ElementoTipoLinea& e : tipo.Elementi) e.Lunghezza *= scala;
    }
    AggiungiTipoLinea(c, std::move(tipo));
}

void LeggiLayer(ContestoDxf& c) {
    const GruppiDxf& g = c.Gruppi;
    const size_t numero = c.Tab.ListaLayer.size();
    c.Nomi.DaRiga('L', g);
    const int indice = c.Nomi.Layer(g.Testo(2));
    if (c.Modo.Importa && size_t(indice) < numero) return;
    InfoLayer& layer = c.Tab.ListaLayer[indice];
    layer.Colore = ColoreDxf(g, Bianco);
    if (layer.Colore == ColoreDaBlocco) layer.Colore = Nero;
    if (layer.Colore == ColoreDaLayer) layer.Colore = Bianco;
    layer.TipoLinea = g.Ha(6) ? std::max(0, c.Nomi.TipoLinea(g.Testo(6))) + PrimoTipoLinea : PrimoTipoLinea;
    const bool spento = g.Intero(62) < 0;
    layer.Congelato = spento || g.Intero(70) & 1;
    if (g.Intero(370, -1) >= 0) c.Tralascia(TESTO("spessore di penna"));
    if (g.Intero(70) & 4) c.Tralascia(TESTO("layer bloccati"));
    if (g.Intero(290, 1) == 0 && !StessoNome(layer.Nome, u"DEFPOINTS"))
        c.Tralascia(TESTO("layer che non si stampano"));
}

void LeggiStile(ContestoDxf& c) {
    const GruppiDxf& g = c.Gruppi;
    if (g.Intero(70) & 1) return;  // a file of shapes
    InfoStile stile{c.Nomi.DaRiga('S', g).toUpper(), 0, g.Reale(40), g.Reale(41, 1)};
    if (stile.Nome.isEmpty()) return;
    if (g.Reale(50) != 0 || g.Intero(71) != 0) c.Tralascia(TESTO("testi inclinati o specchiati"));
    const int esistente = CercaStileTesto(stile.Nome, c.Tab);
    if (esistente >= 0 && c.Modo.Importa) return;
    ImpostaFontDxf(stile, c.Testi.Nome(g.Testo(3)), c.Tab, c.Voce, c.FontiMancanti);
    if (esistente < 0)
        c.Tab.ListaStiliTesto.push_back(std::move(stile));
    else
        c.Tab.ListaStiliTesto[esistente] = std::move(stile);
}

}  // namespace

void LeggiHeaderDxf(ContestoDxf& c) {
    ValoriCorrenti& valori = c.Esito.disegno.Valori;
    const LettoreCoppie& coppia = c.Coppie;
    QByteArrayView variabile;
    while (c.Coppie.Avanti() && coppia.Codice != 0) {
        const auto e = [&](const char* nome, int codice) {
            return coppia.Codice == codice && variabile == QByteArrayView(nome);
        };
        if (coppia.Codice == 9) {
            variabile = coppia.Valore.trimmed();
        } else if (e("$ACADVER", 1)) {
            c.Testi.ImpostaVersione(coppia.Valore);
        } else if (e("$DWGCODEPAGE", 3)) {
            c.Testi.ImpostaPagina(coppia.Valore);
        } else if (e("$ANGBASE", 50)) {
            const double quarti = coppia.Reale() / 90;
            valori.Angoli.DirezioneAngoli = quarti == 1 || quarti == 2 || quarti == 3 ? int(quarti) : 0;
        } else if (e("$ANGDIR", 70)) {
            valori.Angoli.SensoAngoli = coppia.Intero() == 1;
        } else if (e("$AUNITS", 70)) {
            valori.Angoli.FattoreAngoli = FattoreDaUnitaDxf(coppia.Intero());
        } else if (e("$AUPREC", 70)) {
            // Fewer than the user reads would hide what he measures.
            valori.DecimaliAngoli =
                std::max(valori.DecimaliAngoli, std::clamp(coppia.Intero(), 0, MassimiDecimali));
        } else if (e("$LTSCALE", 40)) {
            valori.ScalaTipoLinea = coppia.Reale() > 0 ? coppia.Reale() : 1;
        } else if (e("$PDMODE", 70)) {
            const int stile = coppia.Intero() & 0x7F;
            valori.StilePuntoCorrente = stile % 32 > 4 ? 0 : stile;
        } else if (e("$PDSIZE", 40)) {
            valori.DimensionePunto = PuntoDaDimensioneDxf(coppia.Reale());
        } else if (e("$INSUNITS", 70)) {
            valori.UnitaAltrui = std::clamp(coppia.Intero(), 0, 24);
        } else if (e("$MEASUREMENT", 70)) {
            valori.MetricoAltrui = coppia.Intero() == 1;
        }
    }
}

void LeggiTabelleDxf(ContestoDxf& c) {
    c.Coppie.SaltaRecord();
    while (!c.Coppie.FineSezione()) {
        const QByteArrayView nome = c.Coppie.Valore;
        c.Gruppi.Leggi();
        if (!c.Gruppi.Ha(2)) continue;
        if (nome == "LTYPE") LeggiTipoLinea(c);
        if (nome == "LAYER") LeggiLayer(c);
        if (nome == "STYLE") LeggiStile(c);
        if (nome == "APPID") c.Nostro |= c.Gruppi.Testo(2).trimmed() == ProprioDxf::Programma;
    }
}
