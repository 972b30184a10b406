#pragma once

#include <vector>

#include "engine/core/Component.h"

class Sprite;
class SpriteRenderer;

/// Shows a few pictures in turn, again and again.
class WindFrameAnimator : public Component {
    COMPONENT(WindFrameAnimator, Component)
public:
    std::vector<Ref<Sprite>> frames;
    Ref<SpriteRenderer> renderer;
    int currentFrame = 0;
    int lastFrame = 0;
    /// Seconds that each picture stays.
    float frameTime = 0.5f;

    void Enabled() override;
    void FirstFrame() override;
    void LateFrame() override;

private:
    Routine WindAnimationEnumerator();
};
