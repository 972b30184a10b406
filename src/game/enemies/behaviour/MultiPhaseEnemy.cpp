/*
 * Each call of TakeDamage compares the remaining health with the current phase's threshold, and
 * the animator learns the phase on notice and on change.
 */
#include "game/enemies/behaviour/MultiPhaseEnemy.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"

void MultiPhaseEnemy::OnNoticePlayer() {
    Base::OnNoticePlayer();
    if (anim) anim->SetInt("phase", phase);
}

bool MultiPhaseEnemy::TakeDamage(int damage) {
    const bool landed = Base::TakeDamage(damage);
    // Phases count from 1, the list from 0. With 20 and 10 in it, a hit from 25 to 5 begins phase
    // 2, and the next hit phase 3.
    const size_t next = static_cast<size_t>(phase - 1);
    if (health > 0 && next < phaseHealthPoints.size() && health <= phaseHealthPoints[next]) GoToNextPhase();
    return landed;
}

void MultiPhaseEnemy::GoToNextPhase() {
    ++phase;
    if (anim) {
        anim->SetInt("phase", phase);
        anim->SetTrigger("phaseChange");
    }
    OnPhaseChange();
    PlayPhaseChangeHaptics();
}

REGISTER_COMPONENT(MultiPhaseEnemy, FIELDS(phaseHealthPoints), OPERATIONS(GoToNextPhase))
