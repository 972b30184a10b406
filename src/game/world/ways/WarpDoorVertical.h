#pragma once

#include "engine/core/Component.h"

class PlayerAreaCheck;
class Warp;

/// Opens a warp when the player enters one area, and shuts it when he enters another.
class WarpDoorVertical : public Component {
    COMPONENT(WarpDoorVertical, Component)
public:
    Ref<Warp> southWarp;
    Ref<PlayerAreaCheck> enableWarp;
    Ref<PlayerAreaCheck> disableWarp;

    void FirstFrame() override;

private:
    void Open();
    void Shut();
};
