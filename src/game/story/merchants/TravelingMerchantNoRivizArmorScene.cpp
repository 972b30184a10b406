/*
 * Hooks two reactions onto picking up the armour: Steal settles the story state and the save, and
 * FeelBad shows a text while the player has no control. Steal also sets merchantHouseStalkScene,
 * the same flag that OnInteract checks.
 */
#include "game/story/merchants/TravelingMerchantNoRivizArmorScene.h"

#include "engine/data/Register.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/items/PickupItem.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

void TravelingMerchantNoRivizArmorScene::FirstFrame() {
    Base::FirstFrame();
    pickupItem->OnCollectImmediate({this, &Self::Steal});
    pickupItem->OnCollect({this, [this] { FeelBad(); }});
}

void TravelingMerchantNoRivizArmorScene::OnInteract() {
    // With the stalk scene marked as done, the interaction is closed at once, without the base
    // class's question.
    if (!Story::merchantHouseStalkScene) return Base::OnInteract();
    InteractionDone();
}

void TravelingMerchantNoRivizArmorScene::Steal() {
    Story::merchantHouseStalkScene = true;
    SaveManager::SetInt("StoleMerchantArmor", 1);
    if (destroyOnCollect) destroyOnCollect->Destroy();
    canInteract = false;
}

Routine TravelingMerchantNoRivizArmorScene::FeelBad() {
    ScenePlayer::EnablePlayerControl(false, this);
    DialogManager::AddTextDescription("description.TravelingMerchantArmorTakeNoRiviz.post", descriptionTextPosition);
    co_await Seconds(3);
    ScenePlayer::EnablePlayerControl(true, this);
}

REGISTER_COMPONENT(TravelingMerchantNoRivizArmorScene, FIELDS(destroyOnCollect))
