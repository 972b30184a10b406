/*
 * Clears the square for the election when the player's collider enters: voters are called, tunnel
 * pranks disabled and enemies destroyed.
 */
#include "game/companions/joxxi/StudentFoxMayorSceneTrigger.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/NPC.h"
#include "game/companions/joxxi/StudentFoxMayorVoters.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/story/town/IdTunnelPrank.h"
#include "game/world/conditions/DisableContainer.h"

void StudentFoxMayorSceneTrigger::TriggerEnter(Ref<Collider> other) {
    if (!other->object->HasTag("Player")) return;
    // Entering again runs this once more, but CallTogether returns at once while its list of
    // absent townsfolk still has entries.
    sceneContainer->Get<StudentFoxMayorVoters>()->CallTogether(dontDisableNPCs);
    // The prank with the painted tunnel can't begin during the election.
    for (const Ref<IdTunnelPrank>& each : Object::FindAll<IdTunnelPrank>()) each->SetEnabled(false);
    for (const Ref<Enemy>& each : Object::FindAll<Enemy>()) each->object->Destroy();
}

REGISTER_COMPONENT(StudentFoxMayorSceneTrigger, FIELDS(dontDisableNPCs, sceneContainer))
