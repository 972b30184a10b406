#pragma once

#include <string>

#include "game/characters/scenes/PlayerDeathScene.h"

/// In the broken world a death costs the companions: they say something about it, and wait elsewhere.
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

/// Who falls to the librarian finds them at another place.
class ShatteredPartnerDeathControllerLibrary : public ShatteredPartnerDeathController {
    COMPONENT(ShatteredPartnerDeathControllerLibrary, ShatteredPartnerDeathController)
public:
    bool librarianFightEnabled = false;

    void EnableLibrarianFight(bool enable) { librarianFightEnabled = enable; }

    void MovePartnersToRegainScene() override;
};
