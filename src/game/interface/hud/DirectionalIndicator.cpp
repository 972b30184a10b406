/*
 * Turns an arrow towards its target each frame, while a separate routine blinks it through the
 * alpha of its sprites.
 */
#include "game/interface/hud/DirectionalIndicator.h"

#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/GameTools.h"

void DirectionalIndicator::FirstFrame() {
    renderers = object->GetAllBelow<SpriteRenderer>(true);
    // It is seen before its first Frame.
    Frame();
    // RunBlink begins with the wait for the visible part, so the first sound is played here.
    if (!hidden) AudioManager::PlaySound(blinkSound);
}

void DirectionalIndicator::Enabled() { blinkCoroutine = RunBlink(); }

Routine DirectionalIndicator::RunBlink() {
    while (true) {
        // With a blinkTime of 0.3 the arrow shows for 0.3 seconds and is away for 0.2, a cycle of
        // half a second.
        co_await Seconds(blinkTime);
        Blink(false);
        co_await Seconds(blinkTime / 1.5f);
        Blink(true);
        if (!hidden) AudioManager::PlaySound(blinkSound);
    }
}

// An arrow that comes back shows with its next blink.
void DirectionalIndicator::Hide(bool isHide) {
    if (hidden && !isHide) Blink(false);
    hidden = isHide;
}

void DirectionalIndicator::Blink(bool visible) {
    for (const Ref<SpriteRenderer>& each : renderers) {
        if (each) each->color.a = visible ? 1 : 0;
    }
}

void DirectionalIndicator::Frame() {
    if (target && arrow) arrow->SetAngle(GameTools::GetAngleBetween(arrow->Position(), target->Position()));
}

REGISTER_COMPONENT(DirectionalIndicator, FIELDS(arrow, blinkTime, blinkSound))
