#pragma once

#include "Game.h"
#include "game/story/nightmares/NightmareController.h"

inline bool IsNightmare(const std::string& scene) {
    return scene.starts_with(NightmareController::genericNightmareBase) || scene == NightmareController::nightmareBeastNightmare;
}

/// Any scene of the game. A nightmare lies beside the place where one sleeps.
inline void OpenScene(Game& game, const std::string& scene) {
    // After a quit, only the title can be loaded until it is there.
    while (Scenes::IsLeaving()) game.RunFrames(1);
    Scenes::Load(IsNightmare(scene) ? "ForestArea" : scene);
    game.RunFrames(2);
    if (IsNightmare(scene)) Scenes::Add(scene);
    game.RunFrames(2);
}
