#pragma once

#include <string>

#include "game/characters/scenes/PlayerDeathScene.h"

/// When the player dies in the broken world, his companions comment, leave the party and wait in a ShatteredPartnerRegainScene.
class ShatteredPartnerDeathController : public PlayerDeathScene {
    COMPONENT(ShatteredPartnerDeathController, PlayerDeathScene)
public:
    /// Each death has its line; the last one is for all that follow.
    int numberOfDeathDialogs = 4;

    virtual void MovePartnersToRegainScene() { MovePartners("ShatteredPartnerRegain."); }
    void SayAsynchDeathDialog(const std::string& aPartnerName, int aDeathTime);

    bool CanPlayScene() override;
    Routine DeathSceneEnumerator() override;
    int GetPriority() override { return -100; }

protected:
    void MovePartners(const std::string& key);
};

/// The same for the library: companions of a player who dies in the librarian's fight wait in her arena.
class ShatteredPartnerDeathControllerLibrary : public ShatteredPartnerDeathController {
    COMPONENT(ShatteredPartnerDeathControllerLibrary, ShatteredPartnerDeathController)
public:
    bool librarianFightEnabled = false;

    void EnableLibrarianFight(bool enable) { librarianFightEnabled = enable; }

    void MovePartnersToRegainScene() override;
};
