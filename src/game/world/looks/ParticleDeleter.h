#pragma once

#include "engine/core/Component.h"

class ParticleSystem;

/// Destroys its object when the last particle of the ParticleSystem on it has gone.
class ParticleDeleter : public Component {
    COMPONENT(ParticleDeleter, Component)
public:
    Ref<ParticleSystem> particleSys;

    void FirstFrame() override;
    void Frame() override;
};
