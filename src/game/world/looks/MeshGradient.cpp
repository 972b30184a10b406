/*
 * Writes two colours into the four corners of a quad, once in the first frame and then each frame
 * while `dyanmic` is set.
 */
#include "game/world/looks/MeshGradient.h"

#include "engine/data/Register.h"
#include "engine/graphics/MeshQuad.h"

void MeshGradient::FirstFrame() {
    meshRenderer = Get<MeshQuad>();
    meshRenderer->sortingLayer = sortingLayer;
    meshRenderer->order = sortingOrder;
    RefreshGradient();
}

void MeshGradient::RefreshGradient() {
    // Before FirstFrame has fetched the quad a call does nothing, but the colours set by then are
    // used there.
    if (meshRenderer) meshRenderer->colors = {BottomColor, BottomColor, TopColor, TopColor};
}

void MeshGradient::Frame() {
    if (dyanmic) RefreshGradient();
}

REGISTER_COMPONENT(MeshGradient, FIELDS(TopColor, BottomColor, dyanmic, sortingLayer, sortingOrder))
