#pragma once

#include "game/enemies/hazards/Hazard.h"

class AudioClip;
class DirectionalIndicator;

/// A hazard that flies. A skilled player's slash turns it back on whoever sent it.
class Projectile : public Hazard {
    COMPONENT(Projectile, Hazard)
public:
    /// Where the projectile flies. Of length 1; zero while it isn't on its way.
    Vector3 direction;
    /// The projectile follows its target for some seconds.
    bool seeking = false;
    float maxSeekingTime = 3;
    /// Unset: the player.
    Ref<Object> followTarget;
    /// Points at the projectile from the screen's edge.
    Ref<DirectionalIndicator> offscreenIndicator;
    /// Who sent the projectile.
    Ref<Object> source;
    bool deflected = false;
    bool destroyOnCollision = true;
    /// Seconds after which the projectile hurts enemies too; -1: not before it is deflected.
    float canHitEnemiesAfter = -1;
    float startTime = 0;

    bool CanHitEnemy() const;
    Ref<SpriteRenderer> GetMainSpriteRenderer() const;
    Ref<Sprite> GetMainSprite() const;

    virtual void SetDirection(const Vector3& aDirection) { direction = aDirection.Normalized(); }
    virtual void SetFollowTarget(Ref<Object> aTarget) { followTarget = aTarget; }
    virtual void SetSource(Ref<Object> aSource) { source = aSource; }
    virtual bool ShouldHitCollision(Ref<Collider> other);
    virtual void DestroyThis();
    /// Destroys all of them, projectiles with the effect of their end, and empties the list.
    static void DestroyAll(std::vector<Ref<Object>>& things);
    virtual void Deflect();

    void FirstFrame() override;
    void ContactBegin(Ref<Collider> other) override;
    void Disabled() override;

protected:
    /// Moves the projectile in a physics step. What has a body is drawn smoothly between the steps.
    void MoveBy(const Vector3& way);
    /// Leaves an effect and a sound where the projectile ends. Either may be unset. What isn't seen isn't heard.
    void LeaveEffect(const Ref<Object>& effect, const Ref<AudioClip>& sound, float angle);
    /// The angle of an effect that is drawn for a shot that falls.
    float GetEffectAngle() const;
};
