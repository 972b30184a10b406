#include "game/characters/npc/OptionPoolDialog.h"

#include "engine/data/Register.h"
#include "game/characters/scenes/NpcOptionPool.h"

void OptionPoolDialog::SayOptionPool(Ref<NpcOptionPool> aPool) { aPool->PerformOptionPool(this); }

std::string OptionPoolDialog::ReturnOptionPoolAsDialogKey(bool makeChanges, Ref<NpcOptionPool> aPool) {
    if (makeChanges) SayOptionPool(aPool);
    return OPTION_POOL_KEY;
}

bool OptionPoolDialog::CharacterDialogSequenceExists(const std::string& aShortDialogKey) {
    return aShortDialogKey == OPTION_POOL_KEY || Base::CharacterDialogSequenceExists(aShortDialogKey);
}

REGISTER_COMPONENT(OptionPoolDialog)
