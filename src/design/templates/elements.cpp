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
                                                  {CategoriaFineCiglio, TESTO("Fine ciglio")},
                                                  {CategoriaOpera, TESTO("Opera d'arte")}};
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

namespace {

struct Riga {
    const RPSez* Punto;
    double Posto;
};

// The left edge of the carriageway lies to the right of its kerb, the right one to the left.
int Ciglio(const RPSez& p) {
    const auto segnato = [&p](QStringView segno) {
        return p.CColleg.compare(segno, Qt::CaseInsensitive) == 0;
    };
    return segnato(u"BSX") - segnato(u"BDX");
}
bool PrimaDi(const Riga& a, const Riga& b) {
    return std::abs(a.Posto - b.Posto) < StessoPosto ? Ciglio(*a.Punto) < Ciglio(*b.Punto)
                                                     : a.Posto < b.Posto;
}

// Whether rows go on to the right, also at a face that leans over.
bool VaADestra(const RPSez& a, const RPSez& b) {
    const double passo = b.DAsse - a.DAsse;
    return passo >= StessoPosto ||
           ((passo > -StessoPosto || Ripido(PostoInSezione(a), PostoInSezione(b))) && Ciglio(a) <= Ciglio(b));
}

// Rows that were typed one after the other on one side of the middle, from there outwards. Where only a kerb
// stands, the first rows of a platform run inwards.
std::vector<Riga> InFuori(std::span<const RPSez> tratta, double mezzo, bool prima) {
    std::vector<Riga> righe;
    for (const RPSez& p : tratta) righe.push_back({&p, p.DAsse});
    const auto lontana = [mezzo](const Riga& r) { return std::abs(r.Posto - mezzo); };
    const auto inizio = std::ranges::find_if(righe, [&](const Riga& r) { return lontana(r) >= StessoPosto; });
    const double verso = inizio == righe.end() ? 0 : lontana(righe.back()) - lontana(*inizio);
    if (std::abs(verso) < StessoPosto ? prima && inizio == righe.begin() : verso < 0)
        std::ranges::reverse(righe);
    for (size_t i = 1; i < righe.size(); ++i)
        if (lontana(righe[i]) < lontana(righe[i - 1]) &&
            Ripido(PostoInSezione(*righe[i - 1].Punto), PostoInSezione(*righe[i].Punto)))
            righe[i].Posto = righe[i - 1].Posto;
    return righe;
}

// The rows of a platform say themselves how they follow each other. Typed from one side to the other they
// keep their order. Else their distance tells; and of two at one distance the edge of the carriageway, if it
// is marked, or else the one that its half comes to later stands further out.
PuntiSezione DaSinistra(const PuntiSezione& righe) {
    const auto torna = std::not_fn(VaADestra);
    if (std::ranges::adjacent_find(righe, torna) == righe.end()) return righe;
    if (std::adjacent_find(righe.rbegin(), righe.rend(), torna) == righe.rend())
        return {righe.rbegin(), righe.rend()};
    const auto [primo, ultimo] = std::ranges::minmax_element(righe, {}, &RPSez::DAsse);
    const bool accanto = primo->DAsse > -StessoPosto || ultimo->DAsse < StessoPosto;  // to the axis
    const double mezzo = accanto ? (primo->DAsse + ultimo->DAsse) / 2 : 0;
    const auto lato = [mezzo](const RPSez& p) {
        return std::abs(p.DAsse - mezzo) < StessoPosto ? 0 : p.DAsse > mezzo ? 1 : -1;
    };
    std::vector<Riga> ordinate;
    for (auto da = righe.begin(); da != righe.end();) {
        // What stands in the middle goes with the rows behind it.
        const auto sua = std::ranges::find_if(da, righe.end(), lato);
        const int suo = sua == righe.end() ? 1 : lato(*sua);
        const auto fino = std::find_if(sua, righe.end(), [&](const RPSez& p) { return lato(p) != suo; });
        for (const Riga& r : InFuori({da, fino}, mezzo, da == righe.begin()))
            ordinate.insert(suo > 0 ? std::ranges::upper_bound(ordinate, r, PrimaDi)
                                    : std::ranges::lower_bound(ordinate, r, PrimaDi),
                            r);
        da = fino;
    }
    PuntiSezione punti;
    for (const Riga& r : ordinate) punti.push_back(*r.Punto);
    return punti;
}

}  // namespace

void DisponiPiattaforma(PuntiSezione& punti, const ListaStrati& strati) {
    std::vector<PuntiStrato> divisi = DividiPerStrato(std::move(punti), strati);
    for (PuntiStrato& strato : divisi) {
        const std::vector<Punto> linea = LineaStrato(strato.Punti, strato.Codice);
        if (linea.empty() || PuntiAperti(linea) != linea.size()) continue;  // an outline
        if (strato.DaOrdinare() || (strato.Tipo == TipoFondazione && SenzaRitorno(linea)))
            strato.Punti = DaSinistra(strato.Punti);
    }
    punti = Riunisci(std::move(divisi));
}

PuntiSezione PuntiElemento(const ElementoProgetto& elemento, const ListaStrati& strati) {
    PuntiSezione punti = PuntiComeScritti(elemento, strati);
    if (elemento.Categoria == CategoriaPiattaforma) DisponiPiattaforma(punti, strati);
    return punti;
}
