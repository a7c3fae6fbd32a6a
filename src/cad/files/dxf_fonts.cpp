#include "cad/files/dxf_fonts.h"

#include <QtCore/QFileInfo>

#include "cad/tables/new_drawing.h"
#include "cad/tables/resource_files.h"
#include "platform/fonts.h"
#include "platform/paths.h"
#include "platform/program_folders.h"

namespace {

bool StessoFile(const QString& a, const QString& b) {
    return QFileInfo(a).fileName().compare(QFileInfo(b).fileName(), Qt::CaseInsensitive) == 0;
}

// Number of a stroke font, 0 when there is no file of it.
int FonteTratti(const QString& file, Tabelle& tab, Interlocutore& voce) {
    const auto posto = [&] {
        for (size_t i = 0; i < tab.ListaFonti.size(); ++i)
            if (StessoFile(tab.ListaFonti[i].NomeFile, file)) return int(i) + 1;
        return 0;
    };
    if (const int font = posto()) return font;
    const QString percorso = CartellaTipi() + file;
    if (EsisteFile(percorso)) CaricaFonte(percorso, tab.ListaFonti, voce);
    return posto();
}

int FonteTrueType(const QString& file, const FontTrueType& elenco) {
    for (qsizetype i = 0; i < elenco.ElencoFileTrueType.size(); ++i)
        if (StessoFile(elenco.ElencoFileTrueType[i], file)) return -int(i) - 1;
    return IndiceFontTrueType(QFileInfo(file).completeBaseName(), elenco.ElencoFontTrueType);
}

}  // namespace

QString NomeFontDxf(int font, const Tabelle& tab) {
    if (font > 0) {
        if (size_t(font) > tab.ListaFonti.size()) return "TXT.SHX";
        return QFileInfo(tab.ListaFonti[font - 1].NomeFile).completeBaseName().toUpper() + ".SHX";
    }
    const QStringList file = CaricaFontTrueType().ElencoFileTrueType;
    return QFileInfo(file.value(-font - 1, "ARIAL.TTF")).fileName().toUpper();
}

int FontDaNomeDxf(const QString& nome, Tabelle& tab, Interlocutore& voce, QStringList& mancanti) {
    const QFileInfo file(QString(nome).replace(u'\\', u'/'));
    const QString base = file.completeBaseName();
    const bool trueType = file.suffix().compare("ttf", Qt::CaseInsensitive) == 0;
    if (!trueType) {
        if (const int font = FonteTratti(base.toUpper() + ".FNT", tab, voce)) return font;
    }
    const FontTrueType& elenco = CaricaFontTrueType();
    if (const int font = FonteTrueType(base + ".ttf", elenco)) return font;
    if (!nome.isEmpty()) mancanti += nome;
    if (!trueType && !tab.ListaFonti.empty()) return 1;
    return FonteTrueType(FileFont(base), elenco);
}
