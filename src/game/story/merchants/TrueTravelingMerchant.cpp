/*
 * Adds the armour's effects to the merchant's dialog. The custom action stores the gain in the
 * story's flamingo state and plays a sound, while speaking either armour line marks the talk as
 * held in the house scene.
 */
#include "game/story/merchants/TrueTravelingMerchant.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/sound/AudioManager.h"
#include "game/save/StoryValues.h"
#include "game/story/merchants/TravelingMerchantHouseScene.h"

void TrueTravelingMerchant::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    if (anAction != "addNewArmor") return;
    Story::flamingo = FlamingoMeal::ArmorGained;
    AudioManager::PlaySound(purchaseSound);
}

void TrueTravelingMerchant::SayDialog(const std::string& shortDialogKey) {
    // Both lines count, whichever way the dialog reached them.
    if (houseScene && (shortDialogKey == "canHaveArmor" || shortDialogKey == "canHaveArmorAlreadyDone")) houseScene->DisableLeaveBeforeArmorTalk();
    talkedDuringNotice = true;
    Base::SayDialog(shortDialogKey);
}

REGISTER_COMPONENT(TrueTravelingMerchant, FIELDS(purchaseSound, houseScene))
