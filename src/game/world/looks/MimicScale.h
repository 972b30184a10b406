#pragma once

#include "engine/core/Component.h"

/// Copies another object's scale each frame, each of the two measured from its own parent.
class MimicScale : public Component {
    COMPONENT(MimicScale, Component)
public:
    Ref<Object> scaleToMimic;

    void Frame() override;
};
