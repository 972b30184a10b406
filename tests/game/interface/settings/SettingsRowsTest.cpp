/*
 * Opens the settings in a running game, works the controls of single rows and checks what arrives
 * in the save, the screen, the texts or the key bindings. Rows are found by type and used through
 * their own widgets, so a change takes the same way as the player's. Several tests also go the
 * other way and check that showing a stored value doesn't write it back. Where a value has to
 * last, the game is stopped and started again.
 */
#include "engine/canvas/Button.h"
#include "engine/canvas/Dropdown.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/Selection.h"
#include "engine/canvas/Slider.h"
#include "engine/canvas/Toggle.h"
#include "engine/graphics/Screen.h"
#include "engine/input/InputActions.h"
#include "engine/platform/Files.h"
#include "game/interface/settings/RebindButton.h"
#include "game/interface/settings/SettingsGame.h"
#include "game/interface/settings/SettingsInputField.h"
#include "game/interface/settings/SettingsItemDeleteGameData.h"
#include "game/interface/settings/SettingsItemDisableColorCurves.h"
#include "game/interface/settings/SettingsItemFPS.h"
#include "game/interface/settings/SettingsItemHighContrast.h"
#include "game/interface/settings/SettingsItemLocalization.h"
#include "game/interface/settings/SettingsItemRemapInputs.h"
#include "game/interface/settings/SettingsItemResolution.h"
#include "game/interface/settings/SettingsItemScreenOrientation.h"
#include "game/interface/settings/SettingsItemSendErrorReport.h"
#include "game/interface/settings/SettingsItemSfxVolume.h"
#include "game/interface/settings/SettingsItemTextScaling.h"
#include "game/interface/settings/SettingsUiController.h"
#include "game/interface/settings/SettinsItemMusicVolume.h"
#include "game/save/SaveManager.h"

TEST_CASE("A volume slider's middle is the usual loudness, and the music's end is silence") {
    SettingsGame game;
    // This is set before opening, so the row has to show a stored value that lies below its scale.
    // It appears at the slider's end and must not be rewritten by that.
    SaveManager::SetPlayerMusicVolume(-80);
    game.Open();
    Slider& music = *game.Row<SettinsItemMusicVolume>().playerMusicVolume;
    Slider& effects = *game.Row<SettingsItemSfxVolume>().playerSfxVolume;
    CHECK(music.Value() == 0);
    CHECK(SaveManager::GetPlayerMusicVolume() == -80);

    struct {
        // Above the middle a step of 0.25 is worth 5, below it 15. So 0.75 gives (0.75 - 0.5) * 20
        // = 5, and 0.02 gives (0.02 - 0.5) * 60 = -28.8. Effects go on like this down to -30,
        // while the music drops to -80 from 0.01 downwards.
        float slider, music, effects;
    } const cases[] = {{1, 10, 10}, {0.75f, 5, 5}, {0.5f, 0, 0}, {0.25f, -15, -15}, {0.02f, -28.8f, -28.8f}, {0.01f, -80, -29.4f}, {0, -80, -30}};
    for (const auto& each : cases) {
        CAPTURE(each.slider);
        music.SetValue(each.slider);
        effects.SetValue(each.slider);
        CHECK(SaveManager::GetPlayerMusicVolume() == doctest::Approx(each.music));
        CHECK(SaveManager::GetPlayerSfxVolume() == doctest::Approx(each.effects));
    }
}

TEST_CASE("Opening and closing the settings changes none of them") {
    SettingsGame game;
    game.Open();
    GameController::OpenSettings(false);
    const std::string before = SettingsUiController::GetSettingsTextDump();
    // -55 lies between the slider's lowest step and silence, so no position stands for it. A row
    // that stored what it shows would turn it into another number, and the dumps would differ.
    SaveManager::SetPlayerMusicVolume(-55);
    SaveManager::SetPlayerHudOffset(-7);
    const std::string dump = SettingsUiController::GetSettingsTextDump();
    game.Open();
    GameController::OpenSettings(false);
    CHECK(SettingsUiController::GetSettingsTextDump() == dump);
    // Shows that the dump does contain the changed values. Otherwise two equal dumps would prove
    // nothing.
    CHECK(dump != before);
    // Filling the row with the stored offset must not count as the player having altered it.
    CHECK_FALSE(SaveManager::GetPlayerHudOffsetAltered());
    CHECK(dump.find("\nMusicVolume: -55\n") != std::string::npos);
    // A row without anything to tell must not leave an empty line in the dump.
    CHECK(dump.find("\n\n") == std::string::npos);
}

TEST_CASE("High contrast needs plain colours, and leaves them on") {
    SettingsGame game;
    game.Open();
    Toggle& contrast = *game.Row<SettingsItemHighContrast>().highContrastToggle;
    Toggle& plain = *game.Row<SettingsItemDisableColorCurves>().colorCurveToggle;
    contrast.SetOn(true);
    CHECK(plain.IsOn());
    // While high contrast is on, the other toggle is locked, so the two can't contradict each
    // other. Turning contrast off unlocks it but doesn't restore its earlier state.
    CHECK_FALSE(plain.interactable);
    contrast.SetOn(false);
    CHECK(plain.interactable);
    CHECK(plain.IsOn());
    CHECK(SaveManager::GetColorCurvesDisabled());
}

TEST_CASE("Upright and lying screens have text sizes of their own") {
    SettingsGame game;
    game.Open();
    SettingsItemTextScaling& size = game.Row<SettingsItemTextScaling>();
    // The screen is lying at first, so 2.5 becomes the lying size.
    size.textScalingSlider->SetValue(2.5f);
    game.Row<SettingsItemScreenOrientation>().screenOrientation->SetValue(0);
    game.RunFrames(5);
    CHECK(Screen::Height() > Screen::Width());
    // The upright scale ends at 2, where 2.5 would have no place. The slider shows the upright
    // size of 1, not the lying one cut to fit.
    CHECK(size.textScalingSlider->max == 2);
    CHECK(size.textScalingSlider->Value() == 1);
    size.textScalingSlider->SetValue(0.8f);
    game.Row<SettingsItemScreenOrientation>().screenOrientation->SetValue(2);
    // Turned back, the slider has its wider range before the value is put in, or 2.5 would come
    // out as 2.
    CHECK(size.textScalingSlider->Value() == 2.5f);
    // Resets only the size of the current position: lying goes to 1.5, upright keeps its 0.8.
    size.ResetTextScalingSlider();
    CHECK(SaveManager::GetPlayerTextScalingLandscape() == 1.5f);
    CHECK(SaveManager::GetPlayerTextScaling() == doctest::Approx(0.8f));
}

TEST_CASE("The frame rate goes round") {
    SettingsGame game;
    game.Open();
    SaveManager::SetFps(60);
    SettingsItemFPS& row = game.Row<SettingsItemFPS>();
    // Starting from 60, the toggle runs through 30, -1 and 60 again. Save and screen have to agree
    // after each step.
    for (const int wanted : {30, -1, 60, 30}) {
        row.ToggleFPS();
        CHECK(SaveManager::GetFps() == wanted);
        CHECK(Screen::TargetFrameRate() == wanted);
    }
    // A stored rate that isn't part of the round leads back into it at 60.
    SaveManager::SetFps(120);
    row.ToggleFPS();
    CHECK(SaveManager::GetFps() == 60);
}

TEST_CASE("A size of the player's own lasts, and never leaves the display") {
    SettingsGame game;
    game.Open();
    SettingsItemResolution& row = game.Row<SettingsItemResolution>();
    // The width at the start serves as the upper limit for what is typed later.
    const int most = Screen::Width();
    // The index just behind the listed sizes is the entry for a size of one's own.
    row.resolutionDropdown->SetValue(static_cast<int>(row.resolutionOptions.size()));
    CHECK(row.applyButton->interactable);
    struct {
        const char* written;
        // Spaces around a number are ignored, too small a number is raised to 240 and too large a
        // one cut to the widest. Text without a number also ends at the widest, which is the width
        // the case before it left.
        int width;
    } const cases[] = {{"800", 800}, {" 801 ", 801}, {"-5", 240}, {"99999", most}, {"wide", most}, {"", most}};
    for (const auto& each : cases) {
        CAPTURE(each.written);
        row.customResolutionWidth->SetText(each.written);
        row.OnCustomResolutionApply();
        CHECK(Screen::Width() == each.width);
        CHECK(SaveManager::GetResolutionWidth() == each.width);
    }
    row.customResolutionWidth->SetText("900");
    row.OnCustomResolutionApply();
    // Stopping and starting again shows that the size comes from what was stored, not from the
    // running game.
    game.Stop();
    game.Start();
    CHECK(Screen::Width() == 900);
}

TEST_CASE("Another language is there at once, and texts can be written out to be changed") {
    SettingsGame game;
    game.Open();
    SettingsItemLocalization& row = game.Row<SettingsItemLocalization>();
    const Ref<Label> back = SettingsUiController::me->backButton->object->GetBelow<Label>();
    CHECK(back->text == "Back");
    row.dropdown->SetValue(1);
    // No frame runs in between, so the texts have to change within the call itself.
    CHECK(back->text == "Atrás");
    CHECK_FALSE(row.exportButton->object->IsActive());
    // This entry shows the English text for the back button, and it alone of the two tried here
    // offers the export.
    row.dropdown->SetValue(3);
    CHECK(back->text == "Back");
    CHECK(row.exportButton->object->IsActive());
    // The button appears only now, so the way down from the list has to be laid anew to reach it.
    CHECK(row.dropdown->Neighbour({0, -1})->object == row.exportButton->object);
    row.exportButton->Click();
    game.RunFrames(5);
    // Holds in both states: the file is there exactly when the request has been used up. The next
    // check then rules out that it is still waiting, so together they demand the file.
    CHECK(Files::Exists("CustomDialog.txt") == !row.exportOnce);
    CHECK_FALSE(row.exportOnce);
}

TEST_CASE("A key that is chosen anew does one thing only, works the menus too, and lasts") {
    SettingsGame game;
    game.Open();
    SettingsItemRemapInputs& row = game.Row<SettingsItemRemapInputs>();
    const Ref<InputActions> actions = row.playerInputAsset;
    // Gives the keyboard keys of an action as one text, joined by bars in the order of their
    // bindings.
    const auto keys = [&](const char* action) { return actions->DisplayName(action, "Keyboard"); };
    game.RunSeconds(0.3f);
    row.ShowRemapWindow();
    game.RunFrames(1);
    REQUIRE(row.keyboardRemapMenu->IsActiveInScene());

    // Lets the binding with the given path listen and then presses the new key. The path is the
    // one from before any rebinding in the calls below.
    const auto choose = [&](const std::string& path, const std::string& key) {
        for (const Ref<RebindButton>& each : row.GetRebinds()) {
            if (each->path == path) each->Listen();
        }
        game.Press(key);
    };
    choose("keyboard/space", "keyboard/x");
    CHECK(keys("Action") == "X|J|Return");
    // Rolling gets the key that this one leaves.
    choose("keyboard/j", "keyboard/k");
    // K belonged to Roll. The two actions swap keys, so neither is left without one and no key
    // does both.
    CHECK(keys("Action") == "X|K|Return");
    CHECK(keys("Roll") == "Left Shift|J");
    // Escape is not accepted as a new key. E stays, and the press must not close the settings
    // either.
    choose("keyboard/e", "keyboard/escape");
    CHECK(keys("UiForward") == "E");
    CHECK(GameController::IsSettingsOpen());

    GameController::OpenSettings(false);
    // Submit and Cancel take over the keys of Action and Roll. They are checked after closing,
    // when the choice has also been saved.
    CHECK(keys("Submit") == "X|K|Return");
    CHECK(keys("Cancel") == "Left Shift|J");
    const std::string stored = SaveManager::GetPlayerRebinds();
    CHECK(stored == actions->SaveOverrides());

    row.ResetRebinds();
    row.UpdateRebindConstrictions(true);
    // After the reset the constrictions are updated again, which brings the menu's actions back to
    // the default keys as well.
    CHECK(keys("Submit") == "Space|J|Return");
    CHECK(actions->LoadOverrides(stored));
    CHECK(keys("Submit") == "X|K|Return");
    actions->RemoveOverrides();
}

TEST_CASE("An error report needs a message, says how it went, and is sent once") {
    SettingsGame game;
    game.Open();
    SettingsItemSendErrorReport& row = game.Row<SettingsItemSendErrorReport>();
    // Reads the label anew at each call, so the checks see its current text.
    const auto status = [&row] { return row.sendErrorReportText->text; };
    CHECK_FALSE(row.sendErrorReportButton->interactable);
    // Spaces alone are not a message.
    row.sendErrorReportInputField->SetText("   ");
    CHECK_FALSE(row.sendErrorReportButton->interactable);
    row.sendErrorReportInputField->SetText("The slime ate my hat.");
    CHECK(row.sendErrorReportButton->interactable);

    row.sendErrorReportButton->Click();
    game.RunFrames(2);
    CHECK(status() == "That didn't work: No server for error reports is set.");
    // After a failure the button is free again, so that the player can try once more.
    CHECK(row.sendErrorReportButton->interactable);

    // Time stands still in the menu; the wait doesn't.
    row.sendErrorReportButton->Click();
    // Makes the row believe that no answer has come, so its wait goes on. After 9 seconds the old
    // message still stands, after 11 the wait has run out.
    row.receivedSendErrorResult = false;
    game.RunSeconds(9);
    CHECK(status().starts_with("That didn't work"));
    game.RunSeconds(2);
    CHECK(status() == "No answer. Try it again later.");
    // An answer that comes after the wait has ended still counts and replaces the message.
    row.OnErrorReportSent({true, ""});
    CHECK(status() == "Sent. Thank you!");
    row.sendErrorReportInputField->SetText("And my shoes.");
    // Once a report has been sent, new text neither unlocks the button nor changes the message.
    CHECK_FALSE(row.sendErrorReportButton->interactable);
    CHECK(status() == "Sent. Thank you!");
}

TEST_CASE("A save is forgotten only by who says that he understands, and the settings stay") {
    // The settings of the title are used here, shown from the start, without a title screen beside
    // them.
    Game game("- {use: stage/application.template}\n- {use: stage/dialog.template}\n- {use: interface/title-settings.template, active: true}");
    game.RunFrames(3);
    SettingsItemDeleteGameData& row = *Object::FindAny<SettingsItemDeleteGameData>();
    SaveManager::SetInt("BeenToTown", 1);
    SaveManager::SetLocale("es");
    row.ShowDeleteGameWindow();
    CHECK_FALSE(row.deleteGameFinalButton->interactable);
    // Only this toggle unlocks the last button.
    row.deleteGameFirstSetting->Get<Toggle>()->SetOn(true);
    REQUIRE(row.deleteGameFinalButton->interactable);
    row.deleteGameFinalButton->Click();
    // A value that isn't stored reads as 0. The button is locked again, so deleting once more
    // would need the toggle again.
    CHECK(SaveManager::GetInt("BeenToTown") == 0);
    CHECK_FALSE(row.deleteGameFinalButton->interactable);
    game.RunFrames(2);
    game.Stop();
    game.Start();
    // The language was set before the deletion, so it must have survived both that and the
    // restart.
    CHECK(SaveManager::GetLocale() == "es");
}
