/*
 * Plays the player's death in the broken world: marks each current companion in the save, lets him
 * comment, empties the party and, two seconds later, respawns the player. The library's variant
 * uses another key prefix while the librarian's fight is on.
 */
#include "game/companions/party/ShatteredPartnerDeathController.h"

#include <algorithm>

#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/scene/GameController.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

bool ShatteredPartnerDeathController::CanPlayScene() { return Base::CanPlayScene() && Story::worldShattered; }

Routine ShatteredPartnerDeathController::DeathSceneEnumerator() {
    // Before anything else: later in the death no companion is with the player any more.
    MovePartnersToRegainScene();
    co_await Seconds(2);
    DialogManager::CancelAllDialog();
    GameController::FadeOutAndRespawnPlayer(0);
}

void ShatteredPartnerDeathController::MovePartners(const std::string& key) {
    const int regains = Story::shatteredRegainPartnerTime;
    for (const std::string& name : PartnerManager::GetCurrentPartnerNames()) {
        // ShatteredPartnerRegainScene asks for the same prefix and name, so a change to either has
        // to be made there, too.
        SaveManager::SetInt(key + name, 1);
        SayAsynchDeathDialog(name, regains);
    }
    PartnerManager::ClearPartners();
}

void ShatteredPartnerDeathController::SayAsynchDeathDialog(const std::string& aPartnerName, int aDeathTime) {
    PartnerManager::PartnerSayAsynch(aPartnerName, "shatteredPlayerDeathAsynch" + std::to_string(std::min(aDeathTime + 1, numberOfDeathDialogs)));
}

void ShatteredPartnerDeathControllerLibrary::MovePartnersToRegainScene() {
    if (librarianFightEnabled) MovePartners("ShatteredPartnerRegainLibrary.");
    else Base::MovePartnersToRegainScene();
}

REGISTER_COMPONENT(ShatteredPartnerDeathController, FIELDS(numberOfDeathDialogs))
REGISTER_COMPONENT(ShatteredPartnerDeathControllerLibrary, OPERATIONS(EnableLibrarianFight))
