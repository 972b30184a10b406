#pragma once

#include "game/companions/riviz/SandwichScene.h"

class Warp;

/// Riviz shows the big sword, and learns the player's name.
class ExploreFriendBigSwordTalk : public SandwichScene {
    COMPONENT(ExploreFriendBigSwordTalk, SandwichScene)
public:
    /// Her number that tells how far this has come: 1 until the end, then 2.
    std::string swordEnableVariable = "BigSwordTalk1";
    /// The way on.
    Ref<Warp> enableWarpOnEnd;

    void SetEndSceneVariables();

    void StartScene() override;
    void EndScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void OnGiveItem(Ref<Item> item) override;
    void OnNameSelected() override { SetEndSceneVariables(); }
    void AuthoringDefaults() override;
};
