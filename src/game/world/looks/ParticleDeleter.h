#pragma once

#include "engine/core/Component.h"

class ParticleSystem;

/// Goes when its particles have gone.
class ParticleDeleter : public Component {
    COMPONENT(ParticleDeleter, Component)
public:
    Ref<ParticleSystem> particleSys;

    void FirstFrame() override;
    void Frame() override;
};
