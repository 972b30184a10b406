#pragma once

#include <string>
#include <vector>

#include "game/characters/scenes/PlayerDeathScene.h"

class AbyssalBoss;
class AudioSource;
class BunSister;
class ColorCurve;
class Follow3D;
class Material;
class MixerSnapshot;
class MusicChunk;
class TextBubble;
class UiText;

/// Replaces death in the final fight for a player who has friends and has earned Alice's memory. He spends a while in a dim world
/// and fights on: twice he is alone there, the third time he meets Alice, and from then on she cheers him on.
class AbyssalBossDeathScene : public PlayerDeathScene {
    COMPONENT(AbyssalBossDeathScene, PlayerDeathScene)
public:
    /// The player's deaths in this fight.
    int deathCount = 0;
    bool playedMainScene = false;
    bool checkPlayedMainScene = true;

    // The two worlds.
    Ref<Object> normalWorld;
    Ref<Object> deathWorld;
    Ref<Object> normalWorldLookTarget;
    Ref<Object> deathWorldLookTarget;
    Ref<Material> normalWorldSkybox;
    Ref<Material> deathWorldSkybox;
    Ref<Follow3D> lookat;
    Ref<MixerSnapshot> deathWorldAudioSnapshot;
    Ref<MixerSnapshot> normalWorldSnapshot;
    Ref<ColorCurve> vagueColorCurve;
    Ref<ColorCurve> noColorCurve;

    // The first two deaths: pale figures, and words of Alice's that the player can't place yet.
    Ref<UiText> vagueText;
    std::vector<Ref<UiText>> vagueTextFades;
    std::string vagueTextKeyBase = "npc.BunSister.dialogPoint.abyssDeathVague";
    int vagueTextKeyIndex = 1;
    Ref<Object> mimicPlayerFades;
    Ref<Object> vagueBunFades;

    // Alice, from the third death on.
    Ref<Object> bunSisterContainer;
    Ref<BunSister> bunSister;
    Ref<Object> bunSisterParent;
    Ref<TextBubble> asynchBubble;
    float cameraTargetDistance = 12;
    float originalCameraTargetDistance = 10;
    std::string postTextKeyBase = "abyssDeathPost";
    int postTextKeyIndex = 1;
    Ref<AudioSource> deathSceneAudioSource;
    Ref<MusicChunk> bossMusic;
    // Alice's song begins anywhere between these seconds.
    float musicRandomStart = 4;
    float musicRandomEnd = 45;

    // Each death lets the boss regain health, too, but never more than it had after the one before.
    Ref<AbyssalBoss> abyssalBoss;
    int maxHealthGain = 10;
    int currentBossCeiling = 0;

    bool CanPlayScene() override;
    bool DoesPlayerDie() override { return false; }
    bool ShouldDestroyPlayer() override { return false; }
    bool ShouldFlashScreen() override { return false; }
    bool ShouldPlayDeathSound() override { return false; }
    bool ShouldStopMusic() override { return false; }
    Routine DeathSceneEnumerator() override;

    bool HasMainScenePlayed();
    void ReturnToLife();
    void BossGainHealth();
    void PlayVagueText();
    void PlayPostText();
    Vector3 GetPostBunPosition() const;

    void FirstFrame() override;
    void Frame() override;
    void Disabled() override;

private:
    /// How one of the first two deaths looks, and how long it lasts.
    struct VagueDeath {
        float timeScale, colorFactor, secondsBeforeText, secondsOfText, secondsBack, colorLerpTime, bloomLerpSpeed;
    };

    void EnterDeathWorld();
    Routine DieVaguely(VagueDeath death, Ref<Object> fades);
    Routine MeetAlice();
    void StageAlice();
    void EndTalkWithAlice();
    Routine LeaveAlice();
    Routine BeCheered();
    void LetAliceCheer();
    static void Heal();
    void ShowVagueText(const std::string& text);

    float originalCameraRise = 0;
};
