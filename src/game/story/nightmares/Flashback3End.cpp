/*
 * Puts Alice on the player at the start of the third nightmare, and runs its timed ending. The
 * intro also hides the UI, which NightmareController shows again on waking. The ending is a
 * routine of text, turning machines and waking, with waits between them. Both areas react to the
 * player alone, and once.
 */
#include "game/story/nightmares/Flashback3End.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/NPC.h"
#include "game/core/input/HapticsController.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/story/nightmares/NightmareController.h"

void Flashback3Intro::TriggerEnter(Ref<Collider> other) {
    if (!other->object->Get<Player>() || !std::exchange(once, false)) return;
    if (aliceNpc) {
        aliceNpc->object->SetParent(other->object);
        // As she is now a child of the player's object, a local position of zero puts her right on
        // it.
        aliceNpc->object->SetLocalPosition({});
    }
    GameController::ShowUi(false);
}

void Flashback3End::TriggerEnter(Ref<Collider> other) {
    if (other->object->Get<Player>() && std::exchange(once, false)) End();
}

Routine Flashback3End::End() {
    DialogManager::CloseAsynchBubbles();
    co_await Seconds(startWait);
    // The text is given the length of both waits that follow, by default 2 + 1.5 = 3.5 seconds, so
    // it lasts until the waking.
    DialogManager::AddAsynchTextDescription(descriptionTextKey, overAlice, postDialogWait + sadMachineDuration);
    co_await Seconds(postDialogWait);
    for (const Ref<Animator>& each : sadMachineAnimators) {
        if (each) each->SetTrigger("continue");
    }
    AudioManager::PlayRiff(sadMachineSound, 1);
    std::vector<SequenceHaptic> beats(5, {0.8f, 0.25f, 0.5f, 0.1f});
    beats.front() = {0.9f, 0.25f, 0, 0.1f};
    HapticsController::PerformHapticSequence(beats);
    co_await Seconds(sadMachineDuration);
    // She hangs on the player by now, so she is removed by hand and not left to the removal of the
    // nightmare's scene.
    if (aliceNpc) aliceNpc->object->Destroy();
    NightmareController::WakeFromNightmare();
}

REGISTER_COMPONENT(Flashback3Intro, FIELDS(aliceNpc))
REGISTER_COMPONENT(Flashback3End, FIELDS(startWait, postDialogWait, sadMachineDuration, descriptionTextKey, sadMachineAnimators, sadMachineSound, aliceNpc, overAlice))
