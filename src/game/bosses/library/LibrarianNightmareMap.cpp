/*
 * Decides on the first frame whether the map lies there, and if so ties two effects to its pickup:
 * the story flag and achievement at once, the librarian's scene at the later event.
 */
#include "game/bosses/library/LibrarianNightmareMap.h"

#include "engine/data/Register.h"
#include "game/bosses/library/Librarian.h"
#include "game/characters/scenes/NpcScene.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/interface/items/PickupItem.h"
#include "game/save/AchievementController.h"
#include "game/save/StoryValues.h"

void LibrarianNightmareMap::FirstFrame() {
    Base::FirstFrame();
    if (!IsLaidOut()) return DisableChildren();
    // At once: a player who quits while he still holds the map up has got it all the same.
    item->OnCollectImmediate({this, &Self::Take});
    const auto playScene = [this] {
        if (postGetScene) librarian->PlayScene(postGetScene);
    };
    item->OnCollect({this, playScene});
}

// She must be done fighting and have spoken of the map, and the player mustn't own it yet, or he
// could collect it again. A missing librarian is caught first, since the other tests use her.
bool LibrarianNightmareMap::IsLaidOut() {
    return librarian && librarian->IsBossFightOver() && !InventoryManager::HasItem(item->item) &&
           librarian->HasSaidDialogLine("generalQuestionPool-nightmareMap");
}

void LibrarianNightmareMap::Take() {
    Story::gotNightmareMap = true;
    AchievementController::UnlockAchievement(AchievementController::GetNightmareWoodsMap);
}

REGISTER_COMPONENT(LibrarianNightmareMap, FIELDS(librarian, item, postGetScene))
