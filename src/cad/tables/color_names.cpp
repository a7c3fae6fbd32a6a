#include "cad/tables/color_names.h"

#include <QtCore/QStringList>

#include "cad/tables/aci_colors.h"
#include "cad/tables/names.h"
#include "platform/numbers.h"
#include "platform/translate.h"

namespace {

constexpr const char* Nomi[] = {TESTO("Rosso"), TESTO("Giallo"),  TESTO("Verde"), TESTO("Ciano"),
                                TESTO("Blu"),   TESTO("Magenta"), TESTO("Bianco")};

std::optional<Colore> ColoreDaComponenti(const QString& testo) {
    const QStringList parti = testo.split(',');
    if (parti.size() != 3) return std::nullopt;
    Colore colore = 0;
    for (int i = 0; i < 3; ++i) {
        const std::optional<int> valore = LeggiIntero(parti[i]);
        if (!valore || *valore < 0 || *valore > 255) return std::nullopt;
        colore |= *valore << 8 * i;
    }
    return colore;
}

}  // namespace

QString NomeColore(Colore colore) {
    if (colore == ColoreDaLayer) return Traduci("DaLayer");
    if (colore == ColoreDaBlocco) return Traduci("DaBlocco");
    const int indice = IndiceAciDaColore(colore);
    if (indice >= 1 && indice <= int(std::size(Nomi))) return Traduci(Nomi[indice - 1]);
    if (indice > 0) return QString::number(indice);
    return QString("%1,%2,%3").arg(colore & 255).arg(colore >> 8 & 255).arg(colore >> 16 & 255);
}

std::optional<Colore> ColoreDaNome(const QString& testo) {
    if (StessoNome(testo, Traduci("DaLayer"))) return ColoreDaLayer;
    if (StessoNome(testo, Traduci("DaBlocco"))) return ColoreDaBlocco;
    for (int i = 0; i < int(std::size(Nomi)); ++i)
        if (StessoNome(testo, Traduci(Nomi[i]))) return ColoreDaIndiceAci(i + 1);
    if (const std::optional<int> indice = LeggiIntero(testo))
        return *indice >= 1 && *indice <= 255 ? std::optional(ColoreDaIndiceAci(*indice)) : std::nullopt;
    return ColoreDaComponenti(testo);
}
