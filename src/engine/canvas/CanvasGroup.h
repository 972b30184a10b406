#pragma once

#include "engine/core/Component.h"

/// Fades an object and everything below it. At alpha 0 it can't be touched either.
class CanvasGroup : public Component {
    COMPONENT(CanvasGroup, Component)
public:
    float alpha = 1;
};
