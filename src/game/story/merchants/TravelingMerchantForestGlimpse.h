#pragma once

#include "game/world/conditions/DisableContainer.h"

class Camera;

/// Shows the travelling merchant's back between the trees of the forest, from the moment `visiblePoint` comes into view.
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
