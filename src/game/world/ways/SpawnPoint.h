#pragma once

#include "game/characters/paths/WaypointNode.h"

class FollowPlayer;

/// A place where the player enters the scene. Saves know it by the name of its object, so that must be the only active
/// one of its name.
class SpawnPoint : public WaypointNode {
    COMPONENT(SpawnPoint, WaypointNode)
public:
    /// Rate of the screen's fade-in after the player has been placed.
    static constexpr float SPAWN_FADE_TIME = 0.1f;

    Ref<Object> playerObject;
    Ref<Object> cameraObject;
    /// What else jumps to its place at once when the player enters here, besides the game's own camera: scenery that follows him.
    std::vector<Ref<FollowPlayer>> followPlayersToJump;

    virtual void SpawnPlayer() { Init(); }
    /// The game goes on from here when it is next loaded.
    void SetAsSpawnPoint();

    void MovePlayerToSpawn();
    void MoveCameraToSpawn();
    void MovePlayerAndCameraToSpawn();
    void JumpFollowPlayersInstantly();
    void FadeInFromSpawn();

    void AuthoringDefaults() override;

protected:
    void Init();
    void MoveObjectToSelfKeepingZPos(Ref<Object> anObject) { MoveObjectToPositionKeepingZPos(anObject, Position()); }
    static void MoveObjectToPositionKeepingZPos(Ref<Object> anObject, Vector2 aPosition);

private:
    bool initOnce = true;
};

/// Places the player at its own place.
class BasicSpawnPoint : public SpawnPoint {
    COMPONENT(BasicSpawnPoint, SpawnPoint)
public:
    void SpawnPlayer() override;
};

/// The same under the name that some scenes use.
class SimpleSpawnPoint : public BasicSpawnPoint {
    COMPONENT(SimpleSpawnPoint, BasicSpawnPoint)
};
