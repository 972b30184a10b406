/*
 * Draws new signs for the object's x and y scale after random waits, and once at the start if
 * asked to; the sizes stay the same.
 */
#include "game/world/scenery/RandomScaleFlip.h"

#include "engine/data/Register.h"
#include "game/core/tools/RandomTools.h"

void RandomScaleFlip::FirstFrame() {
    if (immediateFlickerOnStart) Flip();
}

void RandomScaleFlip::Enabled() {
    flickerCoroutine.Stop();
    flickerCoroutine = FlickerRoutine();
}

void RandomScaleFlip::Flip() {
    // Each axis is drawn separately, so a flip may change both, one or neither.
    const auto flipped = [](float size) { return RandomTools::RandomBool() ? size : -size; };
    const Vector3 scale = object->Scale();
    object->SetScale({flipped(scale.x), flipped(scale.y), 1});
}

Routine RandomScaleFlip::FlickerRoutine() {
    // Clears the flag before waiting, so that enabling the object again doesn't repeat the delay.
    if (std::exchange(doInitialDelay, false)) co_await Seconds(initialDelay);
    while (true) {
        co_await Seconds(RandomTools::RandomFloat(minFlickerFrequency, maxFlickerFrequency));
        Flip();
    }
}

REGISTER_COMPONENT(RandomScaleFlip, FIELDS(minFlickerFrequency, maxFlickerFrequency, immediateFlickerOnStart, doInitialDelay, initialDelay))
