#pragma once

#include "engine/core/Component.h"

/// Always as large as another object is in its parent.
class MimicScale : public Component {
    COMPONENT(MimicScale, Component)
public:
    Ref<Object> scaleToMimic;

    void Frame() override;
};
