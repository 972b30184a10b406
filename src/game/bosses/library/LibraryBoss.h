#pragma once

#include "game/bosses/DashingBoss.h"

class ColorCurve;
class LibrarianBossNPC;
class LibraryBossFloorCrack;
class PlayerAreaCheck;
class SmartProjectile;

/// The large eye below the library, in its boss fight. Otherwise it is the librarian: LibrarianBossNPC on the same object.
///
/// It keeps its distance. Then it either dashes over the player and slams the floor below it, or dashes about and shoots. Its
/// clips call MeleeAttackShake at each blow and EndMeleeAttack at the end, say by hazards of their own what hurts, and go on
/// with the fight after a change of phase by SignalAttackEnd.
class LibraryBoss : public DashingBoss {
    COMPONENT(LibraryBoss, DashingBoss)
public:
    // ---- Keeping its distance. ----

    float driftSpeed = 0.5f;
    float targetDistance = 5;
    float targetDistanceThreshold = 0.5f;

    // ---- Dashing. It touches nothing meanwhile. ----

    /// The part of the way that it makes each second.
    float dashSpeed = 6;
    Ref<Collider> collider;
    bool dashing = false;
    Vector3 dashTarget;
    Ref<Object> dashParticle;

    void StartDashToPlayer();
    void StartDashToPoint(const Vector3& point, const Listener<>& endAction) override;
    void DashToRandomPoint(const Listener<>& endAction) override;

    // ---- The slam. ----

    /// From the floor that the slam hits up to the eye.
    Vector3 dashTargetOffset{0, 3, 0};
    /// Seconds for which the dash still follows the player.
    float dashFollowTime = 0.6f;
    bool dashFollowing = false;
    bool meleeAttackAtDashEnd = false;
    /// So near to where it dashes, the eye lifts its arm.
    float meleeDashAttackRange = 2;
    bool isMeleeAttacking = false;
    int meleehitNumber = 0;
    Ref<LibraryBossFloorCrack> meleeFloorCrackPrefab;
    Ref<LibraryBossFloorCrack> currentFloorCrack;
    Ref<AudioClip> meleeWarmupSound;
    Ref<AudioClip> meleeHitSound;

    void StartMeleeAttack();
    void MeleeAttackShake();
    void EndMeleeAttack();
    /// Destroys what stands where the slam hits, shelves, too.
    void DestroyHittablesInRange();

    // ---- The volley. ----

    // Seconds.
    float irisAttackTelegraph = 1;
    float irisAttackIntershotWait = 0.3f;
    float irisAttackIntershotWaitPhase2 = 0.2f;
    int irisAttackNumberOfShots = 3;
    Ref<SmartProjectile> irisAttackPrefab;
    Ref<Object> irisAttackParticle;
    Ref<AudioClip> irisAttackPrepSound;
    Ref<AudioClip> irisAttackSound;

    void StartIrisAttack(int numOfAttacks);

    // ---- What comes next. ----

    bool firstAttack = true;
    // Attacks of one kind in a row: the most there may be, and how many there were.
    int maxMeleeTimes = 3;
    int maxIrisTimes = 3;
    int meleeRepeatTimes = 0;
    int irisRepeatTimes = 0;

    void ResetAttackLogic();

    // ---- Phases. ----

    /// One for each phase.
    std::vector<Ref<ColorCurve>> phaseChangeColorCurves;
    float phaseChangeColorCurveTime = 0.5f;
    /// The room's own light, which comes back after the fight.
    Ref<ColorCurve> usualColorCurve;
    Ref<ParticleSystem> phaseChangeParticle;
    std::vector<Ref<Hittable>> destroyOnPhase3;
    Ref<AudioClip> introSound;
    Ref<AudioClip> phaseChangeSound;
    Ref<AudioClip> defeatSound;

    // ---- Beginning and end. ----

    /// The librarian's talk has begun the fight, and another will end it.
    bool endFightWithDialog = false;
    Ref<Object> enableOnDefeat;
    /// What keeps the player in its room while it fights.
    Ref<Object> shutDoor;
    // The room. A fight rests while the player is out of it. If he is there at the end, the eye glides towards the middle of its
    // own area, to have room for what it says.
    Ref<PlayerAreaCheck> endFightBodyForceArea;
    float endFightMoveDistance = 10;
    bool endFightMove = false;
    Vector3 endFightMovePosition;
    Vector3 endFightMoveSpeed;

    void EnableFightAfterIntro();
    void OnFightOver();

    Attack DetermineNextAttack() override;
    void EnableFight() override;
    void DisableFight() override;
    void OnNoticePlayer() override;
    void OnPhaseChange() override;
    void PlayPhaseChangeHaptics() override;
    void Kill() override;
    bool PartnerTargetable() override { return aggro && Base::PartnerTargetable(); }
    void ContactStay(Ref<Collider> other) override;
    void FirstFrame() override;
    void PhysicsStep() override;
    void Enabled() override;
    void Disabled() override;

private:
    void Drift();
    void Dash();
    void BeginDash();
    Vector3 AboveTarget() const;
    void EndDash();
    void StartVolley();
    Routine StopFollowing();
    Routine Shoot(int numOfAttacks);
    void SetPhaseColor();
    void ShutDoor(bool shut);
    void Rest();
    void GoOn();
    void EndWithDialog(const Ref<LibrarianBossNPC>& librarian);
    void Glide();
};
