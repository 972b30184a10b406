/*
 * Pushes its body towards the player in each physics step while he is within magnet range.
 */
#include "game/world/things/MoneyMagnetable.h"

#include "engine/data/Register.h"
#include "engine/maths/Maths.h"
#include "engine/physics/Body.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"

void MoneyMagnetable::FirstFrame() {
    // At 0 or less no timer starts and magnetEnabled keeps its set value.
    if (timeUntilEnable > 0) Begin(waitsToEnable, timeUntilEnable, [this] { magnetEnabled = true; });
}

Ref<Body> MoneyMagnetable::MyBody() {
    if (!myBody) myBody = Get<Body>();
    return myBody;
}

void MoneyMagnetable::PhysicsStep() {
    if (!magnetEnabled || !ScenePlayer::player) return;
    const float range = ScenePlayer::player->GetMoneyMagnetRange();
    const Vector3 way = ScenePlayer::player->Position() - Position();
    // Past this line range is above 0, so the division below is valid.
    if (range <= way.Length() || !MyBody()) return;

    const Vector2 direction = way.Normalized();
    // Squared below: at half the range the pull is a quarter.
    const float closeness = Clamp01(1 - way.Length() / range);
    myBody->AddImpulse(direction * closeness * closeness * forceMultiplier);
    // Above the limit, sideways motion is dropped too.
    if (myBody->velocity.Length() > maxSpeed) myBody->velocity = direction * maxSpeed;
}

REGISTER_COMPONENT(MoneyMagnetable, FIELDS(magnetEnabled, forceMultiplier, maxSpeed, timeUntilEnable))
