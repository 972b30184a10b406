/*
 * Waits for the end of two frames, switches the listed objects on and then removes itself.
 */
#include "game/world/conditions/DelayedEnabler.h"

#include "engine/core/Objects.h"
#include "engine/data/Register.h"

Routine DelayedEnabler::WaitToEnable() {
    co_await EndOfFrame();
    co_await EndOfFrame();
    Objects::SetActive(enableObjects, true);
    Destroy();
}

REGISTER_COMPONENT(DelayedEnabler, FIELDS(enableObjects))
