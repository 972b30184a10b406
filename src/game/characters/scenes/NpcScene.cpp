/*
 * Carries a scene from its start to one of two endings. StartScene brings in the other speakers
 * and says the first line; EndScene records the scene with the character and hands over to the
 * next one, while CancelScene stops the talk and records nothing. Both endings go through LetGo,
 * which takes back the listener and the speakers that the start added. isPlaying and hasPlayedOnce
 * belong to this object, whereas the lasting mark is kept among the character's said lines.
 */
#include "game/characters/scenes/NpcScene.h"

#include "engine/animation/Animator.h"
#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/characters/paths/WaypointNodePath.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"
#include "game/interface/items/Item.h"
#include "game/save/SaveManager.h"
#include "game/world/areas/PlayerAreaCheck.h"

namespace {
void SetAll(const std::vector<NpcScene::PersistentInt>& values) {
    for (const NpcScene::PersistentInt& each : values) SaveManager::SetInt(each.key, each.value);
}
}

void NpcScene::SetNPC(Ref<SceneCapableDialog> aNpc) {
    npc = aNpc;
    InitializeScene();
}

// Falls back to the character on the scene's own object and remembers him. Methods that use npc
// directly depend on this having been called before.
Ref<SceneCapableDialog> NpcScene::GetNPC() {
    if (!npc) npc = Get<SceneCapableDialog>();
    return npc;
}

Ref<Object> NpcScene::GetPlayer() {
    // As long as there is no player nothing is remembered, so a later call tries again.
    if (!player && ScenePlayer::player) player = ScenePlayer::player->object;
    return player;
}

// ---- Beginning and end. ----

bool NpcScene::CanPlayScene() { return GetNPC() && (sceneCanRepeat || !hasPlayedOnce); }

void NpcScene::StartScene() {
    // The check also fills npc, which the steps below use without testing it.
    if (!CanPlayScene()) return;
    isPlaying = true;
    hasPlayedOnce = true;
    GameController::HideInvetory();
    JoinConversation();
    if (cancelAllOtherDialog) DialogManager::CancelAllDialog();
    if (!GetStartingDialogKey().empty()) SayDialogOnSceneStart(startDialogAsynch);
    if (doFirstPathOnStart && !paths.empty()) npc->NavigatePath(paths[0]);
    Objects::Destroy(destroyOnStart);
    // LetGo removes this same listener; if it stayed, leaving the area would still call a scene
    // that is over.
    if (sceneBounds) sceneBounds->OnPlayerLeave({this, &NpcScene::CancelScene});
    SetAll(setOnSceneStart);
}

void NpcScene::JoinConversation() {
    for (const Ref<PersistentDialog>& each : otherSubjects) npc->AddOtherSubject(each);
}

// Both arguments are taken by value: the routine may wait long after its caller has returned, and
// a reference to a temporary key would be dead by then.
static Routine CallOut(Ref<SceneCapableDialog> who, std::string point) {
    // Among the words of others it would be overlooked, and end with them when the player leaves those. In a talk of his own it
    // comes at once: later it would break off another one.
    if (!who->IsMyDialogRunning()) {
        while (TextBubble::WouldInterrupt(who->GetDialogTarget())) co_await Seconds(0.25f);
    }
    // A first part decides the way of speaking: if the full key of the point with ".1" added
    // exists, it is said as a sequence, otherwise as a single line.
    if (DialogManager::DialogKeyExists(who->GetFullCharacterDialogKey(point) + ".1")) who->SayDialogAsynchSequence(point);
    else who->SayDialogAsynch(point);
}

void NpcScene::SayDialogOnSceneStart(bool isAsynch) {
    if (isAsynch) CallOut(npc, GetStartingDialogKey());
    else SayDialog(GetStartingDialogKey());
}

void NpcScene::EndScene() {
    isPlaying = false;
    // Recorded before the next scene is chosen and started, so that both can already see this one
    // as played.
    SetSceneAsPlayed();
    if (!setExpressionOnEnd.empty()) {
        if (npc) npc->SetExpression(setExpressionOnEnd);
        if (setPartnerExpressions) PartnerManager::SetPartnerExpression(setExpressionOnEnd);
    }
    const Ref<NpcScene> next = GetNextScene();
    if (next) {
        // The character is handed over before the start, because CanPlayScene refuses a scene
        // without one.
        if (useThisNpcForNextScene && npc) npc->SetScene(next);
        if (playNextSceneImmediately) next->StartScene();
    }
    Objects::Destroy(destroyOnEnd);
    // Written after the next scene's StartScene has returned, so what that does at once still sees
    // the old values.
    SetAll(setOnSceneEnd);
    LetGo();
    // The next scene may have begun with the same people, who have just been let go.
    if (next && next->isPlaying) next->JoinConversation();
}

void NpcScene::CancelScene() {
    if (!isPlaying) return;
    // Cleared before anything else is stopped, so a call that comes back here meanwhile returns at
    // once. hasPlayedOnce stays set: a scene that can't repeat is used up even when broken off.
    isPlaying = false;
    if (GetNPC()) {
        npc->CancelMyDialogs();
        // This goes through everybody in the character's conversation, not just this scene's
        // otherSubjects, and has to come before LetGo takes those out of it.
        for (const Ref<PersistentDialog>& each : npc->otherSubjects) {
            if (each) each->CancelMyDialogs();
        }
    }
    LetGo();
}

void NpcScene::LetGo() {
    // Done before the character is looked for, so that the listener goes even if there is none.
    if (sceneBounds) sceneBounds->RemoveOnPlayerLeave({this, &NpcScene::CancelScene});
    if (!GetNPC()) return;
    for (const Ref<PersistentDialog>& each : otherSubjects) npc->RemoveOtherSubject(each);
}

void NpcScene::Disabled() {
    // Another scene may have the character by now, or had him all the time while this one only asked about him.
    if (!npc || npc->scene != Ref<NpcScene>(this)) return;
    // A scene that has ended or never begun only silences its character. hasPlayedOnce is left
    // alone, so one that has ended isn't made playable again.
    if (!isPlaying) return npc->CancelMyDialogs();
    CancelScene();
    // Nobody has seen the scene's end: it begins anew when its room is back.
    hasPlayedOnce = false;
}

// ---- What has been played. ----

std::string NpcScene::GetSceneKey() const { return "scene." + (sceneKey.empty() ? object->GetName() : sceneKey); }

// The mark is a said line such as "scene.Market" for an object named Market without a sceneKey.
// Two scenes of one character that share a key share the mark, and renaming such an object loses
// it.
void NpcScene::SetSceneAsPlayed() {
    if (GetNPC()) npc->SetSaidDialogLine(GetSceneKey());
}

// Without a character the scene counts as played.
bool NpcScene::HasScenePlayed() { return !GetNPC() || npc->HasSaidDialogLine(GetSceneKey()); }

// ---- Dialog. ----

void NpcScene::SayDialog(const std::string& shortKey) {
    // The key is made current before it is said. There has to be a character here, as nothing
    // tests for one.
    GetNPC()->SetCurrentDialogKey(shortKey);
    npc->SayDialog(shortKey);
}

NextPoint NpcScene::GetNextPoint(const std::string& point) {
    // The starting line comes first, whatever the point, until it has been said. With beginsAnew
    // it also comes when it was said before, as long as StartScene has not set hasPlayedOnce.
    const bool isNew = GetNPC() && !startingDialogKey.empty() && (!npc->HasSaidDialogLine(startingDialogKey) || (beginsAnew && !hasPlayedOnce));
    if (isNew) return startingDialogKey;
    if (!sequentialSceneDialogKeys || !GetNPC()) return "";
    // The number at the end is raised by one: for "talk9" start is 4 and the next key is "talk10".
    // Leading zeros are lost, so "talk01" leads to "talk2". A rest that can't be read as a number
    // ends the row, as does a next key that the character doesn't have.
    const size_t start = point.find_last_not_of("0123456789") + 1;
    int number = 0;
    if (!Text::ParseInt(point.substr(start), number)) return "";
    const std::string next = point.substr(0, start) + std::to_string(number + 1);
    return npc->CharacterDialogSequenceExists(next) ? NextPoint(next) : NextPoint();
}

void NpcScene::SetAnimTrigger(const std::string& name) { GetNPC()->GetNpcAnimator()->SetTrigger(name); }
void NpcScene::ResetAnimTrigger(const std::string& name) { GetNPC()->GetNpcAnimator()->ResetTrigger(name); }
void NpcScene::SetAnimState(const std::string& state) { GetNPC()->GetNpcAnimator()->CrossFade(state); }

// The character has to be an OptionPoolDialog, because the result of the cast is used untested.
NextPoint NpcScene::AskOptions(Ref<NpcOptionPool> pool) { return GetNPC().As<OptionPoolDialog>()->AskOptions(pool); }

NextPoint NpcScene::AskName(const std::string& question, const std::string& next, const Listener<>& action) {
    return GetNPC()->AskName(question, next, action);
}

// ---- Items. ----

bool NpcScene::CanGiveItem(Ref<Item> item) {
    // An entry without a scene doesn't count, so an item is accepted only if OnGiveItem has
    // something to play for it.
    return std::any_of(givableItems.begin(), givableItems.end(),
                       [&item](const GivableScene& each) { return each.aScene && each.itemKey == item->itemNameKey; });
}

void NpcScene::OnGiveItem(Ref<Item> item) {
    // The search doesn't stop at the first match: PlayScene is called for each entry with this
    // item, in the order of the list.
    for (const GivableScene& each : givableItems) {
        if (each.aScene && each.itemKey == item->itemNameKey) GetNPC()->PlayScene(each.aScene);
    }
}

REGISTER_RECORD(NpcScene::PersistentInt, FIELDS(key, value))
REGISTER_RECORD(NpcScene::GivableScene, FIELDS(itemKey, aScene))
REGISTER_COMPONENT(NpcScene,
                   FIELDS(sceneKey, trigger, sceneCanRepeat, endSceneOnDialogEnd, isAlwaysPlaying, otherSubjects, cancelAllOtherDialog, npc, startingDialogKey,
                          beginsAnew, startDialogAsynch, sequentialSceneDialogKeys, paths, doFirstPathOnStart, nextScene, playNextSceneImmediately,
                          useThisNpcForNextScene, setExpressionOnEnd, setPartnerExpressions, destroyOnStart, destroyOnEnd, setOnSceneStart, setOnSceneEnd,
                          sceneBounds, givableItems),
                   OPERATIONS(StartScene, EndScene, CancelScene))
