#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/maths/Color.h"

class MeshQuad;

/// Colours the MeshQuad on its object evenly from its lower edge to its upper one.
class MeshGradient : public Component {
    COMPONENT(MeshGradient, Component)
public:
    Color TopColor{0, 0, 0, 0};
    Color BottomColor{0, 0, 0, 1};
    /// Shows changed colours by itself. Otherwise RefreshGradient has to be called.
    bool dyanmic = false;
    std::string sortingLayer = "Default";
    int sortingOrder = 0;
    Ref<MeshQuad> meshRenderer;

    void RefreshGradient();

    void FirstFrame() override;
    void Frame() override;
};
