/*
 * Starts the linked scene when a collider with a Player leaves the area. Nothing is remembered
 * here, so each leaving calls StartScene again.
 */
#include "game/story/merchants/TravelingMerchantHouseSceneTrigger.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/scenes/NpcScene.h"
#include "game/core/player/Player.h"

void TravelingMerchantHouseSceneTrigger::TriggerLeave(Ref<Collider> other) {
    if (scene && other->Get<Player>()) scene->StartScene();
}

REGISTER_COMPONENT(TravelingMerchantHouseSceneTrigger, FIELDS(scene))
