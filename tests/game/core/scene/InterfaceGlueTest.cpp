/*
 * Checks the static helpers through which menus, texts and story reach the game: button names,
 * money and gear, pausing, key choice, documents, the name screen and housed objects. The tests
 * call them as a menu or a story would, run the frames that delayed effects need, and then look at
 * the result. Several helpers take hold only after some frames or seconds, so the number of frames
 * run is often part of what is tested.
 */
#include "../../characters/People.h"
#include "Game.h"
#include "GameScene.h"
#include "engine/core/Clock.h"
#include "engine/graphics/Camera.h"
#include "engine/input/Input.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/hud/MoneyCount.h"
#include "game/interface/screens/NameSelectScreen.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/SaveManager.h"
#include "game/world/things/Coin.h"

using Action = GameController::InputActionText;

TEST_CASE("Texts name the button of the device in use as its maker does") {
    Game game(GameSceneWithDevices());
    game.RunFrames(2);
    // The plain call joins all keys with a bar; the single one gives the first of them.
    CHECK(GameController::GetButtonString(Action::Action) == "Space|J|Return");
    CHECK(GameController::GetButtonStringSingle(Action::Action) == "Space");
    CHECK(GameController::GetButtonStringSingleEn(Action::Roll) == GameController::GetButtonStringSingle(Action::Roll));

    struct Case {
        const char *pad, *action, *forward;
    };
    for (const Case& each : {Case{"Plain Pad", "A", "RB"}, Case{"Wireless DualSense", "Cross", "RB"}, Case{"Switch Pro", "B", "R"}}) {
        CAPTURE(each.pad);
        Input::InjectGamepad(each.pad, true);
        // Plugging a pad in is followed by a press on it, so that it becomes the device in use.
        // The key press below hands that back to the keyboard.
        Input::InjectKey("gamepad/north", true);
        game.RunFrames(1);
        CHECK(GameController::GetButtonStringSingle(Action::Action) == each.action);
        CHECK(GameController::GetButtonStringSingleEn(Action::Action) == each.action);
        CHECK(GameController::GetButtonStringSingleEn(Action::UiForward) == each.forward);
        // The letter on a key stays what it is.
        Input::InjectKey("keyboard/a", true);
        game.RunFrames(1);
        CHECK(GameController::GetButtonStringSingle(Action::Action) == "Space");
        Input::InjectKey("keyboard/a", false);
        // Each pad is unplugged before the next one comes, so that the names can't be taken from
        // the wrong one.
        Input::InjectGamepad(each.pad, false);
        game.RunFrames(1);
    }
}

TEST_CASE("Money is spent only by who has it, and coins add up to what they are to be worth") {
    Game game(GameScene("", "systemCoins: [finds/coin.template, finds/silver-coin.template, finds/gold-coin.template]"));
    game.RunFrames(1);
    PlayerGear::AddMoney(9);
    // A refused purchase takes nothing: 9 stays 9. Spending exactly what he has is allowed, and
    // the save follows down to 0.
    CHECK_FALSE(PlayerGear::SpendMoney(10));
    CHECK(PlayerGear::GetMoney() == 9);
    CHECK(PlayerGear::SpendMoney(9));
    CHECK(SaveManager::GetMoney() == 0);

    const auto worth = [](int value) {
        int sum = 0;
        for (const Ref<Coin>& each : PlayerGear::TendCoins(value)) sum += each->value;
        return sum;
    };
    // Every value must be met exactly by coins of the three kinds, and 0 by none at all.
    for (int value = 0; value < 40; ++value) CHECK(worth(value) == value);
    // Without small change, the rest is lost.
    std::erase_if(GameController::coins, [](const Ref<Coin>& each) { return each->value == 1; });
    CHECK(worth(1) == 0);
}

TEST_CASE("Without his gear the hero earns nothing for good") {
    Game game(GameScene());
    game.RunFrames(1);
    PlayerGear::AddMoney(30);
    SaveManager::SetPlayerSlashDamage(4);
    PlayerGear::EnablePlayerGear();
    CHECK(PlayerGear::GetPlayerSwordDamage() == 4);

    // The purse starts empty without the gear, so adding 5 gives 5 and not 35, and the sword falls
    // back to 1. The save keeps its 30, which replaces the 5 when the gear returns.
    PlayerGear::DisablePlayerGear();
    PlayerGear::AddMoney(5);
    CHECK(PlayerGear::GetMoney() == 5);
    CHECK(PlayerGear::GetPlayerSwordDamage() == 1);
    CHECK(SaveManager::GetMoney() == 30);
    PlayerGear::EnablePlayerGear();
    CHECK(PlayerGear::GetMoney() == 30);
    CHECK(PlayerGear::GetPlayerSwordDamage() == 4);
}

TEST_CASE("Settings opened from the pause menu lead back to it") {
    Game game(GameSceneWithDevices());
    game.RunFrames(3);
    const Ref<PauseController> pause = Object::FindAny<PauseController>();
    pause->Pause(true);
    GameController::OpenSettings(true);
    CHECK(GameController::IsSettingsOpen());
    CHECK(GameController::settingsObject->IsActive());
    GameController::OpenSettings(false);
    CHECK_FALSE(GameController::settingsObject->IsActive());
    // Closing the settings must not set time going, because the pause menu below them is still
    // open. Only UnPause does that.
    CHECK(Clock::TimeScale() == 0);
    pause->UnPause();
    CHECK(Clock::TimeScale() == 1);
}

TEST_CASE("A key just chosen acts two frames later, unless the next one is being chosen") {
    Game game(GameScene());
    game.RunFrames(1);
    GameController::SetRebinding(true);
    GameController::SetRebinding(false);
    // The end of a choice is delayed, so that the key just pressed doesn't act at once as a
    // command.
    CHECK(GameController::IsRebinding());
    // A new choice within the delay has to call off the pending end. Three frames are more than
    // the two of the delay, so an end still pending would show here.
    GameController::SetRebinding(true);
    game.RunFrames(3);
    CHECK(GameController::IsRebinding());
    GameController::SetRebinding(false);
    game.RunFrames(2);
    CHECK_FALSE(GameController::IsRebinding());
}

TEST_CASE("A document closes when its reader walks away") {
    Game game(GameScene());
    game.RunFrames(1);
    // Opens a document, moves the hero by the given way and tells whether it is still open. The
    // limit is one unit from where he stood at EndDialogIfPlayerMoves: 0.99 keeps it, 1.01 closes
    // it and clears the queue.
    const auto readAndStep = [&](float way) {
        DialogManager::AddTextDescription("A long letter.");
        GameController::EndDialogIfPlayerMoves();
        const Vector3 start = ScenePlayer::player->Position();
        ScenePlayer::player->SetPosition(start + Vector3(way, 0));
        game.RunFrames(2);
        return GameController::IsPlayerReadingDocument();
    };
    CHECK(readAndStep(0.99f));
    CHECK_FALSE(readAndStep(1.01f));
    CHECK_FALSE(DialogManager::IsDialogQueued());
    // Or when somebody else breaks it off.
    CHECK(readAndStep(0));
    DialogManager::CancelAllDialog();
    game.RunFrames(1);
    CHECK_FALSE(GameController::IsPlayerReadingDocument());
}

TEST_CASE("Whoever reads a document while a scene begins hears the scene to its end") {
    Game game(TalkScene(""));
    game.RunFrames(2);
    DialogManager::AddTextDescription("A long letter.");
    GameController::EndDialogIfPlayerMoves();
    // A story scene begins here: control is taken away and its words are queued behind the
    // document that is still open.
    ScenePlayer::EnablePlayerControl(false);
    DialogManager::AddTextDescription("You there!");
    bool isOver = false;
    // Queued last, so it runs only if the words before it were gone through and not cancelled. The
    // step of 1.2 is enough to close a document, but must not take the scene with it.
    DialogManager::AddActionTrigger({&*ScenePlayer::player, [&isOver] { isOver = true; }});
    // His last step carries him on.
    ScenePlayer::player->SetPosition(ScenePlayer::player->Position() + Vector3(1.2f, 0));
    CHECK(Heard(game).find("You there!") != std::string::npos);
    CHECK(isOver);
}

TEST_CASE("The hero gets the name that is chosen, and whoever asked for it goes on") {
    Game game(GameScene("- {object: Chooser, NameSelectScreen: {}}", "systemNameChooserPrefab: /Chooser"));
    game.RunFrames(1);
    int asked = 0;
    // Control and pausing are withdrawn at once, while the screen itself comes later; until then
    // GetNameSelectScreen gives an empty reference.
    GameController::ShowNameSelectionScreen({&*ScenePlayer::player, [&] { ++asked; }}, "Mira");
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    CHECK_FALSE(GameController::CanPauseGame());
    CHECK_FALSE(GameController::GetNameSelectScreen());
    game.RunSeconds(2);
    const Ref<NameSelectScreen> screen = GameController::GetNameSelectScreen();
    REQUIRE(screen);
    CHECK(screen->npcName == "Mira");

    // Whoever pushes him meanwhile, the letters stay in view.
    const Vector2 start = SceneCamera::mainCamera->Position();
    ScenePlayer::player->SetPosition({4, 0, 0});
    game.RunSeconds(2);
    // First makes sure that the camera really moved with the hero. Otherwise a screen that stands
    // still would pass the next check too.
    CHECK(Distance(start, Vector2(SceneCamera::mainCamera->Position())) > 1);
    CHECK(Distance(Vector2(screen->Position()), Vector2(SceneCamera::mainCamera->Position())) < 0.1f);

    // Stands for the player confirming his choice. The name has to reach both the save and the
    // dialogues, and the caller is told exactly once.
    screen->endEvent("Quill");
    CHECK(asked == 1);
    CHECK(SaveManager::GetPlayerName() == "Quill");
    CHECK(DialogManager::GetPlayerName() == "Quill");
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK(GameController::CanPauseGame());
}

TEST_CASE("Objects that nobody shows any more are cleared away") {
    Game game(GameScene("- {object: Shown}\n- {object: Hidden}\n- {object: Gone}"));
    game.RunFrames(1);
    const Ref<Object> shown = Object::Find("Shown"), hidden = Object::Find("Hidden"), gone = Object::Find("Gone");
    for (const Ref<Object>& each : {shown, hidden, gone}) GameController::TemporarilyHouse(each);
    // A reference turns false once its object is destroyed. Shown must stay, Hidden is destroyed
    // by the clean-up, and Gone leaves a dead entry that has to be dropped, so 1 of 3 remains.
    hidden->SetActive(false);
    gone->Destroy();
    game.RunFrames(1);
    GameController::CleanUpTempObjects();
    CHECK(shown);
    CHECK_FALSE(hidden);
    CHECK(GameController::gameController->tempHousedObjects.size() == 1);
}
