/*
 * Runs the troll's riddles as a chain of dialog points: GetNextPoint picks the next point from the
 * last one and the chosen answer, and what must happen along with it travels in the returned
 * NextPoint. Each answer first leads to a "waitFor" point, where the thumb is shown, and then to
 * the spoken verdict. Frame watches for a player who walks past, which overrides the riddles for
 * good. What he remembers is saved as character values, and Enabled reads it back.
 */
#include "game/story/country/BridgeTroll.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"
#include "game/save/SaveManager.h"
#include "game/story/country/BridgelessTroll.h"

namespace {
constexpr const char* IMPOSSIBLE_RIDDLE = "ImpossibleRiddle";
constexpr const char* RIDDLE_FAILED = "RiddleFailed";
}

void BridgeTroll::InitializeVariables() {
    SetCharacterInt(ranPastKey, 0);
    SetCharacterInt(ranPastTimePeriodKey, -1);
    SetCharacterInt(IMPOSSIBLE_RIDDLE, 0);
    SetCharacterInt(RIDDLE_FAILED, 0);
    SetCharacterInt(BridgelessTroll::firstTimeKey, 1);
    // Neither 0 nor 1, so BridgeTrollCageScene::Greet takes it as no decision yet.
    SetCharacterInt(pursueRiddlesKey, -1);
}

void BridgeTroll::Enabled() {
    Base::Enabled();
    ranPast = GetCharacterInt(ranPastKey) == 1;
    // Having been passed outranks the unanswerable riddle, in the same order as in GetNextPoint.
    impossibleRiddle = !ranPast && GetCharacterInt(IMPOSSIBLE_RIDDLE) == 1;
    resetAnim = true;
    // In the time period in which he was passed he stays here in shock. Once the current period is
    // later than the saved one, the other troll takes his place.
    if (!ranPast || GetCharacterInt(ranPastTimePeriodKey) >= SaveManager::GetCurrentTimePeriod()) return;
    if (bridgelessTroll) bridgelessTroll->object->SetActive(true);
    object->Destroy();
}

void BridgeTroll::Disabled() {
    Base::Disabled();
    StopLaughing();
    // A troll who was about to send the player away takes up from "returnAfterFail" when he is
    // back, which leads to "begoneAgain".
    if (ForeseeNextPoint().starts_with("begone")) SetCurrentDialogKey("returnAfterFail");
}

void BridgeTroll::Frame() {
    Base::Frame();
    // NoticeWalkingPast sets ranPast, so this fires once. The player must have been noticed, and
    // height alone decides: with the default of 2, a troll at y 10 is passed above y 12.
    if (!ranPast && IsNoticedPlayer() && GetPlayer()->Position().y - Position().y > playerYDistanceTrigger) NoticeWalkingPast();
    // The flag is cleared on the first frame after enabling, whether or not there is a shock to
    // restore.
    if (std::exchange(resetAnim, false) && ranPast) RestoreAnimator();
}

// ---- Walking past. ----

void BridgeTroll::NoticeWalkingPast() {
    StopLaughing();
    isShowingThumb.End();
    CancelMyDialogs();
    SetAnimTrigger("shock");
    if (anim) anim->SetBool("inShock", true);
    AudioManager::PlaySound(runPastSound);
    SetCharacterInt(ranPastKey, 1);
    // The period is saved along with the flag, because Enabled compares it to decide when this
    // troll has to go.
    SetCharacterInt(ranPastTimePeriodKey, SaveManager::GetCurrentTimePeriod());
    ranPast = true;
    useNoticeEffect = false;
    ClearAllLooseDialog();
}

void BridgeTroll::RestoreAnimator() {
    useNoticeEffect = false;
    if (anim) anim->SetBool("inShock", true);
    SetAnimTrigger("autoShock");
    ClearAllLooseDialog();
}

// ---- Riddles. ----

NextPoint BridgeTroll::GetNextPoint(const std::string& point) {
    // These three states come before any look at the point, so they cut off the riddles wherever
    // they stand. While he laughs there is no next point at all.
    if (ranPast) return {"shock"};
    if (currentlyLaughing) return {};
    if (impossibleRiddle) return {"impossibleRiddle"};
    if (point == DIALOG_KEY_INITIAL_VALUE) return {"halt"};
    if (point == "halt" || point == "haltAgain") {
        switch (GetCharacterOptionResult(point)) {
            case 0: return CallCorrect("1");
            case 1: return CallIncorrect("waitForIncorrectAnswer1");
            default: return {"haltAgain"};
        }
    }
    if (point == "leftMidRiddle") return {"haltAgain"};
    if (point == "correctAnswer1") return AskSecondRiddle();
    if (point == "correctAnswer2") {
        // No option is read here: whatever the player chose for the third riddle is wrong.
        NextPoint last = CallIncorrect("waitForIncorrectAnswer3");
        // The original change is kept and run first, so the thumb still goes down. Then the
        // laughter is set to loop and the riddle is saved as asked, which Enabled turns into
        // impossibleRiddle next time.
        last.change = [this, change = last.change] {
            change();
            loopLaughter = true;
            ClearAllLooseDialog();
            SetCharacterInt(IMPOSSIBLE_RIDDLE, 1);
        };
        return last;
    }
    // The troll has shown his thumb, and now says what he thinks.
    if (point.starts_with("waitForCorrectAnswer")) return {"correctAnswer" + point.substr(point.size() - 1)};
    // The last character carries the riddle's number over: "waitForIncorrectBAnswer2" becomes
    // "incorrectBAnswer2". The B keeps apart the two wrong answers to the second riddle.
    if (point.starts_with("waitForIncorrectBAnswer")) return Fail("incorrectBAnswer" + point.substr(point.size() - 1));
    if (point.starts_with("waitForIncorrectAnswer")) return Fail("incorrectAnswer" + point.substr(point.size() - 1));
    // Has to stand before the next line, whose "incorrect" would also match "incorrectAnswer3".
    if (point.starts_with("incorrectAnswer3") || point == "returnAfterFail") return {"begoneAgain"};
    if (point.starts_with("incorrect") || point.starts_with("begone")) return {"begone"};
    return {};
}

NextPoint BridgeTroll::AskSecondRiddle() {
    switch (GetCharacterOptionResult("correctAnswer1")) {
        case 0: return CallIncorrect("waitForIncorrectAnswer2");
        case 1: return CallIncorrect("waitForIncorrectBAnswer2");
        case 2: return CallCorrect("2");
        default: return {"haltAgain"};
    }
}

NextPoint BridgeTroll::CallCorrect(const std::string& number) {
    return {"waitForCorrectAnswer" + number, [this] { OnCorrectAnswer(); }};
}
// The thumb is shown by the change and not here, since ForeseeNextPoint also comes through
// GetNextPoint just to look.
NextPoint BridgeTroll::CallIncorrect(const std::string& point) {
    return {point, [this] { OnIncorrectAnswer(); }};
}

NextPoint BridgeTroll::Fail(const std::string& point) {
    return {point, [this] {
                SetCharacterInt(RIDDLE_FAILED, 1);
                ClearAllLooseDialog();
            }};
}

void BridgeTroll::OnLoosePlayer() {
    // Not BridgeTrollBase::OnLoosePlayer: what the troll says next depends on how far the riddles have come.
    if (ranPast) return;
    const std::string next = ForeseeNextPoint();
    // If a failure is already due, walking away doesn't undo it. Otherwise, unless a failure is
    // saved, "leftMidRiddle" makes him begin again with "haltAgain".
    if (next.starts_with("waitForIncorrectAnswer") || next.starts_with("incorrectAnswer") || next.starts_with("begone")) {
        SetCurrentDialogKey("returnAfterFail");
    } else if (GetCharacterInt(RIDDLE_FAILED) != 1) {
        SetCurrentDialogKey("leftMidRiddle");
    }
}

// ---- Laughing. ----

void BridgeTroll::PerformCustomAction(const std::string& anAction) {
    if (anAction != "laugh") return Base::PerformCustomAction(anAction);
    if (anim) anim->SetBool("loopLaughter", loopLaughter);
    // A second "laugh" must not leave two loops adding bubbles side by side.
    laughCoroutine.Stop();
    laughCoroutine = Laugh();
}

Routine BridgeTroll::Laugh() {
    currentlyLaughing = true;
    for (;;) {
        // Swaps 1 and 2. The index starts at 1, so the first bubble is laughter.2, the next
        // laughter.1.
        laughterIndex = 3 - laughterIndex;
        laughBubble =
            DialogManager::AddAsynchTextBubble(GetCharacterKeyPrefix() + "laughter." + std::to_string(laughterIndex), GetDialogTarget(), 2, textSoundEffect);
        co_await Seconds(4);
    }
}

// The loop in Laugh has no end of its own. Clearing currentlyLaughing also lets GetNextPoint give
// points again.
void BridgeTroll::StopLaughing() {
    loopLaughter = currentlyLaughing = false;
    laughCoroutine.Stop();
    if (laughBubble) laughBubble->AsynchCloseEarly();
    if (anim) anim->SetBool("loopLaughter", false);
}

REGISTER_COMPONENT(BridgeTroll, FIELDS(bridgelessTroll, playerYDistanceTrigger))
