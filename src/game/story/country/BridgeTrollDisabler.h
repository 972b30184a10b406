#pragma once

#include "engine/core/Component.h"

class BridgeTroll;

/// Whoever comes from beyond the bridge hasn't walked past its troll: he isn't there.
class BridgeTrollDisabler : public Component {
    COMPONENT(BridgeTrollDisabler, Component)
public:
    Ref<BridgeTroll> bridgeTroll;

    void TriggerEnter(Ref<Collider> other) override;
};
