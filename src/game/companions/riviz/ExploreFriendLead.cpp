/*
 * Makes Riviz turn and call when the player falls behind while she leads. Waiting starts a timed
 * routine of animations and one spoken line, and resuming, StopLeading() or being disabled stops
 * it.
 */
#include "game/companions/riviz/ExploreFriendLead.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/dialog/DialogManager.h"

static constexpr float StrangersRange = 7;

void ExploreFriendLead::OnWaitForPlayer() {
    Base::OnWaitForPlayer();
    // Repeated calls during one wait must not start the routine again; StopLeading() clears the
    // flag for the next.
    if (std::exchange(isStopLeadingPlayer, true)) return;
    stopLeadingCoroutine = LookBack();
}

Routine ExploreFriendLead::LookBack() {
    SpawnNoticeEffect();
    co_await Seconds(0.5f);
    SetAnimTrigger("lookBack");
    StopMoving();
    co_await Seconds(1);
    SetAnimTrigger("happy");
    SayLookBackDialog();
    co_await Seconds(1);
    // Clears a trigger that may still be pending, so that it can't play after the wave.
    GetNpcAnimator()->ResetTrigger("happy");
    SetAnimTrigger("wave");
}

void ExploreFriendLead::OnResumeLeadPlayer() {
    Base::OnResumeLeadPlayer();
    StopLeading();
}

void ExploreFriendLead::StopLeading() {
    isStopLeadingPlayer = false;
    stopLeadingCoroutine.Stop();
    SetAnimTrigger("idle");
}

std::string ExploreFriendLead::LookBackLine() { return GetCharacterKeyPrefix() + lookBackDialogKey + "." + std::to_string(lookBackDialogIndex); }

// Her calls would lie over what a stranger beside the player says.
bool ExploreFriendLead::IsStrangerWithPlayer() {
    const std::vector<Ref<NPC>> people = Object::FindAll<NPC>();
    return std::any_of(people.begin(), people.end(), [player = GetPlayer()](const Ref<NPC>& each) {
        return player && !each.As<Companion>() && Distance(each->Position(), player->Position()) < StrangersRange;
    });
}

void ExploreFriendLead::SayLookBackDialog() {
    CancelMyDialogs();
    if (IsStrangerWithPlayer()) return;
    if (!DialogManager::DialogKeyExists(LookBackLine())) lookBackDialogIndex = 1;
    if (!DialogManager::DialogKeyExists(LookBackLine())) return;
    DialogManager::AddAsynchTextBubble(LookBackLine(), object, 1, textSoundEffect);
    // Counts only lines shown, so one held back for a stranger comes next time.
    ++lookBackDialogIndex;
}

void ExploreFriendLead::Disabled() {
    Base::Disabled();
    // Stops the routine without StopLeading(), which would also set the idle trigger.
    stopLeadingCoroutine.Stop();
    isStopLeadingPlayer = false;
}

REGISTER_COMPONENT(ExploreFriendLead, FIELDS(lookBackDialogKey), OPERATIONS(StopLeading))
