/*
 * Lets warps, deaths, quits and cutscenes compete for the way out of a scene, and checks which
 * scene comes and what the save says afterwards. Crossroads writes the scenes they lead to and
 * offers NextScene, which runs the game until the departure is over. Scenes are read beside the
 * running game, so the waiting loops sleep for real time as well as running frames, and give up
 * after a fixed number of rounds. Damaged or absent scene files then show where the player ends up
 * when the way fails.
 */
#include <chrono>
#include <thread>

#include "Game.h"
#include "GameScene.h"
#include "engine/core/Clock.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/NextScene.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/hud/HudController.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/SaveManager.h"
#include "game/world/Play.h"
#include "game/world/ways/InterSceneWarp.h"

namespace {

/// A way to the next scene, a bed to wake in after a death, and the title.
class Crossroads : public Game {
public:
    Crossroads() : Game(GameSceneWithDevices("- {object: Gate, InterSceneWarp: {sceneName: Next, spawnPointName: Arrival}}")) {
        Write("scenes/Next.scene", "objects:\n" + GameScene("- {object: Arrival, at: [3, 0], InterSceneWarp: {}}"));
        Write("scenes/Home.scene", "objects:\n" + GameScene("- {object: Bed, at: [5, 0], SimpleSpawnPoint: {}}"));
        Write("scenes/TitleScreen.scene", "objects: [{object: Title}]");
        // What a death needs later on: the scene and the point to wake at. Without them the
        // subcases with a death would have no Home to lead to.
        SaveManager::SetDeathSpawnScene("Home");
        SaveManager::SetDeathSpawnPoint("Bed");
        SaveManager::SetCurrentScene("Test");
        SaveManager::SetCurrentHealth(3);
        RunFrames(2);
    }

    void TouchGate() { Object::Find("Gate")->Get<InterSceneWarp>()->WarpPlayer(); }

    /// Scenes are read beside the running one, and these frames are faster than any player's.
    std::string NextScene() {
        // Whoever leaves late may have arrived already, and be on his way from there.
        for (int i = 0; i < 3000 && (Scenes::ActiveName() == "Test" || GameController::IsLeaving()); ++i) {
            // One millisecond in each of up to 3000 rounds gives the reader at least three
            // seconds. If the scene never changes the loop ends anyway, and the check on the name
            // fails instead of hanging.
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            RunFrames(1);
        }
        // Nothing else may be on its way.
        RunSeconds(3);
        // There is no music to end.
        TakeLog();
        return Scenes::ActiveName();
    }
};
}

TEST_CASE("A quit goes before a death, and a death before a warp") {
    Crossroads game;
    SUBCASE("a warp alone") {
        game.TouchGate();
        CHECK(game.NextScene() == "Next");
        CHECK(ScenePlayer::player->Position().x == 3);
        CHECK_FALSE(GameController::IsLeaving());
    }
    SUBCASE("settings wanted on the way") {
        game.TouchGate();
        // Opening the settings on the way must not hold up the warp.
        GameController::OpenSettings(true);
        CHECK(game.NextScene() == "Next");
    }
    SUBCASE("a quit on the way: the game goes on behind the warp") {
        game.TouchGate();
        // Also when the next scene is being read already.
        SUBCASE("soon") { game.RunSeconds(0.2f); }
        SUBCASE("late") { game.RunSeconds(1); }
        GameController::QuitToTitle();
        CHECK(game.NextScene() == "TitleScreen");
        // The title is shown, but the save already names the warp's goal and its arrival point, so
        // the next game goes on behind the gate.
        CHECK(SaveManager::GetCurrentSceneName() == "Next");
        CHECK(SaveManager::GetString("SpawnPointName") == "Arrival");
    }
    SUBCASE("a story that wants to go on after a quit") {
        // One scene was asked for in the same frame, others are later.
        Scenes::Load("Next");
        GameController::QuitToTitle();
        game.RunSeconds(1);
        // Once the quit is under way, later requests for a scene are refused. They work again as
        // soon as the title stands.
        CHECK_FALSE(Scenes::LoadInBackground("Next"));
        Scenes::Load("Next");
        CHECK(game.NextScene() == "TitleScreen");
        CHECK(Scenes::Load("Next"));
        // The title is already active here, so the loop in NextScene has nothing to wait for
        // unless a departure is running; the three seconds after it bring the scene.
        CHECK(game.NextScene() == "Next");
    }
    SUBCASE("a death on the way") {
        game.TouchGate();
        game.RunSeconds(0.2f);
        ScenePlayer::player->Kill();
        CHECK(game.NextScene() == "Home");
        CHECK(ScenePlayer::player->Position().x == 5);
        CHECK(SaveManager::GetCurrentSceneName() == "Home");
    }
    SUBCASE("a warp after a death") {
        ScenePlayer::player->Kill();
        // The same two events as above in the opposite order, since the death must win either way.
        game.TouchGate();
        CHECK(game.NextScene() == "Home");
    }
    SUBCASE("a quit while he is dying: he wakes as he would have") {
        SaveManager::SetPainkillersActive(true);
        ScenePlayer::player->Kill();
        game.RunSeconds(1);
        GameController::QuitToTitle();
        CHECK(game.NextScene() == "TitleScreen");
        // The quit decides which scene comes, but the death isn't undone: the save keeps the
        // player dead, with full health and the painkillers ended.
        CHECK(SaveManager::PlayerIsDead());
        CHECK(SaveManager::GetCurrentHealth() == SaveManager::GetMaxHealth());
        CHECK_FALSE(SaveManager::PainkillersActive());
    }
}

TEST_CASE("Who quits during a new game's first words comes to the title, also when he reads on, and his bag opens in the next game") {
    Play play("FirstWords");
    REQUIRE(play.Comes(5, [] { return DialogManager::currentTextBubble != nullptr; }));
    GameController::QuitToTitle();
    for (int i = 0; i < 3000 && Scenes::ActiveName() == "FirstWords"; ++i) {
        // Reading on moves the story forward while the quit is under way, which must not lead into
        // the story's next scene.
        play.Tap("space");
        // Gives the story enough real time to read a scene.
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    CHECK(Scenes::ActiveName() == "TitleScreen");
    Scenes::Load("ForestArea");
    play.RunSeconds(1);
    // The first words hide the interface; that must not carry over into the next game.
    CHECK_FALSE(HudController::IsUiHidden());
}

TEST_CASE("A scene that can't be had never keeps the player: he goes on in the one where he is") {
    Crossroads game;
    // Empties when the old scene is dropped. The active name is Test before and after, so only the
    // change of player tells that the scene was set up again.
    const Ref<Player> before = ScenePlayer::player;
    std::string told;
    SUBCASE("a warp that leads nowhere") {
        Object::Find("Gate")->Get<InterSceneWarp>()->sceneName = "Nowhere";
        told = "there is no scene \"Nowhere\"";
        game.TouchGate();
    }
    SUBCASE("a warp into a damaged scene") {
        // The bracket is never closed, so reading fails, and the message has to name the file and
        // the line.
        game.Write("scenes/Next.scene", "objects: [{object: Door]");
        told = "scenes/Next.scene: line 1";
        game.TouchGate();
    }
    SUBCASE("a death, with a damaged scene to wake in") {
        game.Write("scenes/Home.scene", "objects: [{object: Door]");
        told = "scenes/Home.scene: line 1";
        ScenePlayer::player->Kill();
    }
    // Waits until the old hero is gone and a new one is there; in between there may be neither.
    for (int i = 0; i < 3000 && (before || !ScenePlayer::player); ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        game.RunFrames(1);
    }
    game.RunSeconds(3);
    CHECK(game.TakeLog().find(told) != std::string::npos);
    CHECK(Scenes::ActiveName() == "Test");
    CHECK_FALSE(GameController::IsLeaving());
    CHECK(SaveManager::GetCurrentSceneName() == "Test");
    // The departure darkened the screen. It has to be clear again, with control given back, or he
    // would be stuck in a scene that runs.
    CHECK(GameController::gameController->screenFadeRederer->color.a < 0.01f);
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK(ScenePlayer::player->health > 0);
}

TEST_CASE("Where nobody can stay the title comes instead of a damaged scene, and without a title the game ends with a message") {
    Crossroads game;
    game.Write("scenes/Next.scene", "objects: [{object: Door]");
    SUBCASE("a cutscene that leads to a damaged scene") {
        // This is the class NextScene with its static Load, not the method of Crossroads called
        // below.
        NextScene::Load("Next");
        CHECK(game.NextScene() == "TitleScreen");
        CHECK_FALSE(Engine::IsQuitting());
    }
    SUBCASE("no title") {
        // An empty file takes the title away as the last resort, so both ways out must end the
        // game.
        game.Write("scenes/TitleScreen.scene", "");
        SUBCASE("after a cutscene") { NextScene::Load("Next"); }
        SUBCASE("after a quit") { GameController::QuitToTitle(); }
        for (int i = 0; i < 3000 && !Engine::IsQuitting(); ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            game.RunFrames(1);
        }
        CHECK(Engine::IsQuitting());
        CHECK(game.TakeLog().find("its title can't be read") != std::string::npos);
    }
}

TEST_CASE("Who dies on a way out of a cutscene wakes where he would have, and not at the title") {
    Crossroads game;
    game.TouchGate();
    NextScene::Load("Next", true);
    // All three requests fall into the same frame, and the death wins although it comes last.
    ScenePlayer::player->Kill();
    CHECK(game.NextScene() == "Home");
}

TEST_CASE("Who leaves a scene can't be hurt, paused or led elsewhere any more") {
    Crossroads game;
    SUBCASE("by a warp") { game.TouchGate(); }
    SUBCASE("to the title") {
        GameController::QuitToTitle();
        // Something else may try to give control back during the departure; the request has no
        // effect.
        ScenePlayer::EnablePlayerControl(true);
        CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
        // Unlike a death before the quit, one after it isn't recorded, so the next game doesn't
        // begin with a dead hero.
        ScenePlayer::player->Kill();
        CHECK_FALSE(SaveManager::PlayerIsDead());
    }
    CHECK_FALSE(ScenePlayer::player->TakeDamage(1));
    // Must do nothing here, which the time scale of 1 below confirms.
    Object::FindAny<PauseController>()->Pause();
    CHECK_FALSE(PauseController::isPaused);
    CHECK_FALSE(GameController::CanPauseGame());
    CHECK(Clock::TimeScale() == 1);
}

TEST_CASE("What was being told when the player quit isn't told on behind the title, nor when the game goes on") {
    Play play("Beach");
    for (const char* line : {"You fall.", "You fall on.", "There is a hand."}) DialogManager::AddTextDescription(line);
    // Quits with the first line on screen and the others still waiting, so the queue has something
    // to lose.
    REQUIRE(play.Comes(5, [] { return DialogManager::currentTextBubble != nullptr; }));
    GameController::QuitToTitle();
    REQUIRE(play.Arrives("TitleScreen"));
    play.RunSeconds(0.5f);
    CHECK_FALSE(DialogManager::IsDialogQueued());
}
