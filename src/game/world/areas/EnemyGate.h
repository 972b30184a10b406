#pragma once

#include "game/core/entities/StaticEntity.h"

class Enemy;

/// A gate that stays shut until the enemies listed here are defeated.
class EnemyGate : public StaticEntity {
    COMPONENT(EnemyGate, StaticEntity)
public:
    /// Otherwise the gate waits for somebody to call Open.
    bool triggeredByEnemiesDefeated = true;
    std::vector<Ref<Enemy>> enemies;
    /// Trigger of the gate's animator that opens it.
    std::string openTrigger = "open";
    bool opened = false;

    /// The gate waits until the player can see it open.
    bool onlyOpenOnscreen = false;
    /// With `onlyOpenOnscreen`: it waits instead until the player is nearer than this. 0 and less: until the gate is on the screen.
    float openDistance = -1;
    /// With `onlyOpenOnscreen`: the trigger that is set as soon as the enemies are defeated, to show that something has happened.
    std::string immediateTrigger;
    bool waitToOpen = false;

    void Open();
    void CheckEnemies();
    void TriggerAnim(const std::string& aTrigger);
    bool IsPlayerInRange() const;

    void FirstFrame() override;
    void Frame() override;
};
