#pragma once

#include "game/bosses/DashingBoss.h"
#include "game/bosses/Hovering.h"

class IdBossAttack;
class IdNpc;
class ParticleSystem;

/// Id in his fights, which are a game of tag: whoever catches him may strike for a second, and then he is somewhere else.
///
/// He attacks until he is out of breath, hops away once more and rests. The first blow after each hop breaks off his attack.
/// Before the fight, IdNpc on the same object talks. His clips call AttackTrigger at each blow and TeleportOver at a hop's end.
class IdBoss : public DashingBoss, public Hovering {
    COMPONENT(IdBoss, DashingBoss)
public:
    IdBoss() { hoverSpeed = 0.6f; }

    // ---- Attacks. ----

    /// The attacks that Id chooses from: all below the container, if there is one.
    std::vector<Ref<IdBossAttack>> allowedAttacks{nullptr};
    Ref<Object> allowedAttackContainer;
    /// The attack that was chosen last, also when it is over.
    Ref<IdBossAttack> currentAttack;
    /// The number of attacks chosen in this fight.
    int attackNumber = 0;
    int maxStamina = 3;
    int stamina = 3;
    float tiredTime = 2;
    Routine tiredCoroutine;
    /// Hands and whatever else Id has sent out: it vanishes when he is beaten or left behind.
    std::vector<Ref<Object>> despawnOnDefeat;

    Attack DetermineNextAttack() override;
    bool CanAttack() override { return fightEnabled && !waitingForHitDash; }
    void AttackTrigger(int aTriggerIndex);
    int GetAttackNumber() const { return attackNumber; }
    Vector3 GetTargetPosition() const;
    Vector3 GetTargetDirection() const { return GetTargetPosition() - Position(); }
    Vector3 GetProjectileSpawnPosition() const { return spriteObject->Position(); }
    void AddDespawnOnDefeat(Ref<Object> aObject) { despawnOnDefeat.push_back(aObject); }

    // ---- Hopping: he is gone, and at once somewhere else in his area. ----

    Ref<Object> dashResiduePrefab;

    void DashToRandomPoint(const Listener<>& endAction) override;
    void StartDashToPoint(const Vector3& point, const Listener<>& endAction) override;
    /// The hop's clip calls it at its end.
    void TeleportOver() { postDashAction(); }

    // ---- Caught. ----

    /// Seconds until he hops away; 0 or less: he stays.
    float timeToDashAfterHit = 1;
    /// Seconds from the hop until he attacks again.
    float postHitPostDashWait = 1;
    bool waitingForHitDash = false;
    Routine postHitDashCoroutine;
    /// Whether Id has been hit since his last hop.
    bool takenDamageBeforeTeleport = false;

    bool TakeDamage(int damage) override;
    void CancelPostHitDash() { postHitDashCoroutine.Stop(); }

    // ---- How he looks. ----

    Ref<Object> spriteObject;
    /// What his hands hold.
    std::vector<Ref<SpriteRenderer>> props;

    bool IsHovering() override;
    void SetProp(int aPropIndex, Ref<Sprite> aSprite);
    void ClearProps();

    // ---- Beginning and end. ----

    Ref<IdNpc> npc;
    Ref<Collider> collider;
    /// What Id says when he is beaten, if anything.
    std::string defeatDialogKey;
    Ref<ParticleSystem> phaseChangeParticle;
    /// Takes his place once he is gone.
    Ref<Object> enableOnDefeat;
    bool incrementKillOnce = true;

    /// Begins the fight, once Id has said what he had to say.
    void StartFightAfterScene();
    void EnableFight() override;
    void DisableFight() override;
    /// Breaks off the fight and whatever would make him hop, attack or stand up again.
    void StandStill();
    /// Throws him as far as that out of the player's arms, or they would hide each other while he says how it ended.
    void FallBack(float room);
    void Kill() override;
    void IdBattleOver();
    void LeaveCrown();

    void FirstFrame() override;
    void Frame() override;
    void Disabled() override;

protected:
    bool IsGoodPoint(const Vector3& point) const override;

private:
    void FindBody();
    void FindAttacks();
    Ref<IdBossAttack> DetermineAttack(const std::vector<Ref<IdBossAttack>>& possibleAttacks) const;
    void StartAttack();
    void BeTired();
    Routine Rest();
    void CancelTired();
    Routine DashAfterHit();
    void SitDown();
};
