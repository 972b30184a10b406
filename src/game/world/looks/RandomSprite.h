#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Record.h"

class Sprite;
class SpriteRenderer;

/// A small animation in one of several looks, kept for the object's whole life.
class RandomSprite : public Component {
    COMPONENT(RandomSprite, Component)
public:
    struct AnimFrame {
        RECORD(AnimFrame)
        /// The same place in each frame's list is the same look.
        std::vector<Ref<Sprite>> randomSprites;
        float durationMin = 1;
        float durationMax = 1;
    };

    bool active = true;
    std::vector<AnimFrame> animationFrames;
    Ref<SpriteRenderer> spriteRenderer;
    Ref<Sprite> currentSprite;
    /// -1: not chosen yet.
    int randomIndex = -1;
    int currentFrame = 0;
    Routine animCoroutine;

    void Enabled() override;
    void FirstFrame() override;
    void LateFrame() override;

private:
    void ChooseVariant();
    void UpdateSprite();
    Routine Animate();
};
