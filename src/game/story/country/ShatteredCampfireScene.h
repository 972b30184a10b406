#pragma once

#include "game/characters/scenes/NpcScene.h"

class NPC;

/// Those who are left sit around a fire, and tell each other whom they miss.
class ShatteredCampfireScene : public NpcScene {
    COMPONENT(ShatteredCampfireScene, NpcScene)
public:
    std::vector<Ref<NPC>> makeInteractiveOnEnd;

    bool CanPlayScene() override;
    void StartScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void EndScene() override;

private:
    Routine MakeInteractive();
};
