#pragma once

#include "engine/core/Component.h"
#include "game/core/entities/Direction.h"

class BunSister;
class NpcScene;

/// Puts Alice where her next scene begins as soon as the player comes by, whatever has been done or left out before. On a
/// spawn point, whoever quits comes back to that scene.
class AliceFlashbackSetup : public Component {
    COMPONENT(AliceFlashbackSetup, Component)
public:
    Ref<BunSister> bunSister;
    Ref<NpcScene> scene;
    Ref<Object> bunPosition;
    /// What she did until now.
    Ref<NpcScene> oldScene;

    void TriggerEnter(Ref<Collider> other) override;

protected:
    virtual Direction Facing() const { return Direction::Up; }
    virtual void SetUp();
};
