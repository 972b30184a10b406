/*
 * Adds a trigger and particles to the base's landing and remembers in hasBounced that there was
 * one, which Enabled reads when the thing is switched on again.
 */
#include "game/world/things/BouncyWithEffects.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/physics/Body.h"
#include "game/characters/npc/Interactive.h"
#include "game/world/things/Pickup.h"

// Looks for the animator until one is found; without one the trigger is dropped.
void BouncyWithEffects::Trigger(const char* name) {
    if (!anim) anim = Get<Animator>();
    if (anim) anim->SetTrigger(name);
}

void BouncyWithEffects::Enabled() {
    // It has landed before it was switched off, and lies there.
    if (hasBounced) Trigger("immediateLand");
    Base::Enabled();
}

void BouncyWithEffects::OnBounce() {
    Base::OnBounce();
    hasBounced = true;
    Trigger("bounce");
    if (onBounceParticle) onBounceParticle->Play();
}

REGISTER_COMPONENT(BouncyWithEffects, FIELDS(onBounceParticle))
