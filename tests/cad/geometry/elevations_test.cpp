#include "cad/geometry/elevations.h"

#include <gtest/gtest.h>

TEST(Elevations, FollowALineBeyondItsEndsAndAPlane) {
    const Punto o{1650000, 4870000};
    const auto qui = [o](double est, double nord, double quota) {
        return Punto3(o + Punto{est, nord}, quota);
    };
    const Punto3 a = qui(0, 0, 100), b = qui(10, 0, 110), c = qui(0, 10, 120);
    for (const double est : {-5., 0., 4., 10., 25.})
        EXPECT_NEAR(InterpolaQuota(a, b, o + Punto{est, 3}), 100 + est, 1e-8) << est;
    EXPECT_NEAR(InterpolaQuota(a, qui(0, 0, 104), o), 102, 1e-8);
    EXPECT_EQ(InterpolaQuota(a, qui(10, 0, SenzaQuota), o), SenzaQuota);

    EXPECT_NEAR(PianoPerTrePunti(a, b, c, o + Punto{-3, 7}), 100 - 3 + 14, 1e-8);
    EXPECT_NEAR(PianoPerTrePunti(b, a, qui(20, 0, 120), o + Punto{15, 0}), 115, 1e-8) << "on one line";
    EXPECT_EQ(PianoPerTrePunti(a, b, qui(0, 10, SenzaQuota), o), SenzaQuota);
}
