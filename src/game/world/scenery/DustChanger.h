#pragma once

#include "game/world/areas/WhilePlayerHere.h"

/// Ground on which the player's steps throw up something else than dust.
class DustChanger : public WhilePlayerHere {
    COMPONENT(DustChanger, WhilePlayerHere)
public:
    Ref<Object> dustPrefab;

protected:
    void Affect(bool isHere) override;
};
