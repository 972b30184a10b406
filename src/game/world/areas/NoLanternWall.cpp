/*
 * Switches the collider and the description text together, depending on whether the lantern level
 * is 0 or less.
 */
#include "game/world/areas/NoLanternWall.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/interface/items/InventoryManager.h"
#include "game/world/things/ShowDescriptionTextArea.h"

bool NoLanternWall::ShouldBeEnabled() const { return InventoryManager::GetLanternLevel() <= 0; }

void NoLanternWall::Enable(bool isEnabled) {
    GetCollider()->SetEnabled(isEnabled);
    if (descriptionTextArea) descriptionTextArea->areaEnabled = isEnabled;
}

Ref<Collider> NoLanternWall::GetCollider() {
    // Looked up on first use and then kept, so Enable needs no set-up before it.
    if (!col) col = Get<Collider>();
    return col;
}

REGISTER_COMPONENT(NoLanternWall, FIELDS(descriptionTextArea))
