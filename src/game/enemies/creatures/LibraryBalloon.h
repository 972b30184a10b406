#pragma once

#include "game/enemies/behaviour/OneAttackEnemy.h"

class LibraryBaloonMagic;

/// An enemy of the library: a balloon that floats at a distance with an eye on its target. It gathers orbs that circle
/// around it and then sends them off, one by one.
class LibraryBalloon : public OneAttackEnemy {
    COMPONENT(LibraryBalloon, OneAttackEnemy)
public:
    static constexpr int ORBS = 4;

    /// An orb.
    Ref<Object> bulletPrefab;
    /// The force with which the balloon drifts.
    float driftSpeed = 0.5f;
    float targetDistance = 5;
    float targetDistanceThreshold = 0.5f;
    /// The eye looks down at a target that is less far to the side than this.
    float eyeFaceDownThreshold = 2;
    /// Seconds from the last orb to the first shot.
    float magicAttackWait = 1;
    float magicAttackInterval = 0.2f;
    Ref<AudioClip> magicSoundEffect;
    Ref<AudioClip> attackSoundEffect;
    TimedState isAttacking;
    int previousTargetX = 0;
    /// The orbs that still circle, the oldest first.
    std::vector<Ref<LibraryBaloonMagic>> magics;
    Routine magicWaitCoroutine;

    void Drift();
    void UpdateEye();
    Ref<LibraryBaloonMagic> SpawnMagic();
    void ShootMagic(Ref<LibraryBaloonMagic> aMagic);

    void OnNoticePlayer() override;
    bool CanAttack() override { return Base::CanAttack() && !isAttacking; }
    void BeginAttack() override;
    void FirstFrame() override;
    void PhysicsStep() override;
    void Disabled() override;

private:
    Routine GatherAndShoot();
    void DropMagics();
};
