/*
 * Decides on the player's first entry into the trigger whether the children are there, by
 * comparing the mode with the story flags; later entries change nothing.
 */
#include "game/bosses/lesser/SquirrelBossContainer.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/save/AnalyticsSystem.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

bool SquirrelBossContainer::IsDue() const {
    if (SaveManager::HasGottenSquirrelCharm()) return false;
    if (!Story::attackedSquirrel) return mode == Mode::NoHitSquirrel;
    // After a hit, squirrelTattled picks between the two modes, so the scenes for Initial and
    // PostTattle are never due together.
    return mode == (Story::squirrelTattled ? Mode::PostTattle : Mode::Initial);
}

void SquirrelBossContainer::TriggerEnter(Ref<Collider> other) {
    // The player is tested first, so that another collider doesn't use up doOnce.
    if (!other->Get<Player>() || !std::exchange(doOnce, false)) return;
    const bool isDue = IsDue();
    SetChildrenEnabled(isDue);
    if (isDue && mode == Mode::Initial) AnalyticsSystem::LogCustomEvent("SQUIRREL_BOSS_INIT");
}

REGISTER_COMPONENT(SquirrelBossContainer, FIELDS(mode))
