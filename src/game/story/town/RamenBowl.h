#pragma once

#include "game/core/entities/DynamicEntity.h"

/// A bowl of ramen, which slides along the counter to the player who has paid for it.
class RamenBowl : public DynamicEntity {
    COMPONENT(RamenBowl, DynamicEntity)
public:
    /// The part of the remaining way that the bowl covers in a second.
    float slideToSpeed = 1;
    bool slideTo = true;
    Vector3 slideToPoint;
    Ref<Sprite> emptySprite;

    void EatRamen();
    void SetSlideToPoint(const Vector3& point) { slideToPoint = point; }

    void Frame() override;
};
