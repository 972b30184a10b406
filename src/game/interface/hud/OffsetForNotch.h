#pragma once

#include "engine/core/Component.h"

/// Keeps a part of the interface clear of the screen's notch.
class OffsetForNotch : public Component {
    COMPONENT(OffsetForNotch, Component)
public:
    void FirstFrame() override;
};
