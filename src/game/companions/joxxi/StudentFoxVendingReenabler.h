#pragma once

#include "engine/core/Component.h"

class DescriptionText;
class Interactive;

/// An area in the machine cave. When the player enters it, Joxxi has left the vending machine that she pushed at, and it sells again.
class StudentFoxVendingReenabler : public Component {
    COMPONENT(StudentFoxVendingReenabler, Component)
public:
    Ref<Interactive> vendingMachine;
    Ref<DescriptionText> descriptionText;

    void TriggerEnter(Ref<Collider> other) override;
};
