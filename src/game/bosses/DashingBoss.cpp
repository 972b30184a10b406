/*
 * Chooses the points that a boss dashes to and strings several dashes together. Each round waits,
 * picks a random point and passes on a listener that starts the next round with one dash fewer;
 * the last round passes on the caller's own endAction. The movement is left to StartDashToPoint in
 * the derived classes, which has to call its endAction or the chain stops.
 */
#include "game/bosses/DashingBoss.h"

#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/maths/Random.h"
#include "engine/physics/CircleCollider.h"
#include "game/core/scene/SceneCamera.h"

void DashingBoss::FirstFrame() {
    Base::FirstFrame();
    // Points in the area are at most two radii apart, so a greater distance might never be found.
    // With a radius of 3, a distance of 7 becomes 3.
    if (bossArea && randomDashMinDistance > 2 * bossArea->radius) randomDashMinDistance = bossArea->radius;
}

Vector3 DashingBoss::AreaCenter() const { return bossArea->Position() + Vector3(bossArea->offset); }

void DashingBoss::StartDashToMultipleEdges(int numberOfDashes, const Listener<>& endAction) {
    currentCoroutine = DashToMultipleEdges(numberOfDashes, endAction);
}

Routine DashingBoss::DashToMultipleEdges(int numberOfDashes, Listener<> endAction) {
    co_await Seconds(multiDashWaitInterval);
    // Zero or fewer still makes one dash, so endAction gets its turn.
    if (numberOfDashes <= 1) DashToRandomPoint(endAction);
    else DashToRandomPoint({this, [this, numberOfDashes, endAction] { StartDashToMultipleEdges(numberOfDashes - 1, endAction); }});
}

void DashingBoss::DashToRandomPoint(const Listener<>& endAction) {
    // After so many tries, the last point is taken as it is.
    constexpr int MostPoints = 300;
    Vector3 point;
    for (int i = 0; i < MostPoints; ++i) {
        point = Vector3(Vector2(AreaCenter()) + Random::Shared().PointInCircle() * bossArea->radius);
        if (IsGoodPoint(point)) break;
    }
    StartDashToPoint(point, endAction);
}

bool DashingBoss::IsGoodPoint(const Vector3& point) const {
    const bool isFar = !target || Distance(point, target->Position()) >= randomDashMinDistance;
    // All of it, and not just its middle.
    const Vector3 half(spriteRenderer ? spriteRenderer->Bounds().extents.x : 0, 0);
    return isFar && SceneCamera::IsPointInCamera(point - half) && SceneCamera::IsPointInCamera(point + half);
}

REGISTER_COMPONENT(DashingBoss, FIELDS(bossArea, randomDashMinDistance, multiDashWaitInterval, dashSound))
