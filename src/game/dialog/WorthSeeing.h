#pragma once

#include "engine/core/Component.h"

/// On what people talk about, or what is to be done while they talk: their words leave it free, as they do people.
class WorthSeeing : public Component {
    COMPONENT(WorthSeeing, Component)
};
