#include "game/characters/npc/FollowingDialog.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/maths/Maths.h"
#include "engine/physics/Physics.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/entities/SpriteRendererModifyer.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/DialogObject.h"
#include "game/world/ways/Warp.h"

void FollowingDialog::FirstFrame() {
    Base::FirstFrame();
    myCollider = object->GetBelow<Collider>();
    FollowClose(false);
}

void FollowingDialog::Frame() {
    Base::Frame();
    if (IsFollowing()) UpdateFollowing();
    if (getOffPlayer) UpdateGettingOff();
}

void FollowingDialog::Disabled() {
    Base::Disabled();
    // Or he would head for this warp when he is switched on again, long after the player has taken it.
    followTargetWarp = nullptr;
}

// ---- Following. ----

void FollowingDialog::FollowTarget() {
    StopMoving();
    isFollowing = true;
}

void FollowingDialog::StopFollowing() {
    isFollowing = false;
    EnableOwnCollider();
}

void FollowingDialog::EnableOwnCollider() {
    if (myCollider) myCollider->SetEnabled(!DisableColliderOnFollow());
}

void FollowingDialog::NavigatePath(Ref<WaypointNodePath> aPath, bool walkThenRun) {
    StopFollowing();
    Base::NavigatePath(aPath, walkThenRun);
}

Ref<Object> FollowingDialog::GetFollowTarget() {
    if (!followTarget) followTarget = GetPlayer();
    return followTarget;
}

void FollowingDialog::FollowClose(bool enable) {
    useClosePosition = enable;
    currentStartFollowingDistance = enable ? closeStartFollowingDistance : startFollowingDistance;
    currentStopFollowingDistance = enable ? closeStopFollowingDistance : stopFollowingDistance;
    currentTrailPosition = enable ? closePosition : trailPosition;
    if (enable) nearPlayer = false;
}

void FollowingDialog::SetFollowerPosition(int aPosition) {
    closePosition = aPosition + 1;
    trailPosition = 5 * (aPosition + 1);
    currentTrailPosition = useClosePosition ? closePosition : trailPosition;
}

/// People who stand nearer to one another than this, from side to side and one behind the other, hide each other.
static constexpr float BodyWidth = 0.9f, BodyHeight = 1.3f;
/// Who stands no further before or behind another is in the same spot.
static constexpr float SameSpot = 0.5f;
/// As high as somebody's words hang over him.
static constexpr float WordsHeight = 2.4f;
static constexpr float SidestepSpeed = 2;

/// Those behind others stand before they come near the player: where his trail has led them.
static bool IsWaiting(const FollowingDialog& who) { return who.nearPlayer || who.currentFollowVelocity.Length() < 1; }

/// Whether he stands there for all to see. Who walks is soon gone, and some are only a voice.
static bool StandsAbout(FollowingDialog& somebody) {
    const Ref<SpriteRenderer> looks = somebody.GetMainSpriteRenderer();
    return looks && looks->IsEnabled() && looks->object->IsActiveInScene() && !somebody.IsFollowing() && somebody.currentMoveVector == Vector2();
}

/// The places of those whom he would hide, or who would hide him, if he stood right before or behind them.
static std::vector<Vector2> FindWhomToClear(const FollowingDialog& who) {
    std::vector<Vector2> places;
    const auto add = [&](const Ref<Object>& other, float reachBehind) {
        const float behind = who.Position().y - other->Position().y;
        if (behind > -BodyHeight && behind < reachBehind) places.push_back(other->Position());
    };
    // Of two companions, the one who came along later makes way.
    if (IsWaiting(who)) {
        for (const Ref<Object>& each : PartnerManager::GetCurrentPartnerObjects()) {
            if (each == who.object) break;
            add(each, BodyHeight);
        }
        // Nor does anybody wait in the people who are here.
        for (const Ref<FollowingDialog>& each : Object::FindAll<FollowingDialog>()) {
            const bool isBeside = std::abs(who.Position().y - each->Position().y) < SameSpot && each->currentEntityLayer == who.currentEntityLayer;
            if (isBeside && StandsAbout(*each)) places.push_back(each->Position());
        }
    }
    const Ref<Object> voice = DialogManager::currentTextBubble ? DialogManager::currentTextBubble->GetTarget() : nullptr;
    if (!voice) {
        // Nobody talks: it's enough not to stand in the player, as after a door that lets both out at one place. He may only be walking past.
        if (!MovingDialog::IsWalking(who.followTarget) && std::abs(who.Position().y - who.followTarget->Position().y) < SameSpot)
            places.push_back(who.followTarget->Position());
        return places;
    }
    const Ref<FollowingDialog> speaker = voice->GetAbove<FollowingDialog>();
    const bool isMe = speaker && &*speaker == &who;
    // Nobody else stands where the bubble is, or the words would seem to be his.
    if (speaker && !isMe) add(speaker->object, WordsHeight);
    // Companions don't stand behind the player, where he would hide them. The one who speaks may.
    add(who.followTarget, isMe ? 0 : BodyHeight);
    return places;
}

/// Where somebody who stands there is in nobody's way: right there, or else a step to the side of one of the others.
template <class Test>
static Vector3 FindClearPlace(const Vector3& here, const std::vector<Vector2>& others, Test&& canReach) {
    const auto isClear = [&others](float x) { return std::ranges::none_of(others, [x](Vector2 each) { return std::abs(each.x - x) < BodyWidth; }); };
    if (isClear(here.x)) return here;
    std::vector<Vector3> places;
    for (const Vector2& each : others) {
        for (const float x : {each.x - 1, each.x + 1}) {
            const Vector3 place(x, here.y, here.z);
            if (isClear(x) && canReach(place)) places.push_back(place);
        }
    }
    const auto nearest = std::ranges::min_element(places, {}, [&here](const Vector3& each) { return std::abs(each.x - here.x); });
    return nearest == places.end() ? here : *nearest;
}

/// The floor that the player was on when he walked by here, or -1. Whoever climbs after him has it from an older part of his trail, and may
/// stop before that has changed.
static int FindFloorHere(const FollowingDialog& who, const PlayerControl& player) {
    int floor = -1;
    float nearest = 1;
    const int oldest = who.currentTrailPosition + 2 * who.roughCurrentTrailOffset;
    for (int place = 0; place <= oldest && player.HasTrailPoint(place); ++place) {
        const PlayerControl::PlayerTrailPoint point = player.GetTrailPoint(place);
        const float distance = Distance(Vector2(point.position), Vector2(who.Position()));
        if (distance >= nearest) continue;
        nearest = distance;
        floor = point.floor;
    }
    return floor;
}

static const LayerMask& WallsFor(const FollowingDialog& who) { return who.currentEntityLayer == 0 ? GameController::floor1Mask : GameController::floor2Mask; }

/// Whether something stands there: a gate, say, that has shut behind the player.
static bool IsBlocked(const FollowingDialog& who, const Vector3& place) {
    const auto colliders = Physics::OverlapPoint(place, WallsFor(who), Physics::Triggers::Ignored);
    return std::ranges::any_of(colliders, [&who](const Ref<Collider>& each) { return each != who.myCollider; });
}

/// His place on the player's trail, or a nearer one where the way has been barred since. If the player himself is where friends don't go, as in the water,
/// they wait where he left them.
static int FindFreeTrailPosition(const FollowingDialog& who, const PlayerControl& player) {
    const auto isBlocked = [&](int place) { return IsBlocked(who, player.GetTrailPoint(place).position); };
    int place = who.currentTrailPosition;
    while (place > 0 && isBlocked(place)) --place;
    if (place > 0 || !isBlocked(0)) return place;
    for (place = who.currentTrailPosition; player.HasTrailPoint(place); ++place) {
        if (!isBlocked(place)) return place;
    }
    return 0;
}

void FollowingDialog::UpdateFollowing() {
    if (!GetFollowTarget()) return;
    // Those who follow closely spread out only while the player stands.
    const bool canSpread = useClosePosition && !IsWalking(followTarget);
    const float farthest = canSpread ? stopFollowingDistance : currentStartFollowingDistance;
    Vector3 clearPlace = Position();
    if ((canSpread || !useClosePosition) && DistanceToTarget() <= farthest) {
        clearPlace = FindClearPlace(Position(), FindWhomToClear(*this), [this, farthest](const Vector3& each) {
            // From further away he would have to come back at once.
            return Distance(Vector2(each), Vector2(followTarget->Position())) <= farthest && CanSee(each) && !IsBlocked(*this, each);
        });
    }
    if (clearPlace != Position()) {
        const Vector3 step = ::MoveTowards(Position(), clearPlace, SidestepSpeed * Clock::FrameTime());
        DoTransformBasedMovementAnimations(step);
        SetPosition(step);
        nearPlayer = true;
    } else {
        if (!nearPlayer) MoveTowardsFollowTarget();
        nearPlayer = DistanceToTarget() <= (nearPlayer ? farthest : currentStopFollowingDistance) && !IsBlocked(*this, Position());
        if (nearPlayer) StandStill();
    }
    EnableOwnCollider();
}

void FollowingDialog::StandStill() {
    if (anim) anim->SetBool("isMoving", false);
    if (!stayOnPlayerLayer || !ScenePlayer::playerControl) return;
    const int floor = FindFloorHere(*this, *ScenePlayer::playerControl);
    if (floor >= 0 && floor != currentEntityLayer) ChangeLayer(floor);
}

float FollowingDialog::DistanceToTarget() const { return Distance(Vector2(Position()), Vector2(followTarget->Position())); }

void FollowingDialog::MoveTowardsFollowTarget() {
    Vector3 goal;
    if (followTargetWarp) {
        goal = followTargetWarp->Position();
    } else {
        goal = GetClosestVisiblePoint();
        if (stayOnPlayerLayer && ScenePlayer::playerControl) {
            const int floor = ScenePlayer::playerControl->GetTrailPoint(roughCurrentTrailOffset + currentTrailPosition).floor;
            if (floor >= 0 && floor != currentEntityLayer) ChangeLayer(floor);
        }
    }
    const Vector3 position = Smooth(Position(), goal, currentFollowVelocity, 0.4f, followSpeed, Clock::FrameTime());
    if (Distance(Position(), goal) <= minimumFollowMoveThreshold) return;
    DoTransformBasedMovementAnimations(position);
    SetPosition(position);
}

Vector3 FollowingDialog::GetClosestVisiblePoint() {
    const Ref<PlayerControl> player = ScenePlayer::playerControl;
    if (!player) return followTarget->Position();
    const float near = 0.1f * Distance(Position(), followTarget->Position()) + 1;
    const int nearest = FindFreeTrailPosition(*this, *player);
    Vector3 point = player->GetTrailPoint(nearest).position;
    for (int place = nearest; player->HasTrailPoint(place); ++place) {
        point = player->trailData[static_cast<size_t>(place)].position;
        if (Distance(Position(), point) <= near || CanSee(point)) return point;
    }
    // Whoever was ahead of the player sees him, but nothing of the way he came.
    return CanSee(followTarget->Position()) ? followTarget->Position() : point;
}

bool FollowingDialog::CanSee(const Vector3& point) const {
    const Vector2 start = ::MoveTowards(Vector2(Position()), Vector2(point), 0.5f);
    const std::vector<Physics::Hit> hits = Physics::CastLine(start, point, WallsFor(*this), Physics::Triggers::Ignored);
    return std::all_of(hits.begin(), hits.end(), [this](const Physics::Hit& hit) { return hit.collider == myCollider; });
}

// ---- Through warps. ----

void FollowingDialog::FollowThroughWarp() {
    if (!ShouldFollowThroughWarp()) return;
    followTargetWarp = GameController::lastUsedFromWarp;
    followThroughWarpCoroutine.Stop();
    followThroughWarpCoroutine = WaitAndWarp();
}

Routine FollowingDialog::WaitAndWarp() {
    const float distance = followTargetWarp ? Distance(Position(), followTargetWarp->Position()) : 0;
    co_await Seconds(std::min(maxWarpFollowTime, warpFollowTimeMultiplier * distance));
    const Vector3 oldPosition = Position();
    if (GameController::lastUsedWarp) SetPosition(GameController::lastUsedWarp->Position());
    OnFollowerPostWarp(oldPosition);
    followTargetWarp = nullptr;
}

// ---- Riding on the player. ----

void FollowingDialog::AttachToPlayer(const Vector3& offset) {
    StopFollowing();
    if (myCollider) myCollider->SetEnabled(false);
    object->SetParent(GetPlayer());
    object->SetLocalPosition(offset);
    if (!GetMainSpriteModifyer()) return;
    currentSpriteLayer = spriteRendererModifyer->orderModifyer;
    spriteRendererModifyer->orderModifyer += 5;
}

void FollowingDialog::GetOffPlayer(const Vector3& startPoint, const Vector3& endPoint) {
    object->SetParent(nullptr);
    if (myCollider) myCollider->SetEnabled(true);
    getOffPlayerOffset = endPoint;
    if (GetPlayer()) SetPosition(GetPlayer()->Position() + startPoint);
    getOffPlayer = true;
    if (GetMainSpriteModifyer()) spriteRendererModifyer->orderModifyer = currentSpriteLayer;
    getOffStartTime = Clock::Time();
}

void FollowingDialog::UpdateGettingOff() {
    if (!GetPlayer()) return;
    const Vector3 goal = GetPlayer()->Position() + getOffPlayerOffset;
    SetPosition(Blend(Position(), goal, Clock::FrameTime() * getOffPlayerSpeed));
    if (Distance(Position(), goal) <= 0.35f || Clock::Time() - getOffStartTime > 1.5f) getOffPlayer = false;
}

REGISTER_COMPONENT(FollowingDialog,
                   FIELDS(followSpeed, startFollowingDistance, stopFollowingDistance, minimumFollowMoveThreshold, followTarget, warpFollowTimeMultiplier,
                          maxWarpFollowTime, trailPosition, roughCurrentTrailOffset, closePosition, closeStartFollowingDistance, closeStopFollowingDistance,
                          stayOnPlayerLayer, getOffPlayerSpeed),
                   OPERATIONS(FollowTarget, StopFollowing, FollowClose))
