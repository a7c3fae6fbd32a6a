#include "output/reports/listing_pages.h"

#include <gmock/gmock.h>

#include <QtCore/QFile>
#include <QtCore/QRegularExpression>
#include <QtCore/QTemporaryDir>

#include "output/reports/read_page.h"

namespace {

const QSizeF A4(210, 297);
const QDateTime Ora(QDate(2026, 12, 14), QTime(9, 5, 7));

class PagineDiProva : public testing::Test {
 protected:
    PagineDiProva() {
        Dati.Intestazione = Dati.PiePagina = false;
        Elenco.Colonna("Punto", 10);
        Elenco.Colonna("Quota;(m)", 10, Decimali(3));
    }
    PagineListato Pagine() const { return {Elenco, Dati, A4, Ora}; }

    Listato Elenco;
    ImpostazioniStampa Dati;
};

TEST_F(PagineDiProva, rows_stand_in_their_columns) {
    Dati.DistanzaRighe = 5;
    Elenco.Riga({"A", 1234.5});
    Elenco.Riga({"B", "nessuna"});
    Elenco.Riga({"C"});
    const PaginaLetta pagina = LeggiPagina(Pagine(), 0);
    EXPECT_THAT(pagina.Testi(),
                testing::ElementsAre("Punto", "Quota", "(m)", "A", "1234.500", "B", "nessuna", "C"));
    EXPECT_NEAR(pagina.Trova("A").X, 21, 0.1);
    EXPECT_NEAR(pagina.Trova("1234.500").Fine, 189, 0.2);
    EXPECT_NEAR(pagina.Trova("nessuna").Fine, 189, 0.2);
    EXPECT_NEAR(pagina.Trova("B").Y - pagina.Trova("A").Y, 5, 0.01);

    // As the font needs: 1.3 lines.
    for (const double distanza : {-1., 0.}) {
        Dati.DistanzaRighe = distanza;
        const PaginaLetta daSola = LeggiPagina(Pagine(), 0);
        EXPECT_NEAR(daSola.Trova("B").Y - daSola.Trova("A").Y, Lettere(Dati.Fonte).Altezza * 1.3 / mm, 0.01);
    }
}

TEST_F(PagineDiProva, titles_stand_on_every_page_with_rows) {
    for (int i = 0; i < 100; i++) Elenco.Riga({QString::number(i), i});
    for (int i = 0; i < 60; i++) Elenco.Testo("nota");
    const PagineListato pagine = Pagine();
    ASSERT_EQ(pagine.Numero(), 4);
    QStringList punti;
    for (int i = 0; i < pagine.Numero(); i++) {
        const PaginaLetta pagina = LeggiPagina(pagine, i);
        EXPECT_EQ(pagina.Testi().contains("Punto"), i < 3) << i;
        for (const auto& parola : pagina.Parole) {
            EXPECT_LE(parola.Y, 277) << i;
            if (parola.X < 30 && parola.Testo[0].isDigit()) punti += parola.Testo;
        }
    }
    EXPECT_EQ(punti.size(), 100);
    EXPECT_EQ(punti.removeDuplicates(), 0);
}

TEST_F(PagineDiProva, numbers_are_never_cut) {
    Elenco.Colonne[0].Larghezza = 170;  // the numbers would get 11 mm
    Elenco.Riga({QString(200, 'x'), 123456789.123});
    const PaginaLetta pagina = LeggiPagina(Pagine(), 0);
    const auto numero = pagina.Trova("123456789.123");
    EXPECT_NEAR(numero.Fine - numero.X, 0.6 * Lettere(Dati.Fonte).Larghezza(numero.Testo) / mm, 0.2);
    EXPECT_LE(numero.Fine, 190);
    const auto& testo = pagina.Parole[3];
    EXPECT_TRUE(testo.Testo.endsWith(u'…'));
    EXPECT_LE(testo.Fine, numero.X);
}

TEST_F(PagineDiProva, columns_that_cannot_be_read_go_on_to_further_sheets) {
    for (int i = 0; i < 30; i++) Elenco.Colonna(QString("N%1").arg(i), 3, Decimali(6));
    for (int riga = 0; riga < 60; riga++) {
        std::vector<Listato::Valore> valori = {QString("P%1").arg(riga), riga};
        for (int i = 0; i < 30; i++) valori.emplace_back(1650000 + 100 * riga + i);
        Elenco.Riga(valori);
    }
    Dati.Intestazione = Dati.PiePagina = true;  // on the first page only, and from the second one on
    Dati.PiePaginaDallaSeconda = 1;
    Dati.RigheIntestazione = {"Comune", "Strada"};
    const PagineListato pagine = Pagine();
    const double largo = Lettere(Dati.Fonte).Larghezza(u"1650000.000000") / mm;
    QStringList numeri;
    for (int i = 0; i < pagine.Numero(); i++) {
        const PaginaLetta pagina = LeggiPagina(pagine, i);
        for (const auto& parola : pagina.Parole) {
            EXPECT_LE(parola.Fine, 190.1);
            EXPECT_LE(parola.Y, 277);
            if (!parola.Testo.startsWith("165")) continue;
            numeri += parola.Testo;
            EXPECT_GE(parola.Fine - parola.X, 0.59 * largo);
            // Beside its own point, at the same height on every sheet.
            const int riga = (parola.Testo.left(7).toInt() - 1650000) / 100;
            EXPECT_NEAR(pagina.Trova(QString("P%1").arg(riga)).Y, parola.Y, 0.01);
        }
    }
    EXPECT_EQ(numeri.size(), 60 * 30);
    EXPECT_EQ(numeri.removeDuplicates(), 0);
}

TEST_F(PagineDiProva, a_column_leaves_the_room_that_it_does_not_need) {
    Elenco.Colonne[0].Larghezza = 170;
    Elenco.Riga({"A", 123456789.123});
    const auto numero = LeggiPagina(Pagine(), 0).Trova("123456789.123");
    EXPECT_NEAR(numero.Fine - numero.X, Lettere(Dati.Fonte).Larghezza(numero.Testo) / mm, 0.1);
}

TEST_F(PagineDiProva, columns_can_be_moved_and_hidden) {
    Elenco.Riga({"A", 1});
    std::swap(Elenco.Colonne[0], Elenco.Colonne[1]);
    PaginaLetta pagina = LeggiPagina(Pagine(), 0);
    EXPECT_LT(pagina.Trova("1.000").X, pagina.Trova("A").X);
    Elenco.Colonne[0].Visibile = false;
    pagina = LeggiPagina(Pagine(), 0);
    EXPECT_THAT(pagina.Testi(), testing::ElementsAre("Punto", "A"));
    EXPECT_NEAR(pagina.Trova("A").X, 21, 0.1);
    Elenco.Colonne[1].Visibile = false;
    EXPECT_TRUE(LeggiPagina(Pagine(), 0).Testi().isEmpty());
}

TEST_F(PagineDiProva, a_line_of_text_closes_the_table) {
    Dati.LineeEsterne = true;
    Elenco.Riga({"A", 1});
    Elenco.Testo("nota");
    Elenco.Riga({"B", 2});
    int traversali = 0;
    for (const QLineF& linea : LeggiPagina(Pagine(), 0).Linee) traversali += linea.dx() > 100;
    EXPECT_EQ(traversali, 3);  // under A, over B, under B; the titles have a frame
}

TEST_F(PagineDiProva, headings_and_totals_stay_with_their_table) {
    for (int tabella = 0; tabella < 40; tabella++) {
        Elenco.Spazio();
        Elenco.Testo("Sezione");
        Elenco.Spazio();
        for (int i = 0; i < 10; i++) Elenco.Riga({"A", tabella});
        Elenco.Totale({"Totale"});
    }
    Elenco.Spazio(100);
    const PagineListato pagine = Pagine();
    int titoli = 0;
    for (int i = 0; i < pagine.Numero(); i++) {
        const QStringList testi = LeggiPagina(pagine, i).Testi();
        titoli += int(testi.count("Sezione"));
        ASSERT_GT(testi.size(), 4) << i;
        EXPECT_NE(testi.last(), "Sezione") << i;
        EXPECT_NE(testi[3], "Totale") << i;  // after the titles
    }
    EXPECT_EQ(titoli, 40);
}

TEST_F(PagineDiProva, a_part_of_its_own_has_its_titles) {
    for (const char* parte : {"Scavi", "Muri"}) {
        Elenco.Sottotitolo(parte);
        for (const char* tronco : {"Asse", "Ramo"}) Elenco.Testo(tronco), Elenco.Riga({"A", 1});
    }
    const PaginaLetta pagina = LeggiPagina(Pagine(), 0);
    EXPECT_EQ(pagina.Testi().count("Punto"), 2);
    EXPECT_GT(pagina.Trova("Punto", 1).Y, pagina.Trova("Muri").Y);
}

TEST_F(PagineDiProva, a_table_that_ends_where_the_page_does_stays_on_it) {
    Dati.DistanzaRighe = 5, Dati.MargineInferiore = 27;  // 250 mm: two lines of titles and 48 rows
    for (int i = 0; i < 48; i++) Elenco.Riga({"A", i});
    EXPECT_EQ(Pagine().Numero(), 1);
    Elenco.Riga({"A", 48});
    EXPECT_EQ(Pagine().Numero(), 2);
}

TEST_F(PagineDiProva, a_long_text_loses_nothing) {
    const QString lunga = QString("parola ").repeated(40) + "fine";
    const Listato testo(QStringList{lunga, "", "ultima"});
    const PagineListato pagine(testo, Dati, A4, Ora);
    const PaginaLetta pagina = LeggiPagina(pagine, 0);
    for (const auto& parola : pagina.Parole) {
        EXPECT_LE(parola.Fine, 190.1);
    }
    EXPECT_EQ(pagina.Testi().join(' '), lunga + " ultima");
}

TEST_F(PagineDiProva, a_text_longer_than_a_page_is_parted) {
    for (int i = 0; i < 30; i++) Elenco.Riga({"A", i});
    QStringList nomi;
    for (int i = 0; i < 3000; i++) nomi += QString("s%1").arg(i);
    Elenco.Testo(nomi.join(' '));
    Elenco.Riga({"B", 1});
    const PagineListato pagine = Pagine();
    QStringList letti;
    for (int i = 0; i < pagine.Numero(); i++)
        for (const auto& parola : LeggiPagina(pagine, i).Parole) {
            EXPECT_LE(parola.Y, 277) << i;
            if (parola.Testo.startsWith('s')) letti += parola.Testo;
        }
    EXPECT_EQ(letti.join(' '), nomi.join(' '));
    EXPECT_EQ(LeggiPagina(pagine, pagine.Numero() - 1).Testi().count("B"), 1);
}

// A column that says the same in every row would not tell whose the values on the next sheet are.
TEST_F(PagineDiProva, further_sheets_repeat_what_tells_the_rows_apart) {
    Elenco.Colonne.clear();
    Elenco.Colonna("Tronco", 5), Elenco.Colonna("Num", 5);
    for (int i = 0; i < 12; i++) Elenco.Colonna(QString("N%1").arg(i), 9, Decimali(6));
    for (int riga = 0; riga < 5; riga++) {
        std::vector<Listato::Valore> valori = {"1", QString("n%1").arg(riga)};
        for (int i = 0; i < 12; i++) valori.emplace_back(1650000 + i);
        Elenco.Riga(valori);
    }
    const PagineListato pagine = Pagine();
    ASSERT_GT(pagine.Numero(), 1);
    for (int i = 0; i < pagine.Numero(); i++)
        EXPECT_EQ(LeggiPagina(pagine, i).Testi().filter(QRegularExpression("^n[0-9]")).size(), 5) << i;
}

TEST_F(PagineDiProva, header_and_footer_leave_room_for_the_body) {
    Dati.Intestazione = Dati.PiePagina = Dati.NumeroPagina = true;
    Dati.RigheIntestazione = {"Comune", "Strada"};
    Dati.PiePaginaDallaSeconda = 1;
    Dati.FormatoPagina = "Pagina %p, copia di %p";
    Dati.PrimaPagina = 5;
    for (int i = 0; i < 60; i++) Elenco.Riga({"P", i});
    const PagineListato pagine = Pagine();
    const PaginaLetta prima = LeggiPagina(pagine, 0), seconda = LeggiPagina(pagine, 1);
    EXPECT_GT(prima.Trova("Punto").Y, prima.Trova("Strada").Y + 5);
    EXPECT_EQ(prima.Trova("Lunedì 14/12/2026, 09:05:07").Y, prima.Trova("Strada").Y);
    EXPECT_FALSE(seconda.Testi().contains("Comune"));
    EXPECT_NEAR(seconda.Trova("Pagina 6, copia di 6").Y, 277, 0.1);
    EXPECT_FALSE(prima.Testi().join(' ').contains("Pagina"));
}

// Whatever is written there, the texts of the margins stay apart and on the paper.
TEST_F(PagineDiProva, header_and_footer_do_not_run_into_date_and_number) {
    Dati.Intestazione = Dati.PiePagina = Dati.NumeroPagina = Dati.DataOra = true;
    const QString lunga = "Strada comunale di collegamento fra la valle e il borgo alto di San Martino";
    for (const QString& riga : {QString("Strada"), lunga, lunga + ", " + lunga, (lunga + ' ').repeated(4)})
        for (const int lato : {0, 1, 2})
            for (const int altro : {0, 1, 2}) {
                Dati.RigheIntestazione = {"Comune", riga}, Dati.TestoPiePagina = riga;
                Dati.LatoIntestazione = Dati.LatoPiePagina = lato;
                Dati.LatoDataOra = Dati.LatoPagina = altro;
                const PaginaLetta pagina = LeggiPagina(Pagine(), 0);
                for (const auto& a : pagina.Parole) {
                    EXPECT_GE(a.X, 19.9) << a.Testo.toStdString();
                    EXPECT_LE(a.Fine, 190.1) << a.Testo.toStdString();
                    for (const auto& b : pagina.Parole)
                        EXPECT_FALSE(&a < &b && std::abs(a.Y - b.Y) < 3 && a.X < b.Fine && b.X < a.Fine)
                            << a.Testo.toStdString() << '|' << b.Testo.toStdString();
                }
                EXPECT_EQ(pagina.Testi().join(' ').count("Strada"), 2 * riga.count("Strada"));
            }
}

TEST_F(PagineDiProva, the_date_stands_below_the_picture) {
    Dati.Intestazione = Dati.Immagine = true;
    Dati.FileImmagine = QString(TRELVO_DATA) + "/splash.png";
    Dati.LarghezzaImmagine = 40, Dati.AltezzaImmagine = 20;
    for (const int lato :
         {ImpostazioniStampa::Sopra, ImpostazioniStampa::ASinistra, ImpostazioniStampa::ADestra})
        for (const int cornice : {0, 1}) {
            Dati.PostoImmagine = lato, Dati.Cornice = cornice;
            const double fondo = Dati.MargineSuperiore + 20 + 5 * cornice;
            const double cima = LeggiPagina(Pagine(), 0).Trova("Lunedì 14/12/2026, 09:05:07").Y -
                                QFontMetricsF(Lettere(Dati.Fonte).Carattere).ascent() / mm;
            EXPECT_GE(cima, fondo) << lato << cornice;
        }
}

TEST(Pagine, an_empty_listing_is_one_page) {
    const Listato vuoto;
    const ImpostazioniStampa dati;
    EXPECT_EQ(PagineListato(vuoto, dati, A4, Ora).Numero(), 1);
}

TEST(Pagine, a_stored_file_is_read_only_when_whole) {
    Listato elenco(QStringList{"uno"});
    for (int i = 0; i < 100; i++) elenco.Testo("riga");
    const ImpostazioniStampa dati;
    const PagineListato pagine(elenco, dati, A4, Ora);
    const QTemporaryDir cartella;
    const QString file = cartella.filePath("a.rpt");
    QString errore;
    ASSERT_TRUE(ScriviPagine(pagine, file, &errore));
    const auto lette = LeggiPagine(file, &errore);
    ASSERT_TRUE(lette);
    EXPECT_EQ(lette->Numero(), pagine.Numero());
    EXPECT_EQ(lette->Formato(), A4);
    EXPECT_EQ(LeggiPagina(*lette, 0).Testi(), LeggiPagina(pagine, 0).Testi());
    EXPECT_NEAR(LeggiPagina(*lette, 0).Trova("uno").Fine, LeggiPagina(pagine, 0).Trova("uno").Fine, 0.1);

    QFile aperto(file);
    ASSERT_TRUE(aperto.open(QIODevice::ReadWrite));
    const QByteArray intero = aperto.readAll();
    for (const qint64 lunghezza : {intero.size() - 1, intero.size() / 2, qsizetype(30), qsizetype(0)}) {
        aperto.resize(lunghezza);
        EXPECT_FALSE(LeggiPagine(file, &errore)) << lunghezza;
    }
}

}  // namespace
