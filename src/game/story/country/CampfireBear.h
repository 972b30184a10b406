#pragma once

#include "game/characters/npc/NPC.h"
#include "game/characters/scenes/NpcIdleChatScene.h"

/// The bear at the campfire, who talks to whoever comes by. He has time.
class CampfireBear : public NPC {
    COMPONENT(CampfireBear, NPC)
public:
    std::string GetCharacterName() override { return "CampfireBear"; }
};

/// What the campfire bear tells. In the post-game that is something else, and he repeats the last of it.
class CampfireBearChatScene : public NpcIdleChatScene {
    COMPONENT(CampfireBearChatScene, NpcIdleChatScene)
public:
    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
};
