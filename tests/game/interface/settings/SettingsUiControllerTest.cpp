/*
 * Walks through the settings screen as a player with keys would, and measures its layout. The
 * tests compare the current selection, the recorded sound and the rectangles of rows, window and
 * labels after a few frames. Rows come from the controller's list, which may hold empty entries.
 * The last test builds a new game for each device, as the device is read from the environment, and
 * shows every label at once to compare its text with its room.
 */
#include "game/interface/settings/SettingsUiController.h"

#include "GameScene.h"
#include "engine/audio/Audio.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Dropdown.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/RectMask.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Selection.h"
#include "engine/canvas/Toggle.h"
#include "engine/input/InputActions.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/screens/PauseController.h"
#include "game/interface/settings/SettingsGame.h"
#include "game/interface/settings/SettingsUIItem.h"
#include "game/save/SaveManager.h"

TEST_CASE("Keys walk through all settings and back, and always see where they are") {
    SettingsGame game;
    game.Open();
    const SettingsUiController& settings = *SettingsUiController::me;
    // This is the part of the list that can be seen. The mask cuts off what lies outside.
    const Rect window = settings.scroll->object->GetBelow<RectMask>()->Get<CanvasRect>()->OnScreen();
    std::vector<Ref<Object>> way{Selection::Current()};
    REQUIRE(way.front() == settings.backButton->object);
    // Ends when another press no longer moves the selection. The cap keeps a way that runs in
    // circles from going on forever.
    for (int i = 0; i < 60; ++i) {
        game.Press("keyboard/down");
        if (Selection::Current() == way.back()) break;
        way.push_back(Selection::Current());
        const Rect place = way.back()->Get<CanvasRect>()->OnScreen();
        // The list has to have scrolled by now, within the four frames of a press, so that the
        // selected control lies wholly inside the window.
        CHECK_MESSAGE((place.y >= window.y && place.y + place.height <= window.y + window.height), way.back()->Describe());
    }
    size_t rows = 0;
    // Counts the rows that have something to select. The way holds the back button too, so it must
    // be longer than this even if each row has just one control.
    for (const Ref<SettingsUIItem>& each : settings.uiItems) rows += each && each->firstItem;
    CHECK(way.size() > rows);
    // Going back may take at most as many steps as the way down had.
    for (size_t i = way.size() - 1; i > 0 && Selection::Current() != way.front(); --i) game.Press("keyboard/up");
    CHECK(Selection::Current() == way.front());
}

TEST_CASE("A menu is heard when keys move through it and when something is pressed") {
    SettingsGame game;
    game.Open();
    game.RunSeconds(0.5f);
    const auto loudness = [&](const std::string& key) {
        // One silent sample to begin with, so that there is a maximum even if nothing is recorded.
        std::vector<float> heard{0};
        Audio::Record(&heard);
        if (!key.empty()) game.Press(key);
        game.RunFrames(10);
        Audio::Record(nullptr);
        return std::ranges::max(heard);
    };
    // Without a key nothing may sound. This shows that the menu's opening has faded and that the
    // next peaks come from the keys.
    CHECK(loudness("") < 0.001f);
    CHECK(loudness("keyboard/down") > 0.01f);
    Selection::Select(Object::FindAny<Toggle>()->object);
    // Selecting makes a sound of its own, which has to fade before the press is measured.
    game.RunSeconds(0.5f);
    CHECK(loudness("keyboard/space") > 0.01f);
}

TEST_CASE("Cancel closes an open list first and then the settings, and does nothing once they are closed") {
    SettingsGame game;
    const Ref<PauseController> pause = Object::FindAny<PauseController>();
    // The pause menu lies below the settings, so a cancel that reached too far would close it.
    pause->Pause();
    game.RunFrames(1);
    GameController::OpenSettings(true);
    game.RunFrames(4);
    const Ref<Dropdown> list = Object::FindAny<Dropdown>();
    Selection::Select(list->object);
    game.Press("keyboard/space");
    REQUIRE(list->IsOpen());
    game.Press("keyboard/k");
    CHECK_FALSE(list->IsOpen());
    CHECK(GameController::IsSettingsOpen());
    game.Press("keyboard/k");
    CHECK_FALSE(GameController::IsSettingsOpen());
    // Taken after the settings have closed. The third press must change neither this selection nor
    // the pause.
    const Ref<Object> selected = Selection::Current();
    game.Press("keyboard/k");
    CHECK(PauseController::isPaused);
    CHECK(Selection::Current() == selected);
}

TEST_CASE("Rows that a device doesn't need leave no gap") {
    SettingsGame game;
    game.Open();
    float y = 0;
    for (const Ref<SettingsUIItem>& each : SettingsUiController::me->uiItems) {
        if (!each) continue;
        // Rows hang from the top, each at minus the heights before it. Heights of 20, 0 and 30
        // give 0, -20 and -20 and an area of 50, so a row that isn't needed fits only by having no
        // height.
        CHECK(each->Get<CanvasRect>()->Anchored().y == doctest::Approx(y));
        CHECK(each->Get<CanvasRect>()->Size().y == each->GetHeight());
        y -= each->GetHeight();
    }
    CHECK(SettingsUiController::me->contentArea->Size().y == doctest::Approx(-y));
}

TEST_CASE("Every word of the settings has room on an upright phone, in each language") {
    for (const char* device : {"phone", ""}) {
        // This has to be set before the game is built. The game lives for one round of the loop,
        // so the second device gets a new one.
        setenv("QUILLMARSH_DEVICE", device, 1);
        SettingsGame game({.width = 720, .height = 1280});
        game.Open();
        SettingsUiController& settings = *SettingsUiController::me;
        CHECK(settings.Get<Canvas>()->ScaleFactor() == 3);
        // Windows and labels that are normally hidden are shown too, so their texts get measured
        // as well.
        for (const Ref<Object>& each : settings.object->Child("Panel")->Children()) each->SetActive(true);
        for (const Ref<Label>& each : settings.object->GetAllBelow<Label>(true)) each->object->SetActive(true);
        for (const char* language : {"en", "es", "jp"}) {
            SaveManager::SetLocale(language);
            // The order matters: the map is read for the language just set, and the texts are then
            // taken from the map. The frames after that let the layout follow.
            DialogManager::RefreshDialogMap();
            settings.ShowTexts();
            game.RunFrames(2);
            for (const Ref<Label>& each : settings.object->GetAllBelow<Label>(true)) {
                const Vector2 room = each->Get<CanvasRect>()->Size(), size = each->TextSize();
                CHECK_MESSAGE((size.x <= room.x && size.y <= room.y),
                              each->text << " in " << each->object->Parent()->GetName() << " " << size.x << " " << size.y << " of " << room.x << " " << room.y);
            }
        }
    }
    // The environment belongs to the whole process and would reach the tests that run later.
    unsetenv("QUILLMARSH_DEVICE");
}
