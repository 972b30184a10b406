/*
 * Lets two player areas switch one warp: FirstFrame registers a listener with each, and the area
 * entered last decides, since leaving one changes nothing.
 */
#include "game/world/ways/WarpDoorVertical.h"

#include "engine/data/Register.h"
#include "game/world/areas/PlayerAreaCheck.h"
#include "game/world/ways/Warp.h"

void WarpDoorVertical::FirstFrame() {
    enableWarp->OnPlayerEnter({this, &WarpDoorVertical::Open});
    disableWarp->OnPlayerEnter({this, &WarpDoorVertical::Shut});
}

void WarpDoorVertical::Open() { southWarp->SetWarpEnabled(true); }
void WarpDoorVertical::Shut() { southWarp->SetWarpEnabled(false); }

REGISTER_COMPONENT(WarpDoorVertical, FIELDS(southWarp, enableWarp, disableWarp))
