#pragma once

#include "engine/core/Component.h"

class AudioSource;
class ColorCurve;
class PlayerAreaCheck;

/// The beast in a nightmare. It comes for the player once he has walked into `moveTrigger`, and he wakes when it reaches him, or just before.
class NightmareSequence1Monster : public Component {
    COMPONENT(NightmareSequence1Monster, Component)
public:
    /// Units a second.
    float speed = 5;
    Ref<PlayerAreaCheck> moveTrigger;
    Ref<ColorCurve> colorCurve;
    bool moving = false;
    Ref<Object> player;
    Ref<AudioSource> audioSource;

    void Move();
    void WakeUp();

    void FirstFrame() override;
    void Frame() override;
    void TriggerEnter(Ref<Collider> other) override;
    void ContactBegin(Ref<Collider> other) override;
};
