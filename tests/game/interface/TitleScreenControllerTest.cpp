/*
 * Puts broken or extreme values into the save and then starts a scene from them, to see that the
 * game falls back or holds the values in bounds.
 */
#include "game/interface/TitleScreenController.h"

#include <chrono>
#include <thread>

#include "Game.h"
#include "GameScene.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"
#include "game/core/PlayerControl.h"
#include "game/save/SaveManager.h"

TEST_CASE("A save that tells nonsense still leads into the game") {
    Game game("- {object: Application, GameSystem: {}}\n- {object: Menu, TitleScreenController: {actions: player}}");
    SaveManager::FinishIntroPortal();
    SaveManager::SetCurrentScene("Nowhere");
    // Doctest runs the whole case once for each subcase, so this empty one tests the save without
    // the death entries.
    SUBCASE("alive") {}
    SUBCASE("dead") {
        SaveManager::SetPlayerIsDead(true);
        SaveManager::SetDeathSpawnScene("TitleScreen/../Test");
    }
    game.RunFrames(1);
    game.TakeLog();
    Object::FindAny<TitleScreenController>()->StartOrContinueGame();
    // Each round sleeps for a millisecond of real time as well as running a frame, and the loop
    // ends as soon as the scene has changed or after 3000 rounds.
    for (int i = 0; i < 3000 && Scenes::ActiveName() == "Test"; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        game.RunFrames(1);
    }
    CHECK(Scenes::ActiveName() == Scenes::Names().front());
    CHECK(game.TakeLog().find("He goes on where a new game begins") != std::string::npos);
}

TEST_CASE("Numbers beyond all measure in a save do no harm") {
    Game game(GameScene());
    SaveManager::SetInt("SlashPrefabIndex", 99);
    SaveManager::SetInt("PlayerSlashDamage", 2147483647);
    SaveManager::SetInt("CurrentHealth", 2147483647);
    SaveManager::SetInt("Money", 2147483647);
    Scenes::Load("Test");
    game.RunFrames(3);
    GameController::playerControl->attack();
    CHECK(GameController::playerControl->isAttacking);
    CHECK(GameController::player->health == GameController::player->maxHealth);
    GameController::player->GainHealth(2);
    // The money is already the largest int, so 5 more must leave it there and not wrap round to a
    // negative number.
    GameController::AddMoney(5);
    CHECK(GameController::GetMoney() == 2147483647);
}
