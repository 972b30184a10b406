#pragma once

#include "game/companions/party/ManagedNpcScene.h"

class JumpingEnemy;

/// Replaces a vending machine that has attacked the player before by one with Riviz in it, once she knows his name. When he has
/// broken it, she isn't put into one again.
class ExploreFriendVendingMachineTrigger : public ManagedNpcScene {
    COMPONENT(ExploreFriendVendingMachineTrigger, ManagedNpcScene)
public:
    static constexpr const char* SCENE_KEY = "RivizVendingMachineScene";
    static constexpr const char* MACHINE_ATTACK_KEY = "VendingMachineAttackedPlayer";

    Ref<JumpingEnemy> normalVendingMachine;
    Ref<JumpingEnemy> rivizVendingMachine;
    /// Where she stands once she is free: wherever the machine has jumped to by then.
    Ref<Object> freedRiviz;

    void FirstFrame() override;
    bool ShouldScenePlay() override;
    void AllocateScene() override;

private:
    void FreeRiviz();
};
