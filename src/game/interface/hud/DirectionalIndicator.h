#pragma once

#include <vector>

#include "engine/core/Component.h"

class AudioClip;
class SpriteRenderer;

/// A blinking arrow that points at something outside the screen. OffScreenIndicator places it.
class DirectionalIndicator : public Component {
    COMPONENT(DirectionalIndicator, Component)
public:
    /// The part that turns; drawn pointing up.
    Ref<Object> arrow;
    /// Seconds for which the arrow shows. In between it is away for two thirds of that.
    float blinkTime = 0.3f;
    Ref<AudioClip> blinkSound;
    Routine blinkCoroutine;
    std::vector<Ref<SpriteRenderer>> renderers;
    Ref<Object> target;
    /// The target is on the screen and needs no arrow.
    bool hidden = false;

    void SetTarget(Ref<Object> aTarget) { target = aTarget; }
    void Hide(bool isHide);
    void Blink(bool visible);

    void Enabled() override;
    void FirstFrame() override;
    void Frame() override;

private:
    Routine RunBlink();
};
