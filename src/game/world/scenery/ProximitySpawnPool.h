#pragma once

#include <vector>

#include "engine/core/Component.h"

class FaceCamera3D;

/// Strews things over a wide land, but only round the player.
///
/// What he leaves behind is put away and its spot remembered: when he comes back, the same thing stands there.
class ProximitySpawnPool : public Component {
    COMPONENT(ProximitySpawnPool, Component)
public:
    struct InstantiatedObject {
        /// Of its template.
        int index = 0;
        Ref<Object> obj;
        Ref<FaceCamera3D> faceCamera3d;

        /// Turns it to the camera. False leaves it as it is.
        void Set3d(bool enable) const;
    };
    struct ObjectPoint {
        int index = 0;
        Vector3 pos;
    };

    /// So many things at a time.
    int density = 10;
    float radius = 10;
    /// The radius follows the screen: half its diagonal and a bit more.
    bool useScreenSizeRange = true;
    float screenSizeOffset = 2;
    /// They keep twice this distance from each other.
    float objectSpread = 2;
    std::vector<Ref<Object>> prefabPool;
    /// Unset: everywhere.
    Ref<Collider> spawnArea;
    /// The player.
    Ref<Object> target;
    /// By template.
    std::vector<std::vector<InstantiatedObject>> inactivePool;
    std::vector<InstantiatedObject> activePool;
    std::vector<ObjectPoint> previousPoints;
    bool is3d = false;

    void UpdateRadius();
    /// On the rim of the circle, or anywhere inside.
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
    /// For good: these spots aren't remembered.
    void RemoveObjectsInArea(const Vector3& point, float aRadius);
    void Set3d(bool enable);

    void FirstFrame() override;
    void Frame() override;

private:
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
