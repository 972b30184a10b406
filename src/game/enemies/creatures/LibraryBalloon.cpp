/*
 * Holds a balloon at its distance with forces while a routine runs its attack. BeginAttack() opens
 * isAttacking and starts GatherAndShoot(), which fills magics, empties it shot by shot, starts the
 * cooldown and ends the state. DropMagics() destroys what is still in the list when the state
 * ends; orbs already shot have left it and fly on.
 */
#include "game/enemies/creatures/LibraryBalloon.h"

#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "game/core/sound/AudioManager.h"
#include "game/enemies/hazards/LibraryBaloonMagic.h"

void LibraryBalloon::FirstFrame() {
    Base::FirstFrame();
    isHazardToTouch = false;
    // The cooldown starts when an attack is over.
    manualAttackCooldown = true;
}

void LibraryBalloon::PhysicsStep() {
    Drift();
    UpdateEye();
}

void LibraryBalloon::Drift() {
    if (!target || !myBody) return;
    const Vector3 way = target->Position() - Position();
    const float tooFar = way.Length() - targetDistance;
    // With 5 and 0.5, no force acts between 4.5 and 5.5 units. At 7 the balloon is pushed towards
    // the target, at 3 away from it, both with the same strength.
    if (std::abs(tooFar) <= targetDistanceThreshold) return;
    myBody->AddForce(way.Normalized() * (tooFar < 0 ? -driftSpeed : driftSpeed));
}

void LibraryBalloon::UpdateEye() {
    const float aside = target ? target->Position().x - Position().x : 0;
    const int targetX = std::abs(aside) < eyeFaceDownThreshold ? 0 : aside < 0 ? -1 : 1;
    if (anim) {
        anim->SetInt("targetX", targetX);
        // Only on a change, as this runs in each physics step. With a threshold of 2, a target 3
        // to the left gives -1, and one 1.5 aside gives 0.
        if (targetX != previousTargetX) anim->SetTrigger("moveEye");
    }
    previousTargetX = targetX;
}

void LibraryBalloon::OnNoticePlayer() {
    Base::OnNoticePlayer();
    StartAttackCooling();
}

void LibraryBalloon::BeginAttack() {
    Begin(isAttacking, [this] { DropMagics(); });
    magicWaitCoroutine = GatherAndShoot();
}

Routine LibraryBalloon::GatherAndShoot() {
    for (int i = 0; i < ORBS; ++i) {
        magics.push_back(SpawnMagic());
        co_await Seconds(magicAttackInterval);
    }
    // Comes on top of the interval after the last orb. With 0.2 and 1, orbs appear at 0, 0.2, 0.4
    // and 0.6 seconds, and the shots follow at 1.8, 2.0, 2.2 and 2.4.
    co_await Seconds(magicAttackWait);
    while (!magics.empty()) {
        ShootMagic(magics.front());
        magics.erase(magics.begin());
        co_await Seconds(magicAttackInterval);
    }
    StartAttackCooling();
    isAttacking.End();
}

Ref<LibraryBaloonMagic> LibraryBalloon::SpawnMagic() {
    const Ref<LibraryBaloonMagic> magic = Instantiate(bulletPrefab, Position())->Get<LibraryBaloonMagic>();
    MoveToMySpriteLayer(magic);
    magic->SetOrbit(object);
    magic->SetSourceName(enemyName);
    AudioManager::PlaySound(magicSoundEffect);
    return magic;
}

void LibraryBalloon::ShootMagic(Ref<LibraryBaloonMagic> aMagic) {
    // An orb can be gone before its turn. Its shot is left out, but its interval still passes.
    if (!aMagic) return;
    // The orb flies from where it circles: sent off beside its caster, it would fly past whoever stands still.
    aMagic->SetDirection(TargetPosition() - aMagic->Position());
    AudioManager::PlaySound(attackSoundEffect);
}

void LibraryBalloon::DropMagics() {
    for (const Ref<LibraryBaloonMagic>& each : magics) {
        if (each) each->object->Destroy();
    }
    magics.clear();
}

void LibraryBalloon::Disabled() {
    magicWaitCoroutine.Stop();
    Base::Disabled();
}

REGISTER_COMPONENT(LibraryBalloon, FIELDS(bulletPrefab, driftSpeed, targetDistance, targetDistanceThreshold, eyeFaceDownThreshold, magicAttackWait,
                                          magicAttackInterval, magicSoundEffect, attackSoundEffect))
