#include "game/world/HideUiArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"

void HideUiArea::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    GameController::ShowUi(false);
    Begin(playerInArea, [] { GameController::ShowUi(true); });
}

void HideUiArea::TriggerLeave(Ref<Collider> other) {
    if (other->Get<Player>()) playerInArea.End();
}

REGISTER_COMPONENT(HideUiArea)
