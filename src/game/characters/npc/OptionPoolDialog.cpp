/*
 * Makes a pool of options usable as a next point: AskOptions pairs a placeholder key with the
 * action that starts the pool, and CharacterDialogSequenceExists accepts that key without looking
 * for a text.
 */
#include "game/characters/npc/OptionPoolDialog.h"

#include "engine/data/Register.h"
#include "game/characters/scenes/NpcOptionPool.h"

void OptionPoolDialog::SayOptionPool(Ref<NpcOptionPool> aPool) { aPool->PerformOptionPool(this); }

NextPoint OptionPoolDialog::AskOptions(Ref<NpcOptionPool> aPool) {
    return {OPTION_POOL_KEY, [this, aPool] { SayOptionPool(aPool); }};
}

bool OptionPoolDialog::CharacterDialogSequenceExists(const std::string& aShortDialogKey) {
    return aShortDialogKey == OPTION_POOL_KEY || Base::CharacterDialogSequenceExists(aShortDialogKey);
}

REGISTER_COMPONENT(OptionPoolDialog)
