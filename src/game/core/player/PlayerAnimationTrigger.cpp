/*
 * Passes calls made from the player's animations on to PlayerControl, which it looks up once above
 * the sprite. Most handlers are a single call to its method of the same name. The death handler
 * goes to GameController instead, and Step picks its sound by the ground under his feet.
 * SetForceMovement turns a text into two numbers first.
 */
#include "game/core/player/PlayerAnimationTrigger.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/player/StepSounds.h"
#include "game/core/scene/GameController.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/GameTools.h"

void PlayerAnimationTrigger::FirstFrame() {
    Base::FirstFrame();
    // The handlers use this without a check, so it must be found before an animation calls one of
    // them.
    playerControl = object->GetAbove<PlayerControl>();
}

void PlayerAnimationTrigger::Step() {
    const Ref<StepSounds> steps = playerControl->Get<StepSounds>();
    // The ground is looked up at his feet: with an offset of -0.3, a player at y = 2 sounds like
    // the ground at 1.7. Without StepSounds the step is silent.
    if (steps) AudioManager::PlaySound(steps->At(playerControl->Position() + playerControl->playerBaseOffset));
}

void PlayerAnimationTrigger::EndInterationAnimation() { playerControl->EndInterationAnimation(); }
void PlayerAnimationTrigger::HandlePlayerDeath() { GameController::HandlePlayerDeath(); }
void PlayerAnimationTrigger::HidePlayerShadow() { playerControl->HidePlayerShadow(true); }
void PlayerAnimationTrigger::UnhidePlayerShadow() { playerControl->HidePlayerShadow(false); }
void PlayerAnimationTrigger::EnablePlayerControl() { playerControl->EnablePlayerControl(true); }
void PlayerAnimationTrigger::DisablePlayerControl() { playerControl->EnablePlayerControl(false); }
void PlayerAnimationTrigger::RemoveHeldItem() { playerControl->RemoveHeldItem(); }
void PlayerAnimationTrigger::ShowSadMachine() { playerControl->ShowSadMachine(); }
void PlayerAnimationTrigger::HideSadMachine() { playerControl->HideSadMachine(); }
void PlayerAnimationTrigger::ClearForceMovement() { playerControl->ClearForceMovement(); }
void PlayerAnimationTrigger::DisableDisengage() { playerControl->DisableDisengage(); }

void PlayerAnimationTrigger::SetForceMovement(const std::string& aMoveVector) {
    const size_t comma = aMoveVector.find(',');
    // Exactly one comma is allowed: "1" and "1,0,0" are dropped here without a word in the log.
    if (comma == std::string::npos || aMoveVector.find(',', comma + 1) != std::string::npos) return;
    Vector3 way;
    if (GameTools::TryParse(aMoveVector.substr(0, comma), way.x) && GameTools::TryParse(aMoveVector.substr(comma + 1), way.y)) {
        // "0,-1" sends him down. If either half fails to parse, nothing is passed on and an
        // earlier forced way stays.
        playerControl->SetForceMovement(way);
    } else {
        Log::Error("\"" + aMoveVector + "\" is no way for the player to move: two numbers were expected.");
    }
}

REGISTER_COMPONENT(PlayerAnimationTrigger,
                   OPERATIONS(Step, EndInterationAnimation, HandlePlayerDeath, HidePlayerShadow, UnhidePlayerShadow, EnablePlayerControl, DisablePlayerControl,
                              RemoveHeldItem, ShowSadMachine, HideSadMachine, SetForceMovement, ClearForceMovement, DisableDisengage))
