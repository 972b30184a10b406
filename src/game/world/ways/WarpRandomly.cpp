/*
 * Entering the area starts a timer and leaving stops it; when it runs out, the player is warped.
 */
#include "game/world/ways/WarpRandomly.h"

#include "engine/data/Register.h"
#include "game/core/tools/RandomTools.h"
#include "game/world/areas/PlayerAreaCheck.h"
#include "game/world/ways/Warp.h"

void WarpRandomly::FirstFrame() {
    areaCheck->OnPlayerEnter({this, &WarpRandomly::OnPlayerEnter});
    areaCheck->OnPlayerLeave({this, &WarpRandomly::OnPlayerLeave});
}

// The player may have stayed inside while this was off.
void WarpRandomly::Enabled() {
    if (areaCheck && areaCheck->IsPlayerInArea()) OnPlayerEnter();
}

void WarpRandomly::OnPlayerEnter() {
    After(randomlyWarpCoroutine, RandomTools::RandomFloat(minTimeToWarp, maxTimeToWarp), [this] {
        // Asked again when the time is up, since the area may be gone by then.
        if (areaCheck && areaCheck->IsPlayerInArea()) warpFrom->WarpPlayerFromHere();
    });
}

REGISTER_COMPONENT(WarpRandomly, FIELDS(minTimeToWarp, maxTimeToWarp, warpFrom, areaCheck))
