#pragma once

#include "engine/core/Component.h"

/// Hides the parts of everything below that lie outside its rectangle.
class RectMask : public Component {
    COMPONENT(RectMask, Component)
};
