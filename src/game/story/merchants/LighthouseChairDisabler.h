#pragma once

#include "game/world/conditions/DespawnIf.h"

/// The keeper's chair stands there for whoever may sit in it: not as long as that is the keeper, or the mayor.
class LighthouseChairDisabler : public DespawnIf {
    COMPONENT(LighthouseChairDisabler, DespawnIf)
public:
    bool IsTrue() override;
};
