/*
 * Switches off the listed interactives at the first frame, then switches canInteract on when the
 * collider of one of them enters the trigger and off when it leaves. Whatever isn't on the list
 * stays as it is.
 */
#include "game/characters/npc/InteractionEnableArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/Interactive.h"

void InteractionEnableArea::FirstFrame() {
    for (const Ref<Interactive>& each : interactives) {
        if (each) each->canInteract = false;
    }
}

bool InteractionEnableArea::Contains(Ref<Interactive> interactive) const {
    return interactive && std::find(interactives.begin(), interactives.end(), interactive) != interactives.end();
}

void InteractionEnableArea::SetInteractive(Ref<Collider> other, bool canInteract) const {
    if (const Ref<Interactive> one = other->Get<Interactive>(); Contains(one)) one->canInteract = canInteract;
}

REGISTER_COMPONENT(InteractionEnableArea, FIELDS(interactives))
