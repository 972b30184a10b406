#pragma once

#include "game/companions/riviz/SandwichScene.h"

class ExploreFriend;

/// After the fight with the blob in the surreal world Riviz falls down beside the key that it guarded. She tells what has happened to her, and may come along
/// again.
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
