#pragma once

#include "engine/core/Component.h"
#include "engine/core/StartValues.h"

class Animator;

/// Moves away what blocks the machine cave once Joxxi has shown the player the machine, or when he enters this area.
class JoxxiCaveBlockController : public Component {
    COMPONENT(JoxxiCaveBlockController, Component)
public:
    Ref<Object> caveBlock;
    Vector3 moveVector{3, 0, 0};
    /// The vending machine that Joxxi has pushed at.
    Ref<Animator> pushableVending;
    static inline SceneValue<bool> blockMoved{false};

    void MoveBlock();

    void FirstFrame() override;
    void TriggerEnter(Ref<Collider> other) override;
};
