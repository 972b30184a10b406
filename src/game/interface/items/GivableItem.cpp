/*
 * Hands the item to the one Interactive that Surroundings picks for it.
 */
#include "game/interface/items/GivableItem.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/characters/npc/Interactive.h"
#include "game/core/scene/Surroundings.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"

bool GivableItem::PerformItemAction() {
    AudioManager::PlaySound(DialogManager::optionSelectSound);
    const Ref<Interactive> receiver = Surroundings::GetGiveItemInteractive(this);
    // The sound has played by now, even if nobody wants the item; false tells the caller that
    // nothing was given.
    if (!receiver) return false;
    receiver->OnGiveItem(this);
    return true;
}

REGISTER_COMPONENT(GivableItem, FIELDS(removeOnGive))
REGISTER_COMPONENT(KeyItem)
