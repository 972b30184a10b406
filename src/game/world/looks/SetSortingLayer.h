#pragma once

#include <string>

#include "engine/core/Component.h"

/// Brings whatever is drawn on its object to another sorting layer.
class SetSortingLayer : public Component {
    COMPONENT(SetSortingLayer, Component)
public:
    std::string sortingLayerName;

    void FirstFrame() override;
};
