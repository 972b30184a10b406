#pragma once

#include "engine/core/Layers.h"
#include "game/core/entities/Hittable.h"

class DirectionalIndicator;
class Player;

/// Base of every enemy and boss part: it notices the player, hurts by touch, and dies for good or until the next visit.
class Enemy : public Hittable {
    COMPONENT(Enemy, Hittable)
public:
    /// What the player is told killed him.
    std::string enemyName;
    /// Whether the enemy may hunt at all.
    bool aggro = true;
    std::string targetTag = "Player";
    /// The object with that tag.
    Ref<Object> player;
    /// Whom the enemy will hunt when it notices him.
    Ref<Object> desiredTarget;
    /// Whom the enemy hunts now; nobody until it has noticed someone.
    Ref<Object> target;
    Vector3 lostTargetLastPosition;

    float noticeRange = 3;
    float forgetRange = 4;
    /// The enemy notices the player only if it can see him, past everything on the mask's layers.
    bool useRaycastForNotice = false;
    LayerMask rayCastMask;
    Ref<Object> rayCastStartPoint;

    bool isHazardToTouch = true;
    int touchDamage = 1;
    float attackKnockBackForce = 15;
    bool stompPlayer = false;

    /// Whoever derives from this turns the animator himself; otherwise it looks where the enemy moves.
    bool forceDirection = false;
    bool useDefaultForegroundSilhouette = true;
    bool triggerEnemyTrackOnNotice = true;
    bool triggerEnemyHitEvent = true;
    bool triggerEnemyTouchEvent = true;
    bool resetPositionOnDisable = false;
    Vector3 initialPosition;
    /// Once killed, the enemy is never seen again.
    bool persistDeath = false;
    bool useAggroEffect = true;
    Vector2 aggroEffectOffset;
    /// Seconds after a hit in which the enemy doesn't hurt by touch.
    float gettingHitDuration = 0.01f;
    TimedState isHit;
    /// A companion has drawn the enemy away from the player.
    bool isAggroTaken = false;
    /// When the enemy notices the player it leaves the container it stands in, so that it follows him out of the area.
    bool dontDisableAfterNotice = false;
    /// Points at the enemy from the screen's edge while it hunts.
    Ref<DirectionalIndicator> offScreenIndicatorPrefab;
    /// Unset: the game's usual puff.
    Ref<Object> randomExplosionPrefab;

    bool IsNoticedTarget() const { return static_cast<bool>(target); }
    const std::string& GetEnemyName() const { return enemyName; }
    Vector3 GetInitialPosition() const { return initialPosition; }
    bool HasBeenKilledBefore() const;
    void SetPersistDeath(bool isDead);
    void LooseTarget();
    void ResetPosition();
    void SetAggro(Ref<Object> aNewTarget);
    /// Turns the enemy to this target if a companion has drawn it away.
    void SetAggroIfTaken(Ref<Object> aNewTarget);
    Vector2 GetAnimatorDirection() const;
    void EnableOffscreenIndicator();
    /// Makes a puff somewhere on the enemy's picture.
    void ExplosionAtRandomPositionOnSelf();

    bool TakeDamage(int damage) override;
    void Kill() override;
    /// What the enemy's death means to the rest of the game.
    virtual void DoKilledBackgroundLogic();
    virtual void Notice();
    virtual void NoticeSuccessful();
    virtual void LoosePlayerSuccessful();
    virtual bool CanPerformNotice() { return true; }
    virtual bool CanPerformForget() { return true; }
    virtual void OnNoticePlayer() {}
    virtual void OnLoosePlayer() {}
    virtual void OnDealDamage() {}
    virtual bool ShouldDealTouchDamage(Ref<Collider> other);
    virtual bool IsDealDamageOnTouch() { return isHazardToTouch && !isHit; }
    /// Whether the enemy counts as a threat close by.
    virtual bool ConsideredNearby() const { return aggro; }
    virtual bool PartnerTargetable() { return true; }
    virtual bool CanTakeAggro() { return true; }
    virtual void SpawnAggroEffect();
    virtual void PlayDeathHaptics();

    void FirstFrame() override;
    void Frame() override;
    void Enabled() override;
    void Disabled() override;
    void ContactStay(Ref<Collider> other) override;
    void AuthoringDefaults() override;

private:
    std::string KilledKey() const;
    /// The enemy's full name at the start: later it may have left its parents, and the save knows it by them.
    std::string nameAtStart;
    bool CanSeePlayer() const;
    void TouchPlayer(const Ref<Player>& hurt);
    void ShowMovement();
};

/// On the animated child of an enemy: lets its clips act on the enemy.
class EnemyAnimationTrigger : public Component {
    COMPONENT(EnemyAnimationTrigger, Component)
public:
    Ref<Enemy> enemy;

    Ref<Enemy> GetEnemy();
    /// Makes one puff more than the number, a tenth of a second apart.
    void RandomPositionExplosion(int number);

protected:
    /// The nearest one on this object or its parents. Looks only once.
    template <class T>
    const Ref<T>& FindAbove(Ref<T>& found) const {
        if (!found) found = object->GetAbove<T>();
        return found;
    }

private:
    Routine Explode(int number);
};
