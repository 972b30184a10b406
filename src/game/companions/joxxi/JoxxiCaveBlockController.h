#pragma once

#include "engine/core/Component.h"
#include "engine/core/StartValues.h"

class Animator;

/// The block before the cave, which Joxxi has pushed aside once she has shown the machine there.
class JoxxiCaveBlockController : public Component {
    COMPONENT(JoxxiCaveBlockController, Component)
public:
    Ref<Object> caveBlock;
    Vector3 moveVector{3, 0, 0};
    /// The machine that she pushed at.
    Ref<Animator> pushableVending;
    static inline SceneValue<bool> blockMoved{false};

    void MoveBlock();

    void FirstFrame() override;
    void TriggerEnter(Ref<Collider> other) override;
};
