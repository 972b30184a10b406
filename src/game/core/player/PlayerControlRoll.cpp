/*
 * Makes the player roll: a burst of speed under a special drag, with a spell of immunity on its
 * own physical layer. The roll and the immunity run on separate timers, so StopDodgeRoll restores
 * the drag but leaves the immunity to run out by itself.
 */
#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/physics/Body.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/sound/AudioManager.h"

void PlayerControl::UpdateRoll() {
    if (!VirtualInput::GetButtonDown("Roll")) return;
    // The stick is read when the roll starts, not at the press, so a roll delayed by a slash goes
    // where he points by then. With the stick at rest it takes his last direction.
    const auto roll = [this] {
        const Vector2 stick = GameController::GetJoystickVector();
        DodgeRoll(stick == Vector2() ? direction2D : Vector3(stick));
    };
    // Pressed in the middle of a slash, it follows that: presses come too seldom for one to be lost.
    if (isAttacking) After(isAttacking.SecondsLeft() + Clock::FrameTime(), roll);
    else roll();
}

bool PlayerControl::CanDodge() const { return !isAttacking && !isDodging && PlayerControlEnabled() && dodgeEnabled && !animationInteractionEngaged; }

void PlayerControl::EnablePlayerDodge(bool enable, Component* who) {
    dodgeTakers.Set(who, !enable);
    if (!enable) StopDodgeRoll();
}

void PlayerControl::DodgeRoll(const Vector3& dodgeDirection, bool rotateFor3d, bool forceDodge) {
    if (!CanDodge() && !forceDodge) return;
    // A forced roll can interrupt another. Ending that one first restores its drag; otherwise
    // dodgeDrag would be saved below as the original.
    StopDodgeRoll();
    SetBound(false);

    direction = dodgeDirection.Normalized();
    if (IsMovement3D() && rotateFor3d) {
        // The animation keeps the direction as it was given, while the movement uses the one
        // turned towards the target.
        direction2D = direction;
        direction = Vector3(RotateVectorForMovementTarget(direction));
    } else {
        FacePosition(Position() + direction);
    }
    SetAnimDirection(direction2D.x, direction2D.y);
    TriggerPlayerAnimation("dodge");
    AudioManager::PlaySound(rollSoundEffect);

    originalDrag = myBody->drag;
    myBody->drag = dodgeDrag;
    myBody->velocity = {};
    myBody->AddImpulse(direction * dodgeSpeed);
    Begin(isDodging, dodgeTime, [this] { myBody->drag = originalDrag; });

    playerScript->SetCustomPhysicalLayer("Roll");
    Begin(isImmune, dodgeInvinvibilityTime, [this] {
        // An elevator that he has boarded since then keeps him on a layer of its own.
        if (playerScript->currentCustomLayerName == "Roll") playerScript->ClearCustomPhysicalLayer();
    });
    SceneEvents::playerRollEvent.Raise();
}

void PlayerControl::StopDodgeRoll() { isDodging.End(); }
