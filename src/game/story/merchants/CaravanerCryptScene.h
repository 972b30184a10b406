#pragma once

#include "game/characters/scenes/NpcScene.h"

/// What the caravaner says in the crypt, where he spends his day off among the graves.
class CaravanerCryptScene : public NpcScene {
    COMPONENT(CaravanerCryptScene, NpcScene)
public:
    std::string familiarKey = "cryptFamiliar";
    std::string newKey = "cryptNew";
    std::string loopKey = "cryptLoop";

    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
    void AuthoringDefaults() override;
};
