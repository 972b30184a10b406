#pragma once

#include "game/characters/scenes/NpcIdleChatScene.h"

/// Gramps can't be seen. He is on holiday.
class LighthouseKeeperBeachScene : public NpcIdleChatScene {
    COMPONENT(LighthouseKeeperBeachScene, NpcIdleChatScene)
public:
    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
};
