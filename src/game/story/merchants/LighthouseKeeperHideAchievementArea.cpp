/*
 * Unlocks the achievement whenever something tagged "Player" enters, and keeps no record of
 * earlier entries; other colliders are ignored.
 */
#include "game/story/merchants/LighthouseKeeperHideAchievementArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/save/AchievementController.h"

void LighthouseKeeperHideAchievementArea::TriggerEnter(Ref<Collider> other) {
    if (other->object->HasTag("Player")) AchievementController::UnlockAchievement(AchievementController::GrampsHideBehindTree);
}

REGISTER_COMPONENT(LighthouseKeeperHideAchievementArea)
