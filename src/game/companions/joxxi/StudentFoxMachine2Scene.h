#pragma once

#include "game/characters/scenes/NpcScene.h"

class AudioClip;
class DisableContainer;
class NPC;
class ParticleSystem;
class Warp;
class WarpEnabler;

/// In the machine cave, Joxxi and Gramps switch the machine on, it breaks, and the cave falls in.
class StudentFoxMachine2Scene : public NpcScene {
    COMPONENT(StudentFoxMachine2Scene, NpcScene)
public:
    Ref<NPC> gramps;
    Ref<WaypointNodePath> grampsPath1;
    Ref<Animator> teleporter;
    Ref<Animator> junkAnim;
    /// What Joxxi clings to when it breaks.
    Ref<Object> joxxiGrabPoint;
    /// From here the whole machine is seen, upright too, and everybody round it, from wherever the player has come.
    Ref<Object> cameraTarget;
    float timeBeforeSceneChange = 3.1f;
    Ref<AudioClip> runSound;
    /// When the ground shakes, and again when the roof falls.
    Ref<AudioClip> shakeSound;
    /// Rises until the roof falls.
    Ref<AudioClip> breakSound;
    // The cave as it is afterwards, and where the player wakes in it.
    std::vector<Ref<DisableContainer>> enableContainersOnEnd;
    Ref<WarpEnabler> postWarpContainer;
    Ref<Warp> newCaveWarp;
    Ref<Object> movePlayerToPoint;
    Ref<ParticleSystem> smoke;

    void StartScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;

private:
    void SwitchOn();
    void Rumble();
    void Break();
    Routine MoveToNewCave();
};
