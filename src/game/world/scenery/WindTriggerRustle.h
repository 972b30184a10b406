#pragma once

#include "engine/core/Component.h"

class Body;

/// Stirs the wheat that its body runs through, the more the faster it is.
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
