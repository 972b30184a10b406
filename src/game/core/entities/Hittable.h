#pragma once

#include "engine/core/Event.h"
#include "engine/maths/Color.h"
#include "engine/maths/Range.h"
#include "game/core/entities/DynamicEntity.h"

class Animator;
class AudioClip;
class Body;
class Material;
class Renderer;

/// Whatever a slash, a shot, a hazard or an enemy can hurt.
///
/// A hit costs health, flashes white and may start a blink, during which further hits fail. The last one bursts into
/// coins, loot and a puff.
class Hittable : public DynamicEntity {
    COMPONENT(Hittable, DynamicEntity)
public:
    int health = 3;
    /// Off: every hit fails.
    bool hittable = true;
    Ref<Body> myBody;
    /// Gets the trigger "hit".
    Ref<Animator> anim;

    // What it leaves behind.
    /// The worth of the coins.
    int lootValue = 0;
    float lootMaxSpeed = 15;
    float lootMinSpeed = 5;
    std::vector<Ref<Object>> lootObjects;
    /// Loot stays inside this area.
    Ref<Collider> lootBounds;

    Ref<AudioClip> hitSoundEffect;
    // Unset: what the scene's controller offers.
    Ref<AudioClip> deathSoundEffect;
    Ref<Object> deathPoof;

    /// Found by the tag "MainSprite". One that is set in data doesn't flash.
    Ref<SpriteRenderer> spriteRenderer;
    std::vector<Ref<SpriteRenderer>> allMainSpriteRenderers;
    Ref<SpriteRenderer> shadowRenderer;

    static constexpr float flashDuration = 0.08f;
    static constexpr float flashCooldown = 0.08f;
    static inline const Color whiteColor{255, 255, 255, 1};
    int numberOfFlashes = 3;
    TimedState isFlashing;
    // How the main sprite looks when it neither flashes nor blinks.
    Color originalColor;
    bool hasSetOriginalColor = false;
    Ref<Material> originalMaterial;
    bool hasSetOriginalMaterial = false;

    /// Hits start a blink, during which further hits fail.
    bool canBlink = false;
    TimedState isBlinking;
    float blinkDuration = 1;
    static inline const Color blinkColor{255, 255, 255, 0};
    float blinkInterval = 0.07f;
    int blinks = 0;
    /// Whether the next step of the blink hides the sprite.
    bool blinkOn = false;
    bool preventNextBlink = false;

    bool disableKnockBack = false;
    Vector3 startingPosition;

    Event<> hitEvent;
    Event<> destroyedEvent;
    Event<> flashEndEvent;

    virtual Ref<SpriteRenderer> GetSpriteRenderer();
    /// Returns whether the hit counted.
    virtual bool TakeDamage(int damage);
    /// The next hit that counts starts no blink.
    virtual void PreventNextBlink() { preventNextBlink = true; }
    void ForcePreventNextBlink() { preventNextBlink = true; }
    void Flash() { Flash(1); }
    virtual void Flash(int flashesLeft);
    /// Gives one renderer the look of a flash.
    void Flash(Ref<Renderer> renderer);
    virtual bool ShouldFlash();
    virtual void Kill();
    virtual void SpawnLoot();
    /// Whether companions may hurt it with their shots.
    virtual bool FriendlyProjectileHittable() { return true; }

    bool CanBeHit() const { return !isBlinking && hittable; }
    /// Throws the body away from whatever hit it; the further off that is, the stronger.
    void KnockBack(Ref<Object> aHitSource, float aMagnitude);
    void KnockBack(const Vector3& aKnockback);
    /// Ends blink and flash at once.
    void ResetBlinkAndFlash();
    Ref<Animator> GetAnimator() const { return anim; }
    void AnimatorHit();

    void OnHittableHit(const Listener<>& action) { hitEvent.Add(action); }
    void OnHittableDestroy(const Listener<>& action) { destroyedEvent.Add(action); }
    void OnFlashEnd(const Listener<>& action) { flashEndEvent.Add(action); }

    void FirstFrame() override;

protected:
    /// Makes one piece of loot, on this object's floor, and throws it: over the ground with the force, and up with half a speed
    /// from the range, if it can bounce.
    void SpawnLootObject(const Ref<Object>& prefab, const Ref<Object>& parent, Vector2 force, Range speeds);
    void SpawnDeathPoof();

private:
    void CaptureColor();
    void RestoreLook(const Ref<SpriteRenderer>& renderer);
    Routine EndFlash(int flashesLeft);
    Routine runningFlash;
    void Blink();
    Routine RunBlink();
    Routine runningBlink;
};
