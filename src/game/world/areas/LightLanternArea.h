#pragma once

#include "engine/core/Component.h"

/// The player's lantern goes on here, or out.
class LightLanternArea : public Component {
    COMPONENT(LightLanternArea, Component)
public:
    bool enableLantern = true;
    bool quiet = false;

    void TriggerEnter(Ref<Collider> other) override;
};
