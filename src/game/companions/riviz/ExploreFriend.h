#pragma once

#include "game/characters/npc/Companion.h"

class Hittable;

/// Riviz, who fights at the player's side.
class ExploreFriend : public Companion {
    COMPONENT(ExploreFriend, Companion)
public:
    bool isInCombat = false;
    Ref<Hittable> currentTarget;
    /// She has been given one too many, and wants to see it eaten.
    bool eachSandwichInFrontOfScene = false;
    /// Where she is, as far as that matters to what she says to a sandwich.
    std::string sandwichContext;

    void StopCombat() override;
    void RidePlayer(bool enable) override;
    /// Whether she had been waiting for that.
    bool EatSandwichInFrontOfScene();
    static bool IsLostInWoods();

    std::string GetCharacterName() override { return "ExploreFriend"; }
    bool ShouldFollowThroughWarp() override { return isAgencyEnabled && isPartner; }
    bool DisableColliderOnFollow() override { return Base::DisableColliderOnFollow() && !isInCombat; }
    using Companion::NavigatePath;
    void NavigatePath(Ref<WaypointNodePath> aPath, bool walkThenRun) override;
    void OnPlayerJumpDown(bool quickLand) override;
    void Frame() override;
};
