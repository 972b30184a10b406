/*
 * Bobs a child object on a sine wave and lets it sink to height zero when hovering stops.
 */
#include "game/bosses/Hovering.h"

#include <cmath>
#include <numbers>

#include "engine/core/Clock.h"
#include "engine/core/Object.h"
#include "engine/maths/Maths.h"

void Hovering::Hover() {
    if (IsHovering()) {
        // By the defaults the height swings between 0.45 and 0.85, and one full swing takes 2.5
        // seconds.
        currentFloatHeight = hoverHeight + hoverAmount * std::sin(2 * std::numbers::pi_v<float> * hoverTime);
        hoverTime += Clock::FrameTime() * hoverSpeed;
    } else {
        currentFloatHeight = 0;
    }
    if (!hoverContainer) return;
    Vector3 place = hoverContainer->LocalPosition();
    place.y = Smooth(place.y, currentFloatHeight, currentHoverSpeed, 0.3f, 2 * hoverSpeed, Clock::FrameTime());
    hoverContainer->SetLocalPosition(place);
}
