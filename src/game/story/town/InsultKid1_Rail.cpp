/*
 * Makes the kid call insults at a player he has noticed. SayNextInsult sets a timer, Insult calls
 * a line and sets the next timer, and the chain ends when the player is no longer noticed or the
 * next line is missing or already said. Meanwhile the player's deeds can put a remark into
 * `overrideInsult`, which goes before the numbered lines. `insulting` tells whether a chain is
 * running.
 */
#include "game/story/town/InsultKid1_Rail.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"
#include "game/save/StoryValues.h"
#include "game/world/areas/PlayerAreaCheck.h"

void InsultKid1_Rail::FirstFrame() {
    Base::FirstFrame();
    if (nearDoorArea) nearDoorArea->OnPlayerEnter({this, &InsultKid1_Rail::SeePlayerAtDoor});
    if (Story::postGame && !HasSaidInsult("postGame")) customInsult = "postGame";
}

void InsultKid1_Rail::OnNoticePlayer() {
    Base::OnNoticePlayer();
    if (!insulting) SayNextInsult(noticeDelay);
    // He listens only while he notices the player; OnLoosePlayer removes both handlers again.
    SceneEvents::playerSlashEvent.Add(this, &InsultKid1_Rail::SeePlayerSlash);
    SceneEvents::playerRollEvent.Add(this, &InsultKid1_Rail::SeePlayerRoll);
}

void InsultKid1_Rail::OnLoosePlayer() {
    Base::OnLoosePlayer();
    StopInsulting();
    // By the time he is back he is doing something else.
    overrideInsult.clear();
    SceneEvents::playerSlashEvent.Remove(this, &InsultKid1_Rail::SeePlayerSlash);
    SceneEvents::playerRollEvent.Remove(this, &InsultKid1_Rail::SeePlayerRoll);
}

void InsultKid1_Rail::Disabled() {
    Base::Disabled();
    StopInsulting();
    // When he merely loses the player, a reply that his friend still owes may come. Being disabled
    // stops that too.
    followupRoutine.Stop();
}

void InsultKid1_Rail::StopInsulting() {
    insulting = false;
    insultRoutine.Stop();
}

// ---- Insults. ----

void InsultKid1_Rail::SayNextInsult(float delay) {
    // Set when the timer starts, not when the line is heard, so that callers who ask `insulting`
    // don't start a second chain during the delay.
    insulting = true;
    After(insultRoutine, delay, [this] { Insult(); });
}

// Empties `overrideInsult` even if the remark is then passed over. With `insultIndex` at 2 the key
// ends in `.2` and the index becomes 3, which is above 2 and so allows remarks on what the player
// does.
std::string InsultKid1_Rail::TakeNextInsult() {
    const std::string remark = std::exchange(overrideInsult, "");
    // The player may have done the same again before the remark on it was made. It is made only once.
    if (!remark.empty() && !HasSaidInsult(remark)) return insultKey + "." + remark;
    const std::string next = insultKey + "." + std::to_string(insultIndex++);
    if (insultIndex > 2) canOverrideInsult = true;
    return next;
}

void InsultKid1_Rail::Insult() {
    // An insult that nobody reads would be wasted. Only his friend may be calling, too.
    const bool isFriendCalling = insultFriend && insultFriend->currentAsynchBubble;
    const bool isDrownedOut = DialogManager::IsDialogRunning() || (!isFriendCalling && TextBubble::IsAnotherCalling(object));
    // Tries again later without taking a line, so no number is used up.
    if (IsNoticedPlayer() && (isDrownedOut || !TextBubble::IsNoticeable(object))) return SayNextInsult(noticeDelay);
    // Read before TakeNextInsult raises the index. Index 1 gives the first entry of
    // `insultDelays`, and one past the end of the list gets the default. A remark uses this delay
    // too, but leaves the index where it is.
    const auto number = static_cast<size_t>(insultIndex - 1);
    const float nextDelay = number < insultDelays.size() ? insultDelays[number] : defaultInsultDelay;
    const std::string insult = TakeNextInsult();
    // A number taken here stays used although nothing was called, so the next chain tries the one
    // after it.
    if (!IsNoticedPlayer() || !DialogManager::DialogKeyExists(GetFullCharacterDialogKey(insult)) || HasSaidDialogLine(insult)) {
        insulting = false;
        return;
    }
    Call(*this, insult);
    SetSaidDialogLine(insult);
    SayNextInsult(nextDelay);
    After(followupRoutine, followupDelay, [this, insult] {
        // Somebody may be talking by now.
        if (insultFriend && !DialogManager::IsDialogRunning()) Call(*insultFriend, insult + "." + friendFollowupKey);
    });
}

void InsultKid1_Rail::Call(NPC& who, const std::string& key) {
    // A key without text is passed over, so an insult needs no reply from the friend.
    if (DialogManager::DialogKeyExists(who.GetFullCharacterDialogKey(key))) who.PerformAsynchDialog(key, defaultInsultDuration, true);
}

// ---- What he sees. ----

void InsultKid1_Rail::SetOverrideInsult(const std::string& key) {
    // During a running chain the remark waits for the next turn, and a newer one takes its place.
    // Otherwise it starts a chain itself.
    if (!canOverrideInsult || HasSaidInsult(key)) return;
    overrideInsult = key;
    if (!insulting) SayNextInsult(noticeDelay);
}

void InsultKid1_Rail::SeePlayerAtDoor() {
    if (IsNoticedPlayer()) SetOverrideInsult("touchDoor");
}

void InsultKid1_Rail::Frame() {
    Base::Frame();
    if (canOverrideInsult && IsNoticedPlayer() && ScenePlayer::playerControl) WatchPlayer();
}

void InsultKid1_Rail::WatchPlayer() {
    // Until the custom insult has been said it goes before everything else, and the times below
    // stand still.
    if (!Text::Trim(customInsult).empty() && !HasSaidInsult(customInsult)) return SetOverrideInsult(customInsult);

    // The time isn't set back once it passes the threshold. The remark is offered again in each
    // such frame, until SetOverrideInsult turns it away as said.
    const auto watch = [this](float& time, float threshold, const char* insult) {
        time += Clock::FrameTime();
        if (time > threshold) SetOverrideInsult(insult);
    };
    if (ScenePlayer::playerControl->isRunning()) {
        playerWalkTime = playerStandTime = 0;
        watch(playerRunTime, playerRunInsultThreshold, "runAround");
    } else if (ScenePlayer::playerControl->isMoving()) {
        playerRunTime = playerStandTime = 0;
        watch(playerWalkTime, playerWalkInsultThreshold, "peerPressure");
    } else {
        // The walking time is kept, so walks with pauses between them add up; only running clears
        // it. Standing counts only while no chain is running, so listening to insults doesn't add
        // to it.
        playerRunTime = 0;
        if (!insulting) watch(playerStandTime, playerStandInsultThreshold, "standAround");
    }
}

REGISTER_COMPONENT(InsultKid1_Rail,
                   FIELDS(insultFriend, insultKey, defaultInsultDuration, noticeDelay, insultDelays, defaultInsultDelay, friendFollowupKey, followupDelay,
                          nearDoorArea, playerRunInsultThreshold, playerWalkInsultThreshold, playerStandInsultThreshold, customInsult),
                   OPERATIONS(StopInsulting))
