/*
 * Moves the object to random local positions from a routine that Enabled starts afresh each time.
 * Flicker draws a position and stores it, and LateFrame sets the stored one again while
 * forceFlicker is on. FirstFrame keeps the starting position, to which the routine returns between
 * jumps if useSnapback is set.
 */
#include "game/world/scenery/RandomTranslationFicker.h"

#include "engine/data/Register.h"
#include "game/core/tools/RandomTools.h"

void RandomTranslationFicker::FirstFrame() {
    originalPos = object->LocalPosition();
    if (immediateFlickerOnStart) Flicker();
}

void RandomTranslationFicker::Enabled() {
    // Routines end when the object is switched off.
    flickerCoroutine.Stop();
    flickerCoroutine = FlickerRoutine();
}

void RandomTranslationFicker::LateFrame() {
    if (forceFlicker) object->SetLocalPosition(newPos);
}

void RandomTranslationFicker::Flicker() {
    const auto between = [this](float Vector3::*axis) { return RandomTools::RandomFloat(minFlickerDistance.*axis, maxFlickerDistance.*axis); };
    // The result is a local position in itself and isn't added to originalPos: with the default
    // distances, an object that starts at x = 3 jumps to between -0.1 and 0.1.
    newPos = {between(&Vector3::x), between(&Vector3::y), between(&Vector3::z)};
    object->SetLocalPosition(newPos);
}

Routine RandomTranslationFicker::FlickerRoutine() {
    // The exchange clears the flag, so a routine started by a later Enabled begins without the
    // delay.
    if (std::exchange(doInitialDelay, false)) co_await Seconds(initialDelay);
    while (true) {
        co_await Seconds(RandomTools::RandomFloat(minFlickerFrequency, maxFlickerFrequency));
        Flicker();
        if (!useSnapback) continue;
        co_await Seconds(RandomTools::RandomFloat(minSnapbackTime, maxSnapbackTime));
        object->SetLocalPosition(originalPos);
    }
}

REGISTER_COMPONENT(RandomTranslationFicker, FIELDS(minFlickerFrequency, maxFlickerFrequency, minFlickerDistance, maxFlickerDistance, useSnapback,
                                                   minSnapbackTime, maxSnapbackTime, immediateFlickerOnStart, forceFlicker, doInitialDelay, initialDelay))
