#pragma once

#include "game/characters/scenes/NpcScene.h"

/// At the crossroads, Joxxi asks the player whether she may show him a machine. Whatever he answers, she walks ahead to its cave.
class StudentFoxMachine1CrossroadsScene : public NpcScene {
    COMPONENT(StudentFoxMachine1CrossroadsScene, NpcScene)
public:
    Ref<WaypointNodePath> worryWalkPath;
    Ref<WaypointNodePath> goToCavePath;
    std::string crossroadsIndexKey = "Machine1CrossroadsIndex";
    /// So many ways she has of opening the conversation.
    int maxCrossroadsKeys = 3;

    NextPoint GetCurrentStartPoint();

    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;

    void Enabled() override;
    void Disabled() override;

private:
    NextPoint Answer(const std::string& point, int answer);
    std::string GetFirstOpening() const;
    void GoAhead();
};
