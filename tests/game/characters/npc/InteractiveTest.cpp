#include "../People.h"
#include "game/core/player/PlayerControl.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/world/things/DescriptionText.h"

TEST_CASE("A press reaches the nearest thing, and means nothing else") {
    Game game(GameSceneWithDevices(R"(
- {use: stage/sounds.template}
- {use: stage/dialog.template}
- {object: Lectern, at: [0, 1.6], DescriptionText: {descriptionTextKey: lectern}}
- {object: Librarian, at: [0, 1.2], NPC: {useNoticeEffect: false}}
)"));
    Write("lectern = A book.\nnpc.Librarian.dialogPoint.1.1 = Hush!");
    game.RunFrames(3);
    GameController::playerControl->FaceDirection(PlayerControl::Direction::Up);
    CHECK(GameController::SystemTriggerInteraction());
    CHECK(Heard(game) == "Librarian: Hush!");
    CHECK_FALSE(Find<DescriptionText>("Lectern").isInteracting);

    MovePlayer({9, 9});
    CHECK_FALSE(GameController::SystemTriggerInteraction());
}

TEST_CASE("The last blows of a fight don't open a talk, and nobody calls out during it") {
    Game game(GameScene(R"(
- {use: stage/sounds.template}
- {use: stage/dialog.template}
- {use: enemies/slime.template, at: [1, 0]}
- {object: Miller, at: [0, 1.2], NPC: {noticeRange: 5, useNoticeEffect: false}}
)",
                        "systemEnemyLayers: [Enemy]"));
    Write("npc.Miller.noticeDialog.1 = You there!\nnpc.Miller.dialogPoint.1.1 = Well fought.");
    game.RunFrames(3);
    GameController::playerControl->FaceDirection(PlayerControl::Direction::Up);
    NPC& miller = Find("Miller");
    game.RunSeconds(2);
    REQUIRE(GameController::IsPlayerFighting());
    CHECK_FALSE(miller.noticeBubble);

    Object::FindAny<Enemy>()->Kill();
    game.RunSeconds(0.2f);
    CHECK_FALSE(GameController::SystemTriggerInteraction());
    game.RunSeconds(1);
    CHECK(miller.noticeBubble);
    CHECK(GameController::SystemTriggerInteraction());
}

TEST_CASE("Who is spoken to from too near gets room, and is faced all the same") {
    Game game(GameSceneWithDevices(R"(
- {use: stage/sounds.template}
- {use: stage/dialog.template}
- {use: people/villager.template, object: Miller, at: [0, 0.65]}
)"));
    Write("npc.Miller.dialogPoint.1.1 = You're standing on my foot.");
    game.RunFrames(3);
    PlayerControl& hero = *GameController::playerControl;
    hero.FaceDirection(PlayerControl::Direction::Up);
    GameController::SystemTriggerInteraction();
    game.RunSeconds(1);
    CHECK(Distance(hero.Position(), Object::Find("Miller")->Position()) > 1);
    CHECK(hero.direction.y > 0.9f);
}
