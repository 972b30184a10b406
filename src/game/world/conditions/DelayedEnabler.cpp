#include "game/world/conditions/DelayedEnabler.h"

#include "engine/data/Register.h"

Routine DelayedEnabler::WaitToEnable() {
    co_await EndOfFrame();
    co_await EndOfFrame();
    for (const Ref<Object>& each : enableObjects) {
        if (each) each->SetActive(true);
    }
    Destroy();
}

REGISTER_COMPONENT(DelayedEnabler, FIELDS(enableObjects))
