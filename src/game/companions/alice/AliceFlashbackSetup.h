#pragma once

#include "engine/core/Component.h"
#include "game/core/entities/Direction.h"

class BunSister;
class NpcScene;
class WaypointNodePath;

/// Prepares the next scene of Alice's memory when the player enters this area: ends the old one and puts her in her place. If the
/// object is a spawn point, a player who quits comes back to that scene.
class AliceFlashbackSetup : public Component {
    COMPONENT(AliceFlashbackSetup, Component)
public:
    Ref<BunSister> bunSister;
    Ref<NpcScene> scene;
    Ref<Object> bunPosition;
    /// How she gets to her place if she is in this area already.
    Ref<WaypointNodePath> wayThere;
    /// Alice's scene until now, which ends.
    Ref<NpcScene> oldScene;

    void TriggerEnter(Ref<Collider> other) override;

protected:
    virtual Direction Facing() const { return Direction::Up; }
    virtual void SetUp();
};
