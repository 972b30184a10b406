#pragma once

#include "game/characters/scenes/NpcScene.h"

class BunCrusher;
class Hittable;
class MixerSnapshot;
class MusicChunk;
class SadMachineBoss;
class SadMachineClaw;
class TutorialBun;

/// The machine finally has somebody to talk to. Whoever disturbs the conversation is moved: Riviz by a claw, Rodazu by a
/// crusher. When it has said everything, it fights.
class SadMachineBossScene : public NpcScene {
    COMPONENT(SadMachineBossScene, NpcScene)
public:
    Ref<SadMachineBoss> sadMachineBoss;
    /// Seconds after the last word.
    float waitToStartBossFight = 6.5f;
    bool endAnimStarted = false;
    Ref<Object> partnerLookTarget;
    Ref<SadMachineClaw> clawPrefab;
    Ref<TutorialBun> tutorialBun;
    Ref<BunCrusher> bunCrusher;
    bool bunAttackStarted = false;
    Ref<MusicChunk> musicChunk;
    // Music that falls apart, and runs down.
    Ref<MixerSnapshot> off1Snapshot;
    Ref<MixerSnapshot> off2Snapshot;
    Ref<MixerSnapshot> windDownAudioSnapshot;
    float windDownTime = 5;
    float bossMusicDelay = 1;
    Ref<MusicChunk> bossMusic;
    /// The laser may burn it.
    Ref<Hittable> console;

    /// For the crusher.
    void OnBunHit();

    void StartScene() override;
    void SayDialogOnSceneStart(bool isAsynch) override;
    void EndScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void Disabled() override;

private:
    /// Whatever happens, the next place sounds as it should.
    TimedState isMixChanged;

    bool IsBunHere() const;
    NextPoint BunAside();
    NextPoint AfterTheAsides();
    void GrabPartner();
    void AttackBun();
    void ChangeMix(const Ref<MixerSnapshot>& snapshot, float seconds);
    Routine BunAttackEnumerator();
    Routine WaitToStartBossFight();
};
