#pragma once

#include <string>

#include "engine/core/Component.h"
#include "game/save/PersistentValue.h"

class Elevator;

/// Puts an elevator at one of its ends when the player enters this trigger area on foot, so that he finds it waiting there.
class ElevatorCallTrigger : public Component {
    COMPONENT(ElevatorCallTrigger, Component)
public:
    using Operator = PersistentValue::Operator;

    Ref<Elevator> elevator;
    bool toBottom = true;
    /// Lets a minecart stand sideways.
    bool makeHorizontal = false;
    /// Only while the save has the right number here. Empty: always.
    std::string ifPersistentKey;
    int ifPersistentValue = 0;
    Operator ifOperator = Operator::Equals;

    bool IsValueTrue(const std::string& key, int value) const;

    void TriggerEnter(Ref<Collider> other) override;
};
