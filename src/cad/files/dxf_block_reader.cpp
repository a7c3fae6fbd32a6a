#include <set>

#include "cad/entities/kinds.h"
#include "cad/files/dxf_context.h"
#include "cad/files/dxf_placement.h"
#include "cad/tables/names.h"
#include "platform/text.h"

namespace {

// The blocks that other programs make for their dimensions.
bool DiQuote(const QString& nome) {
    constexpr const char* Frecce[] = {"_ARCHTICK", "_DOT",       "_DOTSMALL",
                                      "_SMALL",    "_BOXFILLED", "_DATUMFILLED"};
    return nome.startsWith("*D") ||
           std::ranges::any_of(Frecce, [&](auto f) { return nome == QLatin1String(f); });
}

}  // namespace

void LeggiBlocchiDxf(ContestoDxf& c) {
    std::vector<InfoBlocco> blocchi;
    std::set<QString> nomi;
    c.NeiBlocchi = true;
    c.Coppie.SaltaRecord();
    while (!c.Coppie.FineSezione()) {
        const bool inizio = c.Coppie.Record("BLOCK");
        c.Gruppi.Leggi();
        if (!inizio) continue;
        const GruppiDxf& g = c.Gruppi;
        InfoBlocco blocco;
        blocco.Nome = c.Nomi.DaRiga('K', g).toUpper();
        blocco.Descrizione = c.Testi.Nome(g.Testo(999));
        blocco.Layer = c.Nomi.Layer(g.Testo(8));
        const Punto3 base = g.Punto(0, 0);
        if (g.Intero(70) & 4) c.Tralascia(TESTO("riferimenti a disegni esterni"));
        c.NelleQuote = DiQuote(blocco.Nome);
        LeggiEntitaDxf(c, blocco.Entita);
        // Members are kept relative to the base point, which then is 0. The points from which a dimension was
        // taken are no part of its picture.
        for (InfoEntita& e : blocco.Entita) {
            e.Handle = 0;
            e.Congelata |= e.Tipo == 'P' && StessoNome(c.Tab.ListaLayer[e.Layer].Nome, u"DEFPOINTS");
            if (base != Punto3())
                TrasformaConTratteggio(e, Trasformazione::Sposta({-base.Est, -base.Nord, -base.Quota}));
        }
        const bool delFoglio = blocco.Nome.endsWith("MODEL_SPACE") || blocco.Nome.contains("PAPER_SPACE");
        if (delFoglio) continue;
        if (nomi.insert(blocco.Nome).second)
            blocchi.push_back(std::move(blocco));
        else  // the first definition holds
            ++c.Esito.Tralasciate[Componi(Traduci("altre definizioni del blocco %s"), {blocco.Nome})];
    }
    c.NeiBlocchi = c.NelleQuote = false;
    const auto [tralasciati, inclinati] =
        SciogliInserimenti(blocchi, c.Esito.disegno, Inserimenti::DelFile, c.SuPiani);
    c.Tralascia("INSERT", tralasciati);
    c.Tralascia(PianoInclinato, inclinati);
    c.Esito.disegno.ModificaBlocchi() = std::move(blocchi);
}
