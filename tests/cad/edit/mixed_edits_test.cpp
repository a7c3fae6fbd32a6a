#include <random>

#include "cad/edit/picked_entity.h"
#include "cad/edit/stretch.h"
#include "edit_fixture.h"

// Whatever was done, in whatever order: "Annulla" to the beginning gives back the first drawing, and at each
// step the picture, of which only parts are painted anew, is that of the drawing.
TEST_F(Modifica, AnyMixtureOfEditsCanBeUndone) {
    std::map<int, int> riuscite;  // of the edits that may find nothing to do
    for (unsigned seme = 1; seme <= 40; ++seme) {
        std::mt19937 caso(seme);
        const auto fra = [&](double a, double b) { return std::uniform_real_distribution(a, b)(caso); };
        const auto punto = [&] { return Punto{fra(0, 60), fra(0, 60)}; };
        disegno = DisegnoCompleto();
        for (int i = 0; i < 8; ++i) {
            const Punto a = punto(), b = punto(), c = punto(), d = punto();
            Linea({a, fra(0, 9)}, {b, SenzaQuota});
            Arco(a, fra(5, 30), fra(0, 6), 6 + fra(0.1, 3));
            Arco(b, fra(5, 30));
            Ellisse(c, b * 0.5, fra(0.2, 0.9), fra(0, 3), 3 + fra(0, 3.2));
            Polilinea({{{a, 1}, fra(-1, 1)}, {{b, 2}}, {{c, 3}, fra(-2, 2)}, {{d, 4}}});
        }
        const std::vector<QString> prima = Descrivi(disegno);
        disegno.Vista.LarghezzaPixel = 200, disegno.Vista.AltezzaPixel = 150;
        editor.vista.ImpostaVista(0.4, Origine);
        editor.impostazioni.ModoRigen = seme % 4 ? 1 : 0;
        const auto giusta = [&] {
            const QImage mostrata = editor.quadro.Immagine(disegno, editor.impostazioni);
            return mostrata == Quadro().Immagine(disegno, editor.impostazioni);
        };

        for (int passo = 0; passo < 60 && disegno.NumeroOggetti() > 0; ++passo) {
            disegno.DeselezionaTutto();
            for (int i = 0; i < disegno.NumeroOggetti(); ++i)
                if (fra(0, 1) < 0.15) disegno.Seleziona(i);
            const int indice = int(fra(0, disegno.NumeroOggetti() - 0.5));
            const Handle scelta = Entita()[size_t(indice)].Handle;
            const Punto p = Origine + punto(), q = Origine + punto();
            const int azione = int(fra(0, 14));
            if (azione >= 7) disegno.Seleziona(indice, false);
            if (azione == 0 && fra(0, 1) < 0.3) CancellaEntitaSelezionate(disegno);
            if (azione == 1) SpostaEntita(disegno, {q - p, 1});
            if (azione == 2) DuplicaEntita(disegno, {q - p, 1});
            if (azione == 3) RuotaEntita(disegno, p, fra(-7, 7));
            if (azione == 4) EsplodiEntita(disegno, voce);
            if (azione == 5) UnisciEntita(disegno, voce);
            if (azione == 6) ArrotondaPolilinee(disegno);
            if (azione == 7) riuscite[azione] += TagliaEntita(disegno, scelta, p);
            if (azione == 8) riuscite[azione] += EstendiEntita(disegno, scelta, p);
            if (azione == 9) riuscite[azione] += SpezzaEntita(disegno, scelta, p);
            if (azione == 10) riuscite[azione] += DividiEntita(disegno, scelta, int(fra(2, 9)));
            if (azione == 11) riuscite[azione] += EffettuaOffset(disegno, scelta, fra(-5, 5));
            if (azione == 12) riuscite[azione] += RaccordaLinee(disegno, scelta, p, Entita()[0].Handle, q);
            if (azione == 13) {
                Riquadro finestra;
                finestra.Allarga(p), finestra.Allarga(q);
                StiraEntita(disegno, {finestra}, q - p);
            }
            for (const Riquadro& r : disegno.Riquadri())
                ASSERT_TRUE(std::isfinite(r.Larghezza()) && std::isfinite(r.Altezza()))
                    << "seed " << seme << ", step " << passo << ", action " << azione;
            ASSERT_TRUE(giusta()) << "seed " << seme << ", step " << passo << ", action " << azione;
        }
        while (disegno.UltimaOperazione()) {
            editor.AnnullaUltimaOperazione();
            ASSERT_TRUE(giusta()) << "seed " << seme;
        }
        ASSERT_EQ(Descrivi(disegno), prima) << "seed " << seme;
    }
    for (const auto& [azione, volte] : riuscite) EXPECT_GT(volte, 20) << "action " << azione;
}
