#pragma once

#include "engine/core/Layers.h"
#include "game/characters/npc/OptionPoolDialog.h"

/// A character who rolls away from enemies and what they throw.
class DodgingDialog : public OptionPoolDialog {
    COMPONENT(DodgingDialog, OptionPoolDialog)
public:
    LayerMask dodgeLayerMask;
    float enemyDodgeDistance = 1.5f;
    bool isDodging = false;
    float dodgeDrag = 2;
    float originalDrag = 0;
    /// The push that a roll starts with.
    float dodgeSpeed = 12;
    float dodgeTime = 0.4f;
    Ref<AudioClip> dodgeSound;

    virtual void OnDodge() {}
    virtual bool CanDodge() { return !isDodging; }
    virtual void StopDodgeRoll();
    /// Rolls away from all threats together; without any, nothing happens.
    void DodgeEnemies();
    void DodgeRoll(const Vector3& dodgeDirection);

    void Disabled() override;

private:
    Routine dodgeEnd;
};
