#include "cad/editor/picture.h"

#include "cad/entities/drawing.h"
#include "cad/tables/settings.h"
#include "platform/image_canvas.h"

void Quadro::Rigenera() {
    Lista = {};
    Ridisegna();
}

const QImage& Quadro::Immagine(Disegno& disegno, const Impostazioni& impostazioni) {
    const Vista& vista = disegno.Vista;
    const QSize misura(vista.LarghezzaPixel, vista.AltezzaPixel);
    const bool stessaVista = Base.size() == misura && static_cast<const InfoVista&>(UltimaVista) == vista;
    if (!Valida || !stessaVista || UltimaRevisione != disegno.Revisione()) {
        const int primoCambiato = disegno.PrendiPrimoCambiato();
        // What was only added is painted over the rest.
        const bool soloAggiunte = Valida && stessaVista && primoCambiato == UltimiOggetti;
        if (Base.size() != misura) Base = QImage(misura, QImage::Format_RGB32);
        if (!soloAggiunte) Base.fill(RgbDaColore(impostazioni.ColoreSfondo));
        TelaImmagine tela(Base);
        PittorePezzi pittore(tela, vista, disegno, impostazioni);
        if (Sotto && !soloAggiunte) Sotto(pittore);
        const size_t daEntita = soloAggiunte ? size_t(UltimiOggetti) : 0;
        if (impostazioni.ModoRigen == 0) {
            Lista = {};
            const std::vector<InfoEntita>& entita = disegno.ListaEntita();
            for (size_t i = daEntita; i < entita.size(); ++i)
                if (!disegno.Congelata(entita[i])) VisitaPezzi(entita[i], disegno, pittore);
        } else {
            Lista.Aggiorna(disegno, primoCambiato);
            Lista.Disegna(pittore, daEntita);
        }
        if (Sopra) Sopra(pittore);
        UltimaVista = vista;
        UltimaRevisione = disegno.Revisione();
        UltimiOggetti = disegno.NumeroOggetti();
        Valida = true;
        ValidaSelezione = false;
    }
    if (disegno.NumeroSelezionati() == 0) return Base;
    if (!ValidaSelezione || UltimaSelezione != disegno.RevisioneSelezione()) {
        ConSelezione = Base.copy();
        TelaImmagine tela(ConSelezione);
        PittorePezzi pittore(tela, vista, disegno, impostazioni);
        const Riquadro finestra = vista.Finestra();
        const auto& entita = disegno.ListaEntita();
        for (size_t i = 0; i < entita.size(); ++i)
            if (entita[i].Selezione && disegno.Riquadri()[i].Tocca(finestra) && !disegno.Congelata(entita[i]))
                Evidenzia(entita[i], disegno.Riquadri()[i], pittore);
        UltimaSelezione = disegno.RevisioneSelezione();
        ValidaSelezione = true;
    }
    return ConSelezione;
}
