#pragma once

#include "game/companions/riviz/SandwichScene.h"

class ExploreFriend;

/// After the fight with the surreal world's blob, Riviz falls down beside its key, tells what happened to her, and may join again.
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
    /// She comes along even if he doesn't hear her out.
    Routine JoinOnceSaid();
    void BecomePartner();
    void OnJumpDownLand();

    void FirstFrame() override;
    void StartScene() override;
    std::string GetStartingDialogKey() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void OnGiveItem(Ref<Item> item) override;

private:
    void FallDown();
    Routine FallSoon();
    Routine SayKeyLine();
};
