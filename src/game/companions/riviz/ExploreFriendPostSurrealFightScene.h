#pragma once

#include "game/companions/riviz/SandwichScene.h"

class ExploreFriend;

/// Riviz has fallen down beside what the beast guarded. She may come along again.
class ExploreFriendPostSurrealFightScene : public SandwichScene {
    COMPONENT(ExploreFriendPostSurrealFightScene, SandwichScene)
public:
    Ref<ExploreFriend> exploreFriend;
    /// An inactive copy of her that joins instead.
    Ref<Object> postSceneExploreFriend;
    /// She has landed before: it begins without the fall.
    bool midPointScene = false;

    /// The player has picked up the key.
    void CollectKey();
    void BecomePartner();
    void OnJumpDownLand();

    void FirstFrame() override;
    void StartScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void OnGiveItem(Ref<Item> item) override;

private:
    void FallDown();
    Routine FallSoon();
    Routine SayKeyLine();
};
