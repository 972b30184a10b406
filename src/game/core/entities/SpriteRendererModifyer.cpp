/*
 * Works out an offset in the drawing order, with the parent looked up on demand and then kept.
 */
#include "game/core/entities/SpriteRendererModifyer.h"

#include "engine/data/Register.h"

float SpriteRendererModifyer::GetOrderModifyer() {
    if (!relativeToParentModifyer || !GetParent()) return orderModifyer;
    // Adds the parent's own offset only, not what that one takes from above.
    return orderModifyer + parentModifyer->orderModifyer;
}

Ref<SpriteRendererModifyer> SpriteRendererModifyer::GetParent() {
    if (!parentModifyer && object->Parent()) parentModifyer = object->Parent()->GetAbove<SpriteRendererModifyer>();
    return parentModifyer;
}

REGISTER_COMPONENT(SpriteRendererModifyer, FIELDS(orderModifyer, relativeToParentModifyer, parentModifyer))
