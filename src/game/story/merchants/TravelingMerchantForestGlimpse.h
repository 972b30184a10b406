#pragma once

#include "game/world/conditions/DisableContainer.h"

class Camera;

/// The merchant's back between the trees, from the moment one could see him.
class TravelingMerchantForestGlimpse : public DisableContainer {
    COMPONENT(TravelingMerchantForestGlimpse, DisableContainer)
public:
    /// Unset: the scene's main one.
    Ref<Camera> camera;
    bool spawnOnce = true;
    Ref<Object> visiblePoint;

    void FirstFrame() override;
    void Frame() override;
};
