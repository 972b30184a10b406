/*
 * Turns a character to face a direction, a point or the player, by way of the animator's "xSpeed"
 * and "ySpeed". Words from a dialog's ".face" part and points are both brought down to a Direction
 * first, so FaceDirection(Direction) is the one place that touches the animator. With
 * faceDirectionOnStart he takes his start direction each time he is enabled.
 */
#include "game/characters/npc/DirectionalDialog.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"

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
    // Comes before the base's StartDialog, so that he has turned by the time the talk begins.
    if (facePlayerOnDialog && GetPlayer()) FacePoint(GetPlayer()->Position());
    Base::StartDialog();
}

void DirectionalDialog::FaceDirection(Direction aDirection) {
    const Ref<Animator> animator = GetNpcAnimator();
    // Characters without an animator may still be told to turn; it has no effect.
    if (!animator) return;
    const Vector2 way = WayTo(aDirection);
    animator->SetFloat("xSpeed", way.x);
    animator->SetFloat("ySpeed", way.y);
    // The base class's helper gets the same pair as the animator, so the two agree on where he
    // looks.
    UpdateAnimatorDirection(way.x, way.y);
}

void DirectionalDialog::FaceDirection(const std::string& aStringDirection) {
    // Tidied first, so that " UP " in a dialog key means "up". An unknown word changes nothing.
    const std::string direction = Text::ToLower(Text::Trim(aStringDirection));
    if (direction == "up") FaceDirection(Direction::Up);
    if (direction == "down") FaceDirection(Direction::Down);
    if (direction == "left") FaceDirection(Direction::Left);
    if (direction == "right") FaceDirection(Direction::Right);
    if (direction == "player") FacePlayer();
}

void DirectionalDialog::FacePlayer() {
    if (ScenePlayer::player) FacePoint(ScenePlayer::player->Position());
}

// The difference runs from him to the point; the other way round he would turn his back on it.
void DirectionalDialog::FacePoint(const Vector3& aPoint) { FaceDirection(DirectionOf(aPoint - Position())); }

void DirectionalDialog::ProcessDialogEffects(const std::string& aDialogKeyIndex) {
    Base::ProcessDialogEffects(aDialogKeyIndex);
    // The text after ".face" goes to the overload that takes words, so "player" works there as
    // well as the four directions.
    AddEffect(aDialogKeyIndex, ".face", [this](const std::string& text) { FaceDirection(text); });
}

REGISTER_COMPONENT(DirectionalDialog, FIELDS(faceDirectionOnStart, startFaceDirection, facePlayerOnDialog), OPERATIONS(FacePlayer),
                   OPERATION_TAKING(FaceDirection, const std::string&))
