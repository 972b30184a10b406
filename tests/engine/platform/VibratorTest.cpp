/*
 * Listens to the vibrator's pulses and compares them, written as milliseconds, "x" and strength.
 */
#include "engine/platform/Vibrator.h"

#include "Game.h"

TEST_CASE("The vibrator plays single pulses and patterns until it is told to stop") {
    Game game;
    std::string felt;
    Vibrator::Pulsed().Add(
        Listener<int, int>([&](int milliseconds, int strength) { felt += std::to_string(milliseconds) + "x" + std::to_string(strength) + " "; }));
    // Fractions are cut off, 0.5 * 255 giving 127, and the result stays within 1 to 255.
    for (const float strength : {0.0f, 0.5f, 1.0f, 7.0f}) Vibrator::Pulse(50, strength);
    CHECK(felt == "50x1 50x127 50x255 50x255 ");

    felt.clear();
    // Pauses and pulses alternate, and it repeats from entry 2: pulses begin at 0, 100 and 210 ms,
    // the next not before 320.
    Vibrator::Play({0, 30, 70, 40}, 2);
    CHECK(felt == "30x255 ");
    game.RunSeconds(0.3f);
    CHECK(felt == "30x255 40x255 40x255 ");
    Vibrator::Cancel();
    game.RunSeconds(0.3f);
    CHECK(felt == "30x255 40x255 40x255 ");

    Vibrator::Play({0, 0}, 0);
    game.RunFrames(1);
    CHECK(felt == "30x255 40x255 40x255 ");
    Vibrator::Pulsed().Clear();
}
