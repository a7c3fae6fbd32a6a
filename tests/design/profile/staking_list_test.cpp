#include "design/profile/staking_list.h"

#include <gtest/gtest.h>

TEST(ElencoPicchetti, WritesColumnsOrSeparatedFields) {
    const APicchetti picchetti = {{0, 1650120, 4870080, 118, {}, 1},
                                  {12.5, 1650130, 4870081, 119, 118.25, 2}};
    EXPECT_EQ(ElencoPicchetti(picchetti, true),
              QStringList({"0,1,0.000,118.000,999999.999,1650120.000,4870080.000",
                           "1,2,12.500,119.000,118.250,1650130.000,4870081.000"}));
    const QStringList colonne = ElencoPicchetti(picchetti, false);
    EXPECT_EQ(colonne[1],
              "    1    2         12.500        119.000        118.250    1650130.000    4870081.000");
    EXPECT_EQ(colonne[0].size(), 85);
}
