/*
 * Checks when crows speak and when they hold back. BigSwordCrow is addressed with OnInteract and
 * picks its hints by what the story has stored. DialogCrow starts by itself after a short while
 * near the player, but not while he is attacked, far away, or busy with somebody else's words. The
 * waits are game time and are split so that both the silence before and the words after can be
 * checked.
 */
#include "Game.h"
#include "GameScene.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/story/country/BigSwordCrow.h"
#include "game/story/country/DialogCrow.h"

TEST_CASE("The crow by the sword names the places that one hasn't found") {
    Game game(GameScene("- {use: people/big-sword-crow.template, at: [20, 0]}"));
    game.RunFrames(2);
    const Ref<BigSwordCrow> crow = Object::FindAny<BigSwordCrow>();
    const auto said = [&crow](const char* point) { return crow->HasSaidDialogLine(point); };
    SUBCASE("none yet") {
        // A single interaction has to bring every open hint and then endOfHints. noMoreHints
        // belongs to the case where none is open.
        crow->OnInteract();
        for (const char* each : {"findBigSword", "findTown", "findRelicCliffs", "findWestCliffs", "findLibrary", "endOfHints"}) CHECK_MESSAGE(said(each), each);
        CHECK_FALSE(said("noMoreHints"));
    }
    SUBCASE("all") {
        // These four values together settle the hints, so the crow goes straight to noMoreHints.
        Story::beenToTown = true;
        Story::defeatedRollerBoss = true;
        Story::defeatedLibrarian = true;
        Story::flamingo = FlamingoMeal::HasEaten;
        crow->OnInteract();
        CHECK(said("noMoreHints"));
        CHECK_FALSE(said("findTown"));
        CHECK_FALSE(said("endOfHints"));
    }
}

TEST_CASE("A crow says its one thing and is gone when its place is shown again") {
    Game game(
        GameScene("- {use: stage/dialog.template}\n- {object: Place, children: [{use: people/dialog-crow.template, at: [3, 0], DialogCrow: {dialogKey: "
                  "darkCave, postTalkSetCharacterIntKey: Warned, postTalkSetCharacterIntValue: 2}}]}"));
    // The crow is silent at 0.5 seconds, has shown no bubble at 0.9, and speaks by 1.5.
    game.RunSeconds(0.5f);
    const Ref<DialogCrow> crow = Object::FindAny<DialogCrow>();
    CHECK_FALSE(DialogManager::IsDialogQueued());
    game.RunSeconds(0.4f);
    // Nor does it greet him first: that couldn't be read.
    CHECK_FALSE(crow->noticeBubble);
    game.RunSeconds(0.6f);
    CHECK(DialogManager::IsDialogQueued());
    // The value is stored while the dialog is still queued, so it doesn't wait for the player to
    // read to the end.
    CHECK(crow->GetCharacterInt("Warned") == 2);
    DialogManager::CancelAllDialog();
    // Hiding the parent must remove the crow for good: the Ref asks whether it still exists, not
    // whether it is active.
    Object::Find("Place")->SetActive(false);
    game.RunFrames(2);
    CHECK_FALSE(crow);
}

TEST_CASE("A crow doesn't speak to somebody who has gone") {
    Game game(GameScene("- {use: stage/dialog.template}\n- {use: people/dialog-crow.template, at: [3, 0], DialogCrow: {dialogKey: darkWoods1}}"));
    game.RunSeconds(0.5f);
    // The crow stands at x 3, so a player at x 3000 is far out of its reach.
    const Vector3 far(3000, 0, 0), near;
    ScenePlayer::player->object->SetPosition(far);
    game.RunSeconds(2);
    CHECK_FALSE(DialogManager::IsDialogQueued());
    ScenePlayer::player->object->SetPosition(near);
    game.RunSeconds(1.5f);
    REQUIRE(DialogManager::IsDialogQueued());
    // It has said the first half.
    ScenePlayer::player->object->SetPosition(far);
    // Five rounds are enough to read the first half to its end and to give the second half time to
    // start, which it must not do.
    for (int i = 0; i < 5; ++i) {
        DialogManager::Next();
        game.RunSeconds(1);
    }
    CHECK_FALSE(DialogManager::IsDialogQueued());
}

TEST_CASE("A crow waits with its words until the player has fought off whoever attacks him") {
    Game game(GameScene(R"(
- {use: stage/dialog.template}
- {use: people/dialog-crow.template, at: [3, 0], DialogCrow: {dialogKey: darkCave}}
- {use: enemies/slime.template, at: [1, 0]}
)",
                        "systemEnemyLayers: [Enemy]"));
    // Three seconds are twice what the undisturbed crow needed above, so it is the slime that
    // keeps it quiet.
    game.RunSeconds(3);
    CHECK_FALSE(DialogManager::IsDialogQueued());
    Object::FindAny<Enemy>()->Kill();
    game.RunSeconds(2);
    CHECK(DialogManager::IsDialogQueued());
}

TEST_CASE("A crow goes on when one has looked where it points, and others have had their say") {
    Game game(GameScene("- {use: stage/dialog.template}\n- {use: people/dialog-crow.template, at: [3, 0], DialogCrow: {dialogKey: darkWoods1}}"));
    game.RunSeconds(1.5f);
    const Ref<DialogCrow> crow = Object::FindAny<DialogCrow>();
    // The first half is out, and the crow now waits before it says darkWoods2.
    REQUIRE(crow->waitingForLook);
    for (int i = 0; i < 5 && DialogManager::IsDialogQueued(); ++i) {
        DialogManager::Next();
        game.RunSeconds(0.5f);
    }
    // A bubble from elsewhere now fills the queue. Five seconds pass without darkWoods2, and it
    // comes only once the queue is empty.
    DialogManager::AddTextBubble("sign.chasm", ScenePlayer::player->object);
    game.RunSeconds(5);
    CHECK_FALSE(crow->HasSaidDialogLine("darkWoods2"));
    DialogManager::CancelAllDialog();
    game.RunSeconds(1.5f);
    CHECK(crow->HasSaidDialogLine("darkWoods2"));
}
