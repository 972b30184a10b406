#pragma once

#include "engine/core/Component.h"

class AudioSource;
class ColorCurve;
class PlayerAreaCheck;

/// The beast of a nightmare. It hunts the player once he enters `moveTrigger`; he wakes when it reaches him, or after two seconds.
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
