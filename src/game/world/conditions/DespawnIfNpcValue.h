#pragma once

#include "game/save/PersistentValue.h"
#include "game/world/conditions/DespawnIf.h"

class PersistentDialog;

/// The condition is a whole number that a character remembers; a missing one counts as -1.
class DespawnIfNpcValue : public DespawnIf {
    COMPONENT(DespawnIfNpcValue, DespawnIf)
public:
    using Operator = PersistentValue::Operator;

    Ref<PersistentDialog> npc;
    std::string key;
    int value = 0;
    Operator useOperator = Operator::Equals;

    bool IsTrue() override;
};
