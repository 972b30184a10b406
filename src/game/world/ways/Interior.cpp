/*
 * Shows the children of this object and hides those of the exteriors when the player enters, and
 * does the reverse when he leaves. Without an entrance warp the trigger area decides both; with
 * one, the warp begins the visit and the area only ends it.
 */
#include "game/world/ways/Interior.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"

void Interior::FirstFrame() {
    // Set ahead of the base's first frame, whatever value it had before.
    disableAtStart = true;
    Base::FirstFrame();
    if (entranceWarp) entranceWarp->SetInterior(this);
}

void Interior::TriggerEnter(Ref<Collider> other) {
    if (other->object->HasTag("Player") && !UseingEntranceWarp()) EnterInterior();
}

void Interior::TriggerLeave(Ref<Collider> other) {
    // With an entrance warp, a player who only brushes the area from outside has not entered, so
    // his leaving must change nothing.
    if (other->object->HasTag("Player") && (!UseingEntranceWarp() || enteredThroughWarp)) ExitInterior();
}

void Interior::EnterInteriorThroughWarp() {
    enteredThroughWarp = true;
    EnterInterior();
}

void Interior::EnterInterior() {
    EnableChildren();
    for (const Ref<DisableContainer>& exterior : exteriorObjects) {
        if (exterior) exterior->DisableChildren();
    }
}

void Interior::ExitInterior() {
    DisableChildren();
    for (const Ref<DisableContainer>& exterior : exteriorObjects) {
        if (exterior) exterior->EnableChildren();
    }
    enteredThroughWarp = false;
}

void InteriorEntranceWarp::TriggerEnter(Ref<Collider> other) {
    if (interior && other->object->HasTag("Player")) interior->EnterInteriorThroughWarp();
}

REGISTER_COMPONENT(Interior, FIELDS(exteriorObjects, entranceWarp))
REGISTER_COMPONENT(InteriorEntranceWarp)
