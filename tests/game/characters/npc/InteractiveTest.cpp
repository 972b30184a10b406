/*
 * Tests what a press means when several things could claim it: a person, a thing, the sword or a
 * talk that is already open. The scenes are built from text, and Write supplies what can be said
 * in them. Some tests call SystemTriggerInteraction, whose result tells whether the press was
 * taken for an interaction, while one goes through keyboard, gamepad and screen. Much depends on
 * time, as fights, slashes and talks keep their hold on a press for a moment after they end, so
 * the waits between the steps matter.
 */
#include "../People.h"
#include "Hands.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Template.h"
#include "engine/input/Input.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/player/PlayerSlash.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"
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
    ScenePlayer::playerControl->FaceDirection(PlayerControl::Direction::Up);
    // Both are straight ahead, the librarian at 1.2 and the lectern behind her at 1.6, so the
    // press is hers.
    CHECK(Surroundings::SystemTriggerInteraction());
    CHECK(Heard(game) == "Librarian: Hush!");
    CHECK_FALSE(Find<DescriptionText>("Lectern").isInteracting);
    // One press too many is hers as well.
    CHECK(Surroundings::SystemTriggerInteraction());
    // The press is taken but has no effect: the talk doesn't begin again.
    CHECK_FALSE(DialogManager::IsDialogQueued());

    MovePlayer({9, 9});
    CHECK_FALSE(Surroundings::SystemTriggerInteraction());
}

TEST_CASE("Whoever reads on keeps his sword down and his place, unless he has to defend himself") {
    for (const auto device : {&Hands::OnKeyboard, &Hands::OnGamepad, &Hands::OnScreen}) {
        Game game(R"(
- {use: stage/application.template}
- {use: stage/play.template}
- {use: people/villager.template, object: Miller, at: [3, 0]})");
        Write("npc.Miller.dialogPoint.1.1 = One.\nnpc.Miller.dialogPoint.1.2 = Two.\nnpc.Miller.dialogPoint.1.3 = Three.\nnpc.Miller.dialogPoint.1.4 = Four.");
        game.RunSeconds(0.5f);
        const std::unique_ptr<Hands> hands = device(game);
        int slashes = 0;
        // Counts the blows themselves, so a press that is swallowed anywhere on its way leaves the
        // count at 0.
        SceneEvents::playerSlashEvent.Add(&*ScenePlayer::player, [&](Ref<PlayerSlash>) { ++slashes; });
        const auto press = [&](int times) {
            for (int i = 0; i < times; ++i) {
                hands->Act({30, 30});
                game.RunSeconds(0.3f);
            }
            // Hands out the count and sets it back to 0, so that each call reports only its own
            // blows.
            return std::exchange(slashes, 0);
        };
        const Vector3 place = ScenePlayer::player->Position();
        Find("Miller").StartDialog();
        game.RunSeconds(0.5f);
        // Three presses for four lines, so the talk is still open when the slime appears.
        CHECK(press(3) == 0);
        CHECK(ScenePlayer::player->Position() == place);
        REQUIRE(DialogManager::IsDialogRunning());

        const Ref<Object> slime = Instantiate(Template::Load("enemies/slime.template"), Vector3(-4, 0));
        game.RunSeconds(0.2f);
        // The talk is still running, yet with an enemy 4 units away the press has to be a blow.
        CHECK(press(1) == 1);
        // Right after the last word, too, if something hunts him from further away.
        slime->SetPosition(Vector3(-5, 0));
        // Brings the miller near enough to be spoken to, so that the press has a choice and must
        // still be a blow.
        Find("Miller").SetPosition(Vector3(0, -1.2f));
        game.RunFrames(1);
        CHECK(press(1) == 1);
        slime->Destroy();
    }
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
    ScenePlayer::playerControl->FaceDirection(PlayerControl::Direction::Up);
    NPC& miller = Find("Miller");
    game.RunSeconds(2);
    REQUIRE(Surroundings::IsPlayerFighting());
    // The miller's range of 5 easily covers the 1.2 between them, so it is the fight that keeps
    // him quiet.
    CHECK_FALSE(miller.noticeBubble);

    Object::FindAny<Enemy>()->Kill();
    game.RunSeconds(0.2f);
    // So soon after the kill a press may still be meant for the enemy and opens nothing. A second
    // later the miller calls out and can be spoken to.
    CHECK_FALSE(Surroundings::SystemTriggerInteraction());
    game.RunSeconds(1);
    CHECK(miller.noticeBubble);
    CHECK(Surroundings::SystemTriggerInteraction());
}

TEST_CASE("Whoever comes along doesn't chat while the player fights, however far the enemy is") {
    Game game(GameScene(R"(
- {use: stage/sounds.template}
- {use: stage/dialog.template}
- {use: enemies/slime.template, at: [4.5, 0]}
- {object: Friend, at: [0, 1.2], Companion: {isPartner: true, useNoticeEffect: false}}
)",
                        "systemEnemyLayers: [Enemy]"));
    Write("npc.Friend.dialogPoint.1.1 = Nice weather.");
    ScenePlayer::playerControl->FaceDirection(PlayerControl::Direction::Up);
    for (int i = 0; i < 100 && !Surroundings::IsPlayerFighting(); ++i) game.RunFrames(1);
    REQUIRE(Surroundings::IsPlayerFighting());
    // Rules out that the enemy's nearness is the reason, so that the refusal below rests on the
    // fight alone.
    REQUIRE_FALSE(Surroundings::AreEnemiesInAttackRange());
    CHECK_FALSE(Surroundings::SystemTriggerInteraction());

    Object::FindAny<Enemy>()->Kill();
    game.RunSeconds(1);
    CHECK(Surroundings::SystemTriggerInteraction());
}

TEST_CASE("A press doesn't open a second talk while the first one waits for the end of a slash") {
    Game game(TalkScene("- {object: Miller, at: [0, -1], NPC: {}}"));
    Write("npc.Miller.dialogPoint.ouch.1 = Ouch.\nnpc.Miller.dialogPoint.1.1 = Nice weather.");
    // The blow is struck far from the miller, so that it can't concern him; the hero is put beside
    // him while it still lasts.
    MovePlayer({0, 30});
    game.RunSeconds(1);
    ScenePlayer::playerControl->attack();
    REQUIRE(ScenePlayer::playerControl->isAttacking);
    MovePlayer({0, 0});
    Find("Miller").SayDialog("ouch");
    game.RunFrames(1);
    // The first talk is queued but waits for the slash. This press falls into the gap, and the
    // miller's ordinary line mustn't follow.
    Address();
    CHECK(Read(game) == std::vector<std::string>{"Miller: Ouch."});
}

TEST_CASE("Who is spoken to from too near gets room, and is faced all the same") {
    Game game(GameSceneWithDevices(R"(
- {use: stage/sounds.template}
- {use: stage/dialog.template}
- {use: people/villager.template, object: Miller, at: [0, 0.65]}
)"));
    Write("npc.Miller.dialogPoint.1.1 = You're standing on my foot.");
    game.RunFrames(3);
    PlayerControl& hero = *ScenePlayer::playerControl;
    hero.FaceDirection(PlayerControl::Direction::Up);
    Surroundings::SystemTriggerInteraction();
    game.RunSeconds(1);
    CHECK(Distance(hero.Position(), Object::Find("Miller")->Position()) > 1);
    // He has moved down, away from the miller, and must still look up at him rather than in the
    // direction of his step.
    CHECK(hero.direction.y > 0.9f);
}

TEST_CASE("What is said hides nobody, and an answer is chosen without a step") {
    Game game(GameSceneWithDevices(R"(
- {use: stage/sounds.template}
- {use: stage/dialog.template}
- {use: people/villager.template, object: Miller, at: [0, -1.5]}
)"));
    Write(
        "npc.Miller.dialogPoint.1.1 = I can see you quite well from here.\nnpc.Miller.dialogPoint.1.optionText = And?\n"
        "npc.Miller.dialogPoint.1.option1 = So can I.\nnpc.Miller.dialogPoint.1.option2 = Bye.");
    game.RunFrames(3);
    VirtualInput::SetInputToController();
    ScenePlayer::playerControl->FaceDirection(PlayerControl::Direction::Down);
    Surroundings::SystemTriggerInteraction();
    game.RunSeconds(2);
    REQUIRE(DialogManager::GetCurrentTextBubble());
    // The miller is at -1.5 and the hero above him, so a bubble below -2 covers neither.
    CHECK(DialogManager::GetCurrentTextBubble()->Position().y < -2);

    // Goes on line by line until the question is open.
    while (!DialogManager::IsAsking()) {
        VirtualInput::TriggerButton("Action");
        game.RunFrames(3);
    }
    game.RunSeconds(2);
    const Vector3 place = ScenePlayer::player->Position();
    // The key that otherwise walks down has to move the choice now: the hero stays within 0.1 of
    // his place, and an answer is selected.
    Input::InjectKey("keyboard/s", true);
    game.RunSeconds(0.5f);
    Input::InjectKey("keyboard/s", false);
    CHECK(Distance(ScenePlayer::player->Position(), place) < 0.1f);
    CHECK(std::dynamic_pointer_cast<OptionBubbleItem>(DialogManager::currentItem)->controllerSelection >= 0);
}
