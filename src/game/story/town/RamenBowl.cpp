/*
 * Slides the bowl towards its target frame by frame, until it is less than 0.1 away.
 */
#include "game/story/town/RamenBowl.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"

void RamenBowl::Frame() {
    Base::Frame();
    if (!slideTo) return;
    // At speed 1, a frame of 0.1 seconds covers a tenth of what remains. The clamp keeps a long
    // frame from overshooting.
    SetPosition(Blend(Position(), slideToPoint, std::clamp(Clock::FrameTime() * slideToSpeed, 0.0f, 1.0f)));
    if (Distance(Position(), slideToPoint) < 0.1f) slideTo = false;
}

void RamenBowl::EatRamen() { object->GetBelow<SpriteRenderer>()->sprite = emptySprite; }

REGISTER_COMPONENT(RamenBowl, FIELDS(slideToSpeed, emptySprite))
