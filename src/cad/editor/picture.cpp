#include "cad/editor/picture.h"

#include "cad/entities/drawing.h"
#include "cad/tables/settings.h"
#include "platform/image_canvas.h"

const QImage& Quadro::Immagine(Disegno& disegno, const Impostazioni& impostazioni) {
    const Vista& vista = disegno.Vista;
    const QSize misura(vista.LarghezzaPixel, vista.AltezzaPixel);
    const bool stessa = Base.size() == misura && static_cast<const InfoVista&>(UltimaVista) == vista &&
                        UltimaRevisione == disegno.Revisione();
    if (!Valida || !stessa) {
        if (Base.size() != misura) Base = QImage(misura, QImage::Format_RGB32);
        Base.fill(RgbDaColore(impostazioni.ColoreSfondo));
        Lista.Aggiorna(disegno, disegno.PrendiPrimoCambiato());
        TelaImmagine tela(Base);
        PittorePezzi pittore(tela, vista, disegno, impostazioni);
        if (Sotto) Sotto(pittore);
        Lista.Disegna(pittore);
        if (Sopra) Sopra(pittore);
        UltimaVista = vista;
        UltimaRevisione = disegno.Revisione();
        Valida = true;
        ValidaSelezione = false;
    }
    if (disegno.NumeroSelezionati() == 0) return Base;
    if (!ValidaSelezione || UltimiSelezionati != disegno.NumeroSelezionati()) {
        ConSelezione = Base.copy();
        TelaImmagine tela(ConSelezione);
        PittorePezzi pittore(tela, vista, disegno, impostazioni);
        const Riquadro finestra = vista.Finestra();
        const auto& entita = disegno.ListaEntita();
        for (size_t i = 0; i < entita.size(); ++i)
            if (entita[i].Selezione && disegno.Riquadri()[i].Tocca(finestra) && !disegno.Congelata(entita[i]))
                Evidenzia(entita[i], pittore);
        UltimiSelezionati = disegno.NumeroSelezionati();
        ValidaSelezione = true;
    }
    return ConSelezione;
}
