/*
 * Offers a question with the answers that are allowed at this moment, then acts on the one picked.
 * The pick comes back later as a mere number, so PerformOptionPool keeps the character and the
 * whole list, and OnOptionDialogSelected relies on both being unchanged since the question.
 */
#include "game/characters/scenes/NpcOptionPool.h"

#include <algorithm>

#include "engine/data/Register.h"
#include "game/characters/npc/OptionPoolDialog.h"
#include "game/characters/scenes/NpcScene.h"
#include "game/dialog/TextOptionChoice.h"

void NpcOptionPool::PerformOptionPool(Ref<OptionPoolDialog> character) {
    npc = character;
    currentOptionPool = DetermineOptionPool(character);
    std::vector<TextOptionChoice> choices;
    int place = -1;
    for (const OptionPoolChoice& each : currentOptionPool) {
        // Refused answers are counted too: if the second of three is refused, the others carry 0
        // and 2, which still fit currentOptionPool.
        ++place;
        if (CanSayOption(character, each)) choices.emplace_back(character->GetFullCharacterDialogKey(each.optionText), place);
    }
    character->AddOptionBubble(character->GetFullCharacterDialogKey(GetOptionPoolDialog()), choices, {this, &NpcOptionPool::OnOptionDialogSelected});
}

bool NpcOptionPool::CanSayOption(Ref<OptionPoolDialog> character, const OptionPoolChoice& choice) {
    const auto isSaid = [&character](const std::string& key) { return character->HasSaidDialogLine(key); };
    const auto isTrue = [](const PersistentValue& value) { return value.IsTrue(); };
    // An answer with both a key and a scene goes away as soon as either has been said or played.
    if (choice.onlySayOnce) {
        if (!choice.resultKey.empty() && isSaid(choice.resultKey)) return false;
        if (choice.resultScene && character->HasPlayedScene(choice.resultScene)) return false;
    }
    // Empty lists hold nothing back, since all_of and none_of are both true for them.
    return std::all_of(choice.enableIfSaid.begin(), choice.enableIfSaid.end(), isSaid) &&
           std::none_of(choice.disableIfSaid.begin(), choice.disableIfSaid.end(), isSaid) &&
           std::all_of(choice.enableIfTrue.begin(), choice.enableIfTrue.end(), isTrue) &&
           std::none_of(choice.disableIfTrue.begin(), choice.disableIfTrue.end(), isTrue);
}

void NpcOptionPool::OnOptionDialogSelected(int result) {
    // A copy, because a reference would dangle if what follows asks a pool again and replaces the
    // list.
    const OptionPoolChoice choice = currentOptionPool[static_cast<size_t>(result)];
    if (choice.resultScene) return npc->PlayScene(choice.resultScene);
    npc->SetCurrentDialogKey(choice.resultKey);
    npc->SayDialog(choice.resultKey);
}

REGISTER_RECORD(NpcOptionPool::OptionPoolChoice,
                FIELDS(optionText, resultKey, resultScene, onlySayOnce, enableIfSaid, disableIfSaid, enableIfTrue, disableIfTrue))
REGISTER_COMPONENT(NpcOptionPool)
REGISTER_COMPONENT(NpcOptionPoolStatic, FIELDS(dialogText, options))
