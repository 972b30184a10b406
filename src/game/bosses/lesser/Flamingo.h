#pragma once

#include <limits>

#include "game/enemies/behaviour/Enemy.h"

class MusicChunk;
class EnemyAttackArea;
class ParticleSystem;
class PlayerAreaCheck;

/// The giant flamingo. The shadow of its head follows the player, and the head comes down on him. Its foot can be struck at any
/// time; after some blows it puts the other one down elsewhere.
class Flamingo : public Enemy {
    COMPONENT(Flamingo, Enemy)
public:
    struct Foot {
        Foot() = default;
        explicit Foot(Ref<Object> aFoot);

        Ref<Object> obj;
        Ref<Animator> anim;
    };

    // ---- Its head. ----

    Ref<Object> head;
    /// Units a second.
    float moveSpeed = 1;
    /// How far from its first place the flamingo strikes. Nobody is hunted beyond its lawn.
    float headReach = std::numeric_limits<float>::infinity();
    // Seconds that the head lies on the ground, and that it hurts when it lands.
    float headDownTime = 2;
    float headAttackAreaTime = 0.2f;
    Ref<AudioClip> headHitGroundSound;
    // On the head or below it.
    Ref<Animator> headAnim;
    Ref<EnemyAttackArea> headHitArea;
    Ref<ParticleSystem> headDustParticle;
    /// Solid while the head lies on the ground.
    Ref<Collider> headCollider;
    /// The head comes down when the player stands in this area.
    Ref<PlayerAreaCheck> headAreaCheck;
    bool isAttacking = false;
    bool canMoveHead = true;
    /// Told once, when the head next hits the ground.
    Event<> onHeadAttackEvent;

    void DoHeadAttack();
    /// Brings the head down at once, at this place.
    void DoHeadAttack(const Vector3& pos, const Listener<>& after);
    // Its animation calls these.
    void HeadStopFollowing() { canMoveHead = false; }
    void HeadHitGround();

    // ---- Its feet. ----

    Ref<Object> foot1;
    Ref<Object> foot2;
    Foot downFoot;
    Foot upFoot;
    int footHitsUntilStep = 5;
    int currentFootHit = 0;
    // Where it may step to, seen from `startPoint`, and how much room a foot needs.
    float footStepRadius = 8;
    float footStepMinRadius = 5;
    float footRadius = 1.5f;
    Vector3 startPoint;
    float footRaiseTime = 0.8f;
    bool takingStep = false;

    void TakeStep();
    /// Its animation calls it.
    void FootHitGround();

    // ---- Its end. ----

    Ref<Object> feathers;
    Ref<ParticleSystem> feathersParticle;
    Ref<Object> flyAwaySprite;
    Ref<Object> dropItemOnKill;
    Ref<MusicChunk> postFightMusic;
    bool dead = false;
    Event<> onDefeatEvent;

    void OnDefeated(const Listener<>& anAction) { onDefeatEvent.Add(anAction); }
    void SpawnLootItem();

    bool TakeDamage(int damage) override;
    void Kill() override;
    void SpawnLoot() override;

    void FirstFrame() override;
    void Frame() override;
    void Disabled() override;

private:
    void FollowTarget();
    Routine Strike();
    Vector3 FindStep() const;
    /// Its body and neck follow its feet and head, out of the picture.
    void Rise();
    Routine FlyAway();
    void DropOnLawn(const Ref<Object>& prefab, const Vector3& place, float speed);
    TimedState isHeadDown;
    float riseSpeed = 0;
};

/// On the flamingo's head and feet: lets their clips call the flamingo.
class FlamingoAnimTrigger : public EnemyAnimationTrigger {
    COMPONENT(FlamingoAnimTrigger, EnemyAnimationTrigger)
};
