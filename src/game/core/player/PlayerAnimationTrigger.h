#pragma once

#include <string>

#include "game/core/entities/AnimationTools.h"

class PlayerControl;

/// Stands on the hero's sprite, so that his animations can call what his controller does.
class PlayerAnimationTrigger : public AnimationTools {
    COMPONENT(PlayerAnimationTrigger, AnimationTools)
public:
    Ref<PlayerControl> playerControl;

    void EndInterationAnimation();
    void HandlePlayerDeath();
    void HidePlayerShadow();
    void UnhidePlayerShadow();
    void EnablePlayerControl();
    void DisablePlayerControl();
    void RemoveHeldItem();
    void ShowSadMachine();
    void HideSadMachine();
    /// "x,y", as a stick would be pushed.
    void SetForceMovement(const std::string& aMoveVector);
    void ClearForceMovement();
    void DisableDisengage();

    void FirstFrame() override;
};
