#pragma once

#include "game/characters/npc/DirectionalDialog.h"

class Body;

/// A character who walks: straight on, until he is told otherwise.
class MovingDialog : public DirectionalDialog {
    COMPONENT(MovingDialog, DirectionalDialog)
public:
    enum class MovementType { TransformBased, RigidbodyBased };

    /// Force for each unit of speed.
    static constexpr float MOVE_SPEED_RIGIDBODY_MULTIPLIER = 2;

    MovementType movementType = MovementType::RigidbodyBased;
    bool canUseWarps = false;
    /// Units a second.
    float moveSpeed = 1;
    float currentMoveSpeed = 1;
    /// The base speed before a line changed it.
    float originalMoveSpeed = 1;
    /// Off: something else moves him.
    bool updateNpcMovement = true;
    Ref<Body> myBody;
    /// Where the character walks: of length 1, or zero.
    Vector2 currentMoveVector;
    bool stopPointActive = false;
    Vector3 stopPoint;
    Ref<Collider> col;

    /// Whoever it is, the player too. Somebody who has just arrived, or is pushed, only slides a little.
    static bool IsWalking(const Ref<Object>& who);
    void Move(Direction aDirection) { Move(WayTo(aDirection)); }
    void Move(float aX, float aY) { Move(Vector2(aX, aY)); }
    void Move(Vector2 aMoveVector) { currentMoveVector = aMoveVector.Normalized(); }
    /// Walks towards a place. The way is taken now, and not again while he walks.
    void MoveTowards(const Vector3& aPosition);
    void MoveTowardsAndStop(const Vector3& aPosition);
    void MoveAwayFrom(const Vector3& aPosition);
    virtual bool CanUseWarps() { return canUseWarps; }
    /// Shows the character walking to where he is about to be put.
    virtual void DoTransformBasedMovementAnimations(const Vector3& aMoveVector);
    virtual void StopMoving() { currentMoveVector = {}; }

    void SetSpeed(float aSpeed) { currentMoveSpeed = aSpeed; }
    void ResetSpeed() { currentMoveSpeed = moveSpeed; }
    float GetOriginalSpeed() const { return moveSpeed; }
    float GetMovementSpeed() const { return currentMoveSpeed; }
    MovementType GetMovementType() const;
    float GetMovementVelocity() const;
    void SetUseNpcMovement(bool anEnable) { updateNpcMovement = anEnable; }
    Ref<Body> GetRigidbody();
    Ref<Collider> GetCollider();
    /// Without it he walks through everything, and is still noticed.
    void EnableCollider(bool enable);
    void SetMovementAnimValues(Vector2 aMoveVector);
    void SetMovementAnimValuesTowards(const Vector3& aPosition);

    void Created() override;
    void FirstFrame() override;
    void PhysicsStep() override;
    void ProcessDialogEffects(const std::string& aDialogKeyIndex) override;

private:
    void ShowMovement(bool isMoving, Vector2 movement);
};
