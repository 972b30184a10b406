#pragma once

#include "game/characters/NPC.h"

class Hittable;

/// Riviz, who fights at the player's side.
class ExploreFriend : public NPC {
    COMPONENT(ExploreFriend, NPC)
public:
    bool isInCombat = false;
    Ref<Hittable> currentTarget;
    /// She has been given one too many, and wants to see it eaten.
    bool eachSandwichInFrontOfScene = false;

    void StopCombat();
    /// Whether she had been waiting for that.
    bool EatSandwichInFrontOfScene();
    static bool IsLostInWoods();

    std::string GetCharacterName() override { return "ExploreFriend"; }
};
