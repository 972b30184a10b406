#pragma once

#include "game/characters/scenes/NpcScene.h"

class NPC;

/// At a campfire in the broken world, people say whom they miss. It plays once; then the player can talk to each of them.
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
