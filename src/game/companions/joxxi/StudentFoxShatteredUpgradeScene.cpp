/*
 * Lends the NPC a shop while this scene is there, and takes it back in OnRemoved. The talk opens
 * with the intro until that has been said, and with the repeat line afterwards.
 */
#include "game/companions/joxxi/StudentFoxShatteredUpgradeScene.h"

#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/interface/items/Shop.h"

void StudentFoxShatteredUpgradeScene::SayDialogOnSceneStart(bool) {
    // Not the base's: where one begins depends on what has been said.
    GetNPC()->shop = shop;
    SayDialog(npc->HasSaidDialogLine(shopAvailableIntroKey) ? shopAvailableRepeatKey : shopAvailableIntroKey);
}

NextPoint StudentFoxShatteredUpgradeScene::GetNextPoint(const std::string& point) {
    // Answer 0 leads to the shop and 1 to the refusal. After the refusal, or with another answer,
    // the repeat line follows.
    if (point.empty() || point == shopAvailableIntroKey || point == shopAvailableRepeatKey) {
        const int answer = GetNPC()->GetCharacterOptionResult(point);
        if (answer == 0) return {"shop"};
        if (answer == 1) return {shopAvailableNoKey};
    }
    return {shopAvailableRepeatKey};
}

void StudentFoxShatteredUpgradeScene::OnRemoved() {
    if (!GetNPC()) return;
    npc->shop = nullptr;
    npc->CancelMyDialogs();
}

REGISTER_COMPONENT(StudentFoxShatteredUpgradeScene, FIELDS(shopAvailableIntroKey, shopAvailableRepeatKey, shopAvailableNoKey, shop))
