#pragma once

#include "game/characters/scenes/NpcScene.h"

/// After SadMachineBrokenScene, a crow tells the player who has taken the sad machine, and where. Then he can move again.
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
