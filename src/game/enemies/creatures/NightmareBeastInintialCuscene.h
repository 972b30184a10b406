#pragma once

#include "engine/core/Component.h"

/// For what one sees only once in the nightmare woods, like eyes in the dark: its whole object vanishes when the player comes here.
class NightmareBeastInintialCuscene : public Component {
    COMPONENT(NightmareBeastInintialCuscene, Component)
public:
    void TriggerEnter(Ref<Collider> other) override;
};
