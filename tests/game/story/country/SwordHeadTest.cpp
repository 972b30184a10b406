#include "game/story/country/SwordHeadNPC.h"

#include "../../characters/People.h"
#include "game/enemies/creatures/RollerGolem.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/StoryValues.h"
#include "game/story/country/SwordHeadPostRollerGolemScene.h"
#include "game/story/country/SwordHeadRollerGolemScene.h"

namespace {

SwordHeadNPC& SwordHead() { return Find<SwordHeadNPC>("SwordHead"); }

/// The player comes up to the stage and sees the show to its end.
void Enter(Game& game) {
    Scenes::Load("RelicCliffs");
    game.RunSeconds(0.5f);
    MovePlayer(SwordHead().Position() + Vector3(-6, -5));
    game.RunSeconds(0.5f);
}

std::string Hear(Game& game) {
    std::string heard;
    for (int i = 0; i < 30 && (DialogManager::IsDialogQueued() || i < 2); ++i) {
        heard += Heard(game);
        game.RunSeconds(0.5f);
    }
    return heard;
}
}

TEST_CASE("The sword head shows his golem twice, then it starts at once, and he gives a star to whoever beats it") {
    Game game(GameScene());
    Enter(game);
    CHECK_FALSE(GameController::PlayerControlEnabled());
    CHECK(Hear(game).find("The Roller!") != std::string::npos);
    game.RunSeconds(0.5f);
    CHECK(GameController::PlayerControlEnabled());
    CHECK(Find<RollerGolem>("RollerGolem").aggro);
    CHECK_FALSE(SwordHead().canInteract);
    CHECK(SwordHead().GetCharacterInt("RollerGolemAttempt") == 1);

    SwordHead().SetCharacterInt("RollerGolemAttempt", 2);
    Enter(game);
    CHECK(GameController::PlayerControlEnabled());
    CHECK_FALSE(GameController::CameraTargetNotPlayer());
    CHECK(SwordHead().noticeDialogGroup == "rollerGolemNoticeDialogs");
    CHECK(Find<RollerGolem>("RollerGolem").hittable);

    SaveManager::SetInt("SwordGolemsKilled", 3);
    Story::rivizTalkedAboutDark = true;
    Find<RollerGolem>("RollerGolem").Kill();
    game.RunSeconds(3.5f);
    CHECK_FALSE(GameController::PlayerControlEnabled());
    const std::string thanks = Hear(game);
    CHECK(thanks.find("the three outside") != std::string::npos);
    CHECK(thanks.find("A light?") != std::string::npos);
    game.RunSeconds(6);
    Hear(game);
    CHECK(Story::defeatedRollerBoss);
    CHECK(InventoryManager::GetLanternLevel() == 3);
    game.RunSeconds(2);
    CHECK(GameController::PlayerControlEnabled());
    CHECK(SwordHead().canInteract);

    // From now on he answers questions, two of them once.
    Scenes::Load("RelicCliffs");
    game.RunSeconds(0.5f);
    CHECK_FALSE(Object::Find("RollerGolem"));
    for (const size_t left : {3u, 2u, 1u}) {
        SwordHead().StartDialog();
        Read(game);
        CHECK(Answers().size() == left);
        Answer(Answers()[0]);
        Hear(game);
    }
}

TEST_CASE("The sword head comes to town when his golem is gone, and moves on when he has been heard") {
    Game game(TalkScene("- {use: people/sword-head-in-town.template, at: [1.5, 0]}"));
    game.RunFrames(2);
    CHECK_FALSE(Object::Find("SwordHead"));
    Story::defeatedRollerBoss = true;
    Scenes::Load("Test");
    game.RunSeconds(0.3f);
    SwordHead().OnInteract();
    CHECK(Hear(game).find("forty") != std::string::npos);
    CHECK(Story::swordHeadTown == SwordHeadTown::First);
}
