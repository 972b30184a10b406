#pragma once

#include "game/characters/scenes/PlayerDeathScene.h"

class AudioClip;
class AudioSource;
class BunSister;
class Collider;
class JumpingEnemy;
class SadMachineRemoteBody;

/// Whoever is eaten by the blob is spat out again, and told what he did wrong.
class AliceFlashbackScene2Death : public PlayerDeathScene {
    COMPONENT(AliceFlashbackScene2Death, PlayerDeathScene)
public:
    Ref<JumpingEnemy> blob;
    Ref<BunSister> bunSister;
    Ref<SadMachineRemoteBody> sadMachine;
    // Where both stand for the next try.
    Ref<Object> playerResetPoint;
    Ref<Object> blobResetPoint;
    /// What she says next.
    int deathRound = 2;
    int deathRoundMax = 7;
    Ref<Collider> blobCollider;
    /// From inside the blob.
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
