/*
 * Handles the player's dodge roll and the state in which he is bound and must struggle free. A
 * roll swaps the body's drag, gives it one impulse and starts two timers, one for the movement and
 * one for the immunity. SetBound is the common way into and out of being bound, and a roll leaves
 * that state as well. UpdateBoundExit turns movement input into progress towards freedom.
 */
#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/physics/Body.h"
#include "game/core/AudioManager.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"
#include "game/core/PlayerControl.h"
#include "game/core/VirtualInput.h"

// Dodge roll

void PlayerControl::Frame() {
    if (!VirtualInput::GetButtonDown("Roll")) return;
    const Vector2 stick = GameController::GetJoystickVector();
    // Without any stick input he rolls the way he faces.
    DodgeRoll(stick == Vector2() ? direction2D : Vector3(stick));
}

bool PlayerControl::CanDodge() const {
    return !isAttacking && !isDodging && PlayerControlEnabled() && dodgeEnabled && !animationInteractionEngaged;
}

void PlayerControl::EnablePlayerDodge(bool enable) {
    dodgeEnabled = enable;
    if (!enable) StopDodgeRoll();
}

void PlayerControl::DodgeRoll(const Vector3& dodgeDirection, bool rotateFor3d, bool forceDodge) {
    if (!CanDodge() && !forceDodge) return;
    // A forced roll may interrupt another. Ending that one first restores the drag; otherwise
    // originalDrag would take over dodgeDrag and keep it for good.
    StopDodgeRoll();
    SetBound(false);

    direction = dodgeDirection.Normalized();
    if (IsMovement3D() && rotateFor3d) {
        // The animation keeps the direction as it was given, while the impulse follows the one
        // turned by TargetAngle3D().
        direction2D = direction;
        direction = Vector3(Rotated(direction, TargetAngle3D()));
    } else {
        FacePosition(Position() + direction);
    }
    SetAnimDirection(direction2D.x, direction2D.y);
    TriggerPlayerAnimation("dodge");
    AudioManager::PlaySound(rollSoundEffect);

    isDodging = true;
    originalDrag = myBody->drag;
    myBody->drag = dodgeDrag;
    // Clears the old speed, so that each roll gets the same push whether he stood or ran.
    myBody->velocity = {};
    myBody->AddImpulse(direction * dodgeSpeed);
    dodgeEnd = After(dodgeTime, [this] { StopDodgeRoll(); });

    playerScript->SetCustomPhysicalLayer("Roll");
    // The timer of an earlier roll would otherwise end this roll's immunity too soon.
    // StopDodgeRoll leaves this timer alone, so immunity doesn't depend on the movement's end.
    immunityEnd.Stop();
    immunityEnd = After(dodgeInvinvibilityTime, [this] { playerScript->ClearCustomPhysicalLayer(); });
    GameController::playerRollEvent.Raise();
}

void PlayerControl::StopDodgeRoll() {
    // Only the first call after a roll began does anything, so drag is restored once.
    if (!std::exchange(isDodging, false)) return;
    dodgeEnd.Stop();
    myBody->drag = originalDrag;
}

// Held by enemies

void PlayerControl::SetBound(bool enable, bool force) {
    if (isBound && !enable) {
        isBound = false;
        SetPlayerAnimState("Idle");
    } else if (force || !isNoBindCharmEquipped) {
        isBound = enable;
        boundExitPercent = 0;
        if (enable) GameController::EndCurrentJoystickMovement();
    }
    // Undoes the slowed or frozen animation of being stomped, whichever branch was taken.
    if (anim) anim->speed = 1;
}

void PlayerControl::StompPlayer() {
    if (!isNoBindCharmEquipped) ForceStompPlayer();
}

void PlayerControl::ForceStompPlayer() {
    SetBound(true, true);
    boundVariableAnimSpeed = true;
    SetPlayerAnimState("Stomped");
    // Has to follow SetBound, which sets the speed back to 1.
    if (anim) anim->speed = 0;
}

void PlayerControl::UpdateBoundExit() {
    if (!isBound || !PlayerControlEnabled()) return;
    const float effort = GetMoveVector().Length();
    // Progress per second is effort / boundExitMoveAmount: with an effort of 1 and an amount of 2,
    // he is free after two seconds. An effort of 0.08 or less loses progress instead.
    boundExitPercent += (effort > 0.08f ? effort / boundExitMoveAmount : -boundExitLossRate) * Clock::FrameTime();
    if (boundVariableAnimSpeed && anim) anim->speed = boundExitPercent;
    if (boundExitPercent >= 1) SetBound(false);
}
