#pragma once

#include "game/world/ways/SpawnPoint.h"

class Animator;
class AudioClip;
class Interactive;
class MusicChunk;
class PlayerControl;

/// A bed in which the player wakes after a death or a nightmare. He lies there until he pushes the stick, and climbs out.
///
/// The bed's own animation shows him meanwhile. After a nightmare he has to lie still until it calls AllowLeaveBed.
class RespawnBed : public SpawnPoint {
    COMPONENT(RespawnBed, SpawnPoint)
public:
    /// How far the player has to push the stick to get up. 0: he stays in bed.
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
    /// Music that begins when the player wakes.
    Ref<MusicChunk> spawnMusicChunk;
    /// What the player can't use while he lies in bed.
    std::vector<Ref<Interactive>> preventInteractionInBed;
    /// Whether the bed is free for the next waking.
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
    /// From going to bed to standing beside it, the player is hidden and without control.
    TimedState isHoldingPlayer;
    void LetPlayerGo();
    void SetInteractive(bool canInteract);
};
