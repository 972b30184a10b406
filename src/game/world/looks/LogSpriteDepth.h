#pragma once

#include "engine/core/Component.h"

class SpriteRenderer;

/// For those who look for a sprite that is drawn in the wrong order.
class LogSpriteDepth : public Component {
    COMPONENT(LogSpriteDepth, Component)
public:
    Ref<SpriteRenderer> spriteRenderer;

    void Frame() override;
};
