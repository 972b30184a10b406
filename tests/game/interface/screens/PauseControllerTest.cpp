/*
 * Runs whole game scenes and drives the pause menu by direct calls, lost window focus and injected
 * keys. The tests watch what the pause does to saved playtime, time scale, HUD, selection and the
 * player's own controls. The controller is looked up in the running scene, while its paused state
 * and the cherub choice are reached through static members. Because effects show only as frames
 * pass, the tests step the game between an action and its check.
 */
#include "game/interface/screens/PauseController.h"

#include <chrono>
#include <thread>

#include "Game.h"
#include "GameScene.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/Selection.h"
#include "engine/core/Clock.h"
#include "engine/core/Life.h"
#include "engine/graphics/Sprite.h"
#include "engine/input/Input.h"
#include "game/core/player/PlayerControl.h"
#include "game/interface/hud/HudController.h"
#include "game/save/SaveManager.h"

TEST_CASE("Who leaves by the pause menu has played until he opened it, and finds the HUD again") {
    Game game(GameSceneWithDevices("- {use: stage/sounds.template}"));
    game.Write("scenes/TitleScreen.scene", "objects: [{use: stage/sounds.template}, {object: Title, TitleScreenController: {}}]");
    game.RunSeconds(3.5f);
    const Ref<PauseController> menu = Object::FindAny<PauseController>();
    menu->Pause();
    const int played = SaveManager::GetSavedPlaytime();
    // 3.5 seconds were played and whole seconds are stored, so 3 is expected. The five seconds
    // spent in the menu must not be added by quitting.
    CHECK(played == 3);
    game.RunSeconds(5);
    // The first call only asks for confirmation, so the game is still paused after it. The second
    // one leaves.
    menu->OnQuit();
    CHECK(PauseController::IsPaused());
    menu->OnQuit();
    CHECK(SaveManager::GetSavedPlaytime() == played);
    CHECK(HudController::IsUiHidden());
    // It is read beside the game, which passes faster than a real one.
    for (int i = 0; i < 3000 && Scenes::ActiveName() != "TitleScreen"; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        game.RunFrames(1);
    }
    REQUIRE(Scenes::ActiveName() == "TitleScreen");
    // Quitting hid the HUD. The flag is static and outlasts the scene, so it has to be cleared by
    // the time the title is there.
    CHECK_FALSE(HudController::IsUiHidden());
}

TEST_CASE("A game whose window is left before its first frame is paused like any other") {
    Game game(GameSceneWithDevices());
    // No frame has run yet, so the pause must not rely on anything that a first frame would set
    // up.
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

TEST_CASE("The pause menu goes by keys alone, and quits only who means it") {
    Game game(GameSceneWithDevices("- {use: stage/sounds.template}\n- {use: stage/dialog.template}"));
    game.RunFrames(3);
    // The key is held for two frames and released for two, so that both changes are seen and the
    // next press of the same key counts as a new one.
    const auto press = [&](const char* key) {
        Input::InjectKey(std::string("keyboard/") + key, true);
        game.RunFrames(2);
        Input::InjectKey(std::string("keyboard/") + key, false);
        game.RunFrames(2);
    };
    press("space");
    game.RunSeconds(1);
    press("escape");
    const Ref<PauseController> menu = Object::FindAny<PauseController>();
    CHECK(menu->resumeTextButton->IsSelected());
    press("w");
    CHECK(menu->quitTextButton->IsSelected());
    press("space");
    CHECK(menu->quitText->text == menu->quitConfirmString);
    // Moving away from the quit button takes the question back, so a later press there has to ask
    // again.
    press("s");
    CHECK(menu->quitText->text == menu->quitNormalString);
    // With nothing selected, keys would have no place to start from. The menu selects its resume
    // button again within a frame.
    Selection::Clear();
    game.RunFrames(1);
    CHECK(menu->resumeTextButton->IsSelected());
    press("space");
    CHECK_FALSE(PauseController::IsPaused());
    // That press was the menu's.
    CHECK_FALSE(Object::FindAny<PlayerControl>()->isAttacking);
}

TEST_CASE("Scenes choose who watches over the pause") {
    Game game(GameSceneWithDevices());
    game.RunFrames(1);
    const Ref<PauseController> menu = Object::FindAny<PauseController>();
    const auto shows = [&](const char* sprite) {
        return menu->leftCherub->sprite == Sprite::Load(sprite) && menu->rightCherub->sprite == menu->leftCherub->sprite;
    };
    PauseController::SetCherub("rIVIZ");
    CHECK(shows("menus/cherub_riviz"));
    // An unknown name leaves the picture that was chosen last.
    PauseController::SetCherub("Somebody");
    CHECK(shows("menus/cherub_riviz"));
    PauseController::ResetCherubLater(3);
    game.RunSeconds(1);
    // A later call replaces the earlier wait. The first would have ended at 3 seconds, the second
    // ends at 1 + 5 = 6, so the picture is still there at 5.9 and gone at 6.1.
    PauseController::ResetCherubLater(5);
    game.RunSeconds(4.9f);
    CHECK(shows("menus/cherub_riviz"));
    game.RunSeconds(0.2f);
    CHECK(shows("menus/cherub"));
}
