#pragma once

#include <string>

#include "engine/core/Component.h"

/// The save remembers that the player has come here.
class SetPersistentValueArea : public Component {
    COMPONENT(SetPersistentValueArea, Component)
public:
    std::string key;
    int value = 0;

    void TriggerEnter(Ref<Collider> other) override;
};
