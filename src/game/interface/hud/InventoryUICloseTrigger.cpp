/*
 * Hides the inventory once a collider with a Player on its object leaves, then destroys its own
 * object, so it fires once.
 */
#include "game/interface/hud/InventoryUICloseTrigger.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/interface/hud/HudController.h"

void InventoryUICloseTrigger::TriggerLeave(Ref<Collider> other) {
    if (!other->object->Get<Player>()) return;
    hudController->HideInventory();
    if (object) object->Destroy();
}

REGISTER_COMPONENT(InventoryUICloseTrigger)
