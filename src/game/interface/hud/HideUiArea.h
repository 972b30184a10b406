#pragma once

#include "game/world/areas/WhilePlayerHere.h"

/// Hearts and money are out of sight while the player is inside.
class HideUiArea : public WhilePlayerHere {
    COMPONENT(HideUiArea, WhilePlayerHere)
protected:
    void Affect(bool isHere) override;
};
