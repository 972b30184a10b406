/*
 * Moves a character along currentMoveVector and keeps his animation in step. The MoveTowards
 * methods and MoveAwayFrom only set that direction; PhysicsStep does the moving, either by setting
 * the position or by pushing the body with a force, as GetMovementType decides each time. Both
 * ways end in ShowMovement. Dialog text can change moveSpeed through effects.
 */
#include "game/characters/npc/MovingDialog.h"

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/platform/Text.h"

void MovingDialog::Created() {
    Base::Created();
    currentMoveSpeed = originalMoveSpeed = moveSpeed;
}

void MovingDialog::FirstFrame() {
    Base::FirstFrame();
    myBody = Get<Body>();
}

bool MovingDialog::IsWalking(const Ref<Object>& who) {
    // A character of this kind is judged by where he wants to go, so one who is merely pushed
    // doesn't count as walking. Others are judged by their speed.
    if (const Ref<MovingDialog> walker = who->Get<MovingDialog>()) return walker->currentMoveVector != Vector2();
    const Ref<Body> body = who->Get<Body>();
    return body && body->velocity.Length() > 0.2f;
}

void MovingDialog::PhysicsStep() {
    if (!updateNpcMovement) return;
    if (GetMovementType() == MovementType::TransformBased) {
        const Vector3 position = Position() + Vector3(currentMoveVector * currentMoveSpeed * Clock::FrameTime());
        // Has to come before SetPosition, since it takes the way from the difference between the
        // old position and the new one.
        DoTransformBasedMovementAnimations(position);
        SetPosition(position);
    } else {
        myBody->AddForce(currentMoveVector * currentMoveSpeed * MOVE_SPEED_RIGIDBODY_MULTIPLIER);
        // If he moves without wanting to, the player pushes him: he doesn't turn round and walk then.
        const bool isPushed = currentMoveVector == Vector2();
        ShowMovement(!isPushed && myBody->velocity.Length() > 0.05f, myBody->velocity);
    }
    // Half a unit is near enough, as a step could carry him past the exact point.
    if (stopPointActive && Distance(Position(), stopPoint) < 0.5f) {
        stopPointActive = false;
        StopMoving();
    }
}

void MovingDialog::DoTransformBasedMovementAnimations(const Vector3& aMoveVector) {
    const Vector3 way = aMoveVector - Position();
    // The length is squared, so the limit is a step of 0.00001 units.
    ShowMovement(way.SquaredLength() >= 1e-10f, way);
}

void MovingDialog::ShowMovement(bool isMoving, Vector2 movement) {
    if (!anim) return;
    anim->SetBool("isMoving", isMoving);
    // The speeds in the animator stay as they were, so he goes on facing the way he last went.
    if (!isMoving) return;
    SetMovementAnimValues(movement);
    UpdateAnimatorDirection(movement.x, movement.y);
}

void MovingDialog::SetMovementAnimValues(Vector2 aMoveVector) {
    const Ref<Animator> animator = GetNpcAnimator();
    if (!animator) return;
    animator->SetFloat("xSpeed", aMoveVector.x);
    animator->SetFloat("ySpeed", aMoveVector.y);
}

void MovingDialog::SetMovementAnimValuesTowards(const Vector3& aPosition) { SetMovementAnimValues((aPosition - Position()).Normalized()); }

void MovingDialog::MoveTowards(const Vector3& aPosition) { currentMoveVector = (aPosition - Position()).Normalized(); }

void MovingDialog::MoveTowardsAndStop(const Vector3& aPosition) {
    stopPoint = aPosition;
    stopPointActive = true;
    MoveTowards(aPosition);
}

void MovingDialog::MoveAwayFrom(const Vector3& aPosition) { currentMoveVector = (Position() - aPosition).Normalized(); }

MovingDialog::MovementType MovingDialog::GetMovementType() const {
    // A missing or kinematic body falls back to setting the position. Whoever gets RigidbodyBased
    // from here can therefore use myBody without a test.
    const bool isPushed = movementType == MovementType::RigidbodyBased && myBody && myBody->kind != Body::Kind::Kinematic;
    return isPushed ? MovementType::RigidbodyBased : MovementType::TransformBased;
}

// Gives 0 for a character moved by position, even while he walks.
float MovingDialog::GetMovementVelocity() const { return GetMovementType() == MovementType::RigidbodyBased ? myBody->velocity.Length() : 0; }

Ref<Body> MovingDialog::GetRigidbody() {
    if (!myBody) myBody = Get<Body>();
    return myBody;
}

Ref<Collider> MovingDialog::GetCollider() {
    if (!col) col = Get<Collider>();
    return col;
}

void MovingDialog::EnableCollider(bool enable) {
    // The collider isn't switched off but made a trigger: it no longer blocks, yet still notices
    // who touches it.
    if (GetCollider()) col->isTrigger = !enable;
}

void MovingDialog::ProcessDialogEffects(const std::string& aDialogKeyIndex) {
    int speed = 0;
    // Text that isn't a whole number adds no effect, and the speed stays.
    if (HasPart(aDialogKeyIndex, ".speed") && Text::ParseInt(Text::Trim(GetPart(aDialogKeyIndex, ".speed")), speed)) {
        AddEffect(aDialogKeyIndex, ".speed", [this, speed] {
            // The old speed is noted when the effect runs, not when the text is read, so changes
            // made in between are kept.
            originalMoveSpeed = moveSpeed;
            moveSpeed = static_cast<float>(speed);
        });
    }
    AddEffect(aDialogKeyIndex, ".resetSpeed", [this] { moveSpeed = originalMoveSpeed; });
    Base::ProcessDialogEffects(aDialogKeyIndex);
}

REGISTER_COMPONENT(MovingDialog, FIELDS(movementType, canUseWarps, moveSpeed), OPERATIONS(StopMoving, SetSpeed, ResetSpeed, SetUseNpcMovement, EnableCollider))
