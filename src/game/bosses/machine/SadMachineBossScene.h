#pragma once

#include "game/characters/scenes/NpcScene.h"

class BunCrusher;
class Hittable;
class MixerSnapshot;
class MusicChunk;
class SadMachineBoss;
class SadMachineClaw;
class TutorialBun;

/// The sad machine's talk before its fight. Whoever disturbs it is taken away: Riviz by a claw, Rodazu by a crusher.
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
    /// The machine's own console, which the laser may burn once the talk is over.
    Ref<Hittable> console;

    /// The crusher calls it when it hits Rodazu.
    void OnBunHit();

    void StartScene() override;
    void SayDialogOnSceneStart(bool isAsynch) override;
    void EndScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void Disabled() override;

private:
    /// However the talk ends, the usual sound comes back.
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
