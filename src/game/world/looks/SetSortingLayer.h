#pragma once

#include <string>

#include "engine/core/Component.h"

/// When its object starts, moves what is drawn on it to another sorting layer.
class SetSortingLayer : public Component {
    COMPONENT(SetSortingLayer, Component)
public:
    std::string sortingLayerName;

    void FirstFrame() override;
};
