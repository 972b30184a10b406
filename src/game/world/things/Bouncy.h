#pragma once

#include "engine/core/Event.h"
#include "game/core/entities/DynamicEntity.h"

class AudioClip;
class Body;
class Interactive;
class Pickup;

/// A thrown thing: its body slides over the ground while its main sprite rises, falls and bounces above it.
///
/// While it is high it flies over the player, who can't collect it. What can be used can't be used before it rests.
class Bouncy : public DynamicEntity {
    COMPONENT(Bouncy, DynamicEntity)
public:
    // How it starts if nobody throws it by SetNewStartParameters.
    float startHeight = 0;
    float startVelocity = 0;
    Vector2 startXYVelocity;

    /// The part of the speed that is left after a bounce.
    float bounceLoss = 0.6f;
    /// Below this height the player can touch it.
    float colliderEnableHeight = 0.5f;
    Ref<AudioClip> bounceSound;
    /// How loud the next bounce is.
    float bounceVolume = 0.5f;
    /// How much it loses of its upward speed in a fiftieth of a second.
    float gravity = 0.02f;
    static constexpr float MINIMUM_BOUNCE_VELOCITY = 0.1f;
    static constexpr float TERMINAL_VELOCITY = 20;
    bool bouncing = true;
    float currentHeight = 0;
    float currentVelocity = 0;
    float currentMaxVelocity = 999;

    Ref<Object> mainSprite;
    Ref<Body> myBody;
    Ref<Interactive> interactive;
    Ref<Pickup> pickup;
    bool hasPickup = true;
    bool initialized = false;
    bool gravityEnabled = true;
    bool hasStartedMotions = false;
    Ref<Collider> stayInsideArea;
    Event<> onBounceEvent;
    Event<> onBounceEndEvent;
    std::string passthroughLayer = "PlayerPassthrough";
    bool isColliderEnabled = true;
    bool disableColliderWhenHigh = true;
    bool disablePickupWhenHigh = true;
    bool enableAnimatorOnEnd = false;
    bool removeBouncyOnEnd = false;
    std::string setLayerOnEnd;

    /// Throws it up from a height, at an upward speed.
    void SetNewStartParameters(float height, float velocity);
    void AddForce(Vector2 aForce);
    void SetGravityEnabled(bool enabled) { gravityEnabled = enabled; }
    void SetPassthroughLayer(const std::string& aLayer) { passthroughLayer = aLayer; }
    void SetStayInsideBounds(Ref<Collider> bounds) { stayInsideArea = bounds; }
    float GetCurrentVelocity() const { return currentVelocity; }
    void AddBounceListener(const Listener<>& listener) { onBounceEvent.Add(listener); }
    void AddBounceEndListener(const Listener<>& listener) { onBounceEndEvent.Add(listener); }
    /// The ground falls away or rises under it; the sprite stays where it is seen.
    void ChangeFloorHeight(float newHeight);
    void RemoveShadow();
    void StopBouncing();
    void EnableCollider(bool enable);
    void StayInsideBounds();
    void InitializeMainSprite();
    virtual void OnBounce();

    void Enabled() override;
    void FirstFrame() override;
    void Frame() override;

private:
    Ref<Body> MyBody();
    Ref<Pickup> MyPickup();
    void SetInteractive(bool canInteract);
    void MoveSprite(float height);
    void Fly(float seconds);
    void Slide(float seconds);
};
