/*
 * Plays the item's sound and lets the current player take the painkillers; there must be a player
 * when it is used.
 */
#include "game/interface/PainKillerItem.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/AudioManager.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"

bool PainKillerItem::PerformItemAction() {
    AudioManager::PlaySound(useSound);
    GameController::player->UsePainkillers();
    return true;
}

REGISTER_COMPONENT(PainKillerItem, FIELDS(useSound))
