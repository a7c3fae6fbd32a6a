#include "platform/fonts.h"

#include <algorithm>

namespace {

TEST(Fonts, plain_faces_with_their_files) {
    const auto [nomi, file] = CaricaFontTrueType();
    ASSERT_EQ(nomi.size(), file.size());
    EXPECT_TRUE(std::is_sorted(nomi.begin(), nomi.end()));
    for (const auto& [nome, atteso] : {std::pair("LIBERATION SANS", "/LiberationSans-Regular.ttf"),
                                       std::pair("DEJAVU SANS", "/DejaVuSans.ttf")}) {
        ASSERT_EQ(nomi.count(nome), 1) << nome;
        EXPECT_TRUE(file[nomi.indexOf(nome)].endsWith(atteso)) << file[nomi.indexOf(nome)].toStdString();
    }
    EXPECT_FALSE(file.join(' ').contains("Bold") || file.join(' ').contains("Italic"));
}

}  // namespace
