#include "game/world/conditions/EnableIfSessionwideValue.h"

#include "engine/data/Register.h"
#include "game/core/scene/GameSystem.h"

void EnableIfSessionwideValue::Enabled() {
    // A missing number is neither less nor greater than any that is in use.
    const float stored = GameSystem::GetSessionFloat(key, useOperator == Operator::LessThan ? 9999 : -999);
    SetChildrenEnabled(PersistentValue::Compare(stored, useOperator, value));
}

REGISTER_COMPONENT(EnableIfSessionwideValue, FIELDS(key, value, useOperator))
