#pragma once

#include "engine/core/Component.h"

class PlayerAreaCheck;
class Warp;

/// Sends the player through a warp when he enters the area on its object, but only if he comes from another one.
class WarpIfCameFrom : public Component {
    COMPONENT(WarpIfCameFrom, Component)
public:
    Ref<PlayerAreaCheck> myArea;
    Ref<PlayerAreaCheck> cameFrom;
    Ref<Warp> warpFrom;
    /// The player has been in `cameFrom` since he was last in `myArea`.
    bool cameFromOther = false;

    void OnPlayerEnterHere();
    void OnPlayerEnterOther() { cameFromOther = true; }

    void FirstFrame() override;
};
