#include "design/templates/elements.h"

#include <span>

#include "design/sections/section_points.h"
#include "platform/text.h"
#include "platform/translate.h"
#include "platform/values.h"

const std::vector<CategoriaElemento> CategorieElemento = {{"A1", TESTO("Scarpata")},
                                                          {"A2", TESTO("Pendenza", "trasversale")},
                                                          {"A3", TESTO("Cunetta")},
                                                          {"A4", TESTO("Argine")},
                                                          {"A5", TESTO("Fosso")},
                                                          {"A6", TESTO("Marciapiede")},
                                                          {"B1", TESTO("Muro di sostegno")},
                                                          {"V", TESTO("Varie")}};

QString NomeCategoria(const QString& codice) {
    static constexpr CategoriaElemento altre[] = {{CategoriaPiattaforma, TESTO("Piattaforma")},
                                                  {CategoriaInizioCiglio, TESTO("Inizio ciglio")},
                                                  {CategoriaFineCiglio, TESTO("Fine ciglio")}};
    const auto cerca = [&codice](const auto& categorie) {
        for (const CategoriaElemento& c : categorie)
            if (codice.compare(QLatin1String(c.Codice), Qt::CaseInsensitive) == 0) return Traduci(c.Nome);
        return QString();
    };
    const QString nome = cerca(altre);
    return nome.isEmpty() ? cerca(CategorieElemento) : nome;
}

QString TestoDiCampo(QString testo) {
    for (QChar& c : testo) {
        if (c == Separatore) c = '&';
        if (c < ' ' || c == QChar::LineSeparator || c == QChar::ParagraphSeparator) c = ' ';
    }
    return testo;
}

std::optional<double> NumeroDiCampo(const QString& campo) {
    return campo.trimmed().isEmpty() ? std::nullopt : std::optional(ValoreReale(campo));
}

RigheElemento LeggiRighe(const QString& testo) {
    const QStringList campi = testo.split(Separatore);
    RigheElemento righe;
    for (int i = 0; i + 4 < campi.size(); i += 5) {
        RigaElemento riga{NumeroDiCampo(campi[i]), NumeroDiCampo(campi[i + 1]), NumeroDiCampo(campi[i + 2]),
                          campi[i + 3], campi[i + 4]};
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
            testo += TestoReale(numero) + Separatore;
        testo += riga.Nota + Separatore + riga.Codice + Separatore;
    }
    return testo;
}

void CompletaRighe(RigheElemento& righe) {
    if (righe.empty()) return;
    for (size_t i = 0; i + 1 < righe.size(); ++i) {
        RigaElemento &a = righe[i], &b = righe[i + 1];
        if (!a.Distanza || !b.Distanza || !a.Quota) continue;
        const double tratto = *b.Distanza - *a.Distanza;
        if (b.Quota && !a.Pendenza) a.Pendenza = DividiSicuro(*b.Quota - *a.Quota, tratto, 0);
        if (!b.Quota && a.Pendenza) b.Quota = *a.Quota + tratto * *a.Pendenza;
    }
    for (size_t i = righe.size() - 1; i-- > 0;) {
        RigaElemento &a = righe[i], &b = righe[i + 1];
        if (!a.Quota && a.Distanza && a.Pendenza && b.Distanza && b.Quota)
            a.Quota = *b.Quota - (*b.Distanza - *a.Distanza) * *a.Pendenza;
    }
    righe.back().Pendenza.reset();
}

// The layer on which a point is carried on: the one that its code names, or the one that its own refers to.
static int StratoProiezione(const RigaElemento& riga, const RStrato& suo) {
    if (!riga.DaProiettare()) return 0;
    const QString dopo = riga.Codice.mid(riga.Codice.indexOf("***") + 3, 3);
    const int codice = ValoreIntero(dopo.section(' ', 0, 0));
    return codice != 0 ? codice : suo.StratoRif;
}

PuntiSezione PuntiComeScritti(const ElementoProgetto& elemento, const ListaStrati& strati) {
    PuntiSezione punti;
    for (const RStrato& strato : strati) {
        const auto righe = elemento.Strati.find(strato.Codice);
        if (righe == elemento.Strati.end()) continue;
        for (const RigaElemento& riga : righe->second) {
            RPSez punto;
            punto.Strato = strato.Codice, punto.Proiezione = StratoProiezione(riga, strato);
            punto.Nota = riga.Nota, punto.CColleg = riga.Codice, punto.Origin = DelProgetto;
            punto.DAsse = riga.Distanza.value_or(0), punto.Quota = riga.Quota.value_or(0);
            punti.push_back(std::move(punto));
        }
    }
    return punti;
}

// Whether a line leads once along each side of the axis, in whichever order. A ring comes back.
static bool SenzaRitorno(const std::vector<Punto>& linea) {
    for (const int lato : {-1, 1}) {
        const auto suo = [=](Punto p) { return p.Est * lato > StessoPosto; };
        const auto da = std::ranges::find_if(linea, suo), fino = std::find_if_not(da, linea.end(), suo);
        const bool avanti = std::ranges::is_sorted(da, fino, {}, &Punto::Est),
                   indietro = std::ranges::is_sorted(da, fino, std::greater(), &Punto::Est);
        if (std::any_of(fino, linea.end(), suo) || (!avanti && !indietro)) return false;
    }
    return true;
}

// Whether half of a platform was typed outwards. Of a kerb alone the mark of the carriageway's edge tells.
static bool InFuori(std::span<const RPSez> meta) {
    const QLatin1String ciglio(meta.front().DAsse < 0 ? "BSX" : "BDX");
    return (meta.front().CColleg.compare(ciglio, Qt::CaseInsensitive) == 0 ||
            !Ripido(PostoInSezione(meta.front()), PostoInSezione(meta.back()))) &&
           std::ranges::adjacent_find(meta, [](const RPSez& a, const RPSez& b) {
               return std::abs(b.DAsse) < std::abs(a.DAsse) && !Ripido(PostoInSezione(a), PostoInSezione(b));
           }) == meta.end();
}

// Both halves typed outwards, with no row on the axis and only a kerb beyond the carriageway, look like a
// line that runs one way. The marks of its edges tell.
static void UnisciMeta(PuntiSezione& strada) {
    if (strada.empty()) return;
    const auto sinistra = [](const RPSez& p) { return p.DAsse < 0; };
    const bool prima = sinistra(strada.front());
    const auto altra = std::ranges::find(strada, !prima, sinistra);
    if (altra == strada.end() || std::find_if(altra, strada.end(), [&](const RPSez& p) {
                                     return sinistra(p) == prima;
                                 }) != strada.end())
        return;
    if (!InFuori({strada.begin(), altra}) || !InFuori({altra, strada.end()})) return;
    if (!prima) std::rotate(strada.begin(), altra, strada.end());
    std::reverse(strada.begin(), std::ranges::find(strada, false, sinistra));
}

void DisponiPiattaforma(PuntiSezione& punti, const ListaStrati& strati) {
    std::vector<PuntiStrato> divisi = DividiPerStrato(std::move(punti), strati);
    for (PuntiStrato& strato : divisi) {
        const std::vector<Punto> linea = LineaStrato(strato.Punti, strato.Codice);
        if (PuntiAperti(linea) != linea.size()) continue;  // an outline
        const int tipo = strato.Tipo;
        if (tipo == StratoFondazione && SenzaRitorno(linea)) strato.Tipo = StratoDaOrdinare;
        if (strato.DaOrdinare()) UnisciMeta(strato.Punti);
        strato.Ordina();
        strato.Tipo = tipo;
    }
    punti = Riunisci(std::move(divisi));
}

PuntiSezione PuntiElemento(const ElementoProgetto& elemento, const ListaStrati& strati) {
    PuntiSezione punti = PuntiComeScritti(elemento, strati);
    if (elemento.Categoria == CategoriaPiattaforma) DisponiPiattaforma(punti, strati);
    return punti;
}
