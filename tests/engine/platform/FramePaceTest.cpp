#include "engine/platform/FramePace.h"

TEST_CASE("Frames that arrive a little early or late are played evenly") {
    const double period = 1.0 / 60;
    FramePace pace;
    double played = 0, passed = 0;
    for (int i = 0; i < 600; ++i) {
        const double seconds = period * (1 + (i % 3 - 1) * 0.1);
        passed += seconds;
        const double length = pace.Even(seconds, period);
        CHECK(length == doctest::Approx(period));
        played += length;
    }
    CHECK(played == doctest::Approx(passed).epsilon(0.001));
    // A frame that was missed counts whole, and a hitch as long as it was.
    CHECK(pace.Even(period * 2.05, period) == doctest::Approx(period * 2));
    CHECK(pace.Even(period * 5.5, period) == doctest::Approx(period * 5.5).epsilon(0.02));
    // A display that runs a little slower than asked never jolts.
    for (int i = 0; i < 2000; ++i) CHECK(pace.Even(period * 1.01, period) == doctest::Approx(period));
}
