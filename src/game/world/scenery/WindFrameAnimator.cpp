/*
 * A routine started by Enabled advances currentFrame every frameTime seconds, and LateFrame puts
 * the picture on the renderer when the number has changed.
 */
#include "game/world/scenery/WindFrameAnimator.h"

#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"

void WindFrameAnimator::FirstFrame() { renderer = Get<SpriteRenderer>(); }

void WindFrameAnimator::Enabled() { WindAnimationEnumerator(); }

Routine WindFrameAnimator::WindAnimationEnumerator() {
    // An empty list ends the routine before the modulo by its size.
    while (!frames.empty()) {
        co_await Seconds(frameTime);
        currentFrame = (currentFrame + 1) % static_cast<int>(frames.size());
        Log::Message(std::to_string(currentFrame));
    }
}

void WindFrameAnimator::LateFrame() {
    // Both numbers start at 0, so the renderer keeps its own sprite until the first change.
    if (currentFrame == lastFrame) return;
    lastFrame = currentFrame;
    renderer->sprite = frames[static_cast<size_t>(currentFrame)];
}

REGISTER_COMPONENT(WindFrameAnimator, FIELDS(frames, frameTime))
