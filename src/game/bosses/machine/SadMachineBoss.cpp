/*
 * Gathers the attacks of each phase once, keeps their objects switched off until the fight begins,
 * and then hands the attacks out in turn. When too few of a phase's attacks are alive, the choice
 * of the next one first moves the fight to the next phase.
 */
#include "game/bosses/machine/SadMachineBoss.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/core/Log.h"
#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "game/bosses/machine/SadMachineBossAttack.h"

void SadMachineBoss::FirstFrame() {
    Base::FirstFrame();
    DisableFight();
    SetUpAttacks();
    EnableAttackObjects(false);
}

void SadMachineBoss::SetUpAttacks() {
    for (const Ref<Object>& each : phases) {
        // Added even for an empty phase, so that the lists keep the same numbers as the phases.
        auto& found = attacks.emplace_back();
        if (!each) continue;
        for (const Ref<Object>& child : each->Children()) {
            const Ref<SadMachineBossAttack> attack = child->Get<SadMachineBossAttack>();
            if (!attack) continue;
            attack->SetBoss(this);
            found.push_back(attack);
        }
    }
}

void SadMachineBoss::EnableAttackObjects(bool anEnable) { Objects::SetActive(phases, anEnable); }

void SadMachineBoss::EnableFight() {
    Objects::SetActive(disableOnFightStart, false);
    Objects::SetActive(enableOnFightStart, true);
    EnableAttackObjects(true);
    if (bgAnimator) bgAnimator->SetTrigger("flash");
    Base::EnableFight();
}

bool SadMachineBoss::ShouldChangePhase() {
    // Phases count from 1, so with three of them the third is the last and never changes.
    if (phase >= static_cast<int>(phases.size())) return false;
    const auto& current = GetCurrentAttacks();
    // One survivor isn't enough to stay: of three attacks, the loss of the second brings the
    // change.
    return std::count_if(current.begin(), current.end(), [](const auto& each) { return each && each->IsAlive(); }) < 2;
}

SadMachineBoss::Attack SadMachineBoss::DetermineNextAttack() {
    if (ShouldChangePhase()) {
        Log::Message("Next Phase!");
        GoToNextPhase();
        // The new phase may have fewer attacks, and the old index could lie past their end.
        currentAttackIndex = 0;
    }
    // In a phase without attacks the machine does nothing.
    if (attacks.empty() || GetCurrentAttacks().empty()) return {};
    const auto& current = GetCurrentAttacks();
    const Ref<SadMachineBossAttack> next = current[static_cast<size_t>(currentAttackIndex)];
    // Goes round: with three attacks the index runs 0, 1, 2 and then 0 again.
    currentAttackIndex = (currentAttackIndex + 1) % static_cast<int>(current.size());
    return next ? Attack{&*next, &SadMachineBossAttack::Activate} : Attack{};
}

void SadMachineBoss::SetPanoramaFlash(bool isActive) {
    if (backPanoramaAnimator) backPanoramaAnimator->SetBool("active", isActive);
}

REGISTER_COMPONENT(SadMachineBoss, FIELDS(phases, backPanoramaAnimator, disableOnFightStart, enableOnFightStart, bgAnimator), OPERATIONS(SetPanoramaFlash))
