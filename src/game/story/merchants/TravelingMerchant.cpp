/*
 * Moves the merchant along his path and leads his talk. Noticing the player stops his walk and
 * losing him resumes it, and also marks the conversation to start over with a greeting. In the
 * talk, "intro" is the hub: ShouldShowOption filters its answers, TakeAnswer turns the chosen one
 * into a point, and the side topics lead back to it. What he has said and sold is kept in
 * character values, which LastPathCompleted shares with the glimpse in the forest.
 */
#include "game/story/merchants/TravelingMerchant.h"

#include "engine/data/Register.h"
#include "game/characters/paths/WaypointNodePath.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/items/Armor.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Shop.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

void TravelingMerchant::AuthoringDefaults() {
    Base::AuthoringDefaults();
    interactionRange = 2;
    faceDirectionOnStart = true;
}

void TravelingMerchant::InitializeVariables() {
    SetCharacterInt("PurchasedArmor", 0);
    SetCharacterInt("FirstTimeTalking", 1);
}

// ---- On his way. ----

void TravelingMerchant::FirstFrame() {
    Base::FirstFrame();
    ResetSpeed();
    // The exchange comes first, so that the flag is set even without a path. Running this again
    // then doesn't send him back to the start of his way.
    if (std::exchange(initialized, true) || !path) return;
    const bool knowsPlayer = GetCharacterInt("SeenBefore") == 1;
    // With AfterSeenBefore he leaves home at the first meeting, in OnNoticePlayer, and on later
    // visits already here, since "SeenBefore" is 1 by then.
    if (pathfindRegardless == PathfindRegardlessEnum::Always || (pathfindRegardless == PathfindRegardlessEnum::AfterSeenBefore && knowsPlayer)) LeaveHome();
    NavigatePath(path);
}

void TravelingMerchant::LeaveHome() { object->SetParent(nullptr); }

void TravelingMerchant::OnNoticePlayer() {
    Base::OnNoticePlayer();
    PauseWaypointing();
    // One turn at a time: an older one that still waits would otherwise make him turn too early.
    turnRoutine.Stop();
    turnRoutine = TurnToPlayer();
    SetCharacterInt("SeenBefore", 1);
    if (path && (pathfindRegardless == PathfindRegardlessEnum::AfterNotice || pathfindRegardless == PathfindRegardlessEnum::AfterSeenBefore)) LeaveHome();
}

Routine TravelingMerchant::TurnToPlayer() {
    co_await Seconds(0.5f);
    FacePlayer();
}

void TravelingMerchant::OnLoosePlayer() {
    Base::OnLoosePlayer();
    resetConversation = true;
    // Without a path he stands at a fixed place and has to look the way he did at the start. With
    // one, walking on settles it.
    if (!path) FaceDirection(startFaceDirection);
    ResumeWaypointing();
    turnRoutine.Stop();
}

void TravelingMerchant::OnPathComplete(Ref<WaypointNodePath> aPath) {
    Base::OnPathComplete(aPath);
    // Stores the name of his own object, not the path's. TravelingMerchantGlimpseManager compares
    // it with "ForestTravelingMerchant".
    SetCharacterString("LastPathCompleted", object->GetName());
}

// ---- Talking. ----

bool TravelingMerchant::ShouldShowOption(const std::string& key, int option) {
    if (key != "intro") return true;
    switch (option) {
        // The value's name contains `whyOutHereKey`, so having asked in one place doesn't hide the
        // question in another that has a different key.
        case 2: return CharacterDialogSequenceExists(WhyOutHere()) && GetCharacterInt(AskedWhyKey()) != 1;
        // Also to who left while he praised it.
        case 3: return GetCharacterInt("PurchasedArmor") == 1 || InventoryManager::PlayerOwnsItem(InventoryManager::GetArmorByName("OldFootballPads"));
        // The night in his house comes first, and never once Riviz is lost or held.
        case 4: return Story::flamingo == FlamingoMeal::HasEaten && (Story::merchantHouseStalkScene || SaveManager::IsRivizInShattered());
        case 5: return !HasSaidDialogLine("improveSword") && HasSaidDialogLine("introFamiliar");
        default: return true;
    }
}

NextPoint TravelingMerchant::GetNextPoint(const std::string& point) {
    // `resetConversation` wins over any point left from an earlier talk. It is cleared only by the
    // change in Greet, so the greeting can't be passed over.
    if (resetConversation || point == DIALOG_KEY_INITIAL_VALUE || point == "saidNo") return Greet();
    if (point == "introFirstTalk" || point == "introFamiliar") return "intro";
    // Three points share one list of answers, so he can choose again right after either side topic
    // without returning to "intro".
    if (point == "intro" || point == WhyOutHere() || point == postCubicGardenKey) return TakeAnswer(GetCharacterOptionResult(point));
    if (point == "afterShop") return TalkAboutPurchase();
    if (point == "explainArmor" || point == "explainArmorAgain") return "explainArmor2";
    // Answer 0 repeats the explanation, as often as he likes; any other ends it.
    if (point == "explainArmor2") return GetCharacterOptionResult(point) == 0 ? "explainArmor2" : "explainArmorNoRepeat";
    if (point == "dontExplainArmor" || point == "explainArmorNoRepeat") return "intro";
    return "introFamiliar";
}

NextPoint TravelingMerchant::Greet() {
    return {GetCharacterInt("FirstTimeTalking") == 1 ? "introFirstTalk" : "introFamiliar", [this] {
                resetConversation = false;
                SetCharacterInt("FirstTimeTalking", 0);
            }};
}

NextPoint TravelingMerchant::TakeAnswer(int answer) {
    switch (answer) {
        case 0: return "shop";
        case 1: return "saidNo";
        case 2: return {WhyOutHere(), [this] { SetCharacterInt(AskedWhyKey(), 1); }};
        // The second part is the one looked for, so a player who left after the first part gets
        // the full beginning again.
        case 3: return HasSaidDialogLine("explainArmor2") ? "explainArmorAgain" : "explainArmor";
        case 4: return postCubicGardenKey;
        case 5: return "improveSword";
        default: return "introFamiliar";
    }
}

NextPoint TravelingMerchant::TalkAboutPurchase() {
    // Only the first purchase of the pads has a talk of its own. Buying anything else, or coming
    // from the shop later, leads straight back to "intro".
    if (GetLastPurchasedItemName() != "OldFootballPads" || GetCharacterInt("PurchasedArmor") == 1) return "intro";
    return {GetCharacterOptionResult("purchased") != 0 ? "explainArmor" : "dontExplainArmor", [this] { SetCharacterInt("PurchasedArmor", 1); }};
}

void TravelingMerchant::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    if (anAction != "addNewArmor") return;
    // This also takes away option 4, which needs `HasEaten`, and makes ArmorPoint in the house
    // scene choose the line for armour gained already.
    Story::flamingo = FlamingoMeal::ArmorGained;
    if (shop) AudioManager::PlaySound(shop->purchaseSound);
}

REGISTER_COMPONENT(TravelingMerchant, FIELDS(whyOutHereKey, path, pathfindRegardless, postCubicGardenKey))
