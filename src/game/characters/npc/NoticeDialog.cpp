/*
 * Lets a character notice the player, call out to him, and say something when he leaves. Frame
 * measures the distance: within noticeRange `target` is set and a delayed call may start, beyond
 * forgetRange it is cleared and a parting line is sought. The flags talkedDuringNotice and
 * hadDialogWhenNotice carry what happened in between to the choice of that line. Keys tied to a
 * particular talk are tried before those of a group. Groups and the place in the notice lines are
 * stored with the character, the place under its group's name, so the group must be loaded first.
 */
#include "game/characters/npc/NoticeDialog.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogConditions.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"

namespace {

void CloseEarly(const Ref<TextBubble>& bubble) {
    if (bubble) bubble->AsynchCloseEarly();
}
}

void NoticeDialog::FirstFrame() {
    Base::FirstFrame();
    noticeDialogGroup = GetCharacterString("NoticeDialogGroup");
    looseDialogGroup = GetCharacterString("LooseDialogGroup");
    looseDialogMidtalkGroup = GetCharacterString("LooseDialogMidtalkGroup");
    looseDialogNotalkGroup = GetCharacterString("LooseDialogNotalkGroup");
    LoadNoticeDialogIndex();
}

void NoticeDialog::Frame() {
    Base::Frame();
    Notice();
}

void NoticeDialog::Disabled() {
    Base::Disabled();
    noticeDoalogCooldownCoroutine.Stop();
    noticeDialogDelayCoroutine.Stop();
    // The stopped cooldown can no longer clear this flag itself, and he would stay silent when
    // enabled again.
    noticeDialogCooling = false;
}

// ---- Noticing and forgetting. ----

bool NoticeDialog::IsNoticedPlayer() { return target && target == GetPlayer(); }

void NoticeDialog::Notice() {
    if (!GetPlayer()) return;
    const float distance = Distance(Position(), (target ? target : GetPlayer())->Position());
    // Between the two ranges nothing changes. With ranges of 3 and 5, a player at 4 stays noticed
    // if he was, and unnoticed if he wasn't.
    if (!target && distance <= noticeRange) {
        NoticePlayer();
    } else if (target && distance > forgetRange) {
        LoosePlayer();
    }
}

void NoticeDialog::NoticePlayer() {
    target = GetPlayer();
    if (anim) {
        // It may still be waiting for a state that heeds it.
        anim->ResetTrigger("forget");
        anim->SetTrigger("notice");
    }
    if (useNoticeEffect) SpawnNoticeEffect();
    talkedDuringNotice = false;
    // Remembered now, because the parting line depends on whether he had something to say at this
    // moment.
    hadDialogWhenNotice = HasDialog();
    if (facePlayerOnNotice) FacePlayer();
    OnNoticePlayer();
    // A scene may have let him call already.
    if (DialogManager::IsDialogRunning() || noticeDialogCooling) return;
    // An earlier call may still be waiting for the player to listen; two would speak one after the
    // other.
    noticeDialogDelayCoroutine.Stop();
    noticeDialogDelayCoroutine = CallOut();
}

// Waits out the delay, then asks four times a second whether the player can hear him. The loop has
// no time limit: it ends when he is heard or the routine is stopped. If the player has been lost
// by then, the last check keeps him silent.
Routine NoticeDialog::CallOut() {
    co_await Seconds(noticeDialogDelay);
    const auto isHeard = [this] {
        return Surroundings::CanPlayerListen() && TextBubble::IsNoticeable(GetDialogTarget()) && !TextBubble::IsAnotherCalling(GetDialogTarget());
    };
    while (!isHeard()) co_await Seconds(0.25f);
    // Somebody may have begun to talk since.
    if (target && !DialogManager::IsDialogRunning()) PerformNoticeDialog();
}

void NoticeDialog::LoosePlayer() {
    // Cleared first, so that a call still waiting in CallOut comes to nothing.
    target = nullptr;
    if (anim) anim->SetTrigger("forget");
    if (faceStartDirectionOnLoose) FaceDirection(startFaceDirection);
    OnLoosePlayer();
    PerformLoosePlayerDialog();
    DialogManager::CancelDialogOptionTutorial();
}

void NoticeDialog::SpawnNoticeEffect() {
    const Ref<SpriteRenderer> sprite = GetMainSpriteRenderer();
    if (!sprite) return;
    if (GameController::defaultNoticeEffect) {
        const float height = sprite->Bounds().Size().y;
        // The effect stands half the picture's height above him, plus the offset: a height of 2
        // and an offset of 0.25 give 1.25.
        Instantiate(GameController::defaultNoticeEffect, Position() + Vector3(noticeEffectOffset.x, height / 2 + noticeEffectOffset.y), {}, object);
    }
    AudioManager::PlaySound(noticeSoundEffect);
}

Ref<AudioClip> NoticeDialog::GetNoticeSoundEffect() {
    if (!noticeSoundEffect) noticeSoundEffect = GameController::defaultNoticeSound;
    return noticeSoundEffect;
}

// ---- What he says then, unless he is saying something else. ----

void NoticeDialog::CloseAsynchBubble() {
    Base::CloseAsynchBubble();
    CloseEarly(noticeBubble);
    CloseEarly(looseBubble);
}

void NoticeDialog::PerformNoticeDialog() {
    // The exchange comes first, so this one attempt uses up the prevention even if the cooldown or
    // an open bubble would have silenced him anyway.
    if (std::exchange(preventNextNoticeDialog, false) || noticeDialogCooling || currentAsynchBubble) return;
    CloseEarly(looseBubble);
    const std::string tied = GetFullCharacterDialogKey(GetNextDialogKey(false)) + "." + NOTICE_DIALOG;
    // A line tied to his next talk goes before the pool and leaves the pool's index where it was.
    if (DialogManager::DialogKeyExists(tied) && DialogConditions::IsTrueNow(tied)) return ShowNoticeLine(tied);

    const auto hasLine = [this] { return DialogManager::DialogKeyExists(GetNoticePoolKey()); };
    // Steps over lines whose conditions are false now and stops at the first missing number, so a
    // gap in the numbering ends the pool.
    const auto findTrueLine = [&] {
        while (hasLine() && !DialogConditions::IsTrueNow(GetNoticePoolKey())) ++noticeDialogIndex;
        return hasLine();
    };
    if (!findTrueLine() && loopNoticeDialog) noticeDialogIndex = 1;
    if (findTrueLine()) {
        ShowNoticeLine(GetNoticePoolKey());
        ++noticeDialogIndex;
    }
    // Stored even when no line was shown, since the search may have moved the index.
    SetCharacterInt("NoticeDialogIndex-" + noticeDialogGroup, noticeDialogIndex);
}

std::string NoticeDialog::GetNoticePoolKey() {
    // With group "rain" and index 2 the key ends in ".rain.2"; without a group, in ".2".
    return GetCharacterKeyPrefix() + NOTICE_DIALOG + "." + (noticeDialogGroup.empty() ? "" : noticeDialogGroup + ".") + std::to_string(noticeDialogIndex);
}

void NoticeDialog::ShowNoticeLine(const std::string& key) {
    noticeBubble = DialogManager::AddAsynchTextBubble(key, GetDialogTarget(), noticeDialogKeyDefaultTime, textSoundEffect);
    noticeDialogCooling = true;
    // The pause begins after the line's default time: 4 seconds of line and 10 of cooldown let him
    // call again after 14.
    After(noticeDoalogCooldownCoroutine, noticeDialogKeyDefaultTime + noticeDialogCooldown, [this] { noticeDialogCooling = false; });
    // It leaves the picture with him, unless everybody is to be read from afar.
    if (noticeBubble) noticeBubble->SetKeepBubbleInCameraVertically(DialogManager::offscreenDistanceOverride > 0);
}

/// In parts of the view, from its edge.
static constexpr float CallDistance = 1;

void NoticeDialog::PerformLoosePlayerDialog() {
    // The prevention is used up here too, even if he had nothing to say. Someone who had no dialog
    // lets the player go in silence.
    if (std::exchange(preventNextLooseDialog, false) || !hadDialogWhenNotice) return;
    // While the player can't move, he hasn't walked away by himself: the character was moved. The talk goes on, since its end may
    // be what gives control back.
    if (!ScenePlayer::PlayerControlEnabled()) return;
    const std::string loose = std::string(".") + LOOSE_DIALOG;
    std::string key;
    // Three partings: the talk was broken off, it was had and finished, or it never began. The
    // last looks at the talk that would have come next, the others at what was said last.
    if (IsMyDialogRunning()) {
        CancelMyDialogs();
        key = FindLooseKey(GetLastSaidDialogKey() + loose + "." + MIDTALK_DIALOG, std::string(".") + MIDTALK_DIALOG, looseDialogMidtalkGroup);
    } else if (talkedDuringNotice) {
        key = FindLooseKey(GetLastSaidDialogKey() + loose, "", looseDialogGroup);
    } else {
        const std::string next = GetFullCharacterDialogKey(GetNextDialogKey(false));
        key = FindLooseKey(next + loose + "." + NOTALK_DIALOG, std::string(".") + NOTALK_DIALOG, looseDialogNotalkGroup);
    }
    if (key.empty()) return;
    CloseEarly(noticeBubble);
    ProcessDialogEffects(key);
    // The line's effects have been processed by now, even when a bubble still open keeps the line
    // itself from showing.
    if (looseBubble || currentAsynchBubble) return;
    looseBubble = DialogManager::AddAsynchTextBubble(key, GetDialogTarget(), noticeDialogKeyDefaultTime, textSoundEffect);
    // The player has gone away: he reads it at the edge of the picture.
    if (looseBubble) looseBubble->SetMaxOffscreenDistance(CallDistance);
}

// Tries the tied key, then the group's, then the group's with ".1". The condition is asked of the
// first key that exists: a tied line that is false now gives nothing, and the group isn't tried
// instead.
std::string NoticeDialog::FindLooseKey(const std::string& tied, const std::string& kind, const std::string& group) {
    std::string key = tied;
    if (!DialogManager::DialogKeyExists(key)) key = GetCharacterKeyPrefix() + LOOSE_DIALOG + kind + (group.empty() ? "" : "." + group);
    if (!DialogManager::DialogKeyExists(key)) key += ".1";
    return DialogManager::DialogKeyExists(key) && DialogConditions::IsTrueNow(key) ? key : "";
}

// ---- Groups. ----

void NoticeDialog::LoadNoticeDialogIndex() { noticeDialogIndex = std::max(1, GetCharacterInt("NoticeDialogIndex-" + noticeDialogGroup)); }

void NoticeDialog::SetNoticeDialogGroup(const std::string& aNoticeDialogGroup) {
    noticeDialogGroup = aNoticeDialogGroup;
    SetCharacterString("NoticeDialogGroup", aNoticeDialogGroup);
    // Each group keeps its own place, so going back to an earlier group continues where it
    // stopped.
    LoadNoticeDialogIndex();
}

void NoticeDialog::SetLooseDialogGroup(const std::string& aGroup) {
    looseDialogGroup = aGroup;
    SetCharacterString("LooseDialogGroup", aGroup);
}

void NoticeDialog::SetLooseDialogMidtalkGroup(const std::string& aGroup) {
    looseDialogMidtalkGroup = aGroup;
    SetCharacterString("LooseDialogMidtalkGroup", aGroup);
}

void NoticeDialog::SetLooseDialogNotalkGroup(const std::string& aGroup) {
    looseDialogNotalkGroup = aGroup;
    SetCharacterString("LooseDialogNotalkGroup", aGroup);
}

void NoticeDialog::SetAllLooseDialogGroups(const std::string& aGroup) {
    SetLooseDialogGroup(aGroup);
    SetLooseDialogMidtalkGroup(aGroup);
    SetLooseDialogNotalkGroup(aGroup);
}

// ---- Dialog. ----

void NoticeDialog::StartDialog() {
    StopCalling();
    // Tells PerformLoosePlayerDialog that the player did talk to him, which rules out the parting
    // for a talk that never began.
    talkedDuringNotice = true;
    Base::StartDialog();
}

void NoticeDialog::CancelMyDialogs() {
    Base::CancelMyDialogs();
    CloseEarly(looseBubble);
    CloseEarly(noticeBubble);
}

// Ends a waiting call and closes both bubbles. The cooldown runs on, so he doesn't call again any
// sooner.
void NoticeDialog::StopCalling() {
    noticeDialogDelayCoroutine.Stop();
    CloseEarly(noticeBubble);
    CloseEarly(looseBubble);
}

void NoticeDialog::SayDialog(const std::string& shortDialogKey) {
    StopCalling();
    // Being made to speak counts as having had something to say, so he may have a parting line
    // even if there was no dialog when he noticed the player.
    hadDialogWhenNotice = true;
    Base::SayDialog(shortDialogKey);
}

// Parting lines come through here as well, so one of them can change how he notices the player the
// next time.
void NoticeDialog::ProcessDialogEffects(const std::string& aDialogKeyIndex) {
    AddEffect(aDialogKeyIndex, ".useNoticeEffect", [this](const std::string& text) { useNoticeEffect = IsTrue(text); });
    AddEffect(aDialogKeyIndex, ".facePlayerOnNotice", [this](const std::string& text) { facePlayerOnNotice = IsTrue(text); });
    Base::ProcessDialogEffects(aDialogKeyIndex);
}

void NoticeDialog::PerformCustomAction(const std::string& anAction) {
    if (anAction == "noticeEffect") SpawnNoticeEffect();
    // The base gets the action too, even when it was handled here.
    Base::PerformCustomAction(anAction);
}

REGISTER_COMPONENT(NoticeDialog,
                   FIELDS(noticeRange, forgetRange, useNoticeEffect, noticeEffectOffset, noticeSoundEffect, facePlayerOnNotice, faceStartDirectionOnLoose,
                          loopNoticeDialog, noticeDialogKeyDefaultTime, noticeDialogCooldown, noticeDialogDelay),
                   OPERATIONS(SpawnNoticeEffect, SetNoticeDialogGroup, SetAllLooseDialogGroups))
