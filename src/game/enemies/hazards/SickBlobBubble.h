#pragma once

#include "game/enemies/hazards/SimpleProjectile.h"

/// Pops where it ends. The clip of that removes it.
class SickBlobBubble : public SimpleProjectile {
    COMPONENT(SickBlobBubble, SimpleProjectile)
public:
    void EndPopAnimation() { Base::DestroyThis(); }

    void DestroyThis() override;
    void DestroyOnTimeout() override { DestroyThis(); }
};
