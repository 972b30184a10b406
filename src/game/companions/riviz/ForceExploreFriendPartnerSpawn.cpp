/*
 * Adds Riviz to the party after the warp's usual spawn, if she isn't in it yet.
 */
#include "game/companions/riviz/ForceExploreFriendPartnerSpawn.h"

#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"

void ForceExploreFriendPartnerSpawn::SpawnPlayer() {
    Base::SpawnPlayer();
    // A Riviz who came along isn't added or spawned a second time.
    if (PartnerManager::IsCurrentPartner("ExploreFriend")) return;
    PartnerManager::AddPartner("ExploreFriend");
    PartnerManager::SpawnCurrentPartners();
}

REGISTER_COMPONENT(ForceExploreFriendPartnerSpawn)
