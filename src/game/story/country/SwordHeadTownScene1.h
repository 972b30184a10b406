#pragma once

#include "game/characters/scenes/NpcScene.h"

/// He has come to town, where there is an audience.
class SwordHeadTownScene1 : public NpcScene {
    COMPONENT(SwordHeadTownScene1, NpcScene)
public:
    void PerformCustomAction(const std::string& anAction) override;
};
