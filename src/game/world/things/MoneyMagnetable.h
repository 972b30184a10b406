#pragma once

#include "engine/core/Component.h"

class Body;

/// Draws its object, a coin, to a player who wears a money magnet.
class MoneyMagnetable : public Component {
    COMPONENT(MoneyMagnetable, Component)
public:
    bool magnetEnabled = true;
    float forceMultiplier = 1;
    float maxSpeed = 10;
    /// Seconds after which a magnet that is off at first goes on.
    float timeUntilEnable = 0;
    Ref<Body> myBody;

    Ref<Body> MyBody();
    void FirstFrame() override;
    void PhysicsStep() override;

private:
    TimedState waitsToEnable;
};
