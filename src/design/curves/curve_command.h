#pragma once
#include <memory>

#include "cad/editor/editor.h"
#include "design/curves/constructions.h"

// A curve that the user is building: its place is chosen, its data are tried until they please. The curve
// that would follow lies over the drawing meanwhile.
class CurvaInCorso {
 public:
    CurvaInCorso(Editor&, const Lavoro&, const GenereCurva&, Percorso, PostoCurva, Punto passaggio);
    ~CurvaInCorso();

    const GenereCurva& Genere() const { return IlGenere; }
    QString Titolo() const;  // with the stretch, where the road has several
    // Beside a field: the largest value that fits with the others.
    std::optional<double> Limite(size_t campo, const GenereCurva::Valori&) const;
    EsitoCurva Prova(const GenereCurva::Valori&, bool ancheLontani = false,
                     const std::vector<PezzoComposto>& = {});
    void SenzaProva() { Mostra(Prima, {}); }  // the data are not complete
    // Into the archive of the route, then into the drawing. False after telling the user the reason.
    bool Salva(const EsitoCurva&);
    bool ADestra() const;  // in the drawing area; a window goes to the other side

 private:
    void Mostra(const Percorso&, const Percorso& curva);

    Editor& Editor_;
    const Lavoro Lavoro_;
    const GenereCurva& IlGenere;
    const Percorso Prima;
    const ListaTronchi Tronchi;
    const PostoCurva Posto;
    std::optional<Angolo> Spigolo;
    const Punto Passaggio;
};

// Lets the user choose the place. mostra gets the curve to build there.
void AvviaCurva(Editor&, const Lavoro&, int codice,
                std::function<void(std::shared_ptr<CurvaInCorso>)> mostra);
