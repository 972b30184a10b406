#pragma once

#include "game/characters/scenes/PlayerDeathScene.h"

class AudioClip;
class AudioSource;
class BunSister;
class Collider;
class JumpingEnemy;
class SadMachineRemoteBody;

/// A player whom the blob eats in Alice's memory doesn't die: he is back in the meadow, and Alice tells him what he did wrong.
class AliceFlashbackScene2Death : public PlayerDeathScene {
    COMPONENT(AliceFlashbackScene2Death, PlayerDeathScene)
public:
    Ref<JumpingEnemy> blob;
    Ref<BunSister> bunSister;
    Ref<SadMachineRemoteBody> sadMachine;
    // Where the player and the blob stand for the next try.
    Ref<Object> playerResetPoint;
    Ref<Object> blobResetPoint;
    /// The number of what Alice says after the next defeat.
    int deathRound = 2;
    int deathRoundMax = 7;
    Ref<Collider> blobCollider;
    /// The player, from inside the blob.
    Ref<AudioClip> flailSound;
    Ref<AudioSource> flailAudioSource;

    Routine DeathSceneEnumerator() override;
    bool DoesPlayerDie() override { return false; }
    bool ShouldDestroyPlayer() override { return false; }
    bool ShouldFlashScreen() override { return false; }
    bool ShouldPlayDeathSound() override { return false; }
    bool ShouldStopMusic() override { return false; }

    void DuringJumpCut();
    void AfterJumpCut();

    void Disabled() override;

private:
    TimedState isMusicMuted;
    void BeEaten();
    void Flail(bool isHeard);
};
