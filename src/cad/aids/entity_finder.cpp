#include "cad/aids/entity_finder.h"

#include <cstring>

#include "cad/aids/near_pieces.h"
#include "cad/aids/object_snap.h"

namespace {

// Whether a crossing touches an entity. What it only surrounds, or lies inside of, doesn't count.
class PezziInZona : public RicevitorePezzi {
 public:
    PezziInZona(const Disegno& disegno, const Riquadro& zona) : Disegno_(disegno), Zona(zona) {}

    bool Visita(const InfoEntita& e) {
        Trovata = false;
        VisitaPezzi(e, Disegno_, *this);
        return Trovata;
    }

 private:
    void Prova(const Pezzo& pezzo) { Trovata = Trovata || PezzoInZona(pezzo, Zona); }
    void SuSegmento(const Punto3& p1, const Punto3& p2, const Aspetto&) override {
        Prova(PezzoSegmento{{p1, p2}});
    }
    void SuArco(const PezzoArco& arco, const Aspetto&) override { Prova(arco); }
    void SuEllisse(const PezzoEllisse& ellisse, const Aspetto&) override { Prova(ellisse); }
    void SuPunto(const Punto3& p, const Aspetto&) override { Trovata = Trovata || Zona.Contiene(p); }
    void SuTesto(const PezzoTesto& testo, const Aspetto&) override {
        Trovata = Trovata || Zona.Contiene(testo.Origine);
        if (Trovata || !(Disegno_.Valori.ModiOsnap & OsnapTesto)) return;
        for (const Anello& riga : RiquadriRighe(testo, Disegno_.Tab()))
            for (size_t i = 0; i < riga.size(); ++i)
                Prova(PezzoSegmento{{riga[i], riga[(i + 1) % riga.size()]}});
    }
    void SuRiempimento(const InfoEntita& e, const Aspetto&) override {
        for (const Lato& lato : e.Lati()) Prova(PezzoSegmento{{lato.P1, lato.P2}});
    }

    const Disegno& Disegno_;
    const Riquadro Zona;
    bool Trovata = false;
};

bool Ammessa(const InfoEntita& e, const Disegno& disegno, const char* tipi) {
    return !e.Selezione && !disegno.Congelata(e) && (*tipi == '*' || std::strchr(tipi, e.Tipo));
}

}  // namespace

double AperturaClic(const Editor& editor, double pixel) {
    return pixel * editor.ScalaSchermo * editor.vista.UnitaPerPixel;
}

int CercaEntita(const Editor& editor, Punto p, const char* tipi, std::initializer_list<Handle> escluse) {
    const Disegno& disegno = editor.disegno;
    PezziVicini vicini(editor, p, AperturaClic(editor));
    const double pari = editor.vista.UnitaPerPixel / 1000;  // lines that lie on each other
    int trovata = -1;
    PezziVicini::Colpo migliore;
    for (int i = 0; i < disegno.NumeroOggetti(); ++i) {
        if (!disegno.Riquadri()[i].Tocca(vicini.Zona())) continue;
        const InfoEntita& e = disegno.ListaEntita()[i];
        if (!Ammessa(e, disegno, tipi) ||
            std::find(escluse.begin(), escluse.end(), e.Handle) != escluse.end() || !vicini.Visita(e))
            continue;
        PezziVicini::Colpo colpo = vicini.Migliore();
        colpo.Distanza += pari;
        if (!(colpo < migliore)) continue;
        migliore = vicini.Migliore();
        trovata = i;
    }
    return trovata;
}

std::vector<int> CercaEntita(const Editor& editor, const FinestraSelezione& finestra, const char* tipi) {
    const Disegno& disegno = editor.disegno;
    const Riquadro zona = finestra.Zona();
    PezziInZona toccati(disegno, zona);
    std::vector<int> trovate;
    for (int i = 0; i < disegno.NumeroOggetti(); ++i) {
        const Riquadro& riquadro = disegno.Riquadri()[i];
        if (!riquadro.Tocca(zona)) continue;
        const InfoEntita& e = disegno.ListaEntita()[i];
        if (!Ammessa(e, disegno, tipi)) continue;
        // A text is where it begins.
        const bool dentro = zona.Contiene(riquadro) || (e.Tipo == 'T' && zona.Contiene(e.Punto1));
        if (dentro || (finestra.Incrocio() && toccati.Visita(e))) trovate.push_back(i);
    }
    return trovate;
}

bool HaPezziIn(const Riquadro& zona, const InfoEntita& e, const Disegno& disegno) {
    return PezziInZona(disegno, zona).Visita(e);
}
