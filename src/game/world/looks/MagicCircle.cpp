/*
 * Ends the circle by setting the animator's trigger "end", either when TriggerEnd is called or
 * when the time given to SetDuration is up. The animator and the sprite are looked up when first
 * needed, so callers don't have to wait for the first frame.
 */
#include "game/world/looks/MagicCircle.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"

void MagicCircle::FirstFrame() {
    Base::FirstFrame();
    GetAnimator();
}

Ref<Animator> MagicCircle::GetAnimator() {
    if (!anim) anim = object->GetBelow<Animator>();
    return anim;
}

Ref<SpriteRenderer> MagicCircle::GetSpriteRenderer() {
    if (!spriteRenderer) spriteRenderer = Get<SpriteRenderer>();
    // A renderer on the object itself wins; the child tagged "MainSprite" is used only if there is
    // none.
    const Ref<Object> sprite = GetChildByTag("MainSprite");
    if (!spriteRenderer && sprite) spriteRenderer = sprite->Get<SpriteRenderer>();
    return spriteRenderer;
}

void MagicCircle::SetDuration(float aDuration) {
    duration = aDuration;
    // With 0 or less, no timer is started.
    if (duration > 0) After(durationCoroutine, duration, [this] { TriggerEnd(); });
}

void MagicCircle::SetColor(const Color& aColor) {
    if (GetSpriteRenderer()) spriteRenderer->color = aColor;
}

void MagicCircle::TriggerEnd() {
    // Stops a timer still running, so that an early end isn't followed by a second trigger.
    durationCoroutine.Stop();
    if (GetAnimator()) anim->SetTrigger("end");
}

REGISTER_COMPONENT(MagicCircle, OPERATIONS(TriggerEnd, DestroySelf))
