#pragma once

#include "game/core/entities/StaticEntity.h"

class Enemy;

/// Stays shut until the enemies that it guards are defeated.
class EnemyGate : public StaticEntity {
    COMPONENT(EnemyGate, StaticEntity)
public:
    /// Otherwise others open it.
    bool triggeredByEnemiesDefeated = true;
    std::vector<Ref<Enemy>> enemies;
    /// Of its animator.
    std::string openTrigger = "open";
    bool opened = false;

    /// The player has to see it open.
    bool onlyOpenOnscreen = false;
    /// Or to be as near as this.
    float openDistance = -1;
    /// Tells him meanwhile that something has happened.
    std::string immediateTrigger;
    bool waitToOpen = false;

    void Open();
    void CheckEnemies();
    void TriggerAnim(const std::string& aTrigger);
    bool IsPlayerInRange() const;

    void FirstFrame() override;
    void Frame() override;
};
