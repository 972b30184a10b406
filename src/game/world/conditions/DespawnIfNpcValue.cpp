/*
 * Answers the base class from a number kept by a character. Without a character the children stay.
 */
#include "game/world/conditions/DespawnIfNpcValue.h"

#include "engine/data/Register.h"
#include "game/characters/npc/PersistentDialog.h"

bool DespawnIfNpcValue::ShouldDespawn() { return npc && PersistentValue::Compare(npc->GetCharacterInt(key), useOperator, value); }

REGISTER_COMPONENT(DespawnIfNpcValue, FIELDS(npc, key, value, useOperator))
