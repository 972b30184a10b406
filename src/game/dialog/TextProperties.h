#pragma once

#include "engine/core/Component.h"

/// Marks a text.
class TextProperties : public Component {
    COMPONENT(TextProperties, Component)
};
