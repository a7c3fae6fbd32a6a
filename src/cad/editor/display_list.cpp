#include "cad/editor/display_list.h"

#include "cad/entities/extents.h"

class ListaRigen::Registratore : public RicevitorePezzi {
 public:
    explicit Registratore(const Disegno& disegno) : Disegno_(disegno) {}

    void Registra(Foglio& foglio, int primaEntita) {
        F.Entita = foglio.Entita, F.Registrato = true, F.Zona = {};
        F.Primitive.clear(), F.Ellissi.clear(), F.Testi.clear(), F.Riempimenti.clear();
        for (Entita = 0; Entita < F.Entita; ++Entita) {
            const size_t i = size_t(primaEntita + Entita);
            const InfoEntita& e = Disegno_.ListaEntita()[i];
            if (Disegno_.Congelata(e)) continue;
            F.Zona.Allarga(RiquadroDipinto(e, Disegno_.Riquadri()[i]));
            Visitata = &e;
            VisitaPezzi(e, Disegno_, *this);
        }
        foglio = F;  // a copy takes no more room than it needs
    }

    void SuSegmento(const Punto3& p1, const Punto3& p2, const Aspetto& a) override {
        Aggiungi({{p1.Est, p1.Nord, p2.Est, p2.Nord, a.Percorso}}, Genere::Segmento, a);
    }
    void SuArco(const PezzoArco& arco, const Aspetto& a) override {
        Aggiungi({{arco.Centro.Est, arco.Centro.Nord, arco.Raggio, arco.Inizio, arco.Fine}}, Genere::Arco, a);
    }
    void SuEllisse(const PezzoEllisse& ellisse, const Aspetto& a) override {
        Aggiungi({{double(F.Ellissi.size())}}, Genere::Ellisse, a);
        F.Ellissi.push_back(ellisse);
    }
    void SuPunto(const Punto3& p, const Aspetto& a) override {
        Aggiungi({{p.Est, p.Nord}}, Genere::Punto, a);
    }
    void SuTesto(const PezzoTesto& testo, const Aspetto& a) override {
        Aggiungi({{double(F.Testi.size())}}, Genere::Testo, a);
        F.Testi.push_back(testo);
    }
    void SuRiempimento(const InfoEntita& e, const Aspetto& a) override {
        if (&e == Visitata) return Aggiungi({}, Genere::Riempimento, a);
        Aggiungi({{double(F.Riempimenti.size())}}, Genere::RiempimentoInserito, a);
        F.Riempimenti.push_back(e);
    }

 private:
    void Aggiungi(RFRigen p, Genere genere, const Aspetto& a) {
        p.Tipo = genere;
        p.Entita = uint8_t(Entita);
        p.Colore = Disegno_.ColoreEffettivo(a.Colore, a.Layer);
        const auto& tipi = Disegno_.Tab().ListaTipiLinea;
        const InfoTipoLinea* tipo = &Disegno_.TipoLineaEffettivo(a.TipoLinea, a.Layer);
        const bool inLista = !tipi.empty() && tipo >= tipi.data() && tipo < tipi.data() + tipi.size();
        p.TipoLinea = uint16_t(inLista ? tipo - tipi.data() : PrimoTipoLinea);
        F.Primitive.push_back(p);
    }

    const Disegno& Disegno_;
    Foglio F;
    int Entita = 0;
    const InfoEntita* Visitata = nullptr;
};

void ListaRigen::Aggiorna(const Disegno& disegno, const Disegno::Cambiamenti& cambiati) {
    if (cambiati.Tutto || Fogli.empty()) {
        Fogli.clear();
        Ricambia({0, 0, disegno.NumeroOggetti()});
    } else {
        for (const Disegno::Ricambio& r : cambiati.Ricambi) Ricambia(r);
    }
    Registratore registratore(disegno);
    int prima = 0;
    for (Foglio& foglio : Fogli) {
        if (!foglio.Registrato) registratore.Registra(foglio, prima);
        prima += foglio.Entita;
    }
}

// The sheets that hold the old ones give way to blank ones.
void ListaRigen::Ricambia(const Disegno::Ricambio& r) {
    size_t primo = 0;
    int dietro = r.Da;  // entities of the first sheet that stand before the change
    while (primo < Fogli.size() && dietro >= Fogli[primo].Entita) dietro -= Fogli[primo++].Entita;
    if (primo > 0 && dietro == 0) dietro = Fogli[--primo].Entita;  // what is added fills the sheet before
    size_t fine = primo;
    int vecchie = 0;
    while (fine < Fogli.size() && (fine == primo || vecchie < dietro + r.Tolte))
        vecchie += Fogli[fine++].Entita;

    int nuove = vecchie - r.Tolte + r.Messe;
    const size_t servono = size_t((nuove + Capienza - 1) / Capienza), ci = fine - primo;
    const auto inizio = Fogli.begin() + long(primo);
    if (servono < ci) Fogli.erase(inizio + long(servono), inizio + long(ci));
    if (servono > ci) Fogli.insert(inizio + long(ci), servono - ci, Foglio{});
    for (size_t i = primo; i < primo + servono; ++i) {
        Fogli[i] = {std::min(nuove, Capienza)};
        nuove -= Fogli[i].Entita;
    }
}

void ListaRigen::Disegna(PittorePezzi& pittore, const Riquadro& zona, int da, int a) const {
    const Riquadro finestra = zona.ConMargine(100 * pittore.DiVista().UnitaPerPixel);
    int prima = 0;
    for (const Foglio& foglio : Fogli) {
        if (prima >= a) return;
        if (prima + foglio.Entita > da && foglio.Zona.Tocca(finestra))
            for (const RFRigen& p : foglio.Primitive)
                if (const int entita = prima + p.Entita; entita >= da && entita < a)
                    Disegna(pittore, finestra, foglio, p, entita);
        prima += foglio.Entita;
    }
}

void ListaRigen::Disegna(PittorePezzi& pittore, const Riquadro& finestra, const Foglio& foglio,
                         const RFRigen& p, int entita) {
    static const InfoTipoLinea continua;
    const Disegno& disegno = pittore.DiDisegno();
    const auto& tipi = disegno.Tab().ListaTipiLinea;
    const InfoTipoLinea& tipo = p.TipoLinea < tipi.size() ? tipi[p.TipoLinea] : continua;
    const Punto p1{p.D[0], p.D[1]}, p2{p.D[2], p.D[3]};
    pittore.ImpostaColore(p.Colore);
    switch (p.Tipo) {
        case Genere::Segmento:
            if (std::abs(p1.Est - p2.Est) + std::abs(p1.Nord - p2.Nord) <
                pittore.DiVista().UnitaPerPixel / 2) {
                pittore.SuTela().Pixel(pittore.Schermo(p1));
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
            pittore.TracciaEllisse(foglio.Ellissi[size_t(p.D[0])], tipo);
            break;
        case Genere::Punto:
            pittore.TracciaSimboloPunto(p1, disegno.Valori.StilePuntoCorrente,
                                        disegno.Valori.DimensionePunto);
            break;
        case Genere::Testo:
            pittore.TracciaTesto(foglio.Testi[size_t(p.D[0])]);
            break;
        case Genere::Riempimento:
            pittore.SuRiempimento(disegno.ListaEntita()[size_t(entita)], {0, TipoLineaDaLayer, p.Colore});
            break;
        case Genere::RiempimentoInserito:
            pittore.SuRiempimento(foglio.Riempimenti[size_t(p.D[0])], {0, TipoLineaDaLayer, p.Colore});
            break;
    }
}
