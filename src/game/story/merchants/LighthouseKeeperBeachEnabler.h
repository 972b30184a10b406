#pragma once

#include "engine/core/Component.h"

/// Chooses what Gramps does on the beach when the player comes: he relaxes, or hides if the player has companions with him.
class LighthouseKeeperBeachEnabler : public Component {
    COMPONENT(LighthouseKeeperBeachEnabler, Component)
public:
    // One of them is switched on; `noObject` while he still keeps his lighthouse.
    Ref<Object> relaxObject;
    Ref<Object> hideObject;
    Ref<Object> noObject;

    void FirstFrame() override;
    void TriggerEnter(Ref<Collider> other) override;

private:
    Ref<Object> Choose() const;
};
