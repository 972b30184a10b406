#pragma once

#include "game/characters/scenes/NpcScene.h"

class Bouncy;
class SpawnPoint;
class SpriteRendererModifyer;

/// In the library, Joxxi asks the player whether she may come along, and joins him.
class StudentFoxLibraryScene : public NpcScene {
    COMPONENT(StudentFoxLibraryScene, NpcScene)
public:
    /// The book that she was reading, and throws away.
    Ref<Bouncy> flyingBook;
    Vector3 flyingBookVelocity{-1, 0, 0};
    /// Pictures that are brought behind her once she is down.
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
