/*
 * Replaces the player's death in the blob fight with a short scene and another try.
 * DeathSceneEnumerator keeps the time: BeEaten freezes the fight, a jump cut hides the reset in
 * DuringJumpCut, AfterJumpCut gives control back, and at last the blob attacks again. What BeEaten
 * switches off has to be switched on again by the two callbacks.
 */
#include "game/companions/alice/AliceFlashbackScene2Death.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/companions/alice/BunSister.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/enemies/behaviour/JumpingEnemy.h"
#include "game/story/machine/SadMachineRemoteBody.h"

Routine AliceFlashbackScene2Death::DeathSceneEnumerator() {
    BeEaten();
    co_await EndOfFrame();
    // The player's own animation shows the bite, so the blob itself is put far out of view until
    // DuringJumpCut fetches it.
    blob->SetPosition(Vector3(-999, -999, 0));
    co_await Seconds(1.1f);
    Flail(true);
    co_await Seconds(1.9f);
    Flail(false);
    ScreenEffects::DoJumpCut(0, 1, {this, &Self::DuringJumpCut}, {this, &Self::AfterJumpCut});
    // Counts from the start of the cut, which isn't awaited. This wait has to outlast the cut, or
    // DuringJumpCut would set aggro back to false after it was set here. It also gives the player
    // a moment before the blob attacks.
    co_await Seconds(3);
    // The player may have killed the blob meanwhile.
    if (!blob) co_return;
    ScenePlayer::player->ForcePreventNextBlink();
    blob->aggro = true;
}

void AliceFlashbackScene2Death::BeEaten() {
    AudioManager::MuteMusic(0);
    // The state carries its own undoing: End in AfterJumpCut turns the music on again.
    Begin(isMusicMuted, [] { AudioManager::UnmuteMusic(0); });
    ScenePlayer::player->ResetBlinkAndFlash();
    ScenePlayer::EnablePlayerControl(false, this);
    ScenePlayer::player->hittable = false;
    ScenePlayer::playerControl->SetPlayerAnimState("OrangeBlobBite");
    bunSister->SpawnNoticeEffect();
    bunSister->SetExpression("shock");
    sadMachine->SpawnNoticeEffect();
    sadMachine->SetExpression("panic");
    if (!blobCollider) blobCollider = blob->Get<Collider>();
    // As a trigger the blob doesn't push against the player while both are in one place.
    blobCollider->isTrigger = true;
    // If the blob died now, the player would stay inside it.
    blob->hittable = false;
    blob->object->GetBelow<Animator>()->CrossFade("blobOrangeHide");
}

void AliceFlashbackScene2Death::Flail(bool isHeard) {
    // The source is fetched at the first defeat and kept for later ones. If there is none to be
    // had, the scene goes on without the sound.
    if (!flailAudioSource) {
        flailAudioSource = AudioManager::GetAudioSource();
        if (!flailAudioSource) return;
        flailAudioSource->clip = flailSound;
        flailAudioSource->loop = true;
    }
    isHeard ? flailAudioSource->Play() : flailAudioSource->Stop();
}

void AliceFlashbackScene2Death::Disabled() {
    // The sound loops, so it would go on if the scene were disabled between the two calls of
    // Flail.
    if (flailAudioSource) flailAudioSource->Stop();
}

void AliceFlashbackScene2Death::DuringJumpCut() {
    ScenePlayer::player->SetPosition(playerResetPoint->Position());
    ScenePlayer::playerControl->SetPlayerAnimState("Idle");
    ScenePlayer::playerControl->FaceDirection(Direction::Right);
    blob->SetPosition(blobResetPoint->Position());
    // Relies on BeEaten, which has found the collider.
    blobCollider->isTrigger = false;
    blob->hittable = true;
    blob->object->GetBelow<Animator>()->CrossFade("blobOrangeIdle");
    blob->SetSpriteFlip(false);
    blob->aggro = false;
    bunSister->SetAnimState("StandLook");
    bunSister->SetExpression("idle");
    sadMachine->SetExpression("idle");
    ScenePlayer::player->ResetBlinkAndFlash();
}

void AliceFlashbackScene2Death::AfterJumpCut() {
    ScenePlayer::player->hittable = true;
    ScenePlayer::player->SetHealthQuiet(1);
    ScenePlayer::EnablePlayerControl(true, this);
    // With the defaults 2 and 7, the first defeat says round 2 and the sixth round 7. The seventh
    // has deathRound at 8, which min brings down to 7, so the last remark repeats from then on.
    bunSister->SayDialogAsynch("aliceFlashbackMonsterRound" + std::to_string(std::min(deathRound, deathRoundMax)));
    ++deathRound;
    isMusicMuted.End();
}

REGISTER_COMPONENT(AliceFlashbackScene2Death,
                   FIELDS(blob, bunSister, sadMachine, playerResetPoint, blobResetPoint, deathRound, deathRoundMax, blobCollider, flailSound))
