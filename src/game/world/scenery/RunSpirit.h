#pragma once

#include "game/core/entities/DynamicEntity.h"

class ParticleSystem;
class SceneEnabler;

/// Stands still until it is seen, then runs off and is gone.
class RunSpirit : public DynamicEntity {
    COMPONENT(RunSpirit, DynamicEntity)
public:
    enum class Direction { Left, Right };

    Direction runDirection = Direction::Right;
    float runSpeed = 1;
    /// It vanishes in here.
    Ref<Collider> despawnTrigger;
    /// Is over once the spirit was seen.
    Ref<SceneEnabler> sceneToComplete;
    /// What the save remembers of it; empty for nothing.
    std::string sawSpiritKey;
    int sawSpiritValue = 1;
    bool isMoving = false;
    Ref<SpriteRenderer> renderer;
    /// Its trail outlives it.
    Ref<ParticleSystem> particles;

    bool RunLeft() const { return runDirection == Direction::Left; }

    void FirstFrame() override;
    void Frame() override;

private:
    void BeSeen();
    void Vanish();
};
