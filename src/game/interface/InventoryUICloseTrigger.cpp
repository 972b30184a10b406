/*
 * Hides the inventory when the player leaves the trigger, then destroys its own object, so it
 * works once.
 */
#include "game/interface/InventoryUICloseTrigger.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/Player.h"
#include "game/interface/HudController.h"

void InventoryUICloseTrigger::TriggerLeave(Ref<Collider> other) {
    if (!other->object->Get<Player>()) return;
    hudController->HideInventory();
    if (object) object->Destroy();
}

REGISTER_COMPONENT(InventoryUICloseTrigger)
