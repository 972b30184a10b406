/*
 * Opens the pause menu once by a direct call and once by telling the game that its window lost
 * focus, then checks what the menu leaves behind: the saved playtime, the HUD, the time scale and
 * the log.
 */
#include "game/interface/PauseController.h"

#include "Game.h"
#include "GameScene.h"
#include "engine/core/Clock.h"
#include "engine/core/Life.h"
#include "game/interface/HudController.h"
#include "game/save/SaveManager.h"

TEST_CASE("Who leaves by the pause menu has played until he opened it, and finds the HUD again") {
    Game game(GameSceneWithDevices("- {use: stage/sounds.template}"));
    game.Write("scenes/TitleScreen.scene", "objects: [{use: stage/sounds.template}, {object: Title, TitleScreenController: {actions: player}}]");
    game.RunSeconds(3.5f);
    const Ref<PauseController> menu = Object::FindAny<PauseController>();
    menu->Pause();
    const int played = SaveManager::GetSavedPlaytime();
    CHECK(played == 3);
    // These five seconds pass under the open menu. They must not count, so OnQuit has to leave the
    // saved 3, from 3.5 seconds of play, as it was.
    game.RunSeconds(5);
    menu->OnQuit();
    CHECK(SaveManager::GetSavedPlaytime() == played);
    CHECK(HudController::IsUiHidden());
    Scenes::Load("TitleScreen");
    game.RunFrames(2);
    CHECK_FALSE(HudController::IsUiHidden());
}

TEST_CASE("A game whose window is left before its first frame is paused like any other") {
    Game game(GameSceneWithDevices());
    Life::TellFocus(false);
    const Ref<PauseController> menu = Object::FindAny<PauseController>();
    CHECK(PauseController::isPaused);
    CHECK(menu->content->IsActiveInScene());
    menu->UnPause();
    game.RunFrames(1);
    CHECK_FALSE(menu->content->IsActiveInScene());
    CHECK(Clock::TimeScale() == 1);
    CHECK(game.TakeLog().find("Error") == std::string::npos);
}
