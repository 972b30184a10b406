/*
 * Starts with its children off, shows them when the player enters and hides them some time after
 * he has left. Entering and leaving set playerIsHere, which this room and those that list it as a
 * sister read before they hide anything.
 */
#include "game/world/conditions/DisableWhenNotHere.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/save/SaveManager.h"

void DisableWhenNotHere::FirstFrame() {
    disableAtStart = true;
    Base::FirstFrame();
}

void DisableWhenNotHere::Enabled() {
    Base::Enabled();
    if (childrenEnabled) return;
    // The room went off together with the container it lies in, and that has switched everything in it on again.
    childrenEnabled = true;
    DisableChildren();
}

void DisableWhenNotHere::TriggerEnter(Ref<Collider> other) {
    if (!other->object->HasTag("Player") || withinExcludeAreas(other)) return;
    playerIsHere = true;
    // Coming back within the delay calls off the hiding that is still pending.
    isAboutToDisable.End();
    EnableChildren();
    for (const Ref<DisableWhenNotHere>& sister : sisterContainers) {
        if (sister) sister->EnableChildren();
    }
}

void DisableWhenNotHere::TriggerLeave(Ref<Collider> other) {
    // A dead player doesn't count as leaving, so playerIsHere stays true and the room remains.
    if (!other->object->HasTag("Player") || SaveManager::PlayerIsDead()) return;
    playerIsHere = false;
    Begin(isAboutToDisable, delayToDisable, [this] { DisableIfLeft(); });
}

// Runs after the delay, when the player may have gone on into a sister room. Then the whole group
// stays. Each room reads only its own list, so sisters have to name each other for this to work
// both ways.
void DisableWhenNotHere::DisableIfLeft() {
    if (playerIsHere || IsPlayerInSisterContainers()) return;
    DisableChildren();
    for (const Ref<DisableWhenNotHere>& sister : sisterContainers) {
        if (sister) sister->DisableChildren();
    }
}

bool DisableWhenNotHere::IsPlayerInSisterContainers() const {
    return std::any_of(sisterContainers.begin(), sisterContainers.end(), [](const Ref<DisableWhenNotHere>& sister) { return sister && sister->playerIsHere; });
}

// Compares bounds only, so overlapping boxes count even where the shapes themselves don't touch.
bool DisableWhenNotHere::withinExcludeAreas(Ref<Collider> collision) const {
    return std::any_of(excludeAreas.begin(), excludeAreas.end(),
                       [&](const Ref<Collider>& area) { return area && area->Bounds().Intersects(collision->Bounds()); });
}

REGISTER_COMPONENT(DisableWhenNotHere, FIELDS(delayToDisable, excludeAreas, sisterContainers))
