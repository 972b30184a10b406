#pragma once

#include "engine/core/Component.h"

class SpriteRenderer;

/// Writes to the log each frame where its sprite lies in the drawing order, to find out why it is drawn before or behind the wrong things.
class LogSpriteDepth : public Component {
    COMPONENT(LogSpriteDepth, Component)
public:
    Ref<SpriteRenderer> spriteRenderer;

    void Frame() override;
};
