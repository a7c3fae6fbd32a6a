#include "survey/points_index.h"

#include "jobs/tables/table_order.h"

void IndicizzaPunti(Tabella& punti, int campo) {
    if (const int ordine = punti.Campo(u"ORDINE"); ordine >= 0) {
        std::vector<int> nuovi;
        for (int riga = 0; riga < punti.Righe(); ++riga)
            if (punti.Intero(riga, ordine) == 0) nuovi.push_back(riga);
        std::vector<int> righe =
            RigheOrdinate(punti, ordine, false, [&](int riga) { return punti.Intero(riga, ordine) != 0; });
        righe.insert(righe.end(), nuovi.begin(), nuovi.end());
        for (size_t i = 0; i < righe.size(); ++i) punti.Scrivi(righe[i], ordine, double(i + 1));
        if (campo < 0) campo = ordine;
    }
    if (campo >= 0) OrdinaTabella(punti, campo);
}

bool RinumeraPunti(Tabella& punti, const QString& prefisso) {
    const int nome = punti.Campo(u"NUM");
    Tabella rinumerati = punti;
    for (int riga = 0; riga < punti.Righe(); ++riga)
        if (!rinumerati.Scrivi(riga, nome, prefisso.trimmed() + QString::number(riga + 1))) return false;
    punti = rinumerati;
    return true;
}
