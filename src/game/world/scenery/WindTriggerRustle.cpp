/*
 * Registers with the wheat field shortly after the start and turns the speed of the body above it
 * into a wind level.
 */
#include "game/world/scenery/WindTriggerRustle.h"

#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "game/world/scenery/WheatManager.h"

void WindTriggerRustle::FirstFrame() {
    myBody = object->GetAbove<Body>();
    WaitToRegisterTrigger();
}

Routine WindTriggerRustle::WaitToRegisterTrigger() {
    // Gives WheatManager time for its first frame, since a registration without a manager is
    // dropped.
    co_await Seconds(0.5f);
    co_await EndOfFrame();
    co_await EndOfFrame();
    WheatManager::RegisterWindTrigger(this);
}

int WindTriggerRustle::GetWindLevel() const {
    if (!myBody) return 0;
    // With a top speed of 4 and a top level of 3, a speed of 2 gives 1.5, rounded to 2, and a
    // speed of 10 is capped and gives 3. The top speed must not be zero.
    return RoundToEven(std::min(myBody->velocity.Length(), maxRustleSpeed) / maxRustleSpeed * static_cast<float>(maxRustleLevel));
}

REGISTER_COMPONENT(WindTriggerRustle, FIELDS(maxRustleLevel, maxRustleSpeed, radius))
