/*
 * Climbs one parent per pass, then removes itself, as its work is done.
 */
#include "game/world/looks/JumpParents.h"

#include "engine/data/Register.h"

void JumpParents::FirstFrame() {
    // With `levels` 2, an object in A in B in C ends up directly in C. The climb stops early once
    // there is no parent left.
    for (int i = 0; i < levels && object->Parent(); ++i) object->SetParent(object->Parent()->Parent());
    Destroy();
}

REGISTER_COMPONENT(JumpParents, FIELDS(levels))
