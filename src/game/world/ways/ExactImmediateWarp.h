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
    /// The scenery round this warp. It is shown when somebody arrives here, and hidden when he leaves through here.
    std::vector<Ref<DisableContainer>> objectsToDisable;
    Ref<Collider> myCollider;
    /// The player keeps his place as seen from the warp. Otherwise he arrives in its middle.
    bool useRelativeOffset = true;

    // What these areas do to somebody who walks in is done at once when the player arrives.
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
    /// Opens or shuts the warp. The scenery is shown either way.
    void SetWarpEnabled(bool enable) override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerStay(Ref<Collider> other) override;

private:
    void LeaveTalk();
    void EnableScenery(bool enable);
    Routine ShowSceneryOnceStarted();
    void ChangeLook();
    void TakePartnersAlong(const Vector3& from, const Vector3& to, Ref<Warp> fromWarp);
};
