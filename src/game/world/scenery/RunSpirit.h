#pragma once

#include "game/core/entities/DynamicEntity.h"

class ParticleSystem;
class SceneEnabler;

/// A spirit of the woods. It stands still until it comes into view, then runs off to one side and is gone.
class RunSpirit : public DynamicEntity {
    COMPONENT(RunSpirit, DynamicEntity)
public:
    enum class Direction { Left, Right };

    Direction runDirection = Direction::Right;
    float runSpeed = 1;
    /// Where the spirit vanishes.
    Ref<Collider> despawnTrigger;
    /// The set piece that the spirit belongs to: once it was seen, it is never shown again.
    Ref<SceneEnabler> sceneToComplete;
    /// The save keeps `sawSpiritValue` under this key once the spirit was seen. Empty: nothing is kept.
    std::string sawSpiritKey;
    int sawSpiritValue = 1;
    bool isMoving = false;
    Ref<SpriteRenderer> renderer;
    /// The trail of the spirit. It stays a moment longer than the spirit itself.
    Ref<ParticleSystem> particles;

    bool RunLeft() const { return runDirection == Direction::Left; }

    void FirstFrame() override;
    void Frame() override;

private:
    void BeSeen();
    void Vanish();
};
