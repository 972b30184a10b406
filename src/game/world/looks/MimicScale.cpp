/*
 * Hands one object's scale to another every frame; without a source nothing changes.
 */
#include "game/world/looks/MimicScale.h"

#include "engine/data/Register.h"

void MimicScale::Frame() {
    if (scaleToMimic) object->SetScale(scaleToMimic->Scale());
}

REGISTER_COMPONENT(MimicScale, FIELDS(scaleToMimic))
