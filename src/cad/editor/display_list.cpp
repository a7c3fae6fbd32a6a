#include "cad/editor/display_list.h"

#include "cad/entities/drawing.h"
#include "cad/geometry/curves.h"

class ListaRigen::Registratore : public RicevitorePezzi {
 public:
    Registratore(ListaRigen& lista, const Disegno& disegno) : L(lista), Disegno_(disegno) {}
    int Entita = 0;

    void SuSegmento(const Punto3& p1, const Punto3& p2, const Aspetto& a) override {
        Aggiungi({{p1.Est, p1.Nord, p2.Est, p2.Nord, a.Percorso}}, Genere::Segmento, a);
    }
    void SuArco(const PezzoArco& arco, const Aspetto& a) override {
        Aggiungi({{arco.Centro.Est, arco.Centro.Nord, arco.Raggio, arco.Inizio, arco.Fine}}, Genere::Arco, a);
    }
    void SuEllisse(const PezzoEllisse& ellisse, const Aspetto& a) override {
        Aggiungi({{double(L.Ellissi.size())}}, Genere::Ellisse, a);
        L.Ellissi.push_back(ellisse);
    }
    void SuPunto(const Punto3& p, const Aspetto& a) override {
        Aggiungi({{p.Est, p.Nord}}, Genere::Punto, a);
    }
    void SuTesto(const PezzoTesto& testo, const Aspetto& a) override {
        Aggiungi({{double(L.Testi.size())}}, Genere::Testo, a);
        L.Testi.push_back(testo);
    }
    void SuRiempimento(const InfoEntita&, const Aspetto& a) override {
        Aggiungi({{double(Entita)}}, Genere::Riempimento, a);
    }

 private:
    void Aggiungi(RFRigen p, Genere genere, const Aspetto& a) {
        p.Tipo = genere;
        p.Colore = Disegno_.ColoreEffettivo(a.Colore, a.Layer);
        const auto& tipi = Disegno_.Tab().ListaTipiLinea;
        const InfoTipoLinea* tipo = &Disegno_.TipoLineaEffettivo(a.TipoLinea, a.Layer);
        const bool inLista = !tipi.empty() && tipo >= tipi.data() && tipo < tipi.data() + tipi.size();
        p.TipoLinea = uint16_t(inLista ? tipo - tipi.data() : PrimoTipoLinea);
        if (L.Primitive.size() % Gruppo == 0) L.Gruppi.emplace_back();
        L.Gruppi.back().Allarga(Disegno_.Riquadri()[size_t(Entita)]);
        L.Primitive.push_back(p);
    }

    ListaRigen& L;
    const Disegno& Disegno_;
};

void ListaRigen::Aggiorna(const Disegno& disegno, int primoCambiato) {
    const auto& entita = disegno.ListaEntita();
    size_t da = std::min({size_t(primoCambiato), entita.size(), Inizi.empty() ? 0 : Inizi.size() - 1});
    if (da + 1 == Inizi.size() && da == entita.size()) return;

    const size_t primitive = Inizi.empty() ? 0 : Inizi[da];
    for (size_t i = primitive; i < Primitive.size(); ++i) {
        const auto tronca = [&](auto& lista) {
            lista.resize(std::min(lista.size(), size_t(Primitive[i].D[0])));
        };
        if (Primitive[i].Tipo == Genere::Ellisse) tronca(Ellissi);
        if (Primitive[i].Tipo == Genere::Testo) tronca(Testi);
    }
    Primitive.resize(primitive);
    Gruppi.resize((primitive + Gruppo - 1) / Gruppo);  // the last one's box may stay too large
    Inizi.resize(da);

    Registratore registratore(*this, disegno);
    for (size_t i = da; i < entita.size(); ++i) {
        Inizi.push_back(uint32_t(Primitive.size()));
        registratore.Entita = int(i);
        if (!disegno.Congelata(entita[i])) VisitaPezzi(entita[i], disegno, registratore);
    }
    Inizi.push_back(uint32_t(Primitive.size()));
}

void ListaRigen::Disegna(PittorePezzi& pittore, size_t daEntita) const {
    const Disegno& disegno = pittore.DiDisegno();
    const auto& tipi = disegno.Tab().ListaTipiLinea;
    static const InfoTipoLinea continua;
    const Vista& vista = pittore.DiVista();
    const Riquadro finestra = vista.Finestra().ConMargine(100 * vista.UnitaPerPixel);
    const double mezzoPixel = vista.UnitaPerPixel / 2;
    Tela& tela = pittore.SuTela();

    const size_t prima = daEntita < Inizi.size() ? Inizi[daEntita] : Primitive.size();
    for (size_t gruppo = prima / Gruppo; gruppo < Gruppi.size(); ++gruppo) {
        if (!Gruppi[gruppo].Tocca(finestra)) continue;
        const size_t fine = std::min(Primitive.size(), (gruppo + 1) * Gruppo);
        for (size_t i = std::max(prima, gruppo * Gruppo); i < fine; ++i) {
            const RFRigen& p = Primitive[i];
            const Punto p1{p.D[0], p.D[1]}, p2{p.D[2], p.D[3]};
            const InfoTipoLinea& tipo = p.TipoLinea < tipi.size() ? tipi[p.TipoLinea] : continua;
            pittore.ImpostaColore(p.Colore);
            switch (p.Tipo) {
                case Genere::Segmento:
                    if (std::abs(p1.Est - p2.Est) + std::abs(p1.Nord - p2.Nord) < mezzoPixel) {
                        tela.Pixel(pittore.Schermo(p1));
                    } else {
                        pittore.TracciaSegmento(p1, p2, tipo, p.D[4]);
                    }
                    break;
                case Genere::Arco: {
                    const double r = p.D[2];
                    if (Riquadro{p1.Est - r, p1.Nord - r, p1.Est + r, p1.Nord + r}.Tocca(finestra))
                        pittore.TracciaArco({p1, r, p.D[3], p.D[4]}, tipo);
                    break;
                }
                case Genere::Ellisse:
                    pittore.TracciaEllisse(Ellissi[size_t(p.D[0])], tipo);
                    break;
                case Genere::Punto:
                    pittore.TracciaSimboloPunto(p1, disegno.Valori.StilePuntoCorrente,
                                                disegno.Valori.DimensionePunto);
                    break;
                case Genere::Testo:
                    pittore.TracciaTesto(Testi[size_t(p.D[0])]);
                    break;
                case Genere::Riempimento:
                    pittore.SuRiempimento(disegno.ListaEntita()[size_t(p.D[0])],
                                          {0, TipoLineaDaLayer, p.Colore});
                    break;
            }
        }
    }
}
