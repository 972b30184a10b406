/*
 * Starts a group of mechanisms together and tells the boss when none of them is active any more.
 * The mechanisms report back through SignalMechanismDeactivate, and isRunning decides whether such
 * a report may still end the attack.
 */
#include "game/bosses/machine/SadMachineBossAttack.h"

#include <algorithm>

#include "engine/data/Register.h"
#include "game/bosses/machine/ISadMachineBossMechanism.h"
#include "game/bosses/machine/SadMachineBoss.h"

const std::vector<Ref<ISadMachineBossMechanism>>& SadMachineBossAttack::GetMechanisms() {
    if (mechanisms.empty()) mechanisms = object->GetAllBelow<ISadMachineBossMechanism>();
    return mechanisms;
}

bool SadMachineBossAttack::IsAlive() {
    const auto& all = GetMechanisms();
    return std::any_of(all.begin(), all.end(), [](const auto& each) { return each && each->health > 0; });
}

void SadMachineBossAttack::Activate() {
    // With all parts broken nobody would report back, so the attack has to end itself here.
    if (!IsAlive()) {
        Deactivate();
        return End();
    }
    isRunning = true;
    for (const Ref<ISadMachineBossMechanism>& each : GetMechanisms()) {
        if (each && each->health > 0) each->Activate(this);
    }
}

void SadMachineBossAttack::Deactivate() {
    for (const Ref<ISadMachineBossMechanism>& each : GetMechanisms()) {
        if (each) each->Deactivate();
    }
}

void SadMachineBossAttack::SignalMechanismDeactivate(Ref<ISadMachineBossMechanism>) {
    const auto& all = GetMechanisms();
    // The caller must have cleared its own active flag by now, or it would count as still present.
    const bool isLast = std::none_of(all.begin(), all.end(), [](const auto& each) { return each && each->IsActive(); });
    if (isRunning && isLast) End();
}

void SadMachineBossAttack::End() {
    isRunning = false;
    if (boss) boss->SignalAttackEnd();
}

REGISTER_COMPONENT(SadMachineBossAttack)
