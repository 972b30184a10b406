#pragma once

#include "game/characters/scenes/NpcScene.h"

class DescriptionText;

/// On the way to the machine, another machine has Joxxi's coin.
class StudentFoxPushVendingScene : public NpcScene {
    COMPONENT(StudentFoxPushVendingScene, NpcScene)
public:
    std::string pushDialogKey = "complimentMachinePush";
    /// Can be read once she has told about it.
    Ref<DescriptionText> machineDescriptionText;
    /// In the game's time periods. Later than that, she has waited for the player.
    int timeBeforeLongDialog = 3;

    /// Her animation calls it.
    void SayPushAsynchDialog();

    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
    void AuthoringDefaults() override;
};
