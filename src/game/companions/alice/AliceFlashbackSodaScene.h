#pragma once

#include "game/characters/scenes/NpcScene.h"

class Animator;
class Body;
class DescriptionText;
class ParticleSystem;
class SadMachineRemoteBody;

/// One soda for two, out of a slot that neither of them reaches alone.
class AliceFlashbackSodaScene : public NpcScene {
    COMPONENT(AliceFlashbackSodaScene, NpcScene)
public:
    // She stands on his shoulders.
    Ref<Object> bunStackPos;
    Ref<Object> playerStackPos;
    Ref<Body> playerPhysics;
    /// What she pushes him with.
    Ref<Object> playerPush;
    Ref<ParticleSystem> machineShutdownParticle;
    Ref<WaypointNodePath> endPath;
    Ref<SadMachineRemoteBody> remoteBody;
    Ref<Animator> remoteBodyAnim;
    /// For who looks at it afterwards.
    Ref<DescriptionText> remoteBodyDescription;
    float wakToSodaSpeed = 2;
    Ref<Object> toVendingPath1;
    Ref<Object> toVendingPath2;
    /// The point she walks to; 99 when she is there.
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
