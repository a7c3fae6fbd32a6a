#pragma once
#include "design/route/road.h"
#include "jobs/tables/table_window.h"

// The base of every window on the tables of the road. The first of them is that of the grid, then comes the
// other, then the stretches; Ok stores them through SalvaStrada.
class FinestraStrada : public FinestraTabella {
    Q_OBJECT
 public:
    FinestraStrada(QWidget* genitore, Interlocutore&, const QString& titolo, const Lavoro&,
                   const QString& nome, Chiusura = OkEAnnulla, const char* nellaGriglia = ArchivioPercorso);

 protected:
    static constexpr size_t TabellaDeiTronchi = 2;

    ListaTronchi Tronchi() const { return TronchiDaTabella(Tabelle[TabellaDeiTronchi]); }
    bool SalvaTabelle() override;

    const Lavoro IlLavoro;
    ModoSalva ComeSalvare;
};
