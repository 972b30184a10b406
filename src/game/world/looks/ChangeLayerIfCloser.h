#pragma once

#include <string>

#include "engine/core/Component.h"

class PlayerAreaCheck;

/// Moves its object to another physics layer while it is nearer to the camera than the player: the final boss's hand then bars nobody's way.
class ChangeLayerIfCloser : public Component {
    COMPONENT(ChangeLayerIfCloser, Component)
public:
    bool scriptEnabled = true;
    // Its layer while the player is the nearer one, and while he is the farther one.
    std::string otherCloserLayer = "Enemy";
    std::string otherFartherLayer = "Floor2_Enemy";
    int otherCloserLayerInt = 1;
    int otherFartherLayerInt = 1;
    Ref<Object> myTransform;
    Ref<Object> cameraTransform;
    Ref<Object> otherTransform;
    bool usePlayerAsOther = true;
    /// If set, only while the player is in this area.
    Ref<PlayerAreaCheck> ifInArea;

    void FirstFrame() override;
    void Frame() override;
};
