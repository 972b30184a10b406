#pragma once

#include <vector>

#include "engine/core/Component.h"

class BridgeTrollBase;
class RamenClerk;

/// Lets the bridge troll stand in for the ramen clerk once: when both know the player and the troll has thought about his career.
class BridgeTrollClerkEnabler : public Component {
    COMPONENT(BridgeTrollClerkEnabler, Component)
public:
    Ref<BridgeTrollBase> bridgeTroll;
    Ref<RamenClerk> ramenClerk;
    Ref<Object> normalClerkScene;
    std::vector<Ref<Object>> deleteIfPlaying;

    void Created() override;

private:
    bool ShouldPlay() const;
};
