#pragma once
#include <QtCore/QHash>

#include "cad/entities/insert.h"
#include "cad/entities/operation.h"

// Which point of a text lies at its place: the part of the width to the left of it and of the height below
// it.
using Ancora = Punto;
inline constexpr Ancora ASinistra{0, 0}, AlCentro{0.5, 0}, ADestra{1, 0};

// The pen with which programs draw plans, profiles and sections. What it draws carries the mark of the design
// modules.
//
//   Operazione op(disegno, codice);      // or a new Disegno, where nothing can be taken back
//   Penna penna(op);
//   penna.Layer("TERRENO", Ciano);
//   penna.Polilinea(terreno);
//   penna.Testo("A1", {est, nord}, 1.8, PiGreco / 2, ADestra);
//   op.Conferma();
class Penna {
 public:
    explicit Penna(Operazione&);
    explicit Penna(Disegno&);

    // What comes next has these. A block keeps its own colours while the colour is that of the layer.
    ::Colore Colore = ColoreDaLayer;
    int TipoLinea = TipoLineaDaLayer;  // code
    int StileTesto;                    // at first the current one, as the layer
    int Gruppo = 0;                    // entities that are replaced together later
    void Stile(const QString& nome);   // of texts, when the drawing has it
    // A missing layer is made with this colour and line type (an entry of the list).
    void Layer(const QString& nome, ::Colore = Bianco, int tipoLinea = PrimoTipoLinea);

    void Punto(const Punto3&);
    void Linea(const Punto3& da, const Punto3& a);
    void Polilinea(std::vector<Vertice>, bool chiusa = false);  // only places and curvatures count
    void Arco(const ::Arco&, double quota = 0);
    void Cerchio(const ::Cerchio&, double quota = 0);
    // Blank texts and those without a height are left out.
    void Testo(const QString&, const Punto3& posto, double altezza, double rotazione = 0, Ancora = ASinistra);
    // False when the drawing has no such block.
    bool Blocco(const ModelloInserimento&, const Punto3& posto);

    // Of the widest line, in the text style of the pen.
    double LarghezzaTesto(const QString&, double altezza) const;

 private:
    Penna(Disegno&, Operazione*);
    InfoEntita Nuova(char tipo) const;
    void Aggiungi(InfoEntita);

    Disegno& Disegno_;
    Operazione* const Op;
    int IlLayer;
    QHash<QString, int> LayerNoti;
};
