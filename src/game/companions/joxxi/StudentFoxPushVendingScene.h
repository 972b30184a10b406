#pragma once

#include "game/characters/scenes/NpcScene.h"

class DescriptionText;

/// At the machine cave's entrance, Joxxi pushes at a vending machine that kept her coin, and tells the player the way inside.
class StudentFoxPushVendingScene : public NpcScene {
    COMPONENT(StudentFoxPushVendingScene, NpcScene)
public:
    /// What she says to the vending machine while she pushes. Further compliments have the same key and a number, from 2 on.
    std::string pushDialogKey = "complimentMachinePush";
    int compliments = 0;
    /// The text about the vending machine, which can be read once she has told of it.
    Ref<DescriptionText> machineDescriptionText;
    /// If at least so many time periods have passed since the crossroads, she says that she has waited for the player.
    int timeBeforeLongDialog = 3;

    /// Her animation calls it.
    void SayPushAsynchDialog();

    void InitializeScene() override;
    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
    void AuthoringDefaults() override;

private:
    void ShowAsWelcomed();
};
