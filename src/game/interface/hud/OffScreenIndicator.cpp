/*
 * Keeps one arrow per target in a map shared by all instances and places the arrows at each
 * physics step. Two frames around the object's position decide: a target inside the larger one has
 * its arrow hidden and put far away, otherwise the arrow goes to where the line from target to
 * centre meets the smaller one. Nothing is placed until RefreshBounds has measured the screen.
 */
#include "game/interface/hud/OffScreenIndicator.h"

#include "engine/core/Instantiate.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/SceneEvents.h"
#include "game/interface/hud/DirectionalIndicator.h"

static constexpr Vector3 Away{-9999, -9999};

void OffScreenIndicator::AddIndicator(Ref<Object> aTarget, Ref<DirectionalIndicator> aPrefab) {
    if (targets.contains(aTarget)) return;
    const Ref<DirectionalIndicator> arrow = Instantiate(aPrefab, Away);
    targets[aTarget] = arrow;
    arrow->SetTarget(aTarget);
    // Its blinking mustn't be heard before it is known whether the target is outside the screen.
    arrow->hidden = true;
    if (const Ref<OffScreenIndicator> placer = Object::FindAny<OffScreenIndicator>()) placer->Place(aTarget, arrow);
}

void OffScreenIndicator::RemoveIndicator(Ref<Object> aTarget) {
    const auto found = targets.find(aTarget);
    if (found == targets.end()) return;
    if (found->second) found->second->object->Destroy();
    targets.erase(found);
}

void OffScreenIndicator::FirstFrame() {
    // By then the camera has found its size.
    After(1, [this] { RefreshBounds(); });
    SceneEvents::AddScreenReorientListener({this, &OffScreenIndicator::RefreshBounds});
}

void OffScreenIndicator::RefreshBounds() {
    const Vector3 screen(SceneCamera::GetRealWorldScreenWidth(), SceneCamera::GetRealWorldScreenHeight());
    // Extents are half sizes: a screen of 16 by 9 with the default values gives 8.5 by 5 here and
    // 6.25 by 2.75 below.
    indicatorEnableBounds.extents = (screen + Vector3(disableThreshold, disableThreshold)) / 2;
    indicatorPositionBounds.extents = (screen - Vector3(inset, inset)) / 2;
    initialized = true;
}

void OffScreenIndicator::PhysicsStep() {
    for (const auto& [target, arrow] : targets) {
        // Entries whose target or arrow is gone stay in the map and are passed over.
        if (target && arrow) Place(target, arrow);
    }
}

void OffScreenIndicator::Place(const Ref<Object>& target, const Ref<DirectionalIndicator>& arrow) {
    if (!initialized) return;
    indicatorEnableBounds.center = indicatorPositionBounds.center = Position();
    const Vector3 place = target->Position();
    if (indicatorEnableBounds.Contains(place)) {
        arrow->Hide(true);
        arrow->SetPosition(Away);
        return;
    }
    const Vector3 toCentre = (Position() - place).Normalized();
    float distance;
    if (!indicatorPositionBounds.HitBy(place, toCentre, distance)) return;
    arrow->Hide(false);
    // With the centre at 0, a target level with it at x = 10 and a frame reaching to 6.25, the
    // distance is 3.75 and the arrow lies at 6.25.
    arrow->SetPosition(place + toCentre * distance);
}

REGISTER_COMPONENT(OffScreenIndicator, FIELDS(inset, disableThreshold))
