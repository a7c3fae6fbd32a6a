#include "output/reports/export.h"

#include <gtest/gtest.h>

#include "platform/code_page.h"

namespace {

QString Esportato(const Listato& elenco, const OpzioniEsporta& opzioni = {}) {
    return DaWindows1252(EsportaListato(elenco, opzioni));
}

Listato DueColonne() {
    Listato elenco;
    elenco.Colonna("Nota;breve", 12);
    elenco.Colonna("Quota", 4, Decimali(3));
    return elenco;
}

TEST(Esporta, numbers_stay_numbers_and_texts_texts) {
    Listato elenco = DueColonne();
    elenco.Testo("Elenco; prova");
    elenco.Linea();
    elenco.Riga({"12.5", 1234.4999991234});  // no more digits than on paper
    elenco.Riga({"mezzo", 4.0005});          // and rounded as there
    elenco.Riga({"città \"alta\"", "12.5"});
    elenco.Totale({"P;12"});
    EXPECT_EQ(Esportato(elenco),
              "Nota breve  ;Quota;\r\n"
              "\"Elenco; prova\"\r\n"
              "12.5;1234,5;\r\n"
              "mezzo;4,001;\r\n"
              "\"città \"\"alta\"\"\";12,5;\r\n"
              "\"P;12\";;\r\n");

    std::swap(elenco.Colonne[0], elenco.Colonne[1]);
    elenco.Colonne[0].Visibile = false;
    EXPECT_EQ(Esportato(elenco, {"\t", ".", false, false}),
              "1234.5\t12.5\t\r\n4.001\tmezzo\t\r\n12.5\t\"città \"\"alta\"\"\"\t\r\n\tP;12\t\r\n");
}

TEST(Esporta, a_plain_text_stays_as_it_is) {
    EXPECT_EQ(Esportato(Listato(QStringList{"a;b", "", "1.5"})), "a;b\r\n\r\n1.5\r\n");
}

TEST(Esporta, columns_of_letters_of_one_width) {
    Listato elenco = DueColonne();
    elenco.Testo("Parte 1");
    elenco.Riga({"a", 1});
    elenco.Riga({"b", 123456.789});
    elenco.Totale({{}, 123457.789});
    elenco.Linea();
    elenco.Testo("fine", {.Lato = Allineamento::Centro});
    EXPECT_EQ(IncolonnaListato(elenco),
              QStringList({"Parte 1", "Nota              Quota", "breve", "a                 1.000",
                           "b            123456.789", "             ----------", "             123457.789",
                           "-----------------------", "         fine"}));
}

TEST(Esporta, separators_may_be_character_codes) {
    EXPECT_EQ(DecodificaSeparatore("#009"), "\t");
    EXPECT_EQ(DecodificaSeparatore("a#035#167"), "a#§");
    EXPECT_EQ(DecodificaSeparatore("::"), "::");
    EXPECT_FALSE(DecodificaSeparatore("#tab"));
    EXPECT_FALSE(DecodificaSeparatore("#"));
}

}  // namespace
