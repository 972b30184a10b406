#pragma once

#include "game/characters/scenes/NpcScene.h"

class AudioClip;
class DescriptionText;
class FortJoxxi;
class MusicChunk;
class ParticleSystem;
class PlayerDeathScene;
class SimpleProjectile;

/// Joxxi cries in her toy fort because she has broken the machine. When the player shows her Gramps' note, she throws all she
/// owns at him, until the fort is broken or he is knocked out.
class StudentFoxPlaygroundScene : public NpcScene {
    COMPONENT(StudentFoxPlaygroundScene, NpcScene)
public:
    std::string lighthouseNoteItemKey = "LighthouseKeeperNote";
    /// Whether the player has shown the note on this visit.
    bool hasShownNote = false;
    bool secondShowNote = false;

    bool inFight = false;
    Ref<FortJoxxi> fortJoxxi;
    Ref<PlayerDeathScene> duringFightDeathScene;
    std::vector<Ref<Object>> enableDuringFight;
    std::vector<Ref<Object>> disableDuringFight;
    /// Things that can't be looked at during the fight.
    std::vector<Ref<DescriptionText>> descriptions;
    Ref<MusicChunk> fightMusic;
    std::vector<Ref<ParticleSystem>> tears;

    std::vector<Ref<SimpleProjectile>> throwProjectiles;
    Ref<AudioClip> throwSound;
    /// How far beside the player she may aim.
    float accuracyLoss = 0.25f;
    /// What she has thrown.
    std::vector<Ref<Object>> despawnOnDefeat;

    /// The player has answered whether he shows Joxxi the note: 0 is yes.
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
