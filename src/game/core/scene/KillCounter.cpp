/*
 * Adds one to the count at each enemyKilledEvent and, where a persistString is set, writes every
 * change through to the save, from which FirstFrame picks it up again.
 */
#include "game/core/scene/KillCounter.h"

#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/scene/SceneEvents.h"
#include "game/save/SaveManager.h"

static const std::string PERSIST_PREFIX = "KillCounter.";

void KillCounter::FirstFrame() {
    SceneEvents::enemyKilledEvent.Add(this, &KillCounter::AddKill);
    // Assigned directly, since SetKillCount would only write the value just read back.
    if (IsPersistent()) killCount = SaveManager::GetInt(PERSIST_PREFIX + persistString);
    if (resetOnDeath) SceneEvents::playerKilledEvent.Add(this, &KillCounter::OnPlayerDeath);
}

void KillCounter::OnPlayerDeath() {
    if (resetOnDeath) SetKillCount(0);
}

void KillCounter::SetKillCount(int count) {
    killCount = count;
    if (IsPersistent()) SaveManager::SetInt(PERSIST_PREFIX + persistString, killCount);
}

bool KillCounter::IsPersistent() const { return !Text::IsBlank(persistString); }

REGISTER_COMPONENT(KillCounter, FIELDS(persistString, resetOnDeath), OPERATIONS(AddKill))
