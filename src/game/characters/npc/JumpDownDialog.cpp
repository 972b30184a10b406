/*
 * Takes a character down a ledge in steps that his animation drives. JumpDown only sets the
 * animator going; Fall hands the body to gravity, Frame lands him once he is no higher than
 * jumpDownTarget, and FinishLand tells the listeners.
 */
#include "game/characters/npc/JumpDownDialog.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/characters/paths/WaypointNode.h"

void JumpDownDialog::JumpDown(bool quickLand) {
    isQuickLand = quickLand;
    const Ref<Animator> animator = GetNpcAnimator();
    if (!animator) return;
    animator->SetBool("landQuick", quickLand);
    animator->SetTrigger("jumpDown");
}

void JumpDownDialog::Fall() {
    if (falling || !GetRigidbody()) return;
    // A roll and a fall both remember what the body was like, so one ends before the other begins.
    if (isDodging) StopDodgeRoll();
    falling = true;
    myBody->velocity.x = 0;
    myBody->gravityScale = 3;
    // Drag and kind are saved before they are changed, because Land puts them back.
    preJumpDrag = myBody->drag;
    myBody->drag = 0.5f;
    EnableCollider(false);
    preJumpBody = myBody->kind;
    myBody->kind = Body::Kind::Dynamic;
}

void JumpDownDialog::Frame() {
    Base::Frame();
    if (!falling || !jumpDownTarget || Position().y > jumpDownTarget->Position().y) return;
    Land();
    if (GetNpcAnimator()) GetNpcAnimator()->SetTrigger("land");
}

void JumpDownDialog::Land() {
    // Done even if he isn't falling, so that Disabled can set him down before Fall was ever
    // called.
    if (jumpDownTarget) SetPosition(Vector3(Position().x, jumpDownTarget->Position().y, 0));
    // Only Fall fills the saved values, so without a fall there is nothing to restore.
    if (!std::exchange(falling, false)) return;
    myBody->velocity = {};
    myBody->gravityScale = 0;
    myBody->drag = preJumpDrag;
    myBody->kind = preJumpBody;
    EnableCollider(true);
}

void JumpDownDialog::Disabled() {
    Base::Disabled();
    if (!falling && onLandEvent.IsEmpty()) return;
    // The clips that would have brought him down are lost.
    Land();
    FinishLand();
}

void JumpDownDialog::FinishLand() {
    if (jumpDownTarget) {
        if (const Ref<WaypointNode> node = jumpDownTarget->Get<WaypointNode>()) FinishNodeIfNext(node);
    }
    onLandEvent.RaiseOnce();
}

REGISTER_COMPONENT(JumpDownDialog, FIELDS(jumpDownTarget), OPERATIONS(JumpDown, Fall, FinishLand))
