#include "output/images/image_set.h"

#include <QtCore/QFile>
#include <QtCore/QFileInfo>

#include "output/images/image_drawing.h"
#include "output/images/image_list.h"
#include "platform/code_page.h"
#include "platform/ini_file.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/safe_file.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

const QString Separatore = "§";
constexpr double UnitaRotazione = 1e-4;  // radians

// A place that isn't known leaves its fields empty.
QString TestoPunto(const PuntoCalibrazione& p) {
    QString testo = QString(p.Nome).remove(Separatore) + Separatore;
    for (const std::optional<Punto>& posto : {p.Immagine, p.Reale})
        testo += posto ? TestoReale(posto->Est, 4) + Separatore + TestoReale(posto->Nord, 4) + Separatore
                       : Separatore + Separatore;
    return testo + TestoReale(p.Peso, 4) + Separatore;
}

PuntoCalibrazione LeggiPunto(const QString& testo) {
    const QStringList campi = testo.split(Separatore);
    const auto posto = [&](int n) -> std::optional<Punto> {
        const auto est = LeggiReale(campi.value(n)), nord = LeggiReale(campi.value(n + 1));
        if (!est && !nord) return {};
        return Punto{est.value_or(0), nord.value_or(0)};
    };
    return {campi[0].trimmed(), posto(1), posto(3), ValoreReale(campi.value(5))};
}

bool StessoContenuto(const QString& a, const QString& b) {
    QFile primo(PercorsoReale(a)), secondo(PercorsoReale(b));
    if (!primo.open(QIODevice::ReadOnly) || !secondo.open(QIODevice::ReadOnly) ||
        primo.size() != secondo.size())
        return false;
    constexpr qint64 Blocco = 1 << 20;
    while (!primo.atEnd())
        if (primo.read(Blocco) != secondo.read(Blocco)) return false;
    return true;
}

// The name under which the picture stands in this folder. Nothing that is there already is overwritten, and
// none takes the place of one that is awaited.
QString CopiaInCartella(const QString& immagine, const QString& cartella, const QStringList& attese,
                        QString* errore) {
    const QFileInfo file(immagine);
    // The set can name only what its code page has.
    const QString nome = DaWindows1252(InWindows1252(file.completeBaseName())).replace('?', '_');
    const QString fine = file.suffix().isEmpty() ? QString() : '.' + file.suffix();
    QString copia = nome + fine;
    for (int n = 2; EsisteFile(cartella + copia) || attese.contains(copia, Qt::CaseInsensitive); ++n) {
        if (StessoContenuto(immagine, cartella + copia)) return copia;
        copia = nome + '_' + QString::number(n) + fine;
    }
    CopiaFile(immagine, cartella + copia, errore);
    return copia;
}

void Elenca(const char* messaggio, const QStringList& file, Interlocutore& voce) {
    if (!file.isEmpty()) voce.Messaggio(Componi(Traduci(messaggio), {file.join('\n')}), IconaAvviso);
}

}  // namespace

bool SalvaFileMosaico(const QString& file, const ListaImmaginiRaster& immagini, Interlocutore& voce) {
    const QString cartella = QFileInfo(file).path() + '/';
    std::vector<FileIni::Voce> voci = {{"HEADER", "Version", "2.00"},
                                       {"HEADER", "Program", TitoloProgramma()},
                                       {"HEADER", "ImageCount", immagini.size()}};
    QStringList sezioni = {"HEADER"}, nonCopiate, attese;
    for (const InfoImmagini& i : immagini)
        if (!EsisteFile(i.NomeFile)) attese += QFileInfo(i.NomeFile).fileName();
    for (const InfoImmagini& i : immagini) {
        voce.Avanzamento(sezioni.size() - 1, qint64(immagini.size()));
        const QString sezione = "IMG" + QString::number(sezioni.size());
        const auto scrivi = [&](const QString& chiave, const ValoreIni& valore) {
            voci.push_back({sezione, chiave, valore});
        };
        QString errore;
        scrivi("OriginalImgName", i.NomeFile);
        scrivi("ImgName", CopiaInCartella(i.NomeFile, cartella,
                                          EsisteFile(i.NomeFile) ? attese : QStringList(), &errore));
        if (!errore.isEmpty()) nonCopiate += i.NomeFile + ": " + errore;
        scrivi("Page", i.Pagina + 1);
        scrivi("InVisible", i.Congelata);
        scrivi("OriginE", TestoReale(i.Origine.Est, 4));
        scrivi("OriginN", TestoReale(i.Origine.Nord, 4));
        scrivi("ScaleE", i.MoltX);
        scrivi("ScaleN", i.MoltY);
        scrivi("Rotation", TestoReale(i.Rotazione / UnitaRotazione, 7));
        scrivi("Transparence", i.Trasparenza);
        scrivi("InsType", i.Sovrapposizione);
        scrivi("Border", i.Bordo);
        scrivi("BackGroundColor", i.Sfondo);
        for (size_t k = 0; k < i.PuntiCalibrazione.size(); ++k)
            scrivi("PNTCALNP" + QString::number(k), TestoPunto(i.PuntiCalibrazione[k]));
        for (size_t k = 0; k < i.TrePunti.size(); ++k)
            scrivi("PNTCALPAR" + QString::number(k + 1), TestoPunto(i.TrePunti[k]));
        sezioni += sezione;
    }
    voce.Avanzamento(-1, 0);
    Elenca(TESTO("Queste immagini non sono state copiate accanto al file:\n%s"), nonCopiate, voce);
    if (FileIni(file).Scrivi(voci, sezioni)) return true;
    voce.Messaggio(Componi(Traduci("Impossibile scrivere il file %s"), {file}), IconaErrore);
    return false;
}

ListaImmaginiRaster CaricaFileMosaico(const QString& file, Interlocutore& voce) {
    const QString cartella = QFileInfo(file).path() + '/';
    const FileIni ini(file);
    const int numero = std::min(ini.Intero("HEADER", "ImageCount"), int(ini.Sezioni().size()));
    ListaImmaginiRaster immagini;
    QStringList mancanti;
    for (int n = 1; n <= numero; ++n) {
        const QString sezione = "IMG" + QString::number(n);
        // An index that doesn't exist counts as 0.
        const auto scelta = [&](const char* chiave, size_t numero) {
            const int valore = ini.Intero(sezione, chiave);
            return valore >= 0 && valore < int(numero) ? valore : 0;
        };
        const auto scala = [&](const char* chiave) {
            const double valore = ini.Reale(sezione, chiave, 1);
            return valore > 0 ? valore : 1;
        };
        const auto punto = [&](const QString& chiave) { return LeggiPunto(ini.Testo(sezione, chiave)); };

        // Only pictures beside the file, whatever path it holds.
        const QString nome = ini.Testo(sezione, "ImgName").replace('\\', '/').section('/', -1);
        InfoImmagini i;
        i.NomeFile = PercorsoReale(cartella + nome);
        i.Pagina = std::max(1, ini.Intero(sezione, "Page", 1)) - 1;
        if (FonteImmagine::Apri(i.NomeFile, i.Pagina, nullptr))
            i.Immagine = CaricaImmagine(i.NomeFile, voce, i.Pagina);
        else
            mancanti += nome.isEmpty() ? sezione : nome;
        if (nome.isEmpty()) continue;
        i.Congelata = ini.Booleano(sezione, "InVisible");
        i.Origine = {ini.Reale(sezione, "OriginE"), ini.Reale(sezione, "OriginN")};
        i.MoltX = scala("ScaleE");
        i.MoltY = scala("ScaleN");
        i.Rotazione = ini.Reale(sezione, "Rotation") * UnitaRotazione;
        i.Trasparenza = std::clamp(ini.Intero(sezione, "Transparence"), 0, 255);
        i.Sovrapposizione = scelta("InsType", ModiSovrapposizione.size());
        i.Bordo = scelta("Border", 3);
        i.Sfondo = scelta("BackGroundColor", SfondiImmagine.size());
        for (int k = 0; !ini.Testo(sezione, "PNTCALNP" + QString::number(k)).isEmpty(); ++k)
            i.PuntiCalibrazione.push_back(punto("PNTCALNP" + QString::number(k)));
        for (size_t k = 0; k < i.TrePunti.size(); ++k)
            i.TrePunti[k] = punto("PNTCALPAR" + QString::number(k + 1));
        immagini.push_back(std::move(i));
    }
    Elenca(TESTO("Queste immagini del file non si trovano o non si possono leggere:\n%s"), mancanti, voce);
    return immagini;
}
