#pragma once

#include "engine/core/Component.h"

/// Base of what changes with the distance of the player or the camera.
class ObjectDistanceLogic : public Component {
    COMPONENT(ObjectDistanceLogic, Component)
public:
    /// Up to `minDistance` counts as near, from `maxDistance` on as far.
    float minDistance = 0;
    float maxDistance = 10;
    bool onlyInYDirection = false;
    /// Nothing changes while the player, or the camera, is below the object.
    bool onlyIfAbove = false;
    /// Near counts as far, and far as near.
    bool inverse = false;
    /// The distance as last measured, kept between `minDistance` and `maxDistance`.
    float playerDistance = 0;
    bool usePlayer = true;
    /// Counts when `usePlayer` is off.
    bool useCamera = false;
    Ref<Object> target;
    /// The object from which the distance is measured: this one unless set.
    Ref<Object> selfTarget;
    bool hasInitialized = false;

    void FirstFrame() override;
    void Frame() override;

protected:
    virtual void Init() {}
    /// Called each frame with 1 for near, 0 for far, or what lies between.
    virtual void DoDistanceLogic(float percentDistance) = 0;

private:
    void Initialize();
    void DoDistanceLogic();
};
