#pragma once

#include "game/characters/scenes/NpcScene.h"

class Animator;
class Body;
class DescriptionText;
class ParticleSystem;
class SadMachineRemoteBody;

/// In her memory, Alice climbs on the player's shoulders to buy them a soda. Then the sad machine's small body shuts down.
class AliceFlashbackSodaScene : public NpcScene {
    COMPONENT(AliceFlashbackSodaScene, NpcScene)
public:
    // Where the two stand while Alice is on the player's shoulders.
    Ref<Object> bunStackPos;
    Ref<Object> playerStackPos;
    Ref<Body> playerPhysics;
    /// Moves with Alice and pushes the player along to the vending machine.
    Ref<Object> playerPush;
    Ref<ParticleSystem> machineShutdownParticle;
    Ref<WaypointNodePath> endPath;
    Ref<SadMachineRemoteBody> remoteBody;
    Ref<Animator> remoteBodyAnim;
    /// What one reads who looks at the small body after it has shut down.
    Ref<DescriptionText> remoteBodyDescription;
    /// Bars the way on until she stands on his shoulders.
    Ref<Object> eastWarpWall;
    float wakToSodaSpeed = 2;
    Ref<Object> toVendingPath1;
    Ref<Object> toVendingPath2;
    /// The point that Alice walks to, 1 or 2; 99 when she is there.
    int vendingPathIndex = 0;

    void DuringAliceStackCut();
    void AfterAliceStackCut() {}

    void PerformCustomAction(const std::string& anAction) override;
    void Frame() override;

private:
    void WalkToVending();
    Routine WalkToVendingEnumerator();
    void ReturnBunSpeed();
    void CutToBunStack();
    void AfterBunStack();
    void ShutDown();
    void EndLogic();
};
