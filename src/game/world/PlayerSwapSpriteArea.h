#pragma once

#include "engine/core/Component.h"

class SwapSprites;

/// The player looks different in here: in the dark, or in a dream.
class PlayerSwapSpriteArea : public Component {
    COMPONENT(PlayerSwapSpriteArea, Component)
public:
    /// Holds the palettes.
    Ref<SwapSprites> sprites;
    int index = 0;
    bool playerHere = false;

    void Enabled() override;
    void Disabled() override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

private:
    void Swap(bool enable) const;
};
