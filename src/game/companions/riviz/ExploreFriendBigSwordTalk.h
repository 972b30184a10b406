#pragma once

#include "game/companions/riviz/SandwichScene.h"

class Warp;

/// Riviz shows the player the big sword, and learns his name.
class ExploreFriendBigSwordTalk : public SandwichScene {
    COMPONENT(ExploreFriendBigSwordTalk, SandwichScene)
public:
    /// Her number that tells how far this has come: 1 until the end, then 2.
    std::string swordEnableVariable = "BigSwordTalk1";
    /// The way on, which is open from this talk on.
    Ref<Warp> enableWarpOnEnd;

    void SetEndSceneVariables();

    void StartScene() override;
    void EndScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void OnGiveItem(Ref<Item> item) override;
    void OnNameSelected() override { SetEndSceneVariables(); }
    void AuthoringDefaults() override;
};
