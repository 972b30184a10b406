#pragma once

#include "game/core/entities/Entity.h"

/// A place where the player can fight Id. Id is one of its children, and once that fight has begun he isn't here on later visits.
class IdBossArea : public Entity {
    COMPONENT(IdBossArea, Entity)
public:
    /// The child that is only here on visits after the fight.
    Ref<Object> postFightObject;

    bool HasFightRun();
    void SetFightRun();
    std::string GetRunKey() const { return "IdFight." + GetAbsoluteName() + ".FightRun"; }
    /// Removes all children but the one that stays after the fight.
    void DespawnChildren();

    void FirstFrame() override;
};
