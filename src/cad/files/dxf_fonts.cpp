#include "cad/files/dxf_fonts.h"

#include <QtCore/QFileInfo>

#include "cad/entities/text_layout.h"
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

}  // namespace

QString NomeFontDxf(const InfoStile& stile, const Tabelle& tab) {
    if (!stile.FontDelFile.isEmpty()) return stile.FontDelFile;
    if (const InfoFonte* fonte = FonteStile(stile, tab))
        return QFileInfo(fonte->NomeFile).completeBaseName().toUpper() + ".SHX";
    const FontTrueType& elenco = CaricaFontTrueType();
    const qsizetype posto = elenco.ElencoFontTrueType.indexOf(stile.Famiglia);
    return posto < 0 ? stile.Famiglia + ".TTF"
                     : QFileInfo(elenco.ElencoFileTrueType[posto]).fileName().toUpper();
}

void ImpostaFontDxf(InfoStile& stile, const QString& nome, Tabelle& tab, Interlocutore& voce,
                    QStringList& mancanti) {
    const QFileInfo file(QString(nome).replace(u'\\', u'/'));
    const QString base = file.completeBaseName().toUpper();
    const bool trueType = file.suffix().compare("ttf", Qt::CaseInsensitive) == 0;
    stile.FontDelFile = nome;
    stile.Font = trueType ? 0 : FonteTratti(base + ".FNT", tab, voce);
    if (stile.Font > 0) return;

    const FontTrueType& elenco = CaricaFontTrueType();
    const QString vicino = FileFont(base + ".TTF");
    const qsizetype posto = elenco.ElencoFileTrueType.indexOf(vicino);
    stile.Famiglia = elenco.ElencoFontTrueType.value(posto, base);
    if (StessoFile(vicino, base + ".TTF") || elenco.ElencoFontTrueType.contains(base)) return;
    // Every new drawing has the usual one: what stands for it here is nothing new to the user.
    if (!nome.isEmpty() && base != InfoStile().Famiglia) mancanti += nome;
    if (!trueType && !tab.ListaFonti.empty()) stile.Font = 1;
}
