/*
 * Compares a saved text with a given one. For NotEquals, different texts give false == false,
 * hence true.
 */
#include "game/world/conditions/DespawnIfPersistentStringValue.h"

#include "engine/data/Register.h"
#include "game/save/SaveManager.h"

bool DespawnIfPersistentStringValue::ShouldDespawn() { return (SaveManager::GetString(key) == value) == (useOperator == Operator::Equals); }

REGISTER_COMPONENT(DespawnIfPersistentStringValue, FIELDS(key, value, useOperator))
