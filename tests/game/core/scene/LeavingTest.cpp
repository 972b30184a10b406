#include <chrono>
#include <thread>

#include "Game.h"
#include "GameScene.h"
#include "engine/core/Clock.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/SaveManager.h"
#include "game/world/ways/InterSceneWarp.h"

namespace {

/// A way to the next scene, a bed to wake in after a death, and the title.
class Crossroads : public Game {
public:
    Crossroads() : Game(GameSceneWithDevices("- {object: Gate, InterSceneWarp: {sceneName: Next, spawnPointName: Arrival}}")) {
        Write("scenes/Next.scene", "objects:\n" + GameScene("- {object: Arrival, at: [3, 0], InterSceneWarp: {}}"));
        Write("scenes/Home.scene", "objects:\n" + GameScene("- {object: Bed, at: [5, 0], SimpleSpawnPoint: {}}"));
        Write("scenes/TitleScreen.scene", "objects: [{object: Title}]");
        SaveManager::SetDeathSpawnScene("Home");
        SaveManager::SetDeathSpawnPoint("Bed");
        SaveManager::SetCurrentScene("Test");
        SaveManager::SetCurrentHealth(3);
        RunFrames(2);
    }

    void TouchGate() { Object::Find("Gate")->Get<InterSceneWarp>()->WarpPlayer(); }

    /// Scenes are read beside the running one, and these frames are faster than any player's.
    std::string NextScene() {
        for (int i = 0; i < 3000 && Scenes::ActiveName() == "Test"; ++i) {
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
        CHECK(SaveManager::GetCurrentSceneName() == "Next");
        CHECK(SaveManager::GetString("SpawnPointName") == "Arrival");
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
        game.TouchGate();
        CHECK(game.NextScene() == "Home");
    }
    SUBCASE("a quit while he is dying: he wakes as he would have") {
        SaveManager::SetPainkillersActive(true);
        ScenePlayer::player->Kill();
        game.RunSeconds(1);
        GameController::QuitToTitle();
        CHECK(game.NextScene() == "TitleScreen");
        CHECK(SaveManager::PlayerIsDead());
        CHECK(SaveManager::GetCurrentHealth() == SaveManager::GetMaxHealth());
        CHECK_FALSE(SaveManager::PainkillersActive());
    }
}

TEST_CASE("A warp that leads nowhere lets him stay as he was") {
    Crossroads game;
    Object::Find("Gate")->Get<InterSceneWarp>()->sceneName = "Nowhere";
    game.TouchGate();
    game.RunSeconds(1.5f);
    CHECK(game.TakeLog().find("there is no scene \"Nowhere\"") != std::string::npos);
    CHECK_FALSE(GameController::IsLeaving());
    CHECK(SaveManager::GetCurrentSceneName() == "Test");
}

TEST_CASE("Who leaves a scene can't be hurt, paused or led elsewhere any more") {
    Crossroads game;
    SUBCASE("by a warp") { game.TouchGate(); }
    SUBCASE("to the title") {
        GameController::QuitToTitle();
        ScenePlayer::EnablePlayerControl(true);
        CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
        ScenePlayer::player->Kill();
        CHECK_FALSE(SaveManager::PlayerIsDead());
    }
    CHECK_FALSE(ScenePlayer::player->TakeDamage(1));
    Object::FindAny<PauseController>()->Pause();
    CHECK_FALSE(PauseController::isPaused);
    CHECK_FALSE(GameController::CanPauseGame());
    CHECK(Clock::TimeScale() == 1);
}
