#pragma once

#include "game/save/PersistentValue.h"
#include "game/world/conditions/DespawnIf.h"

class PersistentDialog;

/// Destroys its object's children at the start if a number that a character remembers is as given. A missing one counts as -1.
class DespawnIfNpcValue : public DespawnIf {
    COMPONENT(DespawnIfNpcValue, DespawnIf)
public:
    using Operator = PersistentValue::Operator;

    Ref<PersistentDialog> npc;
    std::string key;
    int value = 0;
    Operator useOperator = Operator::Equals;

    bool ShouldDespawn() override;
};
