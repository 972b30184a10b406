#pragma once

#include "game/characters/scenes/NpcScene.h"

class Bouncy;
class SpawnPoint;
class SpriteRendererModifyer;

/// In the library, Joxxi asks whether she may come along.
class StudentFoxLibraryScene : public NpcScene {
    COMPONENT(StudentFoxLibraryScene, NpcScene)
public:
    /// What she was reading.
    Ref<Bouncy> flyingBook;
    Vector3 flyingBookVelocity{-1, 0, 0};
    /// Brought behind her once she is down.
    std::vector<Ref<SpriteRendererModifyer>> spriteModifyers;
    int modifyerOffset = -3;
    /// From where she sat.
    Vector3 jumpDownOffset{0, -0.6f, 0};
    Ref<SpawnPoint> postSceneSpawnPoint;

    // Her animation calls these.
    void LibrarySceneThrowBook();
    void LibrarySceneBecomePartner();

    NextPoint GetNextPoint(const std::string& point) override;
    void AuthoringDefaults() override;
};
