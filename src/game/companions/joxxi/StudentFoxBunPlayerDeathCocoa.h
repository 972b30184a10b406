#pragma once

#include "game/characters/scenes/NpcIdleChatScene.h"

/// Joxxi has made cocoa for him whom Rodazu has killed.
class StudentFoxBunPlayerDeathCocoa : public NpcIdleChatScene {
    COMPONENT(StudentFoxBunPlayerDeathCocoa, NpcIdleChatScene)
public:
    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;

    void Enabled() override;
};
