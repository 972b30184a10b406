#pragma once

#include "engine/core/Component.h"

/// Keeps the particles of its object from covering more of a wide screen than of a narrow one.
class ParticleScaleToRealWorld : public Component {
    COMPONENT(ParticleScaleToRealWorld, Component)
public:
    /// For each world unit that the screen is wide, from 1 on.
    float constant = 0.05f;

    void Created() override;
};
