#pragma once

#include "game/characters/scenes/NpcScene.h"

class SpawnPoint;

/// In the library, Joxxi meets the player again, who has lost her there, and follows him as before.
class StudentFoxLibraryDeathScene : public NpcScene {
    COMPONENT(StudentFoxLibraryDeathScene, NpcScene)
public:
    /// The area that starts the scene. It is removed once she follows again.
    Ref<Object> sceneTrigger;
    /// Whoever quits after that goes on here, on her side of the door.
    Ref<SpawnPoint> postSceneSpawnPoint;

    void StartScene() override;
    void PerformCustomAction(const std::string& anAction) override;
};
