#pragma once

#include "game/characters/scenes/NpcScene.h"

class DisableContainer;

/// The fight for Joxxi's toy fort on the playground is over, and she joins the player for good, whoever has won.
class StudentFoxPlaygroundPostScene : public NpcScene {
    COMPONENT(StudentFoxPlaygroundPostScene, NpcScene)
public:
    bool shatteredVersion = false;
    std::vector<Ref<Object>> disableAfterScene;
    std::vector<Ref<DisableContainer>> enableAfterScene;

    NextPoint GetNextPoint(const std::string& point) override;
    void EndScene() override;

private:
    void JoinPlayer();
    void RestoreNoSlashArea();
};
