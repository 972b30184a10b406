/*
 * Follows a hint through its life: it is spawned when the player enters an area, fades in, changes
 * its words with the input device, and fades out to be reused or destroyed. LessonScene builds the
 * area and Walk moves the player in or out of it. The tests read the alpha of the text to tell how
 * far a hint has come, and the Ref to tell whether its object still exists.
 */
#include "game/interface/hud/TextTutorial.h"

#include "../../world/Play.h"
#include "Game.h"
#include "GameScene.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/input/Input.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/hud/TextTutorialSpawner.h"
#include "game/save/SaveManager.h"

namespace {
// The argument is pasted in behind the prefab, inside the braces, so it must be empty or begin
// with a comma, as ", permenantEndTutorialOnLeave: true" does. The area has its centre at 5 and a
// radius of 2, so Walk to 5 ends inside it and Walk to 0 outside.
std::string LessonScene(const std::string& spawner) {
    return GameSceneWithDevices(
        "- {use: stage/dialog.template}\n"
        "- {object: Lesson, layer: Area, at: [5, 0], CircleCollider: {radius: 2, isTrigger: true}, "
        "TextTutorialSpawner: {tutorialPrefab: interface/inventory-hint.template" +
        spawner + "}}");
}
void Walk(Game& game, float x) {
    Object::FindAny<Player>()->SetPosition(Vector2(x, 0));
    game.RunFrames(3);
}
}

TEST_CASE("A hint comes while the player is in its area, and the same one comes back in time") {
    Game game(LessonScene(""));
    VirtualInput::SetInputToController();
    game.RunFrames(1);
    Walk(game, 5);
    const Ref<TextTutorial> hint = Object::FindAny<TextTutorial>();
    REQUIRE(hint);
    CHECK(hint->text->text == "E opens your bag");
    CHECK(hint->text->color.a == 0);
    game.RunSeconds(3);
    CHECK(hint->text->color.a > 0.8f);
    Input::InjectKey("gamepad/south", true);
    game.RunFrames(3);
    CHECK(hint->text->text != "E opens your bag");
    Input::InjectKey("gamepad/south", false);
    // The mouse plays as fingers do, but keys lie beside it.
    VirtualInput::SetInputToTouch(false);
    for (const bool isMouse : {false, true}) {
        if (isMouse) Input::InjectMouse({600, 300}, true);
        else Input::InjectTouch(1, Touch::Phase::Began, {600, 300});
        game.RunFrames(3);
        // The comparison works both ways: a finger must bring the line about tapping, and the
        // mouse must not.
        CHECK((hint->text->text == "Tap your hearts to open your bag") == !isMouse);
        // Both are let go in each round, whichever was pressed, so that nothing is held into the
        // next.
        Input::InjectTouch(1, Touch::Phase::Ended, {600, 300});
        Input::InjectMouse({600, 300}, false);
        game.RunFrames(3);
    }
    Walk(game, 0);
    game.RunSeconds(7);
    CHECK(hint->text->color.a < 0.1f);
    Walk(game, 5);
    game.RunSeconds(3);
    // Coming back has to bring up the old hint again, not lay a second one over it.
    CHECK(Object::FindAll<TextTutorial>().size() == 1);
    CHECK(hint);
    // Whoever switches the lesson off takes its hint along.
    Object::Find("Lesson")->SetActive(false);
    game.RunSeconds(9);
    CHECK_FALSE(hint);
}

TEST_CASE("A hint that is hidden for a moment still comes, and still goes") {
    Game game(LessonScene(""));
    game.RunFrames(1);
    Walk(game, 5);
    const Ref<TextTutorial> hint = Object::FindAny<TextTutorial>();
    // The hint spends a whole second switched off, where a fade that can't be picked up again
    // would be lost.
    const auto hideForAMoment = [&] {
        game.RunSeconds(1);
        hint->object->SetActive(false);
        game.RunSeconds(1);
        hint->object->SetActive(true);
    };
    hideForAMoment();
    game.RunSeconds(8);
    CHECK(hint->text->color.a > 0.5f);
    hint->FadeOut();
    hideForAMoment();
    game.RunSeconds(9);
    CHECK_FALSE(hint);
}

TEST_CASE("Whoever doesn't care to open his bag sees the marsh again after a while") {
    Game game(LessonScene(""));
    game.RunFrames(1);
    Walk(game, 5);
    const Ref<TextTutorial> hint = Object::FindAny<TextTutorial>();
    game.RunSeconds(15);
    CHECK(hint->text->color.a > 0.9f);
    game.RunSeconds(10);
    // After 25 seconds it can't be seen any more, but its object is still there, unlike after
    // FadeOut.
    REQUIRE(hint);
    CHECK(hint->text->color.a < 0.1f);
}

TEST_CASE("Nobody who has fallen, or is held, is told how to open his bag") {
    Game game(GameSceneWithDevices("- {use: stage/dialog.template}\n- {use: interface/inventory-hint.template}"));
    game.RunSeconds(10);
    const Ref<TextTutorial> hint = Object::FindAny<TextTutorial>();
    REQUIRE(hint->text->color.a > 0.8f);
    SUBCASE("fallen") { Object::FindAny<Player>()->TakeDamage(1000); }
    SUBCASE("held") { ScenePlayer::EnablePlayerControl(false, &*hint); }
    game.RunSeconds(1);
    CHECK(hint->text->color.a < 0.1f);
}

TEST_CASE("A hint doesn't stay in the dark when the player quits") {
    Play play("ForestArea");
    REQUIRE(play.Comes(20, [] {
        const Ref<TextTutorial> hint = Object::FindAny<TextTutorial>();
        return hint && hint->text && hint->text->color.a > 0.5f;
    }));
    GameController::QuitToTitle();
    play.RunFrames(1);
    // One frame is too short for a fade, so the hint must go out at once.
    CHECK(Object::FindAny<TextTutorial>()->text->color.a == 0);
}

TEST_CASE("What is learnt for good is never told again") {
    Game game(LessonScene(", permenantEndTutorialOnLeave: true"));
    game.RunFrames(1);
    Walk(game, 5);
    CHECK(Object::FindAny<TextTutorial>());
    Walk(game, 0);
    CHECK_FALSE(Object::Find("Lesson"));
    CHECK_FALSE(SaveManager::HasNotShownTutorial("InventoryHint"));
    // The scene starts afresh here, so it is the save that must keep the hint from coming again.
    Scenes::Load("Test");
    game.RunFrames(2);
    Walk(game, 5);
    CHECK_FALSE(Object::FindAny<TextTutorial>());
}
