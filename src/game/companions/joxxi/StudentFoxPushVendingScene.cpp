#include "game/companions/joxxi/StudentFoxPushVendingScene.h"

#include "engine/data/Register.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/SaveManager.h"
#include "game/world/things/DescriptionText.h"

void StudentFoxPushVendingScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    endSceneOnDialogEnd = false;
    isAlwaysPlaying = false;
    trigger = Trigger::OnNotice;
    startingDialogKey = "machineCaveOutside1";
}

void StudentFoxPushVendingScene::InitializeScene() {
    // Who comes again, or wakes here, has been welcomed and knows the way. She tells it once more only if he asks.
    if (!npc->HasSaidDialogLine("machineCaveOutside2")) return;
    trigger = Trigger::OnInteract;
    ShowAsWelcomed();
}

void StudentFoxPushVendingScene::ShowAsWelcomed() {
    npc->useNoticeEffect = false;
    if (machineDescriptionText) machineDescriptionText->canInteract = true;
}

void StudentFoxPushVendingScene::SayPushAsynchDialog() {
    // She pushes on while she tells the player the way, however long he reads.
    if (DialogManager::IsDialogRunning() || !TextBubble::IsNoticeable(npc->object)) return;
    std::string key = npc->GetFullCharacterDialogKey(pushDialogKey);
    if (++compliments > 1) key += std::to_string(compliments);
    // Once she has paid them all, she pushes on in silence.
    if (!DialogManager::DialogKeyExists(key)) return;
    npc->PerformAsynchDialogRaw(key, 1, true, false);
}

void StudentFoxPushVendingScene::SayDialogOnSceneStart(bool isAsynch) {
    const int elapsed = SaveManager::GetCurrentTimePeriod() - SaveManager::GetInt("JoxxiShowMachineCrossroadsTime");
    const bool saidYes = SaveManager::GetInt("JoxxiShowMachineCrossroadsAnswer") == 1;
    startingDialogKey = std::string("machineCaveOutside1") + (saidYes ? "Yes" : "No") + (elapsed < timeBeforeLongDialog ? "Short" : "Long");
    if (npc->HasSaidDialogLine("machineCaveOutside2")) startingDialogKey = "machineCaveOutside2";
    Base::SayDialogOnSceneStart(isAsynch);
    DialogManager::AddDialogOverListener({this, &Self::ShowAsWelcomed});
}

NextPoint StudentFoxPushVendingScene::GetNextPoint(const std::string& point) {
    // Without a lantern he can't follow her: she tells him where one lies as often as he asks.
    if (point.starts_with("machineCaveOutside1") || InventoryManager::GetLanternLevel() < 1) return {"machineCaveOutside2"};
    const Ref<StudentFox> joxxi = GetNPC().As<StudentFox>();
    return {joxxi ? joxxi->GetRandomDistressNoiseKey() : ""};
}

REGISTER_COMPONENT(StudentFoxPushVendingScene, FIELDS(pushDialogKey, machineDescriptionText, timeBeforeLongDialog), OPERATIONS(SayPushAsynchDialog))
