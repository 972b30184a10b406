/*
 * Decides from the story's flags, the save and the current partner which Riviz, if any, stays at
 * the nightmare woods. The first enabler also asks the second one and gives way when that one
 * stays.
 */
#include "game/companions/riviz/ExploreFriendNightmareEntranceEnabler.h"

#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

// A missing NPC reference doesn't count as a stranger, so it hides nobody by itself.
static bool IsStranger(const Ref<NPC>& riviz) { return riviz && riviz->GetCharacterInt("KnowsPlayerName") != 1; }

// With rivizToldPlan set, three defeated major bosses are enough and two aren't; one death in the
// woods makes her needed without either.
bool ExploreFriendNightmareEntranceEnabler::ShouldDespawn() {
    const bool isReady = Story::completedRivizQuests || (Story::rivizToldPlan && SaveManager::GetMajorBossDefeatedCount() > 2);
    const bool isNeeded = isReady || Story::nightmareWoodsDeathCount > 0;
    return !isNeeded || Story::nightmareFollowComplete || Story::postGame || IsStranger(exploreFriend) || PartnerManager::IsCurrentPartner("ExploreFriend") ||
           (postEnabler && !postEnabler->ShouldDespawn()) || SaveManager::IsRivizInShattered();
}

// nightmareFollowComplete works the other way round here: it lets this one stay and removes the
// one at the entrance.
bool ExploreFriendNightmarePostEntranceEnabler::ShouldDespawn() {
    return !(Story::completedRivizQuests || Story::nightmareFollowComplete) || Story::postGame || SaveManager::IsRivizInShattered() ||
           IsStranger(exploreFriend) || PartnerManager::IsCurrentPartner("ExploreFriend");
}

bool ExploreFriendNightmareWoodsEnabler::ShouldDespawn() {
    return Story::postGame || (Story::minecartDeckPileDestroyed && PartnerManager::IsCurrentPartner("ExploreFriend"));
}

REGISTER_COMPONENT(ExploreFriendNightmareEntranceEnabler, FIELDS(exploreFriend, postEnabler))
REGISTER_COMPONENT(ExploreFriendNightmarePostEntranceEnabler, FIELDS(exploreFriend))
REGISTER_COMPONENT(ExploreFriendNightmareWoodsEnabler)
