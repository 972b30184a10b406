#pragma once

#include <string>

#include "engine/core/Component.h"

/// Counts the enemies that die.
class KillCounter : public Component {
    COMPONENT(KillCounter, Component)
public:
    int killCount = 0;
    /// The save keeps the count under this name; without one it lasts as long as the scene.
    std::string persistString;
    /// The player's death sets it back to 0.
    bool resetOnDeath = false;

    void AddKill() { SetKillCount(killCount + 1); }
    int GetKillCount() const { return killCount; }
    void OnPlayerDeath();
    void FirstFrame() override;

private:
    void SetKillCount(int count);
    bool IsPersistent() const;
};
