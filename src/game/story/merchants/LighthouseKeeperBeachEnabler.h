#pragma once

#include "engine/core/Component.h"

/// Gramps on holiday: he lies there, or hides when the player isn't alone.
class LighthouseKeeperBeachEnabler : public Component {
    COMPONENT(LighthouseKeeperBeachEnabler, Component)
public:
    // One of them is switched on.
    Ref<Object> relaxObject;
    Ref<Object> hideObject;
    Ref<Object> noObject;

    void FirstFrame() override;
    void TriggerEnter(Ref<Collider> other) override;

private:
    Ref<Object> Choose() const;
};
