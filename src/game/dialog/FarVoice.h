#pragma once

#include "engine/core/Component.h"

/// Belongs to somebody who wants to be found: what he says can be read however far away he is, at the edge of the picture that is nearest to him.
class FarVoice : public Component {
    COMPONENT(FarVoice, Component)
};
