/*
 * Uses the container's switching of children: they are off from the start, Summon switches them on
 * with a puff each, and DeSummon gets rid of them.
 */
#include "game/world/areas/Summonable.h"

#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/core/scene/GameController.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/enemies/hazards/Projectile.h"

void Summonable::FirstFrame() {
    // Must be set before the base's FirstFrame, which reads it.
    disableAtStart = true;
    Base::FirstFrame();
    if (!summonPoofPrefab) summonPoofPrefab = GameController::defaultDeathPoof;
}

void Summonable::Summon() {
    EnableChildren();
    if (!summonPoofPrefab) return;
    for (const Ref<Object>& child : object->Children()) Instantiate(summonPoofPrefab, child);
}

void Summonable::DeSummon() {
    for (const Ref<Object>& child : object->Children()) {
        if (const Ref<Enemy> enemy = child->Get<Enemy>()) enemy->Kill();
        // Children that are neither enemies nor projectiles stay as they are.
        if (child->Get<Projectile>()) child->Destroy();
    }
}

REGISTER_COMPONENT(Summonable, FIELDS(summonPoofPrefab), OPERATIONS(Summon, DeSummon))
