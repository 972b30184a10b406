#pragma once

#include "engine/core/Component.h"

/// Keeps the particles of its object from covering more of a wide screen than of a narrow one.
class ParticleScaleToRealWorld : public Component {
    COMPONENT(ParticleScaleToRealWorld, Component)
public:
    /// The particles' size is divided by this times the view's width in world units, if that is more than 1.
    float constant = 0.05f;

    void Created() override;
};
