#pragma once

#include "game/world/areas/WhilePlayerHere.h"

/// Hides hearts and money while the player is in the trigger area.
class HideUiArea : public WhilePlayerHere {
    COMPONENT(HideUiArea, WhilePlayerHere)
protected:
    void Affect(bool isHere) override;
};
