#include "game/world/DisableDodgeArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/GameController.h"
#include "game/core/PlayerControl.h"

void DisableDodgeArea::TriggerEnter(Ref<Collider> other) {
    const Ref<PlayerControl> control = other->Get<PlayerControl>();
    if (!control) return;
    control->EnablePlayerDodge(false);
    Begin(playerInArea, [control] {
        if (control) control->EnablePlayerDodge(true);
    });
}

void DisableDodgeArea::TriggerLeave(Ref<Collider> other) {
    if (other->Get<PlayerControl>()) playerInArea.End();
}

REGISTER_COMPONENT(DisableDodgeArea)
