/*
 * Keeps a limited number of objects around a moving target by recycling them. Each frame, far
 * objects go from the active list to the inactive one of their template, and their spots are
 * remembered. Remembered spots back in range are filled next, and new random spots make up what is
 * still missing. Activate reuses an inactive object before it makes a new one. An index into
 * prefabPool ties objects, spots and inactive lists together, so the order of that list must not
 * change during play.
 */
#include "game/world/scenery/ProximitySpawnPool.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/maths/Random.h"
#include "engine/physics/Collider.h"
#include "game/core/camera/FaceCamera3D.h"
#include "game/core/entities/Entity.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/tools/RandomTools.h"

/// Things are put away a little further out than they are brought back, so that nothing flickers at the rim.
static constexpr float Margin = 0.1f;
/// How many places are tried for one thing.
static constexpr int MostTries = 99;

void ProximitySpawnPool::FirstFrame() {
    if (ScenePlayer::player) target = ScenePlayer::player->object;
    // Keeps the first frame from taking the way from the origin as a movement.
    if (target) lastCenter = target->Position();
    if (useScreenSizeRange) SceneEvents::AddScreenReorientListener({this, &ProximitySpawnPool::UpdateRadius});
    UpdateRadius();
}

void ProximitySpawnPool::UpdateRadius() {
    if (useScreenSizeRange) radius = SceneCamera::GetRealWorldScreenDiag() / 2 + screenSizeOffset;
    // Fills the whole circle, since there is no movement yet that could tell a side.
    FillRadiusToDensity(false);
}

void ProximitySpawnPool::Frame() {
    if (!target) return;
    // The order matters: removal makes room and records spots, old spots are served before new
    // ones are drawn, and lastCenter changes last because the drawing needs the previous position.
    RemoveFarObjects();
    ActivatePreviousPoints();
    FillRadiusToDensity(true);
    lastCenter = target->Position();
}

template <class Condition>
void ProximitySpawnPool::PutAway(Condition condition) {
    std::erase_if(activePool, [&](const InstantiatedObject& each) {
        // Objects destroyed elsewhere drop out of the list without being kept for reuse.
        if (!each.obj) return true;
        if (!condition(each)) return false;
        each.obj->SetActive(false);
        GetInactivePool()[static_cast<size_t>(each.index)].push_back(each);
        return true;
    });
}

void ProximitySpawnPool::RemoveFarObjects() {
    const Vector3 center = target->Position();
    PutAway([&](const InstantiatedObject& each) {
        const Vector3 place = each.obj->Position();
        // With a radius of 10, things leave beyond 10.1 and return within 10.
        const bool isFar = Distance(place, center) > radius + Margin;
        if (isFar) previousPoints.push_back({each.index, place});
        return isFar;
    });
}

void ProximitySpawnPool::RemoveObjectsInArea(const Vector3& point, float aRadius) {
    // The margin counts here too: a radius of 3 clears everything nearer than 3.1.
    PutAway([&](const InstantiatedObject& each) { return Distance(each.obj->Position(), point) < aRadius + Margin; });
}

void ProximitySpawnPool::ActivatePreviousPoints() {
    const Vector3 center = target->Position();
    // Moves the spots still out of range to the front; those from `near` on are back in range.
    const auto near = std::partition(previousPoints.begin(), previousPoints.end(),
                                     [&](const ObjectPoint& each) { return (each.pos - center).SquaredLength() > radius * radius; });
    const std::vector<ObjectPoint> seenAgain(near, previousPoints.end());
    // A spot leaves the list before it is filled, so it is never both remembered and taken.
    previousPoints.erase(near, previousPoints.end());
    for (const ObjectPoint& each : seenAgain) Place(each.index, each.pos);
}

void ProximitySpawnPool::FillRadiusToDensity(bool edge) {
    if (!target || prefabPool.empty() || !IsTargetInArea()) return;
    // Where one thing finds no spot, the others wouldn't either.
    for (int missing = density - static_cast<int>(activePool.size()); missing > 0 && SpawnNewPoints(edge); --missing) {
    }
}

bool ProximitySpawnPool::SpawnNewPoints(bool edge) {
    for (int i = 0; i < MostTries; ++i) {
        const Vector3 place = target->Position() + Vector3(edge ? PointComingIntoSight() : Random::Shared().PointInCircle() * radius);
        if (!IsWithinArea(place) || IsTooCloseToOtherObjects(place)) continue;
        Place(RandomTools::RandomIntExclusive(0, static_cast<int>(prefabPool.size())), place);
        return true;
    }
    return false;
}

Vector2 ProximitySpawnPool::PointComingIntoSight() const {
    const Vector2 moved = Vector2(target->Position() - lastCenter), way = moved.Normalized();
    // A target that stands still gets points on the rim in any direction.
    if (way == Vector2()) return Random::Shared().PointInCircle().Normalized() * radius;
    // What stood on the rim behind him would be left behind at once, and would be a thicket when he comes back.
    const float aside = Random::Shared().Range(-radius, radius), rim = std::sqrt(radius * radius - aside * aside);
    // Goes back from the front rim by no more than the distance moved: after 1 unit, the example
    // gives 7 to 8. The cap of twice `rim` keeps a long jump from reaching out behind the circle.
    const float ahead = rim - Random::Shared().Range(0.0f, std::min(moved.Length(), 2 * rim));
    return way * ahead + Vector2(-way.y, way.x) * aside;
}

bool ProximitySpawnPool::IsWithinArea(const Vector3& position) const { return !spawnArea || spawnArea->Contains(position); }

bool ProximitySpawnPool::IsTooCloseToOtherObjects(const Vector3& position) const {
    // Squared, to compare without a root: a spread of 2 gives 16, a distance of 4.
    const float reach = 4 * objectSpread * objectSpread;
    const auto isClose = [&](const Vector3& other) { return (other - position).SquaredLength() < reach; };
    return std::any_of(activePool.begin(), activePool.end(), [&](const InstantiatedObject& each) { return each.obj && isClose(each.obj->Position()); }) ||
           std::any_of(previousPoints.begin(), previousPoints.end(), [&](const ObjectPoint& each) { return isClose(each.pos); });
}

void ProximitySpawnPool::Place(int index, const Vector3& position) {
    const Ref<Object> placed = Activate(index).obj;
    placed->SetPosition(position);
    // Has to follow SetPosition, so that the entity updates for its new place.
    if (const Ref<Entity> entity = placed->Get<Entity>()) entity->updateZRendering();
}

ProximitySpawnPool::InstantiatedObject ProximitySpawnPool::Activate(int index) {
    std::vector<InstantiatedObject>& free = GetInactivePool()[static_cast<size_t>(index)];
    // Objects destroyed while put away must go first, or one of them could be handed out.
    std::erase_if(free, [](const InstantiatedObject& each) { return !each.obj; });
    InstantiatedObject one;
    if (free.empty()) {
        // The new thing is out of sight until it has its place.
        one = {index, Instantiate(prefabPool[static_cast<size_t>(index)], Vector3(-99999, -99999), {}, object), nullptr};
        // Looked up once and kept with the object through later reuse.
        one.faceCamera3d = one.obj->Get<FaceCamera3D>();
    } else {
        one = free.back();
        free.pop_back();
    }
    activePool.push_back(one);
    one.obj->SetActive(true);
    // Reused objects may have been inactive when Set3d was called, so they catch up here.
    one.Set3d(is3d);
    return one;
}

std::vector<std::vector<ProximitySpawnPool::InstantiatedObject>>& ProximitySpawnPool::GetInactivePool() {
    // Gives each template its list, so any valid index into prefabPool is valid here as well.
    inactivePool.resize(prefabPool.size());
    return inactivePool;
}

void ProximitySpawnPool::Set3d(bool enable) {
    is3d = enable;
    for (const InstantiatedObject& each : activePool) each.Set3d(enable);
}

void ProximitySpawnPool::InstantiatedObject::Set3d(bool enable) const {
    if (enable && faceCamera3d) faceCamera3d->scriptEnabled = true;
}

void SpawnPoolRemoveArea::FirstFrame() {
    const Ref<ProximitySpawnPool> pool = Object::FindAny<ProximitySpawnPool>();
    // Clears what is already there, so the pool must have been filled before this runs.
    if (pool && Get<Collider>()) pool->RemoveObjectsInArea(Position(), radius);
}

REGISTER_COMPONENT(ProximitySpawnPool, FIELDS(density, radius, useScreenSizeRange, screenSizeOffset, objectSpread, prefabPool, spawnArea, is3d),
                   OPERATIONS(Set3d), ORDER(-10))
REGISTER_COMPONENT(SpawnPoolRemoveArea, FIELDS(radius))
