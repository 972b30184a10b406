#pragma once

#include "game/world/conditions/DespawnIf.h"

/// The mayor is in her town while she has nothing else to do.
class MayorJoxxiDisabler : public DespawnIf {
    COMPONENT(MayorJoxxiDisabler, DespawnIf)
public:
    bool IsTrue() override;
};
