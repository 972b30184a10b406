#pragma once

#include "engine/core/Component.h"

class PlayerAreaCheck;
class Warp;

/// Sends the player through a warp when he has stayed in an area for a random time.
class WarpRandomly : public Component {
    COMPONENT(WarpRandomly, Component)
public:
    // The seconds that he has to stay, at least and at most.
    float minTimeToWarp = 1;
    float maxTimeToWarp = 10;
    Ref<Warp> warpFrom;
    Ref<PlayerAreaCheck> areaCheck;
    Routine randomlyWarpCoroutine;

    void OnPlayerEnter();
    void OnPlayerLeave() { randomlyWarpCoroutine.Stop(); }

    void Enabled() override;
    void FirstFrame() override;
};
