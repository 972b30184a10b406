#pragma once

#include "game/core/entities/Hittable.h"

/// The library's ladder, drawn up to the upper floor. Who strikes it there sends it down, and down it stays.
class KickLadder : public Hittable {
    COMPONENT(KickLadder, Hittable)
public:
    // What there is before the ladder falls, and afterwards.
    Ref<Object> upObjects;
    Ref<Object> downObjects;
    Ref<Object> upSprite;
    /// Seconds for which the ladder falls.
    float kickTime = 1.75f;
    TimedState isFalling;

    bool IsDown() const;
    void Kick();

    bool TakeDamage(int damage) override;
    void FirstFrame() override;

private:
    void ShowDown();
};
