/*
 * Measures how far the player has come between two points and leaves the effect to derived
 * classes. Entering picks the nearer point as the start and calls Turn; then Show gets the part
 * walked each frame until he leaves.
 */
#include "game/core/camera/ChangeByPosition.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"

void ChangeByPosition::FirstFrame() {
    totalDistance = Distance(startPosition, endPosition);
    currentStartPoint = startPosition;
}

void ChangeByPosition::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    isInArea = true;
    const bool isAtStart = Distance(other->Position(), startPosition) < Distance(other->Position(), endPosition);
    currentStartPoint = isAtStart ? startPosition : endPosition;
    Turn(isAtStart);
}

void ChangeByPosition::TriggerLeave(Ref<Collider> other) {
    if (other->Get<Player>()) isInArea = false;
}

void ChangeByPosition::Frame() {
    if (!isInArea || !ScenePlayer::player) return;
    // With points 10 apart and the player 4 from where he started, the part is 0.4. It is measured
    // straight from that point, so steps to the side count too. Two equal points give 0 instead of
    // a division by zero.
    Show(totalDistance > 0 ? Distance(ScenePlayer::player->Position(), currentStartPoint) / totalDistance : 0);
}

REGISTER_COMPONENT(ChangeByPosition, FIELDS(startPosition, endPosition))
