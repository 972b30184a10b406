/*
 * Registers the area with ScreenEffects when its effect begins and takes it off again when it
 * ends.
 */
#include "game/world/areas/BloomArea.h"

#include "engine/data/Register.h"
#include "game/core/scene/ScreenEffects.h"

void BloomArea::Affect(bool isHere) {
    if (isHere) ScreenEffects::RegisterBloomArea(this);
    else ScreenEffects::UnregisterBloomArea(this);
}

REGISTER_COMPONENT(BloomArea, FIELDS(bloomFactor, bloomSpeed, priority))
