/*
 * Blends the background between two colours by the player's distance from the end where he came
 * in. TriggerEnter picks that end, and Frame then sends a fresh blend until TriggerLeave.
 */
#include "game/world/ChangeBackgroundColorByPosition.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"

void ChangeBackgroundColorByPosition::FirstFrame() {
    totalDistance = Distance(startPosition, endPosition);
    currentStartColor = startColor;
    currentStartPoint = startPosition;
}

void ChangeBackgroundColorByPosition::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    isInArea = true;
    // The nearer point becomes the start, so coming in from the far end swaps the colours too. A
    // tie counts as the far end.
    const bool isAtStart = Distance(other->Position(), startPosition) < Distance(other->Position(), endPosition);
    currentStartColor = isAtStart ? startColor : endColor;
    currentEndColor = isAtStart ? endColor : startColor;
    currentStartPoint = isAtStart ? startPosition : endPosition;
}

void ChangeBackgroundColorByPosition::TriggerLeave(Ref<Collider> other) {
    if (other->Get<Player>()) isInArea = false;
}

void ChangeBackgroundColorByPosition::Frame() {
    if (!isInArea || !GameController::player) return;
    const float way = Distance(GameController::player->Position(), currentStartPoint);
    // With the points 10 apart and the player 4 from his start, the blend is 0.4. Coinciding
    // points give 0 instead of a division by zero.
    GameController::ChangeBackgroundColor(Blend(currentStartColor, currentEndColor, totalDistance > 0 ? way / totalDistance : 0), lerpSpeed);
}

REGISTER_COMPONENT(ChangeBackgroundColorByPosition, FIELDS(startColor, endColor, startPosition, endPosition, lerpSpeed))
