#pragma once

#include "game/characters/npc/NPC.h"
#include "game/core/entities/Claims.h"

/// Base of those who may come with the player.
class Companion : public NPC {
    COMPONENT(Companion, NPC)
public:
    /// She is with the player.
    bool isPartner = false;
    /// She may act on her own: nobody has taken that from her.
    bool isAgencyEnabled = true;

    bool IsPartner() const { return isPartner; }
    bool CanDoPartnerLogic() const { return isPartner && isAgencyEnabled && !isDodging; }
    /// Joins the party, or leaves it.
    void SetPartner(bool enable) override;
    void EnableNpcAgency(bool enable) override { EnableNpcAgency(enable, nullptr); }
    /// See Claims.
    void EnableNpcAgency(bool enable, Component* who);

    // After a death she waits somewhere, switched off until the player comes by.
    /// Whether she does: then the save's number `key` is 1, and she is there from now on.
    bool AwaitPlayer(const std::string& key);
    /// She comes along again, and knows by now that he can't die. `state` is how she gets going.
    void Rejoin(const std::string& state);

    // What the whole party is told, and what some have no use for.
    /// She rides on him, or gets off.
    virtual void RidePlayer(bool) {}
    virtual void StopCombat() {}
    virtual void SetWorryMode(float) {}

    void OnInteract() override;
    void PerformCustomAction(const std::string& anAction) override;

protected:
    /// `isAgencyEnabled` is another one now.
    virtual void OnAgencyChange() {}

private:
    Claims agencyTakers{[this] { RefreshAgency(); }};
    void RefreshAgency();
};
