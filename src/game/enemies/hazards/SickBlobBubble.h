#pragma once

#include "game/enemies/hazards/SimpleProjectile.h"

/// A bubble that is shot at the player and pops where it ends. The clip of the pop removes it.
class SickBlobBubble : public SimpleProjectile {
    COMPONENT(SickBlobBubble, SimpleProjectile)
public:
    void EndPopAnimation() { Base::DestroyThis(); }

    void DestroyThis() override;
    void DestroyOnTimeout() override { DestroyThis(); }
};
