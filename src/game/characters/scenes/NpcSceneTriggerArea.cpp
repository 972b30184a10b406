#include "game/characters/scenes/NpcSceneTriggerArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/scenes/NpcScene.h"
#include "game/core/player/Player.h"

void NpcSceneTriggerArea::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    // The story may have gone past it.
    if (npcScene) npcScene->StartScene();
    if (onlyOnce) Destroy();
}

REGISTER_COMPONENT(NpcSceneTriggerArea, FIELDS(npcScene, onlyOnce))
