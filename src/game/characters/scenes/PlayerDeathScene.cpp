/*
 * Registers the scene in its first frame if enableOnStart is set; the default scene waits one
 * frame, then fades out and respawns the player.
 */
#include "game/characters/scenes/PlayerDeathScene.h"

#include "engine/data/Register.h"
#include "game/core/scene/GameController.h"

void PlayerDeathScene::FirstFrame() {
    if (enableOnStart) GameController::SetPlayerDeathScene(this);
}

Routine PlayerDeathScene::DeathSceneEnumerator() {
    co_await NextFrame();
    GameController::FadeOutAndRespawnPlayer(0);
}

REGISTER_COMPONENT(PlayerDeathScene, FIELDS(enableOnStart), OPERATIONS(PlayDeathScene))
