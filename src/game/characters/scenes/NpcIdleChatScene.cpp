/*
 * Finds the first numbered talk that the character has not said yet, says it and marks it as said,
 * so his said lines hold the progress and no counter is needed. Starting, choosing the next point
 * and asking whether the scene has played all go through the same search.
 */
#include "game/characters/scenes/NpcIdleChatScene.h"

#include "engine/data/Register.h"
#include "game/characters/npc/SceneCapableDialog.h"
#include "game/dialog/DialogManager.h"

void NpcIdleChatScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    isAlwaysPlaying = false;
    trigger = Trigger::OnInteract;
    sceneCanRepeat = true;
    endSceneOnDialogEnd = false;
    sequentialSceneDialogKeys = true;
}

std::optional<NpcIdleChatScene::StringAndIndex> NpcIdleChatScene::GetPersistentSequentialDialogStringAndIndex() {
    const std::string first = GetStartingDialogKey();
    // Digits at the end are cut off: "chat3" gives the stem "chat", and the count begins at 1
    // whichever talk was named.
    const std::string stem = first.substr(0, first.find_last_not_of("0123456789") + 1);
    for (int i = 1;; ++i) {
        const std::string key = stem + std::to_string(i);
        // The first gap ends the row: with chat1 and chat2 said and no chat3, i is 3, and a
        // repeated last talk is i - 1, chat2.
        if (!GetNPC()->CharacterDialogSequenceExists(key)) {
            if (!repeatLastDialog) return {};
            return StringAndIndex{stem, i - 1, true};
        }
        if (!npc->HasSaidDialogLine(key)) return StringAndIndex{stem, i, false};
    }
}

std::string NpcIdleChatScene::GetPersistentSequentialDialogKeys() {
    const auto next = GetPersistentSequentialDialogStringAndIndex();
    return next ? next->str + std::to_string(next->index) : "";
}

void NpcIdleChatScene::SayDialogOnSceneStart(bool isAsynch) {
    if (!GetNPC()) return;
    const std::string key = GetPersistentSequentialDialogKeys();
    if (key.empty()) {
        if (!useBaseLogicIfNull) return;
        npc->SetScene(nullptr);
        return npc->StartDialog();
    }
    const std::string full = npc->GetFullCharacterDialogKey(key);
    if (!isAsynch) {
        SayDialog(key);
    } else if (DialogManager::DialogKeyExists(full + ".1")) {
        npc->SayDialogAsynchSequence(key);
    } else if (DialogManager::DialogKeyExists(full)) {
        npc->SayDialogAsynch(key);
    }
    // The short key is marked, the same form that the search asks for; otherwise the next start
    // would find this talk again.
    npc->SetSaidDialogLine(key);
}

NextPoint NpcIdleChatScene::GetNextPoint(const std::string&) {
    const bool goesOn = allowMoreDialogsOnInteract || trigger == Trigger::OnInteract;
    return goesOn && GetNPC() && !GetStartingDialogKey().empty() ? GetPersistentSequentialDialogKeys() : "";
}

bool NpcIdleChatScene::HasScenePlayed() {
    if (!GetNPC()) return true;
    const auto next = GetPersistentSequentialDialogStringAndIndex();
    if (!next) return true;
    // With 2, the scene counts as played once chat3 is next, after chat1 and chat2.
    if (considerFinishedAfterDialog >= 0) return next->index > considerFinishedAfterDialog;
    return next->isLastDialog && npc->HasSaidDialogLine(next->str + std::to_string(next->index));
}

REGISTER_COMPONENT(NpcIdleChatScene, FIELDS(considerFinishedAfterDialog, repeatLastDialog, useBaseLogicIfNull, allowMoreDialogsOnInteract))
