#pragma once

#include "game/companions/party/ManagedNpcScene.h"

class JumpingEnemy;

/// Puts Riviz into a vending machine, until it is broken: a machine has attacked the player before, and she knows his name.
class ExploreFriendVendingMachineTrigger : public ManagedNpcScene {
    COMPONENT(ExploreFriendVendingMachineTrigger, ManagedNpcScene)
public:
    static constexpr const char* SCENE_KEY = "RivizVendingMachineScene";
    static constexpr const char* MACHINE_ATTACK_KEY = "VendingMachineAttackedPlayer";

    Ref<JumpingEnemy> normalVendingMachine;
    Ref<JumpingEnemy> rivizVendingMachine;

    void FirstFrame() override;
    bool ShouldScenePlay() override;
    void AllocateScene() override;
};
