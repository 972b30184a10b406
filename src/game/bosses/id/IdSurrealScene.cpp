/*
 * Gives Id's talk a scene key and greeting of its own, and goes on according to whether the player
 * has fought him and died.
 */
#include "game/bosses/id/IdSurrealScene.h"

#include "engine/data/Register.h"
#include "game/bosses/id/IdNpc.h"

void IdSurrealScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    sceneKey = "SurrealScene";
    startingDialogKey = "surrealDialog";
}

std::string IdSurrealScene::GetChronoDialog() {
    if (GetFightNumber() == 0) return "surrealDialogNeverMet";
    // A count above 0 means that there is an IdNpc.
    return GetIdNpc()->GetPlayerDeathCount() > 0 ? "surrealDialogDiedBefore" : "surrealDialogNeverDied";
}

REGISTER_COMPONENT(IdSurrealScene)
