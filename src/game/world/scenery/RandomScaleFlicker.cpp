/*
 * Waits a random time, scales the object by a random factor, and repeats for as long as the
 * routine runs.
 */
#include "game/world/scenery/RandomScaleFlicker.h"

#include "engine/data/Register.h"
#include "game/core/tools/RandomTools.h"

void RandomScaleFlicker::FirstFrame() {
    originalScaleX = object->Scale().x;
    originalScaleY = object->Scale().y;
}

void RandomScaleFlicker::Enabled() {
    // Enabling it again replaces the old routine instead of adding a second.
    flickerCoroutine.Stop();
    flickerCoroutine = FlickerRoutine();
}

Routine RandomScaleFlicker::FlickerRoutine() {
    while (true) {
        co_await Seconds(RandomTools::RandomFloat(minFlickerFrequency, maxFlickerFrequency));
        const float size = RandomTools::RandomFloat(minFlickerSize, maxFlickerSize);
        // Starts from the stored scale so that changes don't add up: 2 becomes 2.2 at 1.1, then
        // 1.8 at 0.9.
        object->SetScale({originalScaleX * size, originalScaleY * size, 1});
    }
}

REGISTER_COMPONENT(RandomScaleFlicker, FIELDS(minFlickerFrequency, maxFlickerFrequency, minFlickerSize, maxFlickerSize))
