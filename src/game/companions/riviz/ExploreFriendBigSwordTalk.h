#pragma once

#include "engine/core/TimedState.h"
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
    /// Where the camera looks when she points at the town.
    Ref<Object> townView;

    void SetEndSceneVariables();

    void Frame() override;
    void StartScene() override;
    void EndScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void OnGiveItem(Ref<Item> item) override;
    void PerformCustomAction(const std::string& anAction) override;
    void OnNameSelected() override { SetEndSceneVariables(); }
    void AuthoringDefaults() override;

private:
    // The view shows what she talks about, up to the hilt or beyond the clouds, as long as she does.
    void LookUp();
    void LookAtTown();

    TimedState isLookingUp;
};
