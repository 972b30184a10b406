/*
 * Decides from the save, the story's flags and the current partner whether Riviz is shown where
 * she fell, and whether her places in the broken world stay at all.
 */
#include "game/companions/riviz/ExploreFriendPostSurrealFightRestart.h"

#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/ways/LockedDoor.h"

bool ExploreFriendPostSurrealFightRestart::ShouldDespawn() {
    // Without a gateFence the fight counts as over. Otherwise a shut gate and no key in the
    // inventory hide her.
    const bool isBlobAlive = gateFence && !gateFence->IsOpened() && !InventoryManager::HasItem(gateKeyItem);
    return isBlobAlive || Story::rivizJoinedPostBlob || !SaveManager::IsRivizInShattered() || PartnerManager::IsCurrentPartner("ExploreFriend");
}

bool ExploreFriendInShatteredContainer::ShouldDespawn() { return !SaveManager::IsRivizInShattered() || Story::rivizAtSealedDoor; }

REGISTER_COMPONENT(ExploreFriendPostSurrealFightRestart, FIELDS(gateFence, gateKeyItem))
REGISTER_COMPONENT(ExploreFriendInShatteredContainer)
