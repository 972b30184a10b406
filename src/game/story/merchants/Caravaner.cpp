/*
 * Sells rides whose price depends on how many the player has taken. GetNextPoint makes the offer,
 * AcceptRide compares price and money, and PayRide takes the coins and sets acceptedRide. The ride
 * itself waits for PerformRide, which runs when the talk is over or the player leaves, whichever
 * comes first. Until then the sum is kept under PAID_AHEAD, from which FirstFrame pays it back if
 * the ride never took place.
 */
#include "game/story/merchants/Caravaner.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/Mixer.h"
#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/areas/PlayerAreaCheck.h"
#include "game/world/ways/InterSceneWarp.h"

namespace {
constexpr const char* JUST_CARAVANED = "JustCaravaned";
/// Coins for a ride that hasn't begun.
constexpr const char* PAID_AHEAD = "PaidAhead";
// The last valid index, 6 for the seven prices.
constexpr int LAST_PRICE = std::size(Caravaner::caravanPrices) - 1;

bool HasRiddenInThisRun() { return GameSystem::GetSessionFloat(JUST_CARAVANED, 0) == 1; }
}

void Caravaner::FirstFrame() {
    Base::FirstFrame();
    arriveTimePeriod = SaveManager::GetCurrentTimePeriod();
    // Whoever quit after paying has never left.
    if (const int paid = GetCharacterInt(PAID_AHEAD); paid > 0) {
        PlayerGear::AddMoney(paid);
        // Cleared along with the refund, or the same coins would be paid out again at the next
        // load.
        SetCharacterInt(PAID_AHEAD, 0);
    }
    if (reEnableMusicLeave) reEnableMusicLeave->OnPlayerLeave({this, &Caravaner::PlayMusic});
}

void Caravaner::Enabled() {
    Base::Enabled();
    PlayMusicLater();
}

Routine Caravaner::PlayMusicLater() {
    co_await NextPhysicsStep();
    // A player who arrives by caravan has heard the music all the way.
    if (!HasRiddenInThisRun()) PlayMusic();
}

void Caravaner::PlayMusic() {
    if (!caravanMusic) return;
    caravanMusic->object->SetActive(true);
    caravanMusic->playWhenEnabled = true;
    caravanMusic->Play();
}

// ---- Prices. ----

bool Caravaner::IsUndoRide() const {
    // All three must hold: arrival at the caravan's warp, a ride in this session, and the same
    // time period as in FirstFrame. Once the time period changes, the regular price is back.
    return SaveManager::GetWarpFromName() == caravanWarpName && HasRiddenInThisRun() && arriveTimePeriod == SaveManager::GetCurrentTimePeriod();
}

// The clamp keeps a saved number outside the table from reading past the array.
int Caravaner::GetPriceIndex() { return std::clamp(GetCharacterInt(priceIndexKey), 0, LAST_PRICE); }

int Caravaner::GetCurrentPrice() { return IsUndoRide() ? rideAgainPrice : caravanPrices[GetPriceIndex()]; }

std::string Caravaner::GetCaravanerSequence() {
    if (IsUndoRide()) return "rideAgain";
    // The key follows the price: after three regular rides the index is 3, the sequence
    // "familiar3" and the price 3.
    if (GetPriceIndex() > 0) return familiarKey + std::to_string(GetPriceIndex());
    return GetCharacterInt(metInCryptKey) == 1 ? "introMetInCrypt" : "intro";
}

// ---- Talk. ----

NextPoint Caravaner::GetNextPoint(const std::string& point) {
    // Comes before everything else, so with this partner no ride is offered and resetConversation
    // stays as it is.
    if (PartnerManager::IsCurrentPartner("StudentFox") && Story::joxxiMachine == JoxxiMachine::JoxxiJoined) return {"joxxiEscort"};
    // The point passed in is ignored here: a talk broken off last time starts again with the
    // offer.
    if (resetConversation) return {GetCaravanerSequence(), [this] { resetConversation = false; }};
    const NextPoint next = GetNextTopic(point);
    return next.point.empty() ? NextPoint{GetCaravanerSequence()} : next;
}

NextPoint Caravaner::GetNextTopic(const std::string& point) {
    const int answer = GetCharacterOptionResult(point);
    const bool isYes = answer == 0;
    const bool isNo = answer == 1;
    if (point == "introNo") return {"introNoReturn"};
    // With neither yes nor no the point is empty, and GetNextPoint falls back to the opening
    // sequence.
    if (point == "intro" || point == "introMetInCrypt") return {isNo ? "introNo" : isYes ? "introYes" : ""};
    if (point == "introNoReturn") return {isNo ? "introNoReturnNo" : isYes ? "introYes" : ""};
    if (point == "introYes") return isYes ? AcceptRide() : NextPoint{isNo ? "introNo" : ""};
    if (point.starts_with(familiarKey) || point == "rideAgain") return isYes ? AcceptRide() : NextPoint{isNo ? "familiarNo" : ""};
    return {};
}

NextPoint Caravaner::AcceptRide() {
    const int price = GetCurrentPrice();
    if (PlayerGear::GetMoney() < price) return {noMoneyDialogKey, [this] { AudioManager::PlaySound(noMoneySound); }};
    // Nothing is paid yet; the attached step does that. The price is captured by value, so the sum
    // taken is the one just compared with the player's money.
    return {acceptRideDialogKey, [this, price] { PayRide(price); }};
}

void Caravaner::PayRide(int price) {
    PlayerGear::SpendMoney(price);
    AudioManager::PlaySound(purchaseSound);
    acceptedRide = true;
    SetCharacterInt(PAID_AHEAD, price);
}

// ---- The ride: paid is paid, even if one walks off before he has said his last word. ----

void Caravaner::PerformRide() {
    // Nobody rides away from a game that he is already leaving.
    if (GameController::IsLeaving() || !std::exchange(acceptedRide, false)) return;
    // The ride takes place now, so there is nothing left to refund. This must be done before the
    // warp, or FirstFrame could pay the coins back after a ride.
    SetCharacterInt(PAID_AHEAD, 0);
    // A ride back at the special price doesn't move the index. It has to be decided before
    // JUST_CARAVANED is set below, because IsUndoRide reads that value.
    if (!IsUndoRide()) SetCharacterInt(priceIndexKey, std::min(GetPriceIndex() + 1, LAST_PRICE));
    // Reads the index just raised: the sixth regular ride takes it from 5 to 6 and unlocks the
    // achievement.
    if (GetPriceIndex() >= LAST_PRICE) AchievementController::UnlockAchievement(AchievementController::AllCaravanPrices);
    caravanTo->WarpPlayer();
    GameSystem::SetSessionFloat(JUST_CARAVANED, 1);
}

void Caravaner::OnDialogCompletion() {
    // Whichever of this and OnLoosePlayer comes second finds acceptedRide already cleared and does
    // nothing more for the ride.
    PerformRide();
    SetCharacterInt(familiarCharacterKey, 1);
    Story::metCaravaner = true;
    Base::OnDialogCompletion();
}

void Caravaner::OnLoosePlayer() {
    PerformRide();
    resetConversation = true;
    // Walking off before the "laugh" action must also end the leaning in, or screen, sound and
    // control would stay as LeanIn left them.
    isLeaningIn.End();
    Base::OnLoosePlayer();
}

// ---- What he makes of a small price. ----

void Caravaner::PerformCustomAction(const std::string& anAction) {
    if (anAction == "leanIn") LeanIn();
    if (anAction == "laugh") {
        SetAnimTrigger("laugh");
        isLeaningIn.End();
    }
    Base::PerformCustomAction(anAction);
}

void Caravaner::LeanIn() {
    SetAnimTrigger("leanIn");
    ScenePlayer::EnablePlayerControl(false, this);
    DarkenScreenExceptCharacters(0.01f);
    if (windDownAudioSnapshot) windDownAudioSnapshot->TransitionTo(5);
    AudioManager::PlaySound(tensionSound);
    // Undoes the changes above when the state ends, so anything added to LeanIn that lasts needs
    // its counterpart here.
    Begin(isLeaningIn, [this] {
        UndarkenScreenExceptCharacters();
        ScenePlayer::EnablePlayerControl(true, this);
        AudioManager::ClearAudioMixerSnapshot(0.75f);
    });
}

REGISTER_COMPONENT(Caravaner, FIELDS(caravanTo, purchaseSound, noMoneySound, tensionSound, caravanMusic, windDownAudioSnapshot, acceptRideDialogKey,
                                     noMoneyDialogKey, familiarKey, reEnableMusicLeave, caravanWarpName))
