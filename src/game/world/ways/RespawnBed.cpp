/*
 * Puts the player into the bed, hidden and without control, and keeps him there until he pushes
 * the stick. SpawnPlayer starts the hold, the next Frame sets the wake trigger, and later frames
 * read the stick until it calls for LeaveBed. The bed's animation works through the registered
 * operations: AllowLeaveBed makes the stick count after a nightmare, and OnLeaveBeadFinish ends
 * the hold. LetPlayerGo gives back what SpawnPlayer took away.
 */
#include "game/world/ways/RespawnBed.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/characters/npc/Interactive.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/sound/MusicChunk.h"

/// Longer than any animation of climbing out: he gets up even if it is cut short.
static constexpr float LongestClimb = 4;

void RespawnBed::SpawnPlayer() {
    // A second call while he lies in bed does nothing, until LeaveBed or LetPlayerGo sets the flag
    // again.
    if (!std::exchange(spawnOnce, false)) return;
    MovePlayerAndCameraToSpawn();
    playerControl = ScenePlayer::playerControl;
    if (playerControl) {
        playerControl->EnablePlayerControl(false, this);
        playerControl->HidePlayer(true);
    }
    SetInteractive(false);
    inBed = triggerOnNextFrame = true;
    Begin(isHoldingPlayer, [this] { LetPlayerGo(); });
    FadeInFromSpawn();
}

void RespawnBed::TriggerImmediatNightmareWake() {
    AudioManager::StopMusic();
    // Has to be set before the next Frame, in which TriggerWakeAnimation reads it and clears it
    // for later wakings.
    isNightmareWake = true;
    GameController::EndCurrentJoystickMovement();
    SpawnPlayer();
}

void RespawnBed::Frame() {
    if (std::exchange(triggerOnNextFrame, false)) {
        TriggerWakeAnimation();
        if (spawnMusicChunk) spawnMusicChunk->Play();
    }
    if (!inBed || !canLeaveBed || !playerControl || moveToDisengageThreshold <= 0) return;
    // The direction alone counts, however little the player pushes the stick.
    if (GameController::GetJoystickVector().Normalized().Length() > moveToDisengageThreshold) LeaveBed();
}

void RespawnBed::TriggerWakeAnimation() {
    canLeaveBed = !std::exchange(isNightmareWake, false);
    if (GetAnimator()) animator->SetTrigger(canLeaveBed ? NORMAL_WAKE_TRIGGER : NIGHTMARE_WAKE_TRIGGER);
}

void RespawnBed::LeaveBed() {
    // Cleared first, so that Frame doesn't call this again while the player goes on pushing the
    // stick.
    inBed = false;
    spawnOnce = true;
    if (GetAnimator()) animator->SetTrigger(LEAVE_BED_TRIGGER);
    if (playerControl) playerControl->FaceDirection(PlayerControl::Direction::Right);
    AudioManager::PlaySound(leaveBedSound);
    Begin(isHoldingPlayer, LongestClimb, [this] { LetPlayerGo(); });
}

void RespawnBed::LetPlayerGo() {
    // A hold that ends before the next Frame also drops the wake animation and its music.
    inBed = triggerOnNextFrame = false;
    spawnOnce = true;
    if (playerControl) {
        playerControl->HidePlayer(false);
        playerControl->EnablePlayerControl(true, this);
    }
    SetInteractive(true);
}

void RespawnBed::SetInteractive(bool canInteract) {
    for (const Ref<Interactive>& each : preventInteractionInBed) {
        if (each) each->canInteract = canInteract;
    }
}

// Looked up on first use. The object may have no animator, so callers test the result.
Ref<Animator> RespawnBed::GetAnimator() {
    if (!animator) animator = Get<Animator>();
    return animator;
}

void RespawnBed::PlaySheetMoveSound() { AudioManager::PlaySound(sheetMoveSound); }
void RespawnBed::PlayBandageRemoveSound() { AudioManager::PlaySound(bandageRemoveSound); }
void RespawnBed::PlayHeavyBreathSound() { AudioManager::PlaySound(heavyBreathSound, 0.75f); }

REGISTER_COMPONENT(RespawnBed,
                   FIELDS(moveToDisengageThreshold, sheetMoveSound, bandageRemoveSound, leaveBedSound, heavyBreathSound, spawnMusicChunk,
                          preventInteractionInBed),
                   OPERATIONS(AllowLeaveBed, OnLeaveBeadFinish, PlaySheetMoveSound, PlayBandageRemoveSound, PlayHeavyBreathSound))
