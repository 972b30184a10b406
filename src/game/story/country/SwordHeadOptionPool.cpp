/*
 * Builds the sword head's list of questions, after applying the effects of the pool's own dialog.
 */
#include "game/story/country/SwordHeadOptionPool.h"

#include "engine/data/Register.h"
#include "game/characters/npc/OptionPoolDialog.h"

std::vector<NpcOptionPool::OptionPoolChoice> SwordHeadOptionPool::DetermineOptionPool(Ref<OptionPoolDialog> character) {
    character->ProcessDialogEffects(character->GetFullCharacterDialogKey(GetOptionPoolDialog()));
    // The two questions are marked as say-once; nevermind isn't, so there is still a way out.
    return {GetChoice("bigSword", true), GetChoice("nightmareWoods", true), GetChoice("nevermind", false)};
}

NpcOptionPool::OptionPoolChoice SwordHeadOptionPool::GetChoice(const std::string& aKey, bool sayOnce) {
    // For bigSword the point is generalQuestionPool-bigSword, and the question's text has the same
    // key with .question added.
    const std::string point = "generalQuestionPool-" + aKey;
    return {point + ".question", point, sayOnce};
}

REGISTER_COMPONENT(SwordHeadOptionPool)
