/*
 * Keeps the number of the inserted tape in the save and builds the dialog keys from it.
 * PlayDialogDeck stores the number and wakes the machine; when the scene starts, isActive decides
 * between the tape's talk and the line for no tape. GetNextPoint then leads through the talk by
 * the saved number and the player's answers. When the dialog ends, DialogDeckOver switches the
 * tape player off and stops the music.
 */
#include "game/story/machine/SadMachineDialogDeckScene.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/characters/npc/SceneCapableDialog.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/sound/MusicChunk.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/story/machine/SadMachineDialogDeckPlayer.h"

void SadMachineDialogDeckScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    sceneCanRepeat = true;
}

int SadMachineDialogDeckScene::GetCurrentDeckIndex() const { return SaveManager::GetInt(TAPE_INDEX_KEY, 0); }

void SadMachineDialogDeckScene::PlayDialogDeck(int aDialogDeck) {
    SaveManager::SetInt(TAPE_INDEX_KEY, aDialogDeck);
    // Each tape has its own mark: tape 2 sets "DialogDeckPlayed.2". ReplayExistingTape alone
    // touches neither mark nor number, so a replay uses the tape stored last.
    SaveManager::SetInt(std::string(TAPE_PLAYED_KEY) + "." + std::to_string(aDialogDeck), 1);
    ReplayExistingTape();
}

void SadMachineDialogDeckScene::ReplayExistingTape() {
    GetNPC()->SetCurrentDialogKey(preDeckDialogKey);
    SetMachineActive();
}

void SadMachineDialogDeckScene::SetMachineActive() {
    isActive = true;
    GetNPC()->GetNpcAnimator()->SetInt("face", 0);
    // No line has given a face yet to one that has just been woken.
    GetNPC()->GetNpcAnimator()->CrossFade("NoFace");
    // Nobody can talk to what is in his bag.
    if (Story::postGame) GetNPC()->OnInteract();
}

void SadMachineDialogDeckScene::SayDialogOnSceneStart(bool) {
    if (isActive) SayNextDialogDeck();
    else SayDialog(noTapeDialog);
}

void SadMachineDialogDeckScene::SayNextDialogDeck() {
    SayDialog(GetPreDialogDeckKey());
    // Used up as soon as the talk begins: another start of the scene gives noTapeDialog until
    // SetMachineActive is called again.
    isActive = false;
    if (deckPlayer) DialogManager::AddDialogOverListener({this, &SadMachineDialogDeckScene::DialogDeckOver});
}

// Asking changes the answer: the first call stores 1 and gives the key for the first tape, later
// calls give the ordinary one. Call it only when the text is really going to be said.
std::string SadMachineDialogDeckScene::GetPreDialogDeckKey() {
    if (SaveManager::GetInt(FIST_DIALOG_KEY) == 1) return preDeckDialogKey;
    SaveManager::SetInt(FIST_DIALOG_KEY, 1);
    return preDeckDialogKeyFirst;
}

void SadMachineDialogDeckScene::DialogDeckOver() {
    if (deckPlayer) deckPlayer->SetMachineActive(false);
    AudioManager::StopMusic();
}

NextPoint SadMachineDialogDeckScene::GetNextPoint(const std::string& point) {
    const int tape = GetCurrentDeckIndex();
    const std::string start = deckDialogKeyPrefix + std::to_string(tape);
    // Both introductions lead to the tape itself, with tape 2 to "deckDialog2".
    if (point == preDeckDialogKey || point == preDeckDialogKeyFirst) return start;
    if (point == noTapeDialog) return noTapeDialog;
    const int answer = GetNPC()->GetCharacterOptionResult(point);
    // Anything but answer 0 at the start counts as no. Both replies, and "deckDialog1b" itself,
    // lead to "deckDialog1b".
    if (tape == 1) return point != start ? "deckDialog1b" : answer == 0 ? "deckDialog1yes" : "deckDialog1no";
    if (tape == 2) {
        if (point == start) return answer == 0 ? "deckDialog2outside" : "deckDialog2inside";
        if (point == "deckDialog2outside") return answer == 0 ? "deckDialog2outsideYes" : "deckDialog2inside";
        if (point == "deckDialog2inside") return answer == 0 ? "deckDialog2workOnMachine" : "deckDialog2Talk";
        // The end of a branch, such as "deckDialog2Talk", leads back to the tape's first question.
        return start;
    }
    if (tape == 3) {
        if (point != start) return start;
        // Answers 0 to 2 give "deckDialog3-1" to "deckDialog3-3". Any other falls through to the
        // empty point below, as does a tape number without a branch here.
        if (answer >= 0 && answer < 3) return start + "-" + std::to_string(answer + 1);
    }
    return {};
}

void SadMachineDialogDeckScene::PerformCustomAction(const std::string& anAction) {
    if (anAction == "startMusic") {
        if (dialogDeckMusic) dialogDeckMusic->Play();
        HearOn();
    }
    // A recorded voice's line is only being lined up: those before it are read first.
    if (anAction == "startVoice") {
        HearOn();
        if (dialogDeckMusic) DialogManager::AddActionTrigger({this, [this] { dialogDeckMusic->Play(); }});
    }
    if (anAction == "stopMusic") AudioManager::StopMusic();
}

/// For a player who walked away in the middle and is back: the tape player runs again, until the tape has ended.
void SadMachineDialogDeckScene::HearOn() {
    // A tape player that is already running is left alone, so no second listener is added here.
    if (!deckPlayer || deckPlayer->isMachineActive) return;
    deckPlayer->SetMachineActive(true);
    DialogManager::AddDialogOverListener({this, &SadMachineDialogDeckScene::DialogDeckOver});
}

// GetNextPoint answers this key with itself, so the machine stays at that line until
// ReplayExistingTape sets another key.
void SadMachineDialogDeckScene::OnNpcDisable() { GetNPC()->SetCurrentDialogKey(noTapeDialog); }

REGISTER_COMPONENT(SadMachineDialogDeckScene,
                   FIELDS(noTapeDialog, TAPE_INDEX_KEY, deckDialogKeyPrefix, FIST_DIALOG_KEY, preDeckDialogKeyFirst, preDeckDialogKey, dialogDeckMusic))
