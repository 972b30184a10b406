/*
 * Tests its conditions when it is enabled and only ever shows the children: taking the tape
 * afterwards doesn't hide them from here.
 */
#include "game/companions/rodazu/PostBunTapeEnabler.h"

#include "engine/data/Register.h"
#include "game/companions/rodazu/TutorialBunFindTapes.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"

void PostBunTapeEnabler::Enabled() {
    if (bunSceneEnabler && tapeItem && bunSceneEnabler->ShoudlShowBunScene() && !InventoryManager::HasItem(tapeItem)) EnableChildren();
}

REGISTER_COMPONENT(PostBunTapeEnabler, FIELDS(bunSceneEnabler, tapeItem))
