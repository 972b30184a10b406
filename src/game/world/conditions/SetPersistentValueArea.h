#pragma once

#include <string>

#include "engine/core/Component.h"

/// Writes a whole number into the save when the player enters its trigger area, so that the story knows that he has been there.
class SetPersistentValueArea : public Component {
    COMPONENT(SetPersistentValueArea, Component)
public:
    std::string key;
    int value = 0;

    void TriggerEnter(Ref<Collider> other) override;
};
