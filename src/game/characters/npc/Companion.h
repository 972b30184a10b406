#pragma once

#include "game/characters/npc/NPC.h"
#include "game/core/entities/Claims.h"

/// Base of Riviz, Joxxi and Rodazu, who may come with the player.
class Companion : public NPC {
    COMPONENT(Companion, NPC)
public:
    /// The companion is with the player.
    bool isPartner = false;
    /// The companion may act on her own: nobody has taken that from her.
    bool isAgencyEnabled = true;
    /// What she has to say on the way when that for which she stood here is over.
    Ref<NpcScene> smallTalk;

    bool IsPartner() const { return isPartner; }
    bool CanDoPartnerLogic() const { return isPartner && isAgencyEnabled && !isDodging; }
    /// Lets the companion join the party, or leave it.
    void SetPartner(bool enable) override;
    void EnableNpcAgency(bool enable) override { EnableNpcAgency(enable, nullptr); }
    /// See Claims.
    void EnableNpcAgency(bool enable, Component* who);

    // After the player's death a companion waits somewhere, switched off until he comes by.
    /// Whether she waits here: then the save's number `key` is 1, and she is there from now on.
    bool AwaitPlayer(const std::string& key);
    /// Lets her come along again. She knows by now that the player can't die. `state` is how she gets going.
    void Rejoin(const std::string& state);

    /// The player jumps down where she doesn't dare to. She waits until nobody looks, and comes another way.
    Routine ComeAnotherWay();

    // What the whole party is told, and what some have no use for.
    /// She rides on the player, or gets off.
    virtual void RidePlayer(bool) {}
    virtual void StopCombat() {}
    virtual void SetWorryMode(float) {}

    void PerformCustomAction(const std::string& anAction) override;
    /// She is always near the player: while he fights, mows or stands before a chest, the button is for his sword.
    bool CanBeUsed() override;

    /// Nobody greets a friend who has been beside her all the way.
    void PerformNoticeDialog() override;

protected:
    void AnswerPlayer() override;
    /// Called when `isAgencyEnabled` has changed.
    virtual void OnAgencyChange() {}

private:
    /// Whether the player has something to strike right before him, nearer than she is.
    bool IsBehindTarget() const;

    Claims agencyTakers{[this] { RefreshAgency(); }};
    void RefreshAgency();
};
