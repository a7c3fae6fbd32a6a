#include "platform/fonts.h"

#include <fontconfig/fontconfig.h>

#include <QtCore/QFileInfo>
#include <cstdlib>
#include <map>
#include <memory>

namespace {

struct Faccia {
    QString File;
    int Distanza;  // from the plain weight and width
};

int numero(FcPattern* font, const char* proprieta, int predefinito) {
    int valore = predefinito;
    FcPatternGetInteger(font, proprieta, 0, &valore);
    return valore;
}

QString testo(FcPattern* font, const char* proprieta, int n = 0) {
    FcChar8* valore = nullptr;
    if (FcPatternGetString(font, proprieta, n, &valore) != FcResultMatch) return {};
    return QString::fromUtf8(reinterpret_cast<const char*>(valore));
}

// A condensed or light face bears two English names: that of the great family, then its own.
QString famiglia(FcPattern* font) {
    QString nome = testo(font, FC_FAMILY);
    for (int i = 1;; i++) {
        const QString altro = testo(font, FC_FAMILY, i);
        if (altro.isEmpty()) return nome;
        if (testo(font, FC_FAMILYLANG, i) == "en") nome = altro;
    }
}

FontTrueType LeggiFontInstallati() {
    const std::unique_ptr<FcPattern, decltype(&FcPatternDestroy)> tutti(FcPatternCreate(), FcPatternDestroy);
    const std::unique_ptr<FcObjectSet, decltype(&FcObjectSetDestroy)> proprieta(
        FcObjectSetBuild(FC_FAMILY, FC_FAMILYLANG, FC_FILE, FC_WEIGHT, FC_WIDTH, FC_SLANT, nullptr),
        FcObjectSetDestroy);
    const std::unique_ptr<FcFontSet, decltype(&FcFontSetDestroy)> catalogo(
        FcFontList(nullptr, tutti.get(), proprieta.get()), FcFontSetDestroy);

    std::map<QString, Faccia> famiglie;
    for (int i = 0; catalogo && i < catalogo->nfont; i++) {
        FcPattern* font = catalogo->fonts[i];
        const QString file = testo(font, FC_FILE);
        const int peso = numero(font, FC_WEIGHT, FC_WEIGHT_REGULAR);
        const bool inclinato = numero(font, FC_SLANT, FC_SLANT_ROMAN) != FC_SLANT_ROMAN;
        if (inclinato || peso >= FC_WEIGHT_DEMIBOLD || !file.endsWith(".ttf", Qt::CaseInsensitive)) continue;
        const Faccia faccia = {file, std::abs(peso - FC_WEIGHT_REGULAR) +
                                         std::abs(numero(font, FC_WIDTH, FC_WIDTH_NORMAL) - FC_WIDTH_NORMAL)};
        const auto [voce, nuova] = famiglie.try_emplace(famiglia(font).toUpper(), faccia);
        if (!nuova && faccia.Distanza < voce->second.Distanza) voce->second = faccia;
    }

    FontTrueType elenco;
    for (const auto& [nome, faccia] : famiglie) {
        elenco.ElencoFontTrueType += nome;
        elenco.ElencoFileTrueType += faccia.File;
    }
    return elenco;
}

}  // namespace

const FontTrueType& CaricaFontTrueType() {
    static const FontTrueType elenco = LeggiFontInstallati();
    return elenco;
}

QString FileFont(const QString& nome) {
    const QFileInfo cercato(nome);
    const FontTrueType& elenco = CaricaFontTrueType();
    for (const QString& file : elenco.ElencoFileTrueType)
        if (QFileInfo(file).fileName().compare(cercato.fileName(), Qt::CaseInsensitive) == 0) return file;

    const std::unique_ptr<FcPattern, decltype(&FcPatternDestroy)> modello(
        FcNameParse(reinterpret_cast<const FcChar8*>(cercato.baseName().toUtf8().constData())),
        FcPatternDestroy);
    FcPatternAddBool(modello.get(), FC_OUTLINE, FcTrue);
    FcConfigSubstitute(nullptr, modello.get(), FcMatchPattern);
    FcDefaultSubstitute(modello.get());
    FcResult esito;
    const std::unique_ptr<FcPattern, decltype(&FcPatternDestroy)> trovato(
        FcFontMatch(nullptr, modello.get(), &esito), FcPatternDestroy);
    return trovato ? testo(trovato.get(), FC_FILE) : QString();
}
