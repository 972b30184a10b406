#pragma once

#include "engine/core/Component.h"

class Solid;

/// Moves `lookObject` over a surface to where that is nearest to the player, or to `lookTarget`: a pupil on its eyeball.
class LookAtAlong3DSurface : public Component {
    COMPONENT(LookAtAlong3DSurface, Component)
public:
    bool scriptEnabled = true;
    Ref<Solid> surface;
    /// What `offsetTowardsCenter` leads to. Unset: the surface's own object.
    Ref<Object> centerPoint;
    Ref<Object> lookObject;
    Ref<Object> lookTarget;
    bool usePlayer = true;
    /// How far `lookObject` lies below the surface; less than 0 is above it.
    float offsetTowardsCenter = 0;

    void FirstFrame() override;
    void Frame() override;
};
