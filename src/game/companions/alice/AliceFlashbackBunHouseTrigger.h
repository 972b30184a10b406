#pragma once

#include "engine/core/Component.h"

class BunSister;
class NpcScene;
class PlayerAreaCheck;
class Warp;
class WaypointNodePath;

/// Alice comes along into her sister's house, and out of it again.
class AliceFlashbackBunHouseTrigger : public Component {
    COMPONENT(AliceFlashbackBunHouseTrigger, Component)
public:
    Ref<BunSister> bunSister;
    /// From the door to where she goes on.
    Ref<WaypointNodePath> normalPath;
    /// Inside.
    Ref<WaypointNodePath> bunPath;
    Ref<Warp> bunHouseWarp;
    Ref<Warp> bunHouseExitWarp;
    Ref<NpcScene> bunHouseAreaScene;
    Ref<PlayerAreaCheck> leaveBunHouseTrigger;
    Ref<Object> bunNoSlash;
    bool sisterHere = false;

    void PlayerLeaveBunHouseArea();

    void FirstFrame() override;
    void Destroyed() override;
    void TriggerEnter(Ref<Collider> other) override;

private:
    void Lead(Ref<Warp> through, Ref<WaypointNodePath> path);
};
