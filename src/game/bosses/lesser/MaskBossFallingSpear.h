#pragma once

#include "engine/core/Component.h"

class AudioClip;

/// The mask boss's spear after its death: comes down faster and faster, and sticks in the ground.
class MaskBossFallingSpear : public Component {
    COMPONENT(MaskBossFallingSpear, Component)
public:
    float fallDistance = 1;
    // Units a frame: how fast it is, by how much that grows, and no faster than this.
    float fallStartingSpeed = 0.1f;
    float fallSpeed = 1.1f;
    float fallMaxVelocity = 0.5f;
    /// The spear that stays in the ground.
    Ref<Object> landPrefab;
    Vector3 landPrefabOffset;
    Ref<Object> landPoof;
    Vector3 landPoofOffset;
    Ref<AudioClip> landSoundEffect;
    Vector3 finalPos;

    void FirstFrame() override;
    void Frame() override;

private:
    void Land();
};
