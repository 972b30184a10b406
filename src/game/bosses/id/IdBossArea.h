#pragma once

#include "game/core/entities/Entity.h"

/// Where one fights Id. He stands below it until that fight has begun, and is never here again.
class IdBossArea : public Entity {
    COMPONENT(IdBossArea, Entity)
public:
    /// The child that is only here afterwards.
    Ref<Object> postFightObject;

    bool HasFightRun();
    void SetFightRun();
    std::string GetRunKey() const { return "IdFight." + GetAbsoluteName() + ".FightRun"; }
    /// All but what is left of it.
    void DespawnChildren();

    void FirstFrame() override;
};
