#pragma once

#include "engine/core/Component.h"

class Body;

/// Stirs the wheat round somebody who runs through it, the more the faster he is. It stands below his Body.
class WindTriggerRustle : public Component {
    COMPONENT(WindTriggerRustle, Component)
public:
    int maxRustleLevel = 3;
    float maxRustleSpeed = 1;
    Ref<Body> myBody;
    float radius = 0.5f;

    int GetWindLevel() const;

    void FirstFrame() override;

private:
    Routine WaitToRegisterTrigger();
};
