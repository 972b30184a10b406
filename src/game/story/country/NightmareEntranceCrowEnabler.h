#pragma once

#include "engine/core/Component.h"

class HintCrow;

/// Takes away the crow that sends the player elsewhere first, once there is no elsewhere left.
class NightmareEntranceCrowEnabler : public Component {
    COMPONENT(NightmareEntranceCrowEnabler, Component)
public:
    Ref<HintCrow> hintCrow;

    void Enabled() override;
};
