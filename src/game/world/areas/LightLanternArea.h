#pragma once

#include "engine/core/Component.h"

/// Lights the player's lantern, or puts it out, when he enters this trigger area.
class LightLanternArea : public Component {
    COMPONENT(LightLanternArea, Component)
public:
    bool enableLantern = true;
    bool quiet = false;

    void TriggerEnter(Ref<Collider> other) override;
};
