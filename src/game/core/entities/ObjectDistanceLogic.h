#pragma once

#include "engine/core/Component.h"

/// Base of what changes with the distance of the player or the camera.
class ObjectDistanceLogic : public Component {
    COMPONENT(ObjectDistanceLogic, Component)
public:
    /// Near from here on inwards, far from `maxDistance` on.
    float minDistance = 0;
    float maxDistance = 10;
    bool onlyInYDirection = false;
    /// Nothing changes while the target is below.
    bool onlyIfAbove = false;
    /// Far counts as near.
    bool inverse = false;
    /// As last measured, within the two distances.
    float playerDistance = 0;
    bool usePlayer = true;
    /// Counts when `usePlayer` is off.
    bool useCamera = false;
    Ref<Object> target;
    /// Where it is measured from: the own object unless set.
    Ref<Object> selfTarget;
    bool hasInitialized = false;

    void FirstFrame() override;
    void Frame() override;

protected:
    virtual void Init() {}
    /// Each frame: 1 near, 0 far.
    virtual void DoDistanceLogic(float percentDistance) = 0;

private:
    void Initialize();
    void DoDistanceLogic();
};
