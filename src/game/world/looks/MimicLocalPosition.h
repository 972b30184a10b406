#pragma once

#include "engine/core/Component.h"

/// Copies another object's place each frame, each of the two measured from its own parent.
class MimicLocalPosition : public Component {
    COMPONENT(MimicLocalPosition, Component)
public:
    Ref<Object> transformToMimic;

    void Frame() override;
};
