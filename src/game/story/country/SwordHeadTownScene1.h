#pragma once

#include "game/characters/scenes/NpcScene.h"

/// The sword head's first scene in town, after his roller golem is beaten: he looks for an audience.
class SwordHeadTownScene1 : public NpcScene {
    COMPONENT(SwordHeadTownScene1, NpcScene)
public:
    void PerformCustomAction(const std::string& anAction) override;
};
