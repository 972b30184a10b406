#pragma once

#include <string>

#include "engine/core/Component.h"

/// An area that changes what Riviz says when the player gives her a sandwich there.
class RivizSandwichContextArea : public Component {
    COMPONENT(RivizSandwichContextArea, Component)
public:
    std::string sandwichContextOnEnter;
    std::string sandwichContextOnExit;

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
};
