/*
 * Turns a character to one of four directions by setting numbers on his animator. Every request
 * ends in FaceDirection(Direction): a word from the dialog's ".face" part, the start direction, or
 * a point such as the player's position, which is first made into an angle and then into a quarter
 * of the circle. Without an animator nothing turns.
 */
#include "game/characters/DirectionalDialog.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"

void DirectionalDialog::Enabled() {
    Base::Enabled();
    if (faceDirectionOnStart) FaceStartDirection();
}

Routine DirectionalDialog::FaceStartDirection() {
    // The animator has begun by then.
    co_await EndOfFrame();
    FaceDirection(startFaceDirection);
}

void DirectionalDialog::StartDialog() {
    // Turns before the base begins the dialog, so he already faces the player when it starts.
    if (facePlayerOnDialog && GetPlayer()) FacePoint(GetPlayer()->Position());
    Base::StartDialog();
}

void DirectionalDialog::FaceDirection(Direction aDirection) {
    const Ref<Animator> animator = GetNpcAnimator();
    if (!animator) return;
    // At most one of the two speeds isn't zero: Left gives (-1, 0), Up gives (0, 1).
    const float xSpeed = aDirection == Direction::Left ? -1.0f : aDirection == Direction::Right ? 1.0f : 0.0f;
    const float ySpeed = aDirection == Direction::Down ? -1.0f : aDirection == Direction::Up ? 1.0f : 0.0f;
    animator->SetFloat("xSpeed", xSpeed);
    animator->SetFloat("ySpeed", ySpeed);
    UpdateAnimatorDirection(xSpeed, ySpeed);
}

void DirectionalDialog::FaceDirection(const std::string& aStringDirection) {
    const std::string direction = Text::ToLower(Text::Trim(aStringDirection));
    // A word that matches none of these leaves him facing as he was. Case and outer spaces don't
    // matter: " Left " works like "left".
    if (direction == "up") FaceDirection(Direction::Up);
    if (direction == "down") FaceDirection(Direction::Down);
    if (direction == "left") FaceDirection(Direction::Left);
    if (direction == "right") FaceDirection(Direction::Right);
    if (direction == "player") FacePlayer();
}

void DirectionalDialog::FacePlayer() {
    if (GameController::player) FacePoint(GameController::player->Position());
}

void DirectionalDialog::FacePoint(const Vector3& aPoint) { FaceDirection(GetDirectionFromVector(aPoint - Position())); }

DirectionalDialog::Direction DirectionalDialog::GetDirectionFromVector(Vector2 vector) {
    // The angle is measured from straight up and brought into 0 to 360, which
    // GetDirectionFromAngle expects. A point to the right gives -90, so 270.
    const float angle = SignedAngle({0, 1}, vector);
    return GetDirectionFromAngle(angle < 0 ? angle + 360 : angle);
}

DirectionalDialog::Direction DirectionalDialog::GetDirectionFromAngle(float angle) {
    // Each quarter is 90 degrees wide and owns its lower bound: 45 is Left, 135 Down, 225 Right,
    // 315 Up. The order matters, since Down is simply what the other tests leave over.
    if (angle >= 315 || angle < 45) return Direction::Up;
    if (angle >= 225) return Direction::Right;
    if (angle < 135) return Direction::Left;
    return Direction::Down;
}

void DirectionalDialog::ProcessDialogEffects(const std::string& aDialogKeyIndex) {
    Base::ProcessDialogEffects(aDialogKeyIndex);
    AddEffect(aDialogKeyIndex, ".face", [this](const std::string& text) { FaceDirection(text); });
}

REGISTER_COMPONENT(DirectionalDialog, FIELDS(faceDirectionOnStart, startFaceDirection, facePlayerOnDialog),
                   OPERATIONS(FacePlayer), OPERATION_TAKING(FaceDirection, const std::string&))
