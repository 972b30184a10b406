/*
 * With each physics step this pushes the body away from the target or towards it, unless the
 * distance is about right. Slow weakens that push for a while through currentSpeed.
 */
#include "game/enemies/behaviour/KitePlayer.h"

#include <cmath>

#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/behaviour/Enemy.h"

void KitePlayer::FirstFrame() {
    if (ScenePlayer::player) target = ScenePlayer::player->object;
    myBody = Get<Body>();
    enemy = Get<Enemy>();
}

void KitePlayer::Kite() {
    if (!active || !target || !myBody || (enemy && onlyIfEnemyNotice && !enemy->IsNoticedTarget())) return;
    if (currentSpeed < 0) currentSpeed = moveSpeed;
    const Vector3 away = Position() - target->Position();
    const float tooClose = targetDistance - away.Length();
    if (std::abs(tooClose) <= targetDistanceThreshold) return;
    // With the defaults, a distance of 3 gives 2 and a push away, 7 gives -2 and a push closer,
    // and from 4.5 to 5.5 nothing happens.
    myBody->AddForce(away.Normalized() * (tooClose > 0 ? currentSpeed : -currentSpeed));
}

void KitePlayer::Slow() {
    currentSpeed = slowSpeed;
    // The weaker force alone would leave the body its old speed.
    if (myBody && myBody->velocity.Length() > slowSpeed) myBody->velocity = myBody->velocity.Normalized() * slowSpeed;
    Begin(isSlow, slowSpeedDuration, [this] { currentSpeed = moveSpeed; });
}

REGISTER_COMPONENT(KitePlayer, FIELDS(active, onlyIfEnemyNotice, targetDistance, targetDistanceThreshold, moveSpeed, slowSpeed, slowSpeedDuration),
                   OPERATIONS(SetActive, Slow))
