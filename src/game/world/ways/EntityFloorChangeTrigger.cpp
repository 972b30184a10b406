/*
 * Puts an entering entity on changeToFloor; for the player it then switches containers, calms one
 * group of enemies, rouses the other and finally triggers the areas that move enemies. Each of
 * these targets may be left unset.
 */
#include "game/world/ways/EntityFloorChangeTrigger.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/world/areas/EnemyAggroContainer.h"
#include "game/world/areas/MoveEnemiesOutsideArea.h"
#include "game/world/conditions/DisableContainer.h"

void EntityFloorChangeTrigger::TriggerEnter(Ref<Collider> other) {
    if (const Ref<Entity> entity = other->Get<Entity>()) entity->ChangeLayer(changeToFloor);
    // Other entities change floor without touching scenery or enemies, which follow the player
    // alone.
    if (!other->Get<Player>()) return;
    if (containerToDisableIfPlayer) containerToDisableIfPlayer->DisableChildren();
    if (containerToEnableIfPlayer) containerToEnableIfPlayer->EnableChildren();
    if (enemiesToDeAggro) enemiesToDeAggro->DisableChildren();
    if (enemiesToAggro) enemiesToAggro->EnableChildren();
    if (!moveOutsideAreas) return;
    // Looked up on each entry, so areas added below the object later are included.
    for (const Ref<MoveEnemiesOutsideArea>& area : moveOutsideAreas->GetAllBelow<MoveEnemiesOutsideArea>()) area->Trigger();
}

REGISTER_COMPONENT(EntityFloorChangeTrigger,
                   FIELDS(changeToFloor, containerToDisableIfPlayer, containerToEnableIfPlayer, enemiesToDeAggro, enemiesToAggro, moveOutsideAreas))
