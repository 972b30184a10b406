#pragma once

#include "engine/core/Component.h"

/// What the dialog puts on the screen.
class DialogObject : public Component {
    COMPONENT(DialogObject, Component)
public:
    /// Whom it belongs to.
    virtual Ref<Object> GetTarget() = 0;
    /// It leaves with its own animation and then destroys itself.
    virtual void Close() = 0;
};
