#include "output/images/image_list.h"

#include "cad/editor/editor.h"
#include "output/images/image_drawing.h"
#include "output/images/picture_memory.h"
#include "platform/text.h"

namespace {

constexpr qint64 PixelSenzaDomanda = 25'000'000;

class ImmaginiRaster : public SottoDisegno {
 public:
    explicit ImmaginiRaster(Editor& editor)
        : Memoria([this, &editor] {
              NominaIlleggibili(editor);
              editor.quadro.Ridisegna();
              editor.Aggiorna();
          }) {}

    void Disegna(QImage& foglio, const QRect& parte, const Vista& vista,
                 const Impostazioni& impostazioni) override {
        DisegnaImmagini(Lista, Memoria, foglio, parte, vista, impostazioni);
    }

    Riquadro Estensione(bool tutto) const override {
        Riquadro estensione;
        for (const InfoImmagini& immagine : Lista)
            if (immagine.Immagine && (tutto || !immagine.Congelata))
                estensione.Allarga(immagine.Estensione());
        return estensione;
    }

    // Once for each file, until it can be read again. What was seen of it stays.
    void NominaIlleggibili(Editor& editor) {
        for (const InfoImmagini& immagine : Lista) {
            if (!Memoria.Illeggibile(immagine.Immagine)) {
                Nominate.remove(immagine.NomeFile);
            } else if (!Nominate.contains(immagine.NomeFile)) {
                Nominate.insert(immagine.NomeFile);
                editor.Scrivi(Componi(Traduci("Immagine non più leggibile: %s"), {immagine.NomeFile}));
            }
        }
    }

    ListaImmaginiRaster Lista;
    MosaicoSalvato Mosaico;
    QSet<QString> Nominate;
    MemoriaImmagini Memoria;
};

ImmaginiRaster& Di(Editor& editor) {
    if (!editor.quadro.Sotto) editor.quadro.Sotto = std::make_unique<ImmaginiRaster>(editor);
    return static_cast<ImmaginiRaster&>(*editor.quadro.Sotto);
}

}  // namespace

const ListaImmaginiRaster& ImmaginiDi(const Editor& editor) {
    static const ListaImmaginiRaster nessuna;
    const auto* immagini = static_cast<const ImmaginiRaster*>(editor.quadro.Sotto.get());
    return immagini ? immagini->Lista : nessuna;
}

void CambiaImmagini(Editor& editor, ListaImmaginiRaster lista) {
    if (lista.empty()) Di(editor).Mosaico = {};
    Di(editor).Lista = std::move(lista);
    editor.quadro.Ridisegna();
    editor.Aggiorna();
}

MosaicoSalvato& MosaicoDi(Editor& editor) {
    return Di(editor).Mosaico;
}

bool ImmaginiDaSalvare(Editor& editor) {
    const ListaImmaginiRaster &ora = ImmaginiDi(editor), &salvate = MosaicoDi(editor).Immagini;
    return !ora.empty() && !std::equal(ora.begin(), ora.end(), salvate.begin(), salvate.end(),
                                       [](InfoImmagini a, const InfoImmagini& b) {
                                           a.Immagine = b.Immagine;  // perhaps opened anew
                                           return a == b;
                                       });
}

QStringList ImmaginiSenzaFile(const Editor& editor) {
    QStringList file;
    for (const InfoImmagini& immagine : ImmaginiDi(editor))
        if (!immagine.Congelata &&
            (!immagine.Immagine || !FonteImmagine::Apri(immagine.NomeFile, immagine.Pagina, nullptr)))
            file += immagine.NomeFile;
    return file;
}

PezzoImmagine TenutaDalloSchermo(const Editor& editor, const InfoImmagini& immagine) {
    return static_cast<const ImmaginiRaster&>(*editor.quadro.Sotto).Memoria.Intera(immagine.Immagine);
}

std::shared_ptr<const FonteImmagine> CaricaImmagine(const QString& file, Interlocutore& voce, int pagina) {
    try {
        QString errore;
        auto fonte = FonteImmagine::Apri(file, pagina, &errore);
        if (!fonte) {
            voce.Messaggio(Componi(Traduci("Impossibile caricare l'immagine %s!\nIl formato non è previsto "
                                           "oppure il file presenta problemi.\n%s"),
                                   {file, errore}),
                           IconaErrore);
            return {};
        }
        const QSize misure = fonte->Dimensioni();
        if (qint64(misure.width()) * misure.height() > PixelSenzaDomanda &&
            voce.Messaggio(
                Componi(
                    Traduci("L'immagine ha una risoluzione altissima %s x %s\nSe la memoria a "
                            "disposizione non è sufficiente l'immagine non verrà caricata.\n\nSi desidera "
                            "continuare?"),
                    {QString::number(misure.width()), QString::number(misure.height())}),
                SiNo | IconaDomanda) != RispostaSi)
            return {};
        return fonte;
    } catch (const std::bad_alloc&) {
        voce.Messaggio(
            Componi(Traduci("Impossibile caricare l'immagine %s!\nMemoria insufficiente per eseguire "
                            "l'operazione.\n\nConsigli: chiudere le altre applicazioni o aumentare "
                            "la memoria RAM del sistema in uso."),
                    {file}),
            IconaErrore);
        return {};
    }
}
