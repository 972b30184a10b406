#pragma once

#include "game/characters/npc/NPC.h"
#include "game/characters/scenes/NpcIdleChatScene.h"

/// A bear with a fire, and with time.
class CampfireBear : public NPC {
    COMPONENT(CampfireBear, NPC)
public:
    std::string GetCharacterName() override { return "CampfireBear"; }
};

/// What he tells. After the game he has something else to tell, and comes to an end with it.
class CampfireBearChatScene : public NpcIdleChatScene {
    COMPONENT(CampfireBearChatScene, NpcIdleChatScene)
public:
    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
};
