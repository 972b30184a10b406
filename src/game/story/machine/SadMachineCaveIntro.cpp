/*
 * Switches the machine on when the player stands in the trigger, in one of two ways that
 * "HasSeenScaryFlicker" decides. For a first meeting FirstFrame locks the machine, and TriggerStay
 * starts a coroutine that holds the player still; later visits get just a short flicker. doOnce
 * keeps this from repeating until Disabled arms it again. In the post-game FirstFrame attaches the
 * machine to the player instead.
 */
#include "game/story/machine/SadMachineCaveIntro.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/scenes/NpcScene.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/save/StoryValues.h"
#include "game/story/machine/SadMachine.h"

bool SadMachineCaveIntro::HasSeenScaryFlicker() { return sadMachine->GetCharacterInt("HasSeenScaryFlicker") == 1; }

// A returning player gets here from FirstFrame and again from TriggerStay, hence the test.
void SadMachineCaveIntro::LeavePlayerAlone() {
    if (forcePlayerCenter) forcePlayerCenter->Destroy();
}

void SadMachineCaveIntro::FirstFrame() {
    if (!sadMachine) sadMachine = Get<SadMachine>();
    if (Story::postGame) return SpeakFromBag();
    firstTimeSeen = !HasSeenScaryFlicker();
    sadMachine->GetNpcAnimator()->SetBool("scaryFlicker", firstTimeSeen);
    if (firstTimeSeen) sadMachine->canInteract = false;
    else LeavePlayerAlone();
}

void SadMachineCaveIntro::SpeakFromBag() {
    // Only the looks are switched off, not the whole object, for the machine still has to speak.
    Objects::SetActive({sadMachine->object->Child("Sprite"), sadMachine->object->Child("Glow"), sadMachine->object->Child("LightInTheDark"),
                        sadMachine->object->Child("Shadow")},
                       false);
    if (const Ref<Collider> body = sadMachine->Get<Collider>()) body->SetEnabled(false);
    sadMachine->canInteract = false;
    sadMachine->object->SetParent(ScenePlayer::player->object);
    sadMachine->object->SetLocalPosition({});
    Destroy();
}

// Runs as long as he stands there, not just on arrival. So a first meeting that was put off
// because somebody spoke starts by itself afterwards.
void SadMachineCaveIntro::TriggerStay(Ref<Collider> other) {
    if (!doOnce || !other->object->Get<Player>()) return;
    // Who talks to him beside it is heard out first.
    if (firstTimeSeen && (DialogManager::IsDialogQueued() || !ScenePlayer::PlayerControlEnabled())) return;
    doOnce = false;
    LeavePlayerAlone();
    if (std::exchange(firstTimeSeen, false)) {
        SadMachineIntroCoroutine();
        return;
    }
    sadMachine->GetNpcAnimator()->SetTrigger("flickerOn");
    AudioManager::PlayRiff(flickerOnNormalRiff, 1);
}

// With the default times the flicker comes 1 second after the start, and the player can move again
// after 6.
Routine SadMachineCaveIntro::SadMachineIntroCoroutine() {
    sadMachine->GetNpcAnimator()->SetBool("scaryFlicker", true);
    ScenePlayer::EnablePlayerControl(false, this);
    co_await Seconds(timeBeforeFlicker);
    // Somebody may have noticed him meanwhile, and speak. Then it tries again.
    if (DialogManager::IsDialogQueued()) {
        ScenePlayer::EnablePlayerControl(true, this);
        // TriggerStay has cleared both flags. Unless both are set again, it would either do
        // nothing or take the short way for later visits.
        doOnce = firstTimeSeen = true;
        co_return;
    }
    sadMachine->GetNpcAnimator()->SetTrigger("flickerOn");
    AudioManager::PlayRiff(flickerOnRiff, 1);
    co_await Seconds(timeBeforeEnableControl);
    ScenePlayer::EnablePlayerControl(true, this);
    sadMachine->PlayScene(sadMachine->GetScene());
    sadMachine->canInteract = true;
    // Noted only after the last wait, so that an intro that was broken off still counts as unseen.
    // Disabled relies on this.
    sadMachine->SetCharacterInt("HasSeenScaryFlicker", 1);
    sadMachine->GetNpcAnimator()->SetBool("scaryFlicker", false);
}

void SadMachineCaveIntro::Disabled() {
    doOnce = true;
    // If it was broken off in the middle, it plays again next time.
    if (sadMachine) firstTimeSeen = !HasSeenScaryFlicker();
}

REGISTER_COMPONENT(SadMachineCaveIntro, FIELDS(sadMachine, flickerOnRiff, flickerOnNormalRiff, forcePlayerCenter, timeBeforeFlicker, timeBeforeEnableControl))
