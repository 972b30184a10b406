#pragma once

#include <vector>

#include "engine/core/Component.h"

class ISadMachineBossMechanism;
class SadMachineBoss;

/// One attack of the sad machine: parts of it that come together. It is over when the last of them has left.
class SadMachineBossAttack : public Component {
    COMPONENT(SadMachineBossAttack, Component)
public:
    /// All below this object, looked up when they are first needed.
    std::vector<Ref<ISadMachineBossMechanism>> mechanisms;
    Ref<SadMachineBoss> boss;

    void Activate();
    void Deactivate();
    /// Whether any of the parts still works.
    bool IsAlive();
    /// For a part that leaves.
    void SignalMechanismDeactivate(Ref<ISadMachineBossMechanism> aMechanism);
    const std::vector<Ref<ISadMachineBossMechanism>>& GetMechanisms();
    void SetBoss(Ref<SadMachineBoss> aBoss) { boss = aBoss; }

private:
    /// Its end is told once: a part that came late may leave while the next attack runs.
    bool isRunning = false;
    void End();
};
