#pragma once

#include "engine/core/Component.h"

class BunSister;
class NpcScene;
class PlayerAreaCheck;
class Warp;
class WaypointNodePath;

/// In Alice's memory, she follows the player into her sister Rodazu's house, and out of it again.
class AliceFlashbackBunHouseTrigger : public Component {
    COMPONENT(AliceFlashbackBunHouseTrigger, Component)
public:
    Ref<BunSister> bunSister;
    /// Alice's way from the house's door to where her story goes on.
    Ref<WaypointNodePath> normalPath;
    /// Alice's way through the house.
    Ref<WaypointNodePath> bunPath;
    Ref<Warp> bunHouseWarp;
    Ref<Warp> bunHouseExitWarp;
    Ref<NpcScene> bunHouseAreaScene;
    Ref<PlayerAreaCheck> leaveBunHouseTrigger;
    /// Switched on with the first visit: nobody slashes in the house.
    Ref<Object> bunNoSlash;
    bool sisterHere = false;

    void PlayerLeaveBunHouseArea();

    void FirstFrame() override;
    void Destroyed() override;
    void TriggerEnter(Ref<Collider> other) override;

private:
    void Lead(Ref<Warp> through, Ref<WaypointNodePath> path);
};
