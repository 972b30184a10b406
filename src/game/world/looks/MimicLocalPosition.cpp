/*
 * Assigns one local position to another every frame; without a source the object stays put.
 */
#include "game/world/looks/MimicLocalPosition.h"

#include "engine/data/Register.h"

void MimicLocalPosition::Frame() {
    if (transformToMimic) object->SetLocalPosition(transformToMimic->LocalPosition());
}

REGISTER_COMPONENT(MimicLocalPosition, FIELDS(transformToMimic))
