#pragma once

#include "game/characters/NPC.h"

class Hittable;

/// Riviz, who fights at the player's side.
class ExploreFriend : public NPC {
    COMPONENT(ExploreFriend, NPC)
public:
    bool isInCombat = false;
    Ref<Hittable> currentTarget;

    void StopCombat();
    static bool IsLostInWoods();

    std::string GetCharacterName() override { return "ExploreFriend"; }
};
