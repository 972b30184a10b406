#pragma once

#include "game/characters/scenes/NpcScene.h"

/// A crow has seen who took the machine's pieces, and where he went.
class IdPostStealMachineScene : public NpcScene {
    COMPONENT(IdPostStealMachineScene, NpcScene)
public:
    /// For those who hear of Id for the first time.
    std::string neverMetIdStartingKey = "postIdStealMachineFirstId";

    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void EndScene() override;
    void AuthoringDefaults() override;

private:
    void AllFaceCrow();
};
