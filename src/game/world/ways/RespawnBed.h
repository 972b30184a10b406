#pragma once

#include "game/world/ways/SpawnPoint.h"

class Animator;
class AudioClip;
class Interactive;
class MusicChunk;
class PlayerControl;

/// A bed in which the player wakes. He lies there until he pushes the stick, and climbs out.
///
/// Its own animation shows him meanwhile. After a nightmare he has to lie still until it calls AllowLeaveBed.
class RespawnBed : public SpawnPoint {
    COMPONENT(RespawnBed, SpawnPoint)
public:
    /// Of the stick. 0: he stays in bed.
    float moveToDisengageThreshold = 0.2f;

    // Triggers of its animator.
    std::string NORMAL_WAKE_TRIGGER = "wake";
    std::string NIGHTMARE_WAKE_TRIGGER = "nightmareWake";
    std::string LEAVE_BED_TRIGGER = "leaveBed";

    bool inBed = false;
    bool canLeaveBed = true;
    Ref<Animator> animator;
    Ref<PlayerControl> playerControl;
    bool triggerOnNextFrame = false;
    bool isNightmareWake = false;
    Ref<AudioClip> sheetMoveSound;
    Ref<AudioClip> bandageRemoveSound;
    Ref<AudioClip> leaveBedSound;
    Ref<AudioClip> heavyBreathSound;
    /// Begins with the waking.
    Ref<MusicChunk> spawnMusicChunk;
    /// Out of his reach while he lies.
    std::vector<Ref<Interactive>> preventInteractionInBed;
    /// The bed is free.
    bool spawnOnce = true;

    void TriggerImmediatNightmareWake();
    void TriggerWakeAnimation();
    void LeaveBed();
    Ref<Animator> GetAnimator();

    // For its animation.
    void AllowLeaveBed() { canLeaveBed = true; }
    void OnLeaveBeadFinish() { isHoldingPlayer.End(); }
    void PlaySheetMoveSound();
    void PlayBandageRemoveSound();
    void PlayHeavyBreathSound();

    void SpawnPlayer() override;
    void Frame() override;

private:
    /// Hidden and without control, from going to bed to standing beside it.
    TimedState isHoldingPlayer;
    void LetPlayerGo();
    void SetInteractive(bool canInteract);
};
