#pragma once

#include "game/core/entities/StaticEntity.h"

class BoxCollider;
class Warp;

/// A doorway with a warp on either side, of which only the one that the player is to take is open.
///
/// The side is chosen as he comes near and stays until he goes away, so that stepping through doesn't change it.
class WarpDoor : public StaticEntity {
    COMPONENT(WarpDoor, StaticEntity)
public:
    // The warp on either side, each with what is shown while it is open.
    Ref<Warp> leftWarp;
    Ref<Warp> rightWarp;
    Ref<Object> leftContainer;
    Ref<Object> rightContainer;

    Ref<BoxCollider> doorArea;
    float upperDoorPoint = 0;
    float lowerDoorPoint = 0;
    float centerXPoint = 0;
    /// Further to the side than this, the player isn't near any more.
    float xMaxDistance = 10;
    Ref<Object> player;
    bool sidesLocked = true;

    void SetLeftEnabled(bool enable) { SetSide(leftWarp, leftContainer, enable); }
    void SetRightEnabled(bool enable) { SetSide(rightWarp, rightContainer, enable); }

    void FirstFrame() override;
    void Frame() override;

private:
    static void SetSide(const Ref<Warp>& warp, const Ref<Object>& container, bool enable);
    void OnLeftWarp(Ref<Object> thing) { Arrive(thing, true); }
    void OnRightWarp(Ref<Object> thing) { Arrive(thing, false); }
    void Arrive(const Ref<Object>& thing, bool isLeft);
    void Open(bool left, bool right);
    bool IsPlayerNear() const;
};
