/*
 * Flies a hand along a curve to its goal, lets it lie there, then flies it back along the same
 * curve and destroys the object. Frame picks the stage from isMoving and isRetracting: FlyOut ends
 * in Land, and Retract, called from outside or once HasBeenPassed holds, starts FlyBack. Both
 * flights share startTime, lastPos and linePoints, which gains joints on the way out and loses
 * them on the way back. The shadow is made at the start, because it holds the attack area that
 * Land switches on.
 */
#include "game/bosses/final/AbyssalLongRangeHand.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Tube.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/GameTools.h"
#include "game/core/tools/RandomTools.h"
#include "game/enemies/hazards/EnemyAttackArea.h"

/// How near to its goal it counts as there.
static constexpr float Near = 5;

static Vector3 OnCurve(const Vector3& p0, const Vector3& p1, const Vector3& p2, const Vector3& p3, float t) {
    const float left = 1 - t;
    return p0 * (left * left * left) + p1 * (3 * left * left * t) + p2 * (3 * left * t * t) + p3 * (t * t * t);
}

void AbyssalLongRangeHand::FirstFrame() {
    if (!lineRenderer) lineRenderer = object->GetBelow<Tube>();
    if (lineRenderer) lineRenderer->material = armMaterial;
    if (handAnimator) handAnimator->CrossFade("HandFist", 0.5f);
    startTime = lastSegmentTime = Clock::Time();
    startPos = lastPos = handObject->Position();
    linePoints.push_back(startPos);
    const float most = initialCurveControlRandomXY;
    // Only x and y are drawn by chance, from -200 to 200 by default; z stays as set.
    curveControlStart.x = RandomTools::RandomFloat(-most, most);
    curveControlStart.y = RandomTools::RandomFloat(-most, most);
    SpawnShadow();
}

Vector3 AbyssalLongRangeHand::GetTargetPosition() {
    // The zero vector means that no goal is chosen yet, and it is also the answer while there is
    // no player. The prediction looks ahead by the time of flight: a roughTimeToLand of 1 at speed
    // 2 gives half a second.
    if (targetPosition == Vector3() && ScenePlayer::player) {
        targetPosition = GameTools::PredictPosition(ScenePlayer::player->object, GetTimeToLand());
    }
    return targetPosition;
}

void AbyssalLongRangeHand::SpawnShadow() {
    if (!shadowPrefab) return;
    shadow = Instantiate(shadowPrefab, GetTargetPosition());
    // A hand that flies twice as fast gets a shadow that plays twice as fast.
    if (const Ref<Animator> animator = shadow->GetBelow<Animator>()) animator->speed = speed;
    attackArea = shadow->GetBelow<EnemyAttackArea>(true);
    if (attackArea) attackArea->damage = damage;
}

void AbyssalLongRangeHand::Frame() {
    if (isMoving) FlyOut();
    else if (isRetracting) FlyBack();
    else if (HasBeenPassed()) Retract();
}

bool AbyssalLongRangeHand::HasBeenPassed() const {
    if (!ScenePlayer::player || !SceneCamera::mainCamera) return false;
    constexpr float Behind = 1.5f;
    const Vector3 camera = SceneCamera::mainCamera->Position();
    // With the player 20 away from the camera, this holds for a hand nearer than 18.5.
    return Distance(handObject->Position(), camera) < Distance(ScenePlayer::player->Position(), camera) - Behind;
}

void AbyssalLongRangeHand::FlyOut() {
    const Vector3 goal = GetTargetPosition();
    const float t = (Clock::Time() - startTime) * speed;
    handObject->SetPosition(OnCurve(startPos, startPos + curveControlStart, goal + curveControlEnd, goal, t));
    const Vector3 place = handObject->Position();
    // A fast hand can step over the 5 units around the goal within one frame; the test on z can
    // still end the flight then.
    if (Distance(place, goal) < Near || place.z > 1) Land();
    if (Clock::Time() - lastSegmentTime >= segmentTime) {
        lastSegmentTime = Clock::Time();
        linePoints.push_back(handObject->Position());
    }
    DrawArm();
    // place was read before Land moved the hand onto the goal, so the last turn follows the flight
    // and not that jump.
    FaceAlong(place - lastPos);
    lastPos = place;
}

void AbyssalLongRangeHand::Land() {
    isMoving = false;
    // Where its shadow was, and where it hurts.
    handObject->SetPosition(GetTargetPosition());
    SceneCamera::ShakeScreen(1.5f, 0.4f);
    if (attackArea) {
        attackArea->object->SetLocalPosition({});
        attackArea->EnableAttackArea(true);
        attackArea->QuickEnableAttackArea();
    }
    if (groundHitPrefab) Instantiate(groundHitPrefab, GetTargetPosition(), {}, prefabParent);
    AudioManager::PlaySound(hitSound);
}

void AbyssalLongRangeHand::Retract() {
    // Only the first call starts the way back. Another one would set startTime anew and throw the
    // hand back to the goal.
    if (std::exchange(isRetracting, true)) return;
    isMoving = false;
    startTime = lastSegmentTime = Clock::Time();
    if (shadow) shadow->Destroy();
}

void AbyssalLongRangeHand::FlyBack() {
    const Vector3 from = GetTargetPosition();
    const float seconds = Clock::Time() - startTime;
    // The points of the way out in reverse order. At a retractSpeed of 2, t reaches 1 after half a
    // second.
    handObject->SetPosition(OnCurve(from, from + curveControlEnd, startPos + curveControlStart, startPos, seconds * retractSpeed));
    const Vector3 place = handObject->Position();
    // t runs on past 1, so a hand that misses the surroundings of its start would fly on; the time
    // limit ends that.
    if (Distance(place, startPos) < Near || seconds > maxRetractTime) object->Destroy();
    // Taking a joint from an empty vector is undefined, hence the first test.
    if (!linePoints.empty() && Clock::Time() - lastSegmentTime >= segmentTime) {
        lastSegmentTime = Clock::Time();
        linePoints.pop_back();
    }
    DrawArm();
    // The difference is turned round, so the hand keeps facing outwards while it is drawn back.
    FaceAlong(lastPos - place);
    lastPos = place;
}

void AbyssalLongRangeHand::DrawArm() {
    if (!lineRenderer) return;
    lineRenderer->points = linePoints;
    // The hand's place goes only into the tube's copy; linePoints keeps just the joints that stay.
    lineRenderer->points.push_back(handObject->Position());
}

void AbyssalLongRangeHand::FaceAlong(const Vector3& way) {
    if (handRotateObject) handRotateObject->SetRotation(Quaternion::Looking(way, GameController::UP_VECTOR_3D));
}

void AbyssalLongRangeHand::Destroyed() {
    // The object may go before Retract has run, and the shadow wasn't made as its child.
    if (shadow) shadow->Destroy();
}

REGISTER_COMPONENT(AbyssalLongRangeHand,
                   FIELDS(handObject, handRotateObject, lineRenderer, armMaterial, handAnimator, speed, retractSpeed, maxRetractTime, roughTimeToLand,
                          segmentTime, curveControlStart, curveControlEnd, initialCurveControlRandomXY, shadowPrefab, groundHitPrefab, hitSound),
                   OPERATIONS(Retract))
