/*
 * Settles what off means for a single child: a warp is shut while its object stays active,
 * anything else is deactivated as a whole.
 */
#include "game/world/conditions/DisableContainer.h"

#include "engine/data/Register.h"
#include "game/world/ways/Warp.h"

void DisableContainer::Enable(Ref<Object> child, bool enable) {
    const Ref<Warp> warp = child->Get<Warp>();
    if (!warp) child->SetActive(enable);
    else if (warp->ShouldDisableWithArea()) warp->SetWarpEnabled(enable);
}

bool DisableContainer::IsEnabled(Ref<Object> child) {
    const Ref<Warp> warp = child->Get<Warp>();
    return warp ? warp->warpEnabled : child->IsActive();
}

// The tag counts only for objects without a warp. A warp goes by disableWarps alone.
bool DisableContainer::ShouldIgnore(Ref<Object> child) { return child->Get<Warp>() ? !disableWarps : child->HasTag("DontDisable"); }

REGISTER_COMPONENT(DisableContainer, FIELDS(disableWarps))
