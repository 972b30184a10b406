#pragma once

#include "game/characters/scenes/NpcScene.h"

class AudioClip;
class DescriptionText;
class FortJoxxi;
class MusicChunk;
class ParticleSystem;
class PlayerDeathScene;
class SimpleProjectile;

/// Joxxi cries in her fort. Once she has read that she is forgiven she throws all she owns, until the fort is broken or the
/// player lies there.
class StudentFoxPlaygroundScene : public NpcScene {
    COMPONENT(StudentFoxPlaygroundScene, NpcScene)
public:
    std::string lighthouseNoteItemKey = "LighthouseKeeperNote";
    /// On this visit.
    bool hasShownNote = false;
    bool secondShowNote = false;

    bool inFight = false;
    Ref<FortJoxxi> fortJoxxi;
    Ref<PlayerDeathScene> duringFightDeathScene;
    std::vector<Ref<Object>> enableDuringFight;
    std::vector<Ref<Object>> disableDuringFight;
    /// Nobody looks at things meanwhile.
    std::vector<Ref<DescriptionText>> descriptions;
    Ref<MusicChunk> fightMusic;
    std::vector<Ref<ParticleSystem>> tears;

    std::vector<Ref<SimpleProjectile>> throwProjectiles;
    Ref<AudioClip> throwSound;
    /// How far beside the player she may aim.
    float accuracyLoss = 0.25f;
    /// What she has thrown.
    std::vector<Ref<Object>> despawnOnDefeat;

    /// 0 shows it to her.
    void OnUseNote(int result);
    void AddDespawnOnDefeat(Ref<Object> thing) { despawnOnDefeat.push_back(thing); }
    void DespawnDefeatObjects();
    void OnFortDefeat();
    void CleanUpAfterFight();

    // Her animation calls these.
    void ThrowAttack();
    void EnableTears();
    void DisableTears();

    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
    void AuthoringDefaults() override;

    void Disabled() override;

private:
    void AskForNote();
    void StartFight();
    void SwitchFightObjects(bool isFight);
    Vector3 GetInaccurateTargetDirection();
};
