#include "game/core/scene/AreaDeathCount.h"

#include "engine/data/Register.h"
#include "game/core/scene/GameController.h"
#include "game/save/SaveManager.h"

void AreaDeathCount::FirstFrame() { GameController::playerKilledEvent.Add(this, &AreaDeathCount::OnPlayerDeath); }

void AreaDeathCount::OnPlayerDeath() { SaveManager::SetInt(GetFullKey(), SaveManager::GetInt(GetFullKey()) + 1); }

REGISTER_COMPONENT(AreaDeathCount, FIELDS(areaKey, deathCountSuffix))
