#include "game/world/conditions/DespawnIf.h"

#include "engine/data/Register.h"

void DespawnIf::FirstFrame() {
    if (IsTrue()) DespawnChildren();
}

void DespawnIf::DespawnChildren() {
    for (const Ref<Object>& child : object->Children()) child->Destroy();
    Destroy();
}

REGISTER_COMPONENT(DespawnIf)
