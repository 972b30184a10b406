#pragma once

#include "engine/core/Component.h"

class BridgeTroll;

/// An area beyond the troll's bridge. A player who comes from there hasn't walked past the troll, so it switches him off.
class BridgeTrollDisabler : public Component {
    COMPONENT(BridgeTrollDisabler, Component)
public:
    Ref<BridgeTroll> bridgeTroll;

    void TriggerEnter(Ref<Collider> other) override;
};
