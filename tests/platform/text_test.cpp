#include "platform/text.h"

#include <QtCore/QStringList>
#include <cmath>
#include <limits>

#include "platform/values.h"

namespace {

TEST(Numbers, only_plain_numbers_are_read) {
    const struct {
        const char* testo;
        std::optional<double> atteso;
    } casi[] = {{" 3.25 ", 3.25},   {"+4870000.125", 4870000.125},
                {"-1.5E+3", -1500}, {".5", 0.5},
                {"5.", 5},          {"1e-400", 0},
                {"", {}},           {"-", {}},
                {"+-1", {}},        {"++1", {}},
                {"12,5", {}},       {"1e400", {}},
                {"nan", {}},        {"-inf", {}},
                {"0x10", {}},       {"1 2", {}},
                {"12m", {}},        {"1e", {}},
                {"\xC3\xA0", {}}};
    for (const auto& caso : casi) {
        EXPECT_EQ(LeggiReale(QByteArrayView(caso.testo)), caso.atteso) << caso.testo;
        EXPECT_EQ(LeggiReale(QString::fromUtf8(caso.testo)), caso.atteso) << caso.testo;
    }
    EXPECT_EQ(ValoreIntero(u" +12 "), 12);
    EXPECT_FALSE(LeggiIntero(u"12.0") || LeggiIntero(u"2147483648") || LeggiIntero(u"") ||
                 EReale(QString(500, '1')));
}

TEST(Numbers, fixed_notation) {
    const struct {
        double valore;
        int decimali;
        const char* atteso;
    } casi[] = {{2.675, 2, "2.68"},
                {1.005, 2, "1.01"},
                {-0.125, 2, "-0.13"},
                {-0.004, 2, "0.00"},
                {0.5, 0, "1"},
                {-0.2, 0, "0"},
                {0.0512, 4, "0.0512"},
                {9.9996, 3, "10.000"},
                {4870000.123456785, 6, "4870000.123457"},
                {-4870000.1234567, 8, "-4870000.12345670"},
                {0.1, 16, "0.1000000000000000"},
                {1e20, 1, "100000000000000000000.0"},
                {std::nan(""), 1, "0.0"}};
    for (const auto& caso : casi) EXPECT_EQ(TestoReale(caso.valore, caso.decimali), caso.atteso);
    EXPECT_EQ(TestoReale(0.1 + 0.2), "0.3");
    EXPECT_EQ(TestoReale(1650000.0), "1650000");
    EXPECT_EQ(TestoReale(-0.0), "0");
    EXPECT_EQ(TestoReale(std::numeric_limits<double>::max(), 18).size(), 309 + 19);
}

TEST(Text, fields) {
    const QString testo = QString::fromUtf8("a§b§§d");
    const QStringList attesi = {"", "a", "b", "", "d", "", ""};
    for (int n = 0; n < attesi.size(); n++)
        EXPECT_EQ(EstraiCampo(testo, QString::fromUtf8("§"), n), attesi[n]) << n;
    EXPECT_EQ(EstraiCampo("1, 2, 3", ", ", 3), "3");
    EXPECT_EQ(EstraiCampo("intero", "", 1), "intero");
    EXPECT_EQ(Token("10,20,,40", 4, ""), "40");
}

TEST(Text, columns_and_case) {
    EXPECT_EQ(CentraTesto("abc", 8, '-'), "--abc---");
    EXPECT_EQ(CentraTesto("abc", 2, '-'), "ab");
    EXPECT_EQ(RiempiASinistra("7", 3, '0'), "007");
    EXPECT_EQ(RiempiASinistra("12345", 3), "123");
    EXPECT_EQ(RiempiADestra("x", 300).size(), 300);
    EXPECT_EQ(InizialiMaiuscole("  mario  ROSSI "), "Mario  Rossi");
    EXPECT_EQ(TogliSpazi("\t a b\x01\r\n"), "a b");
    EXPECT_EQ(TogliSpazi(" \n"), "");
    EXPECT_EQ(EspandiTabulazioni("\tabc\tabcdefgh\tx"), "        abc     abcdefgh        x");
}

TEST(Text, composing) {
    EXPECT_EQ(Componi("%s: %d di %d (%.2f%%)", {"100%s %d", 3, 7, 42.855}), "100%s %d: 3 di 7 (42.86%)");
    EXPECT_EQ(Componi("|%-6s|%4d|%9.3f|%-4.2s|", {"abc", -12, 3.14159, "xyz"}),
              "|abc   | -12|    3.142|xy  |");
    EXPECT_EQ(Componi("%*.*f;%*.*f", {0, 3, 1650000.0625, 8, 1, 2}), "1650000.063;     2.0");
    EXPECT_EQ(Componi("%s %s %", {1.5}), "1.5 %s %");
    EXPECT_EQ(Componi("Aumento del 5% oggi", {"no"}), "Aumento del 5% oggi");
}

TEST(Values, always_usable) {
    EXPECT_EQ(ArrotondaVar(2.5, 0), 2);
    EXPECT_EQ(ArrotondaVar(3.5, 0), 4);
    EXPECT_EQ(ArrotondaVar(1e30, 2), 1e30);
    EXPECT_EQ(DividiSicuro(1, 5e-11, -1), -1);
    EXPECT_DOUBLE_EQ(DividiSicuro(1, 2e-10, -1), 5e9);
    EXPECT_EQ(DividiSicuro(1, 0, -1), -1);
}

}  // namespace
