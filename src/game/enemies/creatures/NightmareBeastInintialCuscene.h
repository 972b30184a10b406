#pragma once

#include "engine/core/Component.h"

/// Goes, with all that is on its object, once the player has come here.
class NightmareBeastInintialCuscene : public Component {
    COMPONENT(NightmareBeastInintialCuscene, Component)
public:
    void TriggerEnter(Ref<Collider> other) override;
};
