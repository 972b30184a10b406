/*
 * Adds one to a number in the save whenever the player-killed event is raised, which it listens to
 * from its first frame.
 */
#include "game/core/scene/AreaDeathCount.h"

#include "engine/data/Register.h"
#include "game/core/scene/SceneEvents.h"
#include "game/save/SaveManager.h"

void AreaDeathCount::FirstFrame() { SceneEvents::playerKilledEvent.Add(this, &AreaDeathCount::OnPlayerDeath); }

void AreaDeathCount::OnPlayerDeath() { SaveManager::SetInt(GetFullKey(), SaveManager::GetInt(GetFullKey()) + 1); }

REGISTER_COMPONENT(AreaDeathCount, FIELDS(areaKey, deathCountSuffix))
