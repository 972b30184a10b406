/*
 * Drives the first meeting with Riviz: a fight that she watches, a lunch, her jump off the bridge
 * and her turn to lead the player on. `stage` is 0 until StandUp, 1 during the fight and 2 from
 * FightOver on. Scene events, heard from noticing the player until losing him, carry the fight.
 * After it, GetNextPoint chains the lines and PerformCustomAction answers the actions in them. If
 * he leaves, `walkedAway` makes GetNextPoint welcome him back first. At the end ChangeToLeadPrefab
 * puts `leadFriend` in her place and destroys this object.
 */
#include "game/companions/riviz/ExploreFreindFirstBridgeEncounter.h"

#include <algorithm>
#include <array>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/companions/riviz/ExploreFriendLead.h"
#include "game/companions/riviz/LandOnFaceSandwich.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/sound/MusicChunk.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/areas/EnemyGate.h"
#include "game/world/things/Bouncy.h"

/// Seconds until she calls from the sand a second time.
static constexpr float FirstCallPause = 7;

void ExploreFreindFirstBridgeEncounter::Enabled() {
    Base::Enabled();
    canInteract = false;
    EnableNoSlashArea(false);
    // While she is here, winning the fight must not open the gate: her jump does. Disabled gives
    // the gate its own rule back.
    if (gate) gate->triggeredByEnemiesDefeated = false;
}

void ExploreFreindFirstBridgeEncounter::Disabled() {
    Base::Disabled();
    CancelMyDialogs();
    ListenToFight(false);
    GiveViewBack();
    calling.Stop();
    if (gate) gate->triggeredByEnemiesDefeated = true;
    // Only an unfinished fight goes back to the start. Stage 2 stays, so a fight once won isn't
    // asked for again.
    if (stage != 1) return;
    stage = 0;
    playerHitCounter = 0;
    PauseController::ResetCherub();
}

void ExploreFreindFirstBridgeEncounter::ListenToFight(bool enable) {
    const auto listen = [this, enable](Event<>& event, void (Self::*reaction)()) {
        // Removed in either case, so that noticing him twice in a row doesn't make her react twice
        // to one event.
        event.Remove(this, reaction);
        if (enable) event.Add(this, reaction);
    };
    listen(SceneEvents::enemyAttackEvent, &Self::OnEnemyAttack);
    listen(SceneEvents::playerHitEvent, &Self::OnPlayerHit);
    listen(SceneEvents::enemyHitEvent, &Self::OnEnemyHit);
    listen(SceneEvents::enemyKilledEvent, &Self::OnEnemyKill);
    listen(SceneEvents::playerKilledEvent, &Self::OnPlayerDeath);
}

// ---- The fight. ----

void ExploreFreindFirstBridgeEncounter::OnNoticePlayer() {
    Base::OnNoticePlayer();
    SetCharacterInt("FirstTimeMeet", 0);
    ListenToFight(true);
    calling.Stop();
    if (stage == 2) FacePlayer();
    // While she falls she sees him wherever he stands.
    if (jumpedOffBridge && !moveFromBridgeOnce) WayDownFound();
    if (GetNpcAnimator()) anim->ResetTrigger("immediateIdle");
    // Once they have talked about it, his death is no news.
    if (stage == 0 && HasSeenDeath() && GetCharacterInt("ToldOfPlan") != 1) StandUp("bridgeNoticePostPlayerDeath");
    // The player may have led the enemies away from her and won there.
    if (!enemyContainer || !NoEnemiesLeft()) return;
    // FightOver does nothing outside stage 1, so she has to stand up first even with the enemies
    // already gone.
    if (stage == 0) StandUp();
    FightOver();
}

void ExploreFreindFirstBridgeEncounter::StandUp(const std::string& dialogKey) {
    SayDialogAsynch(dialogKey);
    SetExpression("awe");
    SetAnimTrigger("standUp");
    anim->SetBool("standing", true);
    anim->SetBool("holdingSandwich", true);
    originalForgetRange = forgetRange;
    forgetRange = 30;
    stage = 1;
}

void ExploreFreindFirstBridgeEncounter::OnEnemyAttack() {
    if (stage == 0) StandUp();
}

void ExploreFreindFirstBridgeEncounter::OnEnemyHit() {
    if (stage == 0) StandUp();
}

void ExploreFreindFirstBridgeEncounter::OnPlayerHit() {
    if (stage == 0) return StandUp();
    // The hit that makes her stand up isn't counted, and only the first one after it gets a
    // remark.
    if (stage == 1 && ++playerHitCounter == 1) SayDialogAsynch("playerHit");
}

void ExploreFreindFirstBridgeEncounter::OnEnemyKill() {
    // The enemies are counted 0.2 seconds after the kill, by what is below the container then. The
    // last kill leads straight to FightOver and gets no line of its own.
    After(0.2f, [this] {
        if (NoEnemiesLeft()) return FightOver();
        if (stage != 1) return;
        // The counter is raised after the line. With a maximum of 3, `enemyKilled.3` is the last
        // one, and later kills pass in silence.
        if (enemyKilledCounter <= enemyKilledCounterMax) SayDialogAsynch("enemyKilled." + std::to_string(enemyKilledCounter));
        if (enemyKilledCounter == 1) SetExpression("panic");
        if (enemyKilledCounter == 2) SetExpression("awe");
        ++enemyKilledCounter;
    });
}

void ExploreFreindFirstBridgeEncounter::OnPlayerDeath() {
    // Both facts are saved at any stage, ahead of the returns below; only her reaction depends on
    // the stage.
    SetCharacterInt("SawPlayerDie", 1);
    SaveManager::SetKnowsPlayerIsImmortal(GetCharacterName(), 1);
    if (stage == 0) return StandUp();
    if (stage != 1) return;
    SayDialogAsynch("playerKilled");
    SetExpression("shock");
}

// Without a container the first kill ends the fight. OnNoticePlayer therefore checks for one
// itself before it takes the fight as won.
bool ExploreFreindFirstBridgeEncounter::NoEnemiesLeft() { return !enemyContainer || !enemyContainer->GetBelow<Enemy>(); }

void ExploreFreindFirstBridgeEncounter::FightOver() {
    // Two kills within 0.2 seconds bring two delayed calls that both find nobody left; the second
    // stops here, as the stage is 2 by then.
    if (stage != 1) return;
    stage = 2;
    canInteract = true;
    if (const Ref<Object> manners = object->Child("NoSlashArea")) manners->SetActive(true);
    EnableNoSlashArea(true);
    SetExpression("awe");
    if (GetCharacterInt("ToldOfPlan") == 1) {
        SetCurrentDialogKey("fightOverAgain");
        SayDialog("fightOverAgain");
    } else {
        SetCurrentDialogKey("fightOver");
        // An early meeting outweighs a death she has seen. Whichever variant is said, the current
        // key stays `fightOver`, and GetNextPoint leads all three to the same next step.
        SayDialog(Story::metRivizEarly ? "fightOverMetBefore" : HasSeenDeath() ? "fightOver_died" : "fightOver");
    }
    if (rivizMusic) rivizMusic->Play();
    forgetRange = originalForgetRange;
    // The range shrinks only once he has come near, in Frame. Shrunk at once, it could lose a
    // player who won the fight at a distance.
    lowerForgetRangeIfClose = true;
    object->SetParent(nullptr);
    PauseController::SetCherub("Riviz");
}

// ---- Lunch. ----

NextPoint ExploreFreindFirstBridgeEncounter::GetNextPoint(const std::string& point) {
    static const std::array<std::string, 12> beforeTheWay = {"fightOver",          "fightOver_died",  "fightOver2",         "fightOver2missed",
                                                             "fightOver2hit",      "fightOver3",      "fightOver2_died",    "fightOver2missed_died",
                                                             "fightOver2hit_died", "fightOver3_died", "fightOverMetBefore", "showYouSomething"};
    // Once she has jumped, this answers whatever the point is, so it has to come first. The
    // callback clears `walkedAway`, or the same welcome would be given for the next point as well.
    if (walkedAway && jumpedOffBridge) {
        return {jumpedOffBridgeFirstWalkAway ? "offBridgeWalkBack" : "offBridgeWalkBackAgain", [this] {
                    ForgetWalkAway();
                    jumpedOffBridgeFirstWalkAway = false;
                }};
    }
    // He has had his lunch on an earlier visit, and didn't want to jump after her.
    if (point == "fightOverAgain") return point;
    // `fightOverWalkBack` itself isn't in the list. Whoever leaves at `fightOver3` hears
    // `fightOverWalkBack`, then `fightOverWalkBackPostSandwich` if the sandwiches have been
    // thrown, then `showYouSomething`.
    if (walkedAway && std::ranges::count(beforeTheWay, point)) return {"fightOverWalkBack", [this] { ForgetWalkAway(); }};

    const char* lunch = HasSeenDeath() ? "fightOver2_died" : "fightOver2";
    if (point == "init" || point == "fightOver" || point == "fightOver_died" || point == "fightOverMetBefore") return {lunch};
    if (point == "fightOver2missed" || point == "fightOver2hit") return {"fightOver3"};
    if (point == "fightOver2missed_died" || point == "fightOver2hit_died") return {"fightOver3_died"};
    if (point == "fightOver3" || point == "fightOver3_died" || point == "fightOverWalkBackPostSandwich") return {"showYouSomething"};
    if (point == "fightOverWalkBack") return {hasThrownSandwich ? "fightOverWalkBackPostSandwich" : lunch};
    // `fightOver2` ends up here as well: CommentOnThrow starts the line after it, since that
    // depends on where the sandwich lands.
    return {};
}

void ExploreFreindFirstBridgeEncounter::ForgetWalkAway() {
    walkedAway = false;
    // Drops a trigger that OnLoosePlayer has set and the animator hasn't used yet; it would put
    // her into idle in the middle of the talk.
    if (GetNpcAnimator()) anim->ResetTrigger("immediateIdle");
}

void ExploreFreindFirstBridgeEncounter::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    if (anAction == "throwSandwich") ThrowSandwiches();
    // After her line: this Riviz goes then, and another copy of her leads the player.
    if (anAction == "startLeading") DialogManager::AddActionTrigger({this, &Self::StartLeading});
    if (anAction == "jumpDown") {
        // Only now has he heard it all. Whoever leaves during lunch is told again.
        SetCharacterInt("ToldOfPlan", 1);
        jumpedOffBridge = true;
        anim->SetBool("jumpedOffBridge", true);
        if (gate) gate->Open();
        lowerForgetRangeIfClose = false;
        // She waits below, however long he takes.
        noticeRange = 9999;
        forgetRange = 9998;
        // While the player has to stand still he looks after her.
        leadsView = !ScenePlayer::PlayerControlEnabled();
        if (leadsView) SceneCamera::SetCameraTarget(object);
    }
    // Frame waits for this before it calls WaitBelow, so the huge ranges last for the whole fall.
    if (anAction == "landOffBridge" && jumpedOffBridge) hasLanded = true;
}

void ExploreFreindFirstBridgeEncounter::WaitBelow() {
    GiveViewBack();
    // With a distance of 6 she notices him at 5.5 and loses him at 6. The gap keeps a player on
    // the border from being found and lost by turns.
    forgetRange = postFightLooseDistance;
    noticeRange = postFightLooseDistance - 0.5f;
}

void ExploreFreindFirstBridgeEncounter::GiveViewBack() {
    // The camera is touched only if it was given to her, so Disabled may call this at any stage.
    if (std::exchange(leadsView, false)) SceneCamera::SetCameraTargetToPlayer();
}

void ExploreFreindFirstBridgeEncounter::ThrowSandwiches() {
    hasThrownSandwich = true;
    anim->SetBool("holdingSandwich", false);
    // Each sandwich needs a velocity: of three prefabs with two velocities, two are thrown.
    const size_t count = std::min(flyingSandwichPrefabs.size(), flyingSandwichVelocities.size());
    for (size_t i = 0; i < count; ++i) {
        const Ref<Bouncy> sandwich = Instantiate(flyingSandwichPrefabs[i], {}, {}, object->Parent())->Get<Bouncy>();
        sandwich->SetPosition(Vector3(Position().x + 0.33f, Position().y - sandwich->startHeight));
        sandwich->AddForce(flyingSandwichVelocities[i]);
        if (const Ref<LandOnFaceSandwich> landing = sandwich->Get<LandOnFaceSandwich>()) landing->SetEncounter(this);
    }
    AudioManager::PlaySound(throwSandwichSound);
    // Asked anything now, she would only call "Catch!" again.
    canInteract = false;
    // What `sandwichHitPlayer` says after these three seconds decides the line; a later hit still
    // counts as missed.
    After(3, [this] { CommentOnThrow(); });
}

void ExploreFreindFirstBridgeEncounter::CommentOnThrow() {
    // She can be talked to again after each throw, but only the first one goes on to the line
    // below.
    canInteract = true;
    if (!std::exchange(chooseSandwichDialogOnce, false)) return;
    // He may have stepped aside. Nobody is welcomed back in the middle of lunch.
    ForgetWalkAway();
    // A hit after a death she has seen gives `fightOver2hit_died`, which GetNextPoint leads on to
    // `fightOver3_died`. All four keys must be known there.
    const std::string key = std::string(sandwichHitPlayer ? "fightOver2hit" : "fightOver2missed") + (HasSeenDeath() ? "_died" : "");
    SetCurrentDialogKey(key);
    SayDialog(key);
}

// ---- The way on. ----

void ExploreFreindFirstBridgeEncounter::OnLoosePlayer() {
    Base::OnLoosePlayer();
    ListenToFight(false);
    // During the fight, losing him only stops her listening. The stage stays, and OnNoticePlayer
    // takes it up again.
    if (stage != 2) return;
    walkedAway = true;
    SetAnimTrigger("immediateIdle");
    if (jumpedOffBridge) calling = KeepCalling();
}

void ExploreFreindFirstBridgeEncounter::WayDownFound() {
    // From now on KeepCalling no longer tells him the way but uses the line for one who has been
    // down already.
    hasFoundWayDown = true;
    CloseAsynchBubble();
}

Routine ExploreFreindFirstBridgeEncounter::KeepCalling() {
    // He may not have found the way down, or have run past her. But he may also have something else to do, so each pause is longer.
    bool tellsWay = true;
    // The pauses are 7, 14, 28, 56 seconds and so on. A call that is held back doubles the pause,
    // too. The loop has no end of its own: OnNoticePlayer and Disabled stop it through `calling`.
    for (float pause = FirstCallPause;; pause *= 2) {
        co_await Seconds(pause);
        // Who can't move may be falling already.
        if (!ScenePlayer::PlayerControlEnabled() || TextBubble::WouldInterrupt(object)) continue;
        // Until he has found the way, the exchange returns the old value as it flips it, so the
        // two calls take turns, beginning with `callFromSand.1`.
        if (hasFoundWayDown) SayDialogAsynch("offBridgeWalkBackAgain.noticeDialog");
        else SayDialogAsynch(std::exchange(tellsWay, !tellsWay) ? "callFromSand.1" : "callFromSand.2");
    }
}

void ExploreFreindFirstBridgeEncounter::Frame() {
    Base::Frame();
    if (!ScenePlayer::player) return;
    // The exchange has to come last: placed earlier, it would use up the one chance while she is
    // still falling or he can't move yet.
    if (hasLanded && ScenePlayer::PlayerControlEnabled() && std::exchange(moveFromBridgeOnce, false)) WaitBelow();
    // He may have jumped over her head.
    if (jumpedOffBridge && walkedAway && IsNoticedPlayer()) FacePlayer();
    const Vector3 player = ScenePlayer::player->Position();
    // If he is already more than one unit further up than she is, the swap doesn't wait for the
    // timer in StartLeading.
    if (turningToLead && player.y > Position().y + 1) return ChangeToLeadPrefab();
    if (!lowerForgetRangeIfClose || Distance(player, Position()) >= postFightLooseDistance) return;
    forgetRange = postFightLooseDistance;
    noticeRange = postFightLooseDistance - 0.5f;
    lowerForgetRangeIfClose = false;
}

void ExploreFreindFirstBridgeEncounter::StartLeading() {
    SetAnimTrigger("turnToLead");
    Story::rivizBridgeScene = true;
    turningToLead = true;
    // What she began to say now would be cut off.
    canInteract = false;
    After(1.75f, [this] { ChangeToLeadPrefab(); });
}

void ExploreFreindFirstBridgeEncounter::ChangeToLeadPrefab() {
    // The timer and Frame may both get here, and the cleared flag lets only the first through. It
    // is cleared even if there is no `leadFriend`; then she stays as she is.
    if (!std::exchange(turningToLead, false) || !leadFriend) return;
    leadFriend->SetPosition(Position());
    // Done before this object is destroyed, since a `leadFriend` below it would go with it.
    leadFriend->SetParent(nullptr);
    leadFriend->SetActive(true);
    const Ref<ExploreFriendLead> lead = leadFriend->Get<ExploreFriendLead>();
    lead->PlayScene(leadScene);
    lead->FaceDirection(Direction::Up);
    object->Destroy();
}

REGISTER_COMPONENT(ExploreFreindFirstBridgeEncounter,
                   FIELDS(enemyContainer, flyingSandwichPrefabs, flyingSandwichVelocities, leadFriend, leadScene, gate, rivizMusic,
                          throwSandwichSound, postFightLooseDistance, enemyKilledCounterMax),
                   OPERATIONS(FightOver, ChangeToLeadPrefab, WayDownFound))
