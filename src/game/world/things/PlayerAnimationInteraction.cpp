/*
 * Places the player at the anchor and holds him there while isUsed runs. Disengage starts the
 * getting up, and the end of isUsed, by EndAnimation or by the time limit, calls LetGo, which
 * gives back layer, drawing order and control.
 */
#include "game/world/things/PlayerAnimationInteraction.h"

#include "engine/core/Layers.h"
#include "engine/data/Register.h"
#include "game/core/entities/SpriteRendererModifyer.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"

void PlayerAnimationInteraction::DoAnimationInteraction() {
    // A stay or a leaving timer left from the last use ends first. Otherwise that timer could cut
    // the new stay short, and the layer saved below could be the pass-through one.
    isLeaving.End();
    isUsed.End();
    isEngaged = true;
    startedDisengage = false;

    originalLayer = object->GetLayer();
    object->SetLayer(Layers::Find(PASSTHROUGH_LAYER));
    modifyer = object->GetBelow<SpriteRendererModifyer>();
    if (modifyer) {
        originalSpriteModifyer = modifyer->orderModifyer;
        modifyer->orderModifyer += spriteModifyerOffset;
    }

    GameController::EndCurrentJoystickMovement();
    playerControl = ScenePlayer::playerControl;
    playerControl->SetAnimationInteractionEngaged(true);
    playerControl->SetAnimationInteractionObject(this);
    playerControl->FacePosition(Position());
    // He may have come rolling.
    playerControl->StopPlayer();
    playerControl->SetPosition(playerAnchorPoint->Position());
    // A trigger left over from the last time would get him up again at once.
    if (!playerDisengageTrigger.empty()) playerControl->ResetAnimationTrigger(playerDisengageTrigger);
    playerControl->TriggerPlayerAnimation(playerAnimTrigger);
    Begin(isUsed, [this] { LetGo(); });
}

void PlayerAnimationInteraction::Frame() {
    Base::Frame();
    // With a threshold of 0 or less the stick is not looked at, and Disengage has to be called
    // from elsewhere.
    if (!canDisengage || startedDisengage || !isEngaged || !playerControl || moveToDisengageThreshold <= 0) return;
    if (GameController::GetJoystickVector().Length() > moveToDisengageThreshold) Disengage();
}

void PlayerAnimationInteraction::Disengage() {
    // Cleared first, so that LetGo doesn't trigger the getting up and raise onDisengage a second
    // time.
    isEngaged = false;
    startedDisengage = true;
    playerControl->ResetAnimationTrigger(playerAnimTrigger);
    // Without a trigger LetGo runs right here, so the player is free before the listeners of
    // onDisengage are called.
    if (playerDisengageTrigger.empty()) EndAnimation();
    else playerControl->TriggerPlayerAnimation(playerDisengageTrigger);
    onDisengage.RaiseOnce();

    // His animation may be cut short before it calls EndAnimation.
    Begin(isLeaving, 1, [this] { EndAnimation(); });
}

void PlayerAnimationInteraction::LetGo() {
    if (std::exchange(isEngaged, false)) {
        // The prop went while the player used it: nothing else gets him up.
        if (playerControl && !playerDisengageTrigger.empty()) playerControl->TriggerPlayerAnimation(playerDisengageTrigger);
        onDisengage.RaiseOnce();
    }
    object->SetLayer(originalLayer);
    if (modifyer) modifyer->orderModifyer = originalSpriteModifyer;
    if (playerControl) {
        // He is moved before he gets control back.
        if (disengagePoint) playerControl->SetPosition(disengagePoint->Position());
        playerControl->SetAnimationInteractionEngaged(false);
    }
    InteractionDone();
}

REGISTER_COMPONENT(PlayerAnimationInteraction, FIELDS(playerAnchorPoint, playerAnimTrigger, playerDisengageTrigger, disengagePoint, spriteModifyerOffset,
                                                      moveToDisengageThreshold, canDisengage))
