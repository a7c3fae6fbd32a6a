#include "cad/editor/picture.h"

#include <QtGui/QPainter>

#include "cad/entities/drawing.h"
#include "cad/entities/extents.h"
#include "cad/tables/settings.h"
#include "platform/image_canvas.h"

namespace {

constexpr int Margine = 100;  // pixels around an entity's box, for symbols

}  // namespace

Riquadro Quadro::ConSotto(const Riquadro& entita, bool tutto) const {
    const Riquadro sotto = Sotto ? Sotto->Estensione(tutto) : Riquadro();
    if (sotto.Vuoto() || entita.Vuoto()) return sotto.Vuoto() ? entita : sotto;
    Riquadro insieme = entita;
    insieme.Allarga(sotto);
    const auto lato = [](const Riquadro& r) { return std::max(r.Larghezza(), r.Altezza()); };
    constexpr double Lontano = 200;  // times as large as both
    return lato(insieme) > Lontano * std::max(lato(entita), lato(sotto)) ? entita : insieme;
}

void Quadro::Rigenera() {
    Lista = {};
    Ridisegna();
}

// The entities from one position up to another, as far as they may be seen in the zone.
void Quadro::Traccia(PittorePezzi& pittore, const Riquadro& zona, int da, int a) const {
    if (pittore.DiImpostazioni().ModoRigen) return Lista.Disegna(pittore, zona, da, a);
    const Disegno& disegno = pittore.DiDisegno();
    const Riquadro finestra = zona.ConMargine(Margine * pittore.DiVista().UnitaPerPixel);
    for (size_t i = size_t(da); i < size_t(a); ++i) {
        const InfoEntita& e = disegno.ListaEntita()[i];
        if (!disegno.Congelata(e) && RiquadroDipinto(e, disegno.Riquadri()[i]).Tocca(finestra))
            VisitaPezzi(e, disegno, pittore);
    }
}

void Quadro::Dipingi(const Disegno& disegno, const Impostazioni& impostazioni,
                     const Disegno::Cambiamenti& cambiati) {
    const Vista& vista = disegno.Vista;
    const int oggetti = disegno.NumeroOggetti();
    const QRect tutto(0, 0, vista.LarghezzaPixel, vista.AltezzaPixel);
    const QRgb sfondo = RgbDaColore(impostazioni.ColoreSfondo);
    int primo = oggetti;
    for (const Disegno::Ricambio& r : cambiati.Ricambi) primo = std::min(primo, r.Da);

    if (cambiati.Tutto) {
        Fondo = QImage(tutto.size(), QImage::Format_RGB32);
        Fondo.fill(sfondo);
        if (Sotto) Sotto->Disegna(Fondo, tutto, vista, impostazioni);
        SulFondo = std::max(0, oggetti - 1);
        TelaImmagine tela(Fondo);
        PittorePezzi pittore(tela, vista, disegno, impostazioni);
        Traccia(pittore, vista.Finestra(), 0, SulFondo);
    } else if (primo < SulFondo) {
        // On a sheet of its own, where lines take the same pixels as before; of it the part is taken.
        const Riquadro& zona = cambiati.Zona;
        const auto pixel = [](double v, int limite) { return int(std::clamp(v, 0., double(limite))); };
        const QPoint angolo(pixel(vista.XEsatta(zona.MinEst) - Margine, tutto.width()),
                            pixel(vista.YEsatta(zona.MaxNord) - Margine, tutto.height()));
        const QPoint opposto(pixel(vista.XEsatta(zona.MaxEst) + Margine, tutto.width()),
                             pixel(vista.YEsatta(zona.MinNord) + Margine, tutto.height()));
        const QRect parte(angolo, opposto - QPoint(1, 1));
        if (!parte.isEmpty()) {
            QImage foglio(tutto.size(), QImage::Format_RGB32);
            QPainter(&foglio).fillRect(parte, QColor(sfondo));
            if (Sotto) Sotto->Disegna(foglio, parte, vista, impostazioni);
            TelaImmagine tela(foglio);
            PittorePezzi pittore(tela, vista, disegno, impostazioni);
            const Punto a = vista.DaSchermo(parte.left(), parte.bottom()),
                        b = vista.DaSchermo(parte.right(), parte.top());
            Traccia(pittore, {a.Est, a.Nord, b.Est, b.Nord}, 0, oggetti);
            QPainter(&Base).drawImage(parte.topLeft(), foglio, parte);
        }
        Fondo = Base;
        SulFondo = UltimiOggetti = oggetti;
    }
    if (cambiati.Tutto || (primo >= SulFondo && primo < UltimiOggetti)) {
        Base = Fondo;
        UltimiOggetti = SulFondo;
    }
    TelaImmagine tela(Base);
    PittorePezzi pittore(tela, vista, disegno, impostazioni);
    Traccia(pittore, vista.Finestra(), UltimiOggetti, oggetti);
    if (Sopra) Sopra(pittore);
    UltimiOggetti = oggetti;
}

const QImage& Quadro::Immagine(Disegno& disegno, const Impostazioni& impostazioni) {
    const Vista& vista = disegno.Vista;
    const bool stessaVista = Base.size() == QSize(vista.LarghezzaPixel, vista.AltezzaPixel) &&
                             static_cast<const InfoVista&>(UltimaVista) == vista;
    if (!Valida || !stessaVista || UltimaRevisione != disegno.Revisione()) {
        Disegno::Cambiamenti cambiati = disegno.PrendiCambiamenti();
        try {
            if (impostazioni.ModoRigen == 0)
                Lista = {};
            else
                Lista.Aggiorna(disegno, cambiati);
            cambiati.Tutto = cambiati.Tutto || !Valida || !stessaVista;
            Dipingi(disegno, impostazioni, cambiati);
        } catch (...) {
            Rigenera();  // what is kept may be half done
            throw;
        }
        UltimaVista = vista;
        UltimaRevisione = disegno.Revisione();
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
        int restano = disegno.NumeroSelezionati();
        for (size_t i = 0; restano > 0; ++i) {
            if (!entita[i].Selezione) continue;
            --restano;
            if (disegno.Riquadri()[i].Tocca(finestra) && !disegno.Congelata(entita[i]))
                Evidenzia(entita[i], disegno.Riquadri()[i], pittore);
        }
        UltimaSelezione = disegno.RevisioneSelezione();
        ValidaSelezione = true;
    }
    return ConSelezione;
}
