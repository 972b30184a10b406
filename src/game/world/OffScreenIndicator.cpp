/*
 * Keeps one arrow per target in a static map shared by all callers. Adding creates the arrow and
 * gives it its target; removing destroys it.
 */
#include "game/world/OffScreenIndicator.h"

#include "engine/core/Instantiate.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "game/world/DirectionalIndicator.h"

static const StartValues startValues(OffScreenIndicator::targets);

void OffScreenIndicator::AddIndicator(Ref<Object> aTarget, Ref<DirectionalIndicator> aPrefab) {
    if (targets.contains(aTarget)) return;
    // Starts far away from the scene's origin.
    const Ref<DirectionalIndicator> arrow = Instantiate(aPrefab, Vector3(-9999, -9999));
    targets[aTarget] = arrow;
    arrow->SetTarget(aTarget);
}

void OffScreenIndicator::RemoveIndicator(Ref<Object> aTarget) {
    const auto found = targets.find(aTarget);
    if (found == targets.end()) return;
    // The arrow may be gone already; its entry is erased all the same.
    if (found->second) found->second->object->Destroy();
    targets.erase(found);
}

REGISTER_COMPONENT(OffScreenIndicator)
