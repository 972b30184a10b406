/*
 * Chooses what the chef says, serves his bowls and keeps count of his missing stools. A purchase
 * records a debt, SpawnBowl puts the bowl on the counter, and GetNextPoint then asks the player to
 * sit until he is on `ramenStool`. Only the talk about the meal empties the bowl and settles the
 * debt. Missing stools come before all of this in the dialog, and they also hold `forgetRange` at
 * its highest value until the last one is back.
 */
#include "game/story/town/RamenChef.h"

#include <algorithm>

#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/StoryValues.h"
#include "game/story/town/RamenBowl.h"
#include "game/world/areas/PlayerAreaCheck.h"

namespace {
constexpr float NEVER_FORGETS = 999;
constexpr int RAMEN_HEALTH = 10;
/// Saved as 1 from the moment the player has paid for a bowl until he has eaten it.
const std::string OWES_RAMEN = "OwesRamen";
}

void RamenChef::FirstFrame() {
    Base::FirstFrame();
    // Both points have to be found before SpawnBowl can run, which may happen at the end of this
    // method.
    ramenSpawnPoint = object->Child("RamenSpawnPoint");
    ramenSlideToPoint = object->Child("RamenSlideToPoint");
    // The bowls stop before the player's stool, however far the chef has been pushed along his counter.
    ramenSlideToPoint->SetParent(object->Parent());
    // The ranges are kept here before a talk or a theft changes them; InteractionDone and
    // TriggerStoolReturn put them back.
    originalNoticeRange = noticeRange;
    originalForgetRange = forgetRange;
    interactionCooldownSeconds = 0;
    // Once the postgame line has been said, `customScene` keeps the value it was set up with.
    if (Story::postGame && !HasSaidDialogLine("ateRamen_postGame")) customScene = "postGame";
    // The player has left the town without eating what he has paid for.
    if (ramenStool && GetCharacterInt(OWES_RAMEN) == 1) SpawnBowl();
}

// ---- While one talks to him he sees further, and whoever has a stool of his he sees anywhere. ----

void RamenChef::KeepInSight(float notice, float forget) {
    noticeRange = notice;
    // A theft outlasts the talk: with a stool missing, neither the start nor the end of a
    // conversation lowers the range from 999.
    forgetRange = stolenStools > 0 ? NEVER_FORGETS : forget;
}

void RamenChef::OnInteract() {
    // With a `talkForgetRange` of 5 he notices at 5.1 and forgets at 5, unless a stool is missing.
    KeepInSight(talkForgetRange + 0.1f, talkForgetRange);
    Base::OnInteract();
}

void RamenChef::InteractionDone() {
    KeepInSight(originalNoticeRange, originalForgetRange);
    Base::InteractionDone();
}

void RamenChef::OnLoosePlayer() {
    Base::OnLoosePlayer();
    SetExpression("idle");
    // His dialogs are cancelled here only while the player is still in the shop. Without an
    // `insideStore` area they go on.
    if (insideStore && insideStore->IsPlayerInArea()) CancelMyDialogs();
}

// ---- Soup. ----

NextPoint RamenChef::GetNextPoint(const std::string& point) {
    if (stolenStools > 0) {
        // The first complaint finds -1 and is "stoolThief". If he complained about one stool and
        // two are missing now, he says "multiStoolThief" and notes 2, after which "stoolThief"
        // follows again until the number changes.
        const bool isKnown = lastTalkStolenStools <= 0 || lastTalkStolenStools == stolenStools;
        return {isKnown ? "stoolThief" : "multiStoolThief", [this] { lastTalkStolenStools = stolenStools; }};
    }
    if (point.empty() || point == DIALOG_KEY_INITIAL_VALUE) return {"intro"};
    // Comes before the welcome and the shop, so no new bowl is offered while one is waiting to be
    // eaten.
    if (servedRamen) return IsPlayerOnStool() ? TalkAboutMeal() : AskToSit();
    if (point.starts_with("welcome")) return {"shop"};
    return {ateRamen ? "ateRamenAlready" : "welcome1"};
}

bool RamenChef::IsPlayerOnStool() const { return ramenStool && ramenStool->IsInteracting(); }
bool RamenChef::IsPlayerFacingThis() { return IsPlayerOnStool() || Base::IsPlayerFacingThis(); }

NextPoint RamenChef::AskToSit() {
    return {"askSit" + std::to_string(askSitIndex), [this] {
                // When he has no further words for it, he goes on asking with his last ones.
                if (CharacterDialogSequenceExists("askSit" + std::to_string(askSitIndex + 1))) ++askSitIndex;
            }};
}

NextPoint RamenChef::TalkAboutMeal() {
    const std::string custom = "ateRamen_" + customScene;
    // A custom line is said once and leaves "AteRamenTalk" alone, so the numbered lines later go
    // on where they stopped.
    if (!customScene.empty() && !HasSaidDialogLine(custom)) return {custom, [this] { EatRamen(); }};
    // With a count of 3 he looks for "ateRamen3" and falls back on the generic line if there is
    // none. The count rises to 4 either way, but only when the line is said.
    const int bowls = std::max(1, GetCharacterInt("AteRamenTalk"));
    const std::string numbered = "ateRamen" + std::to_string(bowls);
    return {CharacterDialogSequenceExists(numbered) ? numbered : "ateRamen_generic", [this, bowls] {
                EatRamen();
                SetCharacterInt("AteRamenTalk", bowls + 1);
            }};
}

void RamenChef::EatRamen() {
    if (ramenBowl) ramenBowl->EatRamen();
    // With this cleared, GetNextPoint goes from the meal to "ateRamenAlready" or back to the shop.
    servedRamen = false;
    ateRamen = true;
    // Until this point the debt stands, and FirstFrame serves the bowl again on the next visit.
    SetCharacterInt(OWES_RAMEN, 0);
    if (ScenePlayer::player) ScenePlayer::player->GainHealth(RAMEN_HEALTH);
}

void RamenChef::SpawnBowl() {
    const Ref<Object> bowl = Instantiate(ramenBowlPrefab, ramenSpawnPoint->Position(), {}, object->Parent());
    ramenBowl = bowl->Get<RamenBowl>();
    // The bowl slides from its first frame on, so it needs its target right after it is created.
    ramenBowl->SetSlideToPoint(ramenSlideToPoint->Position());
    servedRamen = true;
}

void RamenChef::OnPurchase(int aPurchase, const std::vector<Ref<ShopItem>>& inventory) {
    // Recorded at payment and not in SpawnBowl, so that a player who leaves before he is served
    // still gets his bowl later.
    SetCharacterInt(OWES_RAMEN, 1);
    Base::OnPurchase(aPurchase, inventory);
}

void RamenChef::OnNotEnoughMoney(int, const std::vector<Ref<ShopItem>>&) { SayDialogSequence(GetShopDialogKey() + ".notEnoughMoney"); }

// ---- Stools. ----

bool RamenChef::TriggerStoolSteal() {
    // On false the trigger doesn't remember the stool, so its return isn't reported either.
    if (!canStealStool || !object->IsActiveInScene()) return false;
    forgetRange = NEVER_FORGETS;
    ++stolenStools;
    Shout(stolenStools == 1 ? "stealStool" : "stealStoolAgain");
    return true;
}

void RamenChef::TriggerStoolReturn() {
    // Relies on one call for each stool that TriggerStoolSteal accepted; more would take the count
    // below zero.
    --stolenStools;
    Shout(stolenStools > 0 ? "returnFirstStool" : "returnStool");
    // With two stools missing, the first return ends here and the chef's long sight remains.
    if (stolenStools > 0) return;
    // Makes the next theft start with the plain complaint, whatever the number was before.
    lastTalkStolenStools = -1;
    forgetRange = originalForgetRange;
}

void RamenChef::Shout(const std::string& key) {
    CancelMyDialogs();
    SayDialogAsynchSequence(key, true);
}

REGISTER_COMPONENT(RamenChef, FIELDS(ramenBowlPrefab, ramenStool, insideStore, talkForgetRange, customScene, canStealStool),
                   OPERATIONS(SpawnBowl, SetCanStealStool))
