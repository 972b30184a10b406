/*
 * Lets the player take one of two pickups and hands the prefab of the other to the flamingo's
 * scene. The choice is saved, so a later visit removes both pickups and serves the flamingo again
 * from the saved number. Entering the disabling area removes both as well, but saves nothing.
 */
#include "game/bosses/lesser/CubicGardenCharmChoice.h"

#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/bosses/lesser/FlamingoEatItemScene.h"
#include "game/core/scene/GameController.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/PickupItem.h"
#include "game/save/SaveManager.h"
#include "game/world/areas/PlayerAreaCheck.h"

void CubicGardenCharmChoice::FirstFrame() {
    const int chosen = SaveManager::GetInt(PERSIST_KEY, -1);
    // With nothing saved the default of -1 leaves the choice open; 1 and 2 count as made.
    if (chosen < 1) {
        item1->OnCollectImmediate({this, [this] { Choose(1); }});
        item2->OnCollectImmediate({this, [this] { Choose(2); }});
    } else {
        DestroyBoth();
        ServeOther(chosen);
    }
    disableChoiceArea->OnPlayerEnter({this, &Self::DestroyBoth});
}

void CubicGardenCharmChoice::Choose(int number) {
    // If 1 was taken, item2 is left over and goes up in a poof.
    const Ref<PickupItem> left = number == 1 ? item2 : item1;
    if (left) {
        Instantiate(GameController::defaultDeathPoof, left->Position());
        left->object->Destroy();
    }
    SaveManager::SetInt(PERSIST_KEY, number);
    ServeOther(number);
}

void CubicGardenCharmChoice::ServeOther(int chosen) {
    const Ref<Object> other = chosen == 1 ? item2Prefab : item1Prefab;
    // Nobody is to fight for what he has already.
    if (InventoryManager::HasItem(other->Get<PickupItem>()->item)) return;
    // It may have been served already, with nothing on the plate.
    if (flamingoEatItemScene) flamingoEatItemScene->SetItemPrefab(other);
}

void CubicGardenCharmChoice::DestroyBoth() {
    // Either may be gone already, for Choose destroys the one left over.
    for (const Ref<PickupItem>& each : {item1, item2}) {
        if (each) each->object->Destroy();
    }
}

REGISTER_COMPONENT(CubicGardenCharmChoice, FIELDS(item1, item2, item1Prefab, item2Prefab, flamingoEatItemScene, disableChoiceArea))
