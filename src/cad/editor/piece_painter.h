#pragma once
#include "cad/entities/pieces.h"
#include "cad/geometry/view.h"
#include "platform/canvas.h"

struct Impostazioni;
struct PartiEntita;

// Draws pieces on any canvas as a view shows them: entities, previews, highlights and printed pages alike.
// Curves are as round as the pixels allow at every zoom; what is smaller than a pixel is one.
class PittorePezzi : public RicevitorePezzi {
 public:
    PittorePezzi(Tela&, const Vista&, const Disegno&, const Impostazioni&);

    // Instead of the entities' own colours and line types, for highlights and previews.
    void FissaPenna(const PennaTela&);
    void LiberaPenna() { PennaFissa = false; }

    void SuSegmento(const Punto3& p1, const Punto3& p2, const Aspetto&) override;
    void SuArco(const PezzoArco&, const Aspetto&) override;
    void SuEllisse(const PezzoEllisse&, const Aspetto&) override;
    void SuPunto(const Punto3&, const Aspetto&) override;
    void SuTesto(const PezzoTesto&, const Aspetto&) override;
    void SuRiempimento(const InfoEntita&, const Aspetto&) override;

    // The same with colour and line type already resolved.
    void ImpostaColore(Colore);
    void TracciaSegmento(Punto p1, Punto p2, const InfoTipoLinea&, double percorso = 0);
    void TracciaArco(const Arco&, const InfoTipoLinea&);
    void TracciaEllisse(const Ellisse&, const InfoTipoLinea&);
    void TracciaSimboloPunto(Punto, int stile, double dimensione);
    void TracciaTesto(const PezzoTesto&);

    QPointF Schermo(Punto p) const { return {LaVista.XEsatta(p.Est), LaVista.YEsatta(p.Nord)}; }
    std::vector<QPolygonF> ContorniSchermo(const PartiEntita&) const;  // of a fill, for Tela::Poligono
    Tela& SuTela() { return LaTela; }
    const Vista& DiVista() const { return LaVista; }
    const Disegno& DiDisegno() const { return Disegno_; }
    const Impostazioni& DiImpostazioni() const { return Impostazioni_; }

 private:
    void Prepara(const Aspetto&);
    const InfoTipoLinea& TipoLinea(const Aspetto&) const;
    int Corde(double raggioPixel, double ampiezza) const;
    template <class F>
    void TracciaCurva(F punto, double inizio, double fine, int corde, const InfoTipoLinea&);

    Tela& LaTela;
    const Vista& LaVista;
    const Disegno& Disegno_;
    const Impostazioni& Impostazioni_;
    const Riquadro Finestra;  // what can be seen, with a margin
    Colore UltimoColore = -10;
    bool PennaFissa = false;
};
