#include "game/characters/scenes/NpcSceneTriggerArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/scenes/NpcScene.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"

void NpcSceneTriggerArea::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) StartScene();
}

Routine NpcSceneTriggerArea::StartScene() {
    // A player who wakes up in the area gets up first.
    while (ScenePlayer::playerControl && ScenePlayer::playerControl->IsWaking()) co_await NextFrame();
    // The story may have gone past it.
    if (npcScene) npcScene->StartScene();
    if (onlyOnce) Destroy();
}

REGISTER_COMPONENT(NpcSceneTriggerArea, FIELDS(npcScene, onlyOnce))
