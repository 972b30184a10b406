/*
 * Shows the troll's verdict on an answer and blocks interaction meanwhile. ShowThumb starts the
 * animation, the custom actions add sound and particles, and EndThumb must follow to free him and
 * resume the dialog. It also turns purchases in a riddle shop into talk.
 */
#include "game/story/country/BridgeTrollBase.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/sound/AudioManager.h"
#include "game/interface/items/ShopItem.h"

void BridgeTrollBase::FirstFrame() {
    Base::FirstFrame();
    if (!haltOnNotice && anim) anim->SetBool("skipNoticeHalt", true);
}

void BridgeTrollBase::ShowThumb(const char* trigger) {
    canInteract = false;
    // The callback gives interaction back when the state ends.
    Begin(isShowingThumb, [this] { canInteract = true; });
    SetAnimTrigger(trigger);
}

void BridgeTrollBase::EndThumb() {
    // The state ends before the dialog starts, and it ends even if the player has gone.
    isShowingThumb.End();
    if (IsNoticedPlayer()) StartDialog();
}

void BridgeTrollBase::PerformCustomAction(const std::string& anAction) {
    const bool isUp = anAction == "thumbsUp";
    // Actions other than the two thumbs go on to NPC.
    if (!isUp && anAction != "thumbsDown") return Base::PerformCustomAction(anAction);
    AudioManager::PlaySound(isUp ? correctAnswerSound : incorrectAnswerSound);
    if (const Ref<ParticleSystem> particles = isUp ? successParticle : failureParticle) particles->Play();
}

// With riddleShop set the answer is false on both paths, so nothing is sold. The price still
// matters: only a player who could pay it gets the riddle.
bool BridgeTrollBase::CanPurchaseItem(Ref<ShopItem> item) {
    if (!riddleShop) return true;
    if (PlayerGear::GetMoney() < item->price) {
        AddTextBubble(GetShopDialogKey() + ".notEnoughMoney");
    } else {
        PerformNextDialog(shopDialogRepeat ? riddleShopDialogRepeat : riddleShopDialog);
    }
    return false;
}

void BridgeTrollBase::OnLoosePlayer() {
    Base::OnLoosePlayer();
    if (enableInteractOnLoose) canInteract = true;
}

REGISTER_COMPONENT(BridgeTrollBase,
                   FIELDS(correctAnswerSound, incorrectAnswerSound, runPastSound, successParticle, failureParticle, riddleShop, riddleShopDialog,
                          riddleShopDialogRepeat, haltOnNotice, enableInteractOnLoose),
                   OPERATIONS(EndThumb, SetShopDialogRepeat))
