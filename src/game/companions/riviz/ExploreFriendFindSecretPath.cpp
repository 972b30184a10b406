/*
 * Runs the search for the secret path as a game of hot and cold. StartScene() shuts the warps and
 * hooks up the areas, and the dialogue then starts the hints, at once or after a delay. From then
 * on Frame() watches how far the player moves and SayHotCold() picks a line by his distance from
 * the target. FindSecret() and Disabled() both end the search through StopSearching(), which opens
 * the listed warps again.
 */
#include "game/companions/riviz/ExploreFriendFindSecretPath.h"

#include <algorithm>
#include <cmath>

#include "engine/data/Register.h"
#include "game/companions/riviz/ExploreFriendLead.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/world/areas/PlayerAreaCheck.h"
#include "game/world/ways/Warp.h"

/// Until she may say the next one: whoever runs would read nothing but beginnings.
static constexpr float SecondsForHint = 1.5f;

void ExploreFriendFindSecretPath::AuthoringDefaults() {
    Base::AuthoringDefaults();
    trigger = Trigger::OnNotice;
    startingDialogKey = "secretPath";
}

void ExploreFriendFindSecretPath::InitializeScene() {
    Base::InitializeScene();
    if (npc) npc->SetCharacterInt(swordEnableVariable, 1);
}

void ExploreFriendFindSecretPath::StartScene() {
    // Stops a look back that is still running, so that its animations and calls don't break into
    // this scene.
    if (const Ref<ExploreFriendLead> lead = GetNPC().As<ExploreFriendLead>()) lead->StopLeading();
    SetAnimTrigger("forceIdle");
    npc->SetLookAtTarget(true);
    npc->canInteract = true;
    // Shut in the usual case; after LetGoHome() the same call opens them.
    for (const Ref<Warp>& each : disableWarpsOnFindSecret) each->SetWarpEnabled(mayGoHome);
    if (bigSwordWarpBack) bigSwordWarpBack->SetWarpEnabled(false);
    npc->forgetRange = 15;
    npc->noticeRange = 16;
    if (goBackWarpTrigger) {
        // Removed before it is added, so that a second start doesn't leave the handler in twice.
        // The other two areas do the same.
        goBackWarpTrigger->RemoveOnPlayerEnter({this, &Self::GoBack});
        goBackWarpTrigger->OnPlayerEnter({this, &Self::GoBack});
    }
    if (otherWayWarpTrigger) {
        otherWayWarpTrigger->RemoveOnPlayerEnter({this, &Self::GoOtherWay});
        otherWayWarpTrigger->OnPlayerEnter({this, &Self::GoOtherWay});
    }
    if (secretFoundTrigger) {
        secretFoundTrigger->RemoveOnPlayerEnter({this, &Self::FindSecret});
        secretFoundTrigger->OnPlayerEnter({this, &Self::FindSecret});
    }
    Base::StartScene();
}

void ExploreFriendFindSecretPath::GoBack() {
    if (isLookingForSecretArea && !mayGoHome && GetNPC()) npc->ForceSayDialogAsynch(goBackDialogKey, 3);
}

void ExploreFriendFindSecretPath::GoOtherWay() {
    if (GetNPC()) npc->ForceSayDialogAsynch(goOtherWayDialogKey);
}

// Frame() falls silent once playingHotCold is false. The listed warps open whatever mayGoHome
// says, but bigSwordWarpBack stays as it is.
void ExploreFriendFindSecretPath::StopSearching() {
    isLookingForSecretArea = playingHotCold = false;
    for (const Ref<Warp>& each : disableWarpsOnFindSecret) {
        if (each) each->SetWarpEnabled(true);
    }
}

void ExploreFriendFindSecretPath::FindSecret() {
    StopSearching();
    // The exchange lets her say this once, however often the player enters the area. The flag also
    // keeps StartHotCold() from starting the hints again.
    if (!std::exchange(isSecretFound, true) && GetNPC()) npc->ForceSayDialogAsynch(secretFoundDialogKey, 3);
}

NextPoint ExploreFriendFindSecretPath::GetNextPoint(const std::string& point) {
    if (point == "init") return {"secretPath"};
    if (point == "secretPath") {
        const int answer = GetNPC()->GetCharacterOptionResult(point);
        // Answer 1 lets the player search, 0 asks her to show him, and anything else repeats the
        // question.
        return {answer == 1 ? "findSecretPath" : answer == 0 ? "showSecretPath" : "secretPath", [this] { startHotColdEnumOnDialogEnd = true; }};
    }
    if ((point == "showSecretPath" || point == "findSecretPath") && !playingHotCold) return {"secretPathHint", [this] { StartHotCold(); }};
    return {};
}

void ExploreFriendFindSecretPath::PerformCustomAction(const std::string& anAction) {
    // The name is tested first, so that other actions don't use up the flag.
    if (anAction == "waitToStartHotCold" && std::exchange(startHotColdEnumOnDialogEnd, false)) {
        isLookingForSecretArea = true;
        // If the player searches without asking, she says hot and cold by herself after a while.
        if (!std::exchange(startedHotColdEnumerator, true)) After(15, [this] { StartHotCold(); });
    }
    Base::PerformCustomAction(anAction);
}

void ExploreFriendFindSecretPath::StartHotCold() {
    // The delayed call may come after the secret has been found.
    if (isSecretFound) return;
    playingHotCold = true;
    if (ScenePlayer::player) lastPlayerPosition = ScenePlayer::player->Position();
}

void ExploreFriendFindSecretPath::Frame() {
    if (!playingHotCold || saysHint || !GetNPC() || !ScenePlayer::player || !hotColdTarget) return;
    const Vector3 player = ScenePlayer::player->Position();
    const float distance = Distance(player, hotColdTarget->Position());
    // With both thresholds at 2.5, a player who has moved 2 hears nothing at distance 6, but at
    // distance 2 the check goes on without further movement.
    if (Distance(player, lastPlayerPosition) <= hotColdPlayerDeltaThreshold && distance >= hotColdTargetMinThreshold) return;
    SayHotCold(distance);
    lastPlayerPosition = player;
}

void ExploreFriendFindSecretPath::SayHotCold(float distance) {
    if (std::exchange(firstHotCold, false)) {
        Begin(saysHint, SecondsForHint);
        // The first hint only tells the halves apart: with 3 and 10 the middle is 6.5, so 7 is
        // cold and 6.5 itself is hot.
        npc->SayDialogAsynch(distance > (hottestDistance + coldestDistance) / 2 ? initalColdDialog : initalHotDialog);
        return;
    }
    const int index = GetHotColdIndex(distance);
    // Stays silent while the player remains in the same step. The index starts at -1, which no key
    // has, so the first step is always spoken.
    if (index < 0 || std::exchange(lastHotColdKeyIndex, index) == index) return;
    Begin(saysHint, SecondsForHint);
    npc->SayDialogAsynch(hotColdDialogKeys[static_cast<size_t>(index)]);
}

int ExploreFriendFindSecretPath::GetHotColdIndex(float distance) const {
    const int count = static_cast<int>(hotColdDialogKeys.size());
    if (count == 0) return -1;
    const float range = coldestDistance - hottestDistance;
    // Maps the distance to 0 at the hottest and 1 at the coldest. With 5 keys between 3 and 10, a
    // distance of 6.5 gives 0.5, then 2.5, and index 2; a distance of 10 gives 5, which is clamped
    // to 4. A range of zero would divide by zero, so it picks the first or the last key.
    const float place = range != 0 ? (distance - hottestDistance) / range : distance < hottestDistance ? 0.0f : 1.0f;
    // Halves go to the even neighbour.
    return static_cast<int>(std::clamp(std::nearbyint(place * static_cast<float>(count)), 0.0f, static_cast<float>(count - 1)));
}

void ExploreFriendFindSecretPath::Disabled() {
    StopSearching();
    if (isPlaying) EndScene();
    Base::Disabled();
}

REGISTER_COMPONENT(ExploreFriendFindSecretPath,
                   FIELDS(hotColdPlayerDeltaThreshold, hotColdTargetMinThreshold, hotColdTarget, hotColdDialogKeys, hottestDistance, coldestDistance,
                          initalHotDialog, initalColdDialog, swordEnableVariable, disableWarpsOnFindSecret, bigSwordWarpBack, goBackWarpTrigger,
                          otherWayWarpTrigger, secretFoundTrigger, goBackDialogKey, goOtherWayDialogKey, secretFoundDialogKey),
                   OPERATIONS(LetGoHome))
