/*
 * Holds the player bound until his movement input has filled boundExitPercent to 1. Being stomped
 * is a forced bind whose animation starts frozen and speeds up with that progress. Both ways in
 * and the way out pass through SetBound, which resets the animator.
 */
#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "game/core/player/HeldByWords.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"

void PlayerControl::SetBound(bool enable, bool force) {
    if (isBound && !enable) {
        isBound = false;
        // Blows that hit him while he lay flat wouldn't show until now.
        if (anim) anim->ResetTrigger("hit");
        SetPlayerAnimState("Idle");
    } else if (force || !isNoBindCharmEquipped) {
        isBound = enable;
        boundExitPercent = 0;
        if (enable) GameController::EndCurrentJoystickMovement();
    }
    if (!anim) return;
    anim->speed = 1;
    anim->SetBool("stomped", false);
}

void PlayerControl::StompPlayer() {
    if (!isNoBindCharmEquipped && !IsHeldByWords()) ForceStompPlayer();
}

void PlayerControl::ForceStompPlayer() {
    // This comes first because SetBound puts the speed back to 1 and clears "stomped", which are
    // both set below.
    SetBound(true, true);
    boundVariableAnimSpeed = true;
    SetPlayerAnimState("Stomped");
    if (!anim) return;
    anim->speed = 0;
    anim->SetBool("stomped", true);
}

void PlayerControl::UpdateBoundExit() {
    if (!isBound || !PlayerControlEnabled()) return;
    const float effort = GetMoveVector().Length();
    // With a boundExitMoveAmount of 2, a full push of 1 adds a half per second and frees him in
    // two seconds.
    boundExitPercent += (effort > 0.08f ? effort / boundExitMoveAmount : -boundExitLossRate) * Clock::FrameTime();
    if (boundVariableAnimSpeed && anim) anim->speed = boundExitPercent;
    if (boundExitPercent >= 1) SetBound(false);
}
