#pragma once

#include <string>

#include "engine/core/Component.h"

/// What Riviz says to a sandwich depends on where she stands.
class RivizSandwichContextArea : public Component {
    COMPONENT(RivizSandwichContextArea, Component)
public:
    std::string sandwichContextOnEnter;
    std::string sandwichContextOnExit;

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
};
