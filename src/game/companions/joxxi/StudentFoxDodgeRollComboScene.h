#pragma once

#include "game/characters/scenes/NpcScene.h"

/// When both follow the player through the library, Joxxi reads out how one rolls, and Riviz learns which button that is.
class StudentFoxDodgeRollComboScene : public NpcScene {
    COMPONENT(StudentFoxDodgeRollComboScene, NpcScene)
public:
    /// As the book names it.
    std::string rollbuttonKey;
    /// Riviz has something to say about this button.
    bool rivizButtonResponse = false;

    void StartScene() override;
    NextPoint GetNextPoint(const std::string& point) override;

private:
    std::string GetButtonName() const;
};
