/*
 * Switches one component on when the player enters. Nothing here switches it off again, and an
 * empty script is skipped.
 */
#include "game/world/conditions/EnableBehaviourScript.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"

void EnableBehaviourScript::TriggerEnter(Ref<Collider> other) {
    if (script && other->Get<Player>()) script->SetEnabled(true);
}

REGISTER_COMPONENT(EnableBehaviourScript, FIELDS(script))
