#pragma once

#include <vector>

#include "engine/core/Component.h"

class FaceCamera3D;

/// Strews things over a wide land, but only round the player: the grass before the final boss.
///
/// What the player leaves behind is put away and its spot remembered: when he comes back, the same thing stands there.
class ProximitySpawnPool : public Component {
    COMPONENT(ProximitySpawnPool, Component)
public:
    struct InstantiatedObject {
        /// Which template of `prefabPool` it was made from.
        int index = 0;
        Ref<Object> obj;
        Ref<FaceCamera3D> faceCamera3d;

        /// Turns it to the camera. False changes nothing.
        void Set3d(bool enable) const;
    };
    struct ObjectPoint {
        int index = 0;
        Vector3 pos;
    };

    /// How many things there are at a time.
    int density = 10;
    float radius = 10;
    /// The radius follows the screen: half its diagonal and a bit more.
    bool useScreenSizeRange = true;
    float screenSizeOffset = 2;
    /// Things keep twice this distance from each other.
    float objectSpread = 2;
    std::vector<Ref<Object>> prefabPool;
    /// Where things may stand. Unset: everywhere.
    Ref<Collider> spawnArea;
    /// The player.
    Ref<Object> target;
    /// What has been put away, in a list for each template.
    std::vector<std::vector<InstantiatedObject>> inactivePool;
    std::vector<InstantiatedObject> activePool;
    std::vector<ObjectPoint> previousPoints;
    bool is3d = false;

    void UpdateRadius();
    /// Adds things until there are `density`: on that side of the rim to which the player moves, or anywhere in the circle round him.
    void FillRadiusToDensity(bool edge);
    void RemoveFarObjects();
    void ActivatePreviousPoints();
    /// False when no free spot was found.
    bool SpawnNewPoints(bool edge);
    bool IsTargetInArea() const { return IsWithinArea(target->Position()); }
    bool IsWithinArea(const Vector3& position) const;
    bool IsTooCloseToOtherObjects(const Vector3& position) const;
    InstantiatedObject Activate(int index);
    std::vector<std::vector<InstantiatedObject>>& GetInactivePool();
    /// Puts things away for good: their spots aren't remembered.
    void RemoveObjectsInArea(const Vector3& point, float aRadius);
    void Set3d(bool enable);

    void FirstFrame() override;
    void Frame() override;

private:
    /// Where the player was a frame ago.
    Vector3 lastCenter;

    /// Anywhere in the land that he has come to since then, seen from him.
    Vector2 PointComingIntoSight() const;
    void Place(int index, const Vector3& position);
    template <class Condition>
    void PutAway(Condition condition);
};

/// Keeps a spot clear of what a spawn pool has strewn when the scene starts.
class SpawnPoolRemoveArea : public Component {
    COMPONENT(SpawnPoolRemoveArea, Component)
public:
    float radius = 3;

    void FirstFrame() override;
};
