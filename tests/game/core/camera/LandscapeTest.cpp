/*
 * Turns the screen back and forth and checks that objects are shown, moved and widened for the
 * wide form and put back for the upright one. Hold saves the orientation, lets GameController
 * apply it and runs a frame, in that order, before anything is measured. A reload of the scene
 * then checks that a player who starts at a moved spawn point arrives at its new place.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/Screen.h"
#include "engine/physics/BoxCollider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/SaveManager.h"

namespace {
void Hold(Game& game, Screen::Orientation orientation) {
    SaveManager::SetScreenOrientation(orientation);
    GameController::HandleScreenOrientationLogic();
    game.RunFrames(1);
}
}

TEST_CASE("A wide screen has more to show, and what it shows stands further apart") {
    Game game(GameScene(R"(
- {object: Wide, EnableIfLandscape: {}, children: [{object: Scenery}]}
- {object: Wing, at: [1, 2], MoveIfLandscape: {dynamic: true, spawnPoints: [/Gate]}}
- {object: Gate, at: [20, 0], BasicSpawnPoint: {}}
- {object: Area, BoxCollider: {size: [2, 3], isTrigger: true}, ResizeBoundsForLandscape: {scaleY: false}}
- {object: Always, BoxCollider: {size: [2, 3], isTrigger: true}, ResizeBoundsForLandscape: {scaleIfPortrait: true, maxSize: [5, 99]}}
)"));
    game.RunFrames(1);
    SaveManager::SetSpawnPointByName("Gate");
    const auto width = [](const char* name) { return Object::Find(name)->Get<BoxCollider>()->size.x; };

    // The second round finds a move or a widening that adds up with each turn instead of starting
    // from the original.
    for (int i = 0; i < 2; ++i) {
        Hold(game, Screen::Orientation::Portrait);
        // Find passes over objects that are switched off, so a missing Scenery means that its
        // parent has hidden it.
        CHECK_FALSE(Object::Find("Scenery"));
        CHECK(Object::Find("Wing")->Position() == Vector3(1, 2));
        CHECK(width("Area") == 2);
        // This one is widened upright too, and its maxSize stops it at 5.
        CHECK(width("Always") == 5);
        Hold(game, Screen::Orientation::LandscapeLeft);
        CHECK(Object::Find("Scenery"));
        CHECK(Object::Find("Wing")->Position() == Vector3(1 + SceneCamera::GetRealWorldScreenWidth() / 2, 2));
        CHECK(width("Area") == doctest::Approx(SceneCamera::GetRealWorldScreenWidth() + 3));
        // With scaleY off the height stays 3.
        CHECK(Object::Find("Area")->Get<BoxCollider>()->size.y == 3);
    }

    // Whoever enters there stands by what was moved, and stays when the screen changes.
    Scenes::Load("Test");
    game.RunFrames(3);
    const float shift = SceneCamera::GetRealWorldScreenWidth() / 2;
    CHECK(Object::Find("Wing")->Position().x == doctest::Approx(1 + shift));
    // The gate stands at 20 and is listed in the wing's spawnPoints, so it is shifted by half a
    // screen as well, and he with it. The turns that follow must not shift him again.
    CHECK(ScenePlayer::player->Position().x == doctest::Approx(20 + shift));
    Hold(game, Screen::Orientation::Portrait);
    Hold(game, Screen::Orientation::LandscapeLeft);
    CHECK(ScenePlayer::player->Position().x == doctest::Approx(20 + shift));
}
