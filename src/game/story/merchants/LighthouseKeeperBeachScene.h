#pragma once

#include "game/characters/scenes/NpcIdleChatScene.h"

/// What Gramps says on the beach. He can't be seen: he is on holiday.
class LighthouseKeeperBeachScene : public NpcIdleChatScene {
    COMPONENT(LighthouseKeeperBeachScene, NpcIdleChatScene)
public:
    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
};
