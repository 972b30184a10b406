#pragma once

#include "game/characters/scenes/NpcScene.h"

class Elevator;
class IdNpc;

/// Id takes the player and his friends up. Nobody else uses the elevator while he is there.
class IdElevatorScene : public NpcScene {
    COMPONENT(IdElevatorScene, NpcScene)
public:
    Ref<Elevator> elevator;
    /// How the companions get on.
    Ref<WaypointNodePath> partnerPath;

    void StartElevator();
    /// However the ride has ended.
    void OnElevatorStop();
    Ref<IdNpc> GetIdNpc();

    void StartScene() override;
    NextPoint GetNextPoint(const std::string&) override { return "bigSwordElevatorSceneAfter"; }
    void PerformCustomAction(const std::string& anAction) override;
    void AuthoringDefaults() override;
    void Created() override;
    void Destroyed() override;

private:
    Routine BringPartners();
};

/// Id has something to say where he passes this, whatever he is doing.
class IdElevatorAsynchDialog : public Component {
    COMPONENT(IdElevatorAsynchDialog, Component)
public:
    std::string asynchDialogKey;

    void TriggerEnter(Ref<Collider> other) override;
};
