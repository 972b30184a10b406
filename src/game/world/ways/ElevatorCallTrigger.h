#pragma once

#include <string>

#include "engine/core/Component.h"
#include "game/save/PersistentValue.h"

class Elevator;

/// Where the player may come to an elevator by another way: it is there already.
class ElevatorCallTrigger : public Component {
    COMPONENT(ElevatorCallTrigger, Component)
public:
    using Operator = PersistentValue::Operator;

    Ref<Elevator> elevator;
    bool toBottom = true;
    /// Turns a minecart.
    bool makeHorizontal = false;
    /// Only while the save has the right number here. Empty: always.
    std::string ifPersistentKey;
    int ifPersistentValue = 0;
    Operator ifOperator = Operator::Equals;

    bool IsValueTrue(const std::string& key, int value) const;

    void TriggerEnter(Ref<Collider> other) override;
};
