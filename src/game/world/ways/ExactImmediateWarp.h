#pragma once

#include "game/world/ways/Warp.h"

class CameraAnimArea;
class ChangeBackgroundColorArea;
class ChangeColorCurvesArea;
class DisableContainer;

/// Two places that lie apart in the scene look like one: the player, the camera and the companions change over in one frame
/// and keep their places to each other.
///
/// Its trigger lies beyond its own place as seen from where the player comes, and the other warp's lies the other way, so that
/// who arrives doesn't stand in it.
class ExactImmediateWarp : public Warp {
    COMPONENT(ExactImmediateWarp, Warp)
public:
    /// The scenery round this warp. It is there for whoever arrives, and goes when the player has left through here.
    std::vector<Ref<DisableContainer>> objectsToDisable;
    Ref<Collider> myCollider;
    /// Otherwise he arrives in the middle.
    bool useRelativeOffset = true;

    // What these do when he walks in is done at once when he arrives.
    Ref<ChangeColorCurvesArea> immediateColorCurveChange;
    Ref<ChangeBackgroundColorArea> immediateBackgroundColorchange;
    Ref<CameraAnimArea> immediateCamerachange;

    /// Where companions can stand afterwards. Unset: the second collider on the warp and below, or the only one.
    Ref<Collider> usableWarpArea;
    /// Shown over the picture when the player leaves through here.
    Ref<Object> warpEffect;
    /// Companions go exactly where the player's way takes them.
    bool immediateWarpPartner = false;

    Ref<Collider> GetMyCollider();
    Ref<Collider> GetUsableWarpArea();

    void WarpFromHere(Ref<Object> anObject) override;
    using Warp::WarpHere;
    void WarpHere(Ref<Object> thing, Ref<Warp> fromWarp) override;
    void WarpHereAsSpawn() override;
    /// Either way, the scenery is there.
    void SetWarpEnabled(bool enable) override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerStay(Ref<Collider> other) override;

private:
    void EnableScenery(bool enable);
    Routine ShowSceneryOnceStarted();
    void ChangeLook();
    void TakePartnersAlong(const Vector3& from, const Vector3& to, Ref<Warp> fromWarp);
};
