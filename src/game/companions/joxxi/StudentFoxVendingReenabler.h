#pragma once

#include "engine/core/Component.h"

class DescriptionText;
class Interactive;

/// Joxxi has gone: the vending machine sells again.
class StudentFoxVendingReenabler : public Component {
    COMPONENT(StudentFoxVendingReenabler, Component)
public:
    Ref<Interactive> vendingMachine;
    Ref<DescriptionText> descriptionText;

    void TriggerEnter(Ref<Collider> other) override;
};
