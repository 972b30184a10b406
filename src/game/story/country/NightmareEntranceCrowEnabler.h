#pragma once

#include "engine/core/Component.h"

class HintCrow;

/// Takes away the crow at the nightmare woods that sends the player to other places first, once he has found them all.
class NightmareEntranceCrowEnabler : public Component {
    COMPONENT(NightmareEntranceCrowEnabler, Component)
public:
    Ref<HintCrow> hintCrow;

    void Enabled() override;
};
