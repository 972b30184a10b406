/*
 * Sets the warps below its object when the scene starts: open if startEnabled is set or the
 * persistent value holds, otherwise shut.
 */
#include "game/world/ways/WarpEnabler.h"

#include "engine/data/Register.h"
#include "game/world/ways/Warp.h"

void WarpEnabler::FirstFrame() { EnableWarps(startEnabled || PersistentValue{enableIfKey, enableIfValue, useOperator}.IsTrue()); }

void WarpEnabler::EnableWarps(bool enable) {
    for (const Ref<Warp>& warp : object->GetAllBelow<Warp>()) warp->SetWarpEnabled(enable);
}

REGISTER_COMPONENT(WarpEnabler, FIELDS(startEnabled, enableIfKey, enableIfValue, useOperator), OPERATIONS(EnableWarps))
