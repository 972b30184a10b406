/*
 * Destroys its object on the first frame unless the fight is due, and again on switch-off once the
 * boss has no health left.
 */
#include "game/bosses/bun/TutorialBunBossContainer.h"

#include "engine/data/Register.h"
#include "game/bosses/bun/BunBoss.h"
#include "game/save/StoryValues.h"

void TutorialBunBossContainer::FirstFrame() {
    if (Story::bunBossDefeated || !Story::bunCrushed) return object->Destroy();
    bunBoss = object->GetBelow<BunBoss>(true);
}

void TutorialBunBossContainer::Disabled() {
    if (bunBoss && bunBoss->health <= 0) object->Destroy();
}

REGISTER_COMPONENT(TutorialBunBossContainer)
