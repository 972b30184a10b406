/*
 * Sends each line of the machine either to its screen or to the usual speech of NPC, depending on
 * a ".screenText" part in the line's key. AddTextBubble, AddOptionBubble and
 * PerformAsynchDialogRaw all make this choice; lines for the screen aim at screenTarget and use
 * the bubble from GetScreenBubble. ProcessDialogEffects lets a line change the face.
 */
#include "game/story/machine/SadMachine.h"

#include <algorithm>
#include <array>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"

void SadMachine::FirstFrame() {
    Base::FirstFrame();
    if (!screenOffAtStart && GetNpcAnimator()) GetNpcAnimator()->CrossFade("NoFace");
}

// Clears the face, so that the expression of the last line doesn't stay set in the animator.
void SadMachine::Disabled() {
    if (GetNpcAnimator()) GetNpcAnimator()->SetInt("face", static_cast<int>(Face::None));
    Base::Disabled();
}

void SadMachine::ProcessDialogEffects(const std::string& aDialogKeyIndex) {
    AddEffect(aDialogKeyIndex, ".sadMachineFace", [this](const std::string& text) {
        // The place in this list is the number the animator gets, so the order must match the Face
        // enum: "idle" is at 2, like Face::Idle. An unknown name leaves the face as it is.
        static constexpr std::array faces{"none", "closed", "idle", "squint"};
        const auto face = std::find(faces.begin(), faces.end(), Text::ToLower(Text::Trim(text)));
        if (face != faces.end() && GetNpcAnimator()) GetNpcAnimator()->SetInt("face", static_cast<int>(face - faces.begin()));
    });
    Base::ProcessDialogEffects(aDialogKeyIndex);
}

void SadMachine::AddTextBubble(const std::string& fullDialogKey) {
    if (HasPart(fullDialogKey, ".screenText")) {
        // This branch doesn't go through Base, so it has to apply the line's effects itself.
        ProcessDialogEffects(fullDialogKey);
        DialogManager::AddTextBubble(fullDialogKey, screenTarget, textSoundEffect, GetScreenBubble());
        return;
    }
    // Comes before the line is added, so the closing of the screen's bubble is queued ahead of it.
    LeaveScreen(fullDialogKey);
    Base::AddTextBubble(fullDialogKey);
}

void SadMachine::AddOptionBubble(const std::string& fullDialogKey, const std::vector<TextOptionChoice>& choices, const Listener<int>& resultAction) {
    if (HasPart(fullDialogKey, ".screenText")) {
        ProcessDialogEffects(fullDialogKey);
        DialogManager::AddOptionBubble(fullDialogKey, screenTarget, textSoundEffect, GetScreenBubble(), choices, resultAction);
        return;
    }
    LeaveScreen(fullDialogKey);
    Base::AddOptionBubble(fullDialogKey, choices, resultAction);
}

/// Unset: lines on the screen look like any others.
Ref<Object> SadMachine::GetScreenBubble() const { return screenTextBubble ? screenTextBubble->object : nullptr; }

/// After a line with ".endScreenText" the screen's bubble closes, and the next line is said aloud again.
void SadMachine::LeaveScreen(const std::string& line) {
    // Queued rather than done at once, for earlier lines may still be waiting to be shown.
    if (HasPart(line, ".endScreenText")) DialogManager::AddActionTrigger({this, [] { DialogManager::CloseCurrentTextBubble(); }});
}

Ref<TextBubble> SadMachine::PerformAsynchDialogRaw(const std::string& aFullDialogKey, float duration, bool forceSay, bool cancelDialog,
                                                   bool keepBubbleInCamera) {
    if (!HasPart(aFullDialogKey, ".screenText")) {
        return Base::PerformAsynchDialogRaw(aFullDialogKey, duration, forceSay, cancelDialog, keepBubbleInCamera);
    }
    // forceSay and keepBubbleInCamera matter only to Base; a line on the screen ignores them.
    if (cancelDialog) CancelMyDialogs();
    ProcessDialogEffects(aFullDialogKey);
    currentAsynchBubble = DialogManager::AddAsynchTextBubble(aFullDialogKey, screenTarget, duration, textSoundEffect, GetScreenBubble());
    return currentAsynchBubble;
}

REGISTER_COMPONENT(SadMachine, FIELDS(screenTextBubble, screenTarget, customAnim, screenOffAtStart))
