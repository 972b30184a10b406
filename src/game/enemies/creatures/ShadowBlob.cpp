/*
 * Hides a blob by switching off its shadow sprite, collider, particles and hittable flag together,
 * and shows it by restoring them. Appear and Disppear only flip isAppeared and set a trigger; the
 * switching comes through ShadowBlobAnimationTrigger. ShadowBlobTrigger gives the first Appear,
 * and until then OnNoticePlayer doesn't raise the blob.
 */
#include "game/enemies/creatures/ShadowBlob.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"

void ShadowBlob::FirstFrame() {
    Base::FirstFrame();
    collider = Get<Collider>();
    if (const Ref<Object> child = object->Child("Particle System")) particleSystem = child->Get<ParticleSystem>();
    InitializeShadowBlob();
    triggerEnemyTrackOnNotice = false;
}

void ShadowBlob::InitializeShadowBlob() {
    // A second run would register the blob twice and save the sprite that EnableShadow(false) has
    // already cleared, leaving nothing to show.
    if (hasInitialized) return;
    hasInitialized = true;
    if (trigger) trigger->RegisterBlob(this);
    if (shadowRenderer) originalShadow = shadowRenderer->sprite;
    isHazardToTouch = false;
    EnableShadow(false);
}

void ShadowBlob::EnableShadow(bool enabled) {
    if (shadowRenderer) shadowRenderer->sprite = enabled ? originalShadow : nullptr;
    hittable = enabled;
    if (collider) collider->SetEnabled(enabled);
    if (particleSystem) particleSystem->object->SetActive(enabled);
}

void ShadowBlob::Appear() {
    if (isAppeared) return;
    isAppeared = true;
    firstTimeAppeared = false;
    if (anim) anim->SetTrigger("appear");
}

void ShadowBlob::Disppear() {
    if (!isAppeared) return;
    isAppeared = false;
    if (anim) anim->SetTrigger("disappear");
}

void ShadowBlob::OnNoticePlayer() {
    Base::OnNoticePlayer();
    if (firstTimeAppeared) return;
    // Lost at 5.0 and noticed again at 5.6 with a wait of 1, the blob stays up: the pending
    // sinking is dropped, and Appear finds it risen.
    disappearLaterCoroutine.Stop();
    Appear();
}

void ShadowBlob::OnLoosePlayer() {
    After(disappearLaterCoroutine, disappearWaitTime, [this] { Disppear(); });
}

void ShadowBlob::Disabled() {
    Base::Disabled();
    // Before the first frame the original sprite isn't saved yet, and hiding would clear it for
    // good.
    if (!hasInitialized) return;
    // It is back in the ground, and has to notice the player anew to leave it.
    isAppeared = false;
    target = nullptr;
    EnableShadow(false);
}

void ShadowBlobTrigger::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    for (const Ref<ShadowBlob>& each : blobs) {
        if (each) each->Appear();
    }
    // Gone after one use; from here on the blobs rise by noticing the player.
    object->Destroy();
}

void ShadowBlobAnimationTrigger::EnableShadow() {
    if (const Ref<ShadowBlob> blob = parentCode.As<ShadowBlob>()) blob->EnableShadow(true);
}
void ShadowBlobAnimationTrigger::DisableShadow() {
    if (const Ref<ShadowBlob> blob = parentCode.As<ShadowBlob>()) blob->EnableShadow(false);
}

REGISTER_COMPONENT(ShadowBlob, FIELDS(trigger, disappearWaitTime))
REGISTER_COMPONENT(ShadowBlobTrigger)
REGISTER_COMPONENT(ShadowBlobAnimationTrigger, OPERATIONS(EnableShadow, DisableShadow))
