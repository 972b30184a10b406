#pragma once

#include "game/characters/scenes/NpcIdleChatScene.h"

/// What Gramps says on his holiday at the beach, where nobody is supposed to see him.
class LighthouseKeeperBeachScene : public NpcIdleChatScene {
    COMPONENT(LighthouseKeeperBeachScene, NpcIdleChatScene)
public:
    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
};
