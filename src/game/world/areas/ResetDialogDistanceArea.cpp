/*
 * Clears the override each time the player enters; other objects don't count, and leaving doesn't
 * bring it back.
 */
#include "game/world/areas/ResetDialogDistanceArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/dialog/DialogManager.h"

void ResetDialogDistanceArea::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) DialogManager::ClearOverrideBubbleOffscreenDistance();
}

REGISTER_COMPONENT(ResetDialogDistanceArea)
