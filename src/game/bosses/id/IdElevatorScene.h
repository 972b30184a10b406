#pragma once

#include "game/characters/scenes/NpcScene.h"

class Elevator;
class IdNpc;

/// Id's ride up the giant sword with the player and his companions. Nobody else uses the elevator while Id is there.
class IdElevatorScene : public NpcScene {
    COMPONENT(IdElevatorScene, NpcScene)
public:
    Ref<Elevator> elevator;
    /// The companions' way onto the elevator.
    Ref<WaypointNodePath> partnerPath;

    void StartElevator();
    /// Called when the ride has ended in any way.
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

/// Makes Id say something when he passes this place on the elevator.
class IdElevatorAsynchDialog : public Component {
    COMPONENT(IdElevatorAsynchDialog, Component)
public:
    std::string asynchDialogKey;

    void TriggerEnter(Ref<Collider> other) override;
};
