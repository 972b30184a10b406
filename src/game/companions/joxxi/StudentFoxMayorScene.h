#pragma once

#include "game/characters/scenes/NpcScene.h"

class NPC;
class StudentFox;
class StudentFoxMayorSceneTrigger;

/// The player comes to town with Joxxi, the townsfolk elect a mayor, and it's her.
class StudentFoxMayorScene : public NpcScene {
    COMPONENT(StudentFoxMayorScene, NpcScene)
public:
    /// `Normal`: before the world breaks; she stays as the mayor. Afterwards she travels on with the player, elected now
    /// (`Shattered`) or before (`AlreadyMayor`). Without her the broken town is led by Gramps or by nobody (the last two).
    enum class Version { Normal, Shattered, AlreadyMayor, GrampsShattered, NoMayorShattered };

    Version version = Version::Normal;
    /// Unset: the companion, or else whose scene this is.
    Ref<StudentFox> studentFox;
    Ref<Object> mainCameraTarget;
    Ref<Object> grampsInterludeCameraTarget;
    /// May be set in scenes, but isn't used.
    Ref<NPC> endWooSubject;
    Ref<StudentFoxMayorSceneTrigger> sceneTrigger;
    /// She walks it before she tells everybody what to do.
    Ref<WaypointNodePath> joxxiPreFollowPath;
    Ref<Animator> rockChunkAnim;
    Ref<Animator> shadyDoctorAnim;
    Ref<Animator> ramenClerkAnim;
    Ref<Animator> guitarPlayer;
    bool setEndValuesOnce = true;

    Ref<StudentFox> GetStudentFox();

    void StartScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void EndScene() override;
    void AuthoringDefaults() override;

private:
    TimedState isMusicMuted;
    void VoteForJoxxi();
    void Cheer();
    void BreakRock();
    void SetEndValues();
    void StayAsMayor();
    void GoOnTogether();
    void LetTownsfolkGo();
};
