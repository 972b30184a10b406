#pragma once

#include "engine/core/Component.h"

class Solid;

/// Moves something over a surface to where it is nearest to somebody: a pupil on its eyeball.
class LookAtAlong3DSurface : public Component {
    COMPONENT(LookAtAlong3DSurface, Component)
public:
    bool scriptEnabled = true;
    Ref<Solid> surface;
    /// Unset: the surface's own.
    Ref<Object> centerPoint;
    Ref<Object> lookObject;
    Ref<Object> lookTarget;
    bool usePlayer = true;
    /// So far below the surface; less than 0 is above it.
    float offsetTowardsCenter = 0;

    void FirstFrame() override;
    void Frame() override;
};
