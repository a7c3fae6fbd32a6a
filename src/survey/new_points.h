#pragma once
#include <memory>

#include "cad/editor/editor.h"
#include "jobs/job.h"
#include "survey/constructions.h"

// The points that a construction has found. They are in the drawing at once; from the window that tells of
// them the user may also keep them in the archive of the job, each time once more. All of it is one step of
// "Annulla".
class NuoviPunti {
 public:
    // Draws the points and shows how they were found.
    NuoviPunti(Editor&, const Lavoro&, const GenereCostruzione&, const DatiCostruzione&, const Costruzione&);
    ~NuoviPunti();

    // The names and elevations that the given points have in the archive. False after telling which of them
    // isn't there.
    bool RiconosciPunti();

    const GenereCostruzione& Genere() const { return IlGenere; }
    QString Descrizione() const;
    // The names that they got, empty after telling the user why they were not kept.
    QStringList Salva(ModoQuota);

 private:
    double Quota(ModoQuota modo, Punto nuovo) const { return QuotaNuovoPunto(IlGenere, modo, Dati, nuovo); }
    void Disegna(Punto, double quota);
    void Inquadra() const;

    Editor& Editor_;
    const Lavoro Lavoro_;
    const GenereCostruzione& IlGenere;
    DatiCostruzione Dati;
    const Costruzione Trovati;
    Operazione Op;
    std::vector<Handle> Disegnati;  // not yet kept
};

// Starts a construction. mostra gets the new points when there is a job that can keep them.
void AvviaCostruzione(Editor&, const Lavoro&, int codice,
                      std::function<void(std::shared_ptr<NuoviPunti>)> mostra);
