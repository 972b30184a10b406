/*
 * Moves a thing in two parts: the body carries it over the ground, while the local y of the main
 * sprite is its height. SetNewStartParameters begins a flight, and FirstFrame calls it if nobody
 * has. Frame then runs Fly while bouncing is set and Slide afterwards. Landings shrink the speed
 * until StopBouncing ends the flight and makes the thing usable.
 */
#include "game/world/things/Bouncy.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/Interactive.h"
#include "game/core/sound/AudioManager.h"
#include "game/world/things/Pickup.h"

// Its parts

void Bouncy::InitializeMainSprite() {
    if (!mainSprite) mainSprite = GetChildByTag("MainSprite");
}

Ref<Body> Bouncy::MyBody() {
    if (!myBody) myBody = Get<Body>();
    return myBody;
}

Ref<Pickup> Bouncy::MyPickup() {
    // hasPickup starts as true and turns false after a search without result, so Fly doesn't
    // search again in every frame.
    if (!pickup && hasPickup) pickup = Get<Pickup>();
    hasPickup = static_cast<bool>(pickup);
    return pickup;
}

void Bouncy::SetInteractive(bool canInteract) {
    if (!interactive) interactive = Get<Interactive>();
    if (interactive) interactive->canInteract = canInteract;
}

void Bouncy::AddForce(Vector2 aForce) {
    if (MyBody()) myBody->AddForce(aForce);
}

void Bouncy::RemoveShadow() {
    if (const Ref<Object> shadow = GetChildByTag("Shadow")) shadow->Destroy();
}

// Life

void Bouncy::Enabled() {
    Base::Enabled();
    if (!hasStartedMotions) AddForce(startXYVelocity);
}

void Bouncy::FirstFrame() {
    Base::FirstFrame();
    if (!initialized) SetNewStartParameters(startHeight, startVelocity);
}

void Bouncy::SetNewStartParameters(float height, float velocity) {
    initialized = true;
    InitializeMainSprite();
    currentHeight = height;
    currentVelocity = velocity;
    // Lifts the cap that earlier landings left, or a new throw would be held to the speed of the
    // last bounce.
    currentMaxVelocity = Infinity;
    bouncing = true;
    MoveSprite(height);
    SetInteractive(false);
}

void Bouncy::MoveSprite(float height) {
    if (!mainSprite) return;
    const Vector3 place = mainSprite->LocalPosition();
    mainSprite->SetLocalPosition({place.x, height, place.z});
}

void Bouncy::Frame() {
    Base::Frame();
    // While time stands still, one that has just touched the ground would touch it again.
    if (!gravityEnabled || Clock::FrameTime() <= 0) return;
    if (bouncing) Fly(Clock::FrameTime());
    else Slide(Clock::FrameTime());
}

void Bouncy::Fly(float seconds) {
    hasStartedMotions = true;
    const float oldVelocity = currentVelocity;
    currentVelocity = std::clamp(oldVelocity - gravity * seconds * 50, -std::min(currentMaxVelocity, TERMINAL_VELOCITY), currentMaxVelocity);
    // The height moves with the speed from before this frame's gravity, so a throw from the ground
    // rises at once and isn't taken for a landing.
    float height = (mainSprite ? mainSprite->LocalPosition().y : 0) + oldVelocity * seconds;
    EnableCollider(height < colliderEnableHeight);
    if (height <= 0) {
        // What has lain there from the start makes no sound.
        if (oldVelocity == 0) bounceVolume = 0;
        height = 0;
        // Landing at -1 with a bounceLoss of 0.6 leaves 0.6, which also caps the speed of the next
        // fall, so bounces can't grow. The next landings leave at most 0.36, 0.216, 0.13 and
        // 0.078; the last is below 0.1 and ends the flight.
        currentVelocity *= -bounceLoss;
        currentMaxVelocity = std::abs(currentVelocity);
        if (currentVelocity < MINIMUM_BOUNCE_VELOCITY) {
            currentVelocity = 0;
            StopBouncing();
        }
        OnBounce();
    }
    MoveSprite(height);
    StayInsideBounds();
}

void Bouncy::Slide(float seconds) {
    // A frame of 0.02 seconds keeps 0.96 of the speed. The clamp keeps a frame longer than half a
    // second from turning it round.
    if (MyBody() && myBody->velocity.Length() > 0.1f) myBody->velocity *= Clamp01(1 - 2 * seconds);
}

void Bouncy::StayInsideBounds() { KeepInside(stayInsideArea); }

void Bouncy::EnableCollider(bool enable) {
    if (disableColliderWhenHigh && enable != isColliderEnabled) {
        isColliderEnabled = enable;
        if (enable) ClearCustomPhysicalLayer();
        else SetCustomPhysicalLayer(passthroughLayer);
    }
    if (disablePickupWhenHigh && MyPickup()) pickup->SetCollectionEnabled(enable);
}

void Bouncy::OnBounce() {
    if (bounceVolume > 0.02f) AudioManager::PlaySound(bounceSound, bounceVolume);
    bounceVolume *= 0.75f;
    onBounceEvent.Raise();
}

void Bouncy::StopBouncing() {
    bouncing = false;
    if (MyBody()) {
        myBody->mass = 1;
        myBody->drag = 1.5f;
    }
    SetInteractive(true);
    EnableCollider(true);
    if (const Ref<Animator> animator = Get<Animator>(); animator && enableAnimatorOnEnd) animator->SetEnabled(true);
    if (removeBouncyOnEnd) Destroy();
    // In a landing this comes before OnBounce, so listeners to the end are called before those to
    // the last bounce.
    onBounceEndEvent.Raise();
    if (setLayerOnEnd.empty() || !mainSprite) return;
    if (const Ref<SpriteRenderer> renderer = mainSprite->Get<SpriteRenderer>()) renderer->sortingLayer = setLayerOnEnd;
}

// currentHeight is the height last given here or by SetNewStartParameters, not the sprite's height
// in flight. Going from 1 to 3 moves the object down by 2; the sprite would go along, so its place
// is read before and restored after.
void Bouncy::ChangeFloorHeight(float newHeight) {
    const float drop = newHeight - currentHeight;
    currentHeight = newHeight;
    if (!mainSprite) return;
    const Vector3 seenAt = mainSprite->Position();
    object->SetLocalPosition({object->LocalPosition().x, Position().y - drop, 0});
    mainSprite->SetPosition(seenAt);
}

REGISTER_COMPONENT(Bouncy, FIELDS(startHeight, startVelocity, startXYVelocity, bounceLoss, colliderEnableHeight, bounceSound, bounceVolume, gravity,
                                  gravityEnabled, stayInsideArea, onBounceEvent, onBounceEndEvent, passthroughLayer, disableColliderWhenHigh,
                                  disablePickupWhenHigh, enableAnimatorOnEnd, removeBouncyOnEnd, setLayerOnEnd))
