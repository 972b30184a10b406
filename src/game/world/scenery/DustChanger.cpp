#include "game/world/scenery/DustChanger.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/PlayerControl.h"

void DustChanger::TriggerEnter(Ref<Collider> other) {
    if (!other->object->HasTag("Player")) return;
    playerControl = other->Get<PlayerControl>();
    playerControl->dustPrefab = dustPrefab;
}

void DustChanger::TriggerLeave(Ref<Collider> other) {
    if (!other->object->HasTag("Player")) return;
    other->Get<PlayerControl>()->ResetDust();
    playerControl = nullptr;
}

// If the player stands on the ground while it is switched off and on, TriggerEnter isn't called again.
void DustChanger::Enabled() {
    if (playerControl) playerControl->dustPrefab = dustPrefab;
}

void DustChanger::Disabled() {
    if (playerControl) playerControl->ResetDust();
}

REGISTER_COMPONENT(DustChanger, FIELDS(dustPrefab))
