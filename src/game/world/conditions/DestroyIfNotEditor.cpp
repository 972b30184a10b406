/*
 * Two small components that destroy their object, one on its creation, one on its being switched
 * off.
 */
#include "game/world/conditions/DestroyIfNotEditor.h"

#include "engine/data/Register.h"

void DestroyIfNotEditor::Created() { object->Destroy(); }

void DestroyOnDisable::Disabled() {
    if (object) object->Destroy();
}

REGISTER_COMPONENT(DestroyIfNotEditor)
REGISTER_COMPONENT(DestroyOnDisable)
