/*
 * Takes the title screen through its ways into the settings and into the game, by keys, by touch
 * mode and with saves that are odd or damaged. Most tests write save and story values first, then
 * run a few frames so that the menu reads them, and only then act. Saved values and the input mode
 * are reached through static calls, so their order relative to the first frames matters. Leaving
 * the title takes many frames, because the next scene is loaded beside the game.
 */
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/screens/TitleScreenController.h"

#include <chrono>
#include <thread>

#include "Game.h"
#include "GameScene.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/Selection.h"
#include "engine/graphics/Sprite.h"
#include "engine/input/Input.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/interface/settings/RebindButton.h"
#include "game/interface/settings/SettingsItemRemapInputs.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

namespace {
// The two screens refer to each other by absolute paths, so the names Title and Settings at the
// root have to match on both sides.
const char* const title =
    "- {use: stage/application.template}\n- {use: stage/sounds.template}\n- {use: stage/dialog.template}\n- {use: interface/title.template, "
    "TitleScreenController: {settingsScreenContainer: /Settings, settingsUiController: /Settings}}\n"
    "- {use: interface/title-settings.template, SettingsUiController: {titleScreenContainer: /Title}}";

// Holds the key for two frames and releases it for two, so that the same key can be pressed again
// right afterwards. The device prefix is added here, so callers pass only the key's name.
void Press(Game& game, const std::string& key) {
    Input::InjectKey("keyboard/" + key, true);
    game.RunFrames(2);
    Input::InjectKey("keyboard/" + key, false);
    game.RunFrames(2);
}

// Runs the game until the scene Test is left, for 3000 frames at most, and tells whether it was.
// The short sleep gives loading real time, which simulated frames alone would not.
bool Leaves(Game& game) {
    for (int i = 0; i < 3000 && Scenes::ActiveName() == "Test"; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        game.RunFrames(1);
    }
    return Scenes::ActiveName() != "Test";
}
}

TEST_CASE("Keys lead from the title to the settings, back, and into the game once something is chosen") {
    Game game(title);
    VirtualInput::SetInputToController();
    // Both values make the save one that can be continued. They are set before the first frames
    // because the menu chooses its text from them; the touch test sets neither and reads "Begin".
    Story::introPortal = true;
    SaveManager::SetCurrentScene("River");
    game.RunFrames(4);
    const Ref<TitleScreenController> menu = Object::FindAny<TitleScreenController>();
    CHECK(menu->continueText->text == "Continue");
    // Nothing is chosen yet.
    CHECK_FALSE(Selection::Current());
    // With nothing selected, the first press only brings up a selection. It must neither start the
    // game nor quit it.
    Press(game, "space");
    CHECK_FALSE(Engine::IsQuitting());
    CHECK(menu->canPlayMusic);
    CHECK(Selection::Current());
    game.RunSeconds(2.1f);
    // One step down from the first button reaches the settings.
    Press(game, "s");
    CHECK(Selection::Current() == menu->settingsControllerButton);
    Press(game, "space");
    game.RunSeconds(0.5f);
    CHECK(menu->settingsScreenContainer->IsActiveInScene());
    CHECK_FALSE(menu->titleScreenShowing);
    menu->ReturnToTitle();
    game.RunSeconds(0.5f);
    CHECK(menu->titleScreenContainer->IsActiveInScene());
    CHECK_FALSE(menu->settingsScreenContainer->IsActiveInScene());
    Press(game, "space");
    Press(game, "space");
    // The flag falls as soon as the choice is made, while the title is still the active scene.
    CHECK_FALSE(menu->canPlayMusic);
    REQUIRE(Leaves(game));
    CHECK(Scenes::ActiveName() == "River");
}

TEST_CASE("On the title, Escape gives up choosing a key before it leads out of the settings") {
    Game game(title);
    game.RunFrames(4);
    const Ref<TitleScreenController> menu = Object::FindAny<TitleScreenController>();
    menu->OpenSettings();
    game.RunSeconds(1);
    const Ref<SettingsItemRemapInputs> row = Object::FindAny<SettingsItemRemapInputs>();
    // Listening is started directly on the first key of the window, so the next key press belongs
    // to it.
    row->ShowRemapWindow();
    row->GetRebinds().front()->Listen();
    game.RunFrames(1);
    Press(game, "escape");
    CHECK_FALSE(GameController::IsRebinding());
    // The first Escape ends only the listening, so the settings remain the screen to show. With
    // nothing listening any more, the second leads back to the title.
    CHECK(menu->nextScreen == menu->settingsScreenContainer);
    Press(game, "escape");
    CHECK(menu->nextScreen == menu->titleScreenContainer);
}

TEST_CASE("By touch, a press of a key begins the game and calls the player back to his keys") {
    Game game(title);
    VirtualInput::SetInputToTouch(false);
    // Money from an earlier game, without any progress that could be continued. Beginning must set
    // it back to 0.
    SaveManager::SetInt("Money", 7);
    game.RunFrames(4);
    const Ref<TitleScreenController> menu = Object::FindAny<TitleScreenController>();
    CHECK(menu->isTouchMenu);
    CHECK_FALSE(menu->consoleMenu);
    CHECK(menu->continueText->text == "Begin");
    // A single press is enough here, unlike in controller mode, where the first one only selects.
    // It also switches the input mode from touch to controller.
    Press(game, "space");
    CHECK_FALSE(menu->canPlayMusic);
    CHECK(VirtualInput::GetCurrentInputState() == VirtualInput::CurrentInputState::Controller);
    game.RunSeconds(1);
    CHECK(SaveManager::GetMoney() == 0);
}

TEST_CASE("The title's picture changes from launch to launch, unless they follow at once") {
    // Loading the scene again stands for a new launch. Two frames pass before the index is read,
    // so that the new title has chosen its picture.
    const auto launch = [](Game& game) {
        Scenes::Load("Test");
        game.RunFrames(2);
        return SaveManager::GetTitleIndex();
    };
    Game game(
        "- {object: Application, GameSystem: {}}\n- {object: UI, Canvas: {}, children: [{object: Name, Image: {}, TitleCycle: {titles: [menus/title_dusk, "
        "menus/title_moon]}}]}");
    game.RunFrames(1);
    CHECK(Object::Find("Name")->Get<Image>()->sprite == Sprite::Load("menus/title_dusk"));
    for (const int expected : {1, 0, 1}) {
        // Moves the last launch into the past, so that the next one counts as separate. With two
        // pictures the index goes 0, 1, 0, 1.
        SaveManager::SetFloat("TitleScreenLastLaunchMinutes", -10);
        CHECK(launch(game) == expected);
    }
    // This launch follows at once, as the time isn't moved back, so the index stays at 1.
    CHECK(launch(game) == 1);
    CHECK(Object::Find("Name")->Get<Image>()->sprite == Sprite::Load("menus/title_moon"));
}

TEST_CASE("A save that leads nowhere still leads into the game") {
    Game game("- {object: Application, GameSystem: {}}\n- {object: Menu, TitleScreenController: {}}");
    Story::introPortal = true;
    SaveManager::SetCurrentScene("Nowhere");
    // Adds nothing to the setup above: the living player's current scene simply doesn't exist.
    SUBCASE("alive") {}
    SUBCASE("dead") {
        SaveManager::SetPlayerIsDead(true);
        // A dead player goes on at the death spawn scene instead. The name looks like a path that
        // leads back to Test and must not be followed as one.
        SaveManager::SetDeathSpawnScene("TitleScreen/../Test");
    }
    SUBCASE("in a damaged scene") {
        // The file exists, but its braces are not closed, so the failure comes in reading it and
        // not in finding it.
        game.Write("scenes/Ruin.scene", "objects: [{object: Door]");
        SaveManager::SetCurrentScene("Ruin");
    }
    game.RunFrames(1);
    // Empties the log, so that the message looked for at the end can only come from continuing.
    game.TakeLog();
    Object::FindAny<TitleScreenController>()->Continue();
    for (int i = 0; i < 3000 && Scenes::ActiveName() == "Test"; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        game.RunFrames(1);
    }
    // The first scene in the list is the one where a new game begins.
    CHECK(Scenes::ActiveName() == Scenes::Names().front());
    CHECK(game.TakeLog().find("goes on where a new game begins") != std::string::npos);
}

TEST_CASE("Numbers beyond all measure in a save do no harm") {
    Game game(GameScene());
    SaveManager::SetInt("SlashPrefabIndex", 99);
    SaveManager::SetInt("PlayerSlashDamage", 2147483647);
    SaveManager::SetInt("CurrentHealth", 2147483647);
    SaveManager::SetInt("Money", 2147483647);
    // The scene is loaded again so that its player and gear start from the values just written.
    Scenes::Load("Test");
    game.RunFrames(3);
    ScenePlayer::playerControl->attack();
    CHECK(ScenePlayer::playerControl->isAttacking);
    // Health is cut down to the player's maximum instead of being taken as stored.
    CHECK(ScenePlayer::player->health == ScenePlayer::player->maxHealth);
    ScenePlayer::player->GainHealth(2);
    PlayerGear::AddMoney(5);
    // 2147483647 is the largest int. Adding 5 must stop there, since an overflow has no defined
    // result.
    CHECK(PlayerGear::GetMoney() == 2147483647);
}
