#pragma once

#include "engine/core/Component.h"

/// Marks an object as a text. Nothing looks for the mark.
class TextProperties : public Component {
    COMPONENT(TextProperties, Component)
};
