/*
 * Unlocks an achievement when a collider whose object has a Player enters the trigger. Other
 * colliders are ignored.
 */
#include "game/story/country/WheatFieldAchievementArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/save/AchievementController.h"

void WheatFieldAchievementArea::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) AchievementController::UnlockAchievement(AchievementController::WheatFieldCaged);
}

REGISTER_COMPONENT(WheatFieldAchievementArea)
