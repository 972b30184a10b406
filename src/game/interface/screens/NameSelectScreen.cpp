/*
 * Builds a name from key presses and hands it over after a confirmation. Keys and the gamepad's
 * cursor both end in OnButtonPress, which changes the name, the page or the confirm screen. The
 * cursor is a place in the list of buttons that CurrentButtons picks, so its meaning depends on
 * the page. Finish first lets the asking character object; only an accepted name fades the screen
 * out and reaches `endEvent`. The character's head is moved in Frame, which follows `npcHidden`.
 */
#include "game/interface/screens/NameSelectScreen.h"

#include <algorithm>
#include <cmath>

#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/platform/Text.h"
#include "game/characters/npc/NPCExpressionController.h"
#include "game/characters/npc/NPCLookTarget.h"
#include "game/core/input/HapticsController.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/RandomTools.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/SpriteText.h"
#include "game/dialog/TextBubble.h"
#include "game/interface/screens/Kana.h"

using Function = NameSelectScreenButton::Function;

void NameSelectScreen::FirstFrame() {
    cursorBlinkCoroutine = BlinkCursor();
    // The name is still empty; NameChanged switches this key on with the first letter.
    if (finishButton) finishButton->SetInteractable(false);
    if (selectorImage) cursorInitialSize = selectorImage->size;
    if (loadKeyboardFromDialog) {
        LoadKeyboardFromDialog("nameSelectScreen.characters.upper", upperCaseButtons);
        LoadKeyboardFromDialog("nameSelectScreen.characters.lower", lowerCaseButtons);
    }
    GameController::ShowUi(false, this);
    // The one who asks looks over the lower edge of the view, however high that is.
    if (interjectNpcTransform) interjectNpcTransform->Parent()->SetLocalPosition({0, -SceneCamera::GetRealWorldScreenHeight() / 2, 0});
}

// Keys beyond the end of the text get an empty character, and letters beyond the last key are left
// out, though the returned count includes them. A wide key that is listed several times keeps the
// letter of its last place.
int NameSelectScreen::LoadKeyboardFromDialog(const std::string& aDialogKey, const std::vector<Ref<NameSelectScreenButton>>& aButtons) {
    const std::u32string letters = Text::Characters(DialogManager::GetDialogFromKey(aDialogKey));
    for (size_t i = 0; i < aButtons.size(); ++i) aButtons[i]->character = i < letters.size() ? Text::FromCharacters(letters.substr(i, 1)) : "";
    return static_cast<int>(letters.size());
}

void NameSelectScreen::Frame() {
    // Only the stronger direction counts, so that a slanted push doesn't move both ways. If both
    // are equal, the vertical one stays.
    float x = VirtualInput::GetAxis("ControllerHorizontal"), y = VirtualInput::GetAxis("ControllerVertical");
    (std::abs(x) > std::abs(y) ? y : x) = 0;
    ProcessControllerSelection(x, y, VirtualInput::GetButtonDown("ControllerSelectForward"), VirtualInput::GetButtonDown("ControllerSelectBack"));

    if (!interjectNpcTransform) return;
    // NpcInterject and NpcHide only flip `npcHidden`; the head glides to its new height here.
    const Vector3& goal = npcHidden ? normalNpcHeight : interjectNpcHeight;
    interjectNpcTransform->SetLocalPosition(Smooth(interjectNpcTransform->LocalPosition(), goal, interjectRefVelocity, 0.3f, 50, Clock::FrameTime()));
}

void NameSelectScreen::Destroyed() {
    if (currentInterjectbubble) currentInterjectbubble->AsynchCloseEarly();
}

// ---- Writing. ----

void NameSelectScreen::OnButtonPress(Function aFunction, const std::string& aChar) {
    // `oncePerFrame` is used up by the first press and set again in LateFrame. After Finish has
    // accepted the name, presses during the fade are ignored.
    if (isFinished || !std::exchange(oncePerFrame, false)) return;
    switch (aFunction) {
        case Function::AddChar: AddChar(aChar); break;
        case Function::DeleteChar: DeleteChar(); break;
        case Function::Shift:
            if (!isConfirmScreen) SwitchCase(!lowerCase);
            break;
        case Function::ShowConfirm: ShowConfirm(true); break;
        case Function::HideConfirm: ShowConfirm(false); break;
        case Function::Finish: Finish(); break;
    }
    HapticsController::PerformHaptic(0.5f);
}

void NameSelectScreen::AddChar(const std::string& aChar) {
    // A mark changes the last letter and doesn't make the name longer, so neither the page nor the
    // cursor has to follow.
    if (Kana::IsMark(aChar)) {
        currentName = Kana::Mark(currentName, aChar);
        return NameChanged();
    }
    currentName += aChar;
    NameChanged();
    // The page changes before the cursor is led away, because LeadCursorToFinish searches the page
    // that shows.
    if (autoShiftLowerCase && !lowerCase) SwitchCase(true);
    if (cursorX >= 0 && Text::Characters(currentName).size() + 1 >= static_cast<size_t>(maxPlayerNameLength)) LeadCursorToFinish();
}

// Works on whole characters rather than bytes, so a letter like ば goes in one step. An emptied
// name brings the capitals back for its new first letter.
void NameSelectScreen::DeleteChar() {
    if (isConfirmScreen) return;
    std::u32string letters = Text::Characters(currentName);
    if (!letters.empty()) letters.pop_back();
    currentName = Text::FromCharacters(letters);
    NameChanged();
    if (letters.empty() && autoShiftLowerCase) SwitchCase(false);
}

void NameSelectScreen::NameChanged() {
    RefreshTextBox();
    const int length = static_cast<int>(Text::Characters(currentName).size());
    // With a maximum of 10, the letter keys still work at eight letters and are switched off at
    // nine.
    for (const Ref<NameSelectScreenButton>& each : charButtons) each->SetInteractable(length < maxPlayerNameLength - 1);
    if (finishButton) finishButton->SetInteractable(length > 0);
    AudioManager::PlaySound(buttonSound);
    // A remark was about the name as it was before, so it ends here.
    NpcHide();
}

void NameSelectScreen::SwitchCase(bool toLowerCase) {
    lowerCase = toLowerCase;
    ShowPage();
}

void NameSelectScreen::ShowPage() {
    if (upperCaseContainer) upperCaseContainer->SetActive(!isConfirmScreen && !lowerCase);
    if (lowerCaseContainer) lowerCaseContainer->SetActive(!isConfirmScreen && lowerCase);
    // Some keys belong to both pages and lie outside of them.
    for (const Ref<NameSelectScreenButton>& each : lowerCaseButtons) each->object->SetActive(!isConfirmScreen);
}

void NameSelectScreen::ShowConfirm(bool enable) {
    confirmBox->SetActive(enable);
    AudioManager::PlaySound(buttonSound);
    // Must be set before ShowPage, which reads it. The cursor is hidden because its place would
    // mean another key in the other list; the next press of the action button then only shows it
    // again, and doesn't confirm by accident.
    isConfirmScreen = enable;
    ShowPage();
    HideCursor();
    if (!enable) NpcHide();
}

void NameSelectScreen::Finish() {
    // A refused name leaves the confirm screen open and `isFinished` unset, so the player can go
    // back and change it.
    if (ShouldInterject(currentName)) return;
    isFinished = true;
    AudioManager::PlaySound(finishSound);
    NpcHide();
    ScreenEffects::FadeOutScreen(0.5f, {this, [this] {
                                            // Held separately because the listener may do
                                            // anything, even remove this component, before the
                                            // screen is destroyed.
                                            const Ref<Object> screen = object;
                                            endEvent(currentName);
                                            screen->Destroy();
                                        }});
}

// The cursor is added only to what is shown and never becomes part of `currentName`.
void NameSelectScreen::RefreshTextBox() {
    if (nameTextBox) nameTextBox->SetText(currentName + (cursorVisible ? cursorCharacter : ""));
}

// On and off take `cursorBlinkTime` each, so 0.5 makes one blink a second.
Routine NameSelectScreen::BlinkCursor() {
    while (true) {
        cursorVisible = true;
        RefreshTextBox();
        co_await Seconds(cursorBlinkTime);
        cursorVisible = false;
        RefreshTextBox();
        co_await Seconds(cursorBlinkTime);
    }
}

// ---- The cursor. ----

const std::vector<Ref<NameSelectScreenButton>>& NameSelectScreen::CurrentButtons() const {
    return isConfirmScreen ? confirmSelectionButtons : lowerCase ? lowerCaseButtons : upperCaseButtons;
}

// Gives null for places outside the list. That covers the hidden cursor too: with six keys in a
// row, -1 and -1 make place -7.
Ref<NameSelectScreenButton> NameSelectScreen::ButtonAt(int place) const {
    const std::vector<Ref<NameSelectScreenButton>>& buttons = CurrentButtons();
    return place >= 0 && place < std::ssize(buttons) ? buttons[static_cast<size_t>(place)] : nullptr;
}

// A push counts once; the stick and both select buttons must be at rest before the next step. The
// action button is checked after the move, so it presses the key that the cursor has just reached.
void NameSelectScreen::ProcessControllerSelection(float xAxis, float yAxis, bool selectForward, bool selectBack) {
    if (xAxis == 0 && yAxis == 0 && !selectForward && !selectBack) {
        controllerAxisReset = true;
    } else if (std::exchange(controllerAxisReset, false)) {
        ControllerMoveCursor(FindNextPlace(xAxis, yAxis, selectForward, selectBack));
    }
    if (VirtualInput::GetButtonDown("ControllerAction")) ControllerSelectButton();
}

int NameSelectScreen::FindNextPlace(float xAxis, float yAxis, bool selectForward, bool selectBack) const {
    // A hidden cursor appears on the first key, whatever the direction. The empty list has to be
    // caught here, since FindPlaceBeside divides by its size.
    if (cursorX < 0 || CurrentButtons().empty()) return 0;
    if (xAxis > 0 || selectForward) return FindPlaceBeside(1);
    if (xAxis < 0 || selectBack) return FindPlaceBeside(-1);
    if (isConfirmScreen) return CursorPlace();
    // Up from row 0 of six gives (0 + 5) % 6 = 5, and down from row 5 gives 0.
    const int row = (cursorY + (yAxis > 0 ? charsInCol - 1 : 1)) % charsInCol;
    // The last row may be a short one.
    return std::min(row * charsInRow + cursorX, static_cast<int>(CurrentButtons().size()) - 1);
}

// After the end of a row the next one begins, and after the last key the first. A wide key fills several places: the cursor
// leaves all of them at once.
int NameSelectScreen::FindPlaceBeside(int step) const {
    // Adding `count` keeps the sum from going below 0: left from place 0 of 36 leads to 35. If a
    // wide key fills places 30 to 32, a step right from 30 leads to 33. The loop also ends on
    // coming back to `start`, as it would when one key fills the whole list.
    const int count = static_cast<int>(CurrentButtons().size()), start = CursorPlace();
    int place = start;
    do place = (place + step + count) % count;
    while (place != start && ButtonAt(place) == ButtonAt(start));
    return place;
}

// Splits the place into column and row, the reverse of CursorPlace: with six in a row, 14 becomes
// column 2 and row 2.
void NameSelectScreen::ControllerMoveCursor(int place) {
    cursorX = place % charsInRow;
    cursorY = place / charsInRow;
    if (!selector) return;
    selector->SetActive(true);
    AudioManager::PlaySound(buttonSound);
    const Ref<NameSelectScreenButton> button = ButtonAt(place);
    if (!button) return;
    selector->SetPosition(Vector2(button->Position()));
    // Set back first, or the frame would keep the width of a wide key it has just left.
    selectorImage->size = cursorInitialSize;
    // Some keys are wider than letters.
    if (const Ref<SpriteRenderer> face = button->Get<SpriteRenderer>()) selectorImage->size.x = std::max(cursorInitialSize.x, face->size.x + 0.2f);
}

void NameSelectScreen::ControllerSelectButton() {
    // The first press only shows what the next one means.
    if (cursorX < 0) return ControllerMoveCursor(0);
    const Ref<NameSelectScreenButton> button = ButtonAt(CursorPlace());
    if (selector && button) button->OnButtonPress();
}

// For a wide key this finds its first place. If the list doesn't hold the key, the cursor stays
// where it is.
void NameSelectScreen::LeadCursorToFinish() {
    const std::vector<Ref<NameSelectScreenButton>>& buttons = CurrentButtons();
    const auto key = std::find(buttons.begin(), buttons.end(), finishButton);
    if (key != buttons.end()) ControllerMoveCursor(static_cast<int>(key - buttons.begin()));
}

void NameSelectScreen::HideCursor() {
    cursorX = cursorY = -1;
    if (selector) selector->SetActive(false);
}

// ---- The character who asks for the name. ----

void NameSelectScreen::SetNpcName(const std::string& aNpcName) {
    npcName = aNpcName;
    if (npc) npc->subjectName = npcName;
    for (const InterjectNpc& each : interjectNpcs) {
        if (each.name != npcName) continue;
        each.npcObject->SetActive(true);
        interjectNpcSet = true;
        npcExpression = each.expressionController;
        if (npc) npc->textSoundEffect = each.talkSound;
    }
}

// Returns true if the name is refused. Bad words are looked for first, then a remark written for
// just this name: " Moon " is trimmed and put in lower case, and is refused if the character has a
// dialog nameSelectInterjection_moon.
bool NameSelectScreen::ShouldInterject(const std::string& aName) {
    if (!interjectNpcSet || !npc || !npcExpression || !interjectNpcTransform) return false;
    if (!std::exchange(badWordsInitialized, true)) badWords = Text::Split(DialogManager::GetDialogFromKey("nameSelectScreen.badWords"), ',');
    if (DialogManager::HoldsAnyOf(aName, badWords)) {
        int line = lastRandomBad;
        // Draws again while the line is the same as last time, so remarks rarely repeat. The limit
        // of 50 keeps the loop from running on.
        for (int i = 0; i < 50 && line == lastRandomBad; ++i) line = RandomTools::RandomIntInclusive(1, 3);
        lastRandomBad = line;
        NpcInterject(interjectDialogPrefix + "bad" + Text::From(line));
        return true;
    }
    const std::string name = UsualSpelling(Text::ToLower(Text::Trim(aName)));
    if (!DialogManager::DialogKeyExists(DialogPoint(interjectDialogPrefix + name))) return false;
    NpcInterject(interjectDialogPrefix + name);
    return true;
}

// Expects lower case. The text holds groups parted by commas, with words parted by spaces: the
// first word is the one compared and the last is the result, so "Luna moon" turns "luna" into
// "moon".
std::string NameSelectScreen::UsualSpelling(const std::string& aName) {
    for (const std::string& each : Text::Split(DialogManager::GetDialogFromKey("nameSelectScreen.spellings"), ',')) {
        const std::vector<std::string> spellings = Text::Split(Text::Trim(each), ' ');
        if (Text::ToLower(spellings.front()) == aName) return spellings.back();
    }
    return aName;
}

void NameSelectScreen::NpcInterject(const std::string& aDialog) {
    // While a remark is out, another refusal neither restarts nor replaces it.
    if (!std::exchange(npcHidden, false)) return;
    if (currentInterjectbubble) currentInterjectbubble->AsynchCloseEarly();
    currentInterjectbubble = npc->ForceSayDialogAsynch(aDialog, 999);
    // The expression is optional and stands under the key of the dialog with ".expr" added;
    // without it the face stays as it is.
    const std::string expression = DialogPoint(aDialog) + ".expr";
    if (DialogManager::DialogKeyExists(expression)) npcExpression->SetExpression(DialogManager::GetDialogFromKey(expression));
}

void NameSelectScreen::NpcHide() {
    // Called on each change of the name, so it does nothing if the head is already down.
    if (std::exchange(npcHidden, true)) return;
    if (currentInterjectbubble) currentInterjectbubble->AsynchCloseEarly();
}

REGISTER_RECORD(NameSelectScreen::InterjectNpc, FIELDS(name, npcObject, expressionController, talkSound))
REGISTER_COMPONENT(NameSelectScreen, FIELDS(maxPlayerNameLength, nameTextBox, charButtons, upperCaseContainer, lowerCaseContainer, confirmBox, finishButton,
                                            selector, selectorImage, autoShiftLowerCase, upperCaseButtons, lowerCaseButtons, confirmSelectionButtons,
                                            charsInRow, charsInCol, buttonSound, finishSound, cursorCharacter, cursorBlinkTime, npc, interjectNpcTransform,
                                            interjectNpcHeight, normalNpcHeight, interjectNpcs, loadKeyboardFromDialog))
