#pragma once

#include "game/core/entities/DynamicEntity.h"

/// Slides along the counter to whoever has paid for it.
class RamenBowl : public DynamicEntity {
    COMPONENT(RamenBowl, DynamicEntity)
public:
    /// The part of the way that is left which it takes each second.
    float slideToSpeed = 1;
    bool slideTo = true;
    Vector3 slideToPoint;
    Ref<Sprite> emptySprite;

    void EatRamen();
    void SetSlideToPoint(const Vector3& point) { slideToPoint = point; }

    void Frame() override;
};
