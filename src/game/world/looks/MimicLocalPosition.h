#pragma once

#include "engine/core/Component.h"

/// Always stands where another object stands in its own parent.
class MimicLocalPosition : public Component {
    COMPONENT(MimicLocalPosition, Component)
public:
    Ref<Object> transformToMimic;

    void Frame() override;
};
