/*
 * Plays a scripted talk that ends with a gift. GetNextPoint() leads from key to key,
 * PerformCustomAction() notes which item is due, and HandOver() runs when the dialogue is over: it
 * records the scene as played and gives the item. She can't be spoken to while the player holds it
 * up, until LetTalk() is called back.
 */
#include "game/companions/rodazu/TutorialBunExploreDarkDialog.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

void TutorialBunExploreDarkDialog::FirstFrame() {
    if (GetNPC()) npc->SetNoticeDialogGroup("NO_NEW_DIALOG");
}

void TutorialBunExploreDarkDialog::StartScene() {
    // Without this check a scene that may not play would still fade the music and silence her
    // loose lines.
    if (!CanPlayScene()) return;
    AudioManager::FadeOutMusic(musicEndSpeed);
    npc->SetAllLooseDialogGroups("NO_NEW_DIALOG");
    Base::StartScene();
}

NextPoint TutorialBunExploreDarkDialog::GetNextPoint(const std::string& point) {
    if (point == "exploreDark1") return {"exploreDark2"};
    if (point == "exploreDark2") {
        // If she doesn't know his name the tapes are passed over. With name and tapes the talk
        // runs exploreDark2, exploreDarkFoundTapes, the offer, exploreDark3.
        if (!Story::rodazuKnowsName) return {GetTeaDialogKey()};
        return {Story::rodazuFoundTapes ? "exploreDarkFoundTapes" : "exploreDarkNoTapes"};
    }
    if (point == "exploreDarkFoundTapes" || point == "exploreDarkNoTapes") return {GetTeaDialogKey()};
    if (point == "exploreDarkOfferTea" || point == "exploreDarkOfferLunch") return {"exploreDark3"};
    // Other keys, exploreDark3 among them, have no successor.
    return {};
}

std::string TutorialBunExploreDarkDialog::GetTeaDialogKey() {
    for (const char* tea : {"ChamomileTeaSawPassOut", "firstDeathChamomile", "ChamomileTea"}) {
        if (npc->HasSaidDialogLine(tea)) return "exploreDarkOfferTea";
    }
    return "exploreDarkOfferLunch";
}

void TutorialBunExploreDarkDialog::PerformCustomAction(const std::string& anAction) {
    if (anAction == "setSceneAsPlayed") {
        SetComplete();
    } else if (anAction == "getTeaAtEnd") {
        GetItemAtEnd(thermosItem);
        npc->noticeRange = 20;
    } else if (anAction == "getLunchAtEnd") {
        GetItemAtEnd(lunchItem);
    }
}

void TutorialBunExploreDarkDialog::GetItemAtEnd(Ref<Item> aItem) {
    // Only remembered here; the player gets it in HandOver().
    gift = aItem;
    DialogManager::AddDialogOverListener({this, &TutorialBunExploreDarkDialog::HandOver});
}

void TutorialBunExploreDarkDialog::SetComplete() {
    SetSceneAsPlayed();
    npc->SetAllLooseDialogGroups("NO_NEW_DIALOG");
    SaveManager::SetInt("BunExploreSceneComplete", 1);
}

void TutorialBunExploreDarkDialog::HandOver() {
    // Saved only when the player gets the gift. If he leaves before, the talk begins anew.
    SetComplete();
    AudioManager::PlaySound(pickupSound);
    // Without an item HoldItem() is never reached, so control and talking are given back here.
    if (!gift) {
        ScenePlayer::EnablePlayerControl(true);
        return LetTalk();
    }
    InventoryManager::GainItem(gift);
    // Must be set before HoldItem(), whose callback LetTalk() undoes it.
    npc->canInteract = false;
    ScenePlayer::playerControl->HoldItem(gift, {this, &TutorialBunExploreDarkDialog::LetTalk});
}

void TutorialBunExploreDarkDialog::LetTalk() { npc->canInteract = true; }

REGISTER_COMPONENT(TutorialBunExploreDarkDialog, FIELDS(musicEndSpeed, thermosItem, lunchItem, pickupSound))
