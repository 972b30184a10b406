/*
 * Takes over the whole shape once and afterwards only moves its points. The first frame needs a
 * parent, as the shape to follow is looked up there.
 */
#include "game/world/looks/MimicParentSpriteShape.h"

#include "engine/data/Register.h"
#include "engine/graphics/SpriteShape.h"

void MimicParentSpriteShape::FirstFrame() {
    myRenderer = Get<SpriteShape>();
    mainRenderer = object->Parent()->Get<SpriteShape>();
    myRenderer->profile = mainRenderer->profile;
    myRenderer->isOpenEnded = mainRenderer->isOpenEnded;
    myRenderer->points = mainRenderer->points;
}

// After the first frame only the places of the points follow.
void MimicParentSpriteShape::LateFrame() {
    if (!mainRenderer || !myRenderer) return;
    // The lists can come to differ in length: with 5 points here and 4 there, the first 4 follow
    // and the fifth stays.
    const size_t count = std::min(myRenderer->points.size(), mainRenderer->points.size());
    for (size_t i = 0; i < count; ++i) myRenderer->points[i].position = mainRenderer->points[i].position;
}

REGISTER_COMPONENT(MimicParentSpriteShape)
