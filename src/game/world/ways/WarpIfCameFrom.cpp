/*
 * The other area's enter event sets a flag, and this area's enter event spends it on a warp.
 */
#include "game/world/ways/WarpIfCameFrom.h"

#include "engine/data/Register.h"
#include "game/world/areas/PlayerAreaCheck.h"
#include "game/world/ways/Warp.h"

void WarpIfCameFrom::FirstFrame() {
    myArea = Get<PlayerAreaCheck>();
    myArea->OnPlayerEnter({this, &WarpIfCameFrom::OnPlayerEnterHere});
    cameFrom->OnPlayerEnter({this, &WarpIfCameFrom::OnPlayerEnterOther});
}

void WarpIfCameFrom::OnPlayerEnterHere() {
    // Cleared before the warp, so one visit there gives one warp.
    if (std::exchange(cameFromOther, false)) warpFrom->WarpPlayerFromHere();
}

REGISTER_COMPONENT(WarpIfCameFrom, FIELDS(cameFrom, warpFrom))
