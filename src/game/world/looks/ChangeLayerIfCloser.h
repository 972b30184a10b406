#pragma once

#include <string>

#include "engine/core/Component.h"

class PlayerAreaCheck;

/// Changes its object's physics layer while it is nearer to the camera than the player.
class ChangeLayerIfCloser : public Component {
    COMPONENT(ChangeLayerIfCloser, Component)
public:
    bool scriptEnabled = true;
    // While the other one is the nearer, and while it is the farther.
    std::string otherCloserLayer = "Enemy";
    std::string otherFartherLayer = "Floor2_Enemy";
    int otherCloserLayerInt = 1;
    int otherFartherLayerInt = 1;
    Ref<Object> myTransform;
    Ref<Object> cameraTransform;
    Ref<Object> otherTransform;
    bool usePlayerAsOther = true;
    /// Only while the player is in there.
    Ref<PlayerAreaCheck> ifInArea;

    void FirstFrame() override;
    void Frame() override;
};
