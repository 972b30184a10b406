/*
 * Drives Riviz frame by frame as a companion who either follows the player or keeps her distance
 * from an enemy and shoots at it, and answers her clips, scenes and gifts. The choice between
 * following and fighting is made anew each frame, but isAttacking and isKod suspend it until
 * something clears them. A shot is shared with its clip: the code sets the trigger, and the clip
 * calls back to release the projectile and to end the attack. Scenes, warps and disabling end a
 * knockout through RescueNpc, which does nothing if she is up.
 */
#include "game/companions/riviz/ExploreFriend.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/maths/Random.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/HittableNpc.h"
#include "game/companions/party/CompanionChatScene.h"
#include "game/companions/party/FriendlyProjectile.h"
#include "game/core/scene/GameController.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/GameTools.h"
#include "game/core/tools/RandomTools.h"
#include "game/dialog/DialogManager.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/interface/items/Item.h"
#include "game/save/AchievementController.h"
#include "game/save/StoryValues.h"
#include "game/world/looks/FadeSprites.h"
#include "game/world/things/Bouncy.h"

void ExploreFriend::Created() {
    Base::Created();
    if (const Ref<Object> hands = GetPropContainer()) holdItemRenderer = hands->Get<SpriteRenderer>();
    // Without this the first speed would be measured from the origin, and she might start out
    // running.
    lastPos = Position();
}

// Looked up at the first call and kept in anim. Methods here that use anim directly call this
// first, which is also their check that there is an animator.
Ref<Animator> ExploreFriend::GetNpcAnimator() {
    if (!anim) anim = object->GetBelow<Animator>(true);
    return anim;
}

void ExploreFriend::Frame() {
    Base::Frame();
    DoPartnerLogic();
}

// ---- With the player. ----

void ExploreFriend::DoPartnerLogic() {
    if (!CanDoPartnerLogic()) return;
    // Having nobody to follow counts as left behind, and the order of the two tests keeps
    // followTarget from being read then. Only x and y count for the distance.
    const bool isLeftBehind = !GetFollowTarget() || Distance(Vector2(Position()), Vector2(followTarget->Position())) > followPlayerOverrideDistance;
    if (isLeftBehind || followTargetWarp || !CombatTargetAvailable()) {
        if (isInCombat) StopCombat();
        if (!IsFollowing()) FollowTarget();
    } else {
        // The exchange lets this block run once per fight, on the frame she changes from following
        // to fighting. StopCombat clears the flag, so the next fight passes through here again.
        if (!std::exchange(isInCombat, true)) {
            StopFollowing();
            StopMoving();
            // Despite its name, timeSinceLastNotice holds the moment of the last effect. A fight
            // that starts 6 seconds after it shows none, one that starts 11 seconds after it does.
            if (Clock::Time() - timeSinceLastNotice > 10) {
                timeSinceLastNotice = Clock::Time();
                SpawnNoticeEffect();
            }
        }
        DoCombatLogic();
    }
    UpdateRunning();
}

void ExploreFriend::DoCombatLogic() {
    DodgeEnemies();
    // Unarmed, she stays close to the player even while enemies are about. Entering the fight has
    // stopped her following, so it must be started again here.
    if (!HasSlingshot()) {
        if (!IsFollowing()) FollowTarget();
        return;
    }
    if (isDodging || !isInCombat) return;
    if (!currentTarget) {
        // She only picks a target in this frame, and moves or shoots from the next one on. The
        // target is then kept until it is gone or StopCombat drops it, even if another enemy comes
        // nearer.
        currentTarget = ChooseCombatTarget();
        return;
    }
    const Vector3 target = currentTarget->Position();
    const float distance = Distance(Vector2(Position()), Vector2(target));
    // With the default 4 and 8, she backs off from an enemy at 3, closes in on one at 9, and at 6
    // shoots, or stands facing it while the cooldown lasts.
    if (distance < enemyShootMinDistance) {
        MoveAwayFrom(target);
    } else if (distance > enemyShootMaxDistance) {
        MoveTowards(target);
    } else if (!isSlingshotCooldown) {
        AttackTarget();
    } else {
        StopMoving();
        FacePoint(target);
    }
}

Ref<Hittable> ExploreFriend::ChooseCombatTarget() const {
    return GameTools::FindEnemyNearby(Position(), enemyNoticeDistance, [](Enemy& enemy) { return enemy.IsNoticedTarget() && enemy.PartnerTargetable(); });
}

void ExploreFriend::AttackTarget() {
    // If something interrupts her shot, its clip doesn't call SignalAttackEnd. The cooldown ends the attack then.
    Begin(isSlingshotCooldown, slingshotCooldownTime, [this] { isAttacking = false; });
    // This makes CanDoPartnerLogic fail, so she neither walks off nor starts another shot while
    // the clip plays.
    isAttacking = true;
    // Arms the clip's callback for one projectile. It has to be cleared for each shot, or only the
    // first would release anything.
    hasSpawnedProjectile = false;
    StopMoving();
    FacePoint(currentTarget->Position());
    SetAnimTrigger("slingshot");
}

void ExploreFriend::SpawnSlingshotProjectile() {
    // The exchange comes last on purpose: a call without a target or prefab returns before it and
    // doesn't use up the shot. A second call during the same clip finds the flag set and does
    // nothing.
    if (!currentTarget || !slingshotProjectilePrefab || std::exchange(hasSpawnedProjectile, true)) return;
    const Ref<FriendlyProjectile> projectile = Instantiate(slingshotProjectilePrefab, Position())->Get<FriendlyProjectile>();
    projectile->source = object;
    MoveToMySpriteLayer(projectile);
    // The stray is added after normalizing, so it is as large for a near target as for a far one.
    projectile->SetDirection((GetAimPoint() - Position()).Normalized() + Vector3(Random::Shared().PointInCircle() * slingshotAccuracyLoss));
}

// Aims at the middle of the target's collider, or at its position if it has none. The collider is
// searched for only when the target has changed. Needs a currentTarget, which the caller has
// checked.
Vector3 ExploreFriend::GetAimPoint() {
    if (lastCachedTarget != currentTarget) {
        lastCachedTarget = currentTarget;
        cachedTargetCollider = currentTarget->object->GetBelow<Collider>();
    }
    return cachedTargetCollider ? Vector3(cachedTargetCollider->Bounds().center) : currentTarget->Position();
}

// The cooldown is left running, so leaving a fight and entering it again doesn't let her shoot any
// sooner.
void ExploreFriend::StopCombat() {
    isInCombat = isAttacking = false;
    currentTarget = nullptr;
    StopMoving();
}

void ExploreFriend::OnAgencyChange() {
    Base::OnAgencyChange();
    // A scene may take her in the middle of a shot, whose clip then never ends.
    if (isAgencyEnabled) return;
    isAttacking = false;
    RescueNpc();
}

void ExploreFriend::RidePlayer(bool enable) {
    if (enable) AttachToPlayer({0.3f, 0});
    else GetOffPlayer({0.3f, 0}, {1.5f, 0});
}

void ExploreFriend::UpdateRunning() {
    const float seconds = Clock::FrameTime();
    // A frame that takes no time would divide by zero, so the running state is left as it was.
    if (seconds > 0 && GetNpcAnimator()) {
        const float speed = Distance(Position(), lastPos) / seconds;
        // Two thresholds keep her from flickering between walking and running. With the defaults
        // she starts to run above 6.25 and stops at 5 or less; at 5.5 she goes on with whatever
        // she was doing.
        wasFastRunning = speed > (wasFastRunning ? runStopThreshold : runStartThreshold);
        anim->SetBool("isRunning", wasFastRunning);
    }
    lastPos = Position();
}

void ExploreFriend::OnFollowerPostWarp(const Vector3& oldPosition) {
    // Shifts the last position along with her, so that the warp isn't taken for speed. Otherwise
    // 50 units within a sixtieth of a second would count as 3000 a second, and she would break
    // into a run.
    lastPos += Position() - oldPosition;
    RescueNpc();
}

// ---- Knocked out. ----

void ExploreFriend::HittableOnKill() {
    // Only a partner who may act for herself can be knocked out, and a further blow while she lies
    // doesn't restart the time until she comes round.
    if (isKod || !isPartner || !isAgencyEnabled) return;
    StopFollowing();
    StopCombat();
    isKod = true;
    // A getUp still waiting from earlier would raise her again as soon as she is down.
    if (GetNpcAnimator()) anim->ResetTrigger("getUp");
    SetAnimTrigger("ko");
    LieDown(true);
    After(comesRound, koTime, [this] { RescueNpc(); });
}

void ExploreFriend::RescueNpc() {
    // Clearing the flag in the test makes repeated calls harmless, so callers needn't ask whether
    // she lies.
    if (!std::exchange(isKod, false)) return;
    // If she is helped up early, the old timer must not run on, or it would cut a later knockout
    // short.
    comesRound.Stop();
    SetAnimTrigger("getUp");
    LieDown(false);
}

void ExploreFriend::HelpUp() {
    // Asked before the rescue, since afterwards the flag is cleared and she would have a line of
    // thanks even when she had been standing.
    if (!isKod) return;
    RescueNpc();
    if (!DialogManager::IsDialogRunning()) SayDialogAsynch("helpedUp." + std::to_string(RandomTools::RandomIntInclusive(1, 4)));
}

/// While she lies on the ground she can't be hit, and the player can help her up.
void ExploreFriend::LieDown(bool lies) {
    if (helpUp) helpUp->SetActive(lies);
    // Either the help object or the hittable body may be absent; the other is still switched.
    const Ref<HittableNpc> body = object->GetBelow<HittableNpc>();
    if (!body) return;
    body->hittable = !lies;
    body->RescueNpc();
}

// ---- While nothing happens. ----

void ExploreFriend::Enabled() {
    Base::Enabled();
    bites = FidgetNowAndThen("bite", minBiteTime, maxBiteTime);
    kicks = FidgetNowAndThen("wiggleFeet", minFootTime, maxFootTime);
}

void ExploreFriend::Disabled() {
    bites.Stop();
    kicks.Stop();
    // Neither a shot nor a knockout is carried over to the next time she is enabled.
    isAttacking = false;
    RescueNpc();
    Base::Disabled();
}

// The trigger is taken by value because the routine outlives the call: a reference to the caller's
// temporary string would dangle after the first wait. A fidget that falls due while target is set
// is dropped, and a new random wait begins.
Routine ExploreFriend::FidgetNowAndThen(std::string trigger, float least, float most) {
    while (true) {
        co_await Seconds(RandomTools::RandomFloat(least, most));
        if (!target) SetAnimTrigger(trigger);
    }
}

void ExploreFriend::OnNoticePlayer() {
    Base::OnNoticePlayer();
    if (!GetNpcAnimator()) return;
    // A bite or kick asked for just before would otherwise still play after she has noticed the
    // player.
    anim->ResetTrigger("bite");
    anim->ResetTrigger("wiggleFeet");
}

void ExploreFriend::OnLoosePlayer() {
    if (idleExpressionOnLoosePlayer) SetExpression("idle");
    Base::OnLoosePlayer();
}

// ---- Ways. ----

void ExploreFriend::NavigatePath(Ref<WaypointNodePath> aPath, bool walkThenRun) {
    EnableNpcAgency(false);
    facePlayerOnNotice = false;
    Base::NavigatePath(aPath, walkThenRun);
}

// Her own jump knows more kinds of landing than the base's.
void ExploreFriend::JumpDown(bool quickLand) {
    isQuickLand = quickLand;
    // She lands either quickly or hurt: true gives landQuick, false gives landQuickHurt. The other
    // three stay off.
    JumpDown(false, quickLand, false, false, !quickLand);
}

void ExploreFriend::JumpDown(bool examineLedge, bool quickLand, bool landVictory, bool landVictoryHurt, bool landQuickHurt) {
    if (!GetNpcAnimator()) return;
    // An animator keeps its bools from one jump to the next, so all five are written each time,
    // and before the trigger that makes use of them.
    anim->SetBool("examineLedge", examineLedge);
    anim->SetBool("landQuick", quickLand);
    anim->SetBool("landVictory", landVictory);
    anim->SetBool("landVictoryHurt", landVictoryHurt);
    anim->SetBool("landQuickHurt", landQuickHurt);
    anim->SetTrigger("jumpDown");
}

void ExploreFriend::OnPlayerJumpDown(bool) {
    FaceDirection(Direction::Down);
    SetExpression("shock");
}

// ---- Talking. ----

void ExploreFriend::OnInteract() {
    if (!isKod) Base::OnInteract();
}

void ExploreFriend::AddTextBubble(const std::string& fullDialogKey) {
    // A scene that begins on its own, after the fight, doesn't ask whether she is up yet.
    RescueNpc();
    Base::AddTextBubble(fullDialogKey);
}

void ExploreFriend::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    if (anAction == "holdSlingshot") HoldUp(slingshotHoldItem);
    if (anAction == "holdItem") HoldUp(holdItem);
    // Only the pose changes. The sprite stays in her hand's renderer until HideItem clears it or
    // another item replaces it.
    if (anAction == "stowItem") SetAnimTrigger("idle");
}

// ---- What she holds and throws. ----

void ExploreFriend::HoldUp(Ref<Sprite> item) {
    if (!holdItemRenderer) return;
    SetAnimTrigger("holdItem");
    holdItemRenderer->sprite = item;
}

void ExploreFriend::ShowItemRays() {
    if (GameController::circularRayPrefab && holdItemRenderer) {
        // Kept so that HideItem can fade the rays out, at twice their usual speed.
        circularRayFade = Instantiate(GameController::circularRayPrefab, holdItemRenderer->object)->Get<FadeSprites>();
    }
}

void ExploreFriend::PlayItemGetSound() { AudioManager::PlayRiff(holdItemSound, 1); }

void ExploreFriend::HideItem() {
    if (holdItemRenderer) holdItemRenderer->sprite = nullptr;
    if (!circularRayFade) return;
    circularRayFade->fadeSpeed *= 2;
    circularRayFade->FadeOut();
}

void ExploreFriend::SpawnProp(int prop) {
    // The index comes from outside, so one that is negative or past the end is ignored. With two
    // props, 0 and 1 are valid.
    if (prop < 0 || prop >= static_cast<int>(spawnProps.size())) return;
    const SpawnPropObject& each = spawnProps[static_cast<size_t>(prop)];
    // Nothing is copied: the prop itself is moved to her and switched on, so calling this again
    // brings the same object back.
    each.gameObject->SetPosition(Position() + each.spawnPos);
    each.gameObject->SetActive(true);
    if (const Ref<Body> body = each.gameObject->Get<Body>()) body->AddForce(each.force);
    const Ref<Bouncy> bouncy = each.gameObject->Get<Bouncy>();
    // Height goes first here, though the record names force first. If either is negative, the prop
    // keeps its own bounce.
    if (bouncy && each.bouncyHeight >= 0 && each.bouncyForce >= 0) bouncy->SetNewStartParameters(each.bouncyHeight, each.bouncyForce);
}

// ---- What she is given. ----

bool ExploreFriend::CanGiveItem(Ref<Item> item) {
    if (IsWaypointing()) return false;
    const bool isHers = item->itemNameKey == "BrokenSlingshot" || item->itemNameKey == "RivizGroundSandwich";
    if (!isHers) return Base::CanGiveItem(item);
    // She has given it back, and wants to see it eaten.
    if (eachSandwichInFrontOfScene && item->itemNameKey == "RivizGroundSandwich") return false;
    // A scene that always plays, as in town, only answers questions. And small talk on the way leaves her hands free.
    return !GetScene() || !scene->isPlaying || scene.As<CompanionChatScene>() || CanSceneUseItem(item);
}

void ExploreFriend::OnGiveItem(Ref<Item> item) {
    if (item->itemNameKey == "BrokenSlingshot") {
        TakeSlingshotBack();
    } else if (item->itemNameKey == "RivizGroundSandwich") {
        // Read before anything is said, so that her reply goes by the sandwiches before this one.
        // A negative count is taken as none.
        const int before = std::max(GetCharacterInt("SandwichesGiven"), 0);
        // It may also begin with lunch.
        const bool isScenesOwn = GetScene() && (scene->IsPlaying() || !scene->hasPlayedOnce) && scene->CanGiveItem(item);
        if (isScenesOwn) {
            scene->OnGiveItem(item);
        } else {
            EatSandwich(before);
        }
        // Counted in both cases, so a sandwich eaten in a scene also moves her on to the next
        // general line.
        SetCharacterInt("SandwichesGiven", before + 1);
    } else {
        Base::OnGiveItem(item);
    }
}

void ExploreFriend::TakeSlingshotBack() {
    // Hers at once, but she doesn't shoot before she has thanked for it.
    Story::rivizHasSlingshot = true;
    // The story already says she has it. Clearing the check as well keeps HasSlingshot from
    // reading that and arming her in the middle of her thanks.
    hasSlingshot = checkHasSlingshot = false;
    SayDialog("giveBrokenSlingshot");
    DialogManager::AddActionTrigger({this, [this] {
                                         SetHasSlingshot(true);
                                         AchievementController::UnlockAchievement(AchievementController::GiveRivizSlingshotBack);
                                         HideItem();
                                     }});
}

void ExploreFriend::EatSandwich(int before) {
    if (sandwichContext == "beforeId") {
        SayDialog("genericGiveSandwichFinalBoss");
        AchievementController::UnlockAchievement(AchievementController::GiveRivizSandwichAtEndgame);
    } else {
        // The first sandwich finds 0 before it, the second 1, and from the third on she uses the
        // repeat line.
        SayDialog(before == 0 ? "genericGiveSandwich" : before == 1 ? "genericGiveSandwichAgain" : "genericGiveSandwichAgainRepeat");
    }
}

bool ExploreFriend::EatSandwichInFrontOfScene() {
    if (!eachSandwichInFrontOfScene) return false;
    SetCurrentDialogKey("genericGiveSandwichImmediateEat1");
    SayDialog("genericGiveSandwichImmediateEat1");
    return true;
}

// Asks the story once and then answers from the cached value. A direct change to the story value
// goes unnoticed until checkHasSlingshot is set again; SetHasSlingshot keeps both in step.
bool ExploreFriend::HasSlingshot() {
    if (std::exchange(checkHasSlingshot, false)) hasSlingshot = Story::rivizHasSlingshot;
    return hasSlingshot;
}

void ExploreFriend::SetHasSlingshot(bool enable) {
    Story::rivizHasSlingshot = enable;
    hasSlingshot = enable;
    checkHasSlingshot = false;
}

bool ExploreFriend::IsLostInWoods() { return Story::rivizLostInWoods; }
void ExploreFriend::SetLostInWoods(bool isLost) { Story::rivizLostInWoods = isLost; }

REGISTER_RECORD(ExploreFriend::SpawnPropObject, FIELDS(gameObject, spawnPos, force, bouncyForce, bouncyHeight))
REGISTER_COMPONENT(ExploreFriend,
                   FIELDS(followPlayerOverrideDistance, enemyNoticeDistance, enemyShootMinDistance, enemyShootMaxDistance, slingshotCooldownTime,
                          slingshotAccuracyLoss, slingshotProjectilePrefab, koTime, helpUp, minBiteTime, maxBiteTime, minFootTime, maxFootTime,
                          idleExpressionOnLoosePlayer, holdItem, slingshotHoldItem, holdItemSound, spawnProps, runStartThreshold, runStopThreshold),
                   OPERATIONS(SpawnSlingshotProjectile, SignalAttackEnd, ShowItemRays, PlayItemGetSound, HideItem, SpawnProp, RescueNpc, HelpUp,
                              SetHasSlingshot))
