#pragma once
#include <QtCore/QRect>
#include <functional>

#include "output/images/picture_source.h"

// A part of a picture as it was read: reduced, and then by halves again.
struct PezzoImmagine {
    QRect Zona;
    int Riduzione = 1;  // pixels of the picture on one of the first level
    std::vector<QImage> Livelli;

    // A whole number of reduced pixels; less than one is missing at the edges.
    static PezzoImmagine Letto(const FonteImmagine&, const QRect& zona, int riduzione);
    bool Copre(const QRect& zona, int riduzione) const {
        return !Livelli.empty() && Riduzione <= riduzione && Zona.contains(zona);
    }
};

// What the screen needs of its pictures. Of each one the whole is kept, as fine as the memory for all allows,
// and the part that is seen, as sharp as it is seen. Reading goes on beside the window, which meanwhile shows
// what there is.
class MemoriaImmagini {
 public:
    explicit MemoriaImmagini(std::function<void()> arrivato);  // called where the windows live
    ~MemoriaImmagini();

    struct Veduta {
        std::shared_ptr<const FonteImmagine> Fonte;
        QRect Zona;  // what is seen of it; may be empty
        int Riduzione = 1;
    };
    // The pieces for each of them, the coarse one first. What none of them shows is forgotten.
    std::vector<std::vector<PezzoImmagine>> Pezzi(const std::vector<Veduta>&);
    // The last reading failed: its file is damaged, or gone. The next view tries again.
    bool Illeggibile(const std::shared_ptr<const FonteImmagine>&) const;
    // The whole picture, as far as it has been read.
    PezzoImmagine Intera(const std::shared_ptr<const FonteImmagine>&) const;

 private:
    struct Stato;
    const std::shared_ptr<Stato> S;
};
