/*
 * Registers this gust with a wind target that enters its area and unregisters it when the target
 * leaves, each after a random wait in a routine of its own.
 */
#include "game/world/scenery/WindTrigger.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/tools/RandomTools.h"
#include "game/world/scenery/IWindInteractive.h"

void WindTrigger::TriggerEnter(Ref<Collider> other) {
    if (const auto target = other->Get<IWindInteractive>()) StartFuzzy(target);
}

void WindTrigger::TriggerLeave(Ref<Collider> other) {
    if (const auto target = other->Get<IWindInteractive>()) EndFuzzy(target);
}

Routine WindTrigger::StartFuzzy(Ref<IWindInteractive> target) {
    // Drawn for each target, so plants reached together react up to 0.3 seconds apart by default.
    co_await Seconds(RandomTools::RandomFloat(0, GetStartFuzziness()));
    // Tested again because the target may have gone during the wait.
    if (target) target->RegisterWindTrigger(this);
}

Routine WindTrigger::EndFuzzy(Ref<IWindInteractive> target) {
    co_await Seconds(RandomTools::RandomFloat(0, GetEndFuzziness()));
    if (target) target->UnregisterWindTrigger(this);
}

REGISTER_COMPONENT(WindTrigger, FIELDS(windLevel))
