#pragma once

#include "game/companions/party/ManagedNpcScene.h"

class JumpingEnemy;

/// One visit to a vending machine, Riviz is inside.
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
