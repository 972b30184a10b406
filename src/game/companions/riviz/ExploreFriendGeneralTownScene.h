#pragma once

#include "game/characters/scenes/NpcScene.h"

/// Riviz in town, to be asked about everything.
class ExploreFriendGeneralTownScene : public NpcScene {
    COMPONENT(ExploreFriendGeneralTownScene, NpcScene)
public:
    Ref<NpcOptionPool> generalOptionPool;

    NextPoint GetNextPoint(const std::string& point) override;
    void AuthoringDefaults() override;
};
