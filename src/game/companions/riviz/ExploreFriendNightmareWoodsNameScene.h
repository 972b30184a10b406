#pragma once

#include "game/characters/scenes/NpcScene.h"

/// At the nightmare woods, Riviz asks for the player's name if she never learnt it.
class ExploreFriendNightmareWoodsNameScene : public NpcScene {
    COMPONENT(ExploreFriendNightmareWoodsNameScene, NpcScene)
public:
    void StartScene() override;
    bool CanPlayScene() override;
    void EndScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void AuthoringDefaults() override;
};
