#include "game/world/ChangeColorCurveByPosition.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"
#include "game/world/ColorCurve.h"

void ChangeColorCurveByPosition::FirstFrame() {
    totalDistance = Distance(startPosition, endPosition);
    currentColorCurve = startColorCurve;
    currentStartPoint = startPosition;
}

void ChangeColorCurveByPosition::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    isInArea = true;
    const bool isAtStart = Distance(other->Position(), startPosition) < Distance(other->Position(), endPosition);
    currentColorCurve = isAtStart ? endColorCurve : startColorCurve;
    currentStartPoint = isAtStart ? startPosition : endPosition;
}

void ChangeColorCurveByPosition::TriggerLeave(Ref<Collider> other) {
    if (other->Get<Player>()) isInArea = false;
}

void ChangeColorCurveByPosition::Frame() {
    if (!isInArea || !GameController::player) return;
    const float way = Distance(GameController::player->Position(), currentStartPoint);
    GameController::ChangeColor(currentColorCurve, totalDistance > 0 ? way / totalDistance : 0, lerpTime);
}

REGISTER_COMPONENT(ChangeColorCurveByPosition, FIELDS(startColorCurve, endColorCurve, startPosition, endPosition, lerpTime))
