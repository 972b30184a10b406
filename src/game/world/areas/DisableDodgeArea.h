#pragma once

#include "game/world/areas/WhilePlayerHere.h"

/// The player can't roll while he is in this trigger area: on ledges and narrow bridges.
class DisableDodgeArea : public WhilePlayerHere {
    COMPONENT(DisableDodgeArea, WhilePlayerHere)
protected:
    void Affect(bool isHere) override;
};
