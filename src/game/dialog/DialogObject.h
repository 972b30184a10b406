#pragma once

#include "engine/core/Component.h"

/// Base of what the dialog puts on the screen: bubbles and pictures.
class DialogObject : public Component {
    COMPONENT(DialogObject, Component)
public:
    /// The speaker, or whatever else the bubble or picture hangs on.
    virtual Ref<Object> GetTarget() = 0;
    /// The bubble or picture leaves with its own animation and then destroys itself.
    virtual void Close() = 0;
};
