#pragma once

#include <string>

#include "game/core/entities/AnimationTools.h"

class PlayerControl;

/// Stands on the sprite of the player's character, so that his animations can call what PlayerControl does.
class PlayerAnimationTrigger : public AnimationTools {
    COMPONENT(PlayerAnimationTrigger, AnimationTools)
public:
    Ref<PlayerControl> playerControl;

    /// Sounds like the ground below him.
    void Step();
    void EndInterationAnimation();
    void HandlePlayerDeath();
    void HidePlayerShadow();
    void UnhidePlayerShadow();
    void EnablePlayerControl();
    void DisablePlayerControl();
    void RemoveHeldItem();
    void ShowSadMachine();
    void HideSadMachine();
    /// Moves him as if a stick were pushed: "x,y".
    void SetForceMovement(const std::string& aMoveVector);
    void ClearForceMovement();
    void DisableDisengage();

    void FirstFrame() override;
};
