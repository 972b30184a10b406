/*
 * Gives timed hints from a coroutine that starts when the player enters the trigger. Distance, a
 * slash, disabling or the stopper break it off, but currentHint is kept, so a restart goes on with
 * the first hint not yet said. Once the list is through or the stopper is touched, an entry in the
 * save marks the crow as finished, and a finished crow destroys itself when it is next enabled.
 */
#include "game/world/things/HintCrow.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/maths/Maths.h"
#include "engine/physics/Collider.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerSlash.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"
#include "game/save/SaveManager.h"

/// Seconds after what it says to a slash.
static constexpr float timeToCalmDown = 2;
/// Seconds between two remarks on broken things.
static constexpr float hittableTextPause = 0.6f;

// An index past the end takes the last entry: with waits of 3 and 5, index 4 gives 5. An empty
// list gives 0.
static float EntryOrLast(const std::vector<float>& list, int index) { return list.empty() ? 0 : list[std::min(static_cast<size_t>(index), list.size() - 1)]; }

// ---- Coming and going. ----

void HintCrow::FirstFrame() {
    anim = object->GetBelow<Animator>();
    if (const Ref<HintStopper> stopper = object->GetBelow<HintStopper>(true)) stopper->SetParent(this);
    if (const Ref<CrowHittable> hittable = object->GetBelow<CrowHittable>(true)) hittable->SetParent(this);
    for (const Ref<Hittable>& each : destroyedHittables) {
        if (each) each->OnHittableDestroy({this, &HintCrow::SayHittableDestroyedText});
    }
    if (ScenePlayer::player) player = ScenePlayer::player->object;
}

// Disabled leaves playerInArea as it was, so a crow that was switched off in the middle of its
// hints resumes here without a new TriggerEnter.
void HintCrow::Enabled() {
    if (IsHintComplete()) DestroyCrow();
    else if (playerInArea) StartHint();
}

void HintCrow::Disabled() {
    if (!hintInProgress) return;
    CloseBubble();
    BreakOff();
    gaveAllHints = false;
}

void HintCrow::DestroyCrow() {
    // The branch moves up to the crow's parent first, or it would be destroyed along with the
    // crow.
    if (const Ref<Object> branch = object->Child("Branch")) branch->SetParent(object->Parent());
    object->Destroy();
}

void HintCrow::CompleteHint() { SaveManager::SetInt(GetCrowFinishKey(), 1); }
bool HintCrow::IsHintComplete() const { return SaveManager::GetInt(GetCrowFinishKey(), 0) == 1; }

// ---- Hints. ----

void HintCrow::TriggerEnter(Ref<Collider> other) {
    if (!other->object->HasTag("Player") || gaveAllHints) return;
    playerInArea = true;
    StartHint();
}

void HintCrow::StartHint() {
    if (hintInProgress || isHit || gaveAllHints) return;
    const bool hasController = VirtualInput::GetCurrentInputState() == VirtualInput::CurrentInputState::Controller;
    // This overwrites hintTexts, so the controller texts stay even if the player changes his input
    // later.
    if (hasController && !controllerHintTexts.empty()) hintTexts = controllerHintTexts;
    Show("look");
    hintInProgress = GiveHints();
}

Routine HintCrow::GiveHints() {
    while (currentHint < static_cast<int>(hintTexts.size())) {
        const int hint = currentHint;
        co_await Seconds(EntryOrLast(hintWaits, hint));
        // It doesn't caw into what others say.
        while (TextBubble::WouldInterrupt(object)) co_await Seconds(1);
        // The setting counts from 1 and hint from 0: with 3, the hint at index 2 is the one. The
        // default of -1 can't match, as the sum is at least 1.
        if (hint + 1 == getFrustratedAt) {
            frustrated = true;
            Show("frust");
        }
        Show("talk");
        Say(hintTexts[static_cast<size_t>(hint)], EntryOrLast(hintDurations, hint));
        // Counted before the wait, so a break while the bubble stands moves on to the next hint. A
        // break during the pause above repeats that pause for the same hint.
        currentHint = hint + 1;
        co_await Seconds(EntryOrLast(hintDurations, hint));
        Show("idle");
    }
    // A coroutine stopped by BreakOff doesn't get here, so hints cut short aren't saved as
    // finished.
    gaveAllHints = true;
    CompleteHint();
}

void HintCrow::Frame() {
    if (!hintInProgress || !player || Distance(Position(), player->Position()) <= forgetRange) return;
    BreakOff();
    gaveAllHints = false;
    // Without this, the end of a hit would start the hints again for a player who is far away.
    playerInArea = false;
}

bool HintCrow::BreakOff() {
    // Asked before Stop, which would make the answer false.
    const bool wasInProgress = hintInProgress.IsRunning();
    hintInProgress.Stop();
    Show("idle");
    return wasInProgress;
}

void HintCrow::StopHint() {
    BreakOff();
    gaveAllHints = true;
    CompleteHint();
    // A crow in view stays where it is, silent from now on. It goes when Enabled next finds the
    // save entry.
    if (SceneCamera::IsPointInCamera(Position())) return;
    CloseBubble();
    DestroyCrow();
}

void HintCrow::ResetHintWait() {
    // Starts the coroutine again only if it was running, so a crow that is waiting for the player
    // doesn't begin to talk. The next hint gets its full pause anew.
    if (!gaveAllHints && BreakOff()) hintInProgress = GiveHints();
}

// ---- Slashes. ----

void HintCrow::Hit() {
    if (isHit) return;
    BreakOff();
    Show("hit");
    Say(hitText, hitDuration);
    // With the default hitDuration this lasts 2 + 2 = 4 seconds. Meanwhile further slashes, new
    // hints and remarks on broken things are ignored.
    Begin(isHit, hitDuration + timeToCalmDown, [this] {
        if (!IsRunning()) return;
        Show("idle");
        if (playerInArea && !gaveAllHints) StartHint();
    });
}

void HintCrow::SayHittableDestroyedText() {
    const size_t text = static_cast<size_t>(currentHittableDestroyedText);
    // currentHint is the number of hints already said: with a minimum of 1, two must have been
    // given. Each remark is used once, in order, and after the last one the crow says nothing more
    // about it.
    if (isHit || isTalkingOfHittable || currentHint <= hittableTextMinHitPoint || text >= hittableDestroyedTexts.size()) return;
    Say(hittableDestroyedTexts[text], hittableTextDuration);
    ++currentHittableDestroyedText;
    // Puts the next hint off, so that it doesn't follow right on the remark.
    ResetHintWait();
    Begin(isTalkingOfHittable, hittableTextPause);
}

// ---- Looks. ----

void HintCrow::Show(const char* trigger) {
    // The triggers "frust" and "hit" are not reset below, so "talk" can follow "frust" at once
    // without wiping it out.
    if (!anim) return;
    // A trigger that no state has used yet would come late.
    for (const char* each : {"idle", "look", "talk"}) anim->ResetTrigger(each);
    anim->SetTrigger(trigger);
}

void HintCrow::Say(const std::string& text, float duration) {
    // The last bubble is closed early, so that a new text replaces it instead of standing beside
    // it.
    CloseBubble();
    currentBubble = DialogManager::AddAsynchTextBubble(text, object, duration, textSoundEffect);
}

void HintCrow::CloseBubble() {
    if (currentBubble) currentBubble->AsynchCloseEarly();
}

// ---- What belongs to it. ----

void CrowHittable::TriggerEnter(Ref<Collider> other) {
    if (parent && other->Get<PlayerSlash>()) parent->Hit();
}

void HintStopper::TriggerEnter(Ref<Collider> other) {
    if (parent && other->object->HasTag("Player")) parent->StopHint();
}

REGISTER_COMPONENT(HintCrow, FIELDS(crowHintName, hintWaits, hintTexts, hintDurations, controllerHintTexts, forgetRange, getFrustratedAt, hitText, hitDuration,
                                    hittableDestroyedTexts, hittableTextDuration, hittableTextMinHitPoint, destroyedHittables, textSoundEffect))
REGISTER_COMPONENT(CrowHittable, FIELDS(parent))
REGISTER_COMPONENT(HintStopper, FIELDS(parent))
