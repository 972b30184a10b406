#pragma once

#include "game/characters/npc/NPC.h"

class Hittable;

/// Riviz, who fights at the player's side.
class ExploreFriend : public NPC {
    COMPONENT(ExploreFriend, NPC)
public:
    /// She is with the player.
    bool isPartner = false;
    /// She may act on her own.
    bool isAgencyEnabled = true;
    bool isInCombat = false;
    Ref<Hittable> currentTarget;
    /// She has been given one too many, and wants to see it eaten.
    bool eachSandwichInFrontOfScene = false;
    /// Where she is, as far as that matters to what she says to a sandwich.
    std::string sandwichContext;

    void StopCombat();
    /// Whether she had been waiting for that.
    bool EatSandwichInFrontOfScene();
    bool IsPartner() const { return isPartner; }
    bool CanDoPartnerLogic() const { return isPartner && isAgencyEnabled && !isDodging; }
    static bool IsLostInWoods();

    std::string GetCharacterName() override { return "ExploreFriend"; }
    void SetPartner(bool enable) override;
    void EnableNpcAgency(bool enable) override;
    bool ShouldFollowThroughWarp() override { return isAgencyEnabled && isPartner; }
    bool DisableColliderOnFollow() override { return Base::DisableColliderOnFollow() && !isInCombat; }
    using NPC::NavigatePath;
    void NavigatePath(Ref<WaypointNodePath> aPath, bool walkThenRun) override;
    void OnInteract() override;
    void OnPlayerJumpDown(bool quickLand) override;
    void PerformCustomAction(const std::string& anAction) override;
    void Frame() override;
};
