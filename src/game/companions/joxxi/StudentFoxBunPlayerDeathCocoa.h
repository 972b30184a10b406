#pragma once

#include "game/characters/scenes/NpcIdleChatScene.h"

/// In the broken world, Joxxi has made cocoa for the player after he has lost the fight with Rodazu.
class StudentFoxBunPlayerDeathCocoa : public NpcIdleChatScene {
    COMPONENT(StudentFoxBunPlayerDeathCocoa, NpcIdleChatScene)
public:
    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;

    void Enabled() override;
};
