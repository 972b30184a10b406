#pragma once

#include <string>

#include "engine/core/Component.h"

/// Counts the enemies that die in this scene.
class KillCounter : public Component {
    COMPONENT(KillCounter, Component)
public:
    int killCount = 0;
    /// The name under which the save keeps the count; without one it lasts as long as the scene.
    std::string persistString;
    /// The player's death sets the count back to 0.
    bool resetOnDeath = false;

    void AddKill() { SetKillCount(killCount + 1); }
    int GetKillCount() const { return killCount; }
    void OnPlayerDeath();
    void FirstFrame() override;

private:
    void SetKillCount(int count);
    bool IsPersistent() const;
};
