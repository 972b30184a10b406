/*
 * Compares a number kept for an NPC with a set value. Without an NPC the condition is false.
 */
#include "game/world/DespawnIfNpcValue.h"

#include "engine/data/Register.h"
#include "game/characters/PersistentDialog.h"

bool DespawnIfNpcValue::IsTrue() { return npc && PersistentValue::Compare(npc->GetCharacterInt(key), useOperator, value); }

REGISTER_COMPONENT(DespawnIfNpcValue, FIELDS(npc, key, value, useOperator))
