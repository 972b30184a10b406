/*
 * Shows the second nightmare's lines as the player walks through its areas, then plays the ending
 * and wakes him. Each text area hands its bubble to the shared controller, which closes it when
 * the next area or the ending takes over. An area fires once at most, and a text area can be
 * switched off by another before it has fired.
 */
#include "game/story/nightmares/Flashback2Controller.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/NPC.h"
#include "game/core/input/HapticsController.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"
#include "game/story/nightmares/NightmareController.h"

void Flashback2TextSequence::TriggerEnter(Ref<Collider> other) {
    // The player test comes first, so another collider passing through doesn't use up once.
    if (!other->object->Get<Player>() || !std::exchange(once, false)) return;
    // The controller holds a single bubble, so the old one must be closed before the new one
    // overwrites it.
    if (flashback2Controller) flashback2Controller->CloseCurrentBubble();
    const Ref<TextBubble> bubble = DialogManager::AddAsynchTextDescription(dialogKey, duration);
    if (flashback2Controller) flashback2Controller->SetCurrentAsynchBubble(bubble);
    for (const Ref<Flashback2TextSequence>& each : disableSequence) {
        if (each) each->DisableSequence();
    }
}

void Flashback2Controller::CloseCurrentBubble() {
    if (currentSequenceBubble) currentSequenceBubble->AsynchCloseEarly();
}

void Flashback2Controller::TriggerEnter(Ref<Collider> other) {
    if (other->object->Get<Player>() && std::exchange(once, false)) End();
}

Routine Flashback2Controller::End() {
    ScenePlayer::EnablePlayerControl(false, this);
    CloseCurrentBubble();
    SaySadMachineLine();
    co_await Seconds(waitToMoveYu);
    if (yuAnimator) yuAnimator->SetTrigger("continue");
    AudioManager::PlayRiff(yuSound, 1);
    HapticsController::PerformHapticSequence(std::vector<SequenceHaptic>(3, {0.6f, 0.008f, 0.1f, 1}));
    co_await Seconds(waitWakeUp);
    ScenePlayer::EnablePlayerControl(true, this);
    NightmareController::WakeFromNightmare();
    // With the default waits this comes 3 + 0.5 = 3.5 seconds after the machine began its line,
    // and cuts off whatever is left of it.
    if (sadMachine) sadMachine->CancelMyDialogs();
}

void Flashback2Controller::SaySadMachineLine() {
    if (!sadMachine) return;
    // A key that exists as it stands is spoken raw; if not, the string is taken as one of the
    // machine's own dialog points.
    if (DialogManager::DialogKeyExists(sadMachineTextKey)) sadMachine->PerformAsynchDialogRaw(sadMachineTextKey, 5, true);
    else sadMachine->ForceSayDialogAsynch(sadMachineTextKey, 5);
}

REGISTER_COMPONENT(Flashback2TextSequence, FIELDS(dialogKey, duration, flashback2Controller, disableSequence), OPERATIONS(DisableSequence))
REGISTER_COMPONENT(Flashback2Controller, FIELDS(yuAnimator, yuSound, sadMachine, sadMachineTextKey, waitToMoveYu, waitWakeUp))
