#pragma once

#include "game/characters/scenes/NpcScene.h"

class NPC;
class StudentFox;
class StudentFoxMayorSceneTrigger;

/// The town elects a mayor, and it's Joxxi.
class StudentFoxMayorScene : public NpcScene {
    COMPONENT(StudentFoxMayorScene, NpcScene)
public:
    /// Once the world has broken, she goes on with the player; the last two are for a town that she isn't at home in.
    enum class Version { Normal, Shattered, AlreadyMayor, GrampsShattered, NoMayorShattered };

    Version version = Version::Normal;
    /// Unset: the companion, or else whose scene this is.
    Ref<StudentFox> studentFox;
    Ref<Object> mainCameraTarget;
    Ref<Object> grampsInterludeCameraTarget;
    /// Scenes may name him; so far nobody asks for him.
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
