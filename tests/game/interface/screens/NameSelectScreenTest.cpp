/*
 * Brings up the screen that asks for the player's name and works it in three ways: by its letter
 * keys, by injected key presses and by moving its cursor directly. A small Game of its own sets
 * the language, shows the screen and keeps a Ref to it, which turns false once the screen has
 * closed. A name goes from typing to the confirm page and then to Finish, where whoever asks may
 * object; only an accepted name is saved and closes the screen.
 */
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/screens/NameSelectScreen.h"

#include "Game.h"
#include "engine/input/Input.h"
#include "engine/platform/Text.h"
#include "game/core/scene/GameController.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"
#include "game/save/SaveManager.h"

namespace {

using Function = NameSelectScreenButton::Function;

/// Someone has asked for the player's name.
class NameGame : public Game {
public:
    explicit NameGame(const std::string& asking = "Postwoman", const std::string& language = "en")
        : Game("- {use: stage/application.template}\n- {use: stage/play.template}") {
        RunFrames(3);
        SaveManager::SetLocale(language);
        // Language and dialog have to be in place before the screen is shown, so that it comes up
        // in the right one.
        DialogManager::RefreshDialogMap();
        GameController::ShowNameSelectionScreen({}, asking);
        RunSeconds(2);
        screen = GameController::GetNameSelectScreen();
    }
    /// The key with that letter, on the page that shows.
    void Type(const std::string& name) {
        for (const char32_t letter : Text::Characters(name)) {
            // The page is chosen anew for each letter, since typing may turn it: after the É the
            // small letters are up. A letter without an active key on that page is left out
            // without a word.
            for (const Ref<NameSelectScreenButton>& each : screen->lowerCase ? screen->lowerCaseButtons : screen->upperCaseButtons) {
                if (each->character == Text::FromCharacters({&letter, 1}) && each->object->IsActiveInScene()) each->OnButtonPress();
            }
            RunFrames(1);
        }
    }
    void Press(Function function) {
        screen->OnButtonPress(function, "");
        RunFrames(1);
    }

    Ref<NameSelectScreen> screen;
};
}

TEST_CASE("A name begins with a capital and has nine letters at most") {
    NameGame game;
    REQUIRE(game.screen);
    CHECK_FALSE(game.screen->finishButton->interactable);
    game.Type("Éva");
    CHECK(game.screen->currentName == "Éva");
    CHECK(game.screen->finishButton->interactable);
    game.Type("abcdefghij");
    // Three letters were there, so six more fit and g to j are dropped.
    CHECK(game.screen->currentName == "Évaabcdef");
    game.Press(Function::DeleteChar);
    game.Type("z");
    CHECK(game.screen->currentName == "Évaabcdez");
    // One more than there are letters: deleting from an empty name does no harm, and the capitals
    // are back for the next one.
    for (int i = 0; i < 10; ++i) game.Press(Function::DeleteChar);
    CHECK(game.screen->currentName.empty());
    CHECK_FALSE(game.screen->lowerCase);
    CHECK_FALSE(game.screen->finishButton->interactable);
}

TEST_CASE("Whoever only ever presses the button gets a long name, and through") {
    NameGame game;
    const auto press = [&game](int times) {
        for (int i = 0; i < times; ++i) {
            Input::InjectKey("keyboard/space", true);
            game.RunFrames(2);
            Input::InjectKey("keyboard/space", false);
            game.RunFrames(2);
        }
    };
    // The first press finds the cursor.
    press(11);
    CHECK(game.screen->currentName == "Aaaaaaaaa");
    REQUIRE(game.screen->isConfirmScreen);
    press(2);
    game.RunSeconds(3);
    CHECK_FALSE(game.screen);
    CHECK(SaveManager::GetPlayerName() == "Aaaaaaaaa");
}

TEST_CASE("Who asks for a name doesn't take every one") {
    NameGame game;
    REQUIRE(game.screen);
    struct {
        const char* name;
        const char* answer;
    } const cases[] = {{"Nobody", "npc.Postwoman.dialogPoint.nameSelectInterjection_nobody"}, {"Xshity", nullptr}};
    std::string before;
    for (const auto& each : cases) {
        CAPTURE(each.name);
        game.Type(each.name);
        game.Press(Function::ShowConfirm);
        game.Press(Function::Finish);
        REQUIRE(game.screen->currentInterjectbubble);
        CHECK_FALSE(game.screen->npcHidden);
        if (each.answer) CHECK(game.screen->currentInterjectbubble->GetText() == DialogManager::GetFormattedDialog(each.answer));
        game.Press(Function::HideConfirm);
        CHECK(game.screen->npcHidden);
        while (!game.screen->currentName.empty()) game.Press(Function::DeleteChar);
    }
    game.Type("Mo");
    game.Press(Function::ShowConfirm);
    game.Press(Function::Finish);
    game.RunSeconds(3);
    CHECK_FALSE(game.screen);
    CHECK(SaveManager::GetPlayerName() == "Mo");
    CHECK(ScenePlayer::PlayerControlEnabled());
}

TEST_CASE("All kana can be written, and who asks knows her name in them") {
    NameGame game("ExploreFriend", "jp");
    REQUIRE(game.screen);
    struct {
        const char* keys;
        const char* name;
    } const cases[] = {
        {"カ゛キ゛゛", "ガキ"}, {"ハ゜ヒ゛゜フ小", "パピフ"}, {"小゛ナ゛", "ナ"}, {"ツ小ヤ小小", "ッヤ"}, {"アイウエオカキクケ゛", "アイウエオカキクゲ"}};
    for (const auto& each : cases) {
        game.Type(each.keys);
        CHECK(game.screen->currentName == each.name);
        while (!game.screen->currentName.empty()) game.Press(Function::DeleteChar);
    }
    // One Shift turns from katakana to hiragana, and that page stays while the whole name is
    // typed.
    game.Press(Function::Shift);
    game.Type("りう゛い小す゛");
    CHECK(game.screen->currentName == "りゔぃず");
    game.Press(Function::ShowConfirm);
    game.Press(Function::Finish);
    REQUIRE(game.screen->currentInterjectbubble);
    CHECK(game.screen->currentInterjectbubble->GetText() == DialogManager::GetFormattedDialog("npc.ExploreFriend.dialogPoint.nameSelectInterjection_riviz"));
}

TEST_CASE("The cursor over the letters goes one step for each push, from row to row") {
    NameGame game;
    const Ref<NameSelectScreen> screen = game.screen;
    const auto push = [&](float x, float y) {
        // The second call is the stick still being held and mustn't move the cursor again; the
        // zeros let it go, so that the next push counts.
        screen->ProcessControllerSelection(x, y, false, false);
        screen->ProcessControllerSelection(x, y, false, false);
        screen->ProcessControllerSelection(0, 0, false, false);
        return Vector2(static_cast<float>(screen->cursorX), static_cast<float>(screen->cursorY));
    };
    // The first push only brings the cursor to the first key.
    CHECK(push(1, 0) == Vector2(0, 0));
    CHECK(push(1, 0) == Vector2(1, 0));
    CHECK(push(0, -1) == Vector2(1, 1));
    CHECK(push(-1, 0) == Vector2(0, 1));
    // Left from the start of a row leads to the end of the row above. Likewise up from the top row
    // leads to row 5, and right from the last key to the first.
    CHECK(push(-1, 0) == Vector2(5, 0));
    CHECK(push(0, 1) == Vector2(5, 5));
    CHECK(push(1, 0) == Vector2(0, 0));
}

TEST_CASE("The cursor leaves a wide key with one step") {
    NameGame game("Postwoman", "jp");
    const auto go = [&](float x, float y) {
        game.screen->ProcessControllerSelection(0, 0, false, false);
        game.screen->ProcessControllerSelection(x, y, false, false);
        // The buttons lie in one list, row after row: with 10 in a row, column 3 of row 2 is
        // number 23.
        return game.screen->upperCaseButtons[static_cast<size_t>(game.screen->cursorY * game.screen->charsInRow + game.screen->cursorX)]->object->GetName();
    };
    go(1, 0);
    CHECK(go(0, 1) == "Shift");
    CHECK(go(1, 0) == "Delete");
    CHECK(go(1, 0) == "Finish");
    // Keys are wider than one step of the grid here, yet one push goes from Finish round to the
    // first key, and one push goes back.
    CHECK(go(1, 0) == "0");
    CHECK(go(-1, 0) == "Finish");
    CHECK(go(0, 1) == "49");
}
