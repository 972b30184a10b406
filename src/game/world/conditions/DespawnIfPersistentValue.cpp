/*
 * Compares a saved number with a given one for the base class. DespawnChildren is also registered
 * as an operation, which skips the test.
 */
#include "game/world/conditions/DespawnIfPersistentValue.h"

#include "engine/data/Register.h"
#include "game/save/SaveManager.h"

bool DespawnIfPersistentValue::ShouldDespawn() { return PersistentValue::Compare(SaveManager::GetInt(key, -1), useOperator, value); }

REGISTER_COMPONENT(DespawnIfPersistentValue, FIELDS(key, value, useOperator), OPERATIONS(DespawnChildren))
