/*
 * Compares the current time period with that of the last talk: after a talk in period 5 with
 * timeGreaterThan 1, the children go in 5 but stay from 6 on.
 */
#include "game/world/conditions/DespawnIfSpokeRecently.h"

#include "engine/data/Register.h"
#include "game/characters/npc/PersistentDialog.h"
#include "game/save/SaveManager.h"

bool DespawnIfSpokeRecently::ShouldDespawn() { return npcObject && SaveManager::GetCurrentTimePeriod() < npcObject->GetTimeLastSpoke() + timeGreaterThan; }

REGISTER_COMPONENT(DespawnIfSpokeRecently, FIELDS(npcObject, timeGreaterThan))
