/*
 * Asks the derived class once, in the first frame. On a yes the children go, then this component.
 */
#include "game/world/conditions/DespawnIf.h"

#include "engine/core/Objects.h"
#include "engine/data/Register.h"

void DespawnIf::FirstFrame() {
    if (ShouldDespawn()) DespawnChildren();
}

void DespawnIf::DespawnChildren() {
    Objects::Destroy(object->Children());
    Destroy();
}

REGISTER_COMPONENT(DespawnIf)
