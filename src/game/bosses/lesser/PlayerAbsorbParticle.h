#pragma once

#include <vector>

#include "engine/core/Component.h"

class Sprite;

/// A mote of a broken relic heart's strength, which flies to the player, faster with each frame.
class PlayerAbsorbParticle : public Component {
    COMPONENT(PlayerAbsorbParticle, Component)
public:
    /// The mote gets one of these pictures, if there are any.
    std::vector<Ref<Sprite>> randomSprite;
    // In units a frame.
    float acceleration = 0.1f;
    float velocity = 0;
    Ref<Object> target;

    void FirstFrame() override;
    void Frame() override;
};
