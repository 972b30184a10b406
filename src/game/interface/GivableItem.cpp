/*
 * Hands the item to the receiver that the game controller finds for it. The sound plays either
 * way; without a receiver the action returns false and nothing is given.
 */
#include "game/interface/GivableItem.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/characters/Interactive.h"
#include "game/core/AudioManager.h"
#include "game/core/GameController.h"
#include "game/dialog/DialogManager.h"

bool GivableItem::PerformItemAction() {
    AudioManager::PlaySound(DialogManager::optionSelectSound);
    const Ref<Interactive> receiver = GameController::GetGiveItemInteractive(this);
    if (!receiver) return false;
    receiver->OnGiveItem(this);
    return true;
}

REGISTER_COMPONENT(GivableItem, FIELDS(removeOnGive))
REGISTER_COMPONENT(KeyItem)
