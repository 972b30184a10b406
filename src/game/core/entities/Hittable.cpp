/*
 * Handles what happens when something in the world is hit: damage, knockback, a flash, a blinking
 * spell, and finally death with loot. TakeDamage runs the sequence and calls Kill once health is
 * used up. Flash and blink are timed states, each with a routine, and their end callbacks restore
 * the look captured before the first change. Loot and the death poof are created at the entity's
 * position and brought to its floor.
 */
#include "game/core/entities/Hittable.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/RandomTools.h"
#include "game/world/conditions/DisableWhenNotHere.h"
#include "game/world/things/Bouncy.h"
#include "game/world/things/Coin.h"

void Hittable::FirstFrame() {
    Base::FirstFrame();
    myBody = Get<Body>();
    startingPosition = Position();
    GetSpriteRenderer();
    if (const Ref<Object> shadow = GetChildByTag("Shadow")) shadowRenderer = shadow->Get<SpriteRenderer>();
    // The defaults only fill in what the object has not set itself.
    if (!deathPoof) deathPoof = GameController::defaultDeathPoof;
    if (!deathSoundEffect) deathSoundEffect = GameController::defaultDeathSoundEffect;
}

// Searches on first use, so it also works before FirstFrame. A tagged direct child is preferred;
// otherwise the first tagged sprite further down is taken. While none is found, each call searches
// again.
Ref<SpriteRenderer> Hittable::GetSpriteRenderer() {
    if (spriteRenderer) return spriteRenderer;
    if (const Ref<Object> child = GetChildByTag("MainSprite")) spriteRenderer = child->Get<SpriteRenderer>();
    for (const Ref<SpriteRenderer>& each : object->GetAllBelow<SpriteRenderer>()) {
        if (each->object->HasTag("MainSprite")) allMainSpriteRenderers.push_back(each);
    }
    if (!spriteRenderer && !allMainSpriteRenderers.empty()) spriteRenderer = allMainSpriteRenderers.front();
    return spriteRenderer;
}

// Hits

bool Hittable::TakeDamage(int damage) {
    if (!CanBeHit()) return false;
    // Must come before Blink, because Flash refuses to start while isBlinking is set.
    Flash(numberOfFlashes);
    health -= damage;
    // Exactly 0 is death too: 3 health and 3 damage kill.
    if (health <= 0) Kill();
    // The request holds for one hit and is used up here.
    if (preventNextBlink) preventNextBlink = false;
    else Blink();
    AnimatorHit();
    AudioManager::PlaySound(hitSoundEffect);
    hitEvent.Raise();
    return true;
}

void Hittable::AnimatorHit() {
    if (anim) anim->SetTrigger("hit");
}

// The way from the source is not normalised, so distance counts: 2 units away with magnitude 3
// pushes with 6.
void Hittable::KnockBack(Ref<Object> aHitSource, float aMagnitude) { KnockBack((Position() - aHitSource->Position()) * aMagnitude); }

void Hittable::KnockBack(const Vector3& aKnockback) {
    if (!disableKnockBack && myBody) myBody->AddRelativeForce(aKnockback);
}

// Flash and blink

bool Hittable::ShouldFlash() { return static_cast<bool>(GetSpriteRenderer()); }

void Hittable::Flash(int flashesLeft) {
    if (isFlashing || isBlinking || !IsRunning() || !ShouldFlash()) return;
    // The callback restores the look however the flash ends, be it through EndFlash or
    // ResetBlinkAndFlash.
    Begin(isFlashing, [this] {
        for (const Ref<SpriteRenderer>& each : allMainSpriteRenderers) RestoreLook(each);
    });
    for (const Ref<SpriteRenderer>& each : allMainSpriteRenderers) {
        if (each) Flash(each.As<Renderer>());
    }
    runningFlash = EndFlash(flashesLeft);
}

void Hittable::Flash(Ref<Renderer> renderer) {
    // Taken only once and before the flash material goes on; otherwise a later flash could store
    // the flash look as the original. The look comes from spriteRenderer alone and is given back
    // to every main sprite.
    if (!hasSetOriginalMaterial && GetSpriteRenderer()) {
        originalMaterial = spriteRenderer->material;
        hasSetOriginalMaterial = true;
    }
    CaptureColor();
    renderer->material = GameController::flashMaterial;
    renderer->color = whiteColor;
}

void Hittable::CaptureColor() {
    if (hasSetOriginalColor || !spriteRenderer) return;
    originalColor = spriteRenderer->color;
    hasSetOriginalColor = true;
}

void Hittable::RestoreLook(const Ref<SpriteRenderer>& renderer) {
    if (!renderer) return;
    if (hasSetOriginalMaterial) renderer->material = originalMaterial;
    if (hasSetOriginalColor) renderer->color = originalColor;
}

Routine Hittable::EndFlash(int flashesLeft) {
    co_await Seconds(flashDuration);
    flashEndEvent.Raise();
    // Has to end before the next Flash, which does nothing while isFlashing is set. Starting with
    // 3, the calls run with 3, 2 and 1, making three flashes; 0 and 1 both make one.
    isFlashing.End();
    if (flashesLeft <= 1) co_return;
    co_await Seconds(flashCooldown);
    Flash(flashesLeft - 1);
}

void Hittable::Blink() {
    if (!canBlink || isBlinking || !IsRunning()) return;
    blinkOn = false;
    blinks = 0;
    CaptureColor();
    Begin(isBlinking, [this] {
        // Stopped first, so that the routine can't tint the sprite again after its colour is
        // restored.
        runningBlink.Stop();
        if (spriteRenderer) spriteRenderer->color = originalColor;
    });
    runningBlink = RunBlink();
}

Routine Hittable::RunBlink() {
    const float start = Clock::Time();
    // With an interval of 0.25 and a duration of 1 there are four steps: original, pale, original,
    // pale; then the end callback restores the colour. Even a duration of 0 gets one step.
    do {
        // Counted from the start, so that the protection lasts equally long at every frame rate.
        co_await Seconds(start + blinkInterval * static_cast<float>(++blinks) - Clock::Time());
        // Not all the way to nothing: a pale shape tells the player where he is.
        if (spriteRenderer) spriteRenderer->color = blinkOn ? Blend(originalColor, blinkColor, 0.45f) : originalColor;
        blinkOn = !blinkOn;
    } while (blinkInterval * static_cast<float>(blinks) < blinkDuration);
    isBlinking.End();
}

void Hittable::ResetBlinkAndFlash() {
    // During the cooldown isFlashing has already ended but the routine still waits to flash again,
    // so it must be stopped itself. The blink routine is stopped by the callback of isBlinking.
    runningFlash.Stop();
    isFlashing.End();
    isBlinking.End();
    RestoreLook(spriteRenderer);
    for (const Ref<SpriteRenderer>& each : allMainSpriteRenderers) RestoreLook(each);
    blinkOn = false;
}

// Death

void Hittable::Kill() {
    ScreenEffects::TimeStop(0.1f);
    // Loot and poof need this object's position, floor and room, so they come before Destroy.
    SpawnLoot();
    SpawnDeathPoof();
    AudioManager::PlaySound(deathSoundEffect);
    destroyedEvent.Raise();
    object->Destroy();
}

void Hittable::SpawnDeathPoof() {
    if (!deathPoof) return;
    if (const Ref<Entity> poof = Instantiate(deathPoof, Position())->Get<Entity>()) MoveToMySpriteLayer(poof);
}

void Hittable::SpawnLoot() {
    // The loot lies in the same room, and is switched off and on with it.
    const Ref<DisableWhenNotHere> room = object->GetAbove<DisableWhenNotHere>();
    // Outside any room the loot gets no parent.
    const Ref<Object> parent = room ? room->object : nullptr;
    const auto spawn = [&](const Ref<Object>& prefab) {
        // The sign is drawn apart from the speed, so that nothing drops straight down: speeds of 2
        // to 5 give a push of 2 to 5 either way, never close to 0. The vertical push is scaled to
        // 0.7 of that.
        const auto push = [this] { return RandomTools::RandomFloat(lootMinSpeed, lootMaxSpeed) * (RandomTools::RandomBool() ? 1.0f : -1.0f); };
        const float x = push();
        SpawnLootObject(prefab, parent, {x, push() * 0.7f}, {lootMinSpeed, lootMaxSpeed});
    };
    for (const Ref<Coin>& coin : PlayerGear::TendCoins(lootValue)) spawn(coin->object);
    for (const Ref<Object>& each : lootObjects) spawn(each);
}

// Each component is optional, so a prefab gets only the treatment it has parts for; empty entries
// in the loot list are skipped.
void Hittable::SpawnLootObject(const Ref<Object>& prefab, const Ref<Object>& parent, Vector2 force, Range speeds) {
    if (!prefab) return;
    const Ref<Object> loot = Instantiate(prefab, Position(), {}, parent);
    const Ref<Entity> entity = loot->Get<Entity>();
    if (entity && GetSpriteLayer() >= 0) MoveToMySpriteLayer(entity);
    if (const Ref<Body> body = loot->Get<Body>()) body->AddForce(force);
    if (const Ref<Pickup> pickup = loot->Get<Pickup>(); pickup && lootBounds) pickup->SetStayInsideBounds(lootBounds);
    if (const Ref<Bouncy> bouncy = loot->Get<Bouncy>()) {
        // The second value is half a random speed: a range of 2 to 4 gives 1 to 2.
        bouncy->SetNewStartParameters(RandomTools::RandomFloat(0.5f, 0.8f), RandomTools::RandomFloat(speeds.lowest, speeds.highest) * 0.5f);
        if (lootBounds) bouncy->SetStayInsideBounds(lootBounds);
    }
}

REGISTER_COMPONENT(Hittable,
                   FIELDS(health, hittable, anim, lootValue, lootMaxSpeed, lootMinSpeed, lootObjects, lootBounds, hitSoundEffect, deathSoundEffect, deathPoof,
                          spriteRenderer, numberOfFlashes, canBlink, blinkDuration, blinkInterval, disableKnockBack, hitEvent, destroyedEvent, flashEndEvent),
                   OPERATIONS(Kill, AnimatorHit, PreventNextBlink, ResetBlinkAndFlash))
