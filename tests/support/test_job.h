#pragma once
#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>

#include "cad/editor/editor.h"
#include "jobs/archives/sections.h"
#include "jobs/job.h"
#include "jobs/stretches.h"
#include "jobs/tables/table_file.h"
#include "platform/paths.h"
#include "platform/safe_file.h"

// A new job in a folder of its own, and an editor beside it.
class ConLavoro : public testing::Test {
 protected:
    void SetUp() override {
        ImpostaCartelle(TRELVO_DATA, Cartella.path());
        ASSERT_TRUE(CreaLavoro(Prova, Voce));
    }
    void TearDown() override { ImpostaCartelle({}, {}); }

    // In place of what the archive holds.
    template <class R>
    void Archivia(const char* archivio, const std::vector<R>& record) const {
        Tabella tabella = *LeggiTabella(Prova.File(archivio));
        tabella.Svuota();
        ASSERT_TRUE(AggiungiRecord(tabella, record));
        ASSERT_TRUE(ScriviTabella(tabella, Prova.File(archivio)));
    }
    // As sections 1, 2, 3 ... of the job, in place of its route.
    void ArchiviaSezioni(ListaSezioni sezioni) const {
        Percorso testate;
        PuntiSezione punti;
        for (RSez& s : sezioni) {
            s.Testa.Tipo = Elemento::Sezione, s.Testa.CodSez = int(testate.size()) + 1;
            for (RPSez& p : s.Punti) {
                p.Tratto = s.Testa.Tratto, p.Sezione = s.Testa.CodSez;
                punti.push_back(p);
            }
            testate.push_back(s.Testa);
        }
        Archivia(ArchivioPercorso, testate);
        Archivia(ArchivioSezioni, punti);
    }
    void ArchiviaTronchi(const ListaTronchi& tronchi) const {
        ASSERT_TRUE(ScriviFile(Prova.File(".das"), *DatiConTronchi(Prova, tronchi, {})));
    }
    template <class R>
    std::vector<R> Letti(const char* archivio) const {
        return LeggiRecord<R>(*LeggiTabella(Prova.File(archivio)));
    }

    QTemporaryDir Cartella;
    const Lavoro Prova{Cartella.path() + '/', "PROVA"};
    InterlocutoreMuto Voce;
    Editor editor{Voce};
};
