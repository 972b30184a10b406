/*
 * Pairs the keys of two curves and builds a curve between them from those pairs and a factor.
 * Factor 0 must give back the first curve and 1 the second; between them both times and values are
 * mixed.
 */
#include "game/core/camera/ColorCurvesManager.h"

#include "Game.h"

using Manager = ColorCurvesManager;

TEST_CASE("Keys of two colour curves find each other by their times") {
    const Curve a({{0, 0, 1, 1}, {0.5f, 0.8f}, {1, 1, 1, 1}});
    const Curve b({{0.009f, 0.2f}, {1, 0.6f}});
    // The keys at 0 and 0.009 are near enough to be partners, as are those at 1. The one at 0.5
    // has none, and its pair comes last, so the pairs are not in order of time.
    const Manager::KeyPairs pairs = Manager::PairKeyframes(a, b);
    REQUIRE(pairs.size() == 3);
    CHECK(pairs[0][1].value == 0.2f);
    CHECK(pairs[1][1].value == 0.6f);
    // The partner made up for the key in the middle lies on the other curve and follows its slope.
    CHECK(pairs[2][0].value == 0.8f);
    CHECK(pairs[2][1].value == doctest::Approx(b.At(0.5f)));
    CHECK(pairs[2][1].inTangent == doctest::Approx((b.At(0.5f) - b.At(0.49f)) / 0.01f).epsilon(0.01));

    for (const float time : {0.0f, 0.3f, 0.7f, 1.0f}) {
        CHECK(Manager::CreateCurveFromKeyframes(pairs, 0).At(time) == doctest::Approx(a.At(time)).epsilon(0.01));
        CHECK(Manager::CreateCurveFromKeyframes(pairs, 1).At(time) == doctest::Approx(b.At(time)).epsilon(0.01));
    }
}

TEST_CASE("Curves with as many keys blend key by key, times included") {
    const Curve a({{0, 0}, {0.2f, 1}}), b({{0, 0}, {0.8f, 0}});
    const Curve half = Manager::CreateCurveFromKeyframes(Manager::PairKeyframes(a, b), 0.5f);
    // The last keys, at 0.2 and 0.8, are paired in spite of their distance, and meet halfway at
    // 0.5.
    CHECK(half.Keys().back().time == doctest::Approx(0.5f));
    CHECK(half.Keys().back().value == doctest::Approx(0.5f));
}
