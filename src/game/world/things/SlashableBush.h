#pragma once

#include "game/core/entities/Hittable.h"

/// A bush that a slash cuts down to a stump, which stays until the area is loaded again.
class SlashableBush : public Hittable {
    COMPONENT(SlashableBush, Hittable)
public:
    Ref<Sprite> slashedSprite;
    bool slashed = false;
    Ref<Collider> collider2D;
    /// The player can walk over the stump. Otherwise it stays in the way.
    bool deleteCollider = true;
    std::vector<Ref<Object>> deleteOnSlash;
    /// The stump is drawn below whoever stands on it.
    bool makeSlashedSpriteFlat = true;

    void Kill() override;
    void FirstFrame() override;
    void AuthoringDefaults() override;
};
